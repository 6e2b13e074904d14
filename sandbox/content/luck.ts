import type { BlindBox, LuckyDraw, Prize } from '../../src/types/blind-box'
import type { Flag } from '../../src/types/common'

/** What boxes hold and draws give away: a drawing, and the value in yuan. */
const things: Record<string, [scene: string, price: number]> = {
  铜门环: ['courtyard-901', 68],
  竹编吊灯: ['living-902', 129],
  陶花盆: ['garden-903', 26],
  木工围裙: ['study-904', 59],
  黄铜铃铛: ['courtyard-905', 88],
  修枝剪: ['garden-906', 39.9],
  铸铁水壶: ['stove-907', 168],
  粗陶茶具: ['kitchen-908', 96],
  手织棉毯: ['bedroom-909', 199],
  老榆木案板: ['kitchen-910', 72],
  壁炉火钳: ['stove-911', 45],
  羊毛坐垫: ['living-912', 58],
}

export const thing = (title: keyof typeof things): Prize => {
  const [scene, price] = things[title]
  return {
    id: Object.keys(things).indexOf(title) + 1,
    title,
    logo: `/api/pictures/${scene}-400x400.svg`,
    price: price.toFixed(2),
    type: 0,
    content: `${title}，村里老师傅手工做的。\n每一件都有一点不一样，介意请慎拆。`,
  }
}

const course: Prize = {
  id: 99,
  title: '任选一门课',
  logo: '/api/pictures/study-999-400x400.svg',
  price: '99.00',
  type: 1,
}

export interface StoredBox extends BlindBox {
  id: number
  category: number
  /** what its buyers read when it has opened */
  tip?: string
}

export const boxCategories = ['院子', '屋里', '图纸'].map((title, place) => ({ id: place + 1, title }))

type Row = [
  title: string,
  price: number,
  sale_back: number,
  goods: (keyof typeof things)[],
  courses?: boolean,
]
const yard: Row[] = [
  ['小院惊喜盒', 9.9, 1.2, ['铜门环', '竹编吊灯', '陶花盆'], true],
  ['花匠的口袋', 12.9, 0, ['修枝剪', '陶花盆']],
  ['门口的仪式感', 19.9, 2, ['铜门环', '黄铜铃铛', '竹编吊灯', '陶花盆', '修枝剪', '木工围裙']],
  ['木匠学徒盒', 15, 1.5, ['木工围裙', '老榆木案板'], true],
  ['还没想好放什么的盒子', 5, 0.5, []],
  ['院灯盲盒', 29.9, 0, ['竹编吊灯']],
  ['四季菜园盒，春天种下去，夏天吃得着，秋天晒得干，冬天还惦记着', 18.8, 1.8, ['修枝剪', '陶花盆']],
  ['听风', 8.8, 0, ['黄铜铃铛', '陶花盆']],
]
const rooms: Row[] = [
  ['灶台边的盒子', 16.9, 1.6, ['铸铁水壶', '粗陶茶具', '老榆木案板']],
  ['冬天的暖', 39.9, 4, ['手织棉毯', '羊毛坐垫', '铸铁水壶', '壁炉火钳']],
  ['喝茶去', 19.9, 0, ['粗陶茶具', '铸铁水壶']],
  ['壁炉伙伴', 25, 2.5, ['壁炉火钳', '羊毛坐垫'], true],
  ['一床好觉', 49.9, 5, ['手织棉毯']],
  ['老榆木', 22, 0, ['老榆木案板', '木工围裙']],
  ['客厅小物', 13.9, 1, ['羊毛坐垫', '竹编吊灯']],
  ['厨房的秘密', 11.9, 0, ['粗陶茶具', '老榆木案板']],
]
const drawings: Row[] = [
  ['图纸课盲盒', 29, 3, [], true],
  ['设计师的抽屉', 35, 0, ['木工围裙'], true],
  ['量房工具盒', 19, 2, ['木工围裙', '修枝剪']],
  ['新手建房盒', 59, 6, ['手织棉毯', '铸铁水壶'], true],
  ['庭院图纸盒', 25, 0, ['陶花盆'], true],
  ['采暖方案盒', 45, 4.5, ['壁炉火钳'], true],
  ['老屋改造盒', 39, 0, ['铜门环'], true],
]

