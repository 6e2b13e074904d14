import type { CommentPage } from '../../src/types/comment'
import type { Id } from '../../src/types/common'
import { PostKind } from '../../src/types/post'
import { decline, flag, pageOf, refuse, Reply, signedIn, type Answers, type Ask } from '../answer'
import { earn } from '../community/deeds'
import { audit } from '../community/audit'
import { shutOut, silence } from '../community/bans'
import { payOut } from '../community/bounties'
import {
  activitySubject,
  commentsOf,
  isSupplement,
  repliesTo,
  showComment,
  subjectOf,
  type Subject,
} from '../community/comments'
import { notify, tell } from '../community/news'
import { findMember } from '../community/people'
import { closedTo, findPost, isAuthor, isKeeper, titleOf } from '../community/posts'
import type { Member } from '../content/members'
import type { StoredComment } from '../content/remarks'
import type { World } from '../world'

const orders: Record<number, (one: StoredComment, other: StoredComment) => number> = {
  1: (one, other) => other.time - one.time,
  2: (one, other) => other.likes - one.likes,
  3: (one, other) => one.time - other.time,
}

/** Comments in the order asked for, the popular ones first by default; accepted and pinned ones lead. */
export function sorted(subject: Subject, comments: StoredComment[], order: number) {
  const rank = ({ id, top }: StoredComment) => (Number(subject.accept_answer_id) === id ? 2 : Number(!!top))
  return [...comments].sort(
    (one, other) => rank(other) - rank(one) || (orders[order] ?? orders[2])(one, other),
  )
}

/** Adds what somebody wrote, and tells the comment. */
export function addComment(ask: Ask & { viewer: Member }, subject: Subject): StoredComment {
  const { world, viewer, text, number } = ask
  const comments = commentsOf(world, subject)
  const find = (id: number) => comments.find((comment) => comment.id === id)
  const floor = find(number('to_reply_id'))
  const answered = find(number('to_reply_second_id')) ?? floor
  const comment: StoredComment = {
    id: subject.id * 10000 + 5000 + world.writtenComments++,
    author: Number(viewer.user.uid),
    content: text('content'),
    time: Date.now(),
    likes: 0,
    pictures: JSON.parse(text('image') || '[]') as string[],
    floor: floor && (floor.floor ?? floor.id),
    to: answered && (number('to_reply_uid') || answered.author),
    nameless_id: number('is_nameless') ? (Number(viewer.user.uid) % 11) + 1 : 0,
    at: number('is_at') ? text('at_user').split(',').filter(Boolean).map(Number) : undefined,
  }
  comments.push(comment)
  const about = { from: comment.author, post: subject.id, comment: comment.id }
  tell(world, { ...about, kind: 'comment', to: Number(comment.to ?? subject.author_uid) })
  for (const uid of comment.at ?? []) tell(world, { ...about, kind: 'mention', to: uid })
  return comment
}

/** Finds a comment by its id, and the post or activity that it belongs to. */
export function findComment(world: World, id: Id): { post: Subject; comment: StoredComment } | undefined {
  const activity = world.activities.find((one) => one.id === subjectOf(id))
  const post = findPost(world, subjectOf(id)) ?? (activity && activitySubject(activity))
  const comment = post && commentsOf(world, post).find((one) => one.id === Number(id))
  return comment && { post, comment }
}

/** Why somebody can't say this here, if so. */
export function objectionTo(ask: Ask & { viewer: Member }, { author_uid }: Subject) {
  const { world, viewer, text } = ask
  const silenced = silence(world, viewer) ?? shutOut(world, author_uid, viewer)
  if (silenced) return refuse(silenced)
  const answered = text('to_reply_second_id') || text('to_reply_id')
  if (Number(answered) && !findComment(world, answered)) return refuse('该评论已被删除')
  return text('content').trim() ? audit(ask, text('content')) : refuse('内容文字不能为空！')
}

