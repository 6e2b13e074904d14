// Sums are computed in whole cents: 0.1 + 0.2 isn't 0.3 in yuan.

/** An amount that the back-end tells; from a thousand on it puts commas into them. */
export const amountOf = (told: number | string | undefined) => Number(String(told).replace(/,/g, ''))

/** An amount in yuan, or in tokens, as hundredths. */
export const cents = (amount: number | string) => Math.round(amountOf(amount) * 100)

export const yuan = (cents: number) => cents / 100

/** What may stand in a field for an amount: digits, and after a point no more than so many. */
export function typedAmount(text: string, decimals = 2): string {
  const [whole, ...parts] = text
    .replace(/[^\d.]/g, '')
    .replace(/^\.+/, '')
    .split('.')
  return parts.length && decimals ? `${whole}.${parts.join('').slice(0, decimals)}` : whole
}
