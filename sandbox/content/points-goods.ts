/*
 * Builds the goods of the points shop from short rows. The function at the end flattens three
 * lists in a fixed order, derives each id from the list and the place in it, fills in defaults and
 * lets a row's own extras override them. Ids are thus positions, and the past exchanges refer to
 * goods by them, so a row inserted mid-list would make old exchanges point at different goods.
 */
import type { OrderState } from '../../src/types/order'
import type { Purse } from '../community/ledger'

export interface StoredPointsGoods {
  id: number
  category: number
  name: string
  info: string
  /** a drawing; some have none */
  picture: string
  /** in yuan, and in points of a kind */
  cash: number
  points: number
  purse: Extract<Purse, 'points' | 'work'>
  /** what collects it in place of a parcel: a text, or a picture */
  code?: 'text' | 'picture'
  postage: number
  stock: number
  /** for one member; 0 for none */
  limit: number
  sales: number
}

/**
 * Ids must follow the order of the lists in pointsGoods, which sets category to the list's index
 * plus one.
 */
export const pointsCategories = [
  { id: 1, name: '院子里用得上', type: 1 },
  { id: 2, name: '图纸兑换', type: 2 },
  { id: 3, name: '屋里小物', type: 2 },
]

/**
 * The last part is spread over the defaults, so a row names only what differs: the bell's stock of
 * 0 replaces 34.
 */
type Row = [
  name: string,
  info: string,
  scene: string,
  cash: number,
  points: number,
  more?: Partial<StoredPointsGoods>,
]

const yard: Row[] = [
  ['帆布工具围裙', '六个口袋，卷尺、铅笔、水平尺各有各的位置。', 'garden', 0, 500],
  ['五米卷尺', '尺带加宽，一个人也能量到头。', 'materials', 9.9, 200],
  ['手工小竹篮', '村里老篾匠编的，摘菜正好。', 'garden', 12, 0],
  ['棉线手套 十双装', '每人限兑两件，给别人也留一点。', 'materials', 0, 120, { limit: 2 }],
  ['黄铜院门铃铛', '风一吹就响，客人来了也响。', 'courtyard', 0, 880, { stock: 0 }],
  ['铝合金水平尺 60厘米', '用工分兑换，只给干过活的人。', 'materials', 0, 60, { purse: 'work' }],
  ['修枝剪', '葡萄架和月季都用得上。', 'garden', 19.9, 300, { postage: 6 }],
  ['老木头晾衣夹', '', '', 0, 90],
]
/**
 * Ids start at 750 here; more than 50 rows would run into those of the next list.
 */
const drawings: Row[] = [
  [
    '两层带院全套图纸',
    '12×10米，含结构和水电，付完就能凭码下载。',
    'plan',
    0,
    1800,
    { code: 'text', limit: 1 },
  ],
  ['农家小院平面图 三种布置', '菜地、车位和鸡舍都排好了。', 'plan', 0, 600, { code: 'text' }],
  ['砌墙体验课 半天', '凭码到工坊上课，灰浆和砖都备好。', 'construction', 29, 400, { code: 'picture' }],
  ['旱厕改造图集', '化粪池尺寸照着挖就行。', 'plan', 0, 260, { code: 'text' }],
]
/**
 * Places 0 and 15 cost no points, but both divide by 3, so they still cost cash: 5 and 12.5 yuan.
 */
const indoors = [
  ...['粗陶茶杯', '竹编灯罩', '亚麻桌旗', '松木相框', '手工肥皂', '搪瓷脸盆', '艾草香包', '棉麻抱枕套'],
  ...[
    '铸铁锅垫',
    '黄杨木梳',
    '蓝印花布围裙',
    '柴火壁炉清灰刷',
    '土布杯垫 四片',
    '藤编收纳筐',
    '老式煤油灯摆件',
  ],
  ...[
    '陶土花盆',
    '稻草坐垫',
    '木柄炉钩',
    '窗花剪纸 一套',
    '棕毛扫帚',
    '榉木擀面杖',
    '竹筷 十双',
    '羊毛毡拖鞋',
  ],
].map((name, place): Row => [
  name,
  '小东西，放在屋里天天看得见。',
  ['living', 'kitchen', 'stove', 'bedroom'][place % 4],
  place % 3 ? 0 : 5 + place / 2,
  place % 15 ? 80 + place * 20 : 0,
])

/** What points can buy. */
export const pointsGoods = (): StoredPointsGoods[] =>
  [yard, drawings, indoors].flatMap((rows, category) =>
    rows.map(([name, info, scene, cash, points, more], place) => ({
      ...{ id: 700 + category * 50 + place, category: category + 1, name, info, cash, points },
      picture: scene && `${scene}-${700 + category * 50 + place}`,
      ...{ purse: 'points', postage: 0, stock: 30 + place, limit: 0, sales: 8 + place * 7 },
      ...more,
    })),
  )

/** What member 1001 has exchanged: goods, how it stands, and days ago. */
export const pastExchanges: [goods: number, state: OrderState, days: number][] = [
  [751, 0, 0],
  [706, 0, 0],
  [701, 1, 1],
  [703, 2, 3],
  [705, 2, 4],
  [753, 4, 8],
  [800, 4, 12],
  [807, -1, 2],
  [810, -2, 20],
  [812, 4, 31],
  [752, 4, 40],
  [815, 4, 66],
]
