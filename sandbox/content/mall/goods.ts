import type { Category, Combination, GoodsService, PriceProject, StoreKind } from '../../../src/types/mall'
import { shelf } from './shelf'

export interface StoredGoods {
  id: number
  store_name: string
  kind: number
  cate: number
  price: number
  ot_price: number
  member_price?: number
  is_member_goods?: 1
  is_member_discount?: 1
  image: string
  slider_image: string[]
  description: string
  stock: number
  sales: number
  browse: number
  give_integral: number
  services: GoodsService[]
  /** names of the choices, with their values */
  choices: [name: string, values: string[]][]
  combinations: Record<string, Combination>
  price_project?: PriceProject
}

export const kinds: StoreKind[] = [
  { id: 1, title: '图纸', type: 1 },
  { id: 2, title: '建材', type: 2 },
  { id: 3, title: '家具软装', type: 2 },
  { id: 4, title: '庭院', type: 2 },
]

const category = (id: number, cate_name: string, picture: string, child: Category[] = []): Category => ({
  id,
  cate_name,
  pic: `/pictures/${picture}-${id}-200x200.svg`,
  child,
})
export const categories: Category[] = [
  category(1, '图纸', 'plan', [
    category(11, '新中式', 'facade', [
      category(111, '一层', 'plan'),
      category(112, '两层', 'plan'),
      category(113, '三层', 'plan'),
    ]),
    category(12, '现代', 'facade', [category(121, '自住', 'plan'), category(122, '带店面', 'plan')]),
    category(13, '欧式', 'facade', [category(131, '别墅', 'plan')]),
  ]),
  category(2, '建材', 'materials', [
    category(21, '瓦与砖', 'roof'),
    category(22, '门窗', 'facade'),
    category(23, '水电防水', 'materials'),
  ]),
  category(3, '家具软装', 'living', [
    category(31, '灯与火', 'stove'),
    category(32, '桌椅', 'living'),
    category(33, '布艺', 'living'),
  ]),
  category(4, '庭院', 'garden', [
    category(41, '花木种子', 'garden'),
    category(42, '石与木', 'garden'),
    category(43, '棚架', 'garden'),
  ]),
  category(5, '二手旧料', 'construction'),
]

/** A category and all below it. */
export function within(id: number, tree = categories): number[] {
  for (const { id: known, child = [] } of tree) {
    if (known === id) return [id, ...child.flatMap((one) => within(Number(one.id), child))]
    const found = within(id, child)
    if (found.length) return found
  }
  return []
}

const services = (kind: number): GoodsService[] => [
  { id: 1, name: '假一赔三', icon: '/api/badges/notice.svg', explain: '与描述不符，三倍赔付。' },
  kind === 1
    ? {
        id: 2,
        name: '施工答疑',
        icon: '/api/badges/notice.svg',
        explain: '开工后一年内，画图的人在群里答疑。',
      }
    : { id: 3, name: '破损包赔', icon: '/api/badges/notice.svg', explain: '签收时有破损，拍照即补发。' },
]

const choicesOf = (id: number, kind: number, name: string): StoredGoods['choices'] => {
  if (kind === 1)
    return [
      ['版本', ['电子版', '晒图一套', '晒图两套']],
      ['内容', ['建筑结构', '含水电']],
    ]
  if (/灯|椅|帘|桌旗/.test(name)) return [['颜色', ['原色', '深色']]]
  return id % 5 === 0 ? [['规格', ['小', '中', '大']]] : []
}

function combine(id: number, price: number, choices: StoredGoods['choices'], image: string) {
  const keys = choices.reduce<string[][]>(
    (all, [, values]) => all.flatMap((one) => values.map((value) => [...one, value])),
    [[]],
  )
  if (!choices.length) return {}
  return Object.fromEntries(
    keys.map((key, place): [string, Combination] => {
      const own = Math.round(price * (1 + place * 0.12) * 100) / 100
      return [
        key.join(),
        {
          unique: `${id}-${place}`,
          suk: key.join(),
          price: own.toFixed(2),
          old_price: (own * 1.3).toFixed(2),
          member_price: (own * 0.9).toFixed(2),
          // One of them has just been sold out.
          stock: id === 307 && place === 3 ? 0 : 20 + place,
          image,
          strip_num: (own / 20).toFixed(2),
        },
      ]
    }),
  )
}

export const goods = (): StoredGoods[] =>
  shelf.map(([id, store_name, kind, cate, price, ot_price, scene, line]) => {
    const picture = (size: string, seed = '') => `/api/pictures/${scene}${seed}-${size}.svg`
    const choices = choicesOf(id, kind, store_name)
    const combinations = combine(id, price, choices, picture('600x600'))
    // What nobody has drawn yet can't be chosen.
    if (id === 309) delete combinations['电子版,含水电']
    return {
      ...{ id, store_name, kind, cate, price, ot_price, choices, combinations },
      ...(id === 312 && { is_member_goods: 1 }),
      ...(id === 301 && { is_member_discount: 1, member_price: price * 0.9 }),
      image: id === 330 ? '' : picture('600x600'),
      slider_image: [picture('900x900'), picture('900x900', '1'), picture('900x900', '2')],
      description: `<p>${line}</p><p><img src="${picture('900x1200', '3')}"></p><p>发货前都会再看一遍。有问题先问客服，别急着拆。</p><p><img src="${picture('900x700', '4')}"></p>`,
      stock: id === 339 ? 0 : 30 + (id % 60),
      sales: (id * 37) % 900,
      browse: (id * 131) % 9000,
      give_integral: Math.floor(price / 10),
      services: services(kind),
      ...(id === 313 && {
        price_project: {
          item: [
            { is_cash: 1, is_jifen: 0, amount: price, member_price: 320 },
            { is_cash: 1, is_jifen: 1, amount: 300, member_price: 270, jifen_num: 600, jifen_name: '积分' },
          ],
        } satisfies PriceProject,
      }),
    }
  })
