import type { Id, LimitPage } from '@/types/common'
import type { PointsCategory, PointsGoods } from '@/types/points'
import http from './interface'

/** The categories of the points mall, each with one page of its goods. */
export const getPointsGoodsList = ({ page = 1, limit = 20 }: LimitPage = {}) =>
  http.post<PointsCategory[]>('/shopapi/shop_api/shop_column_list', { page, limit })

/** One page of a category's goods. */
export const getPointsColumnList = ({ id, page = 1, limit = 20 }: LimitPage & { id: Id }) =>
  http.post<PointsGoods[]>('/shopapi/shop_api/get_shop_column_list', { id, page, limit })

/** Goods of the points mall. */
export const getPointsGoodsDetail = (id: Id) =>
  http.post<{ storeInfo: PointsGoods }>('/shopapi/shop_api/details', { id })

/** Previews an order. */
export const pointsOrderConfirm = () => http.post('/shopapi/auth_api/confirm_order')

/** Makes an order. */
export const pointsOrderDetail = () => http.post('/shopapi/auth_api/create_order_new')

/** Pays an order. The back-end knows the path with both slashes. */
export const pointsOrderPay = () => http.post('//shopapi/auth_api/pay_order_new')
