import type { Flag, Id } from './common'
import type { User } from './user'

/** A comment, one of its replies, or an answer to a bounty question. */
export interface Comment {
  id: Id
  tid: Id
  author_uid?: Id
  /** missing, or without a nickname, when its writer was deleted */
  user?: User
  /** 0 for a named comment; else the anonymous identity */
  nameless_id?: Id
  /** an anonymous comment of the viewer */
  is_postReply_author?: Flag
  content: string
  contentText?: string
  /** pictures: a list, or a list as JSON */
  image_artwork_master?: string[] | string
  time?: string
  /** stands in for `time` on replies under an activity */
  detail_time?: string
  support_count?: number
  is_support?: Flag
  is_top?: Flag
  is_accept?: Flag
  is_at?: Flag
  at_user?: User[]
  at_department?: { dep_name: string }[]
  /** first replies, and how many there are */
  comment?: Comment[]
  comment_count?: number
  /** "author": a supplement of the asker, whose pictures stand in `image` */
  commentType?: string
  image?: string[]
  /** whom a reply answers */
  to_user?: User
  /** of an activity's comment, in place of `tid` */
  event_id?: Id

  // Added by the app.
  /** stands before a reply's text: whom it answers, or whether it asks or answers */
  label?: string
  /** 1 while the action sheet handles a reply of an open floor */
  isInside?: Flag
}

/** A page of a post's comments, with what their head needs. */
export interface CommentPage {
  list: Comment[]
  totalCount: number
  defaultCount?: number
  authorAnswerCount?: number
  show_identification?: Flag
  show_can_not_look_tip?: Flag
  show_look_more?: Flag
  show_look_tip?: Flag
  show_author_list?: Flag
}

/** A comment to be sent. */
export interface NewComment {
  thread_id: Id
  content: string
  /** the comment that is answered and its author; 0 for a comment on the post itself */
  to_reply_id?: Id
  to_reply_uid?: Id
  /** the reply that is answered, where `to_reply_id` is the comment above it */
  to_reply_second_id?: Id
  /** picture paths as JSON, or empty */
  image?: string
  is_nameless?: Flag
  is_at?: Flag
  /** uids, joined by "," */
  at_user?: string
  at_department?: string
}
