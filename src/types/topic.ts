/*
 * Ranking boards and search results both carry `Topic` records, of which only `id` and `title` are
 * required.
 */
import type { Flag, Id } from './common'

export interface Topic {
  id: Id
  /** without the "#" around it */
  title: string
  image?: string
  summary?: string
  view_count?: number
  post_count?: number
  follow_count?: number
  is_follow?: Flag
  /** who created it */
  nickname?: string
  real_name?: string
  is_show_dep?: Flag
}

export interface TopicClass {
  id: Id
  name: string
}
