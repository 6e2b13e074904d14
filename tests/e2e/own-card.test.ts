import { expect, test, type Page } from './app'

const row = (page: Page, label: string) => page.locator('.set-row:visible').filter({ hasText: label })
const save = (page: Page) => page.locator('.main-button:visible', { hasText: '保存' }).tap()

test('introduction and photos are saved without losing one another', async ({ app, page }) => {
  await app.signIn()
  const zhou = app.sandbox.members[0]
  const pictures = zhou.pictures.map(({ id }) => id)
  await app.open('/packageA/ucard/ucard-edit')

  await row(page, '简介').tap()
  const words = page.locator('textarea:visible')
  await words.fill('专业代开发票')
  await save(page)
  await expect(page.getByText('内容违规', { exact: true })).toBeVisible()
  await page.getByText('好的').tap()
  await expect(words).toHaveValue('专业代开发票')
  await words.fill('砌墙的老周')
  await save(page)
  await expect(page.locator('.own-card__words')).toHaveText('砌墙的老周')
  expect(zhou.pictures.map(({ id }) => id)).toEqual(pictures)

  await row(page, '我的照片').tap()
  await page.locator('.upload-images__delete').first().tap()
  await page.getByText('确定', { exact: true }).tap()
  const svg =
    '<svg xmlns="http://www.w3.org/2000/svg" width="40" height="30"><rect width="40" height="30"/></svg>'
  const wall = { name: 'wall.svg', mimeType: 'image/svg+xml', buffer: Buffer.from(svg) }
  await app.choose(page.locator('.upload-images__add'), wall)
  await expect(page.locator('.upload-images__progress')).toHaveCount(0)
  await save(page)
  await expect(row(page, '我的照片')).toContainText(`${pictures.length}/9`)
  expect(zhou.pictures.map(({ id }) => id)).toEqual([...pictures.slice(1), 1])
  expect(zhou.user.signature).toBe('砌墙的老周')
})

test('an introduction that was changed and not saved is read as it was', async ({ app, page }) => {
  await app.signIn()
  await app.open('/packageA/ucard/ucard-edit')
  const words = page.locator('textarea:visible')
  const look = async () => {
    await row(page, '简介').tap()
    await expect(words).toHaveValue(app.sandbox.members[0].user.signature ?? '')
  }
  await look()
  await words.fill('改了一半')
  await page.locator('.screen-bar__back:visible').tap()
  await look()
})

test('a name that is taken stays in its field, a refused sex falls back', async ({ app, page }) => {
  await app.signIn()
  await app.open('/packageA/ucard/ucard')
  await page.getByText('编辑资料').tap()
  await row(page, '昵称').tap()
  const field = page.locator('input:visible')
  await field.fill('老 周')
  await save(page)
  await expect(page.getByText('昵称不符合要求')).toBeVisible()
  await field.fill('沈砚')
  await save(page)
  await expect(page.getByText('用户昵称已存在')).toBeVisible()
  await field.fill(' 瓦匠老周 ')
  await save(page)
  await expect(row(page, '昵称')).toContainText('瓦匠老周')

  app.sandbox.faults = [{ path: 'updateuserinfo', envelope: { msg: 'error', data: '暂时不能修改' } }]
  await app.pick(row(page, '性别'), '女')
  await expect(page.getByText('暂时不能修改')).toBeVisible()
  app.sandbox.faults = []
  await expect(row(page, '性别')).toContainText('男')

  await page.locator('.screen-bar__back:visible').tap()
  await expect(page.locator('.kind-feed__post').first()).toContainText('瓦匠老周')
})

