import type { Link } from './ad'
import type { Flag, Id } from './common'
import type { Forum } from './forum'
import type { Post } from './post'
import type { User } from './user'

/** An entry of a navigation grid. */
export interface NavEntry {
  id: Id
  name: string
  icon?: string
  link_url?: Link
  sort?: number
  /** layout of the grid that the entry stands in */
  type?: number
}

/** A channel of the home tab: 1 followed, 2 recommended, 3 forums, 4 topics, else one of the site's own. */
export interface Channel {
  id: number
  title: string
  /** "weixinzhibo" for live rooms */
  sign?: string
  /** the tab starts on it */
  is_index?: Flag
  recommend_open?: Flag
  recommend_first_open?: Flag
}

/** What frames the home tab's feeds. */
export interface HomeData {
  hot_search?: { title: string }[]
  nav?: NavEntry[]
  channel_list?: Channel[]
  /** pinned posts */
  index_top?: Post[]
  announce?: { title: string; tid: Id }[]
}

/** A page of a home feed, by the kind asked for. */
export interface HomeFeed {
  /** followed members, their posts, and whom or what else to follow */
  user?: { user?: User[]; forum?: Forum[]; post?: Post[] }
  forum?: { forum_follow?: { list: Forum[] }; forum_list?: Forum[]; thread_list?: Post[] }
}
