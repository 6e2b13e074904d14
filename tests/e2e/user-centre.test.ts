import { expect, test } from './app'
import { signInAgain } from './writing'

test('a follow from a card shows in the counts, in the list and on the card opened again', async ({
  app,
  page,
}) => {
  await app.signIn()
  await app.open('/packageA/ucard/ucard?id=1010')
  const fans = page.locator('.card-facts__count').nth(2)
  await expect(fans).toContainText('1.5w')
  const button = page.locator('.card-facts .follow-button')
  // The follow arrives, though its answer gets lost.
  app.sandbox.faults = [{ path: 'user/follow', lost: true, times: 1 }]
  await button.dblclick()
  await expect(button).toHaveText('已关注')
  expect(app.asked('/user/follow')).toBe(1)

  await app.open('/pages/user/index')
  const follows = page.locator('.mine__count').first()
  await expect(follows).toContainText('24')
  await follows.tap()
  const row = page.locator('.member-row', { hasText: '青瓦白墙设计工作室' })
  await expect(row.locator('.follow-button')).toHaveText('已关注')

  // Nobody is let go by a slip of the finger.
  await row.locator('.follow-button').tap()
  await page.getByText('取消', { exact: true }).tap()
  await expect(row.locator('.follow-button')).toHaveText('已关注')
  await row.locator('.follow-button').tap()
  await page.getByText('确定', { exact: true }).tap()
  await expect(row.locator('.follow-button')).toHaveText(/(?<!已|相)关注$/)
  await row.locator('.drel-nickname__name').tap()
  await expect(page.locator('.card-facts .follow-button')).toHaveText(/(?<!已|相)关注$/)
})

test('a card that was seen before shows at once, and then as it is now, followed meanwhile', async ({
  app,
  page,
}) => {
  await app.signIn()
  await app.open('/packageA/ucard/ucard?id=1010')
  await expect(page.locator('.member-head__name')).toHaveText('青瓦白墙设计工作室')
  const data = { is_follow: 0, user: { uid: 1010, nickname: '新名字', fans: 7 } }
  app.sandbox.faults = [
    { path: 'user/userCard', delay: 6000, envelope: { code: 200, msg: 'ok', data }, times: 1 },
  ]
  await app.open('/packageA/ucard/ucard?id=1010')
  await expect(page.locator('.member-head__name')).toHaveText('青瓦白墙设计工作室')
  const button = page.locator('.card-facts .follow-button')
  await button.tap()
  await expect(button).toHaveText('已关注')
  await expect(page.locator('.member-head__name')).toHaveText('新名字')
  await expect(button).toHaveText('已关注')
  await expect(page.locator('.card-facts__count').nth(2)).toContainText('8')
})

test('a card opens once, with what the tap on its member has brought', async ({ app, page }) => {
  await app.signIn()
  await app.open('/packageA/ucenter-list/page-fans')
  const member = page.locator('.drel-nickname__name', { hasText: '阿禾和阿木的老屋' })
  await member.waitFor()
  app.sandbox.faults = [
    { path: 'user/userCard', delay: 3000, times: 2 },
    { path: 'getUserOtherInfo', delay: 60000 },
  ]
  await member.dblclick()
  await expect(page.locator('.member-head__name')).toHaveText('阿禾和阿木的老屋')
  await page.getByLabel('返回').tap()
  await expect(member).toBeVisible()
})

test('a share sheet stays for a second tap on what opened it, and closes after a quick choice', async ({
  app,
  page,
}) => {
  await app.signIn()
  await app.open('/packageA/ucard/ucard?id=1010')
  const open = page.locator('.share-panel--shown')
  const more = page.getByLabel('更多')
  await expect(page.locator('.member-head__name')).toBeVisible()
  await more.dblclick()
  await expect(open).toBeVisible()
  await page.waitForTimeout(500)
  await expect(open).toBeVisible()
  await open.getByText('取消', { exact: true }).tap()
  await expect(open).toHaveCount(0)
  await more.tap()
  await open.getByText('复制链接').tap()
  await expect(open).toHaveCount(0)
})

test('people are found by where they work', async ({ app, page }) => {
  await app.signIn()
  await app.open('/packageB/publish/people-search')
  await page.locator('input').fill('乡建')
  await page.getByText('搜索', { exact: true }).tap()
  await page.getByText('余杭乡建营造有限公司').tap()
  await expect(app.bar).toContainText('余杭乡建营造有限公司')
  const members = page.locator('.member-row')
  await expect(members.first()).toBeVisible()
  await members.last().scrollIntoViewIfNeeded()
  await expect(members).toHaveCount(10)
})

