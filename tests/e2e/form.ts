import type { App, Page } from './app'

// What tests do in a form that the back-end describes.

const row = (page: Page, label: string) => page.locator('.set-row').filter({ hasText: label })
export const block = (page: Page, label: string) =>
  page.locator('.field-form__block').filter({ hasText: label })

export const line = (page: Page, label: string) => row(page, label).locator('input')
export const text = (page: Page, label: string) => block(page, label).locator('textarea')

export const submit = (page: Page) => page.locator('.main-button', { hasText: '提交' })

/** Takes what a sheet offers first. */
export async function pick(page: Page, label: string) {
  await row(page, label).tap()
  await page.locator('.wheel-sheet:visible').getByText('确定').tap()
}

export async function addPicture(app: App, label: string) {
  const add = block(app.page, label).locator('.upload-images__add')
  await app.choose(add, { name: 'paper.png', mimeType: 'image/png', buffer: Buffer.from('paper') })
  await add.waitFor({ state: 'hidden' })
}
