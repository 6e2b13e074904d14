import http from './interface'
import type { Ad } from '@/types/ad'
import type { Id } from '@/types/common'

/** The advertisements of a position. */
export const getAdvertisingSpace = (type: Id) =>
  http.post<Ad[]>('/drapi/adv/adv', { type }, { cache: { cacheTime: 600, uni: type } })

/** Counts a tap on an advertisement. */
export const clickCensus = (id: Id) => http.post('drapi/adv/click_census', { id })
