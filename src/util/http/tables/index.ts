import type { PostsOf } from '../forums'
import http from '../interface'
import { getReportReason } from '../reports'
import type { ReceivedCode, ServiceSignIn } from '@/types/account'
import type { CommentPage, NewComment } from '@/types/comment'
import type { Flag, Id, LimitPage, RowPage } from '@/types/common'
import type { ForumGroup, Section } from '@/types/forum'
import type { FollowMessage } from '@/types/message'
import type { Report } from '@/types/moderation'
import type { WalletPayment } from '@/types/payment'
import type { Post } from '@/types/post'

export {
  applyCancellation,
  cancelBind,
  changePassword,
  checkVerify,
  checkVerifyBind,
  checkVerifyBindDel,
  ddBindAccount,
  forgetPassword,
  getEmailSends,
  getLoginInfo,
  getVerifyCodeBind,
  iosBindAccount,
  iosBindPhone,
  iosQuickVerify,
  isForgotten,
  passcheck,
  unbindOtherLogin,
  wechatBindDel,
  wechatBindPhone,
} from '../account'
export {
  activityPostAdd,
  activityThreadReply,
  checkCode,
  checkEvent,
  collect,
  getCheckCode,
  getCheckList,
  getCheckNum,
  getEnrollInfo,
  getEvent,
  getEventCateList,
  getEventList,
  getForumEvent,
  inspectCode,
  isMyCheck,
  myCheck,
  myEvent,
  signUp,
  signUpForm,
  sureCheckCode,
} from '../activities'
export { clickCensus, getAdvertisingSpace } from '../ads'
export {
  buyColumn,
  cancelColumnOrder,
  clearShelf,
  collectColumn,
  commentChapter,
  countShelf,
  createColumnOrder,
  deliverColumns,
  dropCollectedColumn,
  getBoughtColumns,
  getChapter,
  getChapterComments,
  getChapterContent,
  getClassColumns,
  getCollectedColumns,
  getColumn,
  getColumnClasses,
  getColumnCouponsFor,
  getColumnOrder,
  getColumnOrders,
  getMemberColumn,
  getRecommendedColumns,
  getShelf,
  getShelfBought,
  getSingle,
  getUserBuyBookGoods,
  hasSubscribed,
  likeChapterComment,
  payNothing,
  previewColumnOrder,
  putOnShelf,
  removeFromShelf,
  searchColumns,
  takeFreeColumn,
} from '../columns'
export {
  bindClientId,
  censusClick,
  getAppBasicConfig,
  getAppVersion,
  getBanTimeAndReason,
  getBindAccount,
  getCacheTime,
  getChannelInitConfig,
  getEmpower,
  getForumSelectList,
  getIndexMessageInfo,
  getInfomationAdConfig,
  getMemberSetting,
  getMessageList,
  getOpenAdv,
  getOpenList,
  getRoutineAdList,
  getUniAdList,
  getUserInfo,
  getUserPower,
  inviteCode,
  isBindMobilePhone,
  postFirstUser,
  postViewCount,
  visitViewCount,
  weiXinInvite,
} from '../core'
export {
  GetforumInfo,
  forumconfirmorder,
  forumcreateorder,
  getBlockPower,
  getEssence,
  getForumClassList,
  getForumDetail,
  getForumListTwo,
  getForumPostList,
  getIsNoForumUser as getisnoforumuser,
  joinBlock,
  joinExitForum,
} from '../forums'
export { article, faq, faqList, getCompany, getOneAgreement, getProtocolText, getUserProtocol } from '../help'
export { clickNav, getIndexNavBar, getIndexTop, getindexPostList, indexInfo } from '../home'
export { getInviteCodeUser, getInviteReward, inviteMessage, inviteRecord } from '../invitations'
export { getLiveList, getLiveReplayList, getLiveShare } from '../live'
export { deleteFavorite, deleteViews, getFavorite, getHistory, getMemberProduct, getebapiNum } from '../mall'
export { createUploadVideo, getImageColor, getVideoSignature } from '../media'
export {
  confirmOrder,
  createOrder,
  getMemberAgreement,
  getMembershipHistory,
  getMembershipItem,
  getMembershipRight,
} from '../membership'
export {
  createChat,
  getAtMyMessage,
  getCommentMessage,
  getMessageNotice,
  getNewDynamic,
  getNewFollow,
  getNewMessage,
  getNotifyMessage,
  getOfficialMessage,
  getOpenId,
  getSupportMessage,
  readAllMessage,
  setReadOne,
  setUserPopup,
} from '../messages'
export {
  forumAdminApply,
  forumAdminApplyList,
  forumAdminList,
  forumAdminMemberList,
  forumInfoAdmin,
  forumManagement,
  getBanUserList,
  getDelateReason,
  getMemberListSearchResult,
  getforumadminscoreloglist,
  getuserhavescore,
  isForumAdmin,
  myForumAdminList,
  prohibit,
  relieveProhibit,
  reviewForumAdmin,
  reviewForumMember,
  reviewPostContentList,
  reviewThreadContentApply,
} from '../moderation'
export { getPayment, rechargeToken, sendReceipt, topupTokens, withdrawToWallet } from '../payments'
export {
  createExchange,
  getExchange,
  getExchanges,
  getPointsColumnList,
  getPointsGoodsDetail,
  getPointsGoodsList,
  previewExchange,
} from '../points-mall'
export {
  addViewOne,
  commentSectionOpenClose,
  deletePostApi,
  draftDelete,
  getDraftDetail,
  getThreadInfo,
  getThreadInfoDraft,
  getThreadRecommend,
  threadInfoCommentPower,
} from '../posts'
export {
  blackList,
  editUserCardInfo,
  getBlackList,
  getMyCollectList,
  getMyFans,
  getMyFollowList,
  getMyFollowTopic,
  getMyJoinForum,
  getMyPostList,
  getMySendTopic,
  getRecommendedUserList,
  getUserCardInfo,
  get_assign_user_data,
  get_user_department,
  isUserProhibit,
  perfectUserInfo,
  searchFollowUserList,
  updateUserFollow,
  uploadAvatar,
} from '../profile'
export {
  applySell,
  canCashOut,
  cashOut,
  cashOutList,
  doCashOut,
  getAgreement,
  getCommissionOrders,
  getPromotionInfo,
  howToSeller,
  incomeStatement,
  myGroup,
  myIncome,
  sellerColumnGoodsList,
  sellerGoodsList,
  shareHaiBao,
} from '../promotion'
export { getUserBuyGoods, getUserComSitePower, sendNormalPost } from '../publishing'
export {
  addProblem,
  addQuestionnaire,
  answerProblem,
  deleteAnswerQuestion,
  deleteProblem,
  deleteQuestionnaire,
  getAnswerList,
  getCensus,
  getDepartUid,
  getProblemDetail,
  getProblemList,
  getQuestionnaireCensus,
  getQuestionnaireDetail,
  getUserScore,
  moveProblem,
  sendNormalQuestion,
  sendRemind,
  setQuestionnaire,
} from '../questions'
export { rankForumList, rankIndexList, rankSearchList, rankTopicList, rankUserList } from '../rankings'
export { delCollect, doCollect, doSupport } from '../reactions'
export { conversionSecretKey, conversionSecretKeyRecord } from '../recharge-cards'
export { deleteComment, getPostReply, getThreadReply, getThreadReplyByPost, top_post } from '../replies'
export { getReportReason, reportComment, reportForum, reportUser } from '../reports'
export { getHotSearchTags, getSearchResult, getSearchResultDrel, getSearchResultForum } from '../search'
export {
  appWechatLogin,
  dingdingLogin,
  getEmailSend,
  getVerifyCode,
  iosLogin,
  passwordLogin,
  quickCheckVerify,
  quickLogin,
  quickRegister,
  userWebsiteAutoLogin,
} from '../sign-in'
export { postShareCount } from '../system'
export {
  getMyScore,
  getMyScoreLog,
  getRenWuNav,
  jftype,
  renWu,
  signnow,
  userGrade,
  weekSign,
  zdyflagok,
} from '../tasks'
export {
  followTopic,
  followTopicDel,
  getHotTopicList,
  getSendTopic,
  getTopicClassList,
  getTopicDetailList,
  getTopicList,
  topicDetilInfo,
} from '../topics'

