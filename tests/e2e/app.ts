import { expect, test as base } from '@playwright/test'
import { serveBuild } from '../../sandbox/serve'
import { TriedApp } from '../tried-app'

/** The browser build. */
export class App extends TriedApp {
  private starts = 0

  constructor(...parts: ConstructorParameters<typeof TriedApp>) {
    super(...parts)
    this.page.on('request', (request) => {
      if (!/^(data|blob):/.test(request.url()) && !request.url().startsWith(this.url))
        this.complain(`asked ${request.url()}`)
    })
    this.page.on('response', (response) => {
      const isMissing = response.status() === 404 && response.request().resourceType() === 'image'
      // What a test wants to be missing is called so.
      if (isMissing && !/\/gone\b/.test(response.url())) this.complain(`no picture at ${response.url()}`)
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

  tab(name: string) {
    return this.page.locator('uni-tabbar').getByText(name)
  }
}

export const test = base.extend<{ app: App; build: 'h5' | 'samples' }>({
  build: ['h5', { option: true }],
  app: async ({ page, build }, use) => {
    const { url, world, close } = await serveBuild(0, () => undefined, build)
    const app = new App(page, url, world)
    await use(app)
    close()
    expect(app.troubles).toEqual([])
  },
})
export { expect }
