import { icon, type Drawings } from './icon'

/** Ways to pay, and the mark of what is paid. */
export const payments: Drawings = {
  'payments/wechat_payment': icon('fluent', 'chat-multiple-24-filled', '#1ec15f'),
  'payments/alipay_payment': icon('lucide', 'badge-japanese-yen', '#1677ff'),
  'payments/balance_payment': icon('fluent', 'wallet-credit-card-24-filled', '#ff9f1a'),
  'payments/tokens_payment': icon('fluent', 'coin-stack-24-filled', '#faad14'),
  'wallet/round_check_fill': icon('fluent', 'checkmark-circle-24-filled', '#16b364'),
}
