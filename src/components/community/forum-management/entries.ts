import { isFromElsewhere, isOwnPost } from '@/components/community/post-list-item/post-view'
import { isAnonymous } from '@/components/people/drel-user/author'
import type { ShareEntry } from '@/components/common/share-panel/share-entry'
import { getStaticFilePath } from '@/composables/pictures'
import { ShareType } from '@/composables/share'
import { accent, accentSoft } from '@/styles/accents'
import type { PublishingRights } from '@/types/composer'
import type { Feature } from '@/types/config'
import type { AdminRoles } from '@/types/moderation'
import { PostKind, type CommentSetting, type Post } from '@/types/post'
import type { User, UserPower } from '@/types/user'
import { isOn } from '@/util/flag'
import { mayModerate } from '@/util/forum'
import { route } from '@/util/navigation'
import { isPinned } from './post-marks'

// What can be done to a post, worked out from the post and from what its viewer may do.

export interface Situation {
  post: Post
  viewer: Partial<User>
  power: UserPower
  /** what the viewer is in the post's forum */
  roles: AdminRoles
  /** what the site grants to who writes */
  rights: Partial<PublishingRights>
  has: (feature: Feature) => boolean
}

interface Tile {
  text: string
  newIcon?: ShareEntry['newIcon']
  turned?: true
  /** the picture that stands for a service */
  logo?: string
  /** how it looks once it is done */
  done?: { text: string; picture: string }
}

const tiles = {
  pin: {
    text: '置顶',
    newIcon: 'fluent--pin-24-filled',
    done: { text: '已置顶', picture: 'pin-24-filled.svg' },
  },
  essence: {
    text: '加精',
    newIcon: 'fluent--ribbon-star-24-filled',
    done: { text: '已加精', picture: 'ribbon-star-24-filled.png' },
  },
  reward: { text: '积分奖励', newIcon: 'fluent--coin-stack-24-filled' },
  rewrite: { text: '编辑', newIcon: 'fluent--pen-24-filled' },
  dismiss: { text: '删除', newIcon: 'fluent--delete-24-filled' },
  light: {
    text: '标题加粗',
    newIcon: 'fluent--text-field-24-filled',
    done: { text: '已加粗', picture: 'text-field-24-filled.svg' },
  },
  ban: { text: '禁言', newIcon: 'fluent--megaphone-off-24-filled' },
  settings: { text: '评论设置', newIcon: 'fluent--chat-24-filled' },
  move: { text: '移帖', newIcon: 'fluent--arrow-swap-24-filled' },

  collect: {
    text: '收藏',
    newIcon: 'fluent--star-24-filled',
    done: { text: '已收藏', picture: 'image-sparkle-24-filled.svg' },
  },
  edit: { text: '编辑', newIcon: 'fluent--pen-24-filled' },
  remove: { text: '删除', newIcon: 'fluent--delete-24-filled' },
  report: { text: '举报', newIcon: 'fluent--warning-24-filled' },
  recommend: { text: '频道推荐', newIcon: 'fluent--grid-24-filled' },
  home: { text: '返回首页', newIcon: 'fluent--home-24-filled' },
  invite: { text: '邀请回答', newIcon: 'fluent--person-add-24-filled' },
  onlookers: { text: '围观设置', newIcon: 'fluent--people-settings-24-filled' },
  profile: {
    text: '置顶主页',
    newIcon: 'fluent--pin-24-filled',
    done: { text: '已置顶', picture: 'pin-24-filled.svg' },
  },

  chat: { text: '微信好友', logo: 'weixin-share.png' },
  moments: { text: '朋友圈', logo: 'weixin-friend.png' },
  poster: { text: '生成海报', newIcon: 'fluent--image-split-24-filled', turned: true },
} satisfies Record<string, Tile>
export type Deed = keyof typeof tiles

interface ManagementEntry extends ShareEntry {
  deed: Deed
}

const picture = (name: string) => getStaticFilePath(`mix-mall/${name}`)

function entry(deed: Deed, isDone: boolean): ManagementEntry {
  const { text, newIcon, logo, turned, done }: Tile = tiles[deed]
  if (!isDone || !done) return { deed, text, newIcon, turned, icon: logo && picture(logo) }
  return {
    deed,
    text: done.text,
    icon: picture(done.picture),
    small: true,
    textColor: accent,
    bgColor: accentSoft,
  }
}

export const shares: Partial<Record<Deed, ShareType>> = {
  chat: ShareType.chat,
  moments: ShareType.moments,
  poster: ShareType.poster,
}

const ofQuestion = (name: string) => (post?: Post) => route(`/packageB/publish/${name}`, { fid: post?.id })

/** What opens another screen, and which. */
export const screens: Partial<Record<Deed, (post?: Post) => string>> = {
  home: () => '/pages/index/index',
  recommend: (post) => route('/packageA/channel/recommend', { id: post?.id }),
  invite: ofQuestion('post-invite'),
  onlookers: ofQuestion('post-circusee'),
}

