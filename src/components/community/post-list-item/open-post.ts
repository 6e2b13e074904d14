import { useStore } from '@/store/index'
import { useInitStore } from '@/store/init'
import type { Id } from '@/types/common'
import { PostKind, type Post } from '@/types/post'
import { emitEvent } from '@/util/events'
import { isOn } from '@/util/flag'
import { route, routerTo } from '@/util/navigation'
import { getDetailsInfo } from '@/util/post'
import { writeStored } from '@/util/storage'

const postPage = '/packageA/post-page/post-page'
const immersivePage = '/packageC/immersive-browse/immersive-browse'

/** The list that a card stands in, as far as opening its posts depends on it. */
export interface ListOfOrigin {
  /** 2: the list's videos are swiped through full-screen */
  videoShowPattern?: number
  /** query by which immersive browsing finds the list and this post in it again */
  immersive?: (post: Post) => Record<string, Id | undefined>
  noBlackList?: boolean
}

/** Lets the post screen show something at once. */
const keepForPostPage = (post: Post) =>
  writeStored('prePostData', JSON.stringify({ ...getDetailsInfo(post), id: post.id }))

const isSwiped = (post: Post, { videoShowPattern }: ListOfOrigin) =>
  post.type === PostKind.video && videoShowPattern === 2 && useInitStore().getHaveEmpower('video_immersion')

/** Opens a post where it is read, watched or signed up for; `comment` leads straight to its comments. */
export function openPost(post: Post, list: ListOfOrigin = {}, { comment = false } = {}) {
  const at = { comment: comment ? 1 : undefined }
  if (post.type === PostKind.activity && post.event) {
    const { event, cover, user } = post
    writeStored('prePostData', JSON.stringify({ ...event, cover, user, activityId: event.id }))
    return routerTo({ url: route(postPage, { activityId: event.id, ...at }) })
  }

  if (isSwiped(post, list)) {
    const isIndexTop = isOn(post.index_top) ? 1 : undefined
    if (isIndexTop) useStore().setIndexTopVideoInfo(post)
    emitEvent('isRecommendDataOpenShow')
    return routerTo({ url: route(immersivePage, { id: post.id, ...list.immersive?.(post), isIndexTop }) })
  }

  keepForPostPage(post)
  routerTo({ url: route(postPage, { id: post.id, ...at, noBlackList: list.noBlackList }) })
}

/** The comments of a post; an activity's card leads to its post as well. */
export function openComments(post: Post) {
  keepForPostPage(post)
  routerTo({ url: route(postPage, { id: post.id, comment: 1 }) })
}

/** An activity, with what others say of it. */
export const openActivity = (id: Id) => routerTo({ url: route(postPage, { activityId: id }) })
export const openForum = (fid: Id) => routerTo({ url: route('/packageA/forum-detail/normal', { fid }) })
/** What a forum is about, and how to join it. */
export const openIntroduction = (fid: Id) => routerTo({ url: route('/packageA/forum-detail/index', { fid }) })
export const openTopic = (id: Id) => routerTo({ url: route('/packageA/topic/topic-detail', { id }) })
