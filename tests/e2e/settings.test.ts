import type { Page } from '@playwright/test'
import { expect, test } from './app'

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
  await page.locator('.uni-modal__btn_primary').tap()
  await expect(page.getByText('已移出黑名单')).toBeVisible()
  await expect(blocked).toHaveText(/阳光房阿杰/)
})
