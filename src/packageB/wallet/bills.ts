import type { Bill } from '@/types/payment'
import { date } from '@/util/clock'
import { isOn } from '@/util/flag'
import { route } from '@/util/navigation'

/** The kinds of bills that can be looked at alone. */
export const billKinds = [
  { value: '', title: '全部' },
  { value: 1, title: '社区消费' },
  { value: 2, title: '社区收入' },
  { value: 3, title: '商城消费' },
  { value: 5, title: '钱包提现' },
  { value: 6, title: '退款' },
  { value: 7, title: '会员充值' },
  { value: 8, title: '活动报名' },
  { value: 9, title: '代币充值' },
]

/** How far a withdrawal has got. */
export const withdrawalStates = [
  { value: '', title: '全部' },
  { value: 0, title: '审核中' },
  { value: 2, title: '审核通过' },
  { value: -1, title: '审核不通过' },
  { value: 1, title: '已打款' },
]

const withdrawal = 5

/** The amount of a bill with its direction; a withdrawal says by itself which way the money went. */
export function sumOf(bill: Partial<Pick<Bill, 'amount' | 'amount_type'>>, kind: number | string) {
  if (bill.amount === undefined) return '—'
  const sign = isOn(bill.amount_type) ? '+' : '-'
  return `${Number(kind) === withdrawal ? '' : sign}${bill.amount}`
}

export const detailOf = ({ unique: order_id, order_type: type }: Bill) =>
  route(`/packageB/wallet/${Number(type) === withdrawal ? 'withdraw_plan' : 'bill_plan'}`, { order_id, type })

/** Seconds since the epoch as 2027-3-5 09:05. */
export const timeOf = (seconds: number | string | undefined) =>
  Number(seconds) ? date('Y-n-j H:i', String(seconds)) : ''

/** How a bill names the way it was paid. */
export const payNames: Record<string, string> = {
  weixin: '微信',
  weixin_app: '微信APP',
  alipay: '支付宝',
  apliay: '支付宝',
  yue: '余额',
  apple_iap: '苹果内购',
  virtual: '代币支付',
  routine: '微信',
}
