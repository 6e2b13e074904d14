import { existsSync } from 'node:fs'
import { installed } from '../version'
import type { NativeElement } from './native-element'
import type { Phone } from './phone'
import { systems } from './system'

const nothing = () => {}

type Answered = (answer: object) => void

const decorations = ['setTabBarItems', 'setTabBarStyle', 'showTabBar', 'hideTabBar', 'setMask']

const refOf = (element: string | NativeElement) => (typeof element === 'string' ? element : element.ref)

const hear = (phone: Phone, name: string) => (told: (event: object) => void) =>
  phone.events.addEventListener(name, told)

/** The native modules that `weex.requireModule` finds. */
export function createModules(phone: Phone): Record<string, unknown> {
  const system = systems[phone.system]
  const setBadge = ({ index, text }: { index: number; text?: string }) =>
    void phone.glass('setTabBadge', index, text)
  return {
    plus: {
      getLanguage: () => 'zh-Hans',
      getRedirectInfo: () => phone.start,
      getAppState: () => 1,
      getSystemInfoSync: () => ({
        osName: system.name.toLowerCase(),
        osVersion: system.version,
        osLanguage: 'zh-CN',
        osTheme: 'light',
        deviceBrand: system.vendor,
        deviceModel: system.model,
        deviceType: 'phone',
        deviceId: 'bench',
        deviceOrientation: 'portrait',
        appId: 'velmora',
        appName: 'Velmora',
        appVersion: installed,
        uniPlatform: 'app',
      }),
    },
    globalEvent: phone.events,
    dom: {
      addRule: (_kind: string, font: { fontFamily: string; src: string }) =>
        void phone.glass('addFont', font),
      getComponentRect: async (element: string | NativeElement, told: Answered) =>
        told({ result: true, size: (await phone.canvas.measure(refOf(element))) ?? {} }),
      scrollToElement: (element: string | NativeElement, { offset = 0 } = {}) =>
        void phone.glass('scrollTo', refOf(element), offset),
    },
    animation: {
      transition(
        element: NativeElement,
        { styles }: { styles: Record<string, unknown> },
        done: () => void = nothing,
      ) {
        element.setStyles(styles)
        setImmediate(() => phone.guard(done))
      },
    },
    clipboard: {
      getString: (told: Answered) => told({ result: 'success', data: phone.clipboard }),
      setString: (text: string) => void (phone.clipboard = text),
    },
    stream: {
      async fetch(
        { url, type, ...request }: RequestInit & { url: string; type: 'base64' | 'text' },
        answered: Answered,
      ) {
        try {
          const headers = new Headers(request.headers)
          headers.set('User-Agent', system.userAgent)
          const answer = await phone.busyWith(fetch(url, { ...request, headers }), 'unanswered')
          const data =
            type === 'base64'
              ? Buffer.from(await answer.arrayBuffer()).toString('base64')
              : phone.withHost(phone.alterAnswer(await answer.text(), url))
          const { ok, status } = answer
          phone.guard(() => answered({ ok, status, data, headers: Object.fromEntries(answer.headers) }))
          phone.answers.fire('answer', { url })
        } catch (error) {
          phone.guard(() => answered({ ok: false, status: 0, errorMsg: String(error) }))
        }
      },
    },
    'uni-webSocket': {
      WebSocket: ({ id, url, protocol }: { id: string; url: string; protocol?: string }) =>
        void phone.glass('connect', id, url, protocol?.split(',')),
      send: ({ id, data }: { id: string; data: string }) => void phone.glass('send', id, data),
      close: ({ id, args }: { id: string; args?: { code?: number; reason?: string } }) =>
        void phone.glass('hangUp', id, args?.code, args?.reason),
      onopen: hear(phone, 'socket open'),
      onmessage: hear(phone, 'socket message'),
      onerror: hear(phone, 'socket error'),
      onclose: hear(phone, 'socket close'),
    },
    'uni-tabview': {
      onClick: hear(phone, 'tab'),
      onMidButtonClick: nothing,
      onMaskClick: nothing,
      append({ id }: { id: string }, done: (answer: { code: 0 }) => void) {
        phone.glass('putOnTab', id)
        done({ code: 0 })
      },
      switchSelect: ({ index }: { index: number }) => phone.glass('chooseTab', index),
      setTabBarBadge: setBadge,
      showTabBarRedDot: ({ index }: { index: number }) => setBadge({ index, text: '' }),
      removeTabBarBadge: ({ index }: { index: number }) => setBadge({ index }),
      hideTabBarRedDot: nothing,
      setTabBarItem({ iconPath, selectedIconPath }: Record<string, string | undefined>) {
        for (const icon of [iconPath, selectedIconPath])
          if (icon && !existsSync(phone.pathOf(icon))) phone.complain(`the tab bar finds no ${icon}`)
      },
      // The tabs' pictures and colours aren't drawn.
      ...Object.fromEntries(decorations.map((name) => [name, nothing])),
    },
  }
}
