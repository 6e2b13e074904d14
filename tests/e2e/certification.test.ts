import { expect, test } from './app'
import { addPicture, block, line, pick, submit, text } from './form'

test('a craftsman applies with every kind of field, and the centre says that it is under review', async ({
  app,
  page,
}) => {
  await app.signIn()
  await app.open('/packageC/renzheng/index')
  await page.getByText('持证工匠').tap()
  await page.getByText('立即申请').tap()

  const send = submit(page)
  const type = (label: string, typed: string) => line(page, label).fill(typed)
  await type('认证名称', '老瓦匠')
  await type('认证名称', '老瓦匠38')
  await expect(page.getByText('请输入中文或者英文！')).toBeVisible()
  await expect(line(page, '认证名称')).toHaveValue('老瓦匠')
  await send.tap()
  await expect(page.getByText('手机号码输入不正确')).toBeVisible()

  await type('电子邮箱', 'zhou@example.com')
  await type('联系电话', '13800000001')
  await type('从业年数', '38')
  await type('日工价', '450.5')
  await text(page, '手艺介绍').fill('砌墙')
  await pick(page, '工种')
  await block(page, '可以承接').getByText('庭院').tap()
  await block(page, '可以承接').getByText('新建').tap()
  await pick(page, '所在地区')
  await pick(page, '方便回访的时间')
  await pick(page, '发证日期')
  await send.tap()
  await expect(page.getByText('请完善信息后提交')).toBeVisible()

  await addPicture(app, '证书照片')
  // The application arrives, though its answer gets lost.
  app.sandbox.faults = [{ path: 'entity_post', lost: true, times: 1 }]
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
  await app.arrow.tap()
  await expect(page.locator('.certifying__category').filter({ hasText: '持证工匠' })).toContainText('审核中')
})