function page(ask: Ask): CommentPage {
  const { world, viewer, text, number } = ask
  const post = findPost(world, text('tid'))
  if (!post || closedTo(world, post.fid, viewer)) return { list: [], totalCount: 0 }
  const floors = commentsOf(world, post).filter(({ floor }) => !floor)
  const supplements = floors.filter((comment) => isSupplement(post, comment))
  const asked = number('lord') ? floors.filter(({ author }) => author === post.author_uid) : floors
  const mayLook = !post.bounty?.fee || isAuthor(post, viewer) || world.paid.has(viewer?.user.uid, post.id)
  const shown = mayLook
    ? asked
    : asked.filter(({ author }) => [post.author_uid, viewer?.user.uid].includes(author))
  const list = pageOf(sorted(post, shown, number('type')), ask, number('row') || 10)
  return {
    list: list.map((comment) => showComment(world, post, comment, viewer)),
    totalCount: asked.length - (post.type === PostKind.question ? supplements.length : 0),
    defaultCount: floors.length,
    authorAnswerCount: supplements.length,
    show_identification: 0,
    show_can_not_look_tip: flag(!mayLook),
    show_look_more: 1,
    show_look_tip: flag(!mayLook),
    show_author_list: flag(supplements.length),
  }
}

/** Comments on posts. */
export const comments: Answers = {
  'drapi/com/threadreply': page,
  'drapi/com/threadreplybypost': ({ world, viewer, text }) => {
    const found = findComment(world, text('post_id'))
    return { list: found ? [showComment(world, found.post, found.comment, viewer)] : [] }
  },
  'drapi/com/postreply': (ask) => {
    const { world, viewer, text, number } = ask
    const found = findComment(world, text('reply_id'))
    if (!found) return new Reply({ code: 200, msg: 'ok', data: [], count: 0 })
    const replies = repliesTo(commentsOf(world, found.post), found.comment)
    const data = pageOf(replies, ask, number('row') || 10).map((reply) =>
      showComment(world, found.post, reply, viewer),
    )
    return new Reply({ code: 200, msg: 'ok', data, count: replies.length })
  },

  'drapi/com/postadd': signedIn((ask) => {
    const { world, viewer, text } = ask
    const post = findPost(world, text('thread_id'))
    if (!post) return refuse('该帖子已被删除')
    const closed = closedTo(world, post.fid, viewer)
    if (closed) return refuse(closed)
    if (!post.is_close_comment) return refuse('评论已关闭')
    const objection = objectionTo(ask, post)
    if (objection) return objection
    addComment(ask, post)
    post.reply_count++
    earn(world, viewer, post.type === PostKind.question ? 'answer' : 'comment', post.id)
    return { info: post.type === PostKind.question ? '回答成功' : '评论成功' }
  }),
  'drapi/com/deletecompost': signedIn(({ world, viewer, text }) => {
    const found = findComment(world, text('id'))
    if (!found) return refuse('评论不存在')
    const { post, comment } = found
    if (comment.author !== viewer.user.uid && !isKeeper(world, post.fid, viewer)) return refuse('没有权限')
    const all = commentsOf(world, post)
    const left = all.filter(({ id, floor }) => id !== comment.id && floor !== comment.id)
    post.reply_count -= all.length - left.length
    world.comments.set(post.id, left)
    return { info: '删除成功' }
  }),
  'drapi/answer/acceptanswer': signedIn(({ world, viewer, text }) => {
    const found = findComment(world, text('answerId'))
    if (!found || found.post.author_uid !== viewer.user.uid) return decline('没有权限')
    if (found.post.accept_answer_id) return decline('问题已经结束')
    found.post.accept_answer_id = found.comment.id
    const winner = findMember(world, found.comment.author)
    const question = findPost(world, found.post.id)
    payOut(world, question, winner, '悬赏收入', 21)
    if (question && winner) {
      const content = `您在${titleOf(question)}下的回答被采纳为最佳答案。`
      const way = { route: 'question_detail', link_id: question.id }
      notify(world, winner.user.uid, { title: '回答被采纳', content, ...way })
    }
    return {}
  }),
  'drapi/com/top_post': signedIn(({ world, viewer, text }) => {
    const found = findComment(world, text('id'))
    if (!found || !isKeeper(world, found.post.fid, viewer)) return refuse('没有权限')
    found.comment.top = !found.comment.top
    return { info: found.comment.top ? '置顶成功' : '已取消置顶' }
  }),
}
