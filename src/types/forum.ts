import type { Flag, Id } from './common'
import type { Post } from './post'

/** A forum, or the parent of some, as choosers list them. */
export interface Section {
  id: Id
  name: string
  /** the post kinds that it accepts, joined by "," */
  type?: string
  child_list?: Section[]
  /** forums of the third level */
  child_list_three?: Section[]
  logo?: string
  logo_src?: string
  /** the user has joined */
  is_follow?: Flag
  /** anonymous posts are allowed */
  is_anonymous?: Flag
}

/** A class that posts of a forum are sorted into. */
export interface ForumClass {
  id: Id
  name: string
  is_anonymous?: Flag
  /** on the first class only */
  is_anonymous_choose?: Flag
}

/** A forum, or a circle: a forum that a user created. */
export interface Forum {
  id: Id
  name: string
  /** one line under the name */
  title?: string
  summary?: string
  /** the rules */
  content?: string
  type?: string
  attribute?: string
  logo?: string
  /** the logo in several sizes */
  logo_src?: string
  logo_src_pc_35?: string
  logo_src_pc_46?: string
  logo_src_pc_68?: string
  logo_src_pc_98?: string
  logo_src_pc_130?: string
  pc_logo_src?: string
  background?: string
  background_pc_1184_300?: string
  post_count?: number
  thread_count?: number
  /** how many have joined */
  follow_count?: number
  member_count?: number
  /** the user has joined; details and search results say `is_member`, where 2 is an application that waits */
  is_follow?: Flag
  is_member?: Flag | 2
  /** the user already has access to a forum that costs money */
  isUser?: Flag
  /** posts that the user hasn't seen */
  exist_new_thread?: Flag
  is_hot?: Flag
  is_official?: Flag
  is_anonymous?: Flag
  /** joining costs money */
  pay_forum_open?: Flag
  /** 1 subscription, 2 for good */
  pay_forum_type?: number | string
  date_subscribed?: string
  /** the area that a circle belongs to */
  pid?: Id
}

/** Forums of one class in the directory. */
export interface ForumGroup {
  id?: Id
  name: string
  child_list: Forum[]
}

/** A list of posts on a forum's home. */
export interface ForumTab {
  id: Id
  name: string
  /** "all", "hot" or a kind of post; empty for a class */
  type: string
  /** 2 for a waterfall */
  information_flow_show?: number
  video_show_pattern?: number
  video_animated_cover?: Flag
  immersion_show_time?: number | string
}

/** What a forum's home shows besides its posts. */
export interface ForumHome {
  forum: Forum
  /** a post shown before all others */
  detail_top?: Post
  notice: { id: Id; title: string; content?: string }[]
  thread: ForumTab[]
}

/** What the user may do in a forum, as far as it was asked. */
export interface ForumAccess {
  visit?: Flag
  /** 1: may join without a review */
  audit?: Flag
  /** a hint for who has to apply */
  audit_message?: string
  fid?: Forum
}

/** The same for several rights at once. */
export interface ForumPower {
  visit?: { visit: Flag }
  audit?: { audit: Flag; fid?: Pick<Forum, 'name' | 'logo'> }
  send_thread?: { send_thread: Flag }
  user?: ForumMembership
}

/** The user's standing in a forum that costs money. */
export interface ForumMembership {
  is_user?: Flag
  /** may join without paying */
  is_no_pay?: Flag
  pay_forum_type?: number | string
  /** 2 tokens, 3 points, else money */
  pay_forum_price_type?: number | string
  price?: number | string
  price_ios?: number | string
  /** what the points are called */
  integral_name?: string
  /** two dates joined by "至", or "永久有效" */
  period_of_validity?: string
  pay_forum_join_time?: string
  pay_forum_join_time_begin?: string
  pay_forum_join_time_end?: string
}

/** What joining or leaving a forum came to. */
export interface JoinOutcome {
  info?: string
  /** 0 when an application is needed; `audit_message` is a hint for it */
  audit?: Flag
  audit_message?: string
}

/** What a user fills in to create a circle. */
export interface CircleForm {
  name: string
  /** the slogan */
  title: string
  /** the area that it belongs to */
  pid: Id
  summary: string
  logo: string
  background: string
  /** the rules */
  content: string
  /** 0 open to all, 1 joining is reviewed, 2 by invitation only */
  property: 0 | 1 | 2 | '0' | '1' | '2'
}

/** A circle as its creator and invited people see it. */
export interface Circle extends Forum {
  property?: CircleForm['property']
  /** 1 approved, 2 under review, 3 returned */
  status?: number
}

/** What an invitation link leads to. */
export interface CircleInvitation {
  fid: Id
  /** joining through the link waits for approval */
  audit: Flag
}

/** The content of a forum's poster. */
export interface ForumPoster extends Pick<
  Forum,
  'name' | 'title' | 'summary' | 'logo' | 'background' | 'post_count' | 'member_count'
> {
  essence_count?: number
  share_background?: string
  /** picture of the code that leads to the forum */
  sum_code?: string
}
