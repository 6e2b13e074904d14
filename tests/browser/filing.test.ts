import { expect } from './app'
import { test } from './samples'

test.beforeEach(({ app }) => app.signIn())

test('a forum, its class and a topic are chosen, shown and given up', async ({ app, page }) => {
  await app.open('/samples/filing')
  const chips = page.locator('.chosen-chip')
  await page.getByText('更多').first().tap()
  await page.locator('.forum-choice').getByText('工地手艺').tap()
  await page.getByText('防水', { exact: true }).tap()
  await expect(chips).toContainText('工地手艺/防水')
  await expect(chips.locator('.drel-img')).toHaveAttribute('src', /roof/)

  await page.getByText('更多').tap()
  await page.getByText('院子', { exact: true }).tap()
  await page.getByText('#鸡窝也要好看#').tap()
  await expect(chips.last()).toContainText('鸡窝也要好看')

  await chips.first().locator('.chosen-chip__delete').tap()
  await page.locator('.chip-row__chip').first().tap()
  await expect(chips.first()).toContainText('建房日记')
})

test('forums say why they cannot be chosen, and can be joined there', async ({ app, page }) => {
  await app.open('/user/publish/select-third?type=1')
  const forum = (name: string) => page.locator('.forum-choice').filter({ hasText: name })
  await forum('师傅答疑').tap()
  await expect(page.getByText('当前版块不支持发布帖子')).toBeVisible()
  await forum('泥瓦工').tap({ position: { x: 20, y: 20 } })
  await expect(page.getByText('该版块仅支持粉丝发帖')).toBeVisible()
  await forum('泥瓦工').locator('.follow-button').tap()
  await expect(forum('泥瓦工').getByText('加入')).toHaveCount(0)
})

test('without an answer about its classes a forum is chosen all the same', async ({ app, page }) => {
  await app.open('/samples/filing')
  await page.getByText('更多').first().tap()
  app.sandbox.faults = [{ path: 'forumsendclass', status: 500 }]
  await page.locator('.forum-choice').getByText('工地手艺').tap()
  await expect(page.locator('.chosen-chip')).toContainText('工地手艺')
})

test('drafts leave the box once the back-end has deleted them; those from a computer stay closed', async ({
  app,
  page,
}) => {
  await app.open('/samples/filing')
  await page.getByText('草稿箱').tap()
  const drafts = page.locator('.drafts-item')
  await expect(drafts).toHaveCount(10)
  const first = await drafts.first().locator('.drafts-item__words').innerText()
  const remove = async () => {
    await drafts.first().locator('.drafts-item__more').tap()
    await page.getByText('删除草稿').tap()
  }
  app.sandbox.faults = [{ path: 'draft_del', envelope: { msg: 'error', data: '草稿正在审核' }, times: 1 }]
  await remove()
  await expect(page.getByText('草稿正在审核')).toBeVisible()
  await expect(drafts.first()).toContainText(first)
  await remove()
  await expect(drafts.first()).not.toContainText(first)

  await page.locator('.drafts').getByText('帖子').tap()
  await page.getByText('清水墙勾缝').tap()
  await expect(page.getByText('当前内容仅支持在PC端编辑')).toBeVisible()
})

test('goods are attached up to the limit, and taken away again', async ({ app, page }) => {
  app.sandbox.config.forum_product_limit = 3
  await app.open('/samples/filing')
  const rows = page.locator('.attached-goods__row')
  await expect(rows).toHaveCount(3)
  await page.getByText('添加商品').tap()
  const card = (name: string) => page.locator('.drel-goods:visible').filter({ hasText: name })
  await card('竹编吊灯').tap()
  await expect(page.getByText('下一步 (已选3/3)')).toBeVisible()
  await card('铸铁柴火壁炉').tap()
  await expect(page.getByText('最多添加3个商品~')).toBeVisible()
  await card('手工小青瓦').tap()
  await page.getByText('下一步 (已选2/3)').tap()
  await expect(rows).toHaveText([/三开间/, /竹编吊灯/, /专栏/])
  await rows.first().locator('.attached-goods__delete').tap()
  await expect(rows).toHaveCount(2)
})

test('the draft box lies over the publish chooser and closes with it', async ({ app, page }) => {
  await app.open('/pages/index/index')
  await page.locator('.home__add').tap()
  await expect(page.locator('.publish__entrance')).toHaveText('草稿箱（17）')
  await page.locator('.publish__entrance').tap()
  await expect(page.locator('.drafts-item').first()).toContainText('地基挖好了')
  await page.locator('.drafts__close').tap()
  await expect(page.locator('.publish')).toBeHidden()
})
