import type { Id } from '@/types/common'
import type { RedeemCode } from '@/types/points'
import http from './interface'

export { getUserBuyBookGoods, getUserOrderNum } from './columns'
export { getebapiNum, getFavorite, getHistory, setCart } from './mall'
export { storePayOrder, withdrawToWallet } from './payments'
export {
  getPointsGoodsDetail,
  getPointsGoodsList,
  pointsOrderConfirm,
  pointsOrderDetail,
  pointsOrderPay,
} from './points-mall'
export {
  applySell,
  canCashOut,
  cashOut,
  cashOutList,
  doCashOut,
  getPromotionInfo,
  howToSeller,
  incomeStatement,
  myGroup,
  myIncome,
  sellerColumnGoodsList,
  sellerGoodsList,
  shareHaiBao,
} from './promotion'
export { getUserBuyGoods } from './publishing'

/** What collects the virtual goods of an order, by its `shop_code`. */
export const getCode = ({ id }: { id: Id }) => http.post<RedeemCode>('shopapi/shop_api/getCode', { id })
