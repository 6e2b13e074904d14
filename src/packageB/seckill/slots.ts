import { SlotStatus, type FlashGoods } from '@/types/offers'

interface Sale {
  /** on the bar that tells how much is sold */
  label: string
  button: string
  /** why it can't be bought */
  refusal?: string
}
const over: Sale = { label: '已结束', button: '已结束', refusal: '活动已结束' }
const toCome: Sale = { label: '即将开始', button: '未开始', refusal: '活动尚未开始' }
const soldOut: Sale = { label: '已抢完', button: '已抢完', refusal: '已经抢光了哦' }

/** How goods of a slot are sold now. */
export function saleOf(status: SlotStatus, { stock }: Pick<FlashGoods, 'stock'>): Sale {
  if (status === SlotStatus.toCome) return toCome
  if (status !== SlotStatus.running) return over
  return Number(stock) > 0 ? { label: `仅剩${stock}件`, button: '马上抢' } : soldOut
}

/** What stands over the goods of a slot, before the time that is left. */
export const headlines: Record<SlotStatus, string> = {
  [SlotStatus.running]: '距结束仅剩',
  [SlotStatus.over]: '已结束',
  [SlotStatus.toCome]: '即将开始',
}
