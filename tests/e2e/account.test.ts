import { expect, test, type App, type Page } from './app'

const row = (page: Page, label: string) => page.locator('.set-row').filter({ hasText: label })
const field = (page: Page, index = 0) => page.locator('input').nth(index)
const next = (page: Page) => page.locator('.main-button')

const lastCode = ({ sandbox }: App, to: string) =>
  sandbox.outbox.filter((message) => message.to === to).pop()?.code ?? 'none'
const member = ({ sandbox }: App, uid: number) => sandbox.members.find(({ user }) => user.uid === uid)

test('a user moves the account to another phone', async ({ app, page }) => {
  await app.signIn()
  await app.open('/packageA/account/account')
  await row(page, '手机号码').tap()
  await next(page).tap()

  await page.getByText('获取验证码').tap()
  await expect(page.getByText(/^\d+s$/)).toBeVisible()
  await field(page).fill('000000')
  await next(page).tap()
  await expect(page.getByText('验证码错误')).toBeVisible()
  await field(page).fill(lastCode(app, '13800000001'))
  await next(page).tap()

  await expect(page.getByText('输入新手机号')).toBeVisible()
  // Without a number it sends nothing.
  await next(page).tap()
  await field(page).fill('13900000009')
  app.sandbox.faults = [{ path: 'quickverify', broken: true }]
  await next(page).tap()
  await expect(page.getByText('网络繁忙，请稍候重试')).toBeVisible()
  app.sandbox.faults = []
  await next(page).tap()

  await expect(page.getByText('短信已发送至+8613900000009')).toBeVisible()
  await field(page).fill('000000')
  await expect(page.getByText('验证码错误')).toBeVisible()
  app.sandbox.faults = [{ path: 'checkverifybind', lost: true, times: 1 }]
  await field(page).fill(lastCode(app, '13900000009'))
  await page.getByText('重试', { exact: true }).tap()
  await expect(row(page, '手机号码')).toContainText('139****0009')
  expect(member(app, 1001)?.phone).toBe('13900000009')
})

test('a new password takes a code, and signs the user out', async ({ app, page }) => {
  await app.signIn()
  // Whoever opens the last step by its route proves the phone first.
  await app.open('/packageA/adminsafe/edit')
  await page.getByText('获取验证码').tap()
  await expect(page.getByText(/^\d+秒$/)).toBeVisible()

  await field(page, 1).fill('000000')
  await next(page).tap()
  await expect(page.getByText('验证码错误')).toBeVisible()
  await field(page, 1).fill(lastCode(app, '13800000001'))
  await next(page).tap()

  await expect(page.getByText('修改密码')).toBeVisible()
  await field(page).fill('short')
  await next(page).tap()
  await expect(page.getByText('密码不能少于6位')).toBeVisible()
  await field(page).fill('brick-by-brick')
  await next(page).tap()
  await next(page).tap()

  await expect(page.getByText('获取验证码')).toBeVisible()
  expect(member(app, 1001)?.password).toBe('brick-by-brick')
  expect(app.asked('passwordEdit')).toBe(1)
  expect(await app.stored('token')).toBeNull()
  await page.goBack()
  await expect(field(page)).toHaveValue('')
})

test('a link with a code binds no enterprise WeChat by itself', async ({ app, page }) => {
  await app.signIn()
  await app.open('/packageA/adminsafe/index?code=stranger')
  await page.getByText('取消').tap()
  await expect(row(page, '手机号')).toContainText('138****0001')
  expect(app.asked('bindWechat')).toBe(0)
})

test('a user cancels the account and is signed out', async ({ app, page }) => {
  await app.signIn('13800000002')
  await app.open('/packageA/adminsafe/index')
  await row(page, '账号注销').tap()
  await page.getByText('同意协议').tap()

  await page.getByText('获取验证码').tap()
  const waiting = page.getByText(/重新发送/)
  await waiting.tap()
  await expect(page.getByText(/^请\d+s后再试$/)).toBeVisible()
  await field(page, 1).fill(lastCode(app, '13800000002'))
  await next(page).tap()
  await expect(page.getByText('请先阅读《注销须知》')).toBeVisible()
  await page.getByText('本人已阅读并同意').tap()
  app.sandbox.faults = [{ path: 'user_cancellation', lost: true, times: 1 }]
  await next(page).tap()
  await expect(page.getByText('网络繁忙，请稍候重试')).toBeVisible()
  await next(page).tap()

  await expect(page.getByText('游客，未登录')).toBeVisible()
  expect(await app.stored('token')).toBeNull()
  expect(member(app, 1002)?.phone).toBe('')
})
