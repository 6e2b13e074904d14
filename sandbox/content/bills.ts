/*
 * Makes up the wallet history of one busy member, with a withdrawal that appears both as a record
 * and as a bill. `busyMonths` spreads `lately` over the current month and sets `before` into the
 * previous one. Both sides of the withdrawal take their number and time from `paidOut` and
 * `paidOutAt`, which keeps them in step.
 */
import { monthBegin } from '../community/clock'
import type { Reason } from '../community/ledger'
import type { Withdrawal } from '../community/withdrawals'

/** Before that nothing was written down. */
export const firstDay = () => monthBegin(Date.now(), 1)

type Line = [amount: number, type: number, info: string]

/**
 * Fifteen lines, used three times over to give the 45 bills.
 */
const lately: Line[] = [
  [18.8, 2, '帖子打赏：夯土墙返潮的三种治法'],
  [-6, 1, '付费阅读：一座小院花了多少钱'],
  [-39.9, 3, '八角窗花格'],
  [12, 25, '围观收入：烟囱倒烟怎么改'],
  [-1, 11, '打赏：灶台改造前后'],
  [39.9, 6, '退款：八角窗花格'],
  [66, 21, '回答收入：老屋梁柱怎么加固'],
  [-58, 8, '夯土墙体验日报名'],
  [8.88, 2, '帖子打赏：青瓦屋面不漏的秘密'],
  [-30, 9, '充值 300 乡币'],
  [5, 2, '帖子打赏：三十八年，我砌过的墙'],
  [-12.5, 3, '瓦刀 一把'],
  [28, 33, '专栏分成：砖混结构入门'],
  [-3, 24, '围观：山墙返潮怎么办'],
  [0.01, 2, '帖子打赏：院门朝哪开'],
]

/**
 * These fall on the 5th to 8th day after that month's start, ahead of the withdrawal after 12
 * days, so the bills stay in order of time.
 */
const before: Line[] = [
  [-198, 7, '年度会员'],
  [88, 2, '帖子打赏：地基要挖多深'],
  [-26, 3, '墨斗 老手艺款'],
  [120, 21, '回答收入：二层阳台开裂'],
]

/** One that a notice tells of. */
export const paidOut = 70250001
const paidOutAt = () => firstDay() + 12 * 86_400_000

export const withdrawals = (): Withdrawal[] => [
  {
    id: paidOut,
    uid: 1001,
    amount: 120,
    fee: 0.72,
    service: 'apliay',
    owner: '周建国',
    time: paidOutAt(),
    isOver: true,
  },
]

/** What has moved in the wallet of a busy member: 45 bills this month, a few the month before. */
export function busyMonths(): (Reason & { amount: number })[] {
  const [start, last] = [monthBegin(Date.now()), firstDay()]
  // Scaling by the time elapsed keeps bills out of the future: ten days into the month they lie 5
  // hours 20 minutes apart. The divisor 45 must match the number of lines.
  const lived = Date.now() - start
  const write = ([amount, type, info]: Line, time: number) => ({
    ...{ amount, type, info, time },
    by: amount < 0 ? 'yue' : undefined,
  })
  return [
    ...before.map((line, place) => write(line, last + (place + 5) * 86_400_000)),
    { amount: -120, type: 5, info: '提现到支付宝', order: paidOut, by: 'apliay', time: paidOutAt() },
    ...[...lately, ...lately, ...lately].map((line, place) => write(line, start + (lived * place) / 45)),
  ]
}
