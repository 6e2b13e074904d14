import type { Flag, Id } from './common'
import type { AddedPicture } from './picture'
import type { Attachment, Post, PostGoods, PostKind } from './post'
import type { QuestionnaireSettings } from './question'
import type { User } from './user'

/** A forum and the class in it, as a chooser hands them to a composer. */
export interface ForumChoice {
  fid: Id
  fname: string
  tid: Id
  tname: string
  /** what is posted there may be anonymous, also where the site doesn't allow it everywhere */
  anonymous: boolean
}

/** A member as choosers hand one on; `uid` -1 stands for everybody in a forum. */
export type ChosenMember = Pick<User, 'uid' | 'nickname'> & Partial<User> & { name?: string }

export interface ChosenDepartment {
  id: Id
  dep_name?: string
  name?: string
}

/** People and departments chosen together: whom a post mentions, or who may read it. */
export interface Audience {
  users: ChosenMember[]
  departments: ChosenDepartment[]
}

/** What is being written, with all that goes with it. */
export interface Composition {
  title: string
  /** HTML in a rich body */
  content: string
  cover: Cover
  pictures: AddedPicture[]
  video: ComposedVideo
  voice?: Voice
  files: Attachment[]
  /** id "0": typed in the text */
  topic?: { id: Id; name: string }
  mentions: Audience
  forum: ForumChoice
  goods: AttachedGoods[]
  columns: AttachedGoods[]
  /** what the best answer to a question earns */
  bounty?: Reward
  settings: PostSettings
  paid: PaidSettings
  /** the post that is edited */
  edits?: EditedPost
  draftId?: Id
  questionnaire?: ComposedQuestionnaire
}

/**
 * What is being written, from its first letter until it is published, kept on leaving or given up. Every screen that
 * has a part in it changes this one record, so it doesn't matter how any of them closes.
 */
export interface Waiting {
  written: Composition
  /** its text, from the moment the full-screen editor has it until the composer takes it back */
  text?: string
  /** all that as the draft box last took it */
  kept?: string
  /** the answer to its publishing got lost: it may be out already */
  mayBeOut?: boolean
}

export interface EditedPost {
  id: Id
  author: Id
  type: PostKind
  /** what a question has offered so far */
  bounty?: Pick<Reward, 'id' | 'score'>
}

/** What of a questionnaire lasts through all of its steps. */
interface ComposedQuestionnaire {
  /** once its first step was accepted */
  id?: Id
  /** that step as it was last accepted */
  sent?: string
  settings: QuestionnaireChoices
}

/** The settings that publish a questionnaire. */
export interface QuestionnaireChoices extends Omit<
  QuestionnaireSettings,
  'id' | 'answer_group_power' | 'answer_department_power' | 'answer_uid_power'
> {
  power_choose: number
  /** who may answer, where departments can be chosen; unknown while an edited one keeps its own */
  people?: Audience
}

export interface Cover {
  path: string
  mode: NonNullable<Post['cover_mode']>
}

export interface ComposedVideo {
  id: Id
  url: string
  cover: string
  /** seconds, where the phone knows */
  time: number | ''
}

/** A film out of the phone's own chooser. */
export interface ChosenVideo {
  tempFilePath: string
  /** in seconds */
  duration: number
}

export interface Voice {
  id: Id
  url: string
  seconds: number
}

/** How a post is published, as the settings' screen hands it back. */
export interface PostSettings {
  isNameless: 0 | 1
  is_support_reply_nameless: 0 | 1
  /** 1: nobody can comment */
  isCloseComment: 0 | 1
  is_accept_reward: 0 | 1
  /** whoever may see the post gets a message */
  messagePush: 0 | 1
  /** who may see it: 0 everybody, 1 fans, 2 the author, 3 members of its forum */
  look_jurisdiction: number
  /** where there are some, they alone may see it */
  seeUserList: ChosenMember[]
  seeDepartMentList: ChosenDepartment[]
}

/** What a post costs its readers. */
export interface PaidSettings {
  unit: string
  amount: number | string
  contentPay: 0 | 1
  /** percentage of the text that may be read before paying */
  contentRate: number
  filePay: 0 | 1
  picturePay: 0 | 1
  /** 0 money, 1 points, 2 tokens */
  payType: 0 | 1 | 2 | ''
}

/** The same as it is filled in. */
export interface PaidForm {
  isPayFor: { content: boolean; image: boolean; attachment: boolean }
  /** percentage; 0: nothing can be read before paying */
  contentProgress: number
  payment: 'rmb' | 'score' | 'token' | ''
  amount: number | string
}

