import type { Flag, Id, RowPage } from './common'
import type { Forum } from './forum'
import type { User } from './user'

export interface BanReason {
  id: number
  name: string
  sort: number
  status: number
}

export interface BanTime {
  id: number
  num: number
  /** 1 for hours, else days */
  time_type: number
}

/** A reason to choose from when something is reported or deleted. */
export interface Reason {
  id: Id
  name: string
}

/** A report; `reason` 0 stands for the reporter's own words. */
export interface Report {
  to_uid: Id
  /** the reported post or comment */
  content: Id
  reason: Id
  other_reason?: string
}

/** What the user is in a forum. */
export interface AdminRoles {
  forum_admin?: Flag
  forum_super_admin?: Flag
  is_admin?: Flag
  channel_admin?: Flag
}

/** One thing that a moderator does to a post. */
export interface ModerationAction {
  id: Id
  type: 'top' | 'index_top' | 'detail_top' | 'essence' | 'light' | 'recommend' | 'reward'
  /** 1 sets the mark, 0 clears it */
  is_on: 0 | 1
  /** of a pin: days, or with `custom` the chosen time */
  end_time?: number | string
  custom?: 0 | 1
  /** points for the author, as JSON */
  reward?: string
  reward_explain?: string
}

/** Which records of which forum; "all" with an empty `fid` means all forums that the user administers. */
export interface ForumRecords extends RowPage {
  fid: Id
  type?: 'all' | ''
}

/** Moderators and super moderators. */
export interface ForumAdmins {
  adminOne: User[]
  adminTwo: User[]
  adminThree?: User[]
}

/** A forum that the user administers. */
export interface AdministeredForum {
  forum: Forum
  /** the user's rank in it, in words */
  level: string
}

interface Growth {
  fans: number
  thread: number
  post: number
}
export interface ForumStatistics {
  yesterday: Growth
  all: Growth
  /** what waits behind the entries of the administration centre */
  data: Record<'user' | 'member' | 'thread' | 'prohibit', number>
}

type ForumName = Pick<Forum, 'id' | 'name' | 'type'>

/** A member of a forum, or somebody who asks to become one. */
export interface ForumMember {
  id: Id
  user: User
  /** the viewer follows them */
  is_fans?: Flag
  nameless_id?: Id
  create_time?: string
  reason?: string
  forum_name?: ForumName
}

/** Somebody asks to become a moderator. */
export interface AdminApplication {
  id: Id
  userInfo: Pick<User, 'uid' | 'nickname'>
  forum_name?: ForumName
  /** why */
  content: string
  /** seconds since the epoch */
  create_time: number
}

/** Points that a moderator may still give. */
export interface PointQuota {
  flag: string
  name: string
  have_num: number | string
}

export interface Ban {
  id: Id
  userInfo: User
  time: { num: number; time_type: string }
  end_time: string
  forum_name?: ForumName
}

/** Points that a moderator gave. */
export interface PointAward {
  create_time: string
  admin_name: string
  do_uid: Id
  do_nickname: string
  /** what for, in a word */
  from: string
  uid: Id
  nickname: string
  /** 1 post, 2 short post, else video */
  type: number
  tid: Id
  thread?: { summary?: string }
  reword: string
  explain?: string
  forum?: Pick<Forum, 'name'>
}
