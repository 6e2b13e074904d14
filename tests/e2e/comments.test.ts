import { expect, test, type App, type Page } from './app'

const svg =
  '<svg xmlns="http://www.w3.org/2000/svg" width="40" height="30"><rect width="40" height="30" fill="#a63"/></svg>'
const picture = { name: 'stone.svg', mimeType: 'image/svg+xml', buffer: Buffer.from(svg) }

/** The second page of the post screen: comments alone. */
const area = (page: Page) => page.locator('.post-comments').last()
const field = (page: Page) => page.locator('.reply-nav textarea')
const tool = (page: Page, name: string) => page.locator(`.reply-nav [aria-label=${name}]`)
const send = (page: Page) => page.locator('.typing-row__send').tap()

async function openComments(app: App) {
  await app.signIn()
  await app.open('/packageA/post-page/post-page?id=40&comment=1')
  await expect(area(app.page).locator('.comment')).not.toHaveCount(0)
}
const sent = (app: App) =>
  app.sandbox.asked.filter(({ path }) => path.endsWith('com/postadd')).map(({ data }) => data)

test('a comment carries emoji, a picture and a mention, and is answered', async ({ app, page }) => {
  await openComments(app)
  await page.getByText('说说你的看法').tap()
  await field(page).fill('青石板真好看')
  await tool(page, '表情').tap()
  await page.locator('.emotion__cell').first().tap()
  await expect(field(page)).toHaveValue('青石板真好看[Kiss]')

  await tool(page, '提醒谁看').tap()
  await page.getByText('木匠陈师傅').tap()
  await page.getByText('确定', { exact: true }).tap()
  await expect(page.locator('.reply-nav')).toContainText('木匠陈师傅')

  await app.choose(tool(page, '图片'), picture)
  await expect(page.locator('.reply-nav .upload-images__progress')).toHaveCount(0)
  await expect(page.locator('.reply-nav .upload-images__picture')).toHaveCount(1)
  await send(page)

  const own = area(page).locator('.comment').first()
  await expect(own).toContainText('青石板真好看')
  await expect(own.locator('.emoji')).toBeVisible()
  await expect(own.getByText('木匠陈师傅')).toBeVisible()
  await own.locator('.comment__pictures .drel-img').tap()
  const { preview } = app
  await expect(preview.locator('img[src*="uploads/1"]')).toBeInViewport()
  await page.touchscreen.tap(200, 800)
  await expect(preview.locator('img')).toHaveCount(0)

  await own.getByText('回复', { exact: true }).tap()
  await field(page).fill('在镇上的石材市场')
  await send(page)
  await own.getByText('在镇上的石材市场').tap()
  const sheet = page.locator('.comment-popup__sheet')
  await expect(sheet.getByText('@稻田边的老周:')).toBeVisible()
  expect(sent(app)[1]).toMatchObject({ to_reply_uid: 1001 })

  await sheet.locator('[aria-label=更多]').last().tap()
  await page.locator('.action-list').getByText('删除').tap()
  await page.getByText('确定', { exact: true }).tap()
  await sheet.locator('[aria-label=关闭]').tap()
  await expect(own.getByText('在镇上的石材市场')).toHaveCount(0)
})

test('a text stays with its writer until the back-end has accepted it', async ({ app, page }) => {
  await openComments(app)
  const write = () => page.getByText('说说你的看法').tap()
  const leave = () => page.touchscreen.tap(200, 300)
  await write()

  await test.step('refused', async () => {
    await field(page).fill('代开发票，先看砖')
    await send(page)
    await page.getByText('取消', { exact: true }).filter({ visible: true }).tap()
    await expect(field(page)).toHaveValue('代开发票，先看砖')
  })

  await test.step('reviewed by people', async () => {
    await send(page)
    await page.getByText('申请人工审核').last().tap()
    await expect(area(page).locator('.comment').first()).toContainText('代开发票，先看砖')
    await write()
    await expect(field(page)).toHaveValue('')
  })

  await test.step('unanswered', async () => {
    await field(page).fill('先看砖，再看瓦')
    app.sandbox.faults = [{ path: 'postadd', broken: true }]
    await send(page)
    await expect(page.getByText('网络繁忙')).toBeVisible()
    await leave()
    await expect(field(page)).toHaveCount(0)
    await write()
    await expect(field(page)).toHaveValue('先看砖，再看瓦')
  })

  await test.step('not signed in any more', async () => {
    app.sandbox.faults = []
    app.sandbox.sessions.clear()
    await send(page)
    await page.getByText('账号密码登录').tap()
    await page.locator('input').first().fill('13800000001')
    await page.locator('input').last().fill('velmora123')
    await page.getByText('登录', { exact: true }).last().tap()
    await page.getByText('同意并登录').tap()
    await expect(area(page).locator('.comment')).not.toHaveCount(0)
    await write()
    await expect(field(page)).toHaveValue('先看砖，再看瓦')
  })

  await test.step('slow', async () => {
    app.sandbox.faults = [{ path: 'postadd', delay: 2000 }]
    await send(page)
    await leave()
    await area(page).getByText('回复', { exact: true }).first().tap()
    await field(page).fill('另一句')
    await expect(area(page).locator('.comment').first()).toContainText('先看砖，再看瓦')
    await expect(field(page)).toHaveValue('另一句')
    await leave()
    await write()
    await expect(field(page)).toHaveValue('')
    expect(sent(app).filter(({ content }) => content === '先看砖，再看瓦')).not.toHaveLength(0)
  })
})

