import type { CommentMessage, LikeMessage, Mention, MessageSummary } from '../../src/types/message'
import { PostKind } from '../../src/types/post'
import { flag } from '../answer'
import type { Member } from '../content/members'
import type { StoredComment } from '../content/remarks'
import type { World } from '../world'
import { activitySubject, commentsOf, type Subject } from './comments'
import { unreadOf } from './letters'
import { newsFor, type News } from './news'
import { findMember, maskOf, showMember, timeText } from './people'
import { findPost, showCard } from './posts'

// News as the message centre shows them.

export const findSubject = (world: World, id = 0): Subject | undefined => {
  const activity = world.activities.find((one) => one.id === id)
  return findPost(world, id) ?? (activity && activitySubject(activity))
}

export const person = (world: World, uid: number, viewer: Member) => {
  const member = findMember(world, uid)
  return member && showMember(world, member, viewer)
}

const kindNames: Partial<Record<number, string>> = {
  [PostKind.video]: '视频',
  [PostKind.question]: '提问',
  [PostKind.questionnaire]: '问卷',
  [PostKind.activity]: '活动',
}

/** What a message says of the post or activity that it is about. */
function quoted(world: World, id: number): LikeMessage['post'] | undefined {
  const activity = world.activities.find((one) => one.id === id)
  const post = findPost(world, id)
  const found = post
    ? { title: post.title, content: post.summary, image: post.image.map(({ image }) => image) }
    : activity && { title: activity.title, content: '', image: [activity.cover ?? ''] }
  const author = findMember(world, post?.author_uid ?? activity?.uid)?.user
  const name = post?.is_weibo ? '动态' : kindNames[post?.type ?? PostKind.activity]
  return (
    found && {
      tid: id,
      ...found,
      user: { nickname: author?.nickname ?? '' },
      type_name: { name: name ?? '帖子' },
    }
  )
}

/** A comment with what it is about and what it answers. */
export function commentMessage(
  world: World,
  subject: Subject,
  comment: StoredComment,
  viewer: Member,
): CommentMessage {
  const floor = commentsOf(world, subject).find(({ id }) => id === comment.floor)
  const writer = findMember(world, comment.author)
  const post = quoted(world, subject.id)
  const is_support_reply_nameless = findPost(world, subject.id)?.is_support_reply_nameless
  const isActivity = subject.type === PostKind.activity
  return {
    user: comment.nameless_id
      ? maskOf(comment.nameless_id, writer)
      : (person(world, comment.author, viewer) ?? maskOf(0)),
    create_time: timeText(comment.time),
    nameless_id: comment.nameless_id,
    own_post_id: comment.id,
    own_post_content: { content: comment.content, image: comment.pictures, author_uid: comment.author },
    post_id: floor?.id ?? 0,
    post_content: floor?.content ?? '',
    post: {
      tid: subject.id,
      type: subject.type,
      title: post?.title,
      content: post?.content,
      image: post?.image,
      is_me: flag(subject.author_uid === viewer.user.uid),
      is_support_reply_nameless,
      event_id: isActivity ? subject.id : undefined,
      detail_thread: { user: post?.user, is_support_reply_nameless },
    },
    route: isActivity ? 'reply_event' : '',
  }
}

export function likeMessage(world: World, { from, post, time }: News, viewer: Member): LikeMessage | [] {
  const [user, liked] = [person(world, from, viewer), quoted(world, post ?? 0)]
  return user && liked ? { user, post: liked, create_time: timeText(time) } : []
}

export function mention(world: World, { id, from, post, comment, time }: News, viewer: Member): Mention | [] {
  const thread = findPost(world, post ?? 0)
  const found = thread && commentsOf(world, thread).find((one) => one.id === comment)
  const user = found?.nameless_id ? maskOf(found.nameless_id) : person(world, from, viewer)
  if (!thread || !user || (comment && !found)) return []
  const floor = found && commentsOf(world, thread).find((one) => one.id === found.floor)
  const { is_support_reply_nameless } = thread
  return {
    id,
    type: thread.type,
    user,
    own_post_id: found?.id,
    post_id: floor?.id ?? 0,
    is_support_reply_nameless,
    thread: showCard(world, thread, viewer),
    post: found
      ? {
          id: found.id,
          tid: thread.id,
          type: PostKind.post,
          user,
          author_uid: found.author,
          create_time: timeText(time),
          content: found.content,
          post_content: floor?.content ?? '',
          image: found.pictures.map((image) => ({ image })),
          at_user: found.at?.flatMap((uid) => person(world, uid, viewer) ?? []),
          is_at: 1,
          post: { detail_thread: { is_support_reply_nameless } },
        }
      : [],
  }
}

/** The counters of the message centre, and the latest news of each kind. */
export function summaryOf(world: World, viewer: Member): MessageSummary {
  const latest = (kind: News['kind'], says: (news: News) => string | undefined) => {
    const all = newsFor(world, viewer, kind)
    const [news] = all
    const text = news && says(news)
    const time = news && timeText(news.time)
    const is_read = all.filter(({ read }) => !read).length
    return { is_read, content: text, title: text, send_time: time, create_time: time }
  }
  const name = ({ from }: News) => findMember(world, from)?.user.nickname
  const said = ({ post, comment }: News) => {
    const subject = findSubject(world, post)
    return subject && commentsOf(world, subject).find(({ id }) => id === comment)?.content
  }
  const [reply, support, follow] = [
    latest('comment', said),
    latest('like', (news) => `${name(news)} 赞了你`),
    latest('follow', (news) => `${name(news)} 关注了你`),
  ]
  const mentioned = latest('mention', (news) => said(news) ?? `${name(news)} 在帖子里提到了你`)
  const letters = unreadOf(world, viewer)
  const host = findMember(world, 1019)?.user
  const isNew = viewer.user.grade?.new_name?.[0] === 1
  return {
    reply_count: reply.is_read,
    support_count: support.is_read,
    follow_count: follow.is_read,
    im_count: letters.length,
    im_message: letters[0]?.kind === 'img' ? '[图片]' : letters[0]?.content,
    reply,
    support,
    follow,
    at_message: mentioned.content ? mentioned : undefined,
    message: latest('system', ({ notice }) => notice?.content),
    message_new: latest('official', ({ post }) => findPost(world, post ?? 0)?.title),
    message_new_send: latest('post', (news) => `${name(news)} 发布了新内容`),
    notice: latest('site', ({ notice }) => notice?.title),
    message_register:
      isNew && host
        ? {
            user: { uid: host.uid, nickname: host.nickname, avatar_256: host.avatar_256 },
            title: world.welcome.title,
            send_time: world.welcome.send_time ?? '',
          }
        : [],
  }
}
