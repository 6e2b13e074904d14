import type { AdUnit, Interstitial, OpenAdv } from '@/types/ad'
import type { Flag, Id } from '@/types/common'
import type { SentConfig } from '@/types/config'
import type { Section } from '@/types/forum'
import type { MessageSummary, PopupMessage } from '@/types/message'
import type { BanReason, BanTime } from '@/types/moderation'
import type { BindingState, BoundAccounts, User, UserPower } from '@/types/user'
import type { CacheFlush, VersionRecord } from '@/types/system'
import api from '../api'
import { writeStored } from '../storage'
import http from './interface'

// What the launch and the store ask the back-end, each re-exported by the file of its area: the app starts with
// this file alone.

/** The site's settings and feature switches. */
export const getAppBasicConfig = () => http.get<SentConfig>('/commonapi/system/get_common_config')

/** Caches that the server wants flushed, each with the time of its last change. */
export const getCacheTime = () => http.get<CacheFlush[]>('/commonapi/index/get_cache_flush_list')

/** The newest app version of a platform. */
export const getAppVersion = (platform: { platform: 1 | 2 | '' }) =>
  http.get<VersionRecord | undefined>('/commonapi/index/get_app_version', platform)

/** The extensions that the back-end has switched on. */
export const getEmpower = () => http.get<string[]>('/commonapi/index/getExtendsOpenList')

/** Whether a first registration leads through the channel guide and the recommended users. */
export const getChannelInitConfig = () =>
  http.post<
    Record<
      'channel_edit_page_open' | 'channel_first_page_can_jump' | 'channel_first_page_open' | 'recommend_at',
      Flag
    >
  >('/drapi/Channel/config')

/** Counts a new user, or one who is back today. */
export const postFirstUser = ({ platform, user_type }: { platform: string; user_type: 'new' | 'active' }) =>
  http.post('/commonapi/system/firstUser', { platform, user_type })

/** Reports how many screens were viewed. */
export const postViewCount = ({ platform, num }: { platform: string; num: number }) =>
  http.post('/commonapi/system/viewCount', { platform, num })

/** Counts a change of screen. */
export const visitViewCount = ({ type }: { type: string }) =>
  http.post('/commonapi/system/visitViewCount', { type })

/** Counts an arrival through a tracked link. */
export const censusClick = ({ id }: { id: Id }) => http.post('/commonapi/system/censusClick', { id })

/** The splash advertisement. */
export const getOpenAdv = () => http.get<OpenAdv>('drapi/adv/get_open_adv')

/** The advertisements laid over the home tab. */
export const getOpenList = ({ platform, is_first }: { platform: string; is_first?: 1 }) =>
  http.post<Interstitial[]>('drapi/adv/get_open_list', { platform, is_first })

/** Units of the advertising service. */
export const getUniAdList = () => http.get<{ data?: AdUnit[] }>('/drapi/user/getUniAdList')

/** Units for mini programs. */
export const getRoutineAdList = () => http.get<AdUnit[]>('/drapi/weixin/get_routine_ad_list')

/** Settings of the advertisements between feed items. */
export const getInfomationAdConfig = () => http.get<object>('/drapi/weixin/get_infomation_ad_config')

/** The signed-in user's record. */
export const getUserInfo = () => http.get<User>('/drapi/user/infoGet')

/** What the signed-in user may do. */
export const getUserPower = () => http.get<{ power?: UserPower }>('drapi/user/get_user_power')

/** The user's own invitation code. */
export const inviteCode = () => http.post<{ code: string }>('/drapi/user/getInviteCode')

/** Records who invited the signed-in user. */
export const weiXinInvite = ({ type, invite_code }: { type: number; invite_code: string }) =>
  http.post('/drapi/user/WeixinInvite', { type, invite_code })

/** Ties this device's push client to the signed-in user. */
export const bindClientId = ({ cid }: { cid: string }) =>
  http.post('/commonapi/app_message/bind_user_cid', { cid })

/** The phone, e-mail and WeChat accounts bound to the user. */
export const getBindAccount = () => http.post<BoundAccounts>('/drapi/user/UserBindInfo')

/** What a sign-in through another service still lacks. All later requests carry the bare headers. */
export function isBindMobilePhone() {
  writeStored('bareHeaders', true)
  return http.get<BindingState>('/drapi/common/is_mobile')
}

/** The message centre's counters. */
export const getIndexMessageInfo = () => http.get<MessageSummary>('/drapi/Commessage/message_index')

/** Messages to slide in over the screen. Every screen asks for them, so that this must send no visitor to sign in. */
export const getMessageList = () => api.get<PopupMessage[]>('/drapi/Commessage/popupList', {}, { msg: false })

/** Forums that the user may post to. */
export const getForumSelectList = () => http.get<{ list: Section[] }>('/drapi/com/forumSend')

/** Durations and reasons of bans. */
export const getBanTimeAndReason = () =>
  http.get<{ reason: BanReason[]; time: BanTime[] }>('/drapi/com/ProhibitType')

/** The membership settings. */
export const getMemberSetting = () => http.get<object>('/drapi/membership/get_membership_setting')
