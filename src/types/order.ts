import type { OrderedColumn } from './column'
import type { Flag, Id } from './common'
import type { ChosenGoods } from './mall'

/** How an order stands. Below 0 its money goes back, or has gone. */
export enum OrderState {
  refunded = -2,
  refunding = -1,
  unpaid = 0,
  paid = 1,
  sent = 2,
  received = 3,
  done = 4,
}

/** Whose orders they are: the mall's, the school's, or the points mall's. */
export type OrderShop = 'ebapi' | 'columnapi' | 'shopapi'

/** An order of the mall, and with few differences one of columns or points goods. */
export interface Order {
  shop: OrderShop
  order_id: string
  pay_price: number | string
  total_num?: number
  /** when it was made, in words */
  _add_time?: string
  add_time_y?: string
  add_time_h?: string
  /** as the back-end counts: the parcel is on its way from 2 on */
  status?: number
  _status: { _type: OrderState; _title: string; _msg?: string; _payType?: string }
  paid?: Flag
  /** a picture for its state */
  status_pic?: string
  /** seconds until an unpaid order closes, and until a sent one counts as received */
  out_time?: number
  receiving_time?: number
  /** the same as a moment, in milliseconds since the epoch */
  ends?: number
  real_name?: string
  user_phone?: string
  user_address?: string
  cartInfo: OrderedGoods[]
  pay_postage?: number | string
  /** taken off by points, as the order's page and as that of its refund call it */
  score_num_pay?: number | string
  deduction_price?: number | string
  coupon_price?: number | string
  /** 1: nothing is sent by parcel */
  no_delivery?: Flag
  delivery_name?: string
  delivery_id?: string
  /** by these the parcel is followed */
  ShipperCode?: string
  order_sn?: string
  /** the group offer and the group that it was bought in */
  combination_id?: number
  pink_id?: Id
  is_pink_success?: Flag
  /** the flash sale that it was bought in, and its end in seconds since the epoch */
  seckill_id?: number
  stop_time?: number
  /** of columns: what was paid, and whether in yuan (1) or tokens */
  total_price?: number | string
  cash_type?: number | string
  /** of the points mall */
  exchange?: Exchange
}

/** What was exchanged in the points mall. */
export interface Exchange {
  /** how many points, and what they are called */
  score: number | string
  unit: string
  /** in yuan, besides them */
  cash: number | string
  /** when it was paid, in words */
  time?: string
  /** nothing is sent: a code collects it */
  isVirtual: boolean
  code?: Id
}

export interface OrderedGoods {
  productInfo: ChosenGoods | OrderedColumn
  /** the column that was bought */
  product_id?: Id
  cart_num: number
  truePrice?: number | string
  /** what it costs in words, where that isn't an amount alone */
  cost?: string
  /** by this key it is reviewed */
  unique: string
  is_reply?: Flag
}