/** Cancels the account. */
export const unbindAccount = ({ phone, quick_verify }: Pick<ReceivedCode, 'phone' | 'quick_verify'>) =>
  http.post('/drapi/user/user_cancellation', { phone, quick_verify })

/** Sends a code to the phone for a DingTalk sign-in. */
export const ddQuickVerify = ({ phone }: { phone: string }) => http.post('/drapi/dingding/verify', { phone })

/** Binds that phone. */
export const ddBindPhone = ({ phone, quick_verify }: Pick<ReceivedCode, 'phone' | 'quick_verify'>) =>
  http.post('/drapi/dingding/bind_phone', { phone, quick_verify })

/** Counts a tap on one that pops up. */
export const clickPopCensus = (id: Id) => http.post('drapi/adv/click_pop_census', { id })

/** What the knowledge tab shows first. */
export const knowledgeIndex = () => http.get('/columnapi/Column_Api/index')

/** The columns of a class. */
export const knowledgeColumn = ({ id, page = 1, limit = 10 }: LimitPage & { id: Id }) =>
  http.get('columnapi/column_api/get_class_list', { id, page, limit })

/** The user's column orders, counted by state. */
export const getUserOrderNum = () => http.get('/columnapi/user_api/get_user_order_num')

/** The first level of forums. */
export const getForumListOne = () =>
  http.get<{ list: ForumGroup[] }>('/drapi/com/forumListOne', {}, { cache: { cacheTime: 600 } })

