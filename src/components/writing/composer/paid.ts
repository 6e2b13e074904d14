import type { PaidForm, PaidKind, PaidSettings } from '@/types/composer'
import type { Config } from '@/types/config'
import type { PaySet } from '@/types/post'
import { flagOf, isOn } from '@/util/flag'
import { amountOf, typedAmount } from '@/util/money'

// What of a post can be sold, and for what: worked out from the settings and the form alone.

type Part = keyof PaidForm['isPayFor']
type Payment = Exclude<PaidForm['payment'], ''>

const attachment = { name: '附件付费', part: 'attachment' } as const

export const partsOf: Record<PaidKind, { name: string; part: Part }[]> = {
  publish: [{ name: '内容付费', part: 'content' }, attachment],
  weibo: [{ name: '图片付费', part: 'image' }, attachment],
  video: [attachment],
}

/** In the order of the back-end's numbers. */
const payments: Payment[] = ['rmb', 'score', 'token']

/** The site's names for points and tokens. */
interface Units {
  points: string
  tokens: string
}

/** The ways to pay that a site offers on this phone, in its order. Apple lets nobody else take money. */
export function paymentsFor(
  config: Pick<Config, 'com_thread_pay_type_ios' | 'com_thread_pay_type_other'>,
  { points, tokens }: Units,
  isIos: boolean,
) {
  const words: Partial<Record<string, { name: string; unit: string }>> = {
    token: { name: tokens, unit: tokens },
    score: { name: points, unit: points },
    ...(!isIos && { rmb: { name: '人民币', unit: '元' } }),
  }
  const offered = isIos ? config.com_thread_pay_type_ios : config.com_thread_pay_type_other
  return (offered ?? '')
    .split(',')
    .flatMap((code) => (words[code] ? [{ payment: code as Payment, ...words[code] }] : []))
}

export const blankForm = (): PaidForm => ({
  isPayFor: { content: false, image: false, attachment: false },
  contentProgress: 0,
  payment: '',
  amount: 1,
})

/** The form of a post that is edited, or of a draft. */
export const formOf = (paid: PaySet): PaidForm => ({
  isPayFor: {
    content: isOn(paid.content_pay),
    image: isOn(paid.picture_pay),
    attachment: isOn(paid.file_pay),
  },
  contentProgress: Number(paid.content_rate) || 0,
  payment: payments[Number(paid.pay_type ?? NaN)] ?? '',
  amount: amountOf(paid.pay_amount) || '',
})

/** Who sells the text sells the attachments with it. */
export function sell(form: PaidForm, part: Part, on: boolean) {
  if (part === 'content') Object.assign(form.isPayFor, { content: on, attachment: on })
  else form.isPayFor[part] = on
}

/** What the composer gets; with the payment switched off nothing is sold, but its terms stay. */
export function settingsOf(form: PaidForm, isSold: boolean, unit: string): PaidSettings {
  const { content, image, attachment } = form.isPayFor
  const payType = payments.indexOf(form.payment as Payment)
  return {
    unit,
    amount: form.amount,
    contentPay: flagOf(isSold && content),
    contentRate: Number(form.contentProgress),
    filePay: flagOf(isSold && attachment),
    picturePay: flagOf(isSold && image),
    payType: payType < 0 ? '' : (payType as 0 | 1 | 2),
  }
}

/** The same under the back-end's names. */
export const paySetOf = (paid: PaidSettings) =>
  ({
    content_pay: paid.contentPay,
    content_rate: paid.contentRate,
    file_pay: paid.filePay,
    pay_type: paid.payType,
    picture_pay: paid.picturePay,
    pay_amount: paid.amount,
  }) satisfies PaySet

/** A number that is being typed, held between its bounds. */
export function held(text: string, most: number, decimals = 0): string {
  const typed = typedAmount(text, decimals)
  if (Number(typed) > most) return String(most)
  return Number(typed) < 1 ? '1' : typed
}

/** What is wrong with a price, if anything. */
export function priceFault(amount: PaidForm['amount']): string {
  if (amount === '') return '*请输入支付金额'
  return Number(amount) >= 1 && Number(amount) <= 99999 ? '' : '*输入金额不能大于 99999 或小于 1'
}
