import { expect, test } from './app'

test('reading the rules counts once somebody has stayed for it', async ({ app, page }) => {
  await app.signIn()
  await app.open('/user/sign-in/task-center')
  await page.getByText('进阶任务').tap()
  const task = page.locator('.task-row', { hasText: '读一读积分规则' })
  await task.getByText('去完成').tap()
  await expect(page.frameLocator('iframe').getByText('积分从哪里来')).toBeVisible()
  await expect(page.getByText('任务执行成功')).toBeVisible()
  await page.goBack()
  await expect(task).toContainText('已完成')
})