/** The same in a chosen order. */
export const getForumSortList = ({ fid, type, tid, row, page, order }: PostsOf & { order?: string }) =>
  http.post<{ list: Post[]; count?: number }>('drapi/com/forumPostList', { fid, type, tid, row, page, order })

/** News of a forum. */
export const getNewsList = ({
  fid,
  type,
  tid,
  page = 1,
  limit = 10,
}: LimitPage & { fid?: Id; type?: Id; tid?: Id }) =>
  http.post('/drapi/com/getNewsList', { fid, type, tid, page, limit })

/** One of them. */
export const getNewsDetail = (id: Id) => http.post<Post>('/drapi/com/getNewsdetail', { id })

/** Whether the user may post in a forum. */
export const sendThreadPower = ({ fid }: { fid: Id }) => http.post('/drapi/com/check_send_thread', { fid })

/** The copyright notice. */
export const getCopyRight = () => http.get('/drapi/user/copyRight')

/** What the site says about itself. */
export const aboutUs = () => http.get('/drapi/common/about_us')

/** The user agreement as the community keeps it. */
export const userAgreement = () => http.get('/drapi/common/user_agreement')

/** Announcements. */
export const getAnnounceList = () => http.get('/drapi/com/announce', {}, { cache: { cacheTime: 600 } })

/** The invitation settings. */
export const getInviteSetting = () => http.get('/commonapi/system/getInviteSet')

/** Puts goods into the cart. */
export const setCart = ({
  cartNum,
  productId,
  type,
}: {
  cartNum: number
  productId: Id
  type?: string | number
}) => http.post('/ebapi/auth_api/set_cart', { cartNum, productId, type })

/** A picture as Base64, for posters; its address URI-encoded. */
export const imgToBase = ({ image_src }: { image_src: string }) =>
  http.post<string>('/commonapi/index/imageToBase64', { image_src })

/** Hands over a picture that WeChat's own browser uploaded. */
export const wechatJsSDKUpload = (serverIds: string) =>
  http.post<{ path: string }[]>('/drapi/common/wechatJsSDKUpload', { serverIds })

/** Uploads a recording. */
export const uploadAudio = ({ file }: { file: string }) =>
  http.post('/commonapi/tencent/uploadAudio', { file })

/** Uploads a picture. */
export const uploadPictureApi = (file: string) => http.post('/drapi/common/uploadPicture', { file })

/** Whether Tencent's video service is on. */
export const getTencentVideoSwitch = () =>
  http.get('/commonApi/Index/openTencentVideo', {}, { cache: { cacheTime: 600 } })

/** The app's id there. */
export const getTencentVideoAppId = () =>
  http.get('/commonApi/Index/getTencentVideoAppId', {}, { cache: { cacheTime: 600 } })

/** Limits for uploaded videos. */
export const getVideoUploadSet = () => http.get('/drapi/common/video_info')

/** Whether mini programs show videos. */
export const getMpVideoSwitch = () => http.get('/drapi/common/VideoIsOn')

/** An order of a membership. */
export const getMemberOrder = (id: Id, order_id: Id) =>
  http.get('/drapi/membership/get_member_order', { id, order_id })

/** New followers, as many as the back-end gives unasked. */
export const getInteractiveMessage = () => http.post<FollowMessage[]>('/drapi/Commessage/messageInteraction')

/** Whether messages slide in over the screen. */
export const getUserPopup = () => http.get('/drapi/Commessage/get_user_popup')

/** Pays an order from the wallet. */
export const storePayOrder = (payment: WalletPayment) =>
  http.get<{ status: Flag }>('/payapi/Index/pay_order', payment)

/** Pays for joining a forum. */
export const forumpayorder = ({
  order_id,
  paytype,
  flag,
}: {
  order_id: Id
  paytype: string
  flag?: string
}) => http.post('payapi/index/pay_order', { order_id, paytype, flag })

