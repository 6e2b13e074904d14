export { forumconfirmorder, forumcreateorder } from '../forums'
export { cancelPay, getPayment, queryOrder, rechargeToken, topupTokens } from '../payments'
export { forumpayorder, getUserPaySet } from './index'
