import type { ColumnOrderPreview } from '@/types/column'
import type { PointsOffer } from '@/types/mall'
import type { UserCard } from '@/types/profile'
import type { Route } from '@playwright/test'
import { plainText, send } from '../e2e/writing'
import { expect, test, type App } from './app'

// What real back-ends do, and the sandbox doesn't.

/** Answers one endpoint with a record made of what the sandbox says. */
const alter = <Data>(app: App, path: string, change: (data: Data) => unknown) =>
  app.page.route(new RegExp(path, 'i'), async (route: Route) => {
    const response = await route.fetch()
    const envelope = (await response.json()) as { data: Data }
    await route.fulfill({ response, json: { ...envelope, data: change(envelope.data) } })
  })

test('nothing that was written is gone where the back-end breaks off without a word', async ({
  app,
  page,
}) => {
  await app.signIn()
  await page.route(/com\/(sendthread|postadd)/i, (route) => route.fulfill({ body: '' }))
  await test.step('a post', async () => {
    await app.open('/user/publish/weibo')
    await plainText(page).fill('地基挖好了')
    await send(page).tap()
    await expect(page.getByText('网络繁忙')).toBeVisible()
    await expect(plainText(page)).toHaveValue('地基挖好了')
  })
  await test.step('a comment', async () => {
    await app.open('/packageA/post-page/post-page?id=40&comment=1')
    await page.getByText('说说你的看法').tap()
    await page.locator('.reply-nav textarea').fill('墙根要留一道缝')
    await page.locator('.typing-row__send').tap()
    await expect(page.getByText('网络繁忙')).toBeVisible()
    await expect(page.locator('.reply-nav textarea')).toHaveValue('墙根要留一道缝')
  })
})

interface Named {
  id: number | string
}
test('a channel is the same one whether its id comes as a number or as a text', async ({ app, page }) => {
  await app.signIn()
  await alter<Named[]>(app, 'showChannelList', (mine) => mine.map((one) => ({ ...one, id: String(one.id) })))
  await app.open('/packageA/channel/index')
  await expect(page.getByText('推荐', { exact: true })).toHaveCount(1)
})

test('a cart without a list is empty', async ({ app, page }) => {
  await app.signIn()
  await alter(app, 'get_cart_list', () => ({ valid: '' }))
  await app.open('/packageB/cart/cart')
  await expect(page.getByText('购物车为空')).toBeVisible()
})

test('the rest of a cart is bought although some of its goods are gone', async ({ app, page }) => {
  await app.signIn()
  await alter<{ valid: object[] }>(app, 'get_cart_list', ({ valid: [gone, ...others] }) => ({
    valid: [{ ...gone, productInfo: null }, ...others],
  }))
  await app.open('/packageB/cart/cart')
  await page.getByText('去结算').tap()
  await app.reaches(/order\/createOrder/)
})

test('a column whose price comes with a comma costs that', async ({ app, page }) => {
  await app.signIn()
  await alter<ColumnOrderPreview>(app, 'cacheorder', ({ cartInfo, ...preview }) => ({
    ...preview,
    cartInfo: cartInfo.map((row) => ({ ...row, truePrice: '1,280.00' })),
  }))
  await app.open('/packageC/columnsOrder/createOrder?ids=5001')
  await expect(page.locator('.column-order__price')).toHaveText('￥1280.00')
})

test('points that come with a comma take off what the order says', async ({ app, page }) => {
  app.sandbox.members[0].wallet.points = 134600
  await app.signIn()
  await alter<PointsOffer>(app, 'get_user_score', (offer) => ({
    ...offer,
    score: Number(offer.score).toLocaleString('en-US'),
  }))
  await app.open('/packageB/order/createOrder?ids=8003')
  await page.locator('.set-row', { hasText: '积分抵扣' }).locator('.uni-switch-input').tap()
  const sum = await page.locator('.pay-bar__sum').innerText()
  await expect(page.locator('.address-row')).toContainText('前溪村')
  await page.getByText('立即支付').tap()
  await expect(page.locator('.pay__sum')).toHaveText(sum)
})

test('a member whose followers come as a short text can be let go', async ({ app, page }) => {
  await app.signIn()
  await alter<UserCard>(app, 'user/usercard', (card) => ({ ...card, user: { ...card.user, fans: '1.2W' } }))
  await app.open('/packageA/ucard/ucard?id=1005')
  const follow = page.locator('.follow-button:visible')
  await expect(follow).toHaveText('已关注')
  await follow.tap()
  await expect(follow).not.toContainText('已')
  await expect(page.locator('.card-facts__count', { hasText: '粉丝' })).toContainText('1.2W')
})

test('a post whose counts come as short texts shows them, and so does its card afterwards', async ({
  app,
  page,
}) => {
  await app.signIn()
  const counts = { reply_count: '1.2W', support_count: '3.4W', collect_count: '5.6W' }
  await alter<object>(app, 'threadinfo', (post) => ({ ...post, ...counts }))
  await app.open()
  const card = page.locator('.card').first()
  await card.tap()
  await expect(page.locator('.comment-nav__count')).toHaveText(['1.2W', '5.6W', '3.4W'])
  await page.goBack()
  await expect(card).toContainText(/1\.2w.*3\.4w/)
})

test('related posts are read as all others are, also where their numbers come as texts', async ({
  app,
  page,
}) => {
  const user = { uid: '1019', nickname: '乡居营造' }
  const question = { title: '你家盖房子，超支了多少？', content: '两道题', status: '1' }
  app.sandbox.faults = [
    {
      path: 'getthreadrecommend',
      envelope: { code: 200, msg: 'ok', data: [{ id: '75', type: '11', is_weibo: '0', user, question }] },
    },
  ]
  await app.open('/packageA/post-page/post-page?id=209')
  await expect(page.locator('.recommend__post').first()).toContainText('超支了多少')
})

test('a card without posts opens with what its member tells, also where their count is the text "0"', async ({
  app,
  page,
}) => {
  await app.signIn()
  await alter<object>(app, 'user/usercard', (card) => ({ ...card, forum_count: '0' }))
  await app.open('/packageA/ucard/ucard?id=1002')
  await expect(page.locator('.tab-strip__title--on')).toHaveText('关于Ta')
})
