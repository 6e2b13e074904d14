import type { Flag, Id } from './common'
import type { Grade } from './user'

/** What a check-in brought. */
export interface CheckIn {
  /** points by kind, `one` being the amount */
  jifen: { name: string; one: number | string }[]
  /** the entry flagged "exp" is the experience */
  scores: { flag: string; num: number | string }[]
}

export interface CheckInWeek {
  /** Monday first; 0 for a day without a check-in */
  sign_list: { sign: number | string }[]
  /** days in a row */
  sign_count: number
}

/** A kind of points. */
export interface PointKind {
  name: string
  /** the field of the user's record that holds the balance */
  flag: string
  status: Flag
}

export interface Level extends Grade {
  /** experience that the next level still needs, and where it begins */
  diff: number
  next: number
  /** the badge, where there is no `icon` */
  image?: string
}

/** 1 daily, 2 weekly, 3 for new users, 4 advanced */
export type TaskKind = 1 | 2 | 3 | 4

/** Something to do for points. */
export interface Task {
  name: string
  icon?: string
  explain?: string
  /** the task's key; how often it was done stands in the field of that name */
  jifenflag: string
  /** how often it has to be done */
  require: number | string
  /** where it is done: a route, behind a label and "|" if there is one */
  url?: string
  /** the advertisement to watch */
  adv_id?: Id
  finished?: number
  [count: string]: number | string | undefined
}

export interface PointBalance {
  name: string
  value: number | string
  flag: string
}

/** An entry of the points log. */
export interface PointChange {
  /** "签到" for a check-in */
  model: string
  explain: string
  /** 0: points were taken */
  type: number
  /** seconds since the epoch */
  create_time: number
  score: { name: string; value: number | string }[]
}
