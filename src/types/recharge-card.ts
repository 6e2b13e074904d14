/** A recharge card that the user has redeemed. */
export interface RedeemedCard {
  /** what it was redeemed for */
  conversion_goods_name: string
  secret_key_name: string
  secret_key_number: string
  conversion_time: string
}
