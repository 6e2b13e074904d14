import type { Flag, Id } from './common'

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
