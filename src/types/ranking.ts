import type { Flag, Id } from './common'
import type { Post } from './post'
import type { Topic } from './topic'
import type { User } from './user'

interface Board<Kind extends number, Row> {
  id: Kind
  /** boards stand in ascending order of it */
  sort: number
  title_one: string
  title_two?: string
  /** its first rows */
  rank_list: Row[]
}

/** A ranking on the overview; its `id` tells what is ranked. */
export type RankBoard =
  /** most discussed posts, videos, short posts, news */
  | Board<1 | 2 | 3 | 4, { thread: Post }>
  | Board<5, { topic: Topic }>
  /** members by fans */
  | Board<6, PopularUser>
  /** searched words */
  | Board<7, string>
  /** members by points */
  | Board<8, ScoreEntry>
  /** check-ins */
  | Board<9 | 10 | 11, unknown>

export interface PopularUser {
  uid: Id
  avatar: string
  nickname: string
  fans: number
  /** fans won this week */
  new_fans?: number
  /** what stands beside a name below the podium, on both boards */
  last_fans?: number
  is_follow?: Flag
  user?: Partial<User>
}

export interface ScoreEntry extends Pick<User, 'uid' | 'avatar' | 'avatar_128' | 'nickname'> {
  score: number | string
  /** what the points are called */
  score_name: string
}

/** A member's check-ins: what today's board shows, days in a row, days in all. */
export interface CheckInEntry {
  uid: Id
  user: Pick<User, 'avatar' | 'nickname' | 'real_name' | 'is_show_dep'>
  today: number | string
  continuous: number
  accumulate: number
}
