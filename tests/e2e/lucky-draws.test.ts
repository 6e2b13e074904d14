import { expect, test } from './app'

test('two members enter the last numbers of a draw, and the published rule says who has won', async ({
  app,
  page,
}) => {
  test.slow()
  const [draw] = app.sandbox.draws.filter(({ title }) => title === '葡萄苗十株')
  draw.need_num = 2
  const members = ['13800000001', '13800000002'].flatMap((phone) =>
    app.sandbox.members.filter((member) => member.phone === phone),
  )
  members[1].wallet.points = 20
  const before = members.map(({ wallet }) => wallet.points)
  const button = page.getByText('1积分夺宝')
  const confirm = app.agree

  await app.signIn(members[0].phone)
  await app.open('/packageD/blind-box/gem-list')
  await app.readTo(page.getByText(draw.title))
  await page.getByText(draw.title).tap()
  await expect(page.getByText('已有0人次参与夺宝')).toBeVisible()
  await button.tap()
  await confirm.tap()
  await expect(page.getByText('夺宝成功')).toBeVisible()
  await expect(page.getByText('已有1人次参与夺宝')).toBeVisible()
  await expect(page.getByText('10000001', { exact: true })).toBeVisible()
  await page.goBack()
  await expect(page.locator('.draw-card', { hasText: draw.title })).toContainText('已有1人次参加')

  // Whose answer gets lost sees the number all the same, and doesn't pay for another.
  await app.signIn(members[1].phone)
  await app.open(`/packageD/blind-box/gem-detail?id=${draw.id}`)
  app.sandbox.faults = [{ path: 'loot/user/create_order', lost: true, times: 1 }]
  await button.tap()
  await confirm.tap()
  await expect(page.getByText('夺宝成功')).toBeVisible()
  await expect(page.getByText('10000002', { exact: true })).toBeVisible()
  await expect(page.getByText('夺宝已截止')).toBeVisible()
  expect(members.map(({ wallet }) => wallet.points)).toEqual(before.map((points) => points - 1))

  app.sandbox.ahead += 2 * 60000
  await app.open(`/packageD/blind-box/gem-detail?id=${draw.id}`)
  const result = page.locator('.draw-result')
  const shown = async (part: string) =>
    (await result.locator(part).allInnerTexts()).map((text) => text.trim())
  await expect(result).toContainText('本次夺宝由')
  const [time, ticket] = await shown('.draw-result__value')
  const [a, b] = [time.split(' ')[1], ticket].map((text) => BigInt(text.replace(/\D/g, '')))
  const place = Number((a * b) % 2n)
  expect((await shown('.draw-result__digit')).join('')).toBe(String(10000001 + place))
  await expect(result).toContainText(members[place].user.nickname)

  for (const [index, { phone }] of members.entries()) {
    await app.signIn(phone)
    await app.open('/packageD/blind-box/my-lucky')
    const mine = page.locator('.offer-row', { hasText: draw.title })
    await expect(mine).toContainText(`${10000001 + index}`)
    await expect(mine).toContainText(index === place ? '已中奖' : '未中奖')
    await expect(mine).toContainText(index === place ? '待领取' : '已结束')
  }
})

test('whoever is signed out by then is asked to sign in, not whether to enter', async ({ app, page }) => {
  const [draw] = app.sandbox.draws.filter(({ title }) => title === '葡萄苗十株')
  const enter = page.getByText('1积分夺宝')
  await app.signIn()
  await app.open(`/packageD/blind-box/gem-detail?id=${draw.id}`)
  await expect(enter).toBeVisible()
  app.sandbox.sessions.clear()
  await enter.tap()
  await app.reaches(/login/)
  await expect(app.dialog).toBeHidden()
})

test('a home that does not come says so once, and one tap brings all of it', async ({ app, page }) => {
  const { open_list = [] } = app.sandbox.config
  app.sandbox.config.open_list = open_list.filter((feature) => feature !== 'loot')
  app.sandbox.faults = [{ path: 'box/index', status: 500 }]
  await app.open('/packageD/blind-box/index')
  await expect(page.getByText('重新加载')).toHaveCount(1)
  await expect(page.getByText('我的运气')).toBeVisible()
  await expect(page.getByText('幸运夺宝')).toHaveCount(0)

  app.sandbox.faults = []
  await page.getByText('重新加载').tap()
  await expect(page.locator('.box-card')).not.toHaveCount(0)
  await expect(page.locator('.win-row')).not.toHaveCount(0)
})

test('a number is paid once although nobody knows for a while whether it is there', async ({ app, page }) => {
  const draw = app.sandbox.draws.find(({ title }) => title === '葡萄苗十株')
  const entries = () => app.sandbox.drawEntries.filter((entry) => entry.draw === draw?.id)
  await app.signIn()
  await app.open(`/packageD/blind-box/gem-detail?id=${draw?.id}`)
  await page.locator('.draw-page__button').tap()
  await app.agree.waitFor()
  app.sandbox.faults = [
    { path: 'loot/user/create_order', lost: true, times: 1 },
    { path: 'get_my_log', broken: true, times: 2 },
  ]
  await app.agree.tap()
  await expect(page.getByText('网络繁忙')).toBeVisible()
  await page.locator('.draw-page__button').tap()
  await expect(page.getByText('夺宝成功')).toBeVisible()
  expect(entries()).toHaveLength(1)
})
