import type { Flag, Id } from './common'

/** A membership that can be bought. */
export interface MemberPlan {
  id: Id
  name: string
  /** on sale */
  status?: Flag
  /** 0 for a membership without end */
  finite?: Flag | number
  selling_price: number | string
  /** takes the place of `selling_price` on iOS */
  selling_price_ios?: number | string
  /** the product in Apple's shop; without one the plan isn't offered on iOS */
  apple_iap_id?: string
  origin_price?: number | string
  is_show_origin?: Flag
  /** 1 "推荐", 2 "福利" */
  is_recommend?: number
}

/** The user's own membership. */
export interface Membership {
  id?: Id
  /** 0 for one without end */
  finite?: Flag | number
  /** seconds since the epoch; absent or 0 for who never was a member */
  expire_time?: number | string
  expire_time_format?: string
}

export interface MemberRight {
  id: Id
  alias: string
  summary?: string
  logo?: string
  sort?: number
  /** 1 opens `url`, 2 the right's own screen */
  jump?: number
  /** the address stands behind the first "||" and may end in "||blank" */
  url?: string
  /** HTML */
  content?: string
}

/** A membership that the user bought or was given. */
export interface MemberPurchase {
  id: Id
  item_name: string
  price?: number | string
  create_time_format?: string
  /** given, not bought */
  get_way?: Flag
}

/** A plan as the back-end prices it for this user. */
export interface MemberOrderPreview {
  item_info: Pick<MemberPlan, 'id' | 'selling_price'>
  /** goes back encrypted when the order is made */
  order_key: string
}
