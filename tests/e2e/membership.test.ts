import { expect, test } from './app'
import { signInAgain } from './writing'

const newcomer = '13800000002'

test('a plan is paid once, and its buyer is a member everywhere', async ({ app, page }) => {
  await app.signIn(newcomer)
  await app.open('/pages/user/index')
  const card = page.locator('.membership-card')
  await expect(card).toContainText('立即开通')
  await card.tap()

  await expect(page.getByText('您尚未开通VIP会员').first()).toBeVisible()
  const buy = page.getByText('立即购买')
  await buy.tap()
  await expect(page.getByText('请先阅读并同意协议')).toBeVisible()
  await page.locator('.chunk-type__card', { hasText: '年度会员' }).tap()
  await page.locator('.member-center__agreement .check-mark').tap()
  await buy.dblclick()

  // The cashier shows the way to a wallet once.
  await expect(page.getByText('请输入密码:')).toBeVisible()
  await page.goBack()
  await expect(page.locator('.pay__sum')).toHaveText('￥198')
  await page.getByText('支付宝支付').tap()
  await page.locator('.pay__button').tap()
  await app.agree.tap()

  await app.reaches(/member-center/)
  await expect(page.getByText('恭喜您，您已成为我们的乡居会员')).toBeVisible()
  await expect(page.getByText('立即续费')).toBeVisible()
  expect(app.ordered.map(({ paid }) => paid)).toEqual([true])

  await page.locator('.screen-bar__back').last().tap()
  await expect(card).toContainText('会员中心')
  app.sandbox.faults = [{ path: 'get_membership_info', broken: true }]
  await app.open('/pages/user/index')
  await expect(card).toContainText('会员中心')
})

test('a recharge card is worth something once, and stands among the records', async ({ app, page }) => {
  await app.signIn(newcomer)
  await app.open('/packageB/rcard/exchange')
  const answer = app.dialog
  const redeem = async (number: string) => {
    await page.locator('.exchange__number input').fill(number)
    await page.getByText('立即兑换').tap()
  }
  await redeem('XJ2023')
  await expect(answer).toContainText('卡号不存在')
  await answer.getByText('好的').tap()
  await expect(page.locator('.exchange__number input')).toHaveValue('XJ2023')

  await redeem('XJ2024')
  await answer.getByText('好的').tap()
  await expect(page.locator('.membership-card')).toContainText('会员中心')
  await app.open('/packageB/rcard/exchange')
  await redeem('xj2024')
  await expect(answer).toContainText('已被使用')
  await answer.getByText('好的').tap()
  await page.getByText('兑换记录').tap()
  await expect(page.locator('.redeemed')).toHaveCount(1)
})

test('the number of a recharge card waits for its owner when the sign-in has run out', async ({
  app,
  page,
}) => {
  await app.signIn()
  await app.open('/pages/user/index')
  await page.getByText('卡号兑换').tap()
  const number = page.locator('.exchange__number input')
  await number.fill('YUANZI')
  app.sandbox.sessions.clear()
  await page.getByText('立即兑换').tap()
  await signInAgain(page)
  await expect(number).toHaveValue('YUANZI')
})

test('a visitor with a recharge card is led to the sign-in, and no dialog stands before it', async ({
  app,
  page,
}) => {
  await app.open('/packageB/rcard/exchange')
  await page.locator('.exchange__number input').fill('XJ2024')
  await page.getByText('立即兑换').tap()
  await app.reaches(/ophonelogin/)
  await expect(app.dialog).toBeHidden()
})

test.describe('on an iPhone', () => {
  test.use({ system: 'ios' })

  test("a visitor buys a plan in Apple's shop", async ({ app, page }) => {
    await app.open('/packageB/member/member-center')
    await expect(page.locator('.chunk-type__card')).toHaveCount(2)
    await expect(page.locator('.chunk-type__price').first()).toHaveText('￥25.00')
    await page.locator('.member-center__agreement .check-mark').tap()
    await page.getByText('立即购买').tap()
    await page.getByText('直接支付').tap()
    await app.dialog.filter({ hasText: 'velmora.member.month' }).getByText('确定').tap()
    await expect(page.locator('.membership-state__until')).toContainText('到期')
    await expect(page.getByText('立即续费')).toBeVisible()
    expect(app.ordered).toMatchObject([{ paid: true, amount: 25 }])
  })
})
