import { expect, test, type App, type Page } from './app'
import { turnTo } from './form'

const screen = '/packageD/blind-box/luck'
/** An advertisement leads there: back from the cashier, the phone's own way back needs a screen below. */
async function arrive(app: App, page: Page) {
  await app.signIn()
  for (const ad of app.sandbox.ads) if (ad.type === 10) ad.link_url = { url: screen }
  await app.open('/packageC/points/index')
  await page.locator('.ads').tap()
}
const field = (page: Page) => page.locator('.fortune-form__field')

/** Turns the wheels, each by taps on a text in sight, and takes the day. */
async function choose(page: Page, calendar: string, texts: string[]) {
  const sheet = page.locator('.wheel-sheet')
  await field(page).tap()
  await sheet.getByText(calendar).tap()
  for (const text of texts) await turnTo(page, text)
  await sheet.getByText('确定').tap()
  await expect(sheet).toBeHidden()
}

async function pay(page: Page) {
  await page.getByText('余额支付').tap()
  await page.locator('.pay__button', { hasText: '确认支付' }).tap()
  await page.locator('.password-sheet input').fill('123456')
}
const order = (app: App) => app.sandbox.asked.filter(({ path }) => path.includes('create_luck_order'))

test('a birthday of either calendar is told a fortune, which is paid once though its answer gets lost', async ({
  app,
  page,
}) => {
  test.slow()
  await arrive(app, page)
  const ask = page.getByText('立即测算今日时运')
  await ask.tap()
  await expect(page.getByText('请填写出生年月')).toBeVisible()

  await choose(page, '公历', ['1999', '8月', '未知'])
  await expect(field(page)).toContainText('1999年08月17日')
  await choose(page, '农历', ['二〇〇〇', '二〇〇一', '六月', '闰四月', '廿八'])
  await expect(field(page)).toContainText('(农历)2001年闰四月廿八0时')
  await page.getByLabel('女').tap()

  // Who gives up at the cashier finds everything as it was.
  await ask.dblclick()
  await expect(page.getByText('请选择支付方式')).toBeVisible()
  await app.arrow.tap()
  await app.agree.tap()
  await expect(field(page)).toContainText('2001年闰四月廿八')
  expect(order(app).map(({ data }) => data)).toMatchObject([{ sex: 1, birthday: '2001-06-19 0:00' }])

  app.sandbox.faults = [{ path: 'get_luck_num', lost: true, times: 1 }]
  await ask.tap()
  await pay(page)
  await expect(page.getByText('心诚则灵，请静候片刻')).toBeVisible()
  await page.getByText('重新加载').tap()
  await expect(page.getByText('正在测算中...')).toBeVisible()

  // Who goes back before it is told reads it the next time.
  await page.goBack()
  await page.locator('.ads').tap()
  await ask.tap()
  const slip = page.locator('.luck__result img')
  await expect(slip).toHaveAttribute('src', /luck\/res\/\d+\.png/)
  await expect(ask).toBeHidden()
  expect(app.ordered.filter(({ title, paid }) => title.includes('时运') && paid)).toHaveLength(1)
})

test('whoever may have paid already reads that fortune, and pays no other', async ({ app, page }) => {
  await arrive(app, page)
  await choose(page, '公历', ['1999'])
  const ask = page.getByText('立即测算今日时运')
  await ask.tap()
  app.sandbox.faults = [
    { path: 'pay_order', lost: true, times: 1 },
    { path: 'queryorder', broken: true, times: 1 },
  ]
  await pay(page)
  await app.dialog.getByText('重新支付').tap()
  await expect(page.locator('.password-sheet')).toBeHidden()
  await app.arrow.tap()
  await app.agree.tap()
  await ask.tap()
  await expect(page.locator('.luck__result')).toBeVisible({ timeout: 10000 })
  expect(order(app)).toHaveLength(1)
})

test('a paid order brings its fortune whatever its number looks like', async ({ app, page }) => {
  await app.signIn()
  app.sandbox.faults = [{ path: 'get_luck_num', envelope: { msg: 'ok', data: { luck_num: 7 } } }]
  await app.open(`${screen}?order_id=SY20270102A7`)
  await expect(page.locator('.luck__result')).toBeVisible()
})

test('a closed fortune leaves, and a visitor signs in first', async ({ app, page }) => {
  await app.open(screen)
  await app.reaches(/login/)
  expect(app.asked('luck')).toBe(0)

  await app.signIn()
  app.sandbox.config.today_luck = undefined
  await app.open(screen)
  await expect(page.getByText('暂未开启今日时运')).toBeVisible()
  await app.reaches(/pages\/index\/index|#\/$/)
})
