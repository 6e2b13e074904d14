import type { Flag, Id } from './common'
import type { Certification, User } from './user'

/** Somebody who has looked at a card. */
export type Caller = Pick<User, 'uid' | 'icon'> & { avatar_35?: string }

/** What a member's page tells about them. */
export interface UserCard {
  is_me?: Flag
  is_follow?: Flag
  /** how many posts */
  forum_count?: number
  /** the photo wall */
  my_picture?: { id: Id; path: string }[]
  visit_history?: { data: Caller[]; count: number }
  certification?: Certification[]
  user: User
}

export interface WorkUnit {
  name: string
  /** registration number; empty for a name that the user typed */
  credit_no?: string
}

export interface School {
  name: string
  /** the user typed the name */
  schoolUser?: boolean
}

/** The people of one school or company. */
export interface UserGroup {
  id: Id
  /** with the searched words marked up */
  name: string
  user_num: number
}
export type UserGroupKind = 'school' | 'company'

/** A department and the members directly in it, or what a search through all of them found. */
export interface Department {
  department: { id: Id; name: string }[]
  user: User[]
}
