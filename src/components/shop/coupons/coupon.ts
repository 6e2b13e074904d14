import { date, dayOf } from '@/util/clock'
import type { Id } from '@/types/common'
import type { SentCoupon } from '@/types/mall'
import { isOn } from '@/util/flag'
import { amountOf } from '@/util/money'

/** A coupon in plain meaning. */
export interface Coupon {
  id: Id
  name: string
  /** in yuan */
  off: number
  least: number
  /** when it counts: "2027-03-01" */
  from: string
  until: string
  isTaken: boolean
  takenWord: string
  status: number
  used: string
}

const amount = (text: number | string) => amountOf(text) || 0
const day = (time?: number | string) => dayOf(time).replace(/\//g, '-')

/** of a coupon's states */
const isUsed = 1

export const couponOf = (sent: SentCoupon): Coupon => ({
  id: sent.id,
  name: sent.coupon_title || sent.title || '',
  off: amount(sent.coupon_price),
  least: amount(sent.use_min_price),
  from: day(sent.add_time),
  until: day(sent.end_time),
  isTaken: isOn(sent.is_use ?? 0),
  takenWord: sent.use_title || '已领取',
  status: Number(sent.status ?? 0),
  used: Number(sent.status) === isUsed && sent.use_time ? date('Y-m-d', sent.use_time) : '',
})

export const termOf = ({ least }: Coupon) => (least > 0 ? `满${least}元使用` : '无使用限制')
