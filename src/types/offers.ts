import type { Flag, Id } from './common'
import type { Attribute, Combination, GoodsDetail, StoreGoods } from './mall'

/** Goods that cost less when so many people buy them together. */
export interface GroupOffer {
  id: Id
  /** the goods */
  product_id: Id
  title: string
  image?: string
  people: number
  price: number | string
  /** bought alone */
  product_price?: number | string
}

/** A group that still has free places. */
export interface OpenGroup {
  id: Id
  /** of whoever opened it */
  avatar?: string
  nickname?: string
  /** free places */
  count: number
  /** when it closes, in seconds since the epoch */
  stop_time: number
}

export interface GroupOfferDetail extends Pick<GoodsDetail, 'reply' | 'replyCount' | 'replyChance'> {
  storeInfo: GroupOffer & {
    images?: string[]
    stock: number
    sales?: number
    /** HTML */
    description?: string
    productAttr?: Attribute[]
    productValue?: Record<string, Combination>
  }
  pink?: OpenGroup[]
  /** what is told of groups that are full */
  pink_ok_list?: string[]
  /** the user's own group; 0 for none */
  is_pink?: Id
}

export interface GroupMember {
  id?: Id
  avatar?: string
}

/** People who buy an offer together. */
export interface Group {
  store_combination: GroupOffer
  /** other offers */
  store_combination_host?: Pick<GroupOffer, 'id' | 'image' | 'title' | 'price'>[]
  /** whoever opened it, and the others as they came */
  pinkT?: GroupMember
  pinkAll?: GroupMember[]
  /** free places */
  count: number | string
  /** seconds until it closes, when it was asked for */
  time_end: number | string
  /** the user belongs to it */
  userBool?: Flag
  /** the user's order in it */
  current_pink_order?: Id
}

export enum SlotStatus {
  over,
  running,
  toCome,
}

/** Hours in which some goods cost less. */
export interface FlashSlot {
  id: Id
  /** when it begins, and how it stands, in words */
  time: string
  state: string
  status: SlotStatus
  /** its end, in seconds since the epoch */
  stop: number
}

export interface FlashGoods {
  /** of the sale, not of the goods */
  id: Id
  product_id: Id
  title: string
  image?: string
  price: number | string
  stock: number | string
  /** how much of it is sold */
  percent?: number | string
}

export interface FlashDetail extends GoodsDetail {
  storeInfo: StoreGoods & {
    title?: string
    images?: string[]
    /** most for one buyer */
    num?: number | string
  }
}
