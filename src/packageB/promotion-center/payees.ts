import type { PayoutForm } from '@/components/shop/payout/payout-form'
import type { CashOutRequest, CashOutTerms } from '@/types/promotion'
import { amountOf, cents, typedAmount } from '@/util/money'

export type Service = CashOutRequest['type']

/** Whom a service pays; `code` is the stored path of the picture of their code. */
export interface Payee {
  account: string
  owner: string
  code: string
}

interface PayingService {
  form: PayoutForm
  /** what must be filled in, and what is said where it isn't */
  needs: Partial<Record<keyof Payee, string>>
  /** as the back-end wants it, and as it remembers it: Alipay's owner stands where WeChat has the picture */
  send(payee: Payee): Pick<CashOutRequest, 'account' | 'image' | 'weixin_name'>
  known(terms: CashOutTerms): Partial<Payee>
}

export const services: Record<Service, PayingService> = {
  weixin: {
    form: {
      account: { label: '微信号', hint: '请填写您的微信账号' },
      owner: { hint: '请填写微信账号真实姓名' },
      code: { label: '微信收款码', note: '提现的金额将转入收款码对应的微信账户' },
    },
    needs: { account: '请输入微信号！', owner: '请输入真实姓名！', code: '请上传微信收款码！' },
    send: ({ account, owner, code }) => ({ account, image: code, weixin_name: owner }),
    known: ({ weixin }) => ({ account: weixin?.account, owner: weixin?.weixin_name, code: weixin?.image }),
  },
  alipay: {
    form: {
      account: { label: '支付宝账号', hint: '请填写您的支付宝账号' },
      owner: { hint: '请填写支付宝账号真实姓名' },
    },
    needs: { account: '请输入支付宝账号！', owner: '请输入真实姓名！' },
    send: ({ account, owner }) => ({ account, image: owner }),
    known: ({ alipay }) => ({ account: alipay?.account, owner: alipay?.image }),
  },
}

/** Why nobody can be paid yet. */
export function lackOf(service: Service, payee: Payee) {
  const needs = Object.entries(services[service].needs) as [keyof Payee, string][]
  return needs.find(([field]) => !payee[field])?.[1]
}

/** As much of what was typed as there is to pay out. */
export function withinIncome(typed: string, income: CashOutTerms['has_income']) {
  let amount = typedAmount(typed)
  while (cents(amount) > cents(income)) amount = amount.slice(0, -1)
  return amount
}

export const limitsOf = ({ min_out = 0, max_out }: Partial<CashOutTerms>) =>
  `提现金额最低${min_out}元，最高${amountOf(max_out) ? `${max_out}元` : '无上限'}`
