import type { Id } from '../../src/types/common'
import type { Forum, ForumMembership, ForumPoster } from '../../src/types/forum'
import { siteDay } from '../../src/util/clock'
import { flag, refuse } from '../answer'
import type { StoredForum } from '../content/forums'
import type { Member } from '../content/members'
import type { World } from '../world'
import { now } from './clock'
import { earn } from './deeds'
import { placeOrder } from './orders'
import { isKeeper } from './posts'

/** Somebody asks to join a forum, or to run it. */
export interface Application {
  uid: Id
  fid: number
  reason: string
  /** milliseconds since the epoch */
  time: number
  toRun?: true
}

const days = 86400000

const key = (viewer: Member | undefined, { id }: StoredForum) => `${viewer?.user.uid}-${id}`

export const findForum = ({ forums }: World, id: Id) =>
  forums.find((forum) => String(forum.id) === String(id))

/** Whether somebody belongs to a forum; what was bought for some time runs out. */
export function isMember(world: World, forum: StoredForum, viewer?: Member) {
  const uid = viewer?.user.uid
  if (uid !== undefined && forum.founder === uid) return true
  return (
    world.joins.has(uid, forum.id) && (world.memberships.get(key(viewer, forum)) ?? Infinity) > now(world)
  )
}

/** Whether somebody who wants to join has to apply; who was invited needn't. */
export const mustApply = (world: World, forum: StoredForum, viewer?: Member) =>
  (forum.closed === 2 || !!forum.reviewed) && !world.invited.has(viewer?.user.uid, forum.id)

/** A forum as its reader gets it. */
export function showForum(world: World, stored: StoredForum, viewer?: Member): Forum {
  const { closed, admins, parent, classes, reviewed, founder, sale, ...forum } = stored
  const joined = flag(isMember(world, stored, viewer))
  return { ...forum, is_member: joined, is_follow: joined }
}

/** How somebody stands to a forum that is sold. */
export function standingOf(world: World, forum: StoredForum, viewer?: Member): ForumMembership | undefined {
  const { sale, pay_forum_type } = forum
  if (!sale) return undefined
  const until = world.memberships.get(key(viewer, forum))
  const period = sale.days
    ? `${siteDay(now(world))}至${siteDay(until ?? now(world) + sale.days * days)}`
    : '永久有效'
  return {
    is_user: flag(isMember(world, forum, viewer)),
    is_no_pay: flag(isKeeper(world, forum.id, viewer)),
    pay_forum_type,
    pay_forum_price_type: sale.inPoints ? 3 : 1,
    price: sale.price,
    price_ios: sale.tokens,
    integral_name: sale.inPoints ? '积分' : '',
    period_of_validity: period,
    pay_forum_join_time: '1',
    ...(!sale.days && { pay_forum_join_time_begin: '2026-01-01', pay_forum_join_time_end: '2030-12-31' }),
  }
}

/** Lets somebody in, or out. */
export function setMember(world: World, forum: StoredForum, member: Member, joins: boolean) {
  const { user } = member
  if (world.joins.has(user.uid, forum.id) === joins) return
  world.joins.set(user.uid, forum.id, joins)
  forum.member_count = forum.follow_count = (forum.member_count ?? 0) + (joins ? 1 : -1)
  if (joins) earn(world, member, 'join', forum.id)
}

/** Sells a membership; one that runs goes on for as long. */
export function sellMembership(world: World, forum: StoredForum, viewer: Member, onIphone: boolean) {
  const { sale } = forum
  if (!sale) return refuse('该版块无需付费')
  const { inPoints, price, tokens } = sale
  const inTokens = onIphone && !inPoints
  const order_id = placeOrder(world, {
    uid: viewer.user.uid,
    title: forum.name,
    amount: inTokens ? tokens : price,
    currency: inPoints ? 'points' : inTokens ? 'tokens' : 'money',
    settle() {
      const from = Math.max(now(world), world.memberships.get(key(viewer, forum)) ?? 0)
      if (sale.days) world.memberships.set(key(viewer, forum), from + sale.days * days)
      setMember(world, forum, viewer, true)
    },
  })
  return { order_id }
}

export function forumPoster(world: World, id: Id): ForumPoster | ReturnType<typeof refuse> {
  const forum = findForum(world, id)
  if (!forum) return refuse('版块不存在')
  const { name, title, summary, logo, background, post_count, member_count } = forum
  const essence_count = world.posts.filter(({ fid, is_essence }) => fid === forum.id && is_essence).length
  return {
    ...{ name, title, summary, logo, background, post_count, member_count, essence_count },
    sum_code: `/api/codes/forum-${forum.id}`,
  }
}
