import type { App, Page } from './app'

// What tests do on the screens on which members write.

export const send = (page: Page) => page.locator('.send-button')
export const back = (page: Page) => page.locator('.screen-bar__back').last().tap()
export const title = (page: Page) => page.locator('.headline__title input')
export const richText = (page: Page) => page.locator('.ql-editor')
export const plainText = (page: Page) => page.locator('.plain-body textarea')

/** What the back-end was asked to publish or to keep. */
const sentTo = (path: string) => (app: App) =>
  app.sandbox.asked.filter((request) => request.path.endsWith(path)).map(({ data }) => data)
export const sent = sentTo('com/sendthread')
export const sentQuestions = sentTo('answer/sendquestion')

/** On the screen that asks for it. */
export async function signInAgain(page: Page, phone = '13800000001') {
  await page.getByText('账号密码登录').tap()
  await page.locator('input').first().fill(phone)
  await page.locator('input').last().fill('velmora123')
  await page.getByText('登录', { exact: true }).last().tap()
  await page.getByText('同意并登录').tap()
}
