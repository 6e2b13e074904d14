import { ColumnKind } from '../../src/types/column'
import type { PriceProject } from '../../src/types/mall'

export interface StoredChapter {
  id: number
  name: string
  type: ColumnKind
  /** milliseconds since the epoch */
  time: number
  /** may be read by everybody */
  trial: boolean
  views: number
}

export interface StoredColumn {
  id: number
  name: string
  type: ColumnKind
  /** on the tab */
  shelf: number
  cate: number
  price: number
  ot_price: number
  /** 1: in yuan, 2: in tokens */
  cash_type: 1 | 2
  member_price?: number
  is_member_goods?: 1
  is_member_discount?: 1
  price_project?: PriceProject
  picture: string
  line: string
  author?: { nickname: string; avatar: string; summary: string; signature: string }
  sales: number
  views: number
  time: number
  /** in the author's order; a single item has one, which is itself */
  chapters: StoredChapter[]
}

export const columnShelves = [
  { id: 1, name: '盖房入门', type: 1 },
  { id: 2, name: '图纸课', type: 2 },
  { id: 3, name: '软装小课', type: 1 },
]

const author = (nickname: string, face: number, summary: string) => ({
  ...{ nickname, summary, signature: summary },
  avatar: `/api/pictures/avatar-${face}-128x128.svg`,
})
const engineer = author('潘工说结构', 7, '结构工程师，画过四百多套农房。\n只讲自己工地上验证过的做法。')
const mason = author('砌墙的老周', 12, '砌了三十年墙，带过二十七个徒弟。')
const designer = author('林间灯火', 21, '做室内灯光，也种菜。')

const { chapters: many, article, audio, video } = ColumnKind
const day = 86400000

const road =
  '先算账再画图 宅基地能盖多大 三间还是四间 楼梯放在哪里 厨房与灶台 卫生间的干与湿 堂屋要不要挑空 朝向与日照 看懂平面图 看懂剖面图 基础该挖多深 地勘的钱花不花 钢筋怎么数 混凝土等几天 砖墙与圈梁 现浇还是预制 屋面的坡度 瓦怎么铺 防水做几遍 外墙保温 窗洞留多大 门朝里还是朝外 水管走哪里 排污与化粪池 强电与弱电 插座留几个 地暖还是暖气片 抹灰找平 地砖与水泥地 墙面刷什么 吊顶要不要 木工什么时候进场 楼梯扶手的高度 灯放在哪里 院子的排水 围墙与大门 种一棵什么树 验收清单 尾款怎么付 入住前晾多久 三年后再去看 最后一扇门'.split(
    ' ',
  )
const lessons = (column: number, names: string[]) =>
  names.map((name, place): StoredChapter => ({
    id: column * 100 + place,
    name,
    type: place % 5 === 2 ? audio : place % 7 === 3 ? video : article,
    time: Date.now() - (names.length - place) * 3 * day,
    trial: place < 2,
    views: 40 + ((column * 17 + place * 53) % 900),
  }))
/** Its author has put the floor plans before the money. */
const reordered = () => {
  const all = lessons(401, road)
  const [moved] = all.splice(8, 1)
  all.splice(1, 0, moved)
  return all
}

type Row = [
  id: number,
  name: string,
  type: ColumnKind,
  shelf: number,
  price: number,
  picture: string,
  line: string,
]
const drawings =
  '一层平房怎么排房间 两层带院的动线 三开间的柱网 带电梯井的图怎么看 老人房放哪一层 楼梯三种画法 门窗表逐行读 一张水电图 卫生间同层排水 阳台与雨棚 屋顶平面与天沟 立面比例 山墙与马头墙 坡道和台阶 车库进深 院子的标高 剖面里的梁 基础平面图 钢筋表入门 图纸变更怎么写 审图清单 晒图与折图 给工人讲图'.split(
    ' ',
  )

const rows: Row[] = [
  [
    401,
    '三十万盖房：从第一张图到最后一扇门',
    many,
    1,
    99,
    'materials-41',
    '四十二期，把一栋房子从头盖到尾。',
  ],
  [403, '老周讲砌墙', video, 1, 0, 'construction-43', '一块砖、一把灰刀、一根线。'],
  [402, '农村地暖十讲', audio, 1, 29.9, 'stove-42', '管间距、分水器、每一路多长。'],
  [411, '签合同之前先看这几条', many, 1, 30, 'village-47', '付款节点怎么写，才不会被动。'],
  [412, '工地上的十二次验收', many, 1, 129, 'construction-48', '每次验收带什么、看哪里。'],
  [413, '雨季施工的安排', many, 1, 59, 'roof-49', '什么活能干，什么活等太阳。'],
  [414, '盖房前的第一课', many, 1, 0, 'village-50', '免费：几期讲清楚先后顺序。'],
  [415, '没有写完的笔记', article, 1, 3, '', '只有文字。'],
  ...drawings.map((name, place): Row => {
    const price = place % 4 ? 19 + place : 0
    const type = place % 6 === 5 ? video : many
    return [430 + place, name, type, 2, price, `plan-${60 + place}`, `图纸课第${place + 1}讲，跟着真图看。`]
  }),
  [404, '一盏灯放在哪里', article, 3, 6, 'living-44', '从餐桌到床头，一共九盏灯。'],
  [471, '旧家具翻新的四个周末', many, 3, 45, 'living-71', '打磨、上蜡、换布。'],
  [472, '窗帘的布与褶', many, 3, 25, 'living-72', '量窗、选布、算褶。'],
]

