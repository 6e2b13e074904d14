import type { Attribute, Combination, Offer } from '@/types/mall'

/** The first value of each choice. */
export const firstChoice = (attributes: Attribute[]) =>
  attributes.map(({ attr_value: [first] = [] }) => first?.attr ?? '')

/** What the chosen values make together, if it exists. */
export const combinationOf = ({ combinations }: Pick<Offer, 'combinations'>, choice: string[]) =>
  choice.length ? combinations[choice.join()] : undefined

/** How many can be bought at once. */
export function most({ limit, stock }: Pick<Offer, 'limit' | 'stock'>, combination?: Combination): number {
  if (limit > 0) return limit
  return Number(combination?.stock ?? stock) || 999
}

/** Why the choice can't be bought, if so. Where it is `settled`, the offer has a stock of its own. */
export function obstacle(offer: Offer, choice: string[], settled = false): string {
  const combination = combinationOf(offer, choice)
  if (offer.attributes.length && !combination) return '暂无该组合'
  return Number(stockOf(offer, combination, settled)) > 0 ? '' : '已售罄'
}

export const stockOf = ({ stock }: Pick<Offer, 'stock'>, combination?: Combination, settled = false) =>
  (settled ? undefined : combination?.stock) ?? stock
