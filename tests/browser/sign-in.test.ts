import type { Page } from '@playwright/test'
import { expect, test, type App } from './app'

/** The field that asks for something. */
const field = (page: Page, hint: string) => page.locator('.text-field', { hasText: hint }).locator('input')
/** The button that says something, once it can be tapped. */
const button = (page: Page, text: string) =>
  page.locator('.main-button:not(.main-button--disabled)', { hasText: text })
const like = (page: Page) => page.locator('.foot__button').nth(1)
/** The code that somebody was sent last. */
const codeFor = ({ sandbox }: App, to: string) =>
  sandbox.outbox.filter((message) => message.to === to).pop()?.code ?? ''
/** Somebody's account, as the back-end has it. */
const accountOf = ({ sandbox }: App, phone: string) => sandbox.members.find((known) => known.phone === phone)

/** Somebody of this name signs in through WeChat. */
async function comeByWeixin(page: Page, name: string) {
  await page.locator('.check-mark').tap()
  await page.locator('.bottom-login__logo').tap()
  await page.locator('.uni-modal__textarea, .uni-modal textarea, .uni-modal input').first().fill(name)
  await page.getByText('允许').tap()
}

test('who goes back in place of binding a phone is nobody again', async ({ app, page }) => {
  app.sandbox.config.other_login_must = '3'
  await app.open('/pages/index/index')
  await like(page).tap()
  await comeByWeixin(page, '新来的老乡')
  await expect(field(page, '请输入手机号码')).toBeVisible()
  expect(await app.stored('token')).not.toBeNull()
  await page.goBack()
  await expect(like(page)).toBeVisible()
  expect(await app.stored('token')).toBeNull()
})

test('who leaves while WeChat signs in stays where they are, and is nobody', async ({ app, page }) => {
  app.sandbox.config.other_login_must = '3'
  await app.open('/pages/index/index')
  await like(page).tap()
  app.sandbox.faults = [{ path: 'is_mobile', delay: 2000 }]
  await comeByWeixin(page, '新来的老乡')
  const answered = app.answerTo('is_mobile')
  await page.goBack()
  await expect(like(page)).toBeVisible()
  await answered
  await expect.poll(() => app.stored('token')).toBeNull()
  await app.reaches(/pages\/index\/index/)
})

test('a new account from WeChat is signed in once it has a phone', async ({ app, page }) => {
  app.sandbox.config.other_login_must = '3'
  await app.open('/user/login-reg/ophonelogin')
  await comeByWeixin(page, '新来的老乡')

  await field(page, '请输入手机号码').fill('13900000008')
  await button(page, '获取验证码').tap()
  await expect(page.getByText('短信已发送至+8613900000008')).toBeVisible()
  const digits = page.locator('.ruzuvu-input input')
  await digits.fill('000000')
  await expect(page.getByText('验证码错误')).toBeVisible()
  // No answer comes to the right ones: they needn't be typed again.
  app.sandbox.faults = [{ path: 'checkverify', broken: true }]
  await digits.fill(codeFor(app, '13900000008'))
  await expect(page.getByText('网络繁忙，请稍候重试')).toBeVisible()
  app.sandbox.faults = []
  await button(page, '重试').tap()
  await expect(like(page)).toBeVisible()
  expect(accountOf(app, '13900000008')?.weixin).toBe('新来的老乡')
  expect(await app.stored('thirdLoginType')).toBeNull()
})
