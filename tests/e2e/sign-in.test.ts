import type { Page } from '@playwright/test'
import { expect, test } from './app'
import { drag, middle } from './samples'

/** Slides the piece of the puzzle into its gap. */
async function solvePuzzle(page: Page) {
  const knob = await middle(page.locator('.tfgg-verify__knob'))
  const piece = await middle(page.locator('.tfgg-verify__piece'))
  const gap = await middle(page.locator('.tfgg-verify__gap'))
  await drag(page, knob, { x: knob.x + gap.x - piece.x, y: knob.y })
}

test('a visitor who likes a post signs in by SMS code and stands before it again', async ({ app, page }) => {
  const { sandbox } = app
  const like = page.locator('.foot__button').nth(1)
  const [phone, code] = [page.locator('input').nth(0), page.locator('input').nth(1)]
  const signIn = page.locator('.main-button')

  await app.open()
  await like.tap()
  await phone.fill('13800000002')
  await page.getByText('获取验证码').tap()
  await solvePuzzle(page)
  await expect(page.getByText('59秒')).toBeVisible()

  await code.fill('000000')
  await signIn.tap()
  await page.getByText('同意并登录').tap()
  await expect(page.getByText('验证码错误')).toBeVisible()

  await code.fill(sandbox.outbox[0].code)
  sandbox.faults = [{ path: 'quickcheckverify', broken: true }]
  await signIn.tap()
  await expect(page.getByText('网络繁忙，请稍候重试')).toBeVisible()
  await expect(phone).toHaveValue('13800000002')
  await expect(code).toHaveValue(sandbox.outbox[0].code)

  sandbox.faults = []
  const before = app.asked('quickCheckVerify')
  await signIn.tap()
  await signIn.tap()
  await expect(like).toBeVisible()
  expect(app.asked('quickCheckVerify')).toBe(before + 1)

  await like.tap()
  await expect.poll(() => sandbox.likes.of(1002).length).toBe(1)
})
