import type { Post } from '../../src/types/post'
import { flag, pageOf, refuse, signedIn, type Answers, type Ask } from '../answer'
import { payOut } from '../community/bounties'
import { commentsOf, isSupplement } from '../community/comments'
import { forumPoster } from '../community/forums'
import { notify } from '../community/news'
import { findMember } from '../community/people'
import {
  closedTo,
  findPost,
  isAuthor,
  isKeeper,
  kindOf,
  maySee,
  titleOf,
  openPosts,
  postsOf,
  showCard,
  showPost,
} from '../community/posts'
import { deletionReasons } from './moderation-posts'

/** A member's posts; the unnamed ones and those under review are for the writer alone. */
function postsBy(ask: Ask) {
  const { world, viewer, number, text } = ask
  const uid = number('uid') || Number(viewer?.user.uid)
  if (viewer) world.seen.set(viewer.user.uid, `member-${uid}`, true)
  const posts = postsOf(world, uid, viewer)
    .filter(kindOf(text('type')))
    .sort((one, other) => Number(other.personal_top ?? 0) - Number(one.personal_top ?? 0))
  return {
    list: pageOf(posts, ask, 10).map((post) => showCard(world, post, viewer)),
    totalCount: posts.length,
  }
}

/** Posts that go with a post: of its topic first, then of its forum. */
function related({ world, viewer, text }: Ask): Post[] {
  const post = findPost(world, text('id'))
  if (!post) return []
  const others = openPosts(world, viewer).filter(({ id, fid }) => id !== post.id && fid === post.fid)
  const near = others.filter(({ oid }) => post.oid && oid === post.oid)
  return [...new Set([...near, ...others])].slice(0, 4).map((one) => showCard(world, one, viewer))
}

/** Posts, one by one. */
export const posts: Answers = {
  'drapi/com/threadinfo': ({ world, viewer, text }) => {
    const post = findPost(world, text('thread_id'))
    if (!post) return null
    const closed = closedTo(world, post.fid, viewer)
    if (closed) return refuse(closed, { fid: post.fid })
    if (!maySee(world, post, viewer)) return refuse('没有访问权限')
    post.view_count++
    return showPost(world, post, viewer)
  },
  'drapi/com/threadinfodraft': ({ world, viewer, text }) => {
    const post = findPost(world, text('thread_id'))
    if (!post) return refuse('帖子不存在')
    const shown = showPost(world, post, viewer)
    return { ...shown, time: shown.send_time }
  },
  'drapi/com/add_view_one': ({ world, text }) => {
    const post = findPost(world, text('id'))
    if (post) post.view_count++
    return {}
  },
  'drapi/common/getthreadrecommend': related,
  'drapi/user/mypost': postsBy,
  'drapi/common/userbrowsinghistory': ({ world, viewer, text }) => {
    if (viewer) world.visits.set(viewer.user.uid, text('tid'), true)
    return {}
  },

  'drapi/com/deletecom': signedIn(({ world, viewer, text, number }) => {
    const post = findPost(world, text('id'))
    if (!post || !(isAuthor(post, viewer) || isKeeper(world, post.fid, viewer))) return refuse('没有权限')
    world.posts.splice(world.posts.indexOf(post), 1)
    const isAnswered = commentsOf(world, post).some((one) => !one.floor && !isSupplement(post, one))
    if (!isAnswered) payOut(world, post, findMember(world, post.author_uid), '悬赏退回', 23)
    if (!isAuthor(post, viewer)) {
      const kind = deletionReasons.find(({ id }) => id === number('delete_type'))?.name
      const why = [kind, text('delete_reason')].filter(Boolean).join('，')
      const content = `${titleOf(post)}已被版主删除。${why && `原因：${why}`}`
      notify(world, post.author_uid, { title: '帖子已被删除', content })
    }
    return { info: '删除成功' }
  }),

  'drapi/com/threadinfocommentpower': ({ world, viewer, text }) => {
    const post = findPost(world, text('tid'))
    return !!post && (isAuthor(post, viewer) || isKeeper(world, post.fid, viewer))
  },
  'drapi/com/commentsectionopenclose': signedIn(({ world, viewer, text }) => {
    const post = findPost(world, text('tid'))
    const field = text('field')
    if (field !== 'is_close_comment' && field !== 'is_support_reply_nameless') return refuse('参数错误')
    if (!post || !(isAuthor(post, viewer) || isKeeper(world, post.fid, viewer))) return refuse('没有权限')
    post[field] = flag(Number(text('value')))
    return { info: '设置成功' }
  }),
  'drapi/com/thread_post_count': ({ world }) => world.config.thread_post_count,

  'drapi/com/getsharecontent': ({ world, viewer, text }) => {
    if (text('type') === 'forum') return forumPoster(world, text('id'))
    const post = findPost(world, text('id'))
    if (!post) return refuse('帖子不存在')
    const { type, is_weibo, title, content, cover, image, video_cover, user } = showPost(world, post, viewer)
    return {
      type,
      is_weibo,
      title,
      content: content || post.summary,
      cover,
      image,
      video_cover,
      user: user ?? findMember(world, 1019)?.user,
      share_background: '/api/pictures/village-9-1220x616.svg',
      sum_code: `/api/codes/${post.id}`,
    }
  },
}
