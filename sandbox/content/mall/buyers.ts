import type { Address, SentCoupon } from '../../../src/types/mall'
import type { OrderState } from '../../../src/types/order'
import { siteDay } from '../../../src/util/clock'

const places = [
  ['浙江省', '杭州市', '余杭区', '径山镇前溪村12号'],
  ['安徽省', '黄山市', '歙县', '深渡镇定潭村老街7号'],
  ['江苏省', '苏州市', '吴中区', '东山镇陆巷村33号'],
]
const names = ['周建国', '周小满', '陈阿土', '李慧兰']

/** More than a page of them. */
export const addresses = (uid: number): (Address & { id: number; uid: number })[] =>
  uid !== 1001
    ? []
    : Array.from({ length: 22 }, (_, place) => {
        const [province, city, district, detail] = places[place % places.length]
        return {
          ...{ id: 600 + place, uid, province, city, district },
          detail: place ? `${detail}-${place}` : detail,
          real_name: names[place % names.length],
          phone: `138000000${String(10 + place)}`,
          is_default: place ? 0 : 1,
        }
      })

export interface StoredCoupon extends SentCoupon {
  id: number
  /** when it was taken, by member; when it was spent */
  owners: Record<number, { used?: number }>
  expired?: boolean
}
const day = (days: number) => siteDay(Date.now() + days * 86400000).replaceAll('-', '/')

const coupon = (
  id: number,
  title: string,
  off: string,
  least: string,
  more: Partial<StoredCoupon> = {},
): StoredCoupon => ({
  ...{
    id,
    title,
    coupon_price: off,
    use_min_price: least,
    add_time: day(-10),
    end_time: day(30),
    owners: {},
  },
  ...more,
})
export const coupons = (): StoredCoupon[] => [
  coupon(1, '新人见面礼', '10.00', '0.00'),
  coupon(2, '图纸满减', '100.00', '600.00', { owners: { 1001: {} } }),
  coupon(3, '建材大额券', '1,200.00', '10,000.00'),
  coupon(4, '春耕券', '20.00', '99.00', { owners: { 1001: { used: Date.now() - 6 * 86400000 } } }),
  coupon(5, '去年的券', '50.00', '300.00', { owners: { 1001: {} }, expired: true, end_time: day(-40) }),
  coupon(6, '庭院券', '15.00', '88.00'),
]
/** For what the columns teach. */
export const columnCoupons = (): StoredCoupon[] => [
  coupon(1, '第一课', '5.00', '0.00'),
  coupon(2, '开工前先读书', '20.00', '99.00', { owners: { 1001: {} } }),
  coupon(3, '冬闲学习券', '12.50', '60.00', { owners: { 1001: {} }, expired: true, end_time: day(-12) }),
]

/** Orders that member 1001 has made: goods, how they stand, and days ago. */
export const pastOrders: [goods: number[], state: OrderState, days: number][] = [
  [[301], 0, 0],
  [[302, 305], 1, 1],
  [[324], 1, 2],
  [[318], 2, 4],
  [[303, 325, 330], 2, 5],
  [[306], 3, 9],
  [[333, 335], 3, 12],
  [[307], 4, 20],
  [[321], -1, 3],
  [[326], -2, 30],
  ...Array.from({ length: 15 }, (_, place): [number[], OrderState, number] => [
    [310 + place],
    4,
    40 + place * 3,
  ]),
]
