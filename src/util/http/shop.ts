import api from './../api'
import type { Id } from '@/types/common'
import type {
  Address,
  CartEntry,
  Category,
  Goods,
  GoodsDetail,
  OrderPreview,
  PointsOffer,
  Review,
  ReviewCounts,
  ReviewedGoods,
  SentCoupon,
  StoreKind,
} from '@/types/mall'
import type { Order } from '@/types/order'

// The mall's own operations. They say how it went by `code`, and put their words into `msg`.

const quiet = { msg: false } as const

const signedIn = { auth: 1 } as const

/** Who sends parcels: the mall, or the points mall. Each keeps addresses of its own. */
export type DeliveryShop = 'ebapi' | 'shopapi'

export const getStoreKinds = () => api.post<StoreKind[]>('/ebapi/public_api/get_store_set', {}, quiet)

/** Goods of a kind. */
export const getKindGoods = (cid: Id, page: number, limit = 10) =>
  api.post<Goods[]>('/ebapi/store_api/get_product_list', { cid, page, limit }, quiet)

export interface GoodsFilter {
  keyword?: string
  /** category; 0 for all */
  sid?: Id
  recommend_sell?: 1
  salesOrder?: 'desc' | ''
  priceOrder?: 'asc' | 'desc' | ''
  news?: 1 | ''
}

export const findGoods = (filter: GoodsFilter, page: number, limit = 20) =>
  api.get<Goods[]>('/ebapi/store_api/get_product_list', { page, limit, ...filter }, quiet)

/** Words that many search for; some come as records. */
export const hotGoodsWords = () =>
  api.get<(string | { title: string })[]>('/ebapi/store_api/get_routine_hot_search', {}, quiet)

export const getCategories = (path: string) => api.post<Category[]>(path, {}, quiet)

export const getGoods = (id: Id) => api.get<GoodsDetail>('/ebapi/store_api/details', { id }, quiet)

/** What somebody wants to buy. */
export interface Purchase {
  productId: Id
  cartNum: number
  /** the chosen combination */
  uniqueId?: string
  combinationId?: Id
  secKillId?: Id
  pinkId?: Id
}

export const setCart = (purchase: Purchase) =>
  api.post('/ebapi/auth_api/set_cart', { ...purchase, type: 'product' }, signedIn)

/** Answers with an entry that only this order has. */
export const buyNow = (purchase: Purchase) =>
  api.post<{ cartId: Id }>(
    '/ebapi/auth_api/now_buy',
    { combinationId: 0, secKillId: 0, bargainId: 0, ...purchase },
    signedIn,
  )

export const getCart = () => api.post<{ valid?: CartEntry[] }>('/ebapi/auth_api/get_cart_list', {}, quiet)

export const changeCart = (cartId: Id, cartNum: number) =>
  api.get('/ebapi/auth_api/change_cart_num', { cartId, cartNum })

export const removeFromCart = (ids: string) => api.post('/ebapi/auth_api/remove_cart', { ids })

export const favourGoods = (productId: Id, on: boolean) =>
  api.post(`/ebapi/store_api/${on ? 'collect' : 'uncollect'}_product`, { productId }, signedIn)

export const previewOrder = (cartId: string) =>
  api.post<OrderPreview>('/ebapi/auth_api/confirm_order', { cartId }, quiet)

export const getPointsOffer = (cart_id: string) =>
  api.get<PointsOffer>('/ebapi/public_api/get_user_score', { cart_id }, quiet)

export interface NewOrder {
  /** the preview's key as cipher text */
  midkey: string
  addressId?: Id
  couponId: Id
  mark: string
  score_num: number
  combinationId?: Id
  pinkId?: Id
  seckill_id?: Id
}

export const createOrder = (order: NewOrder) =>
  api.post<{ result: { orderId: Id; midkey: Id } }>('/ebapi/auth_api/create_order_new', {
    useIntegral: 0,
    is_zg: 0,
    ...order,
  })

export const getOrders = (page: number, type?: number | string) =>
  api.get<Order[]>('/ebapi/user_api/get_user_order_list', { page, limit: 10, type }, quiet)

export const getOrder = (uni: Id) => api.get<Order>('/ebapi/user_api/get_order', { uni }, quiet)

/** 0 for an order that has closed meanwhile. */
export const isStillOpen = (uni: Id) => api.get<number>('/ebapi/auth_api/time_out', { uni })

