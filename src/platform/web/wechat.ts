import { msg } from '@/util/toast'

interface Bridge {
  invoke(name: string, order: object, done: (answer: { err_msg?: string; errMsg?: string }) => void): void
}
const bridge = () => (window as { WeixinJSBridge?: Bridge }).WeixinJSBridge

/** The page runs inside WeChat. */
export const isWeixin = () => navigator.userAgent.toLowerCase().includes('micromessenger')

/** WeChat's own scanner, which opens by itself what a code leads to. */
export const scan = () =>
  bridge()?.invoke('scanQRCode', { needResult: 0, scanType: ['qrCode', 'barCode'] }, (answer) => {
    if (!/:(ok|cancel)/.test(answer.err_msg ?? answer.errMsg ?? '')) msg('请从微信右上角的菜单打开扫一扫')
  })

/** The back-end's pay parameters; the bridge wants `timestamp` spelled otherwise. */
export interface WeixinOrder {
  appId: string
  timestamp: string
  nonceStr: string
  package: string
  signType: string
  paySign: string
}

function onBridgeReady({ appId, timestamp, nonceStr, package: bundle, signType, paySign }: WeixinOrder) {
  const order = { appId, timeStamp: timestamp, nonceStr, package: bundle, signType, paySign }
  return new Promise<void>((resolve, reject) =>
    bridge()?.invoke('getBrandWCPayRequest', order, ({ err_msg, errMsg }) =>
      (err_msg || errMsg) === 'get_brand_wcpay_request:ok' ? resolve() : reject(new Error('not paid')),
    ),
  )
}

/** Pays in a page that WeChat shows; rejects elsewhere, after saying so. */
export async function weChatPayment(order: WeixinOrder) {
  if (!isWeixin()) {
    msg('请在微信中打开')
    throw new Error('not inside WeChat')
  }
  if (!bridge())
    await new Promise((ready) => document.addEventListener('WeixinJSBridgeReady', ready, { once: true }))
  return onBridgeReady(order)
}
