import api from './../api'
import http from './interface'
import type {
  BoughtEntry,
  CatalogEntry,
  ChapterComment,
  ChapterText,
  CollectedColumn,
  Column,
  ColumnKind,
  ColumnOrderPreview,
  ColumnRecord,
  RecommendedColumn,
  ShelfEntry,
} from '@/types/column'
import type { Flag, Id } from '@/types/common'
import type { SentCoupon } from '@/types/mall'
import type { Order } from '@/types/order'

/** Columns that the user bought (`type` 1) or collected (2), to attach one to a post. */
export const getUserBuyBookGoods = (type: 1 | 2) =>
  http.post<Column[]>('/ebapi/column_api/send_thread_knowledge', { type })

/** Columns that the user collected ("0"), or single items ("1"). */
export const getCollectedColumns = (is_column: '0' | '1') =>
  http.post<CollectedColumn[]>('/columnapi/column_api/get_collect_list', { is_column })

export const dropCollectedColumn = (id: Id) => http.post('/columnapi/column_api/delCollect', { id })

/** Columns for members. */
export const getMemberColumn = () => http.get<Column[]>('/columnapi/public_api/get_member_column')

// What the school's own screens ask for. It says how it went by `code`, and puts its words into `msg` or `info`.

const quiet = { msg: false } as const

const inOrder = 'sort asc,create_time asc'

/** The classes of the tab. */
export const getColumnClasses = () =>
  api.post<{ id: Id; name: string; type?: Id }[]>('/columnapi/Column_Api/index', {}, quiet)

export const getClassColumns = (id: Id, page: number, row = 10) =>
  api.post<{ list: Column[] }>('/columnapi/column_api/get_class_list', { id, page, row }, quiet)

export interface ColumnFilter {
  keyword: string
  category_id?: Id
  /** 1 columns, 2 articles, 3 audio, 4 videos; for all of them 0 in the school, else empty */
  type: 0 | 1 | 2 | 3 | 4 | ''
  order: 'price asc' | 'price desc' | 'sales desc' | ''
}

/** Ten of them; `count` tells how many there are. */
export const searchColumns = (filter: ColumnFilter, page: number) =>
  api.post<Column[]>('/columnapi/column_api/search', { ...filter, page }, quiet)

export interface RecommendedFilter {
  sorts: 'pid' | 'price' | 'sales'
  order: 'ASC' | 'DESC' | ''
  /** the word */
  select: string
}

/** What a promoter can recommend; `count` tells how many there are. */
export const getRecommendedColumns = (filter: RecommendedFilter, page: number) =>
  api.post<RecommendedColumn[]>(
    '/ebapi/column_api/recommendProductList',
    { size: 10, page, ...filter },
    quiet,
  )

export const getColumn = (id: Id) =>
  api.post<ColumnRecord>('/columnapi/column_api/get_column_list', { id, order: inOrder }, quiet)

export const getCatalog = (gid: Id) =>
  api.post<CatalogEntry[]>('/columnapi/column_api/get_column_catalog', { gid }, quiet)

export const getSingle = (id: Id) =>
  api.post<ColumnRecord>('/columnapi/column_api/get_product', { id }, quiet)

export const hasSubscribed = (gid: Id) =>
  api.post<{ is_set?: Flag }>('/columnapi/column_api/is_sets', { gid }, quiet)

export const collectColumn = (id: Id, on: boolean, kind: ColumnKind) =>
  api.post(`/columnapi/column_api/${on ? 'doCollect' : 'delCollect'}`, on ? { id, is_column: kind } : { id })

export const takeFreeColumn = (id: Id) => api.post('/columnapi/column_api/buy_free', { id })

/** Answers with an entry that only this order has. */
export const buyColumn = (productId: Id, asVisitor = false) =>
  api.post<{ cartId: Id }>(
    '/columnapi/auth_api/now_buy_zg',
    { combinationId: 0, secKillId: 0, bargainId: 0, cartNum: 1, productId },
    asVisitor ? {} : { auth: 1 },
  )

