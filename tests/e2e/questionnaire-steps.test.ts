import { expect, test, type Page } from './app'
import { back, plainText, send, title } from './writing'

const row = (page: Page, name: string) => page.locator('.set-row', { hasText: name })
const next = (page: Page) => page.getByText('下一步', { exact: true }).last().tap()
const before = (page: Page) => page.getByText('上一步', { exact: true }).last().tap()

test('a questionnaire is made in its steps, and keeps on the way back what was chosen', async ({
  app,
  page,
}) => {
  test.slow()
  await app.signIn()
  await app.open('/packageA/forum-detail/normal?fid=1')
  await page.locator('.publish-button').tap()
  await page.getByText('问卷', { exact: true }).last().tap()
  await next(page)
  await expect(page.getByText('请输入标题').last()).toBeVisible()
  await title(page).fill('谁家还烧柴')
  await plainText(page).fill('一道题。')
  await next(page)

  await test.step('its problems', async () => {
    const words = page.locator('.problem-editor textarea').first()
    const whole = `${'除了煮饭和烧水，'.repeat(20)}一年烧几担柴？`
    await page.getByText('+问答题').tap()
    await words.fill('一年几担？')
    await page.getByText('确认', { exact: true }).last().tap()
    for (const [before, after] of [
      ['一年几担？', '一年烧几担？'],
      ['一年烧几担？', whole],
    ]) {
      await page.locator('.problem-list__one', { hasText: before }).tap()
      await page.getByText('编辑', { exact: true }).tap()
      await expect(words).toHaveValue(before)
      await words.fill(after)
      await page.getByText('确认修改').tap()
    }
    await expect(page.locator('.problem')).toContainText(whole)
  })
  await test.step('back to the beginning, where something changes', async () => {
    await before(page)
    await expect(title(page)).toHaveValue('谁家还烧柴')
    await title(page).fill('谁家还烧柴火灶')
    await next(page)
    await expect(page.locator('.problem')).toBeVisible()
  })
  await test.step('its settings stay on the way back', async () => {
    await next(page)
    await page.getByText('更多设置').tap()
    await row(page, '关闭评论').locator('uni-switch').tap()
    await expect(row(page, '允许匿名评论')).toHaveCount(0)
    await before(page)
    await next(page)
    await page.getByText('更多设置').tap()
    await expect(row(page, '关闭评论').locator('.uni-switch-input-checked')).toBeVisible()
  })
  await send(page).dblclick()
  await app.reaches(/forum-detail\/normal\?fid=1/)
  const [post] = app.sandbox.posts
  expect(post).toMatchObject({ type: 11, title: '谁家还烧柴火灶', fid: 1, is_close_comment: 0 })
  const made = app.sandbox.questionnaires.find(({ id }) => id === post.qid)
  expect(made).toMatchObject({ state: 'published', allow_rely: 0, power_choose: 0 })
  expect(app.sandbox.posts.filter(({ qid }) => qid === post.qid)).toHaveLength(1)

  await test.step('it also stands where it was begun', async () => {
    await page.goBack()
    await expect(page.locator('.forum-posts__post', { hasText: '谁家还烧柴火灶' })).toBeVisible()
  })
  await test.step('the next one begins empty', async () => {
    await app.open('/user/publish/questionnaire/questionnaire')
    await expect(title(page)).toHaveValue('')
  })
})

test('a questionnaire that was begun waits among the drafts, and goes on with its problems', async ({
  app,
  page,
}) => {
  test.slow()
  await app.signIn()
  await app.open('/packageB/publish/questionnaire/questionnaire')
  await title(page).fill('院墙多高')
  await plainText(page).fill('问问大家。')
  await back(page)
  await page.getByText('保存', { exact: true }).tap()
  await expect(page.locator('.home__add')).toBeVisible()
  expect(app.sandbox.questionnaires.slice(-1)).toMatchObject([{ title: '院墙多高', state: 'draft' }])

  await app.open('/packageB/draft/draft')
  await page.locator('.draft__tabs').getByText('问卷').tap()
  await page.getByText('你家外墙用了什么？').tap()
  await expect(title(page)).toHaveValue('你家外墙用了什么？')
  await next(page)
  await expect(page.locator('.problem')).toContainText('真石漆')
  await next(page)
  await send(page).tap()
  await app.reaches(/ucard\?forumType=11/)
  expect(app.sandbox.posts[0]).toMatchObject({ type: 11, qid: 5005 })
  expect(app.sandbox.members[0].user.draft_count).toBe(17)
})

test('a questionnaire gets problems of every kind', async ({ app, page }) => {
  await app.signIn()
  await app.open('/packageB/publish/questionnaire/questionnaire-content?qid=5005')
  const add = async (kind: string, title: string) => {
    await page.getByText(`+${kind}`).dblclick()
    await page.locator('.problem-editor textarea').first().fill(title)
    const options = page.locator('.problem-editor__value input')
    for (const [index, option] of ['青瓦', '红瓦'].entries())
      if (kind === '选择题') await options.nth(index).fill(option)
    await page.getByText('确认', { exact: true }).last().tap()
    await expect(page.locator('.problem', { hasText: title })).toBeVisible()
  }
  await add('选择题', '屋顶用什么瓦？')
  await add('问答题', '还有什么要说？')
  await add('打分题', '满意吗？')
  const made = app.sandbox.questionnaires.find(({ id }) => id === 5005)
  const options = [{ value: '青瓦' }, { value: '红瓦' }]
  expect(made?.problems.slice(-3)).toMatchObject([{ type: 0, option: options }, { type: 2 }, { type: 3 }])
})

test('a new one is new, also after a published one was left half-way', async ({ app, page }) => {
  const post = app.sandbox.posts.find(({ qid }) => qid === 804)
  await app.signIn()
  await app.open(`/packageA/post-page/post-page?id=${post?.id}`)
  await page.locator('.header-bar__side').last().tap()
  await page.getByText('编辑', { exact: true }).last().tap()
  await expect(title(page)).toHaveValue(post?.title ?? '')
  await next(page)
  await page.getByText('更多设置').tap()
  await page.goBack()
  await page.locator('.header-bar__side').first().tap()
  await page.locator('.home__add').tap()
  await page.getByText('问卷', { exact: true }).last().tap()
  await expect(page.getByText('发问卷')).toBeVisible()
  await expect(title(page)).toHaveValue('')
})
