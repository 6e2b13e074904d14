import { existsSync, readFileSync } from 'node:fs'
import { compileFunction, createContext, runInContext } from 'node:vm'
import { frameworkScript } from './framework'
import { createModules } from './modules'
import { NativeElement } from './native-element'
import type { Phone } from './phone'
import { createPlus } from './plus'
import type { Webview } from './webview'

/** Of later years than the oldest phones that the app supports. */
const tooNew = `
  for (const name of ['at', 'findLast', 'findLastIndex', 'toSorted', 'toReversed', 'toSpliced', 'with'])
    delete Array.prototype[name]
  for (const name of ['at', 'replaceAll']) delete String.prototype[name]
  delete Object.hasOwn
`

/* eslint-disable @typescript-eslint/no-explicit-any -- the framework's parts come without types */
interface Framework {
  logic: Record<string, any>
  initApp(app: object): void
  Vue: Record<string, any>
  NativeVue: Record<string, any>
  VueShared: object
}

/** Runs the app's logic where a phone would: in a JavaScript engine with nothing of a browser. */
export async function startEngine(phone: Phone, folder: string) {
  const modules = createModules(phone)
  const guarded = (wait: typeof setTimeout | typeof setInterval) => (run: () => void, time?: number) =>
    phone.timers[phone.timers.push(wait(() => phone.guard(run), time)) - 1]
  const plus = createPlus(phone, openNative)
  const startsNative = existsSync(`${folder}/${phone.start.path}.js`)
  const firstView = plus.webview.create(startsNative ? '' : '_www/__uniappview.html', '1', {})
  const weex = {
    config: {
      env: { platform: phone.system === 'ios' ? 'iOS' : 'android', scale: 2, deviceWidth: 780 },
      preload: true,
    },
    requireModule: (name: string) => modules[name],
  }
  const world = createContext({
    plus,
    weex,
    nativeDocument: phone.canvas,
    console: phone.console,
    setTimeout: guarded(setTimeout),
    setInterval: guarded(setInterval),
    clearTimeout,
    clearInterval,
  }) as Record<string, any>
  const read = (filename: string) => phone.withHost(readFileSync(`${folder}/${filename}`, 'utf8'))
  const run = (filename: string, code = read(filename)) => runInContext(code, world, { filename })

  run('engine', tooNew)
  run('framework', await frameworkScript())
  const { logic, initApp, Vue, NativeVue, VueShared } = world.framework as Framework
  delete world.framework
  phone.canvas.stylesOf = NativeVue.parseClassStyles

  Object.assign(world, logic, {
    Vue: {
      ...Vue,
      createVueApp(...root: unknown[]) {
        const app = Vue.createApp(...root)
        initApp(app)
        const { mount } = app
        app.mount = (place: string) => logic.__registerApp(mount(place))
        return app
      },
    },
    // The configuration brings values of its own, the browser's names as undefined among them.
    service: {
      register: (_name: string, { create }: { create(...parts: object[]): { instance: object } }) =>
        Object.assign(world, create({}, { weex }).instance),
    },
  })
  world.uni.VueShared = VueShared
  phone.uni = world.uni
  phone.screens = logic.getCurrentPages
  run('app-config-service.js')
  const tabs: { text: string; pagePath: string }[] = world.__uniConfig.tabBar.list
  phone.isTab = (url) => tabs.some(({ pagePath }) => url.startsWith(`/${pagePath}`))
  void phone.glass(
    'drawTabs',
    tabs.map(({ text }) => text),
  )
  run('app-service.js')
  if (startsNative) {
    openNative(firstView, `/${phone.start.path}`)
    firstView.show()
  }

  /** Every native screen is a script and a Vue app of its own. */
  function openNative(webview: Webview, path: string) {
    const root = new NativeElement(phone.canvas, 'screen', `screen${webview.id}`)
    void phone.glass('openNative', root.ref, webview.id)

    /** The framework keeps a place for the screen until its component is there. */
    function takePlace(this: any) {
      if (this.$.type.mpType !== 'page') return
      const place = logic.getCurrentPages().find(({ $page }: any) => String($page.id) === webview.id)
      if (place) return place.__setup?.(this, place)
      const query = Object.fromEntries(new URLSearchParams(phone.start.query))
      const url = `${path}?${phone.start.query ?? ''}`
      this.$.attrs.__pageQuery = query
      logic.__registerPage({ url, path, query, openType: 'appLaunch', webview, nvuePageVm: this })
    }
    function createPageApp(...component: unknown[]) {
      const app = NativeVue.createApp(...component)
      initApp(app)
      app.config.globalProperties.$requireNativePlugin = weex.requireModule
      app.mixin({ beforeCreate: takePlace })
      const { mount } = app
      app.mount = () => mount(root)
      return app
    }
    const filename = `${path.slice(1)}.js`
    compileFunction(read(filename), ['Vue', 'plus'], { parsingContext: world, filename })(
      { ...NativeVue, createPageApp },
      { ...plus, webview: { ...plus.webview, currentWebview: () => webview } },
    )
  }
}
