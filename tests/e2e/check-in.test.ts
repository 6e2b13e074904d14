import { expect, test } from './app'

test('a newcomer is checked in by opening the page; what is done for a task counts there', async ({
  app,
  page,
}) => {
  await app.signIn('13800000002')
  // Yesterday's record, as the phone keeps it, must not hold today's check-in back.
  const member = app.sandbox.members.find(({ phone }) => phone === '13800000002')
  if (!member) throw new Error('the newcomer is gone')
  await app.remember({ userInfo: { ...member.user, qiandao: 1 } })
  const { points } = member.wallet

  await app.open('/user/sign-in/sign-in')
  const gains = page.locator('.gains')
  await expect(gains).toContainText('积分+10')
  await expect(gains).not.toContainText('工分')
  await gains.tap({ position: { x: 20, y: 20 } })
  await expect(gains).toBeHidden()
  await expect(page.locator('.week-box__days')).toHaveText('1')
  await expect(page.locator('.week-box__day--done')).toHaveCount(1)
  await expect(page.locator('.week-box__done')).toHaveText('已签到')
  await expect(page.locator('.points-box__number').first()).toHaveText(String(points + 10))
  expect(app.asked('user/qiandao')).toBe(1)

  const task = page.locator('.task-row', { hasText: '点赞 5 篇帖子' })
  await expect(task).toContainText('(0/5)')
  await task.getByText('去完成').tap()
  const like = page.locator('.card').filter({ hasText: '外婆的老屋' }).locator('.foot__button').last()
  await like.tap()
  await expect(like.locator('.foot__count--on')).toBeVisible()

  await app.open('/user/sign-in/sign-in')
  await expect(task).toContainText('(1/5)')
  await expect(page.locator('.points-box__number').first()).toHaveText(String(points + 11))

  await page.getByText('积分明细').tap()
  for (const entry of ['积分 +10', '积分 +1'])
    await expect(page.getByText(entry, { exact: true })).toBeVisible()
})

test('a check-in whose answer got lost shows as soon as the back-end tells of it', async ({ app, page }) => {
  await app.signIn('13800000002')
  app.sandbox.faults = [{ path: 'user/qiandao', lost: true, times: 1 }]
  await app.open('/user/sign-in/sign-in?unsign=1')
  await page.getByText('点击签到').tap()
  await expect(page.getByText('网络繁忙')).toBeVisible()
  await expect(page.locator('.week-box__days')).toHaveText('0')
  await page.getByText('点击签到').tap()
  await expect(page.getByText('今日已签到')).toBeVisible()
  await expect(page.locator('.week-box__days')).toHaveText('1')
  await expect(page.locator('.week-box__day--done')).toHaveCount(1)
})
