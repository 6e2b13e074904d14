import type { Id } from './common'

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
