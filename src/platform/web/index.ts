import type { Platform } from '../types'
import { apple, pay } from './pay'
import { recorder } from './recorder'
import { signIn } from './sign-in'
import { isWeixin, scan } from './wechat'

const download = (href: string, name: string) =>
  Object.assign(document.createElement('a'), { href, download: name }).click()

export const platform: Platform = {
  registerPlatform: () => 'h5',
  appVersion: async () => uni.getSystemInfoSync().appVersion ?? '',
  // The framework takes Chromium for connected whatever happens.
  online: async () => navigator.onLine,
  restart: () => location.reload(),
  takeLaunchArguments: () => '',
  onArrival() {},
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
  openInstalled(scheme) {
    if (isWeixin()) return false
    if (!scheme) return true
    // The page itself stays where the app isn't there.
    const frame = Object.assign(document.createElement('iframe'), { src: `${scheme}://`, hidden: true })
    document.body.append(frame)
    setTimeout(() => frame.remove(), 2000)
    return true
  },

  push: {
    clearBadge() {},
    onMessage() {},
    notify() {},
    clientId: async () => undefined,
  },

  pay,
  apple,
  signIn,

  get scan() {
    return isWeixin() ? scan : undefined
  },

  // A browser has no natively rendered screens: what covers the others covers all.
  greyWindow() {},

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

  hasFile: (path) =>
    fetch(path).then(
      () => true,
      () => false,
    ),

  // The framework hears only that the connection has become another one, and in many browsers not even that.
  whenConnected(callback) {
    addEventListener('online', callback)
    return () => removeEventListener('online', callback)
  },

  // A browser asks when the thing is used.
  askPermission: async () => true,

  recorder,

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
