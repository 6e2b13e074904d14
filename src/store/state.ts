import type { AdUnit, Interstitial, OpenAdv } from '@/types/ad'
import type { Id } from '@/types/common'
import type { ChosenVideo, ForumChoice, Reward } from '@/types/composer'
import type { Section } from '@/types/forum'
import type { PopupMessage } from '@/types/message'
import type { Post } from '@/types/post'
import type { School, WorkUnit } from '@/types/profile'
import type { BoundAccounts, SignIn, User, UserPower } from '@/types/user'
import { readStored } from '@/util/storage'
import { spareOfUser, spareState, type SpareState } from './spare'

/** What outlives a single screen. */
export interface RootState extends SpareState {
  /** messages that slide in one after another, and the index of the next */
  messageInfo: PopupMessage[]
  nowMessageIndex: number
  /** a banner is fetching messages */
  messageShow: boolean
  /** unread messages */
  messageCount: number

  hasLogin: boolean
  userInfo: Partial<User>
  token: string
  /** seconds since the epoch */
  token_time: number | string
  /** the user's own invite code, appended to shared links */
  shareCode: string
  userPower: UserPower
  /** what the user has bound; nothing until the back-end has said it */
  accountBindInfo?: Partial<BoundAccounts>
  /** a sign-in through another service that waits for its binding check */
  temporaryLoginStatus: SignIn | ''

  /** for which the next composer opens */
  selectedForum: ForumChoice
  /** where a post is moved to; `tid` is the post */
  moveForum: Pick<ForumChoice, 'fid' | 'fname' | 'tid'>
  /** the user's own post that a composer edits */
  reEditMyPost: Post | ''
  publishImages: string[]
  /** a film for the video composer that opens next */
  publishVideo?: ChosenVideo
  /** forums that the user may post to */
  sectionList: Section[]
  /** a short pulse that closes the open list of drafts */
  closeDraft: boolean

  openAdv: OpenAdv
  tableOpenList: { data?: Interstitial | never[]; is_show?: boolean; msg?: 'error' }
  uniAdList: AdUnit[]

  platform: '' | 'android' | 'ios'
  /** screens shown and not yet reported */
  viewNum: number
  /** style of every screen's root in grey mode */
  filterGrayscale: string

  /** the list video now playing; the others stop when it changes */
  videoUniqueStr: string
  /** what the home tab hands to immersive browsing */
  indexTopVideoInfo: Partial<Post>
  recommendDataList: Post[]
  /** a link is about to open a post: nothing comes before it, nor over the home tab */
  isJumpPost: boolean
  rank: { currentTabIndex: { title_id: Id } }

  cartNumber: number
  goodsCount: number

  /** what the user has just chosen as their school and work unit */
  schoolAdd: { list: Partial<School> }
  unitAdd: { list: Partial<WorkUnit> }
  /** page-cache entries that are never evicted */
  whiteList: string[]
}

export const blank = {
  forum: (): ForumChoice => ({ fid: '', fname: '', tid: '', tname: '', anonymous: false }),
  moveForum: () => ({ fid: '', fname: '', tid: '' }),
  reward: (): Reward => ({ list: [], score: '', name: '', id: '' }),
  list: () => ({ list: {} }),
}

/** What belongs to whoever uses the app: a sign-out leaves it blank. */
export const userState = () =>
  ({
    messageInfo: [],
    nowMessageIndex: 0,
    messageShow: false,
    messageCount: 0,

    hasLogin: false,
    userInfo: {},
    token: '',
    token_time: '',
    shareCode: readStored('inviteCode') ?? '',
    userPower: {
      edit_my_thread: 1,
      height_line: 1,
      add_digest: 1,
      recommend: 1,
      edit_thread: 1,
      delete_thread: 1,
      set_top: 1,
      send_video: 1,
      send_weibo: 1,
      send_thread: 1,
    },
    accountBindInfo: undefined,
    temporaryLoginStatus: '',

    selectedForum: blank.forum(),
    moveForum: blank.moveForum(),
    reEditMyPost: '',
    publishImages: [],
    publishVideo: undefined,
    sectionList: [],
    closeDraft: false,

    indexTopVideoInfo: {},
    recommendDataList: [],

    cartNumber: 0,
    goodsCount: 0,

    schoolAdd: blank.list(),
    unitAdd: blank.list(),
    ...spareOfUser(),
  }) satisfies Partial<RootState>

export const rootState = (): RootState => ({
  ...userState(),

  openAdv: {},
  tableOpenList: { data: [], is_show: false },
  uniAdList: [],

  platform: '',
  viewNum: 0,
  filterGrayscale: '',

  videoUniqueStr: '',
  isJumpPost: false,
  rank: { currentTabIndex: { title_id: '' } },
  whiteList: [],
  ...spareState(),
})
