import { refuse, signedIn, type Answers } from '../answer'
import { shutOut } from '../community/bans'
import { earn } from '../community/deeds'
import { tell } from '../community/news'
import { findMember } from '../community/people'
import { findPost } from '../community/posts'
import { findComment } from './comments'

/** Likes, collects and follows. */
export const reactions: Answers = {
  'drapi/common/dosupport': signedIn(({ world, viewer, text }) => {
    const [model, row] = [text('model'), text('row')]
    const { uid } = viewer.user
    const counted = (liked: boolean, support_count: number) => ({
      info: liked ? '操作成功' : '已取消点赞',
      support_count,
    })

    if (model === 'reply') {
      const comment = findComment(world, row)?.comment
      if (!comment) return refuse('评论不存在')
      const liked = world.likes.toggle(uid, `reply-${row}`)
      return counted(liked, (comment.likes += liked ? 1 : -1))
    }
    if (model === 'event') {
      const activity = world.activities.find(({ id }) => String(id) === row)
      if (!activity) return refuse('活动不存在')
      const liked = world.likes.toggle(uid, `event-${row}`)
      return counted(liked, (activity.support += liked ? 1 : -1))
    }
    const post = world.posts.find(({ post_id }) => String(post_id) === row)
    if (!post) return refuse('该帖子已被删除')
    const liked = world.likes.toggle(uid, `thread-${post.id}`)
    if (liked) earn(world, viewer, 'like', post.id)
    tell(world, { kind: 'like', from: Number(uid), to: post.author_uid, post: post.id }, liked)
    return counted(liked, (post.support_count += liked ? 1 : -1))
  }),

  'drapi/common/collect': signedIn(({ world, viewer, text }) => {
    const post = findPost(world, text('tid'))
    if (!post) return refuse('该帖子已被删除')
    if (world.collects.has(viewer.user.uid, post.id)) return refuse('已经收藏过了')
    const shut = shutOut(world, post.author_uid, viewer)
    if (shut) return refuse(shut)
    world.collects.set(viewer.user.uid, post.id, true)
    post.collect_count++
    return { info: '收藏成功' }
  }),
  'drapi/common/delcollect': signedIn(({ world, viewer, text }) => {
    const post = findPost(world, text('tid'))
    if (!post || !world.collects.has(viewer.user.uid, post.id)) return refuse('没有收藏过')
    world.collects.set(viewer.user.uid, post.id, false)
    post.collect_count--
    return { info: '已取消收藏' }
  }),

  'drapi/user/follow': signedIn(({ world, viewer, text }) => {
    const member = findMember(world, text('uid'))
    if (!member) return refuse('该用户不存在')
    if (member === viewer) return refuse('不能关注自己')
    const shut = shutOut(world, member.user.uid, viewer)
    if (shut && !world.follows.has(viewer.user.uid, member.user.uid)) return refuse(shut)
    const follows = world.follows.toggle(viewer.user.uid, member.user.uid)
    if (follows) earn(world, viewer, 'follow', member.user.uid)
    tell(world, { kind: 'follow', from: Number(viewer.user.uid), to: Number(member.user.uid) }, follows)
    member.user.fans = (member.user.fans ?? 0) + (follows ? 1 : -1)
    return { info: follows ? '关注成功' : '已取消关注' }
  }),
}
