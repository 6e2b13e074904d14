import { siteMoment, siteText } from '../../src/util/clock'
import { expect, test } from './app'
import { turnTo } from './form'
import { plainText, send, title } from './writing'

const [minute, hour] = [60_000, 3600_000]

test('whoever waits for an activity’s sign-up sees it open by itself', async ({ app, page }) => {
  const activity = app.sandbox.activities.find(({ id }) => id === 701)
  if (!activity) throw new Error('the activity is gone')
  const opens = Date.now() + 5000
  activity.enroll_start_time = `${siteText(opens)}:${new Date(opens).getSeconds()}`
  await app.open('/packageC/activity/detail?id=701')
  await expect(page.getByText('报名未开始')).toBeVisible()
  await expect(page.getByText('立即报名')).toBeVisible()
})

test.describe('far from the site', () => {
  test.use({ timezoneId: 'Africa/Lagos' })

  test('an author sets the end of a questionnaire by the site’s clock, and is told so', async ({
    app,
    page,
  }) => {
    const next = () => page.getByText('下一步', { exact: true }).last().tap()
    await app.signIn()
    await app.open('/user/publish/questionnaire/questionnaire?fid=1')
    await title(page).fill('谁家还烧柴')
    await plainText(page).fill('一道题。')
    await next()
    await page.getByText('+问答题').tap()
    await page.locator('.problem-editor textarea').first().fill('一年几担？')
    await page.getByText('确认', { exact: true }).last().tap()
    await next()

    await page.getByText('更多设置').tap()
    await page.locator('.set-row', { hasText: '截止时间' }).tap()
    const sheet = page.locator('.wheel-sheet:visible')
    await expect(sheet).toContainText('截止时间（北京时间）')
    const now = siteText()
    const year = Number(now.slice(0, 4)) + 1
    await turnTo(page, `${year}年`)
    await sheet.getByText('确定').tap()
    await send(page).tap()
    await expect.poll(() => app.sandbox.posts[0].title).toBe('谁家还烧柴')
    const { end_time = '' } =
      app.sandbox.questionnaires.find(({ id }) => id === app.sandbox.posts[0].qid) ?? {}
    const late = siteMoment(end_time) - siteMoment(now.replace(/^\d+/, String(year)))
    expect(late).toBeLessThan(2 * minute)
    expect(late).toBeGreaterThanOrEqual(0)
  })

  test('a questionnaire is open until its end at the site', async ({ app, page }) => {
    const [questionnaire] = app.sandbox.questionnaires
    await app.signIn()
    for (const [ahead, says] of [
      [hour, '填写问卷'],
      [-hour, '已过期'],
    ] as const) {
      questionnaire.end_time = siteText(Date.now() + ahead)
      await app.open('/packageA/post-page/post-page?id=75')
      await expect(page.getByText(says)).toBeVisible()
    }
  })
})
