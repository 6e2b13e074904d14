import http from './interface'
import type { LimitPage } from '@/types/common'
import type { Favorite, Goods, OrderCounts, ViewedGoods } from '@/types/mall'

/** Goods that the user looked at. */
export const getHistory = ({ page }: { page: number }) =>
  http.get<{ data: ViewedGoods[]; count: number }>('/ebapi/store_api/getViewList', { page })

/** Forgets views, whose ids are joined by ",". */
export const deleteViews = (views: string) => http.post('/ebapi/store_api/ViewDelete', { views })

/** The user's favourite goods and columns. */
export const getFavorite = ({ page, limit = 99 }: LimitPage = {}) =>
  http.get<Favorite[]>('/ebapi/store_api/get_user_collect_product', { page, limit })

/** Drops favourite goods and columns, whose ids are joined by ",". */
export const deleteFavorite = (productId: string) =>
  http.post('/ebapi/store_api/collectDelete', { productId })

/** Goods for members. */
export const getMemberProduct = () => http.get<Goods[]>('/ebapi/public_api/get_member_product')

/** The user's orders, counted by state. */
export const getebapiNum = () => http.get<OrderCounts>('/ebapi/user_api/get_user_order_num')
