import { expect, test } from './app'

const xiaoman = '13800000002'
const no = { code: 400, msg: 'error', data: '该申请已被其他版主锁定' }

test('23 people ask to come in: all are decided on, one by one and at once, while more come', async ({
  app,
  page,
}) => {
  const world = app.sandbox
  const waiting = () => world.applications.filter(({ fid, toRun }) => [4, 5, 24].includes(fid) && !toRun)
  const asked = waiting()
  expect(asked).toHaveLength(23)
  await app.signIn()
  await app.open('/user/admin/apply-user')
  const records = page.locator('.record')
  const first = records.first()
  const names = records.locator('.drel-nickname__name')

  // A refusal by the back-end leaves everything in place, what was typed included.
  const name = await names.first().innerText()
  await first.getByText('拒绝').tap()
  const reason = page.locator('.modal-apply textarea')
  await reason.fill('先去隔壁看看')
  world.faults = [{ path: 'forumadminmemberapply', envelope: no, times: 1 }]
  await page.locator('.modal-apply').getByText('确定').tap()
  await expect(page.getByText('该申请已被其他版主锁定')).toBeVisible()
  await expect(reason).toHaveValue('先去隔壁看看')
  await expect(names.first()).toHaveText(name)
  await page.locator('.modal-apply').getByText('确定').tap()
  await expect(page.getByText('已拒绝')).toBeVisible()
  await expect(names.first()).not.toHaveText(name)

  // Of two quick taps the second isn’t meant for who moves up.
  await page.evaluate(() => {
    const accept = () => document.querySelector<HTMLElement>('.option-item__decision--pass')?.click()
    accept()
    setTimeout(accept, 200)
  })
  await expect.poll(() => waiting().length).toBe(21)

  // Two are ticked, the list grows, somebody else applies.
  for (const place of [1, 3]) await records.nth(place).locator('[aria-label="选择"]').tap()
  await expect(async () => {
    await page.evaluate(() => scrollTo(0, 1e6))
    await expect(page.locator('.mix-load-more__text--ended')).toBeInViewport({ timeout: 200 })
  }).toPass({ intervals: [200] })
  const bar = page.locator('.select-bar')
  await bar.getByText('通过').tap()
  await expect.poll(() => waiting().length).toBe(19)
  world.applications.unshift({ uid: 1002, fid: 24, reason: '', time: Date.now() })

  const none = page.getByText('暂无用户加入申请')
  await expect(async () => {
    if (await none.isVisible()) return
    await bar.getByText('全选').tap()
    await bar.getByText('通过').tap()
    await expect(none).toBeVisible({ timeout: 1000 })
  }).toPass({ timeout: 20000 })
  expect(waiting()).toEqual([])
  const outside = asked.filter(({ uid, fid }) => !world.joins.has(uid, fid))
  expect(outside).toHaveLength(1)
})

test('what was ticked in one forum isn’t decided on in another', async ({ app, page }) => {
  await app.signIn()
  await app.open('/user/admin/review')
  await page.locator('.select-bar').getByText('全选').tap()
  await page.getByText('筛选').tap()
  await page.locator('.drawer-slot__row').getByText('工地手艺').tap()
  await expect(page.locator('.drawer-slot__bar')).toContainText('工地手艺')
  await expect(page.locator('.record').first()).toBeVisible()
  await page.locator('.select-bar').getByText('删除').tap()
  await expect(page.getByText('请先选择申请记录')).toBeVisible()
})

