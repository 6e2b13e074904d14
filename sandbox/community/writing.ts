import { PostKind, type Attachment, type Post, type PostGoods } from '../../src/types/post'
import type { User } from '../../src/types/user'
import { flag, refuse, type Ask } from '../answer'
import { findColumn, showColumn } from '../columns/store'
import type { Member } from '../content/members'
import { write, type StoredPost } from '../content/posts/write'
import type { World } from '../world'
import { audit } from './audit'
import { unitOf } from './bounties'
import { silence } from './bans'
import { earn } from './deeds'
import { tell } from './news'
import { findMember } from './people'
import { findPost, isAuthor, isKeeper } from './posts'
import { findGoods, showGoods } from '../mall/store'

export type Written = Ask & { viewer: Member }

const listOf = (ids: string) => ids.split(',').filter((id) => id && id !== '0')

export const draftsOf = (world: World, { user }: Member) =>
  world.drafts.filter(({ author_uid }) => author_uid === user.uid)

/** Questionnaires are made in steps, and kept by themselves. */
export const unfinished = ({ questionnaires }: World, { user }: Member) =>
  questionnaires.filter(({ by, state }) => by === user.uid && state === 'draft')

export function countDrafts(world: World, viewer: Member) {
  viewer.user.draft_count = draftsOf(world, viewer).length + unfinished(world, viewer).length
}

export const findDraft = (world: World, viewer: Member, id: string) =>
  draftsOf(world, viewer).find((draft) => String(draft.id) === id)

export function dropDraft(world: World, viewer: Member, id: string) {
  const draft = findDraft(world, viewer, id)
  if (draft) world.drafts.splice(world.drafts.indexOf(draft), 1)
  countDrafts(world, viewer)
  return !!draft
}

/** People by their uids, joined by ","; -1 is everybody in the forum. */
const people = ({ world, number }: Ask, uids: string): User[] =>
  listOf(uids).flatMap((uid) => {
    const name = world.forums.find(({ id }) => id === number('fid'))?.name
    if (uid === '-1') return { uid: -1, nickname: `@${name}全体成员`, avatar: '' }
    const user = findMember(world, uid)?.user
    return user
      ? { uid: user.uid, nickname: user.nickname, avatar: user.avatar, avatar_64: user.avatar_64 }
      : []
  })

const departments = ({ world }: Ask, ids: string) =>
  listOf(ids).flatMap((id) => {
    const known = world.departments.find((one) => String(one.id) === id)
    return known ? { id: known.id, dep_name: known.name } : []
  })

/** Attachments by their ids: those that the post had before, and what was uploaded for it. */
const attachments = ({ world, text }: Ask, before: Attachment[] = []): Attachment[] =>
  listOf(text('file_data')).flatMap((id) => {
    const known = before.find((file) => String(file.id) === id)
    const added = world.uploads[Number(id) - 1]
    if (known || !added) return known ?? []
    return { id: Number(id), name: added.name, size: added.size, url: `/api/public/uploads/${id}` }
  })

/** What a post sells. */
const goods = (ids: string, find: (id: string) => PostGoods | undefined) =>
  listOf(ids).flatMap((id) => {
    const item = find(id)
    return item ? [[item]] : []
  })

/** What was sent, as posts are kept. */
function contentOf(ask: Written, before?: StoredPost) {
  const { world, text, number } = ask
  const content = text('content')
  const type = number('type', PostKind.post)
  // Questions carry their pictures as short posts do.
  const isShort = number('is_weibo') === 1
  const pictures = isShort
    ? (JSON.parse(text('image') || '[]') as string[])
    : [...content.matchAll(/<img[^>]*?\ssrc="([^"]+)"/g)].map(([, address]) => address)
  const image = pictures.map((address) => ({ image: address }))
  const forum = world.forums.find(({ id }) => id === number('fid'))
  const topic = world.topics.find(({ id, title }) => id === number('oid') || title === text('topic'))
  const paid = ['content_pay', 'file_pay', 'picture_pay'].some(
    (part) => number(part) || text(part) === 'true',
  )
  return {
    type,
    is_weibo: flag(isShort && type === PostKind.post),
    fid: number('fid'),
    class_id: text('class_id'),
    class_name: forum?.classes?.find(({ id }) => id === number('class_id'))?.name,
    title: text('title'),
    content,
    summary: content
      .replace(/<[^>]*>/g, ' ')
      .replace(/\s+/g, ' ')
      .trim()
      .slice(0, 140),
    image,
    image_170_170: image,
    image_112_112: image,
    cover: text('cover'),
    cover_mode: text('cover_mode') as Post['cover_mode'],
    video_id: text('video_id'),
    // Of one service's films only the back-end knows the address.
    video_url: text('video_url') || (text('video_id') && `/api/public/uploads/${text('video_id')}`),
    video_cover: text('video_cover'),
    video_time: text('video_time'),
    audio_id: text('audio_id'),
    audio_url: text('audio_url'),
    audio_time: number('audio_time'),
    file: attachments(ask, before?.file),
    topic: [topic?.title ?? text('topic')].filter(Boolean),
    oid: topic?.id ?? 0,
    product_id: goods(text('product_id'), (id) => {
      const found = findGoods(world, id)
      return found && showGoods(found)
    }),
    column_id: goods(text('column_id'), (id) => {
      const found = findColumn(world, id)
      return found && showColumn(found)
    }),
    at_attention_user: people(ask, text('at_attention_user')),
    at_user: people(ask, text('at_user')),
    at_department: departments(ask, text('at_department')),
    see_user: people(ask, text('see_user')),
    see_department: departments(ask, text('see_department')),
    look_jurisdiction: number('look_jurisdiction'),
    send_message: flag(number('send_message')),
    is_anonymity: flag(number('is_anonymity') || number('is_nameless')),
    is_close_comment: flag(number('is_close_comment', 1)),
    is_support_reply_nameless: flag(number('is_support_reply_nameless')),
    reward_open: flag(number('reward_open')),
    ...(type === PostKind.question && {
      bounty: {
        ...before?.bounty,
        amount: number('award_score'),
        unit: unitOf(world, number('award_score_type')),
      },
    }),
    need_pay: flag(paid),
    pay_set: {
      content_pay: flag(number('content_pay')),
      content_rate: number('content_rate'),
      file_pay: flag(number('file_pay')),
      picture_pay: flag(number('picture_pay')),
      pay_type: text('pay_type'),
      pay_amount: text('pay_amount'),
    },
  } satisfies Partial<StoredPost>
}

