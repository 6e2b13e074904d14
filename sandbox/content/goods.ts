import type { Column } from '../../src/types/column'
import type { PostGoods } from '../../src/types/post'

const goods = (id: number, store_name: string, price: string, scene: string): PostGoods => ({
  id,
  store_name,
  price,
  ot_price: (Number(price) * 1.2).toFixed(2),
  image: `/api/pictures/${scene}-600x600.svg`,
  image_150: `/api/pictures/${scene}-150x150.svg`,
})

const column = (id: number, name: string, type: number, price: string, scene: string): PostGoods => ({
  id,
  name,
  type,
  price,
  ot_price: (Number(price) * 1.5).toFixed(2),
  is_free: price === '0' ? 1 : 0,
  image: `/api/pictures/${scene}-600x600.svg`,
  image_150: `/api/pictures/${scene}-150x150.svg`,
})

/** Goods that posts carry. */
export const attachedGoods = {
  drawings: goods(301, '新中式三开间全套施工图 占地11.4×10.8米 含结构水电', '899', 'plan-31'),
  tiles: goods(302, '手工小青瓦 100片', '68', 'roof-32'),
  lamp: goods(303, '竹编吊灯', '156.5', 'living-33'),
  stove: goods(304, '铸铁柴火壁炉 带二次燃烧', '3280', 'stove-34'),
  seeds: goods(305, '四季菜籽组合', '9.9', 'garden-35'),
  window: goods(306, '断桥铝平开窗 每平方米', '680', 'facade-36'),
}

/** Knowledge columns that posts carry. */
export const attachedColumns = {
  budget: column(401, '三十万盖房：从第一张图到最后一扇门', 0, '99', 'materials-41'),
  heating: column(402, '农村地暖十讲', 2, '29.9', 'stove-42'),
  walls: column(403, '老周讲砌墙', 3, '0', 'construction-43'),
  light: column(404, '一盏灯放在哪里', 1, '6', 'living-44'),
}

const { heating, light } = attachedColumns

/** What members pay less for, or may buy alone. */
export const columnsForMembers = [
  { ...heating, is_member_discount: 1, member_price: '9.9', sales: 1204 },
  { ...light, is_member_goods: 1, member_price: '0', sales: 89 },
] as Column[]
