export { getUserBuyBookGoods } from '../columns'
export { getFavorite, getHistory, getebapiNum } from '../mall'
export { withdrawToWallet } from '../payments'
export { getCode, getPointsGoodsDetail, getPointsGoodsList } from '../points-mall'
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
} from '../promotion'
export { getUserBuyGoods } from '../publishing'
export {
  getUserOrderNum,
  pointsOrderConfirm,
  pointsOrderDetail,
  pointsOrderPay,
  setCart,
  storePayOrder,
} from './index'