test('work unit and school are chosen, typed, and refused', async ({ app, page }) => {
  await app.signIn('13800000002')
  const newcomer = app.sandbox.members[1]
  await app.open('/packageA/ucard/ucard-edit')
  await expect(row(page, '工作单位')).toContainText('未选择')
  await row(page, '工作单位').tap()
  await page.locator('.m-search input').fill('木作')
  await page.locator('.m-search__outside').tap()
  await page.getByText('婺源木作工坊有限公司').tap()
  await page.getByText('确认', { exact: true }).tap()
  await expect(page.getByText('保存成功')).toBeVisible()
  expect(newcomer.company?.name).toBe('婺源木作工坊有限公司')

  // The firm may have been typed before it was found in the register.
  newcomer.company = { name: '婺源木作工坊有限公司', credit_no: '' }
  await app.open('/packageA/ucard/ucard-edit')
  await row(page, '工作单位').tap()
  await page.locator('.m-search input').fill('木作')
  await page.locator('.m-search__outside').tap()
  await page.locator('.organisation__result', { hasText: '婺源木作工坊有限公司' }).tap()
  await page.getByText('确认', { exact: true }).tap()
  await expect.poll(() => newcomer.company?.credit_no).toBeTruthy()

  const refusal = { msg: 'error', data: '学校名称有误' }
  app.sandbox.faults = [{ path: 'updateotheruserinfo', envelope: refusal, times: 1 }]
  await row(page, '学校').tap()
  await page.locator('.m-search:visible .m-search__outside').tap()
  await page.getByText('其他学校(请填写)').tap()
  const name = page.locator('.text-field input')
  await name.fill('村小')
  await page.locator('.main-button:visible', { hasText: '确认' }).tap()
  await expect(page.getByText('学校名称有误')).toBeVisible()
  await expect(name).toHaveValue('村小')
  await page.locator('.main-button:visible', { hasText: '确认' }).tap()
  await expect(row(page, '学校')).toContainText('村小')
  await expect(row(page, '工作单位')).toContainText('婺源木作工坊有限公司')
})

test('a school that is chosen while the work unit is still being saved is saved, too', async ({
  app,
  page,
}) => {
  await app.signIn('13800000002')
  const newcomer = app.sandbox.members[1]
  await app.open('/packageA/ucard/ucard-edit')
  await expect(row(page, '工作单位')).toContainText('未选择')
  app.sandbox.faults = [{ path: 'updateotheruserinfo', delay: 4000, times: 1 }]
  for (const [label, name] of [
    ['工作单位', '自家小店'],
    ['学校', '村小'],
  ]) {
    await row(page, label).tap()
    await page.locator('.m-search:visible .m-search__outside').tap()
    await page.locator('.organisation__link:visible').tap()
    await page.locator('.text-field input').fill(name)
    await page.locator('.main-button:visible', { hasText: '确认' }).tap()
    if (label === '工作单位') await page.goBack()
  }
  await expect(row(page, '工作单位')).toContainText('自家小店')
  await expect(row(page, '学校')).toContainText('村小')
  await expect.poll(() => newcomer.school?.name).toBe('村小')
  expect(newcomer.company?.name).toBe('自家小店')
})

test('who leaves a chooser before it knows the saved work unit keeps that', async ({ app, page }) => {
  await app.signIn()
  await app.open('/packageA/ucard/ucard-edit')
  await expect(row(page, '工作单位')).toContainText('余杭建国砌筑工程队')
  app.sandbox.faults = [{ path: 'getuserotherinfo', broken: true }]
  await row(page, '工作单位').tap()
  await page.getByText('确认', { exact: true }).tap()
  await expect(row(page, '工作单位')).toContainText('余杭建国砌筑工程队')
  expect(app.asked('updateotheruserinfo')).toBe(0)
})

test('a part of a picture becomes the avatar', async ({ app, page }) => {
  await app.signIn()
  await app.open('/packageA/ucard/ucard-edit')
  const drawing =
    '<svg xmlns="http://www.w3.org/2000/svg" width="600" height="900"><rect width="600" height="900" fill="#b5472f"/></svg>'
  const brick = { name: 'brick.svg', mimeType: 'image/svg+xml', buffer: Buffer.from(drawing) }
  await app.choose(page.locator('.avatar-field__circle'), brick)
  await page.locator('.avatar-field__buttons').getByText('确定').tap()
  await expect(page.getByText('上传成功')).toBeVisible()
  const { avatar_128 = '' } = app.sandbox.members[0].user
  expect(avatar_128).toMatch(/^data:image\/jpeg/)
  await expect(page.locator('.avatar-field__picture img')).toHaveAttribute('src', avatar_128)
})

test('the counts of the own card follow what its owner does', async ({ app, page }) => {
  await app.signIn()
  await app.open('/packageA/ucard/ucard')
  const counts = page.locator('.card-facts__row')
  await expect(counts).toContainText(/41\s*发布\s*23\s*关注/)
  await counts.getByText('关注').tap()
  await page.locator('.follow-button:visible').first().tap()
  await app.agree.tap()
  await expect.poll(() => app.sandbox.follows.of(1001).length).toBe(22)
  await page.goBack()
  await expect(counts).toContainText(/22\s*关注/)

  await page.locator('.post-header__menu:visible').first().tap()
  await page.locator('.forum-management__row').getByText('删除', { exact: true }).tap()
  await app.agree.tap()
  await expect(counts).toContainText(/40\s*发布/)
})
