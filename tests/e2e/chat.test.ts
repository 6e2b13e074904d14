import type { Locator } from '@playwright/test'
import { expect, test, type Page } from './app'

const zhou = '/packageA/im/chat?id=im1001&uname=稻田边的老周&uid=1001'
const shen = '/packageA/im/chat?id=im1005&uname=沈砚&uid=1005'

const field = (page: Page) => page.locator('.write-bar textarea')
const letters = (page: Page) => page.locator('.letter')
async function write(page: Page, text: string) {
  await field(page).fill(text)
  await page.getByText('发送', { exact: true }).tap()
}
const place = async (letter: Locator) => Math.round((await letter.boundingBox())?.y ?? NaN)

test('two members write to each other', async ({ app, page }) => {
  const other = await app.another()
  await other.signIn('13900001005')
  await other.open(zhou)
  await expect(letters(other.page).last()).toContainText('可以放线了')

  await app.signIn()
  await app.open('/packageA/im/index')
  const row = (name: string) => page.locator('.conversation').filter({ hasText: name })
  await expect(row('暖通老秦').locator('.conversation__unread')).toHaveText('2')
  await write(other.page, '在吗')
  await expect(row('沈砚').locator('.conversation__unread')).toHaveText('1')
  await expect(row('沈砚').locator('.conversation__time')).toHaveText(/^\d+:\d\d$/)
  await row('沈砚').tap()
  await expect(letters(page).last()).toContainText('在吗')

  await page.locator('.write-bar [aria-label=表情]').tap()
  await page.locator('.emotion__cell').first().tap()
  await expect(field(page)).toHaveValue('[Kiss]')
  await field(page).press('End')
  await field(page).pressSequentially('木料到了')
  await page.getByText('发送', { exact: true }).tap()
  await expect(field(page)).toHaveValue('')
  await expect(letters(other.page).last()).toContainText('木料到了')
  await expect(letters(other.page).last().locator('img[src*=Kiss]')).toBeVisible()

  const svg =
    '<svg xmlns="http://www.w3.org/2000/svg" width="40" height="30"><rect width="40" height="30"/></svg>'
  const beam = { name: 'beam.svg', mimeType: 'image/svg+xml', buffer: Buffer.from(svg) }
  await other.choose(other.page.locator('.write-bar [aria-label=图片]'), beam)
  await expect(letters(page).last().locator('.letter__picture img')).toHaveAttribute('src', /uploads\/1/)

  await test.step('who is blocked is told so, and keeps the text', async () => {
    await other.bar.locator('button, .uni-page-head-btn').last().tap()
    await other.page.getByText('拉黑', { exact: true }).tap()
    await other.page.getByText('拉黑', { exact: true }).last().tap()
    await expect(other.page.getByText('已拉黑')).toBeVisible()
    await write(page, '收到图了')
    await expect(page.getByText('您已经被拉黑')).toBeVisible()
    await expect(field(page)).toHaveValue('收到图了')
  })

  await page.goBack()
  await expect(row('沈砚')).toContainText('[图片]')
  await expect(row('沈砚').locator('.conversation__unread')).toHaveCount(0)
  expect(other.troubles).toEqual([])
})

test('a chat that is opened again from the other side’s card goes on below', async ({ app, page }) => {
  await app.signIn()
  await app.open(shen)
  await letters(page).last().locator('.letter__writer').tap()
  const button = page.locator('[aria-label=私信]')
  app.sandbox.faults = [{ path: 'create_chat', broken: true, times: 1 }]
  await button.tap()
  await expect(page.getByText('网络繁忙')).toBeVisible()
  await button.tap()
  const bar = page.locator('.write-bar:visible')
  await bar.locator('textarea').fill('明天放线')
  app.sandbox.faults = [{ path: 'onmessage_three_zero', delay: 4000 }]
  await bar.getByText('发送').tap()
  // Whoever comes back before it has gone out sends it once.
  await page.goBack()
  await button.tap()
  await expect(bar.locator('textarea')).toHaveValue('明天放线')
  await bar.getByText('发送').tap()
  await expect(bar.locator('textarea')).toHaveValue('')
  await expect(letters(page).last()).toHaveText(/明天放线$/)
  await page.goBack()
  await expect(button).toBeVisible()
  await page.goBack()
  await expect(letters(page)).toHaveCount(21)
  await expect(letters(page).last()).toHaveText(/明天放线$/)
})

