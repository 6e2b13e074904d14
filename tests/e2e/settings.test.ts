import { expect, test, type Page } from './app'

const row = (page: Page, label: string) => page.locator('.set-row').filter({ hasText: label })
const isOn = (page: Page, label: string) => row(page, label).locator('.uni-switch-input-checked')

test('a switch that the back-end refuses falls back; visitors are led to sign in', async ({ app, page }) => {
  await app.signIn()
  await app.open('/packageA/set/set')
  await expect(isOn(page, '站内消息弹窗提示')).toBeVisible()
  app.sandbox.faults = [{ path: 'user_set_popup', envelope: { msg: 'error', data: '暂时不能修改' } }]
  await row(page, '站内消息弹窗提示').tap()
  await expect(page.getByText('暂时不能修改')).toBeVisible()
  await expect(isOn(page, '站内消息弹窗提示')).toBeVisible()

  app.sandbox.faults = []
  await row(page, '站内消息弹窗提示').tap()
  await expect(page.getByText('已关闭消息弹窗')).toBeVisible()
  await row(page, '频道内容推荐').tap()
  await expect(isOn(page, '频道内容推荐')).toBeHidden()
  await row(page, '清除缓存').tap()
  await page.getByText('确定', { exact: true }).tap()
  await expect(isOn(page, '频道内容推荐')).toBeVisible()

  // Still signed in, and the back-end remembers the switch.
  await app.open('/packageA/set/set')
  await expect(page.getByText('退出登录')).toBeVisible()
  await expect(isOn(page, '站内消息弹窗提示')).toBeHidden()

  await page.getByText('退出登录').tap()
  await page.getByText('确定', { exact: true }).tap()
  await expect(app.tab('首页')).toBeVisible()
  await app.open('/packageA/set/set')
  await expect(row(page, '站内消息弹窗提示')).toBeHidden()
  await row(page, '频道内容推荐').tap()
  await expect(page.getByText('获取验证码')).toBeVisible()
})

test('whoever is taken off the blacklist is gone from it, and nobody else', async ({ app, page }) => {
  app.sandbox.blocks.set(1001, 1013, true)
  app.sandbox.blocks.set(1001, 1020, true)
  await app.signIn()
  await app.open('/packageA/conceal/blacklist/blacklist')
  const blocked = page.locator('.blacklist__one')
  await blocked.filter({ hasText: '挖机大刘' }).getByText('解除拉黑').tap()
  await expect(page.getByText('将" 挖机大刘 "解除拉黑')).toBeVisible()
  await app.agree.tap()
  await expect(page.getByText('已移出黑名单')).toBeVisible()
  await expect(blocked).toHaveText(/阳光房阿杰/)

  // Another phone was quicker: nobody is blocked by being let in.
  app.sandbox.blocks.set(1001, 1020, false)
  await blocked.getByText('解除拉黑').tap()
  await app.agree.tap()
  await expect(blocked).toHaveCount(0)
  expect(app.sandbox.blocks.of(1001)).toEqual([])
})

test('signing out empties everything, and the next member sees nothing of the last', async ({
  app,
  page,
}) => {
  await app.signIn()
  await app.remember({ invite_code: 'XJY1004' })
  await app.open('/pages/user/index')
  const last = page.getByText('稻田边的老周')
  await expect(last.first()).toBeVisible()
  await page.getByText('设置', { exact: true }).tap()
  await row(page, '个人资料').tap()
  await expect(page.getByText('9/9')).toBeVisible()
  await page.goBack()
  await page.getByText('退出登录').tap()
  await page.getByText('确定', { exact: true }).tap()

  await expect(page.getByText('游客，未登录')).toBeVisible()
  await expect(last).toHaveCount(0)
  expect(await app.stored('invite_code')).toContain('XJY1004')
  expect(await page.evaluate(() => JSON.stringify(localStorage))).not.toContain('老周')

  await page.getByText('设置', { exact: true }).tap()
  await row(page, '个人资料').tap()
  await page.getByText('账号密码登录').tap()
  const fields = page.locator('.text-field:visible input')
  await fields.nth(0).fill('13800000002')
  await fields.nth(1).fill('velmora123')
  await page.locator('.main-button:visible', { hasText: '登录' }).tap()
  await page.getByText('同意并登录').tap()

  // Back on the settings, from which the sign-in began.
  await row(page, '个人资料').tap()
  await expect(row(page, '昵称')).toContainText('小满')
  await expect(page.getByText('0/9')).toBeVisible()
  await expect(row(page, '简介')).toContainText('未填写')
})
