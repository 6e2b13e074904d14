import type { AllowedSettings, Cover, DraftKind, PaidKind } from '@/types/composer'
import type { Community, Config, QuestionConfig } from '@/types/config'
import { PostKind } from '@/types/post'

export type ComposerKind = 'post' | 'weibo' | 'video' | 'quiz' | 'questionnaire'

/** How long a text may be: a number, or the name of the site's setting that tells it. */
type Limit =
  | number
  | keyof Pick<
      Config,
      'forum_num_limit' | 'forum_content_limit' | 'weibo_content_limit' | 'video_title' | 'video_content'
    >
  | keyof Pick<QuestionConfig, 'drapi_question_num' | 'drapi_question_content_num'>

/** 0: as long as you like */
export function limitOf(limit: Limit, config: Config) {
  if (typeof limit === 'number') return limit
  const isOfQuestions = limit === 'drapi_question_num' || limit === 'drapi_question_content_num'
  return Number(isOfQuestions ? config.questionConfig?.[limit] : config[limit]) || 0
}

/** What tells one kind of content from another while it is written. */
export interface Kind {
  /** by this number the choosers of forums, and the author's card, know it */
  type: 1 | 2 | 6 | 11 | 12
  /** what becomes of it */
  post: PostKind
  /** by this one the user's rights, where there are any to ask for */
  t_type?: 1 | 2 | 3 | 12
  draft: DraftKind
  url: string
  /** holds the site's word for it; others have a name of their own */
  word?: keyof Pick<Community, 'com_thread_name' | 'weibo_name' | 'video_name'>
  names?: { begun: string; edited: string }

  titleLimit?: Limit
  textLimit: Limit
  textHint: string
  /** what can't be left out, and what its writer is told then */
  needs?: Partial<Record<'title' | 'content', string>>
  /** the text can hold formats and pictures, where the site has that */
  rich?: boolean
  /** "given": only the one that it begins with */
  topics?: 'offered' | 'given'
  /** a name between two "#" becomes its topic */
  typesTopics?: boolean

  /** what stands above the text: everything, or pictures, emoji and goods */
  tools?: 'all' | 'few'
  /** as lists show it, where its writer can't decide that */
  cover?: 'any' | Exclude<Cover['mode'], ''>
  pictures?: boolean
  video?: boolean
  /** a recording can go with it; "hidden": the composer doesn't show it */
  voice?: 'shown' | 'hidden'

  settings?: {
    url: string
    /** in the second stack of composers */
    plainUrl?: string
    opens: 'publishConfig' | 'weiboConfig' | 'videoConfig' | 'quizConfig'
    /** nothing else can be set */
    only?: keyof AllowedSettings
    paid?: PaidKind
    /** stands where there is a price, but nothing that costs it */
    priceAlone?: '未完成设置' | '未设置'
    /** a published one stays as anonymous as it is */
    keepsAnonymity?: boolean
  }

  send: '发 布' | '发布' | '下一步'
  /** for one that was published before, where that has another word */
  resend?: '重新发布'
  /** the next screen shows what the back-end said */
  tellsAnswer?: boolean
  /** further screens follow before it is published */
  hasSteps?: boolean
}

export const composerKinds: Record<ComposerKind, Kind> = {
  post: {
    type: 1,
    post: PostKind.post,
    t_type: 1,
    draft: 'post',
    url: '/user/publish/publish',
    word: 'com_thread_name',
    titleLimit: 'forum_num_limit',
    textLimit: 'forum_content_limit',
    textHint: '请输入正文',
    rich: true,
    topics: 'offered',
    tools: 'all',
    cover: 'any',
    voice: 'shown',
    settings: {
      url: '/user/publish/publish-setting',
      opens: 'publishConfig',
      paid: 'publish',
      priceAlone: '未完成设置',
      keepsAnonymity: true,
    },
    send: '发 布',
    resend: '重新发布',
  },
  weibo: {
    type: 2,
    post: PostKind.post,
    t_type: 2,
    draft: 'weibo',
    url: '/user/publish/weibo',
    word: 'weibo_name',
    textLimit: 'weibo_content_limit',
    textHint: '分享这一刻的想法',
    topics: 'offered',
    typesTopics: true,
    tools: 'all',
    pictures: true,
    voice: 'hidden',
    settings: {
      url: '/user/publish/weibo-setting',
      opens: 'weiboConfig',
      paid: 'weibo',
      priceAlone: '未设置',
    },
    send: '发 布',
    resend: '重新发布',
    tellsAnswer: true,
  },
  video: {
    type: 6,
    post: PostKind.video,
    t_type: 3,
    draft: 'video',
    url: '/user/publish/video',
    word: 'video_name',
    titleLimit: 'video_title',
    needs: { title: '请先输入标题' },
    textLimit: 'video_content',
    textHint: '请输入简介',
    topics: 'offered',
    typesTopics: true,
    tools: 'all',
    video: true,
    settings: {
      url: '/user/publish/video-setting',
      opens: 'videoConfig',
      paid: 'video',
      priceAlone: '未设置',
      keepsAnonymity: true,
    },
    send: '发布',
    tellsAnswer: true,
  },
  quiz: {
    type: 12,
    post: PostKind.question,
    t_type: 12,
    draft: 'answer',
    url: '/user/publish/quiz',
    names: { begun: '提问题', edited: '编辑问题' },
    titleLimit: 'drapi_question_num',
    textLimit: 'drapi_question_content_num',
    textHint: '具体描述',
    topics: 'given',
    tools: 'few',
    pictures: true,
    voice: 'shown',
    settings: {
      url: '/user/publish/quiz-setting',
      plainUrl: '/packageB/publish/quiz-more-setting',
      opens: 'quizConfig',
      only: 'allowAnonymous',
    },
    send: '发布',
    tellsAnswer: true,
  },
  questionnaire: {
    type: 11,
    post: PostKind.questionnaire,
    draft: 'question',
    url: '/user/publish/questionnaire/questionnaire',
    names: { begun: '发问卷', edited: '编辑问卷' },
    titleLimit: 20,
    textLimit: 200,
    textHint: '请输入描述',
    needs: { title: '请输入标题', content: '请输入描述内容' },
    cover: 'left_and_right',
    send: '下一步',
    hasSteps: true,
  },
}
