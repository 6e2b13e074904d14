import type { Flag, Id } from './common'
import type { Post } from './post'
import type { User } from './user'

/** A message that slides in over the screen. */
export interface PopupMessage {
  id: Id
  title?: string
  content?: string
  /** key of the screen that it opens, and the id of what is shown there */
  route?: string
  link_id?: Id
  thread_id?: Id
}

/** The newest message of a kind; `is_read` counts the unread ones. */
interface Newest {
  is_read?: number | string
  title?: string
  content?: string
  send_time?: string
  create_time?: string
}

/** The message centre's counters, each with the newest message of its kind. */
export interface MessageSummary {
  follow_count?: number | string
  reply_count?: number | string
  support_count?: number | string
  im_count?: number | string
  follow?: Newest
  reply?: Newest
  support?: Newest
  /** the newest private letter */
  im_message?: string
  at_message?: Newest
  message?: Newest
  message_new?: Newest
  message_new_send?: Newest
  notice?: Newest
  /** the letter that welcomes a new user; an empty list when there is none */
  message_register?:
    { user: Pick<User, 'uid' | 'nickname'> & { avatar_256?: string }; title: string; send_time: string } | []
}

/** A message of the site about one of its posts. */
export interface OfficialMessage {
  tid: Id
  title: string
  /** may hold HTML entities */
  summary?: string
  logo?: string
  create_time: string
}

export interface SystemNotice {
  title: string
  content: string
  create_time: string
  /** key of the screen that it opens, or "invite" */
  route?: string
  /** of what is shown there, or of the invitation */
  link_id?: Id
  /** 2 waiting, 1 accepted, 0 refused */
  invite_status?: number
}

export interface SiteNotice {
  title: string
  content: string
  create_time: string
  url?: string
}

/** A followed user has posted. */
export interface NewPostMessage {
  post: Post
  send_time: string
}

/** Somebody likes a post. */
export interface LikeMessage {
  user: User
  create_time: string
  post: {
    tid: Id
    title?: string
    content?: string
    image?: string[]
    user?: Pick<User, 'nickname'>
    type_name?: { name: string }
  }
}

/** Somebody follows the user. */
export interface FollowMessage {
  /** `is_follow`: 0 not followed back yet, 2 followed back */
  user: Omit<User, 'is_follow'> & { is_follow?: number }
  create_time: string
}

interface CommentedThread {
  user?: Pick<User, 'nickname'>
  is_support_reply_nameless?: Flag
}

/** A comment that the user got or wrote. */
export interface CommentMessage {
  user: User
  create_time: string
  /** 0 for a named comment */
  nameless_id?: Id
  own_post_id: Id
  own_post_content: { content: string; image?: string[]; author_uid?: Id }
  /** the comment that it answers; 0 or empty when it stands under the post itself */
  post_id?: Id
  post_content?: string
  post: Pick<Post, 'type' | 'title' | 'content' | 'is_me' | 'is_support_reply_nameless' | 'event_id'> & {
    tid: Id
    image?: string[]
    detail_thread?: CommentedThread
  }
  /** "reply_event" under an activity */
  route?: string
}

/** Somebody mentions the user, in a comment or in a post. */
export interface Mention {
  id: Id
  type?: Post['type']
  user?: User
  own_post_id?: Id
  /** the comment that the mentioning one answers */
  post_id?: Id
  /** the mentioning comment; empty when the post itself mentions the user */
  post?: MentioningComment | [] | ''
  thread: Post
  is_support_reply_nameless?: Flag
}

export interface MentioningComment extends Post {
  tid: Id
  post_content?: string
  create_time?: string
  is_at?: Flag
  post?: { detail_thread?: CommentedThread }
}

/** The letter that introduces the site in a new user's chat. */
export interface WelcomeLetter {
  title: string
  summary?: string
  /** the first picture is the cover */
  image?: string[]
  send_time?: string
  /** the post that it presents */
  bind_thread?: Id
}

/** Pushes messages to the robots of group chats: each has an address and a key that signs what is sent. */
export interface WebhookDraft {
  /** absent or empty for a new one */
  id?: Id
  name: string
  /** forums and channels whose messages are pushed, ids joined by "," */
  fid: string
  channel: string
  wechat: string
  wechat_sign: string
  ding: string
  ding_sign: string
  fly_book: string
  fly_book_sign: string
}

/** A saved push; two of its fields come back under longer names. */
export interface Webhook extends Pick<
  WebhookDraft,
  'name' | 'wechat' | 'wechat_sign' | 'ding' | 'ding_sign'
> {
  flying_book: string
  flying_book_sign: string
  channel_name: { id: Id; name: string }[]
  forum_name: { id: Id; name: string }[]
}
