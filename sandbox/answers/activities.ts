import type { Ticket, TicketCheck, VerifiedTicket } from '../../src/types/activity'
import { siteMoment, siteText } from '../../src/util/clock'
import { flag, pageOf, refuse, Reply, signedIn, type Answers, type Ask } from '../answer'
import {
  deductionFor,
  filledIn,
  findActivity,
  listActivity,
  obstacleAtDoor,
  peopleOf,
  signUp,
  signUpOf,
  stateOf,
  ticketOf,
} from '../community/activities'
import { activitySubject, commentsOf, showComment } from '../community/comments'
import { findForum } from '../community/forums'
import { findMember, showMember } from '../community/people'
import { activityCategories, type StoredActivity } from '../content/activities'
import type { Member } from '../content/members'
import { addComment, objectionTo, sorted } from './comments'

const find = ({ world, text }: Ask, field = 'event_id') => findActivity(world, text(field))

/** An activity as its own screen shows it. */
function show({ world, viewer }: Ask, activity: StoredActivity) {
  const { past, fields, verifiers, fid, cancelled, class: kind, ...record } = activity
  const organiser = findMember(world, activity.uid)
  const uid = viewer?.user.uid
  const people = peopleOf(world, activity)
  const { hasOpened, hasClosed } = stateOf(world, activity)
  return {
    ...record,
    enroll_start_time_show: activity.enroll_start_time,
    enroll_end_time_show: activity.enroll_end_time,
    enroll_deadline: activity.enroll_end_time,
    is_start_enroll: flag(hasOpened),
    is_end_enroll: flag(hasClosed),
    forum: findForum(world, fid),
    user: organiser && showMember(world, organiser, viewer),
    is_follow: flag(world.follows.has(uid, activity.uid)),
    is_collect: flag(world.collects.has(uid, `event-${activity.id}`)),
    is_support: flag(world.likes.has(uid, `event-${activity.id}`)),
    is_enroll: flag(signUpOf(world, activity.id, uid)),
    enroll_people: [...people].reverse().flatMap((one) => {
      const member = findMember(world, one.uid)
      return member ? { uid: one.uid, nickname: member.user.nickname, avatar: member.user.avatar } : []
    }),
    enroll_reality_count: people.length,
  }
}

const list = (ask: Ask, activities: StoredActivity[]) => ({
  data: pageOf(activities, ask, ask.number('limit', 20)).map((one) => listActivity(ask.world, one)),
})

const orders: Record<string, (one: StoredActivity, other: StoredActivity) => number> = {
  time: (one, other) => siteMoment(other.enroll_start_time) - siteMoment(one.enroll_start_time),
  view: (one, other) => other.view - one.view,
}

/** Those that match what was chosen. */
function matching({ world, text, number }: Ask) {
  const kind = text('cate_id')
  const paid = { pay: 1, free: 0 }[text('price')]
  const form = number('type', -1)
  const found = world.activities.filter(
    (one) =>
      (!Number(kind) || String(one.class).startsWith(kind)) &&
      (paid === undefined || one.price_type === paid) &&
      (form === -1 || one.type === form) &&
      one.title.includes(text('search').trim()),
  )
  const people = new Map(found.map((one) => [one, peopleOf(world, one).length]))
  const byPeople = (one: StoredActivity, other: StoredActivity) =>
    (people.get(other) ?? 0) - (people.get(one) ?? 0)
  const order = text('order_type') === 'enroll' ? byPeople : orders[text('order_type')]
  return order ? found.sort(order) : found
}

type Own = Ask & { viewer: Member }

const mine: Record<string, (ask: Own) => StoredActivity[]> = {
  enroll: ({ world, viewer }) =>
    world.signUps
      .filter(({ uid, paid }) => uid === viewer.user.uid && paid)
      .sort((one, other) => other.time - one.time)
      .flatMap(({ activity }) => findActivity(world, activity) ?? []),
  collect: ({ world, viewer }) =>
    world.activities.filter(({ id }) => world.collects.has(viewer.user.uid, `event-${id}`)),
  my_event: ({ world, viewer }) => world.activities.filter(({ uid }) => uid === viewer.user.uid),
}

