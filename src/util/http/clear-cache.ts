import { removeRequestCache } from '../storage-cache'

export { removeRequestCache as clearInterfaceStorage }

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
