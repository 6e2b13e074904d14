import api from './../api'
import type { Id } from '@/types/common'
import type { FlashDetail, FlashGoods, FlashSlot, Group, GroupOffer, GroupOfferDetail } from '@/types/offers'

// Group buys and flash sales. What they sell is ordered as all goods of the mall are.

const quiet = { msg: false } as const

export const getGroupOffers = () => api.get<GroupOffer[]>('/ebapi/pink_api/get_combination_list', {}, quiet)

export const getGroupOffer = (id: Id) =>
  api.get<GroupOfferDetail>('/ebapi/pink_api/combination_detail', { id }, quiet)

export const getGroup = (id: Id) => api.post<Group>('/ebapi/pink_api/get_pink', { id }, quiet)

export const getFlashSlots = () =>
  api.get<{ seckillTime?: FlashSlot[]; seckillTimeIndex?: number | string }>(
    '/ebapi/seckill_api/seckill_index',
    {},
    quiet,
  )

/** All goods of a slot. */
export const getFlashGoods = (time: Id) =>
  api.post<FlashGoods[]>('/ebapi/seckill_api/seckill_list', { limit: 0, offset: 0, time }, quiet)

export const getFlashSale = (id: Id) =>
  api.post<FlashDetail>('/ebapi/seckill_api/seckill_detail', { id }, quiet)
