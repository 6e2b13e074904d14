import type { ForumTab } from '../../src/types/forum'
import { flag, pageOf, refuse, signedIn, type Answers, type Ask } from '../answer'
import { closedTo, isKeeper, openPosts, showCard } from '../community/posts'

const findForum = ({ world, text }: Ask, field = 'fid') =>
  world.forums.find(({ id }) => String(id) === text(field))

const tabs: ForumTab[] = [
  { id: 0, name: '全部', type: 'all' },
  { id: 0, name: '热门', type: 'hot' },
  { id: 0, name: '视频', type: '6', information_flow_show: 2, video_show_pattern: 2 },
  { id: 0, name: '问答', type: '12' },
]

/** Forum sections, as far as posts lead into them. */
export const forums: Answers = {
  'drapi/com/forumindex': (ask) => {
    const { world, viewer } = ask
    const forum = findForum(ask)
    if (!forum) return refuse('版块不存在')
    if (forum.closed === 2 && closedTo(world, forum.id, viewer)) return refuse('没有访问权限')
    if (viewer) world.seen.set(viewer.user.uid, `forum-${forum.id}`, true)
    return {
      forum: { ...forum, is_member: flag(world.joins.has(viewer?.user.uid, forum.id)) },
      detail_top: null,
      notice: [],
      thread: tabs,
    }
  },
  'drapi/com/forumpostlist': (ask) => {
    const { world, viewer, text, number } = ask
    const kind = number('type')
    const posts = openPosts(world, viewer).filter(
      ({ fid, type }) => fid === number('fid') && (!kind || type === kind),
    )
    if (text('type') === 'hot') posts.sort((one, other) => other.reply_count - one.reply_count)
    return { list: pageOf(posts, ask).map((post) => showCard(world, post, viewer)), count: posts.length }
  },

  'drapi/com/isforumadmin': ({ world, viewer, number }) => ({
    forum_admin: flag(isKeeper(world, number('fid'), viewer)),
    forum_super_admin: 0,
    is_admin: flag(viewer?.user.uid === 1019),
    channel_admin: 0,
  }),

  'drapi/visit_audit/get_fid_power': (ask) => {
    const forum = findForum(ask)
    if (!forum) return refuse('版块不存在')
    return {
      visit: flag(!closedTo(ask.world, forum.id, ask.viewer)),
      audit: flag(forum.closed !== 2),
      audit_message: '请说说你是谁，为什么想加入',
      fid: forum,
    }
  },
  'drapi/com/addtoforum': signedIn((ask) => {
    const forum = findForum(ask, 'id')
    if (!forum) return refuse('版块不存在')
    if (forum.closed && !ask.world.joins.has(ask.viewer.user.uid, forum.id)) return { info: '', audit: 0 }
    const joined = ask.world.joins.toggle(ask.viewer.user.uid, forum.id)
    forum.member_count = forum.follow_count = (forum.member_count ?? 0) + (joined ? 1 : -1)
    return { info: joined ? '加入成功' : '已退出', audit: 1 }
  }),
  'drapi/visit_audit/add_audit': signedIn(() => ({ info: '申请已提交，请等待审核' })),
}
