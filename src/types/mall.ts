import type { Flag, Id } from './common'
import type { Grade } from './user'

/** One way to pay for something: with money, with tokens, with points, or with both money and points. */
export interface PricePlan {
  is_cash?: Flag
  is_jifen?: Flag
  /** 2 when `amount` counts tokens */
  cash_type?: number | string
  amount?: number | string
  member_price?: number | string
  jifen_num?: number | string
  jifen_name?: string
}

/** The price plans of goods, columns and activities; the first is the default. */
export interface PriceProject {
  item: PricePlan[]
}

/** An item of the mall, as lists and cards show it. */
export interface Goods {
  id: Id
  store_name: string
  image?: string
  /** in yuan */
  price?: number | string
  ot_price?: number | string
  member_price?: number | string
  /** sold to members only */
  is_member_goods?: Flag
  /** members pay `member_price` */
  is_member_discount?: Flag
  sales?: number
  services?: { id: Id; name: string }[]
  cate_name?: string
  /** present when `price` is a price in points */
  jifen_name?: string
  price_project?: PriceProject
}

/** Goods that the user looked at. */
export interface ViewedGoods {
  /** of this entry, not of the goods */
  id: Id
  product_id: Id
  /** seconds since the epoch */
  add_time: number
  /** missing or nameless when the goods are no longer sold */
  store_data?: Partial<Pick<Goods, 'image' | 'store_name' | 'price'>>
}

export interface Favorite {
  /** of the goods or the column */
  pid: Id
  /** 0 goods, 1 column */
  is_zg: Flag
  store_name: string
  image?: string
  price?: number | string
}

/** How many of the user's mall orders are in each state. */
export type OrderCounts = Record<
  'non_payment' | 'need_send_order' | 'wait_order' | 'need_evaluate_order' | 'refund_order',
  number | string
>

/** A choice that goods leave to their buyer, such as a size. */
export interface Attribute {
  attr_name: string
  attr_value: { attr: string }[]
}

/** One combination of such choices, with a price and a stock of its own. */
export interface Combination {
  unique: string
  /** its choices, in words */
  suk: string
  price: number | string
  old_price?: number | string
  member_price?: number | string
  stock: number
  image?: string
  /** what a promoter earns by sharing it */
  strip_num?: number | string
}

export interface GoodsService {
  id: Id
  name: string
  icon?: string
  explain?: string
}

/** What a buyer says of goods or a column. */
export interface Review {
  id: Id
  nickname: string
  avatar?: string
  icon?: string
  is_red?: Flag
  grade?: Grade
  user_home?: { region?: string }
  /** 1 to 5 */
  product_score?: number | string
  star?: number
  /** words, or seconds since the epoch */
  add_time: number | string
  suk?: string
  comment: string
  pics?: string[]
  merchant_reply_content?: string
}

/** How many reviews there are: all, good, medium and bad ones. */
export type ReviewCounts = Partial<
  Record<'sum_count' | 'good_count' | 'in_count' | 'poor_count', number | string>
>

/** An item of the mall on its own page. */
export interface StoreGoods extends Omit<Goods, 'services'> {
  slider_image: string[]
  /** HTML */
  description?: string
  stock: number
  /** sales as the page shows them */
  fsales?: number
  /** how often it was looked at */
  browse?: number
  services?: GoodsService[]
  userCollect?: boolean
  /** points that its buyer gets */
  give_integral?: number | string
  /** what a promoter earns by sharing it */
  seller_back?: number | string
}

export interface GoodsDetail {
  storeInfo: StoreGoods
  productAttr?: Attribute[]
  /** by the chosen values, joined by "," */
  productValue?: Record<string, Combination>
  reply?: Review
  replyCount?: number
  /** good reviews, in percent */
  replyChance?: number | string
}

/** Goods in the cart or in an order, as chosen by their buyer. */
export interface ChosenGoods extends Goods {
  attrInfo?: { suk: string; price?: number | string }
  /** a line about goods of the points mall */
  store_info?: string
}

/** Goods or a column that their buyer can review. */
export interface ReviewedGoods {
  cart_num?: number
  /** columns say whether they have chapters, goods don't; some have no other name */
  productInfo: ChosenGoods & { name?: string; is_column?: Flag }
}

export interface CartEntry {
  id: Id
  cart_num: number
  /** in yuan, for one */
  truePrice: number | string
  trueStock?: number
  /** most for one buyer; 0 for no limit */
  cart_limit?: number | string
  productInfo: ChosenGoods
}

/** Where goods are sent. */
export interface Address {
  /** absent until it is stored */
  id?: Id
  real_name: string
  phone: string
  province: string
  city: string
  district: string
  detail: string
  is_default: Flag
}

/** Takes an amount off an order. Amounts are texts such as "1,200.00"; dates have "/" between their parts. */
export interface SentCoupon {
  id: Id
  title?: string
  coupon_title?: string
  coupon_price: number | string
  /** 0 for no minimum */
  use_min_price: number | string
  add_time?: string
  end_time: string
  /** the user has it */
  is_use?: Flag
  use_title?: string
  /** 0 unused, 1 used, 2 expired */
  status?: number
  /** seconds since the epoch */
  use_time?: number
}

/** A kind of goods, which has a tab of its own. */
export interface StoreKind {
  id: Id
  title: string
  /** 1: its goods stand one below the other; else side by side */
  type?: Id
}

/** A category of goods or columns. */
export interface Category {
  id: Id
  cate_name: string
  pic?: string
  product_count?: number
  child?: Category[]
}

/** What an order will cost, before it is made. */
export interface OrderPreview {
  /** goes back encrypted when the order is made */
  orderKey: string
  priceGroup: { totalPrice: number | string; storePostage?: number | string; vipPrice?: string }
  cartInfo: {
    cart_num: number
    productInfo: ChosenGoods & { price_project?: PricePlan }
  }[]
}

/** Points that can pay for a part of an order. */
export interface PointsOffer {
  score_on?: Flag | number
  score_buy_name?: string
  /** how many would be spent, and how many yuan they take off */
  score?: number | string
  cash?: number | string
}

/** Something that can be bought, in whichever way it is offered. */
export interface Offer {
  goods: Id
  title: string
  pictures: string[]
  /** HTML */
  text: string
  /** in yuan */
  price: number | string
  oldPrice?: number | string
  stock: number
  /** most pieces for one buyer; 0 for no limit */
  limit: number
  attributes: Attribute[]
  /** by the chosen values, joined by "," */
  combinations: Record<string, Combination>
  services: GoodsService[]
  reviews: { latest?: Review; count: number; good: number | string }
  /** what the back-end is told about the offer */
  promotion: { combinationId?: Id; secKillId?: Id; pinkId?: Id }
}
