import type { Flag, Id } from './common'
import type { PointsOrder } from './points'

/** Tokens in the wallet; iOS counts its own. */
export interface TokenBalance {
  token_ios: number | string
  token_other: number | string
}

/** A number of tokens at a price. */
export interface RechargePackage {
  id: Id
  token_num: number | string
  /** in yuan */
  money: number | string
  /** the product in Apple's shop */
  project_id?: string
}

export interface RechargeOffer {
  /** the user's balance is the first entry */
  money: TokenBalance[]
  recharge_remark: Agreement
  meal: RechargePackage[]
}

/** A text that users agree to, or read for help. */
export interface Agreement {
  name: string
  /** HTML */
  content: string
}

/** A payment from the wallet's balance ("yue") or its tokens ("virtual"). */
export interface WalletPayment {
  order_id: Id
  paytype: 'yue' | 'virtual'
  /** the payment password as cipher text */
  password: string
}

/** What Apple has sold for an order, until the back-end knows of it. */
export interface AppleReceipt {
  order: Id
  /** in Apple's shop */
  product?: string
  /** Apple's record of the purchase, as JSON */
  receipt: string
  /** the member; a visitor's purchase belongs to the phone */
  buyer?: Id
}

/** An order that waits to be paid. */
export interface UnpaidOrder {
  orderId: Id
  title: string
  money: number | string
  /** shown once it is paid */
  successTip?: string
}

/** What the wallet holds. Until it has a payment password the back-end refuses to tell. */
export interface WalletBalance extends TokenBalance {
  /** in yuan */
  enable_money: number | string
  /** what is on its way out */
  disable_money?: number | string
  /** the wallet can be used */
  status?: Flag
}

/** Something that has moved in the wallet. */
export interface Bill {
  /** its number, by which the details are asked for */
  unique: Id
  /** the number of its kind */
  order_type: number | string
  info: string
  create_time: string
  /** told in place of the other for what was bought in the mall */
  pay_time?: string
  /** in yuan */
  amount: number | string
  /** money in */
  amount_type?: Flag
}

/** All that is told of one; times are seconds since the epoch. */
export interface BillDetail extends Pick<Bill, 'info' | 'amount' | 'amount_type'> {
  create_time?: number | string
  pay_time?: number | string
  /** how it was paid */
  pay_type?: string
  order_id?: Id
  /** its number at the payment service */
  call_back_order_id?: Id
  /** a withdrawal: -1 when it was rejected, and what has happened to it */
  status?: number | string
  order_change?: { info: string; create_time: number | string; desc?: string }[]
}

/** Money on its way from the wallet to an account. */
export interface WithdrawalRequest {
  /** spelled so by the back-end */
  type: 'wechat' | 'apliay'
  account: string
  name: string
  /** the stored picture of the payee's code at WeChat */
  code: string
  amount: string
  /** the payment password as cipher text */
  password: string
}

/** What an order buys. Blind boxes and fortunes both come as 1. */
export type OrderKind =
  'shop' | 'book' | 'points' | 'member' | 'token' | 'forum' | 'question' | 'question_look' | 'event' | 1 | ''

/** What the cashier must know of an order; screens hand it over as cipher text. */
export interface CashierOrder {
  orderId: Id
  /** the order's name at WeChat Pay, where it has another there */
  midKey?: Id
  type?: OrderKind
  /** which methods may pay: 1 all, 2 all but the balance, 3 tokens, 4 all but tokens, 5 WeChat Pay and Alipay */
  isType?: number | string
  /**
   * the flow it belongs to: 1 points goods, 2 new column order, 4 activity, 9 membership or tokens, 10 forum,
   * 12 question, 13 look at answers, 20 blind box, 21 fortune
   */
  toPage?: number | string
  /** in yuan or in tokens; that of an order with a record of its own is asked for */
  totalPrice?: number | string
  /** what is bought, in words */
  storeName?: string
  /** "orderList": the order was pending already, or its screen stays below; its buyer may leave unasked */
  source?: 'orderList' | 'createOrder'
  /** the forum or post that it belongs to */
  fid?: Id
  /** the points goods or the activity */
  id?: Id
  /** the column that is bought, and its type */
  productId?: Id
  opentype?: number | string
  /** shown once, on the screen after the payment */
  successTip?: string
  boxId?: Id
  questionId?: Id
  /** its place in the list that it was paid from */
  index?: number

  /** what an activity costs in points besides the money: the price's own part, or the deduction chosen */
  pointsName?: string
  pointsNum?: number | string
  scoreName?: string
  canIntegral?: number | string
  /** both 1 and 2: an activity priced in tokens */
  isCash?: Flag
  cashType?: number | string
}

/** An order as its shop knows it; that of the points mall names the points that it takes besides the money. */
export interface OrderRecord extends Pick<PointsOrder, 'pay_score' | 'product_info'> {
  pay_price: number | string
  paid?: Flag
  cartInfo?: { productInfo?: { is_column?: Flag } }[]
}
