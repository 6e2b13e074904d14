import { vi } from 'vitest'
import type { Envelope } from '@/types/common'

interface Sent {
  url: string
  method: string
  data: Record<string, unknown>
  header: Record<string, string>
}
type Reply = Partial<Envelope> | Promise<Partial<Envelope>>

const tabs = [
  '/pages/index/index',
  '/pages/mix-mall/index/index',
  '/pages/mix-mall/index/knowledge',
  '/pages/message-page/index',
  '/pages/user/index',
]

/** A phone whose storage is a map, before a back-end that says what a test wants. */
export function fakePhone() {
  const phone = {
    system: 'android',
    storage: new Map<string, unknown>(),
    /** characters that fit into the storage */
    room: Infinity,
    sent: [] as Sent[],
    /** for every request, or by request; one that never resolves hangs */
    answer: { msg: 'ok', data: {} } as Reply | ((request: Sent) => Reply),
    /** of every answer; 0 breaks the connection */
    status: 200,
    /** the open screens, the current one last */
    screens: [{ route: 'pages/index/index', options: {} as Record<string, string> }],
    /** how screens were asked for, as "navigateTo /…" */
    opened: [] as string[],
    toasts: [] as string[],
    modals: [] as {
      title?: string
      content?: string
      confirmText?: string
      cancelText?: string
      showCancel?: boolean
    }[],
    /** what the user answers to them */
    confirms: true,
    events: [] as string[],
    /** who listens to them */
    listeners: [] as { name: string; handle: (data?: unknown) => void }[],
    /** who hears that the network is back, or the user from another app */
    returns: [] as (() => void)[],
  }
  const { storage, sent, opened } = phone

  const going =
    (how: 'navigateTo' | 'redirectTo' | 'reLaunch' | 'switchTab') =>
    async ({ url }: { url: string }) => {
      const isTab = tabs.includes(url.split('?')[0])
      if (how !== 'reLaunch' && isTab !== (how === 'switchTab')) throw new Error(`${how}:fail ${url}`)
      opened.push(`${how} ${url}`)
      if (how === 'reLaunch') phone.screens = [{ route: url.split('?')[0].slice(1), options: {} }]
    }

  vi.stubGlobal('getCurrentPages', () => phone.screens)
  vi.stubGlobal('navigator', { onLine: true, userAgent: '' })
  vi.stubGlobal('addEventListener', (_: 'online', back: () => void) => void phone.returns.push(back))
  vi.stubGlobal('removeEventListener', () => undefined)
  vi.stubGlobal('uni', {
    getStorageSync: (key: string) => (storage.has(key) ? storage.get(key) : ''),
    setStorageSync(key: string, value: unknown) {
      const size = JSON.stringify([...storage].filter(([other]) => other !== key)).length
      if (size + JSON.stringify([key, value]).length > phone.room) throw new Error('QuotaExceededError')
      storage.set(key, structuredClone(value))
    },
    removeStorageSync: (key: string) => void storage.delete(key),
    clearStorageSync: () => storage.clear(),
    getStorageInfoSync: () => ({ keys: [...storage.keys()] }),
    getDeviceInfo: () => ({ platform: phone.system }),
    getSystemInfoSync: () => ({
      platform: phone.system,
      screenWidth: 375,
      deviceId: 'device',
      deviceModel: 'model',
    }),

    navigateTo: going('navigateTo'),
    redirectTo: going('redirectTo'),
    reLaunch: going('reLaunch'),
    switchTab: going('switchTab'),
    navigateBack: () => void opened.push('navigateBack'),

    showToast: ({ title }: { title: string }) => void phone.toasts.push(title),
    async showModal({ success, ...modal }: UniNamespace.ShowModalOptions) {
      phone.modals.push(modal)
      const answer = { confirm: phone.confirms, cancel: !phone.confirms }
      success?.(answer)
      return answer
    },
    showLoading: () => undefined,
    hideLoading: () => undefined,
    setNavigationBarTitle: () => undefined,
    onAppShow: (shown: () => void) => void phone.returns.push(shown),
    offAppShow: () => undefined,
    addInterceptor: () => undefined,
    removeInterceptor: () => undefined,
    $emit(name: string, data?: unknown) {
      phone.events.push(name)
      for (const listener of phone.listeners) if (listener.name === name) listener.handle(data)
    },
    $on: (name: string, handle: () => void) => void phone.listeners.push({ name, handle }),
    $off: () => undefined,

    async request({
      success,
      fail,
      ...request
    }: Sent & Record<'success' | 'fail', (answer: object) => void>) {
      sent.push(request)
      const data = await (typeof phone.answer === 'function' ? phone.answer(request) : phone.answer)
      if (phone.status) success({ statusCode: phone.status, header: {}, data })
      else fail({ errMsg: 'request:fail' })
    },
  })
  return phone
}
