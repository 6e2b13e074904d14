import type { PricePlan, PriceProject } from '@/types/mall'
import { isOn } from './flag'
import { cents, yuan } from './money'

/** A sum with two digits behind the point, however it came: "12.50". */
export function fullPrice(amount: number | string = 0) {
  const [whole, fraction = ''] = String(amount || 0).split('.')
  return `${whole}.${fraction.padEnd(2, '0')}`
}

interface Showing {
  /** members' prices */
  member?: boolean
  /** yuan that points take off */
  deduction?: number | string
  /** what tokens are called */
  token?: string
}

/** One way to pay for something, in words: "￥30", "600积分", "￥30+600积分" or "30 乡币"; nothing where no price came. */
export function planText(plan: PricePlan = {}, { member, deduction = 0, token = '' }: Showing = {}): string {
  const {
    is_cash,
    is_jifen,
    cash_type,
    amount = '',
    member_price = '',
    jifen_num = '',
    jifen_name = '',
  } = plan
  const cash = member ? member_price : amount
  if (cash === '' && jifen_num === '') return ''
  if (isOn(is_cash ?? 0) && !isOn(is_jifen ?? 0)) {
    if (member) return `￥${cash}`
    const left = yuan(cents(cash) - cents(deduction))
    return Number(cash_type) === 2 ? `${left} ${token}` : `￥${left}`
  }
  const points = `${jifen_num}${jifen_name}`
  return !isOn(is_cash ?? 0) && isOn(is_jifen ?? 0) ? points : `￥${cash}+${points}`
}

interface Priced {
  price_project?: PriceProject | false
}

/** The way to pay that goods of the points mall and activities have; nothing where the back-end sent none. */
export const planOf = ({ price_project }: Priced = {}): PricePlan =>
  (price_project && price_project.item?.[0]) || {}

/** What they cost: "￥9.90+200积分". */
export const planLine = (goods: Priced, token = '') =>
  goods.price_project && goods.price_project.item?.length ? planText(planOf(goods), { token }) : ''

/** The same on cards, which add the signs: "9.90+200". Only the number 1 says that a part is there. */
export function cardPrice({ is_cash, is_jifen, amount = '0.0', jifen_num = 0 }: PricePlan): string {
  const cash = is_cash === 1 ? [String(amount).replace(/^([^.]*)\.00$/, '$1.0')] : []
  return [...cash, ...(is_jifen === 1 ? [jifen_num] : [])].join('+')
}
