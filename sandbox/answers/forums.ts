import type { ForumHome, ForumPower } from '../../src/types/forum'
import { PostKind } from '../../src/types/post'
import { flag, pageOf, refuse, signedIn, type Answers, type Ask } from '../answer'
import { now } from '../community/clock'
import { commentsOf } from '../community/comments'
import { findForum, isMember, mustApply, setMember, showForum, standingOf } from '../community/forums'
import { findMember, showMember } from '../community/people'
import { isPinned } from '../community/pins'
import { closedTo, isKeeper, openPosts, showCard } from '../community/posts'
import { forumNotices, forumTabs } from '../content/forums'
import type { StoredPost } from '../content/posts/write'
import { colourOf } from '../pictures/colour'

const forumOf = (ask: Ask, field = 'fid') => findForum(ask.world, ask.text(field))

/** The posts of one of a forum's tabs; without a forum those of all. */
function postsOf(ask: Ask): StoredPost[] {
  const { world, viewer, text, number } = ask
  if (closedTo(world, number('fid'), viewer)) return []
  const posts = openPosts(world, viewer).filter(({ fid }) => [0, fid].includes(number('fid')))
  if (text('type') === 'hot') return posts.sort((one, other) => other.reply_count - one.reply_count)
  const kind = number('type')
  const shown = posts.filter(({ type, image }) =>
    text('type') === 'class' ? type === PostKind.video || image.length > 0 : !kind || type === kind,
  )
  if (text('order') !== 'reply_time') return shown
  const lastWord = new Map(
    shown.map((post) => [post, Math.max(post.time, ...commentsOf(world, post).map(({ time }) => time))]),
  )
  return shown.sort((one, other) => Number(lastWord.get(other)) - Number(lastWord.get(one)))
}

const cards = ({ world, viewer }: Ask, posts: StoredPost[]) =>
  posts.map((post) => showCard(world, post, viewer))

/** Forums, and who belongs to them. */
export const forums: Answers = {
  'drapi/com/forumindex': (ask): ForumHome | ReturnType<typeof refuse> => {
    const { world, viewer } = ask
    const forum = forumOf(ask)
    if (!forum) return refuse('版块不存在')
    if (viewer) world.seen.set(viewer.user.uid, `forum-${forum.id}`, true)
    const posts = closedTo(world, forum.id, viewer)
      ? []
      : openPosts(world, viewer).filter(({ fid }) => fid === forum.id)
    const top = posts.find((post) => isPinned(world, post, 'detail_top'))
    const titles = posts.filter((post) => isPinned(world, post, 'is_top'))
    return {
      forum: showForum(world, forum, viewer),
      detail_top: top && showCard(world, top, viewer),
      notice: [...titles.map(({ id, title, summary }) => ({ id, title, content: summary })), ...forumNotices],
      thread: forumTabs,
    }
  },
  'drapi/com/forumpostlist': (ask) => {
    const posts = postsOf(ask)
    return {
      list: cards(ask, pageOf(posts, ask)),
      count: posts.length,
      has_more: flag(ask.number('page', 1) * ask.number('row', 10) < posts.length),
    }
  },
  // The best of a forum that is sold show what it is worth.
  'drapi/com/threadlist': (ask) => ({
    list: cards(
      ask,
      pageOf(
        ask.world.posts.filter(({ fid, is_essence }) => fid === ask.number('fid') && is_essence),
        ask,
      ),
    ),
  }),
  'drapi/common/getimagecolor': ({ text }) => colourOf(text('image')),

  'drapi/com/isforumadmin': ({ world, viewer, number }) => ({
    forum_admin: flag(isKeeper(world, number('fid'), viewer)),
    forum_super_admin: 0,
    is_admin: flag(viewer?.user.uid === 1019),
    channel_admin: 0,
  }),
  'drapi/com/forumadminlist': (ask) => {
    const { world, viewer } = ask
    const admins = forumOf(ask)?.admins ?? []
    const show = (uids: number[]) =>
      uids.flatMap((uid) => findMember(world, uid) ?? []).map((member) => showMember(world, member, viewer))
    return {
      adminOne: show(admins.filter((uid) => uid !== 1019)),
      adminTwo: show(admins.filter((uid) => uid === 1019)),
    }
  },
  'drapi/com/forumadminapply': signedIn(({ world, viewer, number, text }) => {
    const application = { uid: viewer.user.uid, fid: number('fid'), reason: text('reason'), time: now(world) }
    world.applications.unshift({ ...application, toRun: true })
    return '申请已提交，请等待审核'
  }),

  'drapi/visit_audit/get_fid_power': (ask) => {
    const { world, viewer } = ask
    const forum = forumOf(ask)
    if (!forum) return refuse('版块不存在')
    const isIn = isMember(world, forum, viewer)
    return {
      visit: flag(forum.closed !== 2 || !closedTo(world, forum.id, viewer)),
      audit: flag(isIn || !mustApply(world, forum, viewer)),
      audit_message: '请说说你是谁，为什么想加入',
      fid: showForum(world, forum, viewer),
    }
  },
  'drapi/visit_audit/get_forum_power': (ask): ForumPower | ReturnType<typeof refuse> => {
    const { world, viewer } = ask
    const forum = forumOf(ask)
    if (!forum) return refuse('版块不存在')
    const { name, logo } = forum
    const isIn = isMember(world, forum, viewer) || isKeeper(world, forum.id, viewer)
    const powers: ForumPower = {
      visit: { visit: flag(!closedTo(world, forum.id, viewer)) },
      audit: { audit: flag(isIn || !(forum.closed || forum.reviewed)), fid: { name, logo } },
      send_thread: { send_thread: flag(isIn) },
    }
    const asked = ask.text('action').split(',')
    return {
      ...Object.fromEntries(Object.entries(powers).filter(([right]) => asked.includes(right))),
      user: standingOf(world, forum, viewer) && { is_user: flag(isIn) },
    }
  },
  'drapi/com/addtoforum': signedIn((ask) => {
    const { world, viewer } = ask
    const forum = forumOf(ask, 'id')
    if (!forum) return refuse('版块不存在')
    if (forum.founder === viewer.user.uid) return refuse('创建者不能退出自己的圈子')
    const leaves = isMember(world, forum, viewer)
    if (!leaves && forum.closed === 1 && !isKeeper(world, forum.id, viewer)) return refuse('请先付费加入')
    if (!leaves && mustApply(world, forum, viewer))
      return { info: '', audit: 0, audit_message: '请说说你是谁，为什么想加入' }
    setMember(world, forum, viewer, !leaves)
    return { info: leaves ? '操作成功' : '加入成功', audit: 1 }
  }),
  'drapi/visit_audit/add_audit': signedIn(({ world, viewer, number, text }) => {
    const application = { uid: viewer.user.uid, fid: number('fid'), reason: text('reason'), time: now(world) }
    const isSame = ({ uid, fid, toRun }: (typeof world.applications)[number]) =>
      !toRun && uid === application.uid && fid === application.fid
    if (world.applications.some(isSame)) return refuse('您已提交过申请，请等待审核')
    if (!application.reason.trim()) return refuse('请填写申请理由')
    world.applications.unshift(application)
    return { info: '申请已提交，请等待审核' }
  }),
}