test('a visitor may look at a card and at the own tab, and signs in for more', async ({ app, page }) => {
  await app.open('/packageA/ucard/ucard?id=1005')
  await expect(page.locator('.member-head__name')).toHaveText('沈砚')
  await app.open('/pages/user/index')
  await expect(page.getByText('游客，未登录')).toBeVisible()
  await expect(page.locator('.mine__number').first()).toHaveText('0')
  await page.getByText('地址管理').tap()
  await app.reaches(/login-reg/)
})

test('a post that is collected no longer leaves the list of those, until it is again', async ({
  app,
  page,
}) => {
  await app.signIn()
  await app.open('/packageA/ucenter-list/page-collect')
  const post = app.sandbox.posts.find((one) => one.title.startsWith('外婆的老屋 · 第三十六周'))
  const title = page.getByText(post?.title ?? '')
  const count = post?.collect_count ?? 0
  async function collects(change: 0 | -1) {
    await page.waitForTimeout(400) // a second quick tap takes nothing back
    await page.locator('.comment-nav__button[aria-label=收藏]').tap()
    await expect.poll(() => post?.collect_count).toBe(count + change)
  }
  await title.tap()
  await collects(-1)
  await collects(0)
  await page.goBack()
  await title.tap()
  await collects(-1)
  await page.goBack()
  await expect(page.locator('.kind-feed__post').first()).toBeVisible()
  await expect(title).toHaveCount(0)
})

test('favourites go when they are dropped, and stay when the back-end keeps them', async ({ app, page }) => {
  await app.signIn()
  await app.open('/packageA/ucenter-list/page-collect')
  await page.locator('.tab-strip').getByText('商品').tap()
  await expect(page.getByText('共5件商品')).toBeVisible()
  await page.getByText('编辑').tap()
  await page.locator('.kept-goods__mark').last().tap()
  app.sandbox.faults.push({
    path: 'collectDelete',
    envelope: { code: 400, msg: 'error', data: '稍后再试' },
    times: 1,
  })
  await page.locator('.kept-frame__delete').tap()
  await expect(page.getByText('稍后再试')).toBeVisible()
  await expect(page.getByText('共5件商品')).toBeVisible()
  await page.locator('.kept-frame__delete').tap()
  await expect(page.getByText('共4件商品')).toBeVisible()

  // They can be dropped on their own screens, too.
  await page.locator('.kept-goods__open').last().tap()
  await page.locator('.buy-bar__way', { hasText: '收藏' }).tap()
  await expect(page.getByText('取消收藏', { exact: true })).toBeVisible()
  await page.goBack()
  await expect(page.getByText('共3件商品')).toBeVisible()

  await page.locator('.tab-strip').getByText('学堂').tap()
  const columns = page.locator('.favourite-columns__row')
  await page.getByText('单品', { exact: true }).tap()
  await expect(columns).toHaveCount(2)
  const dropLast = async () => {
    await page.getByText('管理', { exact: true }).tap()
    await page.locator('.favourite-columns__mark').first().tap()
    await page.locator('.favourite-columns__delete').tap()
  }
  // Not every refusal gives a reason.
  app.sandbox.faults = [{ path: 'delCollect', envelope: { code: 500 }, times: 1 }]
  await dropLast()
  await expect(page.getByText('网络繁忙')).toBeVisible()
  await expect(columns).toHaveCount(2)
  await dropLast()
  await expect(columns).toHaveCount(1)
})

test('a member reads all that they have posted', async ({ app, page }) => {
  await app.signIn()
  await app.open('/packageA/ucenter-list/page-post')
  await app.readTo(page.getByText('以上就是全部公开的内容哦'))
  expect(app.asked('user/mypost')).toBeGreaterThan(1)
})

test('an introduction that a sign-in interrupts waits, and one that is given up is as it was', async ({
  app,
  page,
}) => {
  await app.signIn()
  await app.open('/packageB/publish/edit-intro')
  const words = page.locator('.intro__words textarea')
  await expect(words).not.toHaveValue('')
  const before = await words.inputValue()
  await words.fill('改了一半')
  app.sandbox.sessions.clear()
  await page.getByText('保存', { exact: true }).tap()
  await signInAgain(page)
  await app.reaches(/edit-intro/)
  await expect(words).toHaveValue('改了一半')
  await page.goBack()
  await app.reaches(/pages\/index/)
  await app.open('/packageB/publish/edit-intro')
  await expect(words).toHaveValue(before)
  // From the only screen the way back leads to a tab.
  await words.fill('改了一半')
  await page.locator('.screen-bar__back:visible').tap()
  await app.reaches(/pages\/index/)
  await app.open('/packageB/publish/edit-intro')
  await expect(words).toHaveValue(before)
})
