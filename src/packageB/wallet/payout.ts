import type { PayoutForm } from '@/components/shop/payout/payout-form'
import type { Config } from '@/types/config'
import type { WithdrawalRequest } from '@/types/payment'
import { amountOf, cents, yuan } from '@/util/money'
import type { PayMethod } from '@/util/payment-words'

export type ServiceName = WithdrawalRequest['type']

interface Service {
  name: string
  method: PayMethod
  form: PayoutForm
  /** said to who has given neither account nor owner */
  missing: string
}

const owner = { hint: '请输入真实姓名', most: 10 }

/** Who pays out what a wallet holds. */
export const services: Record<ServiceName, Service> = {
  wechat: {
    name: '微信',
    method: 'weixin_app',
    form: {
      account: { label: '微信号', hint: '请输入微信号', most: 20 },
      owner,
      code: { label: '收款码' },
    },
    missing: '请输入微信号或真实姓名',
  },
  apliay: {
    name: '支付宝',
    method: 'alipay',
    form: { account: { label: '支付宝', hint: '请输入支付宝账号', most: 20 }, owner },
    missing: '请输入支付宝账号或真实姓名',
  },
}

type Terms = Pick<Config, 'withdrawal_min_amount' | 'withdrawal_max_amount' | 'withdrawal_service_charge'>

/** A limit that the site doesn't set is no number, and nothing is above or below it. */
const limit = (amount: number | string | undefined) => cents(amount === '' ? NaN : amountOf(amount))

/** The limits that the site sets, in words. */
export const limitsOf = ({ withdrawal_min_amount: least, withdrawal_max_amount: most }: Terms) =>
  [least && `单次提现最低限额：${least}`, most && `单次提现最高限额：${most}`].filter(Boolean).join('，')

/** What a withdrawal costs, what arrives of it, and whether it can be asked for. */
export function payoutOf(amount: number | string, terms: Terms) {
  const asked = cents(amount) || 0
  const rate = parseFloat(String(terms.withdrawal_service_charge)) || 0
  // The rate is a decimal: its product with whole cents may miss a half by a hair.
  const fee = Math.round(Number(((asked * rate) / 100).toFixed(6)))
  const isOutside = asked < limit(terms.withdrawal_min_amount) || asked > limit(terms.withdrawal_max_amount)
  return { fee: yuan(fee), arrives: yuan(asked - fee), isAllowed: asked - fee > 0 && !isOutside }
}
