import type { Page } from '@playwright/test'
import { plainText, richText, send, sent, signInAgain, title } from '../e2e/writing'
import { expect, test, type App } from './app'

/** The app asks for messages every ten minutes, and hears then that the sign-in is over. */
async function runOut(app: App, page: Page) {
  await page.waitForTimeout(1000)
  app.sandbox.sessions.clear()
  await page.clock.fastForward(601_000)
}

async function write(app: App, page: Page) {
  await page.clock.install()
  await app.signIn()
  await app.open('/user/publish/publish')
  await title(page).fill('地窖要不要通风')
  await page.locator('.chip-row__chip').first().tap()
  await page.locator('[aria-label=更多]').tap()
  await page.getByText('商城商品').tap()
  await page.getByText('竹编吊灯').tap()
  await page.getByText('下一步').tap()
  await page.locator('[aria-label=全屏编辑]').tap()
  await richText(page).pressSequentially('先问问老秦。')
  await runOut(app, page)
}

test('what a sign-in interrupts goes on after it, with the forum, the goods and the last letter', async ({
  app,
  page,
}) => {
  test.slow()
  await write(app, page)
  await signInAgain(page)
  await expect(title(page)).toHaveValue('地窖要不要通风')
  await expect(richText(page)).toHaveText('先问问老秦。')
  await expect(page.locator('.chosen-chip')).toContainText('建房日记')
  await expect(page.locator('.attached-goods__row')).toContainText('竹编吊灯')
  await send(page).tap()
  await expect(page.getByText('发布成功')).toBeVisible()
  expect(sent(app)).toHaveLength(1)
  expect(app.sandbox.posts[0]).toMatchObject({
    title: '地窖要不要通风',
    content: '<p>先问问老秦。</p>',
    fid: 1,
  })
})

test('nobody else finds what a sign-in has interrupted', async ({ app, page }) => {
  test.slow()
  await write(app, page)
  await signInAgain(page, '13800000002')
  await expect(title(page)).toHaveValue('')
  await expect(richText(page)).toHaveText('')
  await expect(page.locator('.chosen-chip')).toHaveCount(0)
  await expect(page.locator('.attached-goods__row')).toHaveCount(0)
})

test('a post that is edited stays that post when the sign-in runs out', async ({ app, page }) => {
  test.slow()
  await page.clock.install()
  await app.signIn()
  await app.open('/packageA/post-page/post-page?id=11')
  await page.locator('.header-bar__side').last().tap()
  await page.getByText('编辑', { exact: true }).last().tap()
  await title(page).fill('三个动作，看出真师傅')
  await page.getByText('更多设置').tap()
  await expect(page.getByText('关闭评论')).toBeVisible()
  await runOut(app, page)
  await signInAgain(page)
  await expect(title(page)).toHaveValue('三个动作，看出真师傅')
  await page.getByText('重新发布').tap()
  await expect(page.getByText('发布成功')).toBeVisible()
  expect(app.sandbox.posts.find(({ id }) => id === 11)?.title).toBe('三个动作，看出真师傅')
  expect(sent(app)).toHaveLength(1)
})

test('who it is for, and what it costs, stay with a text whose settings a sign-in interrupts', async ({
  app,
  page,
}) => {
  test.slow()
  const row = (name: string) => page.locator('.set-row', { hasText: name }).last()
  await page.clock.install()
  await app.signIn()
  await app.open('/user/publish/weibo')
  await plainText(page).fill('匿名又收费')
  await page.getByText('更多设置').tap()
  await row('付费设置').tap()
  await page.locator('.paid uni-switch').first().tap()
  await row('图片付费').locator('uni-switch').tap()
  await page.getByText('确定', { exact: true }).tap()
  await row('匿名发布').locator('uni-switch').tap()
  await runOut(app, page)
  await signInAgain(page)
  await expect(plainText(page)).toHaveValue('匿名又收费')
  await send(page).tap()
  await expect(page.getByText('发布成功')).toBeVisible()
  expect(sent(app)[0]).toMatchObject({ is_nameless: 1, picture_pay: 1 })
})

test('a chooser that a sign-in interrupts gives way to its composer', async ({ app, page }) => {
  test.slow()
  await page.clock.install()
  await app.signIn()
  await app.open('/user/publish/weibo')
  await plainText(page).fill('哪个版块好')
  await page.locator('.chip-row').first().getByText('更多').tap()
  await expect(page.locator('.forum-choice').first()).toBeVisible()
  await runOut(app, page)
  await signInAgain(page)
  await expect(plainText(page)).toHaveValue('哪个版块好')
})
