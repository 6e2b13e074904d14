import { expect, test } from './app'

const post = '/packageA/post-page/post-page'

test('a post is paid for with the wallet and opens, also when the answer is lost', async ({ app, page }) => {
  await app.signIn()
  await app.open(`${post}?id=80`)
  const hidden = page.getByText('请客吃饭，一万一千八')
  await page.getByText('解锁全部付费内容和附件').tap()
  await page.getByText('余额支付').tap()
  await page.getByText('确认支付', { exact: true }).tap()

  const type = async (digits: string) => {
    for (const digit of digits) await page.locator('.password-entry__key', { hasText: digit }).tap()
  }
  await type('111111')
  await expect(page.getByText('支付密码错误')).toBeVisible()
  await expect(hidden).toBeHidden()
  await expect(page.locator('.password-entry__cell').first()).toHaveText('')
  app.sandbox.faults = [{ path: 'pay_order', lost: true, times: 1 }]
  await type('123456')
  await expect(hidden).toBeVisible()
  await expect(page.locator('.tip-sheet')).toBeHidden()
  expect(app.ordered).toMatchObject([{ paid: true, amount: 6 }])
  expect(app.sandbox.members.find(({ phone }) => phone === '13800000001')?.wallet.money).toBe(262.5)
})

test('an author is tipped at WeChat Pay', async ({ app, page }) => {
  const author = app.sandbox.members.find(({ user }) => user.nickname === '预算控阿珍')
  const before = Number(author?.wallet.money)
  await app.signIn()
  await app.open(`${post}?id=80`)
  await page.getByText('打赏', { exact: true }).tap()
  await page.getByText('现金').tap()
  await page.getByText('10元').tap()
  await page.getByText('确定', { exact: true }).tap()
  await expect(page.getByText('10.00')).toBeVisible()
  await page.getByText('确认支付', { exact: true }).tap()
  await app.agree.tap()
  await expect(page.getByText('已有 1 人打赏')).toBeVisible()
  expect(app.ordered).toMatchObject([{ paid: true, amount: 10 }])
  expect(author?.wallet.money).toBeCloseTo(before + 10)
})

test('answers are bought with tokens at the cashier', async ({ app, page }) => {
  const { wallet } = app.sandbox.members[0]
  const { tokens } = wallet
  wallet.tokens = 0
  await app.signIn()
  await app.open(`${post}?id=89`)
  await page.getByText('我要围观').tap()
  await expect(page.getByText('乡币不足！')).toBeVisible()
  wallet.tokens = tokens
  await page.getByText('我要围观').tap()
  await page.getByText('确认支付', { exact: true }).tap()
  await app.reaches(/packageB\/pay\/pay/)
  await page.locator('.pay__button').tap()
  await page.locator('.password-sheet input').fill('123456')
  await app.reaches(/post-page\?id=89/)
  await expect(page.getByText('我要围观')).toBeHidden()
  expect(app.ordered).toMatchObject([{ paid: true, amount: 5 }])
})

test('answers that were paid for show, also when nobody says that they are', async ({ app, page }) => {
  await app.signIn()
  await app.open('/packageA/post-page/post-page?id=73')
  app.sandbox.faults = [{ path: 'paylook', lost: true, times: 1 }]
  await page.getByText('我要围观').first().tap()
  await page.getByText('确认支付', { exact: true }).tap()
  await expect(page.getByText('围观支付成功！')).toBeVisible()
  await expect(page.locator('.post-page__comments .comment').first()).toBeVisible()
})

test('a post becomes a picture, and is reported', async ({ app, page }) => {
  await app.signIn()
  await app.open(`${post}?id=30`)
  const more = page.locator('.header-bar__side').last()
  await more.tap()
  await page.locator('.forum-management').getByText('生成海报').tap()
  await page.getByText('保存图片到手机').tap()
  await expect(page.getByText('保存图片到手机')).toBeHidden()

  const report = async () => {
    await more.tap()
    await page.getByText('举报', { exact: true }).tap()
  }
  const words = page.locator('.reason-form textarea')
  await report()
  await page.getByText('其他', { exact: true }).tap()
  await words.fill('照片是我家的')
  await page.goBack()
  await report()
  await expect(words).toHaveValue('照片是我家的')
  await page.getByText('提交', { exact: true }).tap()
  await expect(page.getByText('举报成功')).toBeVisible()
  await app.reaches(/post-page\?id=30/)
  expect(app.sandbox.reports).toEqual([{ by: 1001, about: 'post-30', reason: '照片是我家的' }])
  await report()
  await expect(page.getByText('抄袭搬运')).toBeVisible()
  await expect(words).toHaveCount(0)
})

test('a price that nobody can tell is asked for again, and what is free by then opens', async ({
  app,
  page,
}) => {
  const offer = page.getByText('解锁全部付费内容和附件')
  await app.signIn()
  await app.open(`${post}?id=80`)
  await offer.waitFor()
  app.sandbox.faults = [{ path: 'com/threadinfo', broken: true, times: 1 }]
  await offer.tap()
  await expect(page.getByText(/网络繁忙/)).toBeVisible()
  await expect(page.locator('.tip-sheet')).toHaveCount(0)
  Object.assign(app.sandbox.posts.find(({ id }) => id === 80) ?? {}, { need_pay: 0 })
  await offer.tap()
  await expect(page.getByText('请客吃饭，一万一千八')).toBeVisible()
})
