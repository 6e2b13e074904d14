import { expect, test, type Page } from './app'
import { back, plainText, send, sentQuestions, title } from './writing'

const says = (page: Page, text: string) => expect(page.getByText(text, { exact: true }).last()).toBeVisible()

test('a member asks a question, and finds it in its forum', async ({ app, page }) => {
  await app.signIn()
  await app.open()
  await page.locator('.home__add').tap()
  await page.getByText('提问', { exact: true }).tap()
  await expect(page.locator('[aria-label=附件]')).toHaveCount(0)
  await title(page).fill('老墙返碱，怎么治？')
  await plainText(page).fill('铲了三次，开春又冒出来。')
  await page.locator('.chip-row__chip').first().tap()
  const { wallet } = app.sandbox.members[0]
  const { points } = wallet
  await page.getByText('悬赏设置').tap()
  await page.locator('.price-form__amount input').fill('50')
  await page.getByText('确 定').tap()
  await says(page, '积分+50')
  await page.getByText('更多设置').tap()
  await expect(page.locator('.set-row')).toHaveText(['匿名发布'])
  await page.locator('.set-row uni-switch').tap()
  await back(page)
  await send(page).dblclick()
  await says(page, '发布成功')
  const [post] = app.sandbox.posts
  expect(post).toMatchObject({ type: 12, title: '老墙返碱，怎么治？', fid: 1 })
  expect(post.nameless_id).toBeGreaterThan(0)
  expect(sentQuestions(app)).toHaveLength(1)
  expect(wallet.points).toBe(points - 50)
  await says(page, '老墙返碱，怎么治？')
})

test('a bounty in tokens is paid first; who gives that up finds the question again', async ({
  app,
  page,
}) => {
  test.slow()
  const draft = app.sandbox.drafts.find(({ type }) => type === 12)
  Object.assign(draft ?? {}, { bounty: { amount: 5, unit: '乡币' } })
  await app.signIn()
  await app.open('/packageB/draft/draft')
  await page.locator('.draft__tabs').getByText('问题').tap()
  await page.getByText('老墙返碱').tap()
  await says(page, '乡币+5')
  await send(page).tap()
  await expect(app.bar).toContainText('支付订单')
  await page.waitForTimeout(500)
  await app.arrow.tap()
  await page.getByText('确定', { exact: true }).last().tap()
  await expect(title(page)).toHaveValue(/老墙返碱/)
  await says(page, '乡币+5')

  await send(page).tap()
  await page.locator('.pay__button').tap()
  await page.locator('.password-sheet input').fill('123456')
  await expect.poll(() => app.sandbox.posts[0].title).toContain('老墙返碱')
  await expect(page.locator('.composer')).toHaveCount(0)
  expect(app.ordered.map(({ paid, cancelled }) => [paid, !!cancelled])).toEqual([
    [false, true],
    [true, false],
  ])
  await app.open('/user/publish/quiz')
  await expect(title(page)).toHaveValue('')
  await says(page, '未设置')
})

test('where a site has no points, bounties and fees are in tokens', async ({ app, page }) => {
  await app.signIn()
  const question = app.sandbox.posts.find(({ id }) => id === 71)
  Object.assign(question ?? {}, { author_uid: 1001 })
  const open = { openScore: 0, openMoney: 1, scoreType: null }
  const answered = (path: string, data: object) => ({ path, envelope: { code: 200, msg: 'ok', data } })
  app.sandbox.faults = [
    answered('answer/getuserscoreanswer', { ...open, selfWalletOpen: 1, acceptWalletOpen: 1 }),
    answered('answer/getuserscore', { ...open, isWalletOpen: 0, wallet: { token_other: '12.50' } }),
  ]
  await app.open('/packageB/publish/select-reward')
  await expect(app.dialog).toContainText('钱包未激活，无法使用乡币设置悬赏')
  await app.dialog.getByText('取消', { exact: true }).tap()
  await says(page, '可使用乡币：12.5')
  await app.open('/packageB/publish/post-circusee?fid=71')
  await says(page, '免费')
})

test('nobody offers more than they have, whatever they type', async ({ app, page }) => {
  await app.signIn()
  app.sandbox.members[0].wallet.points = 3460
  await app.open('/packageB/publish/select-reward')
  const amount = page.locator('.price-form__amount input')
  await amount.pressSequentially('346099', { delay: 60 })
  await expect(amount).toHaveValue('3460')
})

test('an asker invites members who turn up while their name is typed', async ({ app, page }) => {
  await app.signIn()
  const question = app.sandbox.posts.find(({ id }) => id === 71)
  Object.assign(question ?? {}, { author_uid: 1001 })
  await app.open('/packageB/publish/post-invite?fid=71')
  const people = page.locator('.invited')
  await people.filter({ hasText: '沈砚' }).tap()
  const search = page.locator('.m-search input')
  await search.fill('木匠')
  await expect(people).toHaveText(['木匠陈师傅'])
  await people.tap()
  await search.fill('')
  await expect(people.filter({ hasText: '沈砚' })).toBeVisible()
  await page.getByText('确定', { exact: true }).tap()
  await expect(app.toast).toContainText('邀请成功')
  expect(app.sandbox.invitedToAnswer[71].size).toBe(2)
})

test('all answers to a question come, also when they are quicker than the question', async ({
  app,
  page,
}) => {
  const known = { id: 10109, type: 12, title: '空调外机藏在哪里才不丑？', user: {} }
  await app.remember({ prePostData: JSON.stringify(known) })
  app.sandbox.faults = [{ path: 'threadinfo', delay: 1000 }]
  await app.signIn()
  await app.open('/packageA/post-page/post-page?id=10109')
  const answers = page.locator('.post-page__comments').first().locator('.comment')
  await expect(answers).toHaveCount(10)
  await page.mouse.move(200, 500)
  await expect(async () => {
    await page.mouse.wheel(0, 2000)
    await expect(answers).toHaveCount(34, { timeout: 500 })
  }).toPass()
})
