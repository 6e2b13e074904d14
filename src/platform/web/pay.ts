import { configBaseUrl } from '@/appConstants'
import type { Envelope } from '@/types/common'
import { answerText, isRefused } from '@/util/envelope'
import type { Platform } from '../types'
import { isWeixin, weChatPayment, type WeixinOrder } from './wechat'

const services = { wxpay: '微信支付', alipay: '支付宝' }

/** Outside WeChat a dialog plays the services, and only the sandbox can be paid. */
async function confirm(title: string, content: string) {
  const { confirm } = await uni.showModal({ title, content })
  if (!confirm) throw new Error('not paid')
}

export const pay: Platform['pay'] = async (provider, order) => {
  if (isWeixin()) return weChatPayment(order as unknown as WeixinOrder)
  await confirm(services[provider], '确认支付该订单？')
  const { statusCode, data } = await uni.request({
    url: `${configBaseUrl}sandbox/paid`,
    method: 'POST',
    data: { order },
  })
  const answer = data as Envelope
  if (statusCode !== 200 || isRefused(answer)) throw new Error(`not paid: ${answerText(answer)}`)
}

export const apple: Platform['apple'] = {
  load: async () => undefined,
  async buy(productIdentifier) {
    await confirm('App Store', `确认购买 ${productIdentifier}？`)
    const transactionIdentifier = `${Date.now()}`
    return {
      payment: { productIdentifier, quantity: '1' },
      transactionIdentifier,
      transactionReceipt: `sandbox-${transactionIdentifier}`,
      transactionState: '1',
    }
  },
}
