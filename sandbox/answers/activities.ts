import { flag, pageOf, refuse, Reply, signedIn, type Answers, type Ask } from '../answer'
import { audit } from '../community/audit'
import { activitySubject, commentsOf, showComment } from '../community/comments'
import { findMember, showMember } from '../community/people'
import { addComment, sorted } from './comments'

const find = ({ world, text }: Ask, field: string) =>
  world.activities.find(({ id }) => String(id) === text(field))

/** Activities, as far as they are read and talked about like posts. */
export const activities: Answers = {
  'drapi/event/get_event': (ask) => {
    const { world, viewer } = ask
    const activity = find(ask, 'id')
    const organiser = findMember(world, activity?.uid)
    if (!activity || !organiser) return refuse('活动不存在')
    activity.view++
    const uid = viewer?.user.uid
    const people = world.members.slice(3, 12).map(({ user }) => user)
    return {
      ...activity,
      user: showMember(world, organiser, viewer),
      is_follow: flag(world.follows.has(uid, activity.uid)),
      is_collect: flag(world.collects.has(uid, `event-${activity.id}`)),
      is_support: flag(world.likes.has(uid, `event-${activity.id}`)),
      is_enroll: 0,
      enroll_people: people.map(({ uid, nickname, avatar }) => ({ uid, nickname, avatar })),
      enroll_reality_count: people.length,
    }
  },
  'drapi/event/collect': signedIn((ask) => {
    const activity = find(ask, 'event_id')
    if (!activity) return refuse('活动不存在')
    const collected = ask.world.collects.toggle(ask.viewer.user.uid, `event-${activity.id}`)
    activity.collect += collected ? 1 : -1
    return { info: collected ? '收藏成功' : '取消收藏成功' }
  }),

  'drapi/event/threadreply': (ask) => {
    const activity = find(ask, 'event_id')
    if (!activity) return new Reply({ code: 200, msg: 'ok', data: { list: [], totalCount: 0 } })
    const about = activitySubject(activity)
    const floors = commentsOf(ask.world, about).filter(({ floor }) => !floor)
    const list = pageOf(sorted(about, floors, ask.number('type')), ask, ask.number('limit', 20))
    return {
      list: list.map((comment) => showComment(ask.world, about, comment, ask.viewer)),
      totalCount: floors.length,
    }
  },
  'drapi/event/postadd': signedIn((ask) => {
    const activity = find(ask, 'event_id')
    if (!activity) return refuse('活动不存在')
    if (!ask.text('content').trim()) return refuse('内容文字不能为空！')
    const objection = audit(ask, ask.text('content'))
    if (objection) return objection
    addComment(ask, activitySubject(activity))
    activity.reply++
    return { info: '评论成功' }
  }),
}
