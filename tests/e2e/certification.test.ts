import type { Page } from '@playwright/test'
import { expect, test } from './app'

const row = (page: Page, label: string) => page.locator('.set-row').filter({ hasText: label })
const block = (page: Page, label: string) => page.locator('.field-form__block').filter({ hasText: label })

test('a craftsman applies with every kind of field, and the centre says that it is under review', async ({
  app,
  page,
}) => {
  await app.signIn()
  await app.open('/packageC/renzheng/index')
  await page.getByText('持证工匠').tap()
  await page.getByText('立即申请').tap()

  const send = page.locator('.main-button', { hasText: '提交' })
  const type = (label: string, text: string) => row(page, label).locator('input').fill(text)
  const confirm = () => page.locator('.wheel-sheet:visible').getByText('确定').tap()
  await type('认证名称', '老瓦匠')
  await type('认证名称', '老瓦匠38')
  await expect(page.getByText('请输入中文或者英文！')).toBeVisible()
  await expect(row(page, '认证名称').locator('input')).toHaveValue('老瓦匠')
  await send.tap()
  await expect(page.getByText('手机号码输入不正确')).toBeVisible()

  await type('电子邮箱', 'zhou@example.com')
  await type('联系电话', '13800000001')
  await type('从业年数', '38')
  await type('日工价', '450.5')
  await block(page, '手艺介绍').locator('textarea').fill('砌墙')
  await row(page, '工种').tap()
  await confirm()
  await block(page, '可以承接').getByText('庭院').tap()
  await block(page, '可以承接').getByText('新建').tap()
  await row(page, '所在地区').tap()
  await confirm()
  await row(page, '方便回访的时间').tap()
  await confirm()
  await row(page, '发证日期').tap()
  await confirm()
  await send.tap()
  await expect(page.getByText('请完善信息后提交')).toBeVisible()

  const [chooser] = await Promise.all([
    page.waitForEvent('filechooser'),
    block(page, '证书照片').locator('.upload-images__add').tap(),
  ])
  await chooser.setFiles([{ name: 'paper.png', mimeType: 'image/png', buffer: Buffer.from('paper') }])
  await expect(block(page, '证书照片').locator('.upload-images__add')).toBeHidden()
  await send.tap()
  await expect(page.getByText('资料提交成功')).toBeVisible()

  const { data } = app.sandbox.asked.filter(({ path }) => path.includes('entity_post')).slice(-1)[0]
  expect(data).toMatchObject({
    cate_id: '1',
    rztx: '老瓦匠',
    wage: '450.5',
    trade: '泥瓦工',
    jobs: '新建|庭院',
    region: '北京市市辖区东城区',
    issued: expect.stringMatching(/^\d{4}-\d\d-\d\d$/),
    visit: expect.stringMatching(/^\d{4}-\d\d-\d\d \d\d:\d\d$/),
  })

  // The way back leaves the description of the certification, too.
  await page.locator('.uni-page-head-btn:visible').first().tap()
  await expect(page.locator('.certifying__category').filter({ hasText: '持证工匠' })).toContainText('审核中')
})
