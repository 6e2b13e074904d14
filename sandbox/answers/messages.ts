import { decline, flag, pageOf, Reply, signedIn, type Answers, type Ask } from '../answer'
import { activitySubject, commentsOf } from '../community/comments'
import { findForum, setMember } from '../community/forums'
import { markRead } from '../community/letters'
import { markNewsRead, newsFor, type News } from '../community/news'
import { timeText } from '../community/people'
import { findPost, showCard } from '../community/posts'
import { commentMessage, findSubject, likeMessage, mention, person, summaryOf } from '../community/told'
import type { Member } from '../content/members'

type Asked = Ask & { viewer: Member }

/** One page of what a member was told. Who looks at the first has read all. */
function page<T>(ask: Asked, kind: News['kind'], show: (news: News) => T | [], rows = 20): T[] {
  const { world, viewer, number } = ask
  const shown = newsFor(world, viewer, kind).flatMap(show) as T[]
  if (number('page', 1) === 1) markNewsRead(world, viewer, kind)
  return pageOf(shown, ask, number('row', rows))
}

const list = (kind: News['kind'], show: (news: News, ask: Asked) => object) =>
  signedIn((ask) => page(ask, kind, (news) => show(news, ask)))

/** What the member wrote under posts that people still talk about. */
function written(ask: Asked) {
  const { world, viewer } = ask
  const posts = world.posts.filter(({ id }) => id < 1000 || world.comments.has(id))
  const subjects = [...posts, ...world.activities.map(activitySubject)]
  const all = subjects
    .flatMap((subject) => commentsOf(world, subject).map((comment) => ({ subject, comment })))
    .filter(({ comment }) => comment.author === viewer.user.uid)
    .sort((one, other) => other.comment.time - one.comment.time)
  return pageOf(all, ask, 20).map(({ subject, comment }) => commentMessage(world, subject, comment, viewer))
}

/** drapi/Commessage: the message centre. */
export const messages: Answers = {
  'drapi/commessage/message_index': signedIn(({ world, viewer }) => summaryOf(world, viewer)),
  'drapi/commessage/popuplist': ({ world }) => world.popups.splice(0),
  'drapi/commessage/setreadone': () => ({}),
  'drapi/commessage/readallmessage': signedIn(({ world, viewer }) => {
    markNewsRead(world, viewer)
    markRead(world, viewer)
    return '已全部标为已读'
  }),

  'drapi/commessage/messagecomment': signedIn((ask) => {
    if (ask.number('type') === 2) return written(ask)
    const { world, viewer } = ask
    return page(ask, 'comment', ({ post, comment }) => {
      const subject = findSubject(world, post)
      const found = subject && commentsOf(world, subject).find(({ id }) => id === comment)
      return found ? commentMessage(world, subject, found, viewer) : []
    })
  }),
  'drapi/commessage/messagesupport': list('like', (news, { world, viewer }) =>
    likeMessage(world, news, viewer),
  ),
  'drapi/commessage/messageinteraction': signedIn((ask) => {
    const { world, viewer } = ask
    const data = page(ask, 'follow', ({ from, time }) => {
      const user = person(world, from, viewer)
      const is_follow = world.follows.has(viewer.user.uid, from) ? 2 : 0
      return user ? { user: { ...user, is_follow }, create_time: timeText(time) } : []
    })
    return new Reply({ code: 200, msg: 'ok', data, count: newsFor(world, viewer, 'follow').length })
  }),
  'drapi/commessage/messageat': signedIn((ask) => ({
    notice: page(ask, 'mention', (news) => mention(ask.world, news, ask.viewer)),
  })),
  'drapi/commessage/messagenewsend': list('post', ({ post, time }, { world, viewer }) => {
    const found = findPost(world, post ?? 0)
    return found ? { post: showCard(world, found, viewer), send_time: timeText(time) } : []
  }),
  'drapi/commessage/messagenew': list('official', ({ post, time }, { world }) => {
    const found = findPost(world, post ?? 0)
    if (!found) return []
    const { id: tid, title, summary, cover, image } = found
    return { tid, title, summary, logo: cover || image[0]?.image, create_time: timeText(time) }
  }),
  'drapi/commessage/messageusernotice': list('system', ({ notice, time }) => ({
    ...notice,
    create_time: timeText(time),
  })),
  'drapi/commessage/messagenotice': list('site', ({ notice, time }) => ({
    ...notice,
    create_time: timeText(time),
  })),

  'drapi/com/setinvite': signedIn(({ world, viewer, text, number }) => {
    const invitation = newsFor(world, viewer, 'system').find(
      ({ notice }) => notice?.route === 'invite' && String(notice.link_id) === text('invite_id'),
    )?.notice
    if (invitation?.invite_status !== 2) return decline('邀请已失效')
    invitation.invite_status = flag(number('status') === 1)
    const forum = invitation.invite_status && findForum(world, invitation.fid ?? '')
    if (forum) setMember(world, forum, viewer, true)
    return invitation.invite_status ? '已同意邀请' : '已拒绝邀请'
  }),
}
