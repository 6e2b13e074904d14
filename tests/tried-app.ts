import type { Page } from '@playwright/test'
import { signIn, type World } from '../sandbox/world'

/** The built app before a sandbox of its own, as tests of both builds know it. */
export abstract class TriedApp {
  /** what went wrong in the app */
  readonly troubles: string[] = []

  constructor(
    readonly page: Page,
    readonly url: string,
    /** the sandbox's state: its settings, faults, accounts, and what was asked */
    readonly sandbox: World,
  ) {
    page.on('pageerror', (error) => this.complain(error))
    // What a screen throws while it is drawn is only logged.
    page.on('console', (message) => {
      if (message.type() === 'error' && !message.text().startsWith('Failed to load'))
        this.complain(message.text())
    })
  }
  abstract complain(trouble: unknown): void
  /** Starts the app, on a screen of its own choice or on a route. */
  abstract open(route?: string): Promise<void>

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