export const cancelMallOrder = (order_id: Id) => api.get('/ebapi/auth_api/cancel_order', { order_id })

export const takeOrder = (uni: Id, shop: DeliveryShop = 'ebapi') =>
  api.get(`/${shop}/user_api/user_take_order`, { uni })

/** Puts the goods of an order into the cart again; answers with their entries, joined by ",". */
export const orderAgain = (uni: Id) => api.get<string>('/ebapi/auth_api/order_details', { uni })

export const getRefundReasons = () => api.get<string[]>('/ebapi/public_api/get_refund_reason', {}, quiet)

export const askRefund = (uni: Id, asked: { reason: string; note: string; pictures: string[] }) =>
  api.post(
    '/ebapi/auth_api/apply_order_refund',
    {
      refund_reason_wap_explain: asked.note,
      refund_reason_wap_img: asked.pictures.join(),
      text: asked.reason,
      uni,
    },
    quiet,
  )

/** By these a parcel is followed. */
export interface Parcel {
  ShipperCode?: string
  order_sn?: string
}

/** Where it has been, the latest last. */
export const getParcel = (shop: DeliveryShop, parcel: Parcel) =>
  api.get<{ Success?: boolean; Traces?: { AcceptTime: string; AcceptStation: string }[] }>(
    `/${shop}/auth_api/getMessage`,
    parcel,
    quiet,
  )

/** Goods and columns are reviewed alike, each at a place of their own. */
export type ReviewShop = 'ebapi' | 'columnapi'

export const getBought = (shop: ReviewShop, unique: string) =>
  api.get<{ cart_info: ReviewedGoods }>(`/${shop}/store_api/get_order_product`, { unique }, quiet)

export interface NewReview {
  unique: string
  /** 1 to 5 */
  product_score: string
  service_score: string
  /** addresses, joined by "," */
  pics: string
  comment: string
  /** people are to look at what the audit has refused */
  artificial?: 1
}

export const sendReview = (shop: ReviewShop, review: NewReview) =>
  api.post(`/${shop}/user_api/user_comment_product`, review, quiet)

const reviewsOf: Record<ReviewShop, string> = { ebapi: '', columnapi: '_zg' }

export const getReviewCounts = (shop: ReviewShop, productId: Id) =>
  api.get<ReviewCounts>(`/ebapi/store_api/product_reply_count${reviewsOf[shop]}`, { productId }, quiet)

/** Of all, or of the good, medium or bad ones: 0 to 3. */
export const getReviews = (shop: ReviewShop, productId: Id, type: number, page: number) =>
  api.post<Review[]>(
    `/ebapi/store_api/product_reply_list${reviewsOf[shop]}`,
    { productId, type, page, limit: 20 },
    quiet,
  )

export const getAddresses = (shop: DeliveryShop, page: number, limit = 20) =>
  api.post<Address[]>(`/${shop}/user_api/user_address_list`, { page, limit }, quiet)

export const getDefaultAddress = (shop: DeliveryShop) =>
  api.get<Partial<Address>>(`/${shop}/user_api/user_default_address`, {}, quiet)

export const saveAddress = (shop: DeliveryShop, address: Address) =>
  api.post(`/${shop}/user_api/edit_user_address`, { ...address })

export const removeAddress = (shop: DeliveryShop, addressId: Id) =>
  api.post(`/${shop}/user_api/remove_user_address`, { addressId })

/** Columns have coupons of their own. */
export type CouponShop = 'ebapi' | 'columnapi'

export const getCouponsOnOffer = (page: number, limit = 50, shop: CouponShop = 'ebapi') =>
  api.get<SentCoupon[]>(`/${shop}/coupons_api/get_issue_coupon_list`, { limit, page }, quiet)

export const takeCoupon = (couponId: Id, shop: CouponShop = 'ebapi') =>
  api.post(`/${shop}/coupons_api/user_get_coupon`, { couponId }, signedIn)

export const getOwnCoupons = (shop: CouponShop = 'ebapi') =>
  api.get<SentCoupon[]>(`/${shop}/coupons_api/get_use_coupons`, {}, quiet)

export const getCouponsFor = (totalPrice: number | string) =>
  api.get<SentCoupon[]>('/ebapi/coupons_api/get_use_coupon_order', { totalPrice }, quiet)