/** Previews an order. */
export const pointsOrderConfirm = () => http.post('/shopapi/auth_api/confirm_order')

/** Makes an order. */
export const pointsOrderDetail = () => http.post('/shopapi/auth_api/create_order_new')

/** Pays an order. The back-end knows the path with both slashes. */
export const pointsOrderPay = () => http.post('//shopapi/auth_api/pay_order_new')

/** How long a comment may be. */
export const threadPostCount = () => http.get('drapi/com/thread_post_count')

/** The user's drafts. */
export const getDraftList = ({ page, row }: RowPage) =>
  http.post<Post[]>('drapi/com/user_draft', { page, row })

/** Switches recommendations on or off. */
export const setUserRecommendOpen = (open: Flag) => http.post('/drapi/user/setUserRecommendOpen', { open })

/** How promotion is shared. */
export const shareConfig = () => http.get('/shareapi/Index/shareConfig')

/** The user's questionnaires. */
export const getQuestionnaireList = ({ is_draft }: { is_draft: Flag }) =>
  http.post('drapi/question/getQuestionnaireList', { is_draft })

/** The same from an older endpoint. */
export const getThreadReplyInfo = (tid: Id, page?: number, row?: number, sort?: Id, lord?: Flag) =>
  http.post<CommentPage>('/drapi/com/threadReplyInfo', { tid, page, row, sort, lord })

/**
 * Comments on a post, or answers a comment or, with `to_reply_second_id`, one of its replies. Screens take `postAdd` of
 * `replies.ts`, which mentions people and asks for reviews, too.
 */
export const postAdd = ({
  thread_id,
  content,
  to_reply_uid,
  to_reply_id,
  image,
  is_nameless,
  to_reply_second_id,
}: NewComment & { to_reply_second_id?: Id }) =>
  http.post('/drapi/com/postAdd', {
    thread_id,
    content,
    to_reply_uid,
    to_reply_id,
    image,
    is_nameless,
    to_reply_second_id,
  })

export const getReportReasonApi = getReportReason

// The same without the reporter's own words.

type ListedReason = Omit<Report, 'other_reason'>

/** Reports a post. */
export const reportForumApi = ({ to_uid, content, reason }: ListedReason) =>
  http.post('/drapi/com/reportForum', { to_uid, content, reason })

/** Reports a comment. */
export const reportCommentApi = ({ to_uid, content, reason }: ListedReason) =>
  http.post('/drapi/com/reportComment', { to_uid, content, reason })

/** Reports a member, among the comments. */
export const reportUserApi = ({ to_uid, reason }: Omit<ListedReason, 'content'>) =>
  http.post('/drapi/com/reportComment', { to_uid, reason })

/** Whether a phone has an account. */
export const judgeExistUser = (phone: string) => http.post('/drapi/user/existPhone', { phone })

/** Signs in from a WeChat mini program. */
export const miniProgramWechatLogin = ({ code }: { code: string }) =>
  http.post<ServiceSignIn>('/drapi/Weixin/MiniProgram', { code })

/** Where WeChat's own browser signs in; it comes back to `url`. */
export const weChatLogin = ({ url, jumpUrl }: { url: string; jumpUrl?: string }) =>
  http.post<string>('/drapi/Weixin/weChatLogin', { url, jumpUrl })

/** Where a sign-in through enterprise WeChat starts. */
export const qiye_test = ({ code = '' }: { code?: string } = {}) =>
  http.get<string>('drapi/wechat/index', { code })

/** Signs in with an enterprise WeChat code. */
export const wechat_qy = ({ code }: { code: string }) =>
  http.get<ServiceSignIn>('drapi/wechat/back', { code })

/** The same from a mini program. */
export const wechat_qy_mini = ({ code }: { code: string }) =>
  http.get<ServiceSignIn>('drapi/wechat/back_mini', { code })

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

/** Days of check-ins. */
export const signDay = () => http.get('/drapi/user/signday')

/** Grants the points of a video advertisement that was watched to its end. */
export const addRewardAdJifen = (id: Id) => http.post('/drapi/weixin/add_reward_ad_jifen', { id })

/** Forums that the user may post to, as the composers' choosers ask for them. */
export const getForumSend = () => http.post<{ list: Section[] }>('/drapi/com/forumSend')

/** Sends a code to the bound phone. */
export const quickVerify = ({ phone }: { phone: string }) => http.post('/drapi/user/quickVerify', { phone })
