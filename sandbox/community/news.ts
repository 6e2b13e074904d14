import type { Id } from '../../src/types/common'
import { PostKind } from '../../src/types/post'
import type { Member } from '../content/members'
import { notices, siteNotices, type Notice } from '../content/notices'
import type { World } from '../world'
import { now } from './clock'
import { commentsOf } from './comments'

/** A thing that a member is told. What it says follows from what it is about. */
export interface News {
  id: number
  to: number
  kind: 'comment' | 'like' | 'follow' | 'mention' | 'post' | 'official' | 'system' | 'site'
  /** who did it; 0 for the site itself */
  from: number
  /** the post or activity */
  post?: number
  comment?: number
  notice?: Notice
  /** milliseconds since the epoch */
  time: number
  read: boolean
}
type Event = Omit<News, 'id' | 'time' | 'read'>

const zhou = 1001
const hour = 3600000

/** How many of each kind the first member hasn't read yet. */
const unread: Record<News['kind'], number> = {
  comment: 3,
  like: 5,
  follow: 2,
  mention: 1,
  post: 2,
  official: 1,
  system: 2,
  site: 1,
}

/** What has happened to the first member before the sandbox began: something of every kind, the latest first. */
function past(world: World): (Event & { time: number })[] {
  const started = Date.now()
  const own = world.posts.filter((post) => post.author_uid === zhou && post.id < 10000 && !post.nameless_id)
  const others = world.posts.filter((post) => post.author_uid !== zhou && post.id < 1000)
  const to = zhou
  const spaced = (events: Omit<Event, 'to'>[], hours: number) =>
    events.map((event, place) => ({ ...event, to, time: started - (place * hours + 0.4) * hour }))

  return [
    ...own
      .flatMap((post) => commentsOf(world, post).map((comment) => ({ post, comment })))
      .filter(({ comment }) => comment.author && comment.author !== zhou && !comment.floor)
      .sort((one, other) => other.comment.time - one.comment.time)
      .slice(0, 45)
      .map(({ post, comment }) => ({
        to,
        kind: 'comment' as const,
        from: comment.author,
        post: post.id,
        comment: comment.id,
        time: comment.time,
      })),
    ...spaced(
      world.members.slice(2, 40).map(({ user }, place) => ({
        kind: 'like',
        from: Number(user.uid),
        post: own[place % own.length].id,
      })),
      7,
    ),
    ...spaced(
      world.follows.to(zhou).map((uid) => ({ kind: 'follow', from: Number(uid) })),
      19,
    ),
    ...others
      .flatMap((post) => (post.talk ? commentsOf(world, post) : []).map((comment) => ({ post, comment })))
      .filter(({ comment }) => comment.at?.includes(zhou))
      .map(({ post, comment }) => ({
        to,
        kind: 'mention' as const,
        from: comment.author,
        post: post.id,
        comment: comment.id,
        time: comment.time,
      })),
    ...spaced([{ kind: 'mention', from: 1025, post: 72 }], 60),
    ...world.posts
      .filter((post) => !post.nameless_id && world.follows.has(zhou, post.author_uid))
      .sort((one, other) => other.time - one.time)
      .slice(0, 45)
      .map((post) => ({ to, kind: 'post' as const, from: post.author_uid, post: post.id, time: post.time })),
    ...world.posts
      .filter(({ type }) => type === PostKind.news)
      .map((post) => ({ to, kind: 'official' as const, from: 0, post: post.id, time: post.time })),
    ...spaced(
      notices().map((notice) => ({ kind: 'system', from: 0, notice })),
      13,
    ),
    ...spaced(
      siteNotices().map((notice) => ({ kind: 'site', from: 0, notice })),
      168,
    ),
  ]
}

/** All that members were told, the latest first; gathered when it is first asked for. */
export function newsOf(world: World): News[] {
  if (world.news.length) return world.news
  const left = { ...unread }
  world.news = past(world)
    .sort((one, other) => other.time - one.time)
    .map((event, place) => ({ ...event, id: place + 1, read: left[event.kind]-- <= 0 }))
  return world.news
}

/** Tells a member what somebody else did; `holds` is false when that was taken back. */
export function tell(world: World, event: Event, holds = true) {
  const same = (news: News) =>
    (['to', 'kind', 'from', 'post', 'comment', 'notice'] as const).every(
      (field) => news[field] === event[field],
    )
  const others = newsOf(world).filter((news) => !same(news))
  const id = Math.max(...world.news.map((news) => news.id)) + 1
  const isNews = holds && event.from !== event.to
  world.news = isNews ? [{ ...event, id, time: now(world), read: false }, ...others] : others
}

/** The site itself tells a member something. */
export const notify = (world: World, uid: Id, notice: Notice) =>
  tell(world, { to: Number(uid), kind: 'system', from: 0, notice })

export const newsFor = (world: World, { user }: Member, kind?: News['kind']) =>
  newsOf(world).filter((news) => news.to === user.uid && (!kind || news.kind === kind))

export function markNewsRead(world: World, member: Member, kind?: News['kind']) {
  for (const news of newsFor(world, member, kind)) news.read = true
}
