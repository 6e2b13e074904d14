import type { DraftKind, PaidKind } from '@/types/composer'
import type { Community, Config } from '@/types/config'
import type { Id } from '@/types/common'

export type ComposerKind = 'post' | 'weibo' | 'video'

/** What tells one kind of content from another while it is written. */
export interface Kind {
  /** by this number the choosers of forums, and the author's card, know it */
  type: 1 | 2 | 6
  /** by this one the user's rights */
  t_type: 1 | 2 | 3
  slot: ForumSlot
  draft: Extract<DraftKind, ComposerKind>
  url: string
  /** holds the site's word for it */
  word: keyof Pick<Community, 'com_thread_name' | 'weibo_name' | 'video_name'>

  /** how long it may be */
  titleLimit?: keyof Pick<Config, 'forum_num_limit' | 'video_title'>
  needsTitle?: boolean
  textLimit: keyof Pick<Config, 'forum_content_limit' | 'weibo_content_limit' | 'video_content'>
  textHint: string
  /** the text can hold formats and pictures, where the site has that */
  rich?: boolean
  /** a name between two "#" becomes its topic */
  typesTopics?: boolean

  cover?: boolean
  pictures?: boolean
  video?: boolean
  /** a recording can go with it; "hidden": the composer doesn't show it */
  voice?: 'shown' | 'hidden'

  settings: {
    url: string
    opens: 'publishConfig' | 'weiboConfig' | 'videoConfig'
    closes: 'newPublishConfig' | 'newWeiboConfig' | 'newVideoConfig'
    paid: PaidKind
    /** stands where there is a price, but nothing that costs it */
    priceAlone: '未完成设置' | '未设置'
    /** a published one stays as anonymous as it is */
    keepsAnonymity?: boolean
  }

  send: '发 布' | '发布'
  /** the next screen shows what the back-end said */
  tellsAnswer?: boolean
}

/** Where the store keeps the forum that was chosen for a kind. */
export type ForumSlot = 'selectedForum' | 'selectedForum2' | 'selectedForum6'

export const kinds: Record<ComposerKind, Kind> = {
  post: {
    type: 1,
    t_type: 1,
    slot: 'selectedForum',
    draft: 'post',
    url: '/user/publish/publish',
    word: 'com_thread_name',
    titleLimit: 'forum_num_limit',
    textLimit: 'forum_content_limit',
    textHint: '请输入正文',
    rich: true,
    cover: true,
    voice: 'shown',
    settings: {
      url: '/user/publish/publish-setting',
      opens: 'publishConfig',
      closes: 'newPublishConfig',
      paid: 'publish',
      priceAlone: '未完成设置',
      keepsAnonymity: true,
    },
    send: '发 布',
  },
  weibo: {
    type: 2,
    t_type: 2,
    slot: 'selectedForum2',
    draft: 'weibo',
    url: '/user/publish/weibo',
    word: 'weibo_name',
    textLimit: 'weibo_content_limit',
    textHint: '分享这一刻的想法',
    typesTopics: true,
    pictures: true,
    voice: 'hidden',
    settings: {
      url: '/user/publish/weibo-setting',
      opens: 'weiboConfig',
      closes: 'newWeiboConfig',
      paid: 'weibo',
      priceAlone: '未设置',
    },
    send: '发 布',
    tellsAnswer: true,
  },
  video: {
    type: 6,
    t_type: 3,
    slot: 'selectedForum6',
    draft: 'video',
    url: '/user/publish/video',
    word: 'video_name',
    titleLimit: 'video_title',
    needsTitle: true,
    textLimit: 'video_content',
    textHint: '请输入简介',
    typesTopics: true,
    video: true,
    settings: {
      url: '/user/publish/video-setting',
      opens: 'videoConfig',
      closes: 'newVideoConfig',
      paid: 'video',
      priceAlone: '未设置',
      keepsAnonymity: true,
    },
    send: '发布',
    tellsAnswer: true,
  },
}

/** Where the forum of a kind is kept; questions and questionnaires share the place of short posts. */
export const slotOf = (type: Id): ForumSlot =>
  Object.values(kinds).find((kind) => kind.type === Number(type))?.slot ?? 'selectedForum2'