test('a comment whose answer gets lost isn’t sent twice, and a like holds', async ({ app, page }) => {
  await openComments(app)
  await page.getByText('说说你的看法').tap()
  // What comes from the phone's contacts has signs around it that nobody sees.
  await field(page).fill('砖缝要浇水，问 \u202a13800000010\u202c')
  app.sandbox.faults = [{ path: 'postadd', lost: true }]
  await send(page)
  const comment = area(page).locator('.comment').first()
  await expect(comment).toContainText('砖缝要浇水')
  await expect(field(page)).toHaveCount(0)

  app.sandbox.faults = [{ path: 'dosupport', lost: true }]
  await comment.getByLabel('点赞').tap()
  await expect.poll(() => app.asked('threadreplybypost')).toBe(1)
  await expect(comment.locator('.comment__liked')).toHaveText('1')
})

test('who comes to a comment that was deleted meanwhile, or answers it, is told so', async ({
  app,
  page,
}) => {
  await openComments(app)
  await area(page).getByText('回复', { exact: true }).first().tap()
  await field(page).fill('哪里买的？')
  app.sandbox.comments.set(40, [])
  await send(page)
  await expect(page.getByText('该评论已被删除')).toBeVisible()
  await expect(field(page)).toHaveValue('哪里买的？')

  await app.open('/packageA/post-page/post-page?id=40&comment=1&comment_id=400001&isReply=1')
  await expect(page.getByText('该评论已被删除')).toBeVisible()
})

test('who asks for the author alone while the first comments are on their way gets them', async ({
  app,
  page,
}) => {
  await app.signIn()
  app.sandbox.faults = [{ path: 'threadreply', delay: 2000 }]
  await app.open('/packageA/post-page/post-page?id=70&comment=1')
  await area(page).getByText('只看楼主').tap()
  await expect(area(page).locator('.comment')).toHaveCount(2)
})

test('what the asker adds to a question stays there, whatever order its answers have', async ({
  app,
  page,
}) => {
  const question = app.sandbox.posts.find(({ id }) => id === 71)
  Object.assign(question ?? {}, { reply_count: 20 })
  await app.signIn('13800000002')
  await app.open('/packageA/post-page/post-page?id=71')
  const added = page.locator('.problem__more')
  await page.getByText('问题补充', { exact: true }).last().tap()
  await field(page).fill('他说今天就要')
  await send(page)
  await expect(added).toContainText(['他说今天就要'])

  await page.locator('.post-comments').first().getByText('热门').tap()
  await expect(page.locator('.comment').first()).toContainText('没有先拿过一半')
  await expect(added).toContainText(['他说今天就要'])
  await page.locator('.comment').last().scrollIntoViewIfNeeded()
  await expect(added).toContainText(['他说今天就要', '包工不包料'])
})

test('the same words to somebody else stay with their writer where they can’t be sent', async ({
  app,
  page,
}) => {
  await openComments(app)
  const answer = async (index: number) => {
    await area(page).getByText('回复', { exact: true }).nth(index).tap()
    await field(page).fill('谢谢')
    await send(page)
  }
  await answer(0)
  await expect(field(page)).toHaveCount(0)
  app.sandbox.faults = [{ path: 'postadd', broken: true }]
  await answer(1)
  await expect(page.getByText('网络繁忙')).toBeVisible()
  await expect(field(page)).toHaveValue('谢谢')
})

test('two quick taps pin a comment, and don’t take it back', async ({ app, page }) => {
  await app.signIn()
  await app.open('/packageA/post-page/post-page?id=13&comment=1')
  await area(page).locator('.comment__more').first().tap()
  app.sandbox.faults = [{ path: 'top_post', delay: 1000 }]
  await page.locator('.action-list').getByText('置顶评论').dblclick()
  await expect(area(page).locator('.comment').first().getByText('置顶', { exact: true })).toBeVisible()
  expect(app.asked('top_post')).toBe(1)
})
