import { inviteInto } from '../../sandbox/community/circles'
import { expect, test } from './app'

test('somebody founds a circle, and a friend joins it by its link', async ({ app, page }) => {
  await app.signIn()
  await app.open('/pages/forum-page/classify-first')
  await page.getByText('用户版块').tap()
  await page.locator('.directory__found').tap()

  const submit = page.getByText('立即创建')
  const [name, slogan] = [
    page.locator('.circle-face__name input'),
    page.locator('.create-circle__line input'),
  ]
  await submit.tap()
  await expect(page.getByText('请输入版块标语')).toBeVisible()
  await name.fill('一院子的花友')
  await slogan.fill('夯土墙的冬暖夏凉')
  await page.getByText('手艺', { exact: true }).tap()
  await page.locator('textarea').first().fill('说说你家的土墙。')
  await page.getByText('公开（审核加入）').tap()
  await page.locator('.create-circle__terms .check-mark').tap()
  await submit.tap()
  await expect(page.getByText('该名称已被使用')).toBeVisible()

  await name.fill('夯土墙同好会')
  app.sandbox.faults = [{ path: 'createupdatecircle', lost: true, times: 1 }]
  await submit.tap()
  await expect(page.getByText('网络繁忙')).toBeVisible()
  await expect(slogan).toHaveValue('夯土墙的冬暖夏凉')
  await submit.tap()

  const row = page.locator('.forum-row', { hasText: '夯土墙同好会' })
  await expect(row).toContainText('审核中')
  expect(app.sandbox.foundings.filter((circle) => circle.name === '夯土墙同好会')).toMatchObject([
    { pid: 32, reviewed: true, summary: '说说你家的土墙。' },
  ])

  app.sandbox.ahead = 11 * 60000
  await app.open('/packageA/circle/my-circle')
  await expect(row).toBeVisible()
  await expect(row).not.toContainText('审核中')

  const circle = app.sandbox.forums.find((forum) => forum.name === '夯土墙同好会')
  const { code } = inviteInto(app.sandbox, circle?.id ?? 0)
  await app.signIn('13800000002')
  await app.open(`/packageA/circle/invite?inviteCode=${code}`)
  await page.getByText('立即加入').tap()
  await expect(page.locator('.forum-header')).toContainText('夯土墙同好会')
  await expect(page.locator('.forum-header .follow-button')).toContainText('已加入')
})

test('a circle with another name has it on all screens', async ({ app, page }) => {
  await app.signIn()
  await app.open('/packageA/forum-detail/normal?fid=24')
  await page.locator('.forum-header__title').tap()
  await page.getByText('管理版块').tap()
  await page.getByText('编辑版块').tap()
  await page.locator('.circle-face__name input').fill('老周的新茶馆')
  await page.getByText('保存更改').tap()
  await expect(page.locator('.forum-strip__box--active')).toContainText('老周的新茶馆')
  await page.goBack()
  await page.goBack()
  await expect(page.locator('.forum-header')).toContainText('老周的新茶馆')
})

test('changes of a circle that were given up don’t look stored', async ({ app, page }) => {
  await app.signIn()
  await app.open('/packageA/forum-detail/normal?fid=24')
  await page.locator('.forum-header__title').tap()
  await page.getByText('管理版块').tap()
  const name = page.locator('.circle-face__name input')
  await page.getByText('编辑版块').tap()
  const before = await name.inputValue()
  await name.fill('老周的旧茶馆')
  await app.arrow.tap()
  await page.getByText('编辑版块').tap()
  await expect(name).toHaveValue(before)
})

test('a circle that was returned is handed in again, or given up once', async ({ app, page }) => {
  await app.signIn()
  await app.open('/packageA/circle/my-circle')
  const row = page.locator('.forum-row', { hasText: '旧砖瓦交换' })
  await row.tap()
  await page.getByText('再次提交').tap()
  await expect(row).toContainText('审核中')

  app.sandbox.foundings[1].status = 3
  await app.open('/packageA/circle/create-circle?editId=26')
  await page.getByText('放弃创建').dblclick()
  await expect(page.getByText('已放弃创建')).toBeVisible()
  expect(app.asked('abandoncircle')).toBe(1)
})

test('who follows a link into a circle that reviews applies, and one that has ended says so', async ({
  app,
  page,
}) => {
  await app.signIn('13800000002')
  await app.open('/packageA/circle/invite?inviteCode=wannan')
  await page.getByText('申请加入').tap()
  await expect(page.getByText('已提交申请')).toBeVisible()
  await app.open('/packageA/circle/invite?inviteCode=wannan&again')
  await expect(page.getByText('已提交申请')).toBeVisible()

  app.sandbox.invitations = []
  await app.open('/packageA/circle/invite?inviteCode=wannan&over')
  await expect(page.getByText('抱歉，链接已失效')).toBeVisible()
})

test('a recording of a live room plays in its place', async ({ app, page }) => {
  await app.open('/packageA/video-player/index')
  await expect(page.locator('.live-room')).toHaveCount(4)
  await page.getByText('观看回放').tap()
  await page.locator('.video-player__cover').tap()
  await expect(page.locator('video')).toHaveAttribute('src', /house\.mp4/)
})

test('a live room on the home tab is shared by its poster, unless the service refuses', async ({
  app,
  page,
}) => {
  app.sandbox.faults = [
    { path: 'get_shared_code', envelope: { msg: 'ok', data: { errcode: 300023 } }, times: 1 },
  ]
  await app.open('/pages/index/index')
  await page.locator('.tab-strip').getByText('直播', { exact: true }).tap()
  const share = async (room: number) => {
    await page.locator('.live-room__menu').nth(room).tap()
    await page.getByText('分享', { exact: true }).tap()
  }
  await share(0)
  await expect(page.getByText('当前房间不允许被分享')).toBeVisible()
  await expect(page.getByText('当前房间不允许被分享')).toBeHidden()
  await share(1)
  await expect(app.preview.locator('img').first()).toBeVisible()
})
