import type { Flag, Id } from './common'

/** Where a tap leads: a route of the app or a web address. */
export interface Link {
  url?: string
  /** "blank": a web address opens nothing */
  target?: string
}

/** The advertisement shown while the app starts. */
export interface OpenAdv {
  status?: Flag
  /** seconds until the app goes on by itself */
  time?: number | string
  cover?: string
  logo?: string
  url?: Link
}

/** The advertisement laid over the home tab. */
export interface Interstitial {
  cover?: string
  url?: Link
  /** 0: shown once only */
  show_rate?: number | string
}

/** An advertisement of one of the fixed positions. */
export interface Ad {
  id: Id
  type?: Id
  pic?: string
  pic_350_150?: string
  link_url?: Link
  /** in place of a link, some name a post (1) or goods (2), and its id */
  jump_page?: number | string
  jump_id?: Id
  /** codes of the platforms that show it, 3 iOS and 4 Android; absent for all */
  platform?: (number | string)[] | string
}

/** A unit of the advertising service, and the slot and position that it stands in. */
export interface AdUnit {
  ad_unit_id: string
  ad_slot: string
  ad_type: number | string | (number | string)[]
  is_show?: Flag
}
