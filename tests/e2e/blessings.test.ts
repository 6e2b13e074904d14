import { type App, expect, test, type Page } from './app'

const toWrite = '/packageD/bless/collect?type=4&logId=1'

const field = (page: Page) => page.locator('.plain-body textarea')
const svg =
  '<svg xmlns="http://www.w3.org/2000/svg" width="40" height="20"><rect width="40" height="20"/></svg>'

/** The card's day isn't over anywhere on earth. */
const keepOpen = ({ sandbox }: App) => (sandbox.blessingCards[0].day = '2199-01-01')

test('a blessing is written, changed, and read by whom it celebrates', async ({ app, page }) => {
  test.slow()
  keepOpen(app)
  await app.signIn('13800000002')
  await app.open(toWrite)
  await page.getByText('提交祝福').tap()
  await expect(page.getByText('请先填写祝福语')).toBeVisible()

  await field(page).fill('生日快乐<b>周叔</b>')
  await field(page).evaluate((element: HTMLTextAreaElement) => element.setSelectionRange(4, 4))
  await page.getByLabel('表情').tap()
  await page.locator('.emotion__cell').nth(0).tap()
  await page.locator('.emotion__cell').nth(1).tap()
  await expect(field(page)).toHaveValue('生日快乐[Kiss][Tears]<b>周叔</b>')
  await page.locator('.drel-uni-popup__mask').tap({ position: { x: 10, y: 10 } })

  const wall = { name: 'wall.svg', mimeType: 'image/svg+xml', buffer: Buffer.from(svg) }
  await app.choose(page.getByLabel('照片'), wall)
  await expect(page.locator('.blessing-form__picture img')).toHaveAttribute('src', /uploads\/1/)

  app.sandbox.faults = [{ path: 'bless/collect', envelope: { msg: 'error', data: { info: '贺卡已满' } } }]
  await page.getByText('提交祝福').tap()
  await expect(page.getByText('贺卡已满')).toBeVisible()
  app.sandbox.faults = []
  await page.getByText('提交祝福').tap()
  await expect(page.getByText('提交成功')).toBeVisible()

  await app.open(toWrite)
  await expect(field(page)).toHaveValue('生日快乐[Kiss][Tears]<b>周叔</b>')
  await field(page).press('End')
  await field(page).pressSequentially('，少喝点')
  await page.getByText('保存祝福').tap()
  await expect(page.getByText('保存成功')).toBeVisible()

  const zhou = await app.another()
  await zhou.signIn()
  await zhou.open('/user/message/diy-message')
  await zhou.page.getByText('生日快乐，稻田边的老周').tap()
  await expect(zhou.page.getByText('共收到26条祝福')).toBeVisible()
  // The latest is the first to pass below the card; a tap opens it.
  await zhou.page.locator('.blessing-row__wish').filter({ hasText: '少喝点' }).dispatchEvent('click')
  const side = zhou.page.locator('.card-pages .greeting').filter({ hasText: '小满' })
  await expect(side).toBeInViewport({ ratio: 0.9 })
  await expect(side).toContainText('<b>周叔</b>，少喝点')
  await expect(side.locator('.greeting__text img')).toHaveCount(2)
  await expect(side.locator('.greeting__picture img')).toHaveAttribute('src', /uploads\/1/)
  await expect.poll(() => app.asked('bless/collect_log')).toBe(3)
  expect(zhou.troubles).toEqual([])

  await app.open('/packageD/bless/receive?type=1&logId=1')
  await expect(app.tab('首页')).toBeVisible()
})

test('who doesn’t know what to write gets a wording, until the day is over', async ({ app, page }) => {
  keepOpen(app)
  await app.signIn('13800000002')
  await app.open(toWrite)
  await page.getByText('写给领导').tap()
  await expect(field(page)).toHaveValue(/^感谢您/)
  await page.getByText('换一换').tap()
  await expect(field(page)).toHaveValue(/^您教我们/)
  await page.getByLabel('表情').tap()
  await page.locator('.emotion__cell').first().tap()
  await expect(field(page)).toHaveValue(/^您教我们.*\[Kiss\]$/)

  app.sandbox.blessingCards[0].day = '2020-01-01'
  await app.open(toWrite)
  await expect(page.getByText('已过祝福收集时间，无法发送祝福')).toBeVisible()
  await expect(field(page)).toBeDisabled()
  for (const gone of ['写给领导', '换一换', '提交祝福']) await expect(page.getByText(gone)).toBeHidden()
})
