import type { Flag, Id } from './common'
import type { Comment } from './comment'
import type { User } from './user'

export enum PostKind {
  post = 1,
  news = 4,
  video = 6,
  questionnaire = 11,
  question = 12,
  activity = 13,
}

/** How members' posts are asked for, by kind. */
export type PostFilter = 'all' | 'post' | 'weibo' | 'video' | 'news' | 'question' | 'answer'

export interface Picture {
  image: string
  width?: number
  height?: number
  format?: string
}

/** The section that a post belongs to. */
export interface PostForum {
  id: Id
  name: string
  logo?: string
  logo_src_pc_98?: string
}

export interface Attachment {
  id: Id
  /** with its extension */
  name: string
  size: number | string
  url: string
}

export interface PaySet {
  /** 0 money, 1 points, 2 tokens */
  pay_type?: number | string
  pay_amount?: number | string
  /** what is behind the payment */
  content_pay?: Flag
  file_pay?: Flag
  picture_pay?: Flag
  /** percentage of the text that may be read before paying */
  content_rate?: number | string
}

/** Goods or a column that a post carries. */
export interface PostGoods {
  id: Id
  store_name?: string
  name?: string
  image?: string
  image_150?: string
  price?: number | string
  /** what it cost before */
  ot_price?: number | string
  is_free?: Flag
  /** of a column: 0 column, 1 article, 2 audio, 3 video */
  type?: number
}

export interface Questionnaire {
  id: Id
  title: string
  content?: string
  image?: string
  cover_mode?: string
  /** 1 published, 0 awaiting review, -1 deleted, -2 rejected, -3 removed for good */
  status?: number
  /** 0 for no deadline */
  end_time?: number | string
  end_time_show?: string
  /** 0 while the viewer has not submitted */
  is_answer?: Flag
  post_count?: number
  problem_count?: number
  is_anonymous?: Flag

  // What its author has set.
  is_show?: Flag
  anonymous?: Flag
  is_edit_power?: Flag
  allow_rely?: Flag
  allow_rely_anonymous?: Flag
  message_type?: number | string
  power_choose?: number | string
}

/** The terms of a bounty question and the viewer's rights on it. */
export interface QuestionTerms {
  award?: { is_show?: Flag; award_score?: number | string; award_type?: string }
  /** the question still takes answers */
  show_answer_input?: Flag
  can_invite_answer?: Flag
  can_set_look?: Flag
  can_edit?: Flag
  can_delete?: Flag
}

/** The viewer's relation to the answers of a bounty question. */
export interface AnswerAccess {
  can_look?: Flag
  can_answer?: Flag
  look?: {
    need_pay?: Flag
    /** 0 onlooking is not offered, 1 from the wallet, 2 from the balance called `pay_type_name` */
    pay_type?: number | string
    pay_score?: number | string
    pay_type_name?: string
    enough?: Flag | { isWalletOpen?: Flag; walletIosEnough?: boolean; walletOtherEnough?: boolean }
  }
}

export interface PostEvent {
  id: Id
  title: string
  summary?: string
  content?: string
  address?: string
  start_time?: number | string
  end_time?: number | string
  enroll_start_time?: number | string
  enroll_end_time?: number | string
  view?: number
  /** the viewer has collected it; unknown until the activity itself was asked */
  is_collect?: Flag
}

/** A piece of community content, as lists and the detail answer send it. */
export interface Post {
  id: Id
  /** the id under which likes are sent */
  post_id?: Id
  type: PostKind
  /** 1 for a short post */
  is_weibo?: Flag
  is_announce?: Flag
  /** "HouTai" (the back office), "PC", "grab", else the app */
  from?: string
  /** 2 awaiting review, -1 deleted */
  status?: number
  create_new_time?: number | string
  create_time?: string
  send_time?: string
  fid?: Id
  forum?: PostForum
  class_id?: Id
  class_name?: string
  /** the same on some drafts */
  class_names?: string
  topic?: string[]
  oid?: Id

