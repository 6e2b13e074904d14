import type { Id } from '../../src/types/common'
import { PostKind, type AnswerAccess, type PaySet, type Post, type QuestionTerms } from '../../src/types/post'
import { flag } from '../answer'
import type { Member } from '../content/members'
import { isWithVendor } from '../content/posts/film'
import type { StoredPost } from '../content/posts/write'
import type { World } from '../world'
import { bountyKind } from './bounties'
import { commentsOf, isSupplement } from './comments'
import { showQuestionnaire } from './questionnaires'
import { findMember, maskOf, showMember, timeText } from './people'
import { pinsOf } from './pins'

export const findPost = (world: World, id: Id) => world.posts.find((post) => String(post.id) === String(id))

/** What a post is called where somebody is told about it. */
export const titleOf = ({ title, summary }: StoredPost) => `“${title || summary.slice(0, 12)}”`

const kinds: Record<string, (post: StoredPost) => unknown> = {
  all: () => true,
  post: ({ type, is_weibo }) => type === 1 && !is_weibo,
  weibo: ({ is_weibo }) => is_weibo,
  news: ({ type }) => type === 4,
  video: ({ type }) => type === 6,
  question: ({ type }) => type === 11,
  answer: ({ type }) => type === 12,
}

/** Tells the posts of a tab. */
export const kindOf = (type: string) => kinds[type] ?? kinds.all

export const isAuthor = (post: StoredPost, viewer?: Member) => viewer?.user.uid === post.author_uid

/** Whether the reader still has to pay for a part of the post. */
const mustPay = (world: World, post: StoredPost, viewer?: Member) =>
  !!post.need_pay && !isAuthor(post, viewer) && !world.paid.has(viewer?.user.uid, post.id)

function forumOf(world: World, post: StoredPost): Post['forum'] {
  const forum = world.forums.find(({ id }) => id === post.fid)
  return forum
    ? { id: forum.id, name: forum.name, logo: forum.logo, logo_src_pc_98: forum.logo_src_pc_98 }
    : undefined
}

function authorOf(world: World, post: StoredPost, viewer?: Member): Post['user'] {
  const author = findMember(world, post.author_uid)
  if (post.nameless_id) return maskOf(post.nameless_id, author)
  if (!author) return undefined
  const admins = world.forums.find(({ id }) => id === post.fid)?.admins ?? []
  return {
    ...showMember(world, author, viewer),
    forum_admin_one: flag(admins.includes(post.author_uid)),
    forum_admin_two: flag(post.author_uid === 1019),
  }
}

/** What a bounty question offers, and what its reader may do with it. */
function termsOf(
  world: World,
  post: StoredPost,
  viewer?: Member,
): { answer: QuestionTerms; answer_user: AnswerAccess } {
  const { amount, unit, fee = 0, feeIn } = post.bounty ?? { amount: 0, unit: '' }
  const { points = 0, tokens = 0, iphoneTokens = 0, password } = viewer?.wallet ?? {}
  const asks = isAuthor(post, viewer)
  const isOpen = !post.accept_answer_id
  const mayLook = asks || !fee || world.paid.has(viewer?.user.uid, post.id)
  return {
    answer: {
      award: { is_show: flag(amount > 0), award_score: amount, award_type: unit },
      show_answer_input: flag(isOpen),
      can_invite_answer: flag(asks && isOpen),
      can_set_look: flag(asks),
      can_edit: flag(asks && isOpen),
      can_delete: flag(asks),
    },
    answer_user: {
      can_look: flag(mayLook),
      can_answer: flag(isOpen && !asks),
      look: {
        need_pay: flag(!mayLook),
        pay_type: !fee ? 0 : feeIn ? 1 : 2,
        pay_score: fee,
        pay_type_name: feeIn ? world.config.token_name : '积分',
        enough: feeIn
          ? {
              isWalletOpen: flag(password),
              walletIosEnough: iphoneTokens >= fee,
              walletOtherEnough: tokens >= fee,
            }
          : flag(points >= fee),
      },
    },
  }
}

/** What of a body can be read before paying: whole paragraphs up to the promised share. */
function sample(content: string, { content_pay, picture_pay, content_rate }: PaySet) {
  const paragraphs = content.split(/(?<=<\/p>)/)
  const text = content_pay
    ? paragraphs.slice(0, Math.ceil((paragraphs.length * Number(content_rate)) / 100)).join('')
    : content
  return picture_pay ? text.replace(/<img[^>]*>/g, '') : text
}

