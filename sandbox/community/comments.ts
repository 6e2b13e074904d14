import type { Comment } from '../../src/types/comment'
import type { Id } from '../../src/types/common'
import { PostKind } from '../../src/types/post'
import { flag } from '../answer'
import type { StoredActivity } from '../content/activities'
import type { Member } from '../content/members'
import { picture, type Talk } from '../content/posts/write'
import { answers, forumRemarks, remarks, type StoredComment } from '../content/remarks'
import { Random } from '../pictures/draw/random'
import type { World } from '../world'
import { findMember, maskOf, showMember, timeText } from './people'

/** What people talk about: a post or an activity. */
export interface Subject {
  id: number
  /** milliseconds since the epoch */
  time: number
  author_uid: number
  type: number
  fid: number
  reply_count: number
  accept_answer_id?: Id
  talk?: Talk[]
}

/** An activity as far as it is talked about. */
export const activitySubject = ({ id, uid, reply }: StoredActivity): Subject => ({
  id,
  time: Date.now() - 5 * 86400000,
  author_uid: uid,
  type: PostKind.activity,
  fid: 4,
  reply_count: reply,
})

/** The subject that a comment belongs to can be told from its id. */
const base = (subject: Subject) => subject.id * 10000
export const subjectOf = (comment: Id) => Math.floor(Number(comment) / 10000)

/** Members who drop a line anywhere; the community's own account doesn't. */
const writers = Array.from({ length: 26 }, (_, index) => 1001 + index).filter((uid) => uid !== 1019)

/** The comments written for a subject, and others until there are as many as its count says. */
function gather(subject: Subject): StoredComment[] {
  const random = new Random('comments', String(subject.id))
  const all: StoredComment[] = []
  const add = ([author, content, more = {}]: Talk, floor?: StoredComment, to?: number) => {
    const comment: StoredComment = {
      id: base(subject) + all.length + 1,
      author,
      content,
      time: 0,
      likes: more.likes ?? Math.floor(random.next() ** 4 * 40),
      pictures: (more.pictures ?? []).map((name) => picture(name).image),
      nameless_id: more.mask ?? 0,
      floor: floor?.id,
      to,
      top: more.pinned,
      at: more.at,
    }
    all.push(comment)
    let answered = author
    for (const reply of more.replies ?? []) {
      add(reply, comment, answered)
      answered = reply[0]
    }
    return comment
  }

  for (const talk of subject.talk ?? []) add(talk)
  const pool = random.shuffle([...remarks, ...(forumRemarks[subject.fid] ?? [])])
  const people = writers.filter((uid) => uid !== subject.author_uid)
  let last: StoredComment | undefined
  while (all.length < subject.reply_count) {
    const author = random.pick(people)
    if (last && subject.type !== PostKind.question && random.chance(0.25))
      add([author, random.pick(answers)], last, last.author)
    else last = add([author, pool[all.length % pool.length]])
  }
  const span = Date.now() - subject.time
  all.forEach((comment, index) => (comment.time = subject.time + (span * (index + 1)) / (all.length + 1)))
  return all
}

/** A subject's comments, the oldest first. */
export function commentsOf(world: World, subject: Subject) {
  const known = world.comments.get(subject.id)
  if (known) return known
  const gathered = gather(subject)
  world.comments.set(subject.id, gathered)
  return gathered
}

export const repliesTo = (comments: StoredComment[], floor: StoredComment) =>
  comments.filter((comment) => comment.floor === floor.id)

/** What the asker adds to a bounty question. */
export const isSupplement = (subject: Subject, { author, floor }: StoredComment) =>
  subject.type === PostKind.question && author === subject.author_uid && !floor

/** A comment as its reader gets it, a floor with its first replies. */
export function showComment(
  world: World,
  subject: Subject,
  comment: StoredComment,
  viewer?: Member,
): Comment {
  const { id, author, nameless_id, pictures, time, at, floor, to } = comment
  const person = (uid: number) => {
    const member = findMember(world, uid)
    return member && showMember(world, member, viewer)
  }
  const replies = floor ? [] : repliesTo(commentsOf(world, subject), comment)
  const supplement = isSupplement(subject, comment)
  return {
    id,
    tid: subject.id,
    author_uid: author,
    user: nameless_id ? maskOf(nameless_id, findMember(world, author)) : person(author),
    nameless_id,
    is_postReply_author: flag(!!nameless_id && viewer?.user.uid === author),
    content: comment.content,
    image_artwork_master: supplement ? [] : pictures,
    time: timeText(time),
    support_count: comment.likes,
    is_support: flag(world.likes.has(viewer?.user.uid, `reply-${id}`)),
    is_top: flag(!!comment.top),
    is_accept: flag(Number(subject.accept_answer_id) === id),
    is_at: flag(!!at),
    at_user: at?.flatMap((uid) => person(uid) ?? []) ?? [],
    at_department: [],
    ...(!floor && {
      comment: replies.slice(0, 3).map((reply) => {
        const shown = showComment(world, subject, reply, viewer)
        return reply.pictures.length ? { ...shown, content: `${shown.content}[图片]` } : shown
      }),
      comment_count: replies.length,
    }),
    ...(floor && { to_user: person(to ?? 0) }),
    ...(supplement && { commentType: 'author', image: pictures }),
    // Under activities these have other names.
    ...(subject.type === PostKind.activity && { image: pictures, image_artwork_master: undefined }),
    ...(subject.type === PostKind.activity && floor && { time: undefined, detail_time: timeText(time) }),
  }
}
