import { expect, test as base, type CDPSession, type Locator } from '@playwright/test'
import { mkdirSync, mkdtempSync, readFileSync, rmSync, writeFileSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { dirname, join, resolve } from 'node:path'
import { setTimeout as pause } from 'node:timers/promises'
import { serveBuild } from '../../sandbox/serve'
import { TriedApp } from '../tried-app'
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
  /** what kind of phone this is, from the next start on */
  system: keyof typeof systems = 'android'
  /** the app's own `uni`, once it has started */
  uni!: UniNamespace.Uni
  /** puts something else into the back-end's answers */
  alterAnswer: (answer: string, address: string) => string = (answer) => answer

  /** the route that the system opens the app on */
  start: { path?: string; query?: string } = {}
  webviews = new Map<string, Webview>()
  /** the app's own list of its open screens */
  screens: () => { route: string }[] = () => []
  isTab: (url: string) => boolean = () => false
  readonly events = new Listeners()
  readonly keys = new Listeners()
  readonly timers: NodeJS.Timeout[] = []
  readonly canvas = new NativeCanvas(this)
  private readonly doc = mkdtempSync(join(tmpdir(), 'phone-'))
  private wired?: Promise<void>
  private debugger?: Promise<CDPSession>
  private lastSign = 0
  private unanswered = 0
  private ended = false

  /** Troubles stand behind the route of the screen in front. */
  readonly complain = (...words: unknown[]) => {
    const text = words.map((word) => (word as Error)?.stack || String(word)).join(' ')
    this.troubles.push(`${this.route}: ${text}`)
  }

  /** What runs of the app ends. */
  async open(route = '') {
    this.stop()
    const [path, query] = route.replace(/^\//, '').split('?')
    this.start = { path, query }
    this.wired ??= this.wire()
    await this.wired
    const { userAgent, statusBar, homeBar } = systems[this.system]
    await this.command('Emulation.setUserAgentOverride', { userAgent })
    await this.command('Emulation.setSafeAreaInsetsOverride', { insets: { top: statusBar, bottom: homeBar } })
    await this.page.goto(`file://${resolve('tests/phone/glass.html')}`)
    await this.page.evaluate(`
      window.system = ${JSON.stringify(systems[this.system])}
      window.glass = { ...(${layGlass})(), ...(${prepareDrawing})(${JSON.stringify(www)}, ${tellNativeEvents}) }
      document.body.style.cssText = '--status-bar: ${statusBar}px; --home-bar: ${homeBar}px'`)
    await startEngine(this, www)
  }
  /** Has the browser do what its pages can't. */
  private async command(...order: Parameters<CDPSession['send']>) {
    this.debugger ??= this.page.context().newCDPSession(this.page)
    await (await this.debugger).send(...order)
  }
  private async wire() {
    await this.page.addInitScript(equipView, { www, doc: this.doc })
    const body = this.withHost(readFileSync(`${www}/app.css`, 'utf8'))
    await this.page.route('file://**/app.css', (route) => route.fulfill({ contentType: 'text/css', body }))
    await this.page.exposeBinding('tellPhone', (_, what: keyof Told, ...details: unknown[]) =>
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
    const done = this.page.evaluate(
      ([act, details]) => (window.glass[act] as (...details: unknown[]) => unknown)(...details),
      [act, details] as const,
    )
    try {
      // A question stands until the user answers it.
      return (await (act === 'ask' ? done : this.busyWith(done))) as Awaited<ReturnType<Glass[Act]>>
    } catch (error) {
      if (!this.ended) this.complain(error)
    }
  }
  /** The phone doesn't rest while this goes on. */
  async busyWith<Result>(work: Promise<Result>) {
    this.unanswered++
    try {
      return await work
    } finally {
      this.unanswered--
      this.lastSign = Date.now()
    }
  }

  /** The route of the screen in front. */
  get route() {
    return this.screens().slice(-1)[0]?.route ?? 'start'
  }
  /** The screen in front. */
  get screen() {
    return this.page.frameLocator('.front iframe')
  }
  /** The bar that the system draws above the screen in front. */
  get bar() {
    return this.page.locator('.front header')
  }
  tab(name: string) {
    return this.page.locator('nav').getByText(name)
  }
  /** The phone's own back button. */
  back() {
    this.guard(() => this.keys.fire('backbutton'))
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
    await this.page.waitForTimeout(100)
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
  /** Waits until the app has drawn and asked nothing for a moment, and could open the next screen. */
  async rest(quiet = 100, longest = 5000) {
    const start = Date.now()
    this.lastSign = start
    const isBusy = () =>
      this.unanswered > 0 ||
      Date.now() - this.lastSign < quiet ||
      [...this.webviews.values()].some((webview) => webview.isLoading)
    while (isBusy() && Date.now() - start < longest) await pause(20)
  }

  /** Screens get their query decoded: what is still encoded went through one encoding too many. */
  checkQuery() {
    const [screen] = this.screens().slice(-1) as { $page?: { options?: Record<string, string> } }[]
    for (const [name, value] of Object.entries(screen?.$page?.options ?? {}))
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
  readonly withHost = (text: string) => text.replace(/(?<=["'`(])\/api\//g, `${this.url}/api/`)

  protected store(texts: [string, string][]) {
    for (const [key, text] of texts) this.storage.set(key, text)
  }

  private stop() {
    for (const timer of this.timers.splice(0)) clearInterval(timer)
    for (const heard of [this.events, this.keys, this.webviews, this.canvas.elements]) heard.clear()
    // What the ended app still does finds no screens.
    this.webviews = new Map()
  }
  async end() {
    if (this.wired) await this.glass('checkAllFaces')
    this.ended = true
    this.stop()
    rmSync(this.doc, { recursive: true })
  }
}

export type Told = Phone['told']

export const test = base.extend<{ phone: Phone }>({
  phone: async ({ page }, use) => {
    const { url, world, close } = await serveBuild(0, () => undefined, 'app')
    const phone = new Phone(page, url, world)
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
  },
})
export { expect }
