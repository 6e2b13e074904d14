import { numbersIn, siteDay, siteMoment } from '../../src/util/clock'

/**
 * The sandbox's present, in milliseconds since the epoch. What happens by itself (an order that closes, a draw)
 * follows from it, so that `POST /sandbox/clock` needn't be waited for.
 */
export const now = ({ ahead }: { ahead: number }) => Date.now() + ahead

/** When the site's month began, or the one before it. */
export function monthBegin(time: number, before: 0 | 1 = 0) {
  const [year, month] = numbersIn(siteDay(time))
  return siteMoment(`${year}-${month - before}`)
}