/** What tells some from the others. */
const own: Record<number, Partial<StoredColumn>> = {
  403: { author: mason },
  404: { author: designer },
  411: { cash_type: 2 },
  412: { is_member_goods: 1, member_price: 129 },
  413: {
    ...{ is_member_discount: 1, member_price: 39, author: mason },
    price_project: {
      item: [
        { is_cash: 1, is_jifen: 0, amount: 59, member_price: 39 },
        { is_cash: 1, is_jifen: 1, amount: 30, member_price: 20, jifen_num: 300, jifen_name: '积分' },
      ],
    },
  },
  415: { author: undefined },
  471: { author: designer },
  472: { author: designer },
}

/** What the school teaches. */
export const columns = (): StoredColumn[] =>
  rows.map(([id, name, type, shelf, price, picture, line], place) => ({
    ...{ id, name, type, shelf, price, picture, line },
    cate: 500 + shelf * 10 + (place % 2),
    ot_price: Math.round(price * 1.5),
    cash_type: 1,
    author: engineer,
    sales: (id * 41) % 2400,
    views: (id * 313) % 26000,
    time: Date.now() - (rows.length - place) * 5 * day,
    chapters:
      type !== many
        ? [{ ...{ id, name, type }, time: Date.now() - 30 * day, trial: false, views: 210 }]
        : id === 401
          ? reordered()
          : lessons(id, road.slice(id % 30, (id % 30) + 5 + (id % 4))),
    ...own[id],
  }))

const category = (id: number, cate_name: string, picture: string, child?: { id: number }[]) => ({
  ...{ id, cate_name, child },
  pic: `/pictures/${picture}-200x200.svg`,
})
export const columnCategories = [
  category(51, '盖房', 'construction-80', [
    category(510, '施工', 'construction-81', [category(511, '材料', 'materials-82')]),
  ]),
  category(52, '图纸', 'plan-83', [category(520, '平面', 'plan-84'), category(521, '结构', 'plan-85')]),
  category(53, '软装', 'living-86', [category(530, '灯光', 'living-87'), category(531, '家具', 'living-88')]),
]

const sentences = [
  '先把尺子拿出来。图上写的是净尺寸，工地上量到的还要加上两边的抹灰。',
  '这一步最容易被催着往前走，可是后面十几样活都压在它上面。慢半天，能省下十天返工。',
  '去年在径山镇的一户人家，就是因为少留了这一道缝，第二年春天墙角返潮，地板起了一片。',
  '价钱不要只问总数。让师傅把人工、材料、运费分开写在一张纸上，谁也不吃亏。',
  '如果家里有老人，这里多花两百块，做一个缓坡，以后不会后悔。',
  '拍照。开工前拍一张，封起来之前再拍一张，照片里放一把卷尺。',
  '天气好的时候别抢工，天气不好的时候别硬干。水泥比人更怕冷。',
  '最后对着清单走一遍，一条一条打勾，打不了勾的就别付这一笔。',
]
/** The text of a chapter. */
export const textOf = ({ id, name }: Pick<StoredChapter, 'id' | 'name'>) => {
  const paragraph = (place: number) => `<p>${sentences[(id + place) % sentences.length]}</p>`
  const picture = `<p><img src="/api/pictures/construction-${id % 90}-900x600.svg"></p>`
  const table =
    id === 404
      ? '<table><tr><th>位置</th><th>高度</th><th>色温</th></tr><tr><td>餐桌</td><td>桌面上 70 厘米</td><td>2700K</td></tr><tr><td>床头</td><td>离地 120 厘米</td><td>2700K</td></tr></table>'
      : ''
  return `<p><strong>${name}</strong></p>${[0, 1, 2].map(paragraph).join('')}${picture}${table}${[3, 4, 5, 6, 7].map(paragraph).join('')}`
}

/** What readers say below a chapter. */
export const saidBelow = [
  '照着量了一遍，果然差了三公分，谢谢！',
  '请问北方冻土一米二，这里也一样做吗？',
  '师傅说不用这么麻烦，我把这期放给他听了。',
  '第二遍听，记了两页笔记。',
  '我家就是少了这一步，返工花了四千。',
  '能不能讲讲老房子翻新怎么办？',
  '例子很具体，比看书强。',
  '收藏了，等开春动工。',
  '图在哪里可以下载？',
  '讲得慢一点就更好了。',
]