/** Whether it is offered, and whether it is done already. */
type Offer = [deed: Deed, offered: unknown, isDone?: boolean]
const row = (...offers: Offer[]) =>
  offers.filter(([, offered]) => offered).map(([deed, , isDone]) => entry(deed, !!isDone))

const isQuestion = ({ type }: Post) => Number(type) === PostKind.question
const isVideo = ({ type }: Post) => Number(type) === PostKind.video

function mayRewrite({ post, viewer, power, has }: Situation) {
  const { content_pay, file_pay, picture_pay } = post.pay_set ?? {}
  // What somebody sells is changed by them alone.
  if ([content_pay, file_pay, picture_pay].some(isOn)) return isOwnPost(post, viewer)
  if (isQuestion(post) && isOn(post.answer?.can_edit)) return true
  return (
    !isVideo(post) &&
    !isFromElsewhere(post) &&
    Number(post.question?.status) !== 1 &&
    isOn(power.edit_my_thread) &&
    isOn(power.edit_thread) &&
    has('drapi_send')
  )
}

/** Authors delete their posts without giving a reason. */
const mayDismiss = ({ post, viewer, power, has }: Situation) =>
  isQuestion(post) || (has('drapi_send') && isOn(power.delete_thread) && !isOwnPost(post, viewer))

const mayEdit = ({ post, power, has }: Situation) =>
  !isFromElsewhere(post) &&
  !isVideo(post) &&
  isOn(power.edit_my_thread) &&
  has('drapi_send') &&
  !(isQuestion(post) && post.answer && !isOn(post.answer.can_edit))

const maySetComments = ({ post, rights }: Situation) =>
  (isOn(rights.close_comment) || isOn(rights.nameless_comment)) &&
  (post.showIsCloseComment || post.showNameless) &&
  !isQuestion(post)

const forModerators = (situation: Situation) => {
  const { post, power, has } = situation
  return row(
    ['pin', true, isPinned(post)],
    ['essence', isOn(power.add_digest), isOn(post.is_essence)],
    ['reward', true],
    ['rewrite', mayRewrite(situation)],
    ['dismiss', mayDismiss(situation)],
    ['light', isOn(power.height_line), isOn(post.high_light)],
    ['ban', !isAnonymous(post) && has('drapi_estoppel')],
    ['settings', maySetComments(situation)],
    ['move', true],
  )
}

const forEverybody = (situation: Situation) => {
  const { post, viewer, roles, has } = situation
  const own = isOwnPost(post, viewer)
  const asks = isQuestion(post)
  return row(
    ['collect', true, isOn(post.is_collect)],
    ['edit', own && mayEdit(situation)],
    ['remove', own && (asks ? isOn(post.answer?.can_delete) : has('drapi_send'))],
    ['report', !own && Number(post.type) !== PostKind.questionnaire && has('drapi_report')],
    ['recommend', mayModerate(roles) || Number(roles.channel_admin) === 1],
    ['home', true],
    ['settings', own && maySetComments(situation)],
    ['invite', asks && isOn(post.answer?.can_invite_answer)],
    ['onlookers', own && asks && isOn(post.answer?.can_set_look)],
    ['profile', own, Number(post.personal_top) === 1],
  )
}

const sharing = (drawsPoster: boolean) => row(['chat', true], ['moments', true], ['poster', drawsPoster])

export const hasPoster = ({ type }: Post) =>
  [PostKind.post, PostKind.video, PostKind.question].includes(Number(type))

/** The rows of the sheet. Only some of its screens draw posters. */
export const rowsOf = (situation: Situation, drawsPosters = false) =>
  [
    mayModerate(situation.roles) ? forModerators(situation) : [],
    forEverybody(situation),
    sharing(drawsPosters && hasPoster(situation.post)),
  ].filter(({ length }) => length)

export const activityRows = (isCollected: boolean) => [
  row(['collect', true, isCollected], ['home', true]),
  sharing(false),
]

export interface CommentSwitch {
  text: string
  field: CommentSetting
  on: boolean
}

/** How the comments on a post can be set: opened or closed and, while they are open, written without a name. */
export function commentSwitches({ post, rights, has }: Situation): CommentSwitch[] {
  const isOpen = Number(post.is_close_comment) === 1
  const takesNameless = Number(post.is_support_reply_nameless) === 1
  const mayNameless =
    isOpen &&
    has('nameless_name') &&
    isOn(rights.nameless_comment) &&
    Number(rights.nameless_comment_dominate) !== 1
  const switches: [CommentSetting, unknown, boolean, string][] = [
    ['is_close_comment', isOn(rights.close_comment) && post.showIsCloseComment, isOpen, '所有评论'],
    ['is_support_reply_nameless', mayNameless && post.showNameless, takesNameless, '匿名评论'],
  ]
  return switches
    .filter(([, offered]) => offered)
    .map(([field, , isSet, what]) => ({ field, on: !isSet, text: `${isSet ? '关闭' : '开启'}${what}` }))
}
