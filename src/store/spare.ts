import { loginPage } from '@/appConstants'
import type { AdUnit } from '@/types/ad'
import type { EditContent, VideoContent, WeiboContent } from '@/types/composer'
import type { Id } from '@/types/common'
import type { SentConfig } from '@/types/config'
import api from '@/util/api'
import { needsSignIn } from '@/util/envelope'
import {
  getAppBasicConfig,
  getInfomationAdConfig,
  getMemberSetting,
  getRoutineAdList,
} from '@/util/http/core'
import { openInPlace } from '@/util/navigation'
import { givenFields } from '@/util/transport'
import { plainSetters } from './setters'
import type { RootState } from './state'

// State that no screen reads, and ways to set state that no screen takes. It stays by name, since code that others
// add to the app may rely on it. Who begins to use a part of it moves that part to its area.

export interface SpareState {
  editContent: EditContent
  weiboEditContent: WeiboContent
  videoContent: VideoContent
  publishJweixin: object
  publishVideoRes: unknown
  userImage: unknown[]
  /** targets of group-robot messages */
  messageChooseChannelId: Id[]
  messageChooseChannelTitle: string[]
  messageChooseForumId: Id[]
  messageChooseForumTitle: string[]
  RoutineAdList: AdUnit[]
  InfomationAdConfig: object
  /** the common configuration exactly as sent */
  basicConfig: SentConfig
  MembershipSetting: unknown
  empowerList: string[]
}

const blank = {
  editContent: (): EditContent => ({
    editId: 0,
    title: '',
    content: '',
    imgList: [],
    pathList: [],
    voice: null,
  }),
  weibo: (): WeiboContent => ({
    content: '',
    oid: '',
    topicName: '',
    topicNameArr: [],
    imgList: [],
    pathList: [],
  }),
  video: (): VideoContent => ({
    title: '',
    content: '',
    video_id: '',
    video_cover: '',
    video_blob: '',
    video_url: '',
  }),
}

const noTargets = (): Pick<SpareState, `messageChoose${'Channel' | 'Forum'}${'Id' | 'Title'}`> => ({
  messageChooseChannelId: [],
  messageChooseChannelTitle: [],
  messageChooseForumId: [],
  messageChooseForumTitle: [],
})

/** A sign-out leaves it blank. */
export const spareOfUser = () => ({
  ...noTargets(),
  editContent: blank.editContent(),
  weiboEditContent: { ...blank.weibo(), topicNameArr: '' },
  videoContent: blank.video(),
  publishJweixin: {},
  publishVideoRes: undefined,
  userImage: [],
})

export const spareState = () => ({
  RoutineAdList: [],
  InfomationAdConfig: {},
  basicConfig: {},
  MembershipSetting: '',
  empowerList: [
    'drapi_base',
    'drapi_video',
    'drapi_share_goods',
    'drapi_forum_power',
    'drapi_send',
    'drapi_comforum',
    'drapi_rank',
    'drapi_topic',
    'ebapi_store',
    'ebapi_ump',
    'ebapi_seckill',
    'ebapi_distribution',
    'knowledge',
    'knowledge_distribution',
    'common',
    'user_invite_rewards',
    'task_system',
    'attestation',
    'shop',
    'user_power',
    'message',
    'user_vest',
    'seo',
    'website_connect',
    'right_copy',
    'drapi_report',
    'drapi_estoppel',
    'nameless_name',
  ],
})

const fields = {
  setInviteCode: 'shareCode',
  setUserPower: 'userPower',
  setUserImage: 'userImage',
  setAllSections: 'sectionList',
  setEmpowerList: 'empowerList',
  setCartNumber: 'cartNumber',
  setGoodsNum: 'goodsCount',
  AppBasicConfig: 'basicConfig',
  AppMembershipSetting: 'MembershipSetting',
  AddOpenAdv: 'openAdv',
  AddTableOpenList: 'tableOpenList',
  AddUniAdList: 'uniAdList',
  AddRoutineAdList: 'RoutineAdList',
  AddInfomationAdConfig: 'InfomationAdConfig',
  updatePublishImgWeixin: 'publishJweixin',
  updatePublishVideoRes: 'publishVideoRes',
} as const

function toggle<T>(list: T[], value: T) {
  const index = list.indexOf(value)
  if (index < 0) list.push(value)
  else list.splice(index, 1)
}

export const spare = (state: RootState) => ({
  ...plainSetters(state, fields),

  updateEditContent(content: Partial<EditContent> = {}) {
    state.editContent = { ...blank.editContent(), ...givenFields(content) }
  },
  updateWeiboEditContent(content: Partial<WeiboContent> = {}) {
    state.weiboEditContent = { ...blank.weibo(), ...givenFields(content) }
  },
  updateVideoContent(content: Partial<VideoContent> = {}) {
    state.videoContent = { ...blank.video(), ...givenFields(content) }
  },
  clearMessageChoose: () => Object.assign(state, noTargets()),
  updateChooseForumlId: (id: RootState['messageChooseForumId'][number]) =>
    toggle(state.messageChooseForumId, id),
  updateChooseForumTitle: (title: string) => toggle(state.messageChooseForumTitle, title),
  updateChooseChannelId: (id: RootState['messageChooseChannelId'][number]) =>
    toggle(state.messageChooseChannelId, id),
  updateChooseChannelTitle: (title: string) => toggle(state.messageChooseChannelTitle, title),

  async getRoutineAd() {
    const { msg, data } = (await getRoutineAdList()).data
    state.RoutineAdList = (msg === 'ok' && data) || []
  },

  async getInfomationAd() {
    const { msg, data } = (await getInfomationAdConfig()).data
    if (msg === 'ok' && data) state.InfomationAdConfig = data
  },

  /** Fetches the settings as sent; sends visitors to sign in where the site shows them nothing. */
  async getInfoConfig() {
    const { data } = (await getAppBasicConfig()).data
    state.basicConfig = data
    if (Number(data.tourist_visit ?? 1) !== 0) return
    const user = await api.post('/drapi/user/infoGet')
    if (needsSignIn(user)) await openInPlace(loginPage, true)
  },

  async getMembershipSetting() {
    const { code, msg, data } = (await getMemberSetting()).data
    state.MembershipSetting = Number(code) === 200 && msg === 'ok' ? data : {}
  },
})
