import type { ActivityItem, SubmittedField } from '../../src/types/activity'
import type { Id } from '../../src/types/common'
import type { FormValues } from '../../src/types/form'
import type { PricePlan } from '../../src/types/mall'
import { siteMoment, siteText } from '../../src/util/clock'
import { cents, yuan } from '../../src/util/money'
import { flag } from '../answer'
import { activities, joinedActivities, type StoredActivity } from '../content/activities'
import type { Member } from '../content/members'
import { neighbours } from '../content/neighbours'
import type { World } from '../world'
import { now } from './clock'
import { change } from './ledger'
import { placeOrder } from './orders'
import { findMember } from './people'

/** Somebody takes part in an activity, or will once it is paid. */
export interface SignUp {
  activity: number
  uid: number
  values: FormValues
  /** milliseconds since the epoch */
  time: number
  /** opens the door, once */
  code: string
  paid: boolean
  /** what is still to be paid */
  order?: number
  checkedBy?: number
  checkedAt?: number
}

const letters = '23456789ABCDEFGHJKLMNPQRSTUVWXYZ'

/** Eight letters and digits that look like no others; each sign-up has its own. */
function codeOf(activity: number, uid: number) {
  let rest = (BigInt(activity * 10000 + uid) * 387420489001n) % 2n ** 40n
  let code = ''
  for (let place = 0; place < 8; place++, rest /= 32n) code += letters[Number(rest % 32n)]
  return code
}

const begins = ({ start_time }: StoredActivity) => siteMoment(start_time)

function past(activity: StoredActivity, uid: number, place: number): SignUp {
  const {
    id,
    fields,
    past: [, checked],
    verifiers,
  } = activity
  const { nickname = '' } = neighbours.find((one) => one.uid === uid) ?? {}
  const known: FormValues = {
    ...{ name: nickname.slice(0, 4), phone: `1390000${uid}`, age: String(24 + place), skill: '帮过忙' },
    ...{ bring: '手套|卷尺', home: '浙江省丽水市松阳县', note: place % 3 ? '' : '不吃辣，想学拉线。' },
  }
  const letIn = place < checked && { checkedBy: verifiers[0], checkedAt: begins(activity) - place * 60000 }
  return {
    ...{ activity: id, uid, code: codeOf(id, uid), paid: true },
    values: Object.fromEntries(fields.map(({ field }) => [field, known[field] ?? ''])),
    time: siteMoment(activity.enroll_start_time) + place * 3600000,
    ...letIn,
    // Who is let in early comes to help.
    ...(letIn && begins(activity) > Date.now() && { checkedAt: Date.now() - place * 600000 }),
  }
}

/** Who has signed up before the sandbox started. */
export function signUps(): SignUp[] {
  const all = activities()
  const people = all.flatMap((activity) =>
    neighbours.slice(0, activity.past[0]).map(({ uid }, place) => past(activity, uid, place)),
  )
  const own = joinedActivities.flatMap((id, place) => {
    const activity = all.find((one) => one.id === id)
    return activity
      ? { ...past(activity, 1001, activity.past[0]), time: Date.now() - (place + 1) * 5400000 }
      : []
  })
  for (const one of own.slice(-2)) Object.assign(one, { checkedBy: 1007, checkedAt: one.time })
  for (const one of own) Object.assign(one.values, { name: '周建国', phone: '13800000001' })
  return [...people, ...own]
}

export const findActivity = (world: World, id: Id) =>
  world.activities.find((one) => String(one.id) === String(id))

export const peopleOf = (world: World, { id }: StoredActivity) =>
  world.signUps.filter(({ activity, paid }) => activity === id && paid)

export const signUpOf = (world: World, id: Id, uid: Id | undefined) =>
  world.signUps.find((one) => String(one.activity) === String(id) && one.uid === uid && one.paid)

const planOf = ({ price_type, price_project }: StoredActivity): PricePlan | undefined =>
  price_type && price_project ? price_project.item[0] : undefined

/** The activity itself and its sign-ups tell how far it is. */
export function stateOf(world: World, activity: StoredActivity) {
  const time = now(world)
  const isFull = !!activity.enroll_count && peopleOf(world, activity).length >= activity.enroll_count
  const hasOpened = time >= siteMoment(activity.enroll_start_time)
  const hasClosed = time >= siteMoment(activity.enroll_end_time)
  const isOver = time >= siteMoment(activity.end_time)
  const words = () => {
    if (activity.cancelled) return '活动已取消'
    if (isOver) return '活动已结束'
    if (time >= begins(activity)) return '活动进行中'
    if (hasClosed) return '报名已截止'
    if (!hasOpened) return '报名未开始'
    return isFull ? '名额已满' : '报名进行中'
  }
  return { words: words(), hasOpened, isOver, isFull, hasClosed: hasClosed || isFull || !!activity.cancelled }
}

