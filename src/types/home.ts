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
  /** it keeps its place, and nobody can do without it */
  fixed?: Flag
}

/** A channel that takes recommended posts. */
export interface OpenChannel extends Channel {
  /** the user administers it */
  is_admin?: Flag
  /** recommended posts are reviewed */
  post_audit?: Flag
  /** what it takes, in words */
  post_intor?: string
}

/** The home tab's own channels; all others are the site's. */
export enum HomeChannel {
  follow = 1,
  recommend,
  forums,
  topics,
}

export const isLive = ({ sign }: Channel) => sign === 'weixinzhibo'

/** A page of a channel that shows posts. */
export interface ChannelData {
  thread_list?: Post[]
  /** recommended posts, other ones each time */
  rand_thread_list?: Post[]
  has_more?: Flag
  /** how many posts there are */
  count?: number
  /** 2: a waterfall */
  information_flow_show?: number
  video_show_pattern?: number
  video_animated_cover?: Flag
  /** films that last so many minutes don't start over where videos are swiped through */
  immersion_show_time?: number | string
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