/** Why something can't be posted in a forum, if so. */
export function closedForum({ world, viewer, number }: Written) {
  const forum = world.forums.find(({ id }) => id === number('fid'))
  if (!forum) return undefined
  const type = number('type', 1)
  const kind = type === PostKind.post && number('is_weibo') ? 2 : type
  if (forum.type && !forum.type.split(',').includes(String(kind))) return '该版块不支持发布此类内容'
  const belongs = world.joins.has(viewer.user.uid, forum.id) || isKeeper(world, forum.id, viewer)
  return belongs ? undefined : '请先加入版块'
}

const nextId = ({ posts, drafts }: World) => Math.max(...[...posts, ...drafts].map(({ id }) => id)) + 1

export const newPost = (world: World, { user }: Member) =>
  write({ id: nextId(world), by: Number(user.uid), ago: 0, text: '' })

/** Keeps a post for later; one that was kept before changes. */
function keep(ask: Written) {
  const { world, viewer, text } = ask
  const before = findDraft(world, viewer, text('draft_id'))
  const draft = { ...(before ?? newPost(world, viewer)), ...contentOf(ask, before), time: Date.now() }
  dropDraft(world, viewer, text('draft_id'))
  world.drafts.unshift(draft)
  countDrafts(world, viewer)
  return { info: '保存成功' }
}

/** Tells those whom a post mentions, and whoever follows its author. */
function spread(world: World, { id, author_uid, at_user = [], at_attention_user = [] }: StoredPost) {
  const about = { from: author_uid, post: id }
  for (const { uid } of [...at_user, ...at_attention_user])
    tell(world, { ...about, kind: 'mention', to: Number(uid) })
  for (const uid of world.follows.to(author_uid)) tell(world, { ...about, kind: 'post', to: Number(uid) })
}

/** Why something can't be published, if so. */
export function objectionTo(ask: Written) {
  const { world, viewer, text, number } = ask
  const changed = number('id') ? findPost(world, text('id')) : undefined
  if (number('id') && !changed) return refuse('该帖子已被删除')
  if (changed && !isAuthor(changed, viewer) && !isKeeper(world, changed.fid, viewer))
    return refuse('没有权限')
  if (!text('content').trim() && !text('title').trim() && !text('image')) return refuse('请输入内容')
  // What stands in a forum already may stay there.
  const stays = !!changed && changed.fid === number('fid')
  const closed = silence(world, viewer) ?? (stays ? undefined : closedForum(ask))
  return closed ? refuse(closed) : audit(ask, text('title') + text('content'))
}

/** Publishes a post, changes one or keeps one for later. */
export function takePost(ask: Written) {
  const { world, viewer, text, number } = ask
  if (number('draft') === 1) return keep(ask)
  const objection = objectionTo(ask)
  if (objection) return objection

  const changed = findPost(world, text('id'))
  const draft = findDraft(world, viewer, text('draft_id'))
  const content = contentOf(ask, changed ?? draft)
  const mask = content.is_anonymity ? (Number(viewer.user.uid) % 11) + 1 : 0
  const status = number('artificial') ? 2 : 1
  if (changed) Object.assign(changed, content, { nameless_id: mask, status })
  else {
    const post = { ...newPost(world, viewer), ...content, nameless_id: mask, status }
    world.posts.unshift(post)
    if (status === 1 && post.type !== PostKind.question) earn(world, viewer, 'post', post.id)
    if (status === 1 && !mask) spread(world, post)
  }
  dropDraft(world, viewer, text('draft_id'))
  return { info: status === 2 ? '已提交，审核通过后就能看到' : '发布成功' }
}
