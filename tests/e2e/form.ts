import { expect, type App, type Page } from './app'

// What tests do in a form that the back-end describes.

const row = (page: Page, label: string) => page.locator('.set-row').filter({ hasText: label })
export const block = (page: Page, label: string) =>
  page.locator('.field-form__block').filter({ hasText: label })

export const line = (page: Page, label: string) => row(page, label).locator('input')
export const text = (page: Page, label: string) => block(page, label).locator('textarea')

export const submit = (page: Page) => page.locator('.main-button', { hasText: '提交' })

/** Turns a wheel of the open sheet by a tap on a text in sight, once nothing rolls any more. */
export async function turnTo(page: Page, text: string) {
  const row = page.locator('.wheel-sheet:visible').getByText(text, { exact: true })
  let last: number | undefined
  await expect
    .poll(async () => {
      const before = last
      last = (await row.boundingBox())?.y
      return last !== undefined && last === before
    })
    .toBe(true)
  const { x = 0, y = 0, width = 0, height = 0 } = (await row.boundingBox()) ?? {}
  await page.touchscreen.tap(x + width / 2, y + height / 2)
}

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
