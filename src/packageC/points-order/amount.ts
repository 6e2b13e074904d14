import type { ExchangedGoods } from '@/types/points'
import { isOn } from '@/util/flag'
import { amountOf, cents, yuan } from '@/util/money'
import { planOf } from '@/util/price'

/** What goods cost in money, in yuan. */
export function cashOf(goods: ExchangedGoods): number {
  const { is_cash = 0, amount = 0 } = planOf(goods)
  return isOn(is_cash) ? amountOf(amount) || 0 : 0
}

/** What is to be paid in money, with the postage where there is any. */
export function toPay(goods: ExchangedGoods): number {
  const sum = cents(cashOf(goods)) + Math.max(0, cents(amountOf(goods.postage) || 0))
  return sum < 0 ? 0.01 : yuan(sum)
}
