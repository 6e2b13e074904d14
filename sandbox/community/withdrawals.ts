import type { Id } from '../../src/types/common'
import type { Member } from '../content/members'
import type { World } from '../world'
import { now } from './clock'
import { change } from './ledger'

/** Money on its way to somebody's account at a payment service. */
export interface Withdrawal {
  id: number
  uid: Id
  amount: number
  /** what arrives is less by this */
  fee: number
  /** "wechat" or "apliay" */
  service: string
  /** whom the account belongs to */
  owner: string
  /** milliseconds since the epoch */
  time: number
  /** it was paid out, or came back */
  isOver?: boolean
}

const minute = 60_000

/** What has happened to a withdrawal so far. One for the owner "拒绝" is refused. */
export function stepsOf({ ahead }: Pick<World, 'ahead'>, { time, amount, fee, owner }: Withdrawal) {
  const review =
    owner === '拒绝'
      ? [{ status: -1, info: '审核不通过', after: 1, desc: '收款人姓名与账户不符，金额已退回余额' }]
      : [
          { status: 2, info: '审核通过', after: 1 },
          { status: 1, info: '已打款', after: 2, desc: `实际到账 ${(amount - fee).toFixed(2)} 元` },
        ]
  return [{ status: 0, info: '提交申请', after: 0 }, ...review]
    .map(({ after, ...step }) => ({ ...step, time: time + after * minute }))
    .filter((step) => step.time <= now({ ahead }))
}

export const stateOf = (world: World, withdrawal: Withdrawal) =>
  stepsOf(world, withdrawal).slice(-1)[0]?.status ?? 0

/** Freezes the money until its way is over. Tells whether there was enough. */
export function withdraw(
  world: World,
  member: Member,
  asked: Omit<Withdrawal, 'id' | 'uid' | 'time' | 'isOver'>,
) {
  const withdrawal = {
    ...asked,
    id: 70260001 + world.withdrawals.length,
    uid: member.user.uid,
    time: now(world),
  }
  const { id: order, time, amount, service } = withdrawal
  const info = service === 'wechat' ? '提现到微信' : '提现到支付宝'
  if (!change(member, 'money', -amount, { info, type: 5, order, time, by: service })) return false
  change(member, 'frozen', amount, { info, order, time })
  world.withdrawals.push(withdrawal)
  return true
}

/** Ends those whose time has come. */
export function payOut(world: World) {
  for (const withdrawal of world.withdrawals.filter(({ isOver }) => !isOver)) {
    const [last] = stepsOf(world, withdrawal).slice(-1)
    const member = world.members.find(({ user }) => user.uid === withdrawal.uid)
    if (!member || ![1, -1].includes(last?.status)) continue
    const { id: order, amount } = withdrawal
    change(member, 'frozen', -amount, { info: last.info, order, time: last.time })
    if (last.status === -1)
      change(member, 'money', amount, { info: '提现退回', type: 6, order, time: last.time })
    withdrawal.isOver = true
  }
}
