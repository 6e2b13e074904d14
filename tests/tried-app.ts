import { expect, type Locator, type Page } from '@playwright/test'
import { signIn, type World } from '../sandbox/world'

/** What tests see and touch: a browser's page, or the screen in front on a phone. */
export type Screen = Pick<
  Page,
  | 'locator'
  | 'getByText'
  | 'getByLabel'
  | 'frameLocator'
  | 'evaluate'
  | 'goBack'
  | 'waitForTimeout'
  | 'touchscreen'
  | 'mouse'
  | 'keyboard'
  | 'context'
>

/** A file that the user chooses. */
export interface Chosen {
  name: string
  mimeType: string
  buffer: Buffer
}

/** The built app before a sandbox of its own, as tests of both builds know it. */
export abstract class TriedApp {
  /** what went wrong in the app */
  readonly troubles: string[] = []

  abstract readonly page: Screen

  constructor(
    /** the browser's page that the app runs in */
    readonly window: Page,
    readonly url: string,
    /** the sandbox's state: its settings, faults, accounts, and what was asked */
    readonly sandbox: World,
  ) {
    window.on('pageerror', (error) => this.complain(error))
    // What a screen throws while it is drawn is only logged.
    window.on('console', (message) => {
      if (message.type() === 'error' && !message.text().startsWith('Failed to load'))
        this.complain(message.text())
    })
  }
  abstract complain(trouble: unknown): void
  /** The same app in the hands of somebody else. */
  abstract another(): Promise<TriedApp>
  protected async openWindow() {
    const browser = this.window.context().browser()
    if (!browser) throw new Error('this window belongs to no browser')
    return (await browser.newContext()).newPage()
  }

  /** Starts the app, on a screen of its own choice or on a route. */
  abstract open(route?: string): Promise<void>

  /** The bar that the system draws above a screen. */
  abstract readonly bar: Locator
  /** The way back that stands in it. */
  abstract readonly arrow: Locator
  abstract tab(name: string): Locator
  /** A question of the system's own. */
  get dialog() {
    return this.page.locator('uni-modal')
  }
  /** What answers it with yes. */
  get agree() {
    return this.dialog.locator('button, .uni-modal__btn_primary').last()
  }
  get toast() {
    return this.page.locator('uni-toast')
  }
  /** Pictures that lie over the screen, as large as it is. */
  abstract readonly preview: Locator
  /** The user is asked for pictures, films or files by a tap, and takes these. */
  abstract choose(opener: Locator, ...files: Chosen[]): Promise<void>

  /** A `picker` is opened by a tap, and something else taken. */
  abstract pick(opener: Locator, choice: string): Promise<void>

  /** The route of the screen in front, with its query. */
  abstract readonly address: string
  async reaches(route: RegExp) {
    await expect.poll(() => this.address).toMatch(route)
  }

  /** Resolves when the app has got its next answer to a request whose path contains this. */
  abstract answerTo(path: string): Promise<void>
  /** Lets time pass at the back-end. */
  async letPass(minutes: number) {
    await this.window.request.post(`${this.url}/sandbox/clock`, { data: { minutes } })
  }

  /** Reads a list, which goes on where its end comes near, until something shows. */
  async readTo(what: Locator) {
    await expect(async () => {
      await this.page.locator('.feed-end').last().scrollIntoViewIfNeeded({ timeout: 500 })
      await expect(what).toBeAttached({ timeout: 500 })
    }).toPass()
  }

  /** What the app has stored under a name. */
  abstract stored(key: string): Promise<string | null>
  /** Puts texts where the app's storage keeps them. */
  protected abstract store(texts: [key: string, text: string][]): void | Promise<void>
  /** Puts values into the phone's storage before the app starts. */
  remember(values: Record<string, unknown>) {
    const asText = (data: unknown) =>
      typeof data === 'string' ? data : JSON.stringify({ type: typeof data, data })
    return this.store(Object.entries(values).map(([key, data]) => [key, asText(data)]))
  }
  /** A member is signed in when the app starts. */
  signIn(phone = '13800000001') {
    const member = this.sandbox.members.find((known) => known.phone === phone)
    if (!member) throw new Error(`nobody has the phone ${phone}`)
    const { user, token, token_time } = signIn(this.sandbox, member)
    return this.remember({ userInfo: user, token, token_time })
  }

  /** What was ordered in this test; the sandbox knows older orders, too. */
  get ordered() {
    return this.sandbox.orders.filter(({ id }) => id > 20260000)
  }

  /** How often the app asked for what lies at a path. */
  asked(path: string) {
    return this.sandbox.asked.filter((request) => request.path.includes(path.toLowerCase())).length
  }
}
