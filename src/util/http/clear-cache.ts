import type { Id } from '@/types/common'
import { removeListCache, removeRequestCache } from '../storage-cache'

export { removeRequestCache as clearInterfaceStorage }

/** Drops the newest posts of a forum, if one is given. */
export const forgetPosts = (fid?: Id) => fid && removeListCache(`forumPostList${fid}`)

/** Drops what is kept of a forum: its home and its newest posts are others for who joins it, or leaves it. */
export function forgetForum(fid: Id) {
  removeRequestCache('/drapi/com/forumIndex', fid)
  forgetPosts(fid)
}

/** Drops the cached settings. */
export const clearInterfaceAll = () =>
  [
    '/drapi/com/forumListOne',
    '/drapi/com/forumSend',
    '/drapi/com/announce',
    '/drapi/common/set_info',
    '/commonApi/Index/openTencentVideo',
    '/commonApi/Index/getTencentVideoAppId',
  ].forEach((path) => removeRequestCache(path))