test('a moderator finds a member, removes another, bans a third and lifts that, and invites somebody', async ({
  app,
  page,
}) => {
  const world = app.sandbox
  await app.signIn()
  await app.open('/packageA/forum-detail/index?fid=5')
  await page.getByText('管理版块').tap()
  await expect(page.locator('.forum-strip__box--active')).toContainText('工地手艺')
  await page.locator('.set-row', { hasText: '成员管理' }).tap()

  const rows = page.locator('.managed-member')
  const search = async (name: string) => {
    await page.locator('.m-search input').fill(name)
    await page.locator('.m-search__inside').tap()
    await expect(rows.filter({ visible: true })).toHaveCount(1)
  }
  const find = async (name: string) => {
    await search(name)
    await page.locator(`[aria-label="管理${name}"]`).filter({ visible: true }).tap()
  }
  const confirm = page.locator('.modal-apply').filter({ visible: true }).getByText('确定')

  // Who is followed where the search has found them is so in the list, too.
  await search('林间听雨')
  await rows.filter({ visible: true }).locator('.follow-button').tap()
  await page.locator('.m-search__clear').tap()
  await expect(rows.filter({ hasText: '林间听雨' }).getByText('已关注')).toBeVisible()

  await find('挖机大刘')
  await page.getByText('移出版块').tap()
  world.faults = [{ path: 'forumadminmemberapply', broken: true, times: 1 }]
  await confirm.tap()
  await expect(page.getByText('网络繁忙')).toBeVisible()
  expect(world.joins.has(1013, 5)).toBe(true)
  await confirm.tap()
  await expect(page.getByText('已移除')).toBeVisible()
  expect(world.joins.has(1013, 5)).toBe(false)
  await expect(rows.filter({ hasText: '挖机大刘' })).toHaveCount(0)

  await find('水电小赵')
  await page.getByText('禁言', { exact: true }).tap()
  await page.getByText('3天').tap()
  await confirm.tap()
  await expect.poll(() => world.bans.some(({ uid, fid }) => uid === 1009 && fid === 5)).toBe(true)

  await page.locator('.m-search__clear').tap()
  await page.getByText('添加社区用户').tap()
  await page.locator('.m-search input').last().fill('小满')
  await page.locator('.m-search__inside').last().tap()
  await page.locator('.invited').tap()
  await page.getByText('立即邀请').tap()
  await expect(page.getByText('邀请已发送')).toBeVisible()
  expect(world.invited.has(1002, 5)).toBe(true)

  await app.open('/user/admin/ban')
  const ban = page.locator('.record', { hasText: '水电小赵' })
  world.faults = [{ path: 'relieveprohibit', envelope: no, times: 1 }]
  await ban.getByText('解除禁言').tap()
  await expect(page.getByText('该申请已被其他版主锁定')).toBeVisible()
  await ban.getByText('解除禁言').tap()
  await expect(page.getByText('已解除禁言')).toBeVisible()
  await expect(ban).toHaveCount(0)
  expect(world.bans.some(({ uid }) => uid === 1009)).toBe(false)

  await app.signIn('13800000002')
  await app.open('/user/message/sys-news')
  await expect(page.locator('.notice-card')).toContainText('加入“工地手艺”')
  await page.getByText('同意', { exact: true }).tap()
  await expect(page.getByText('已同意邀请')).toBeVisible()
  expect(world.joins.has(1002, 5)).toBe(true)
})

test('a post that was held back appears in its forum once it is let through', async ({ app, page }) => {
  await app.signIn()
  const forum = '/packageA/forum-detail/normal?fid=5'
  const title = page.getByText('基槽挖深了二十公分').first()
  await app.open(forum)
  await expect(page.locator('.forum-posts__post').first()).toBeVisible()
  await expect(title).toHaveCount(0)

  await app.open('/user/admin/review')
  await page.locator('.record').filter({ has: title }).getByText('通过').tap()
  await expect(page.getByText('已通过')).toBeVisible()
  await app.open(forum)
  await expect(title).toBeVisible()
})

test('who moderates nothing sees no administration', async ({ app, page }) => {
  test.slow()
  await app.signIn(xiaoman)
  await app.open('/packageA/forum-detail/index?fid=5')
  await expect(page.getByText('版块规约')).toBeVisible()
  await expect(page.getByText('管理版块')).toHaveCount(0)

  await app.open('/user/admin/mine')
  await expect(page.getByText('赶快去申请成为版主吧~')).toBeVisible()
  await expect(page.getByText('进入管理面板')).toHaveCount(0)

  for (const screen of ['index', 'member?fid=5', 'apply-user', 'review', 'ban', 'integral']) {
    await app.open(`/user/admin/${screen}`)
    await expect(page.getByText('没有管理权限')).toBeVisible()
    await expect(page.locator('.set-row, .record, .managed-member')).toHaveCount(0)
  }
})
