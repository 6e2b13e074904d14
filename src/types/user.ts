import type { Flag, Id } from './common'
import type { Membership } from './member'

export interface Grade {
  icon?: string
  /** the level's number comes first */
  new_name?: (number | string)[]
  /** the level's number */
  grade?: number | string
}

/** What a member was certified as: its text, and the name of its category. */
export interface Certification {
  rztx?: string
  name?: string
}

/** A member as the back-end sends one: the signed-in user, an author, a fan. */
export interface User {
  uid: Id
  nickname: string
  avatar: string
  avatar_64?: string
  avatar_128?: string
  avatar_256?: string
  /** picture of the badge beside the name */
  icon?: string
  grade?: Grade
  is_member?: Flag
  /** the user's own membership; of others only whether it is in force */
  member_info?: { member_info?: Membership; status?: Flag }
  /** the name is shown in red */
  is_red?: Flag
  /** 0 no administrator, 1 of the whole site, others of a forum */
  admin?: Id
  /** certification text */
  rztx?: string
  real_name?: string
  user_position?: string
  /** the user belongs to the organisation and shows it */
  is_show_dep?: Flag
  ip_home?: { region?: string }
  sex?: number
  is_follow?: Flag
  /** posted something that the viewer hasn't seen */
  exist_new_thread?: Flag
  /** follows the viewer */
  follow_me?: Flag
  /** how many follow this member, and how many this member follows */
  fans?: number
  follow?: number
  /** the introduction, as plain text */
  signature?: string
  all_certification_entity_pc?: Certification[]
  is_seller?: Flag
  /** picture behind the user's card */
  user_background?: string

  // Only in the signed-in user's own record, which also holds the points of every kind under their `flag`.
  draft_count?: number
  /** the department that stands under the name */
  dep_first_name?: string
  post_count?: number
  /** goods looked at */
  store_visit_count?: number
  /** experience */
  exp?: number | string
  /** has checked in today */
  qiandao?: Flag
  /** when the user signed up, in seconds since the epoch */
  add_time?: number
}

/** What a sign-in answers, and what every way in hands to the store's `loginAction`. */
export interface SignIn {
  user: User
  token: string
  /** when the token expires, in seconds since the epoch */
  token_time: number | string
  /** the number 1 after a first registration; another value but 0 when the profile is incomplete */
  reg_time?: number | string
}

/** Something that a user may do or not. */
export type Right =
  | 'edit_my_thread'
  | 'height_line'
  | 'add_digest'
  | 'recommend'
  | 'edit_thread'
  | 'delete_thread'
  | 'set_top'
  | 'send_video'
  | 'send_weibo'
  | 'send_thread'
  | 'sendQuestion'
  | 'sendAnswer'
  | 'create_circle'
  | 'upload_file'
  | 'group_manage'
  | 'audit_visit'
  | 'audit_content'
  | 'forum_prohibit'

/** What the signed-in user may do; a right that is absent is not granted. */
export type UserPower = Partial<Record<Right, Flag>> & {
  questionnaire_power?: Partial<
    Record<'send' | 'audit' | 'result_see' | 'result_edit' | 'anonymous' | 'submit_remind', Flag>
  >
}

/** Accounts bound to the signed-in user, as people read them and as the back-end takes them back. */
export interface BoundAccounts {
  phone: string
  email: string
  weixin: string
  /** stands beside the service's name */
  wechat?: string
  /** URI-encoded cipher texts */
  phone_enc?: string
  email_enc?: string
}

/** What an account that signed in through another service has bound. */
export interface BindingState {
  is_bind_phone: Flag
  is_bind_email: Flag
  /** an invitation code is asked for, and was given */
  is_need_code: Flag
  is_bind_code: Flag
  is_must_need_phone?: Flag
}
