/*
 * Maps payment methods and kinds of bills to icons, most with a colour of their own. Entries
 * without one take the icon helper's default blue. The keys must match the requested path without
 * its extension, so their spelling cannot be tidied here alone.
 */
import { icon, type Drawings } from './icon'

/**
 * Together with the orange below this carries meaning: "weiguanfeiyong" and "weiguanshouru" both
 * show the same eye, and only orange or green tells them apart.
 */
const green = '#16b364'
const orange = '#ff8a34'

/** Ways to pay, the mark of what is paid, and the kinds of bills. */
export const payments: Drawings = {
  'payments/wechat_payment': icon('fluent', 'chat-multiple-24-filled', '#1ec15f'),
  'payments/alipay_payment': icon('lucide', 'badge-japanese-yen', '#1677ff'),
  'payments/balance_payment': icon('fluent', 'wallet-credit-card-24-filled', '#ff9f1a'),
  'payments/tokens_payment': icon('fluent', 'coin-stack-24-filled', '#faad14'),
  'wallet/round_check_fill': icon('fluent', 'checkmark-circle-24-filled', green),
  'wallet/type/zhichu': icon('fluent', 'arrow-circle-up-right-24-filled', orange),
  'wallet/type/shouru': icon('fluent', 'arrow-circle-down-24-filled', green),
  'wallet/type/iconfontgouwu': icon('fluent', 'cart-24-filled', orange),
  'wallet/type/tixian-copy': icon('fluent', 'building-bank-24-filled'),
  'wallet/type/tuikuan': icon('fluent', 'arrow-undo-24-filled', green),
  'wallet/type/topupvip': icon('fluent', 'premium-24-filled', '#c8963e'),
  'wallet/type/activity': icon('fluent', 'calendar-star-24-filled'),
  'wallet/type/chongzhi': icon('fluent', 'coin-stack-24-filled', '#faad14'),
  'wallet/type/add-circle': icon('fluent', 'add-circle-24-filled'),
  'wallet/type/tip': icon('fluent', 'gift-24-filled', '#f5483b'),
  'wallet/type/huidashouru': icon('fluent', 'chat-help-24-filled', green),
  'wallet/type/tuihui-wendaxuanshang': icon('fluent', 'arrow-reply-24-filled', green),
  'wallet/type/weiguanfeiyong': icon('fluent', 'eye-24-filled', orange),
  'wallet/type/weiguanshouru': icon('fluent', 'eye-24-filled', green),
  'wallet/type/xuanshangwenti': icon('fluent', 'question-circle-24-filled', orange),
  'wallet/type/file-read': icon('fluent', 'document-24-filled'),
}
