import type { Flag, Id } from './common'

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
  status?: Flag
}

/** What the cashier must know of an order; screens hand it over as cipher text. */
export interface CashierOrder {
  orderId: Id
  /** the order's name at WeChat Pay; usually the same */
  midKey: Id
  /** what kind of thing is bought: "question_look" for the answers to a question */
  type: string
  /** what is bought, in words */
  storeName: string
  /** which methods may pay: 3 for tokens alone */
  isType: number
  /** where the buyer goes afterwards: 13 for the post whose answers were bought */
  toPage: number
  totalPrice: number | string
  /** shown once it is paid */
  successTip?: string
  /** the forum or post that it belongs to */
  fid?: Id
}
