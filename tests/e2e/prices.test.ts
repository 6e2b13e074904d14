import { expect, test, type App } from './app'

/** Another price by the time that somebody buys: where, which button, what happens to it, and what its buyer reads. */
const cases: Record<string, [route: string, button: RegExp, change: (app: App) => unknown, says: RegExp]> = {
  'the hidden part of a post': [
    '/packageA/post-page/post-page?id=80',
    /解锁全部付费/,
    ({ sandbox }) =>
      alter(sandbox.posts, 80, ({ pay_set }) => ({ pay_set: { ...pay_set, pay_amount: 200 } })),
    /^200\.00$/,
  ],
  'the answers to a question': [
    '/packageA/post-page/post-page?id=73',
    /^我要围观$/,
    ({ sandbox }) => alter(sandbox.posts, 73, ({ bounty }) => ({ bounty: bounty && { ...bounty, fee: 90 } })),
    /确认支付 90积分/,
  ],
  'a forum in points': [
    '/packageA/forum-detail/index?fid=9',
    /^付费加入$/,
    ({ sandbox }) => alter(sandbox.forums, 9, ({ sale }) => ({ sale: sale && { ...sale, price: 900 } })),
    /是否确定付费（900积分）/,
  ],
  'a forum in money': [
    '/packageA/forum-detail/index?fid=13',
    /^付费加入$/,
    ({ sandbox }) => alter(sandbox.forums, 13, ({ sale }) => ({ sale: sale && { ...sale, price: 168 } })),
    /^￥168$/,
  ],
  'a package of tokens': [
    '/packageB/wallet/recharge',
    /^立即充值$/,
    ({ sandbox }) => alter(sandbox.tokenPackages, 1, () => ({ money: '8.00' })),
    /^￥8$/,
  ],
  'a column that is free by now': [
    '/packageC/columnsOrder/createOrder?ids=5001',
    /^立即支付$/,
    ({ sandbox }) => alter(sandbox.columns, 440, () => ({ price: 0, is_member_discount: undefined })),
    /^支付成功$/,
  ],
  'goods of the points mall': [
    '/packageC/points-order/confirm?id=700',
    /^立即兑换$/,
    ({ sandbox }) => alter(sandbox.pointsGoods, 700, () => ({ points: 550 })),
    /本次兑换将消耗 550 积分/,
  ],
  'goods that cost points besides money': [
    '/packageC/points-order/confirm?id=701',
    /^立即支付$/,
    ({ sandbox }) => alter(sandbox.pointsGoods, 701, () => ({ points: 260 })),
    /^￥9\.90\+260积分$/,
  ],
}
function alter<T extends { id: number }>(list: T[], id: number, change: (one: T) => Partial<T>) {
  const one = list.find((known) => known.id === id)
  if (!one) throw new Error(`there is no ${id}`)
  Object.assign(one, change(one))
}

for (const [name, [route, button, change, says]] of Object.entries(cases))
  test(`${name}: the buyer reads what is going to be taken`, async ({ app, page }) => {
    await app.signIn()
    await app.open(route)
    await page.getByText(button).first().waitFor()
    change(app)
    await page.getByText(button).first().tap()
    await expect(page.getByText(says).first()).toBeVisible()
  })

test('what is taken without an order is taken at the price that was read', async ({ app, page }) => {
  const { wallet } = app.sandbox.members[0]
  const [draw] = app.sandbox.draws.filter(({ title }) => title === '葡萄苗十株')
  const enter = page.locator('.draw-page__button')
  await app.signIn()
  await app.open(`/packageD/blind-box/gem-detail?id=${draw.id}`)
  await enter.waitFor()
  draw.score = 300
  await enter.tap()
  await expect(enter).toContainText('300')
  await expect(page.getByText('价格有变动')).toBeVisible()
  expect(wallet.points).toBe(3460)
  await page.waitForTimeout(1000) // a second quick tap agrees to nothing
  await enter.tap()
  await app.agree.tap()
  await expect.poll(() => wallet.points).toBe(3160)
})

test('whoever has gone elsewhere before the price is known isn’t asked to pay there', async ({
  app,
  page,
}) => {
  const [route, button] = cases['a forum in points']
  await app.signIn()
  await app.open(route)
  const join = page.getByText(button).first()
  await join.waitFor()
  app.sandbox.faults = [{ path: 'forum_create_order', delay: 3000 }]
  const made = app.answerTo('forum_create_order')
  await join.tap()
  await page.getByLabel('返回').first().tap()
  await made
  expect(app.ordered).toHaveLength(1)
  await page.waitForTimeout(500)
  await expect(app.dialog).toBeHidden()
})

test('no asker is paid more than a reader has agreed to', async ({ app, page }) => {
  const [route, button, raise] = cases['the answers to a question']
  const { wallet } = app.sandbox.members[0]
  await app.signIn()
  await app.open(route)
  await page.getByText(button).first().tap()
  await expect(app.dialog).toContainText('确认支付')
  raise(app)
  await page.getByText('确认支付', { exact: true }).tap()
  await expect(page.getByText('价格有变动')).toBeVisible()
  expect(wallet.points).toBe(3460)
  await page.getByText(button).first().tap()
  await page.getByText('确认支付', { exact: true }).tap()
  await expect.poll(() => wallet.points).toBe(3370)
})

for (const name of ['the hidden part of a post', 'the answers to a question'])
  test(`whoever is signed out by then signs in again to buy ${name}`, async ({ app, page }) => {
    const [route, button] = cases[name]
    await app.signIn()
    await app.open(route)
    await page.getByText(button).first().waitFor()
    app.sandbox.sessions.clear()
    await page.getByText(button).first().tap()
    await app.reaches(/login/)
  })
