import type { AdUnit, Interstitial, OpenAdv } from '@/types/ad'
import type { Id } from '@/types/common'
import type {
  AttachedGoods,
  ChosenVideo,
  EditContent,
  ForumChoice,
  Reward,
  VideoContent,
  WeiboContent,
} from '@/types/composer'
import type { SentConfig } from '@/types/config'
import type { Section } from '@/types/forum'
import type { PopupMessage } from '@/types/message'
import type { Post } from '@/types/post'
import type { School, WorkUnit } from '@/types/profile'
import type { SignIn, User, UserPower } from '@/types/user'
import { read } from '@/util/storage'

/** What outlives a single screen. */
export interface RootState {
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
  accountBindInfo: { phone: string; wechat: string; email?: string }
  /** a sign-in through another service that waits for its binding check */
  temporaryLoginStatus: SignIn | ''

  selectedForum: ForumChoice
  selectedForum2: ForumChoice
  selectedForum6: ForumChoice
  /** where a post is moved to; `tid` is the post */
  moveForum: Pick<ForumChoice, 'fid' | 'fname' | 'tid'>
  selectedReward: Reward
  editContent: EditContent
  weiboEditContent: WeiboContent
  videoContent: VideoContent
  shareGoodsList: AttachedGoods[]
  shareGoodsListBook: AttachedGoods[]
  /** the user's own post that a composer edits */
  reEditMyPost: Post | ''
  publishImages: string[]
  publishJweixin: object
  /** a film for the video composer that opens next */
  publishVideo?: ChosenVideo
  publishVideoRes: unknown
  /** forums that the user may post to */
  sectionList: Section[]
  /** a short pulse that closes the open list of drafts */
  closeDraft: boolean

  openAdv: OpenAdv
  tableOpenList: { data?: Interstitial | never[]; is_show?: boolean; msg?: 'error' }
  uniAdList: AdUnit[]
  RoutineAdList: AdUnit[]
  InfomationAdConfig: object

  /** the common configuration exactly as sent */
  basicConfig: SentConfig
  MembershipSetting: unknown
  empowerList: string[]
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
  /** the app was opened to show a post: no splash advertisement then */
  isJumpPost: boolean
  rank: { currentTabIndex: { title_id: Id } }

  cartNumber: number
  goodsCount: number

  /** targets of group-robot messages */
  messageChooseChannelId: Id[]
  messageChooseChannelTitle: string[]
  messageChooseForumId: Id[]
  messageChooseForumTitle: string[]

  /** what the user has just chosen as their school and work unit */
  schoolAdd: { list: Partial<School> }
  unitAdd: { list: Partial<WorkUnit> }
  userImage: unknown[]
  /** page-cache entries that are never evicted */
  whiteList: string[]
}

export const blank = {
  forum: (): ForumChoice => ({ fid: '', fname: '', tid: '', tname: '', anonymous: false }),
  moveForum: () => ({ fid: '', fname: '', tid: '' }),
  reward: (): Reward => ({ list: [], score: '', name: '', id: '' }),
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
    shareCode: read('inviteCode') ?? '',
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
    accountBindInfo: { phone: '', wechat: '' },
    temporaryLoginStatus: '',

    selectedForum: blank.forum(),
    selectedForum2: blank.forum(),
    selectedForum6: blank.forum(),
    moveForum: blank.moveForum(),
    selectedReward: { ...blank.reward(), list: '' },
    editContent: blank.editContent(),
    weiboEditContent: { ...blank.weibo(), topicNameArr: '' },
    videoContent: blank.video(),
    shareGoodsList: [],
    shareGoodsListBook: [],
    reEditMyPost: '',
    publishImages: [],
    publishJweixin: {},
    publishVideo: undefined,
    publishVideoRes: undefined,
    sectionList: [],
    closeDraft: false,

    indexTopVideoInfo: {},
    recommendDataList: [],

    cartNumber: 0,
    goodsCount: 0,

    messageChooseChannelId: [],
    messageChooseChannelTitle: [],
    messageChooseForumId: [],
    messageChooseForumTitle: [],

    schoolAdd: blank.list(),
    unitAdd: blank.list(),
    userImage: [],
  }) satisfies Partial<RootState>

export const rootState = (): RootState => ({
  ...userState(),

  openAdv: {},
  tableOpenList: { data: [], is_show: false },
  uniAdList: [],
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
  platform: '',
  viewNum: 0,
  filterGrayscale: '',

  videoUniqueStr: '',
  isJumpPost: false,
  rank: { currentTabIndex: { title_id: '' } },
  whiteList: [],
})
