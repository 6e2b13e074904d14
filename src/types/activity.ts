import type { Comment } from './comment'
import type { Flag, Id, LimitPage } from './common'
import type { FormField } from './form'
import type { PriceProject } from './mall'
import type { PostForum } from './post'
import type { User } from './user'

export interface ActivityCategory {
  id: Id
  name: string
  child?: { id: Id; name: string }[]
}

/** Which activities to list. */
export interface ActivityQuery extends LimitPage {
  /** 0 or empty for all */
  cate_id?: Id
  price?: 'pay' | 'free' | ''
  /** empty for the usual order */
  order_type?: 'time' | 'view' | 'enroll' | ''
  search?: string
  /** 0 online, 1 offline, -1 both */
  type?: 0 | 1 | -1
}

/** An activity as lists show it. */
export interface ActivityItem {
  id: Id
  title: string
  cover?: string
  address?: string
  /** 0 online, 1 offline */
  type?: 0 | 1
  /** 0 free, 1 paid */
  price_type?: 0 | 1
  is_recommend?: Flag
  start_time?: string
  end_time?: string
  /** its state in words, such as "报名进行中" */
  status_value?: string
  /** people who have signed up */
  enroll_reality_count?: number
  view?: number
  /** verified tickets */
  check_count?: number

  // only among those that the user started
  price?: number | string
  /** what `price` counts */
  score_type?: string
  enroll_start_time?: string
  enroll_end_time?: string
}

/** An activity as its own screen shows it. */
export interface Activity extends Omit<
  ActivityItem,
  'status_value' | 'price' | 'score_type' | 'enroll_start_time' | 'enroll_end_time'
> {
  /** HTML */
  content?: string
  detailed_address?: string
  enroll_deadline?: string
  enroll_start_time_show?: string
  enroll_end_time_show?: string
  is_start_enroll?: Flag
  is_end_enroll?: Flag
  /** the viewer has signed up */
  is_enroll?: Flag
  /** the viewer may sign up */
  is_power?: Flag
  enroll_power?: Flag
  /** how many may sign up; 0 for no limit */
  enroll_count?: number
  /** the limit and who may sign up, or only the latter */
  enroll_condition?: string[]
  enroll_people?: Pick<User, 'uid' | 'nickname' | 'avatar'>[]
  price_project?: PriceProject | false
  collect?: number
  is_collect?: Flag
  support?: number
  is_support?: Flag
  reply?: number
  /** the viewer follows the organiser */
  is_follow?: Flag
  uid?: Id
  user?: User
  create_time?: string
  /** by its name, often without its id */
  forum?: Partial<PostForum>
}

/** A comment on an activity, or a reply to one. */
interface ActivityComment extends Omit<Comment, 'tid' | 'comment'> {
  comment?: ActivityComment[]
}

export interface ActivityComments {
  list: ActivityComment[]
  totalCount: number
}

/** A comment to be sent. */
export interface NewActivityComment {
  event_id: Id
  /** the comment that is answered and its author; 0 for a comment on the activity itself */
  to_reply_id: Id
  to_reply_uid?: Id
  content: string
  is_at?: Flag
  at_user?: string
  at_department?: string
  /** picture paths as JSON, or empty */
  image?: string
}

/** Points that can take a part of the price; without a name for them there is no such offer. */
export interface PointsOffer {
  score_name?: string
  /** the user has enough of them */
  is_allow?: Flag
  /** the yuan that they take off, and how many points that takes */
  can_money?: number | string
  can_integral?: number | string
  /** points for a yuan, and the yuan that they may take off at most */
  deduction_ratio?: number | string
  max_money?: number | string
  /** why they can't be used */
  hint_text?: string
}

/** What an activity asks of those who sign up. */
export interface SignUpForm {
  datum?: FormField[]
  deduction?: PointsOffer
  event?: Activity
}

/** The back-end's answer to a sign-up. */
export interface SignUpAnswer {
  /** 0 when it is refused, also where the envelope says "ok" */
  status?: Flag
  info?: string
  /** to be paid before the sign-up counts */
  order_id?: Id
  event?: Activity
}

/** A value of the sign-up form, as it was submitted. */
export interface SubmittedField {
  name: string
  form_type: string
  content: string
  create_time?: string
}

/** The user's ticket. */
export interface Ticket {
  /** what verifiers scan or type */
  code: string
  /** title of the activity */
  event: string
  user?: Pick<User, 'nickname'>
  create_time?: string
  is_invalid?: Flag
  /** it has been verified */
  is_check?: Flag
}

/** A ticket as its verifier sees it. */
export interface TicketCheck {
  event: Pick<Activity, 'title' | 'start_time' | 'end_time' | 'address' | 'detailed_address'>
  /** who verified it */
  check_user?: Pick<User, 'nickname'>
  user: Pick<User, 'nickname' | 'avatar'> & { add_time?: string }
  datum: SubmittedField[]
}

/** A ticket that was verified; participant and verifier by name. */
export interface VerifiedTicket {
  code: string
  user: string
  check_user: string
  check_time: string
}