test('older letters come above, and nothing moves', async ({ app, page }) => {
  await app.signIn()
  await app.open(shen)
  await expect(letters(page)).toHaveCount(20)
  for (const text of ['一', '二', '三']) {
    await write(page, text)
    await expect(letters(page).last()).toHaveText(new RegExp(`${text}$`))
  }

  app.sandbox.faults = [{ path: 'getchatmessage', delay: 1000 }]
  const list = page.locator('.chat .uni-scroll-view .uni-scroll-view')
  const oldest = letters(page).filter({ hasText: '外墙我想用老宅拆下来的青砖' })
  await list.evaluate((element) => element.scrollBy(0, -element.scrollHeight + element.clientHeight + 100))
  const before = await place(oldest)
  await expect(letters(page)).not.toHaveCount(23)
  expect(await place(oldest)).toBe(before)

  await expect(async () => {
    await list.evaluate((element) => element.scrollBy(0, -2000))
    await expect(letters(page)).toHaveCount(48, { timeout: 500 })
  }).toPass()
  await expect(letters(page).first()).toContainText('我是评论里问楼梯的老周')
})

test('a letter stays in its field until it has gone out', async ({ app, page }) => {
  await app.signIn()
  await app.open(shen)
  await expect(letters(page)).toHaveCount(20)
  for (const [text, objection] of [
    [' ', '请输入内容'],
    ['墙'.repeat(5000), '内容太长'],
  ]) {
    await write(page, text)
    await expect(page.getByText(objection)).toBeVisible()
    await expect(field(page)).toHaveValue(text)
  }

  app.sandbox.faults = [{ path: 'onmessage_three_zero', broken: true }]
  await write(page, '明天放线')
  await expect(page.getByText('网络繁忙')).toBeVisible()
  await expect(field(page)).toHaveValue('明天放线')

  app.sandbox.faults = [{ path: 'onmessage_three_zero', lost: true }]
  // What comes from the phone's contacts has signs around it that nobody sees.
  await write(page, '带上墨斗，问 \u202a13800000010\u202c')
  await expect(letters(page).last()).toContainText('带上墨斗')
  await expect(field(page)).toHaveValue('')

  await field(page).fill('明天放线')
  app.sandbox.faults = [{ path: 'onmessage_three_zero', delay: 4000 }]
  const send = page.locator('.typing-row__send')
  await send.tap()
  await send.tap()
  await field(page).fill('明天放线，八点')
  await expect(letters(page).last()).toHaveText(/明天放线$/)
  await expect(field(page)).toHaveValue('，八点')
  expect(app.sandbox.letters.filter(({ content }) => content === '明天放线')).toHaveLength(1)
})

test('a conversation is deleted, the others are read, and the chat server says no more than that', async ({
  app,
  page,
}) => {
  await app.signIn()
  await app.open('/packageA/im/index')
  const row = page.locator('.slide-row')
  await expect(row).toHaveCount(2)
  await page.getByText('全部已读').tap()
  await expect.poll(() => app.asked('read_all')).toBe(1)
  await row.last().evaluate((element) => element.scrollTo(1000, 0))
  await row.last().getByText('删除').tap()
  await expect(row).toHaveCount(1)
  await expect(page.locator('.conversation__unread')).toHaveCount(0)
})

test('who was blocked on their card is offered to be let in again in the chat below', async ({
  app,
  page,
}) => {
  const menu = () => app.bar.locator('button, .uni-page-head-btn').last().tap()
  await app.signIn()
  await app.open(shen)
  await expect(letters(page)).toHaveCount(20)
  await menu()
  await page.getByText('取消', { exact: true }).last().tap()
  await letters(page).last().locator('.letter__writer').tap()
  await page.locator('[aria-label=更多]').tap()
  await page.waitForTimeout(600) // a sheet that still moves doesn't close
  await page.getByText('拉黑', { exact: true }).last().tap()
  await app.agree.tap()
  await expect(page.getByText('已拉黑')).toBeVisible()
  await page.goBack()
  await app.reaches(/im.chat/)
  await menu()
  await expect(page.getByText('解除拉黑', { exact: true }).last()).toBeVisible()
  expect(app.sandbox.blocks.of(1001)).toEqual(['1005'])
})

test('nobody writes in the name of a member whose sign-in is over', async ({ app, page }) => {
  await app.signIn()
  await app.open(shen)
  await expect(letters(page)).toHaveCount(20)
  app.sandbox.sessions.clear()
  await write(page, '在吗')
  await app.reaches(/login-reg/)
  await page.goBack()
  await app.reaches(/im.chat/)
  const count = app.sandbox.letters.length
  await write(page, '还在吗')
  await expect(app.toast.last()).toHaveText('请先登录')
  await expect(field(page)).toHaveValue('还在吗')
  expect(app.sandbox.letters).toHaveLength(count)
  await app.reaches(/im.chat/)
})
