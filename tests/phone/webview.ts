import type { BarButton, ScreenStyle } from './glass'
import { Listeners } from './listeners'
import type { Phone } from './phone'

/** Without the handlers in it, which stay here. */
export const plain = (style: ScreenStyle): ScreenStyle => JSON.parse(JSON.stringify(style))

/** One screen, as the app's logic holds it. What it says, the glass does. */
export class Webview extends Listeners {
  /** set by the framework when its view layer is there */
  loaded?: boolean
  nvue?: boolean

  constructor(
    private readonly phone: Phone,
    private readonly path: string,
    readonly id: string,
    private style: ScreenStyle,
    /** data of the framework's own that it reads back from here */
    extras: object = {},
  ) {
    super()
    Object.assign(this, extras)
  }

  /** The view layer's script runs in every screen that isn't native. */
  get isLoading() {
    return !!this.path && !this.loaded
  }

  getStyle() {
    return this.style
  }
  setStyle(change: ScreenStyle) {
    const titleNView = change.titleNView && { ...this.style.titleNView, ...change.titleNView }
    this.style = { ...this.style, ...change, ...(titleNView && { titleNView }) }
    this.phone.glass('style', this.id, plain(change))
  }

  private get buttons() {
    return (this.style.titleNView && this.style.titleNView.buttons) || []
  }
  tapButton(index: number) {
    const button = this.buttons[index]
    button.onclick?.({ ...button })
  }
  setTitleNViewButtonStyle(changed: number, change: BarButton) {
    const buttons = this.buttons.map((button, index) =>
      index === changed ? { ...button, ...change } : button,
    )
    this.setStyle({ titleNView: { buttons } })
  }
  setTitleNViewButtonBadge({ index, text }: { index: number; text: string }) {
    this.setTitleNViewButtonStyle(index, { badgeText: text })
  }
  removeTitleNViewButtonBadge({ index }: { index: number }) {
    this.setTitleNViewButtonStyle(index, { badgeText: undefined })
  }
  showTitleNViewButtonRedDot({ index }: { index: number }) {
    this.setTitleNViewButtonStyle(index, { redDot: true })
  }
  hideTitleNViewButtonRedDot({ index }: { index: number }) {
    this.setTitleNViewButtonStyle(index, { redDot: false })
  }

  evalJS(code: string) {
    this.phone.glass('run', this.id, code)
  }
  /** The framework measures texts this way, and here no frame answers at once: an estimate. */
  evalJSSync(code: string) {
    const [, text = '', size = '0'] = /\("(.*)","[^"]*?(\d+)px[^"]*"\)$/.exec(code) ?? []
    return text.length * Number(size) * 0.55
  }
  getURL() {
    return this.path
  }
  show(_animation?: string, _duration?: number, shown?: () => void) {
    this.phone.glass('show', this.id)
    this.phone.checkQuery()
    this.fire('show')
    if (shown) setImmediate(() => this.phone.guard(shown))
  }
  hide() {
    this.phone.glass('hide', this.id)
    this.fire('hide')
  }
  close() {
    this.phone.webviews.delete(this.id)
    this.phone.glass('close', this.id)
    this.fire('close')
  }

  getSafeAreaInsets() {
    return this.phone.safeArea
  }
  children() {
    return []
  }
  append() {}
  beginPullToRefresh() {
    this.fire('pullToRefresh')
  }
  endPullToRefresh() {}
}