/** An activity as lists show it. */
export function listActivity(world: World, activity: StoredActivity): ActivityItem {
  const { id, title, cover, address, type, price_type, is_recommend, start_time, end_time, view } = activity
  const { enroll_start_time, enroll_end_time } = activity
  const { is_cash, amount, cash_type, jifen_num, jifen_name } = planOf(activity) ?? {}
  const people = peopleOf(world, activity)
  return {
    ...{ id, title, cover, address, type, price_type, is_recommend, start_time, end_time, view },
    ...{ enroll_start_time, enroll_end_time, enroll_reality_count: people.length },
    status_value: stateOf(world, activity).words,
    check_count: people.filter(({ checkedBy }) => checkedBy).length,
    price: is_cash ? amount : jifen_num,
    score_type: is_cash ? (Number(cash_type) === 2 ? '乡币' : '元') : jifen_name,
  }
}

/** Points that pay for a part of the price: a hundred for a yuan, and half of it at the most. */
export function deductionFor(activity: StoredActivity, member: Member) {
  const { is_cash, cash_type, amount, jifen_num } = planOf(activity) ?? {}
  if (!is_cash || Number(cash_type) !== 1 || jifen_num) return undefined
  const max_money = Math.floor(Number(amount) / 2)
  const can_money = Math.min(max_money, Math.floor(member.wallet.points / 100))
  return {
    ...{ is_allow: flag(can_money), can_money, can_integral: can_money * 100, max_money },
    ...{ score_name: '积分', deduction_ratio: 100, hint_text: '您的积分不足，' },
  }
}

/** Why somebody can't take part, if so. */
function obstacleTo(world: World, activity: StoredActivity, { user, wallet }: Member) {
  const { hasOpened, hasClosed, isFull } = stateOf(world, activity)
  const { is_cash, jifen_num = 0 } = planOf(activity) ?? {}
  if (activity.cancelled) return '该活动已取消'
  if (signUpOf(world, activity.id, user.uid)) return '您已报名该活动'
  if (isFull) return '报名人数已满'
  if (!hasOpened) return '报名还没有开始'
  if (hasClosed) return '报名已经截止'
  return !is_cash && wallet.points < Number(jifen_num) ? '积分不足' : ''
}

/** Signs a member up: at once where there is nothing to pay, else when the order is paid. */
export function signUp(
  world: World,
  activity: StoredActivity,
  member: Member,
  values: FormValues,
  points = 0,
) {
  const obstacle = obstacleTo(world, activity, member)
  if (obstacle) return { info: obstacle }
  const uid = Number(member.user.uid)
  const given = world.signUps.find((one) => one.activity === activity.id && one.uid === uid)
  const forsaken = world.orders.find(({ id }) => id === given?.order)
  if (forsaken) forsaken.cancelled = true

  const { is_cash, cash_type, amount = 0, jifen_num = 0 } = planOf(activity) ?? {}
  const one: SignUp = {
    ...{ activity: activity.id, uid, values, time: now(world), code: codeOf(activity.id, uid), paid: false },
  }
  const settle = () => {
    one.paid = true
    const spent = points || Number(jifen_num)
    if (spent) change(member, 'points', -spent, { info: '报名活动', time: now(world) })
  }
  const due = is_cash ? yuan(cents(amount) - points) : 0
  world.signUps = [...world.signUps.filter((other) => other !== given), one]
  if (due <= 0) {
    settle()
    return { info: '报名成功', order_id: '' }
  }
  one.order = placeOrder(world, {
    ...{ uid, title: activity.title, amount: due, settle },
    ...{ currency: Number(cash_type) === 2 ? 'tokens' : 'money', type: 8 },
  })
  return { info: '提交成功，请完成支付', order_id: one.order }
}

/** What somebody has filled in, as it was asked. */
export const filledIn = ({ fields }: StoredActivity, { values, time }: SignUp): SubmittedField[] =>
  fields.map(({ field, name, form_type }) => ({
    ...{ name, form_type, content: (values[field] ?? '').replace(/\|/g, '、') },
    create_time: siteText(time),
  }))

/** A ticket that a verifier has in hand, or why there is none for them. */
export function ticketOf(world: World, code: string, viewer: Member) {
  const ticket = world.signUps.find((one) => one.code === code.trim().toUpperCase() && one.paid)
  const activity = ticket && findActivity(world, ticket.activity)
  const participant = findMember(world, ticket?.uid)
  if (!activity || !participant) return { fault: '核销码不存在，请核对后重新输入' }
  if (!activity.verifiers.includes(Number(viewer.user.uid))) return { fault: '您不是该活动的核销员' }
  return { ticket, activity, participant }
}

/** Why somebody can't be let in, if so. */
export function obstacleAtDoor(world: World, activity: StoredActivity, { checkedBy }: SignUp) {
  if (checkedBy) return '该核销码已经核销过了'
  return activity.cancelled || stateOf(world, activity).isOver ? '该核销码已失效' : ''
}
