import type { Flag, Id } from './common'
import type { PostKind } from './post'

/** A forum and the class in it, as a chooser hands them to a composer. */
export interface ForumChoice {
  fid: Id
  fname: string
  tid: Id
  tname: string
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
export interface AttachedGoods {
  id: Id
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
  oid: string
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
  draft: number
  draftId: Id
  is_nameless: number
  is_anonymity: number
  is_close_comment: number
  is_support_reply_nameless: number
  reward_open: number
  look_jurisdiction: number
  file_data: string
  cover_mode: string
  content_pay: boolean
  content_rate: number
  file_pay: boolean
  picture_pay: boolean
  pay_type: string
  pay_amount: string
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