export const boxes = (): StoredBox[] =>
  [yard, rooms, drawings].flatMap((rows, index) =>
    rows.map(([title, price, sale_back, goods, courses], place) => ({
      id: (index + 1) * 100 + place + 1,
      category: index + 1,
      ...{ title, price: price.toFixed(2), sale_back: sale_back.toFixed(2) },
      goods: [...goods.map(thing), ...(courses ? [course] : [])],
      tip: place === 1 ? undefined : '好运已装进“我的运气”',
    })),
  )

/** What 1001 has opened before: in which state, and how many days ago. */
export const pastOpenings: [prize: Prize, state: 1 | 2 | 3 | 4, days: number, delivery?: string][] = [
  [thing('木工围裙'), 2, 3],
  [thing('铜门环'), 4, 0.2],
  [course, 4, 1],
  [thing('粗陶茶具'), 3, 2],
  [thing('手织棉毯'), 2, 5, '送货上门'],
  [thing('陶花盆'), 1, 20],
  [course, 1, 32],
]

export interface StoredDraw extends Pick<
  LuckyDraw,
  'title' | 'logo' | 'price' | 'flag_name' | 'need_num' | 'content'
> {
  id: number
  score: number
  /** no entry is taken afterwards; milliseconds since the epoch */
  closes: number
  recommended: Flag
  /** entries by others before the sandbox started */
  taken: number
  /** entries by 1001, and whether one of them wins */
  own: number
  wins?: boolean
  /** how far the prize has come since */
  state?: 1 | 2 | 3 | 4
  /** when the last of those entries came in, in days before the start */
  last: number
}

type Draw = [
  title: string,
  scene: string,
  price: number,
  score: number,
  need: number,
  taken: number,
  more?: Partial<StoredDraw>,
]
const over = (last: number, more: Partial<StoredDraw> = {}) => ({ last, own: 2, ...more })
const rows: Draw[] = [
  ['一车青砖', 'materials-921', 880, 10, 80, 78, over(2, { wins: true, state: 4 })],
  ['手工竹椅', 'courtyard-922', 320, 5, 60, 58, over(6, { wins: true, state: 3 })],
  ['老式黄铜台灯', 'living-923', 260, 5, 50, 48, over(8, { wins: true, state: 2 })],
  ['铸铁炖锅', 'kitchen-924', 399, 10, 60, 58, over(30, { wins: true, state: 1 })],
  ['竹编灯笼一对', 'courtyard-925', 158, 3, 40, 37, over(12, { own: 3 })],
  ['青石磨盘', 'garden-926', 1200, 10, 200, 62, over(15, { own: 1, closes: -14 })],
  ['铸铁柴火壁炉', 'stove-927', 4680, 20, 300, 177, { own: 3, last: 0.1, recommended: 1 }],
  ['院门铜铃', 'courtyard-928', 188, 10, 50, 49, { last: 0.2, recommended: 1 }],
  ['青石水缸', 'garden-929', 960, 10, 500, 231, { last: 1, closes: -0.5 }],
  ['香樟木箱', 'bedroom-930', 560, 5, 120, 33, { content: '', recommended: 1 }],
  ['老船木茶桌', 'living-931', 3200, 20, 400, 88],
  ['手摇磨豆机', 'kitchen-932', 210, 2, 90, 12],
  ['粗布窗帘一套', 'bedroom-933', 480, 5, 100, 71],
  ['壁灯三盏', 'stairs-934', 366, 5, 100, 9],
  ['陶瓦两百片', 'roof-935', 700, 10, 150, 149],
  ['实木秋千', 'courtyard-936', 1280, 10, 260, 40],
  ['旧门板书桌', 'study-937', 1580, 10, 260, 101],
  ['葡萄苗十株', 'garden-938', 90, 1, 60, 0],
  ['雨链一条', 'facade-939', 230, 3, 80, 25],
]

const day = 86400000
export const draws = (): StoredDraw[] =>
  rows.map(([title, scene, price, score, need_num, taken, more = {}], place) => ({
    id: place + 1,
    ...{ title, price: price.toFixed(2), score, flag_name: '积分', need_num, taken },
    logo: `/api/pictures/${scene}-600x400.svg`,
    content: `${title}，全新未使用。\n中奖后请在七天内填写收货地址，包邮到村口。`,
    ...{ recommended: 0, own: 0, last: 0.5 },
    ...more,
    closes: Date.now() + (more.closes ?? 3 + place) * day,
  }))
