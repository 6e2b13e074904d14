import { expect, test as base, type Locator, type Page } from '@playwright/test'
import { serveBuild } from '../../sandbox/serve'
import { TriedApp, type Chosen } from '../tried-app'

/** The browser build. */
export class App extends TriedApp {
  readonly page = this.window
  private starts = 0

  constructor(...parts: ConstructorParameters<typeof TriedApp>) {
    super(...parts)
    this.window.on('request', (request) => {
      if (!/^(data|blob):/.test(request.url()) && !request.url().startsWith(this.url))
        this.complain(`asked ${request.url()}`)
    })
  }
  complain(trouble: unknown) {
    this.troubles.push(String(trouble))
  }

  async open(route = '') {
    await this.page.goto(`${this.url}/?start=${++this.starts}#${route}`, { waitUntil: 'commit' })
    await this.page.locator('uni-page').first().waitFor({ state: 'attached' })
  }

  protected async store(texts: [string, string][]) {
    await this.page.goto(`${this.url}/sandbox/asked`)
    await this.page.evaluate((texts) => texts.forEach((entry) => localStorage.setItem(...entry)), texts)
  }

  stored(key: string) {
    return this.page.evaluate((name) => localStorage.getItem(name), key)
  }

  get bar() {
    return this.page.locator('uni-page-head:visible')
  }
  get arrow() {
    return this.bar.locator('.uni-page-head-btn').first()
  }
  async another() {
    return new App(await this.openWindow(), this.url, this.sandbox)
  }
  tab(name: string) {
    return this.page.locator('uni-tabbar').getByText(name)
  }
  get preview() {
    return this.page.locator('#u-a-p')
  }
  get address() {
    return this.page.url().replace(/^.*#/, '')
  }
  async answerTo(path: string) {
    await (await this.page.waitForResponse((answer) => answer.url().includes(path))).finished()
  }
  async pick(opener: Locator, choice: string) {
    await opener.tap()
    await this.page.locator('.uni-picker-item:visible', { hasText: choice }).tap()
    await this.page.locator('.uni-picker-action-confirm:visible').tap()
  }
  async choose(opener: Locator, ...files: Chosen[]) {
    const [chooser] = await Promise.all([this.page.waitForEvent('filechooser'), opener.tap()])
    await chooser.setFiles(files)
  }
}

/** Lends the built browser app, before a sandbox of its own, to a test. */
export async function lendApp(window: Page, build: 'h5' | 'samples', use: (app: App) => Promise<void>) {
  const { url, world, close } = await serveBuild(0, () => undefined, build)
  const app = new App(window, url, world)
  await use(app)
  close()
  expect(app.troubles).toEqual([])
}

export const test = base.extend<{ app: App; build: 'h5' | 'samples' }>({
  build: ['h5', { option: true }],
  app: ({ page, build }, use) => lendApp(page, build, use),
})
export { expect }
