import type { CatalogEntry, Chapter, ColumnRecord, SentChapter } from '@/types/column'
import { dayOf } from './clock'
import { isOn } from './flag'
import { amountOf } from './money'
import { planText } from './price'

/** Prices count yuan only where the back-end says so. */
export const costsTokens = (cash_type: number | string | undefined) => Number(cash_type) !== 1

/** Chapters in their author's order. Their pictures and views come in a catalogue of its own. */
export function chaptersOf(list: SentChapter[] = [], catalog: CatalogEntry[] = []): Chapter[] {
  const entries = new Map(catalog.map((entry) => [String(entry.id), entry]))
  return list.map(({ id, name, type, create_time, is_trial = 0, is_read = 0 }, index) => ({
    ...{ id, name, type, img: entries.get(String(id))?.img, views: entries.get(String(id))?.browse_num },
    date: dayOf(create_time).slice(0, 10),
    trial: isOn(is_trial) || isOn(is_read),
    place: index + 1,
  }))
}

/** How many have subscribed or looked: 12345 as 1.2w. */
export const manyText = (count: number | string = 0) =>
  Number(count) < 10000 ? String(count || 0) : `${(Math.floor(Number(count) / 1000) / 10).toFixed(1)}w`

/** On iPhones some columns cost nothing: one tap subscribes and reads. */
export const isGift = ({ ios_price = '' }: ColumnRecord) => ios_price !== '' && Number(ios_price) === 0

interface Seller {
  /** the site sells memberships */
  membership: boolean
  /** and lets buyers choose how to pay */
  plans: boolean
  ios: boolean
  token?: string
  /** place of the plan that the buyer looks at */
  chosen?: number
}

/** What a column costs, and what members pay for it or what it cost before. Only members' columns have plans. */
export function priceLines(column: ColumnRecord, { membership, plans, ios, token = '', chosen = 0 }: Seller) {
  const { price, ot_price, member_price, ios_price, cash_type, price_project } = column
  const plan = plans ? price_project?.item[chosen] : undefined
  const amount = (own: number | string = 0) => (costsTokens(cash_type) ? `${own} ${token}` : `￥${own}`)
  const single = ios && ios_price ? `${ios_price} ${token}` : amount(price)
  const main = plan ? planText(plan, { token }) : single
  if (isOn(column.is_free ?? 0)) return { main: '免费', old: amountOf(ot_price) ? `¥${ot_price}` : '' }
  if (membership && isOn(column.is_member_goods ?? 0))
    return { main, tag: '会员价', old: `¥${ot_price ?? 0}` }
  if (membership && isOn(column.is_member_discount ?? 0))
    return { main, member: plan ? planText(plan, { member: true, token }) : amount(member_price) }
  return { main: single, old: amountOf(ot_price) ? `¥${ot_price}` : '' }
}
