import http from './interface'
import type { LimitPage } from '@/types/common'
import type { RedeemedCard } from '@/types/recharge-card'

/** Redeems a recharge card by its number; `msg` and `data` tell how it went. */
export const conversionSecretKey = (card: { secret_key_num: string }) =>
  http.get<string>('drapi/com/conversion_secret_key', card)

/** The cards that the user has redeemed. */
export const conversionSecretKeyRecord = (query: LimitPage) =>
  http.get<RedeemedCard[]>('drapi/com/conversion_secret_key_record', query)
