import type { Activity } from '@/types/activity'
import type { Comment } from '@/types/comment'
import type { Flag, Id } from '@/types/common'
import type { Post } from '@/types/post'
import { payload } from '@/util/envelope'
import { collect, getEvent } from '@/util/http/activities'
import type { Answer } from '@/util/http/interface'
import { getThreadInfo } from '@/util/http/posts'
import { getUserCardInfo, updateUserFollow } from '@/util/http/profile'
import { delCollect, doCollect, doSupport } from '@/util/http/reactions'
import { getThreadReplyByPost, top_post } from '@/util/http/replies'

/** Something that the user switches on and off, such as a like. What several screens offer stands below. */
export interface Mark<Told = unknown> {
  /** the same on every screen */
  name: string
  /** Most requests turn round what the back-end has, whatever that is. */
  send: (on: boolean) => Promise<Answer<Told>>
  /** how it stands at the back-end */
  look?: () => Promise<Flag>
}

export const postLike = ({
  id,
  post_id = id,
}: Pick<Post, 'id' | 'post_id'>): Mark<{ support_count?: number }> => ({
  name: `like of post ${post_id}`,
  send: () => doSupport('thread', post_id),
  look: async () => payload(await getThreadInfo(id))?.is_support,
})

export const postCollect = ({ id }: Pick<Post, 'id'>): Mark => ({
  name: `collect of post ${id}`,
  send: (on) => (on ? doCollect(id) : delCollect(id)),
  look: async () => payload(await getThreadInfo(id))?.is_collect,
})

const commentRecord = async (post_id: Id): Promise<Comment | undefined> =>
  payload(await getThreadReplyByPost({ post_id })).list[0]

/** The comments that are kept of its post are dropped. */
export const commentLike = ({ id }: Pick<Comment, 'id'>, post?: Id): Mark => ({
  name: `like of comment ${id}`,
  send: () => doSupport('reply', id, post),
  look: async () => (await commentRecord(id))?.is_support,
})

export const commentPin = ({ id }: Pick<Comment, 'id'>): Mark => ({
  name: `pin of comment ${id}`,
  send: () => top_post({ id }),
  look: async () => (await commentRecord(id))?.is_top,
})

export const activityLike = ({ id }: Pick<Activity, 'id'>): Mark => ({
  name: `like of activity ${id}`,
  send: () => doSupport('event', id),
  look: async () => payload(await getEvent(id)).is_support,
})

export const activityCollect = ({ id }: Pick<Activity, 'id'>): Mark => ({
  name: `collect of activity ${id}`,
  send: () => collect(id),
  look: async () => payload(await getEvent(id)).is_collect,
})

export const memberFollow = (uid: Id): Mark => ({
  name: `follow of member ${uid}`,
  send: () => updateUserFollow(uid),
  look: async () => payload(await getUserCardInfo({ uid })).is_follow,
})
