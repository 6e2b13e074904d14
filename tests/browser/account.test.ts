import { expect, test } from './app'

test('a user unbinds WeChat and binds it again', async ({ app, page }) => {
  const weixin = page.locator('.set-row', { hasText: '微信' })
  await app.signIn()
  await app.open('/packageA/adminsafe/index')

  await weixin.tap()
  await page.getByText('确定').tap()
  await expect(weixin).toContainText('未绑定')
  expect(app.sandbox.members.find(({ user }) => user.uid === 1001)?.weixin).toBe('')

  await weixin.tap()
  await page.getByText('允许').tap()
  await expect(weixin).toContainText('老周')
})