/** Which settings the author may change. */
export type AllowedSettings = Record<
  | 'allowPaid'
  | 'allowAccessPermissions'
  | 'allowAnonymous'
  | 'allowAnonymousComments'
  | 'allowMessagePush'
  | 'allowCloseComment'
  | 'allow_is_reward_open',
  boolean
>

/** What the settings' screen opens with. */
export interface OpenedSettings extends AllowedSettings {
  /** a published post is edited: it stays as anonymous as it is */
  editorShow: boolean
  /** the author belongs to the organisation and shows it */
  is_show_dep: boolean
  Accesspermissions: string[]
  /** of a published post or a draft */
  isEdit: boolean
  at_friend_all: boolean
  tipType?: PaidKind
}

/** The screen that sells a post knows its kind by these names. */
export type PaidKind = 'publish' | 'weibo' | 'video'

/** What the full-screen editor opens with. */
export interface OpenedText {
  content: string
  isShowDep: boolean
  isEdit: boolean
  hasPermissionToUpload: boolean
  atFriend: boolean
  maxLength: number
  textLength: number
}

/** What the post composer holds. */
export interface EditContent {
  editId: Id
  title: string
  content: string
  imgList: string[]
  pathList: string[]
  voice: { path: string; time: number } | null
}

export interface WeiboContent {
  content: string
  oid: Id
  topicName: string
  topicNameArr: string | string[]
  imgList: string[]
  pathList: string[]
}

export type VideoContent = Record<
  'title' | 'content' | 'video_id' | 'video_cover' | 'video_blob' | 'video_url',
  string
>

/** The bounty of a question. */
export interface Reward {
  list: unknown[] | ''
  score: number | string
  name: string
  id: Id
}

/** Goods or a column that a post carries. */
export interface AttachedGoods extends PostGoods {
  /** 7 for a short post */
  postType?: number
}

/** A post being composed, field by field as it is sent. */
export interface PostDraft {
  fid: Id
  class_id: Id
  type: number
  title: string
  content: string
  cover: string
  from: string
  uid: Id
  oid: Id
  topic: string
  audio_id: Id
  audio_url: string
  audio_time: number
  send_message: number
  is_see: number
  see_user: string
  see_department: string
  send_user: string
  send_department: string
  draft: Id
  draftId: Id
  is_nameless: number
  is_anonymity: number
  is_close_comment: number
  is_support_reply_nameless: number
  reward_open: number
  look_jurisdiction: number
  file_data: string
  cover_mode: string
  content_pay: Flag
  content_rate: number
  file_pay: Flag
  picture_pay: Flag
  pay_type: Id
  pay_amount: Id
}

/** A post as it is sent. A draft carries most of it under the same names. */
export interface SentPost extends Partial<Omit<PostDraft, 'draftId'>> {
  /** of an existing post that is edited */
  id?: Id
  /** the draft that is published or saved again */
  draft_id?: Id
  /** 1 asks people to review a text that the automatic audit refused */
  artificial?: Flag
  /** pictures of a short post */
  image?: string[] | string
  is_weibo?: Flag
  video_id?: Id
  video_url?: string
  video_cover?: string
  video_time?: number | string
  /** goods and columns that the post carries, ids joined by "," */
  product_id?: Id
  column_id?: Id
  /** followed members who are mentioned, uids joined by "," */
  is_attention_at?: Flag
  at_attention_user?: string
  /** the same for members and departments of the organisation; -1 mentions everybody */
  is_at?: Flag
  at_user?: Id
  at_department?: string
}

/** What the user may do with a kind of content; what is absent is not granted. */
export type PublishingRights = Partial<
  Record<
    | 'set_pay_thread'
    | 'visit_jurisdiction'
    | 'nameless_send'
    | 'nameless_comment'
    | 'nameless_comment_dominate'
    | 'message_push'
    | 'close_comment'
    | 'upload_file'
    | 'set_send_voice'
    | 'at_friend'
    | 'at_friend_all',
    Flag
  >
>

/** Kinds of drafts; "question" is a questionnaire, "answer" a bounty question. */
export type DraftKind = 'post' | 'weibo' | 'video' | 'question' | 'answer'

/** A draft as the list of drafts shows it. */
export interface DraftItem {
  id: Id
  type: PostKind
  is_weibo?: Flag
  title?: string
  summary?: string
  image?: string
  video_cover?: string
  create_time: string
  /** "pc" for one that was written on the web site */
  from?: string
}
