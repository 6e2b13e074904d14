import { expect, test as base, type Page } from '@playwright/test'
import { serveBuild } from '../../sandbox/serve'
import { signIn, type World } from '../../sandbox/world'

/** The built app in a browser, before a sandbox of its own. */
export class App {
  /** what went wrong in the app, and what it asked of strangers */
  readonly troubles: string[] = []
  private starts = 0

  constructor(
    readonly page: Page,
    readonly url: string,
    /** the sandbox's state: its settings, faults, accounts, and what was asked */
    readonly sandbox: World,
  ) {
    page.on('pageerror', ({ message }) => this.troubles.push(message))
    // What a screen throws while it is drawn is only logged.
    page.on('console', (message) => {
      if (message.type() === 'error' && !message.text().startsWith('Failed to load'))
        this.troubles.push(message.text())
    })
    page.on('request', (request) => {
      if (!/^(data|blob):/.test(request.url()) && !request.url().startsWith(url))
        this.troubles.push(`asked ${request.url()}`)
    })
  }

  /** Starts the app, on a screen of its own choice or on a route. */
  async open(route = '') {
    await this.page.goto(`${this.url}/?start=${++this.starts}#${route}`, { waitUntil: 'commit' })
    await this.page.locator('uni-page').first().waitFor({ state: 'attached' })
  }

  /** Puts values into the phone's storage before the app starts. */
  async remember(values: Record<string, unknown>) {
    await this.page.goto(`${this.url}/sandbox/asked`)
    await this.page.evaluate((values) => {
      for (const [key, data] of Object.entries(values))
        localStorage.setItem(
          key,
          typeof data === 'string' ? data : JSON.stringify({ type: typeof data, data }),
        )
    }, values)
  }

  /** A member is signed in when the app starts. */
  async signIn(phone = '13800000001') {
    const member = this.sandbox.members.find((known) => known.phone === phone)
    if (!member) throw new Error(`nobody has the phone ${phone}`)
    const { user, token, token_time } = signIn(this.sandbox, member)
    await this.remember({ userInfo: user, token, token_time })
  }

  stored(key: string) {
    return this.page.evaluate((name) => localStorage.getItem(name), key)
  }

  tab(name: string) {
    return this.page.locator('uni-tabbar').getByText(name)
  }

  /** How often the app asked for what lies at a path. */
  asked(path: string) {
    return this.sandbox.asked.filter((request) => request.path.includes(path.toLowerCase())).length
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
