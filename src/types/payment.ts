import type { Id } from './common'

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