/** A post as its reader gets it. */
export function showPost(world: World, post: StoredPost, viewer?: Member): Post {
  const { talk, bounty, time, ...record } = post
  const uid = viewer?.user.uid
  const unpaid = mustPay(world, post, viewer)
  return {
    ...record,
    ...(world.config.tencent_video_app_id && isWithVendor(post) && { video_url: '' }),
    content: unpaid && post.pay_set ? sample(post.content, post.pay_set) : post.content,
    file: post.file?.map((one) => (unpaid ? { ...one, url: '' } : one)),
    ...pinsOf(world, post),
    send_time: timeText(time),
    create_new_time: Math.floor(time / 1000),
    user: authorOf(world, post, viewer),
    author_uid: post.nameless_id && !isAuthor(post, viewer) ? 0 : post.author_uid,
    forum: forumOf(world, post),
    is_me: flag(isAuthor(post, viewer)),
    is_del_thread: flag(!!post.nameless_id && isAuthor(post, viewer)),
    is_support: flag(world.likes.has(uid, `thread-${post.id}`)),
    is_collect: flag(world.collects.has(uid, post.id)),
    need_pay: flag(unpaid),
    ...(post.type === PostKind.question && {
      ...termsOf(world, post, viewer),
      answer_num: commentsOf(world, post).filter((one) => !one.floor && !isSupplement(post, one)).length,
    }),
    ...(post.bounty && {
      award_score_type: bountyKind(world, post.bounty.unit),
      look_score_type: post.bounty.closed ? 0 : !post.bounty.fee ? 20000 : post.bounty.feeIn ? 10000 : 1,
      look_score: post.bounty.fee ?? 0,
    }),
    ...(post.type === PostKind.questionnaire && {
      question: { ...post.question, ...showQuestionnaire(world, post.qid, viewer) } as Post['question'],
    }),
    ...(post.event_id && { event: world.activities.find(({ id }) => id === post.event_id) }),
  }
}

/** The shorter form of a post that lists carry. */
export function showCard(world: World, post: StoredPost, viewer?: Member): Post {
  const { content, ...card } = showPost(world, post, viewer)
  return card
}

/** Why a reader may not open a forum's posts, if so. */
export function closedTo(world: World, fid: number, viewer?: Member) {
  const closed = world.forums.find(({ id }) => id === fid)?.closed
  if (!closed || world.joins.has(viewer?.user.uid, fid) || isKeeper(world, fid, viewer)) return undefined
  return closed === 1 ? '付费版块内容,购买后查看' : '没有访问权限'
}

/** Whether a member administers a forum. */
export const isKeeper = (world: World, fid: number, viewer?: Member) =>
  !!viewer &&
  (viewer.user.uid === 1019 ||
    !!world.forums.find(({ id }) => id === fid)?.admins.includes(Number(viewer.user.uid)))

/** Whether a post is written for this reader too. */
export function maySee(world: World, post: StoredPost, viewer?: Member) {
  if (isAuthor(post, viewer)) return true
  const { see_user, see_department, look_jurisdiction, author_uid, fid } = post
  const uid = viewer?.user.uid
  const [people, departments] = [see_user || [], see_department || []]
  const belongs = ({ id }: { id: Id }) =>
    world.departments.some((one) => one.id === id && one.people.includes(Number(uid)))
  if (people.length + departments.length)
    return people.some((one) => one.uid === uid) || departments.some(belongs)
  if (!look_jurisdiction) return true
  if (look_jurisdiction === 1) return world.follows.has(uid, author_uid)
  return look_jurisdiction === 3 && world.joins.has(uid, fid)
}

/** What a reader may come upon: nothing deleted, under review, from behind a closed door or meant for others. */
export const openPosts = (world: World, viewer?: Member) =>
  world.posts.filter(
    (post) =>
      post.status === 1 &&
      world.forums.find(({ id }) => id === post.fid)?.closed !== 2 &&
      maySee(world, post, viewer),
  )

/** What a member has posted. Only they themselves see what is anonymous, or not open to all. */
export function postsOf(world: World, uid: Id, viewer?: Member) {
  const mine = uid === viewer?.user.uid
  return (mine ? world.posts : openPosts(world, viewer)).filter(
    (post) => post.author_uid === uid && (mine || !post.nameless_id),
  )
}