/** A chapter of a column; a single item has no column. */
export const getChapter = (id: Id, pid?: Id) =>
  api.post<ChapterText>('/columnapi/column_api/productInfo', { id, pid }, quiet)

/** The same as the older chapter page asks for it. */
export const getChapterContent = (id: Id) =>
  api.post<ChapterText>('/columnapi/column_api/get_content', { id }, quiet)

/** Eight of them; without a page all. */
export const getChapterComments = (tid: Id, page?: number) =>
  api.post<ChapterComment[]>(
    '/columnapi/column_api/product_reply_list',
    page ? { tid, page, size: 8 } : { tid },
    quiet,
  )

export const likeChapterComment = (pid: Id) => http.post('/columnapi/column_api/zan', { pid })

export const commentChapter = (product_id: Id, tid: Id, comment: string) =>
  api.post('/columnapi/column_api/user_comment_product', { product_id, tid, comment })

/** Columns that wait on the user's shelf, and those that were bought. */
export const getShelf = () =>
  api.post<ShelfEntry[]>('/ebapi/column_api/get_cart_list', { is_pay: '0', size: 99999 }, quiet)

export const getShelfBought = () =>
  api.post<BoughtEntry[]>('/ebapi/column_api/get_cart_list', { is_pay: '1', size: 99999 }, quiet)

export const countShelf = () => api.post<number>('/ebapi/column_api/get_book_count', {}, quiet)

export const putOnShelf = (productId: Id) =>
  api.post('/ebapi/auth_api/set_cart', { cartNum: 1, productId, type: 'is_zg' }, { auth: 1 })

export const clearShelf = (uid: Id, entries: ShelfEntry[]) =>
  api.post('/ebapi/column_api/zg_remove_cart', {
    uid,
    ids: entries.map(({ cart_id }) => cart_id).join(),
    productIds: entries.map(({ id }) => id).join(),
  })

export const removeFromShelf = (uid: Id, productId: Id) =>
  api.post('/ebapi/column_api/zg_remove_one_cart', { uid, productId })

export interface BoughtFilter {
  is_column: 0 | 1
  order: 'create_time desc' | 'read_time desc'
  type?: string
  keyword?: string
}

export const getBoughtColumns = (filter: BoughtFilter) =>
  api.post<{ id: Id; product: Column }[]>('/columnapi/column_api/get_my_buy', filter, quiet)

export const previewColumnOrder = (cartId: string) =>
  api.post<ColumnOrderPreview>('/columnapi/auth_api/cacheorder', { cartId }, quiet)

export const getColumnCouponsFor = (totalPrice: number) =>
  api.get<SentCoupon[]>('/columnapi/coupons_api/get_user_coupon_order', { totalPrice }, quiet)

export const createColumnOrder = (midkey: string, couponId: Id, group?: { pinkId: Id; combinationId?: Id }) =>
  api.post<{ result: { orderId: Id; midkey: Id } }>('/columnapi/auth_api/create_zg_order', {
    ...{ midkey, addressId: 0, couponId, mark: '', useIntegral: 0, is_zg: 1 },
    ...group,
  })

/** An order that costs nothing is paid without the cashier. */
export const payNothing = (uni: Id) =>
  api.get('/columnapi/auth_api/pay_order_new', { paytype: 'zero', uni }, quiet)

/** Opens the columns of an order that is paid, at the shop that took the payment. */
export const deliverColumns = (id: Id, shop: 'columnapi' | 'ebapi' = 'columnapi') =>
  api.post(`/${shop}/column_api/fahuo`, { id }, quiet)

export const getColumnOrders = (page: number, type?: number | string) =>
  api.get<Order[]>('/columnapi/user_api/get_user_order_list_zg', { page, limit: 10, type }, quiet)

export const getColumnOrder = (uni: Id) => api.get<Order>('/columnapi/user_api/get_order', { uni }, quiet)

export const cancelColumnOrder = (order_id: Id) => api.get('/columnapi/auth_api/cancel_order', { order_id })