const verifiedBy = ({ world, viewer }: Own) =>
  world.activities.filter(({ verifiers }) => verifiers.includes(Number(viewer.user.uid)))

const checked = (ask: Own) => {
  const activity = find(ask)
  const all = activity ? peopleOf(ask.world, activity).filter(({ checkedBy }) => checkedBy) : []
  const isMine = ({ checkedBy }: { checkedBy?: number }) => checkedBy === ask.viewer.user.uid
  return { all, now: all.filter(isMine) }
}

/** Activities: found, talked about like posts, signed up for, and let into. */
export const activities: Answers = {
  'drapi/event/get_event_cate_list': activityCategories,
  'drapi/event/get_event_list': (ask) => list(ask, matching(ask)),
  'drapi/event/get_forum_event': (ask) =>
    list(
      ask,
      ask.world.activities.filter(({ fid }) => fid === ask.number('forum_id')),
    ),
  'drapi/event/get_event': (ask) => {
    const activity = find(ask, 'id')
    if (!activity) return refuse('活动不存在')
    activity.view++
    return show(ask, activity)
  },
  'drapi/event/collect': signedIn((ask) => {
    const activity = find(ask)
    if (!activity) return refuse('活动不存在')
    const collected = ask.world.collects.toggle(ask.viewer.user.uid, `event-${activity.id}`)
    activity.collect += collected ? 1 : -1
    return { info: collected ? '收藏成功' : '取消收藏成功' }
  }),

  'drapi/event/threadreply': (ask) => {
    const activity = find(ask)
    if (!activity) return new Reply({ code: 200, msg: 'ok', data: { list: [], totalCount: 0 } })
    const about = activitySubject(activity)
    const floors = commentsOf(ask.world, about).filter(({ floor }) => !floor)
    const page = pageOf(sorted(about, floors, ask.number('type')), ask, ask.number('limit', 20))
    return {
      list: page.map((comment) => showComment(ask.world, about, comment, ask.viewer)),
      totalCount: floors.length,
    }
  },
  'drapi/event/postadd': signedIn((ask) => {
    const activity = find(ask)
    if (!activity) return refuse('活动不存在')
    const about = activitySubject(activity)
    const objection = objectionTo(ask, about)
    if (objection) return objection
    addComment(ask, about)
    activity.reply++
    return { info: '评论成功' }
  }),

  'drapi/event/enroll_event': signedIn((ask) => {
    const activity = find(ask, 'id')
    if (!activity) return refuse('活动不存在')
    return {
      datum: activity.fields,
      deduction: deductionFor(activity, ask.viewer) ?? {},
      event: show(ask, activity),
    }
  }),
  'drapi/event/enroll': signedIn((ask) => {
    const { world, viewer, text } = ask
    const activity = find(ask)
    if (!activity) return refuse('活动不存在', { status: 0 })
    const values = Object.fromEntries(activity.fields.map(({ field }) => [field, text(field)]))
    const gap = activity.fields.find(({ field, is_need }) => is_need === '1' && !values[field].trim())
    if (gap) return refuse(`${gap.name}为必填项`, { status: 0 })
    // No more than the member has agreed to, also where the price has risen since.
    const agreed = text('is_deduction') === '1' ? Number(text('can_integral')) : 0
    const points = Math.min(agreed, deductionFor(activity, viewer)?.can_integral ?? 0)
    const answer = signUp(world, activity, viewer, values, points)
    if (answer.order_id === undefined) return refuse(answer.info, { status: 0 })
    return { ...answer, status: 1, event: show(ask, activity) }
  }),

  'drapi/event/my_event': signedIn((ask) => list(ask, mine[ask.text('type') || 'enroll']?.(ask) ?? [])),
  'drapi/event/check_event_status': signedIn((ask) => {
    const activity = find(ask)
    return activity && !activity.cancelled ? {} : refuse('该活动已取消')
  }),
  'drapi/event/get_enroll_info': signedIn((ask) => {
    const [activity, own] = [find(ask), signUpOf(ask.world, ask.text('event_id'), ask.viewer.user.uid)]
    return activity && own ? filledIn(activity, own) : refuse('您还没有报名该活动')
  }),
  'drapi/event/get_check_code': signedIn(({ world, viewer, text }): Ticket | Reply => {
    const activity = findActivity(world, text('event_id'))
    const own = signUpOf(world, text('event_id'), viewer.user.uid)
    if (!activity || !own) return refuse('您还没有报名该活动')
    return {
      ...{ code: own.code, event: activity.title, user: { nickname: viewer.user.nickname } },
      create_time: siteText(own.time),
      is_invalid: flag(activity.cancelled || stateOf(world, activity).isOver),
      is_check: flag(own.checkedBy),
    }
  }),

  'drapi/event/is_my_check': signedIn((ask) => ({ is_show: flag(verifiedBy(ask).length) })),
  'drapi/event/my_check': signedIn((ask) => {
    const isOver = (one: StoredActivity) => !!one.cancelled || stateOf(ask.world, one).isOver
    const wanted = { start: false, end: true }[ask.text('type')]
    return list(
      ask,
      verifiedBy(ask).filter((one) => wanted === undefined || isOver(one) === wanted),
    )
  }),
  'drapi/event/inspect_code': signedIn(({ world, viewer, text }) => {
    const { fault, ticket, activity } = ticketOf(world, text('code'), viewer)
    const obstacle = fault ?? obstacleAtDoor(world, activity, ticket)
    return obstacle ? refuse(obstacle) : {}
  }),
  'drapi/event/check_code': signedIn(({ world, viewer, text }): TicketCheck | Reply => {
    const { fault, ticket, activity, participant } = ticketOf(world, text('code'), viewer)
    if (fault !== undefined) return refuse(fault)
    const { title, start_time, end_time, address, detailed_address } = activity
    const { nickname, avatar } = participant.user
    return {
      event: { title, start_time, end_time, address, detailed_address },
      check_user: { nickname: (findMember(world, ticket.checkedBy) ?? viewer).user.nickname },
      user: { nickname, avatar, add_time: siteText(ticket.time) },
      datum: filledIn(activity, ticket),
    }
  }),
  'drapi/event/sure_check_code': signedIn(({ world, viewer, text }) => {
    const { fault, ticket, activity } = ticketOf(world, text('code'), viewer)
    const obstacle = fault ?? obstacleAtDoor(world, activity, ticket)
    if (fault !== undefined || obstacle) return refuse(obstacle)
    Object.assign(ticket, { checkedBy: Number(viewer.user.uid), checkedAt: Date.now() })
    return { info: '核销成功' }
  }),
  'drapi/event/get_check_num': signedIn((ask) => {
    const { all, now } = checked(ask)
    return { all: all.length, now: now.length }
  }),
  'drapi/event/get_check_list': signedIn((ask) => {
    const { all, now } = checked(ask)
    const rows = (ask.text('type') === 'my' ? now : all).sort(
      (one, other) => Number(other.checkedAt) - Number(one.checkedAt),
    )
    const name = (uid?: number) => findMember(ask.world, uid)?.user.nickname ?? ''
    const data = pageOf(rows, ask, ask.number('limit', 10)).map(
      ({ code, uid, checkedBy, checkedAt = 0 }): VerifiedTicket => ({
        ...{ code, user: name(uid), check_user: name(checkedBy), check_time: siteText(checkedAt) },
      }),
    )
    return { data }
  }),
}