  user?: User & { forum_admin_one?: Flag; forum_admin_two?: Flag }
  author_uid?: Id
  /** 0 for a named post; else the anonymous identity */
  nameless_id?: Id
  /** of a draft: it is to be published without a name */
  is_anonymity?: Flag
  /** an anonymous post of the viewer */
  is_del_thread?: Flag
  is_me?: Flag

  /** the author's name in rankings, where it isn't the one in `user` */
  user_nickname?: string

  title?: string
  summary?: string
  content?: string
  image?: Picture[]
  image_350_173?: Picture[]
  image_170_170?: Picture[]
  image_112_112?: Picture[]
  /** layout of a card's pictures; 4 means none */
  image_show_type?: number
  cover?: string
  cover_mode?: 'big_cover' | 'left_and_right' | ''
  video_url?: string
  video_cover?: string
  animated_cover?: string
  /** the still as waterfalls show it */
  video_cover_pu?: string
  /** width and height of the stills */
  video_cover_size?: number[]
  video_cover_pu_size?: number[]
  video_id?: Id
  psign?: string
  ali_play_auth?: { PlayAuth?: string }
  video_time?: number | string
  /** how long the film is, in seconds */
  video_url_time?: number | string
  video_url_width?: number
  video_url_height?: number
  audio_id?: Id
  audio_url?: string
  audio_time?: number | string
  file?: Attachment[]
  product_id?: PostGoods[][]
  column_id?: PostGoods[][]
  at_user?: User[]
  at_department?: { id: Id; dep_name: string }[]
  at_attention_user?: User[]

  view_count?: number
  reply_count?: number
  answer_num?: number
  support_count?: number
  is_support?: Flag
  collect_count?: number
  is_collect?: Flag

  is_top?: Flag
  top_end_time?: number | string
  index_top?: Flag
  index_top_end_time?: number | string
  detail_top?: Flag
  detail_top_end_time?: number | string
  personal_top?: Flag
  is_essence?: Flag
  high_light?: Flag
  is_recommend?: Flag
  is_new?: Flag

  /** 1 means that comments are OPEN */
  is_close_comment?: Flag
  is_support_reply_nameless?: Flag
  /** first replies stand under the card */
  is_show_comment?: Flag
  comment?: Comment[]
  showIsCloseComment?: boolean
  showNameless?: boolean

  /** 0 when the viewer may see everything */
  need_pay?: Flag | number
  pay_set?: PaySet
  reward?: unknown
  reward_open?: Flag
  /** who tipped: how many, and the latest avatars */
  reward_user?: { count: number; avatar: string[] }

  send_message?: Flag
  /** who alone may read it, if so */
  see_user?: User[] | ''
  see_department?: { id: Id; dep_name: string }[] | ''
  look_jurisdiction?: number

  /** the questionnaire's id, 0 for none */
  qid?: Id
  question?: Questionnaire
  answer?: QuestionTerms
  answer_user?: AnswerAccess
  accept_answer_id?: Id
  award_score_type?: Id
  look_score_type?: Id
  look_score?: number | string
  event_id?: Id
  event?: PostEvent

  type_name?: { type: string; name: string }
  /** the feed recommends it */
  isRecommend?: Flag
  /** the feed page that it came with */
  page?: number
  /** a picture failed to load */
  imageError?: boolean
}

/** The two comment switches of a post. */
export type CommentSetting = 'is_close_comment' | 'is_support_reply_nameless'

/** The content of a post's poster. */
export interface PostPoster extends Pick<
  Post,
  'type' | 'is_weibo' | 'title' | 'content' | 'cover' | 'image' | 'video_cover'
> {
  user: Pick<User, 'avatar_64' | 'nickname'>
  share_background?: string
  /** picture of the code that leads to the post */
  sum_code?: string
}

/** What the asker of a bounty question can charge its onlookers. */
export interface OnlookerFees {
  scoreType?: { id: Id; name: string }[]
  /** the wallets of the asker and of whoever gave the accepted answer */
  selfWalletOpen: Flag
  acceptWalletOpen: Flag
  /** fees in points and in tokens are allowed */
  openScore: Flag
  openMoney: Flag
}
