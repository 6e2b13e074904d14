import type { PointChange } from '../../src/types/task'
import type { Member } from '../content/members'
import { pointKinds } from '../content/points'
import { purseOf } from './bounties'

/** What a member holds of every kind of points. */
export const balancesOf = ({ wallet }: Member) =>
  pointKinds.map(({ id, name, flag }) => ({ name, flag, value: wallet[purseOf(id) ?? 'points'] }))

/** How points came and went, the latest first; what moved several kinds at once is one entry. */
export function pointChanges({ wallet }: Member, flag = ''): PointChange[] {
  const changes = new Map<string, PointChange>()
  for (const { purse, amount, info, time } of wallet.entries) {
    const kind = pointKinds.find(({ id }) => purseOf(id) === purse)
    if (!kind || !amount || (flag && kind.flag !== flag)) continue
    const key = `${time} ${info} ${amount > 0}`
    const entry = changes.get(key) ?? {
      model: info === '签到' ? info : '',
      explain: info,
      type: amount > 0 ? 1 : 0,
      create_time: Math.floor(time / 1000),
      score: [],
    }
    entry.score.push({ name: kind.name, value: amount > 0 ? `+${amount}` : amount })
    changes.set(key, entry)
  }
  return [...changes.values()].reverse().sort((one, other) => other.create_time - one.create_time)
}
