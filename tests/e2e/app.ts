import { devices, expect, test as base, type Page, type TestType } from '@playwright/test'
import { lendApp } from '../browser/app'
import { lendPhone } from '../phone/phone'
import type { Screen, TriedApp } from '../tried-app'

interface Tried {
  app: TriedApp
  page: Screen
  build: 'h5' | 'app'
  /** the kind of phone, or the one that a browser says it runs on */
  system: 'android' | 'ios'
  /** where it is */
  timezoneId: string
}

/** Runs on the build that the project names; `page` is the browser's page, or the phone's screen in front. */
export const test = base.extend<Pick<Tried, 'app' | 'build' | 'system'>>({
  build: ['app', { option: true }],
  system: ['android', { option: true }],
  userAgent: ({ system, userAgent }, use) =>
    use(system === 'ios' ? devices['iPhone 13'].userAgent : userAgent),
  app: async ({ context, build, system }, use) => {
    const window = await context.newPage()
    if (build !== 'app') return lendApp(window, build, use)
    await lendPhone(window, (phone) => use(Object.assign(phone, { system })))
  },
  page: ({ app }, use) => use(app.page as Page),
}) as unknown as TestType<Tried, object>
export { expect }
export type { Screen as Page, TriedApp as App }
