import { expect, test as base, type CDPSession, type Locator, type Page } from '@playwright/test'
import { mkdirSync, mkdtempSync, readFileSync, rmSync, writeFileSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { dirname, join, resolve } from 'node:path'
import { setTimeout as pause } from 'node:timers/promises'
import { serveBuild } from '../../sandbox/serve'
import { TriedApp, type Chosen, type Screen } from '../tried-app'
import { prepareDrawing } from './draw-native'
import { startEngine } from './engine'
import { layGlass, type Glass } from './glass'
import { Listeners } from './listeners'
import { NativeCanvas } from './native-element'
import { tellNativeEvents } from './native-events'
import { systems } from './system'
import { equipView } from './view'
import type { Webview } from './webview'

export const size = { width: 390, height: 844 }

const www = resolve('dist/build/app')
/** Where copies of what was chosen lie as long as the app runs. */
const chosen = '_doc/chosen'

/** A phone that runs the app build: its logic here, in a bare engine, its screens in the browser. */
export class Phone extends TriedApp {
  readonly storage = new Map<string, string>()
  /** pictures and films that the user can choose, by their paths, and those that the app saved */
  readonly album: string[] = []
  /** the picture or film that the user takes, by its path */
  camera = ''
  /** addresses and numbers that the app handed to the system */
  readonly opened: string[] = []
  clipboard = ''
  /** how the app wants the phone held */
  orientation = ''
  network: 'wifi' | 'none' = 'wifi'
  /** what kind of phone this is, from the next start on */
  system: keyof typeof systems = 'android'
  /** the app's own `uni`, once it has started */
  uni!: UniNamespace.Uni
  /** puts something else into the back-end's answers */
  alterAnswer: (answer: string, address: string) => string = (answer) => answer

  /** the route that the system opens the app on */
  start: { path?: string; query?: string } = {}
  /** what a link opens the app with */
  brought = ''
  webviews = new Map<string, Webview>()
  /** the app's own list of its open screens */
  screens: () => { route: string }[] = () => []
  isTab: (url: string) => boolean = () => false
  readonly events = new Listeners()
  readonly answers = new Listeners()
  readonly keys = new Listeners()
  readonly timers: NodeJS.Timeout[] = []
  readonly canvas = new NativeCanvas(this)
  private readonly doc = mkdtempSync(join(tmpdir(), 'phone-'))
  private wired?: Promise<void>
  private debugger?: Promise<CDPSession>
  private lastSign = 0
  private undrawn = 0
  private unanswered = 0
  private ended = false
  private readonly others: Phone[] = []

  /** Troubles stand behind the route of the screen in front. */
  readonly complain = (...words: unknown[]) => {
    const text = words.map((word) => (word as Error)?.stack || String(word)).join(' ')
    this.troubles.push(`${this.route}: ${text}`)
  }

  /** What runs of the app ends: phones do that to apps that are behind. */
  async open(route = '', isBehind = true) {
    if (isBehind) this.guard(() => this.events.fire('pause'))
    this.stop()
    rmSync(this.pathOf(chosen), { recursive: true, force: true })
    const [path, query] = route.replace(/^\//, '').split('?')
    this.start = { path, query }
    this.wired ??= this.wire()
    await this.wired
    const { userAgent, statusBar, homeBar } = systems[this.system]
    await this.command('Emulation.setUserAgentOverride', { userAgent })
    await this.command('Emulation.setSafeAreaInsetsOverride', { insets: { top: statusBar, bottom: homeBar } })
    await this.window.goto(`file://${resolve('tests/phone/glass.html')}`)
    await this.window.evaluate(`
      window.system = ${JSON.stringify(systems[this.system])}
      window.glass = { ...(${layGlass})(), ...(${prepareDrawing})(${JSON.stringify(www)}, ${tellNativeEvents}) }
      document.body.style.cssText = '--status-bar: ${statusBar}px; --home-bar: ${homeBar}px'`)
    await startEngine(this, www)
  }
  /** Has the browser do what its pages can't. */
  private async command(...order: Parameters<CDPSession['send']>) {
    this.debugger ??= this.window.context().newCDPSession(this.window)
    await (await this.debugger).send(...order)
  }
  private async wire() {
    await this.window.addLocatorHandler(this.window.locator('#touched'), async () => {
      await this.settle()
      await this.glass('setTouched', false)
    })
    await this.window.addInitScript(equipView, { www, doc: this.doc })
    const body = this.withHost(readFileSync(`${www}/app.css`, 'utf8'))
    await this.window.route('file://**/app.css', (route) => route.fulfill({ contentType: 'text/css', body }))
    await this.window.exposeBinding('tellPhone', (_, what: keyof Told, ...details: unknown[]) =>
      this.guard(() => (this.told[what] as (...details: unknown[]) => void)(...details)),
    )
  }
  /** What the glass and the screens in it tell. */
  readonly told = {
    message: (data: unknown) => this.events.fire('plusMessage', { data }),
    back: () => this.keys.fire('backbutton'),
    tab: (index: number) => this.events.fire('tab', { index }),
    barButton: (id: string, index: number) => this.webviews.get(id)?.tapButton(index),
    pulled: (id: string) => this.webviews.get(id)?.beginPullToRefresh(),
    keyboard: (height: number) => this.events.fire('KeyboardHeightChange', { height }),
    socket: (name: string, event: Record<string, unknown>) => this.events.fire(`socket ${name}`, event),
    file: (path: string, content: string) => this.save(path, Buffer.from(content, 'base64')),
    trouble: (text: string) => this.complain(text),
    event: (ref: string, name: string, event: object) => this.canvas.hear(ref, name, event),
  }

  /** Has the glass do something; what one call after the other asks happens in that order. */
  async glass<Act extends keyof Glass>(act: Act, ...details: Parameters<Glass[Act]>) {
    const done = this.window.evaluate(
      ([act, details]) => (window.glass[act] as (...details: unknown[]) => unknown)(...details),
      [act, details] as const,
    )
    try {
      // A question stands until the user answers it.
      return (await (act === 'ask' ? done : this.busyWith(done, 'undrawn'))) as Awaited<
        ReturnType<Glass[Act]>
      >
    } catch (error) {
      // A new start takes what the last one has asked.
      if (!this.ended && !String(error).includes('context was destroyed')) this.complain(error)
    }
  }
  /** The phone doesn't rest while this goes on. */
  async busyWith<Result>(work: Promise<Result>, what: 'undrawn' | 'unanswered') {
    this[what]++
    try {
      return await work
    } finally {
      this[what]--
      this.lastSign = Date.now()
    }
  }

  /** The route of the screen in front. */
  get route() {
    return this.screens().slice(-1)[0]?.route ?? 'start'
  }
  private get record() {
    const [screen] = this.screens().slice(-1) as {
      $page?: { id: number; options?: Record<string, string> }
    }[]
    return screen?.$page
  }
  /** What it was opened with. */
  private get query() {
    return this.record?.options ?? {}
  }
  /** The screen in front. */
  get screen() {
    return this.window.frameLocator('.front iframe')
  }
  /** The bar that the system draws above the screen in front. */
  get bar() {
    return this.window.locator('.front header')
  }
  get arrow() {
    return this.bar.getByText('‹')
  }
  tab(name: string) {
    return this.window.locator('nav').getByText(name)
  }
  get preview() {
    return this.screen.locator('uni-preview')
  }
  /** What the browser's page is elsewhere. */
  readonly page: Screen = {
    locator: (...where) => this.screen.locator(...where),
    getByText: (...where) => this.screen.getByText(...where),
    getByLabel: (...where) => this.screen.getByLabel(...where),
    frameLocator: (selector = 'iframe') => this.screen.frameLocator(selector),
    waitForTimeout: (time) => pause(time),
    touchscreen: this.window.touchscreen,
    mouse: this.window.mouse,
    keyboard: this.window.keyboard,
    context: () => this.window.context(),
    evaluate: (async (...script: Parameters<Page['evaluate']>) => {
      const frame = await this.window.locator('.front iframe').elementHandle()
      return (await frame?.contentFrame())?.evaluate(...script)
    }) as Page['evaluate'],
    goBack: async () => {
      await this.settle()
      this.back()
      await this.settle()
      return null
    },
  }
  get address() {
    const pairs = Object.entries(this.query).map((pair) =>
      pair.map((text) => encodeURIComponent(text)).join('='),
    )
    return `/${this.route}${pairs.length ? `?${pairs.join('&')}` : ''}`
  }
  async another() {
    const other = new Phone(await this.openWindow(), this.url, this.sandbox)
    this.others.push(other)
    return other
  }
  async stored(key: string) {
    return this.storage.get(key) ?? null
  }
  answerTo(path: string) {
    return new Promise<void>((resolve) => {
      const hear = ({ url }: { url?: unknown }) => {
        if (!String(url).includes(path)) return
        this.answers.removeEventListener('answer', hear)
        resolve()
      }
      this.answers.addEventListener('answer', hear)
    })
  }
  async pick(opener: Locator, choice: string) {
    await opener.tap()
    await this.screen.locator('uni-picker-view').getByText(choice, { exact: true }).tap()
  }
  async choose(opener: Locator, ...files: Chosen[]) {
    const paths = files.map(({ name, buffer }) => {
      this.save(`${chosen}/${name}`, buffer)
      return `${chosen}/${name}`
    })
    this.album.splice(0, Infinity, ...paths)
    await opener.tap()
    await this.dialog.getByText('从相册选择').tap()
  }
  /** The phone's own back button. */
  back() {
    this.guard(() => this.keys.fire('backbutton'))
  }
  /** A finger from the left edge of an iPhone: no screen is asked whether it may close. */
  swipeBack() {
    const webview = this.webviews.get(String(this.record?.id))
    webview?.fire('popGesture', { type: 'start' })
    webview?.fire('popGesture', { type: 'end', result: true })
    webview?.close()
  }

  /** Moves a finger over more than half of the glass, from near its middle or that of a part. */
  async swipe(to: 'up' | 'down' | 'left' | 'right', part?: Locator) {
    const { x, y, width, height } = (await part?.boundingBox()) ?? { x: 0, y: 0, ...size }
    const [right, down] = { up: [0, -1], down: [0, 1], left: [-1, 0], right: [1, 0] }[to]
    for (let step = 0; step <= 10; step++) {
      const finger = {
        x: x + width * (0.5 - right * 0.15) + right * step * size.width * 0.06,
        y: y + height * (0.5 - down * 0.15) + down * step * size.height * 0.06,
      }
      const type = step ? 'touchMove' : 'touchStart'
      await this.command('Input.dispatchTouchEvent', { type, touchPoints: [finger] })
    }
    // A finger that leaves at once throws the list on, nobody knows how far.
    await this.window.waitForTimeout(100)
    await this.command('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] })
  }

  /** Opens a screen over the first one, in place of what lay there; a tab stands alone. */
  async turnTo(url: string) {
    const go = this.isTab(url) ? 'reLaunch' : this.screens().length > 1 ? 'redirectTo' : 'navigateTo'
    const fail = ({ errMsg }: { errMsg: string }) => this.complain(errMsg)
    await new Promise((complete) =>
      this.guard(() => void (this.uni[go] as UniNamespace.Uni['navigateTo'])({ url, fail, complete })),
    )
    await this.rest()
  }
  /** Waits until the app has drawn nothing for a moment, and could open the next screen. */
  async settle(quiet = 250, longest = 1500, isWaiting = () => false) {
    const start = Date.now()
    this.lastSign = start
    const isBusy = () =>
      isWaiting() ||
      this.undrawn > 0 ||
      Date.now() - this.lastSign < quiet ||
      [...this.webviews.values()].some((webview) => webview.isLoading)
    while (isBusy() && Date.now() - start < longest) await pause(20)
  }
  /** Waits until it has asked nothing, either. */
  rest = () => this.settle(100, 5000, () => this.unanswered > 0)

  /** Screens get their query decoded: what is still encoded went through one encoding too many. */
  checkQuery() {
    for (const [name, value] of Object.entries(this.query))
      if (/%[\dA-F]{2}/.test(value) && encodeURIComponent(decodeURIComponent(value)) === value)
        this.complain(`opens with ${name} still encoded: ${value}`)
  }

  /** Runs a part of the app; what it throws is a trouble, not the test's end. */
  guard(run: () => void) {
    try {
      run()
    } catch (error) {
      this.complain(error)
    }
  }

  /** the one that the app's logic writes to */
  readonly console = { log() {}, info() {}, debug() {}, warn: this.complain, error: this.complain }

  get safeArea() {
    const { statusBar, homeBar } = systems[this.system]
    return { top: statusBar, bottom: homeBar, left: 0, right: 0, deviceBottom: homeBar }
  }

  readonly pathOf = (path: string) =>
    path
      .replace(/^file:\/\//, '')
      .replace(/^_www/, www)
      .replace(/^_(doc|downloads)/, this.doc)
  save(path: string, content: Buffer) {
    mkdirSync(dirname(this.pathOf(path)), { recursive: true })
    writeFileSync(this.pathOf(path), content)
  }
  /** The build and the sandbox name addresses without a host, which only a browser completes. */
  readonly withHost = (text: string) => text.replace(/(?<=["'`(])\/(?=(api|#)\/)/g, `${this.url}/`)

  protected store(texts: [string, string][]) {
    for (const [key, text] of texts) this.storage.set(key, text)
  }

  private stop() {
    for (const timer of this.timers.splice(0)) clearInterval(timer)
    for (const heard of [this.events, this.keys, this.webviews, this.canvas.elements]) heard.clear()
    // What the ended app still does finds no screens.
    this.webviews = new Map()
  }
  async end(): Promise<void> {
    for (const other of this.others) await other.end()
    if (this.wired) await this.glass('checkAllFaces')
    this.ended = true
    this.stop()
    rmSync(this.doc, { recursive: true })
  }
}

export type Told = Phone['told']

/** Lends a phone of its own to a test. */
export async function lendPhone(window: Page, use: (phone: Phone) => Promise<void>) {
  const { url, world, close } = await serveBuild(0, () => undefined, 'app')
  // The app's logic runs here, by the same clock as its screens.
  process.env.TZ = await window.evaluate(() => Intl.DateTimeFormat().resolvedOptions().timeZone)
  const phone = new Phone(window, url, world)
  // Promises that the app breaks are troubles like all others.
  const listeners = process.listeners('unhandledRejection')
  process.removeAllListeners('unhandledRejection')
  process.on('unhandledRejection', phone.complain)
  await use(phone)
  await phone.end()
  process.removeAllListeners('unhandledRejection')
  for (const listener of listeners) process.on('unhandledRejection', listener)
  close()
  expect(phone.troubles).toEqual([])
}

export const test = base.extend<{ phone: Phone }>({ phone: ({ page }, use) => lendPhone(page, use) })
export { expect }
