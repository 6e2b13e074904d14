import api from './../api'
import http from './interface'
import type { Id, LimitPage } from '@/types/common'
import type { ExchangePreview, PointsCategory, PointsGoods, PointsOrder, RedeemCode } from '@/types/points'

/** The categories of the points mall, each with one page of its goods. */
export const getPointsGoodsList = ({ page = 1, limit = 20 }: LimitPage = {}) =>
  http.post<PointsCategory[]>('/shopapi/shop_api/shop_column_list', { page, limit })

/** One page of a category's goods. */
export const getPointsColumnList = ({ id, page = 1, limit = 20 }: LimitPage & { id: Id }) =>
  http.post<PointsGoods[]>('/shopapi/shop_api/get_shop_column_list', { id, page, limit })

/** Goods of the points mall. */
export const getPointsGoodsDetail = (id: Id) =>
  http.post<{ storeInfo: PointsGoods }>('/shopapi/shop_api/details', { id })

// What the mall's own screens ask for. It says how it went by `code`, and puts its words into `msg`.

const quiet = { msg: false } as const

/** Always one piece. */
export const previewExchange = (productId: Id) =>
  api.post<ExchangePreview>('/shopapi/auth_api/confirm_order', { productId, totalNum: 1 }, quiet)

export interface NewExchange {
  productId: Id
  addressId?: Id
  mark: string
  /** the preview's key as cipher text */
  midkey: string
}

export const createExchange = (order: NewExchange) =>
  api.post<{ result: Id; pay_price: number | string }>(
    '/shopapi/auth_api/create_order_new',
    { totalNum: 1, ...order },
    quiet,
  )

export const getExchanges = (page: number) =>
  api.post<PointsOrder[]>('/shopapi/user_api/get_user_order_list', { page, limit: 10 }, quiet)

export const getExchange = (uni: Id) => api.get<PointsOrder>('/shopapi/user_api/get_order', { uni }, quiet)

/** What collects the virtual goods of an order, by its `shop_code`. */
export const getCode = ({ id }: { id: Id }) => http.post<RedeemCode>('shopapi/shop_api/getCode', { id })
