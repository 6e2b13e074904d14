import type { Platform } from '../types'
import { configBaseUrl } from '@/appConstants'
import { signIn } from './sign-in'
import { isWeixin, weChatPayment, type WeixinOrder } from './wechat'

const payServices = { wxpay: '微信支付', alipay: '支付宝', appleiap: 'App Store' }

const download = (href: string, name: string) =>
  Object.assign(document.createElement('a'), { href, download: name }).click()

export const platform: Platform = {
  registerPlatform: () => 'h5',
  appVersion: async () => uni.getSystemInfoSync().appVersion ?? '',
  // The framework takes Chromium for connected whatever happens.
  online: async () => navigator.onLine,
  restart: () => location.reload(),
  takeLaunchArguments: () => '',
  onKeyboard(handle) {
    const view = window.visualViewport
    if (!view) return () => undefined
    // Zooming in shrinks the view as well.
    const changed = () => handle(view.scale > 1 ? 0 : window.innerHeight - view.height - view.offsetTop)
    const changes = ['resize', 'scroll'] as const
    for (const change of changes) view.addEventListener(change, changed)
    return () => changes.forEach((change) => view.removeEventListener(change, changed))
  },
  openOutside: (url) => void window.open(url, '_blank', 'noopener'),

  push: {
    clearBadge() {},
    onMessage() {},
    notify() {},
    clientId: () => Promise.reject(new Error('a browser has no push service')),
  },

  async pay(provider, order) {
    if (isWeixin()) return weChatPayment(order as unknown as WeixinOrder)
    // Elsewhere only the sandbox can be paid: a dialog plays the payment service.
    const { confirm } = await uni.showModal({ title: payServices[provider], content: '确认支付该订单？' })
    if (!confirm) throw new Error('not paid')
    const { statusCode } = await uni.request({
      url: `${configBaseUrl}sandbox/paid`,
      method: 'POST',
      data: { order },
    })
    if (statusCode !== 200) throw new Error('not paid')
  },

  signIn,

  turnScreen(to) {
    // Only phones can, and some browsers on them.
    const screen = window.screen.orientation as { lock?: (to: string) => Promise<void> } | undefined
    screen?.lock?.(to).catch(() => undefined)
  },

  async share(_, { link }) {
    await uni.setClipboardData({ data: link, showToast: false })
    return 'copied'
  },

  savePicture: async (path) => download(path, `${Date.now()}.jpg`),
  async keepFile(path, name) {
    download(path, name)
    return undefined
  },

  // A browser asks when the thing is used.
  askPermission: async () => true,

  async pathToBase64(path) {
    const blob = await (await fetch(path)).blob()
    return new Promise((resolve, reject) => {
      const reader = new FileReader()
      reader.onload = () => resolve(reader.result as string)
      reader.onerror = reject
      reader.readAsDataURL(blob)
    })
  },

  base64ToPath: async (dataUrl) => URL.createObjectURL(await (await fetch(dataUrl)).blob()),
}
