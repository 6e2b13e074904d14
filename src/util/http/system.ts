import type { Id } from '@/types/common'
import http from './interface'

export {
  censusClick,
  getAppBasicConfig,
  getAppVersion,
  getCacheTime,
  getEmpower,
  postFirstUser,
  postViewCount,
  visitViewCount,
} from './core'

/** Counts a share. */
export const postShareCount = ({ platform, thread_id }: { platform: string; thread_id?: Id }) =>
  http.post('/commonapi/system/shareCount', { platform, thread_id })

/** The site's settings. */
export const getSettingInfo = () => http.get('/drapi/common/set_info', {}, { cache: { cacheTime: 600 } })

/** Settings of the community. */
export const getForumSet = () => http.get('/drapi/common/get_com_site')

/** Settings for organisations. */
export const get_com_site_enterprise = () => http.get('drapi/com/get_com_site_enterprise')

/** Settings for moderators. */
export const getAdminSet = () => http.get('/drapi/common/forun_admin_set')

/** Settings for payments. */
export const getUserPaySet = () => http.get('/drapi/common/payset')

/** Settings of the web site. */
export const getJumpUrl = () => http.get('commonapi/index/get_pc_set')

/** Whether everybody must bind a phone. */
export const isMustBindPhone = () => http.get('/commonapi/system/get_jump_bind_phone')

/** Version of what the app keeps on the phone. */
export const getLocalStorageVersion = () => http.get('/commonapi/index/getLocalStorageVersion')

/** The newest version, from an older endpoint. */
export const getnowappversion = () => http.post('/drapi/com/app_new')

// WeChat's own browser

/** Settings for WeChat. */
export const getWeixinSet = () => http.get('/commonapi/index/getWeixinSet')

/** What sharing a page needs there. */
export const getWeixinConfig = (url: string) => http.post('/drapi/Weixin/share', { url })

/** Signature of a page. */
export const getWeixinSignature = (url: string) => http.post('/drapi/common/getWeixinSignature', { url })
