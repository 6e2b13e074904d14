import { expect, test } from './app'

const xiaoman = '13800000002'

test('somebody comments, and the author answers from the list', async ({ app, page }) => {
  test.slow()
  const writer = await app.another()
  await app.signIn(xiaoman)
  await app.open('/pages/message-page/index')
  const entry = page.locator('.entry-row').filter({ hasText: '评论' })
  await expect(entry).toContainText('暂无新消息')

  await writer.signIn()
  await writer.open('/packageA/post-page/post-page?id=40&comment=1')
  await writer.page.getByText('说说你的看法').tap()
  await writer.page.locator('.reply-nav textarea').fill('窗台再低十公分')
  await writer.page.locator('.typing-row__send').tap()
  await expect(writer.page.locator('.comment').filter({ hasText: '窗台再低十公分' }).first()).toBeVisible()

  await app.tab('我的').tap()
  await app.tab('消息').tap()
  await expect(entry).toContainText('窗台再低十公分')
  await expect(entry.locator('[aria-label=未读]')).toBeVisible()
  await entry.tap()
  const message = page.locator('.comment-message')
  await expect(message).toHaveCount(1)
  await message.getByText('回复', { exact: true }).tap()
  await expect(page.locator('.reply-nav textarea')).toBeVisible()
  await page.locator('.reply-nav textarea').fill('好，听您的')
  await page.locator('.typing-row__send').tap()
  await expect(page.locator('.reply-nav')).toHaveCount(0)

  await page.locator('.tab-strip').getByText('我发出的').tap()
  await expect(page.locator('.comment-message').filter({ hasText: '好，听您的' })).toBeVisible()
  await page.locator('.tab-strip').getByText('我收到的').tap()
  await message.filter({ visible: true }).locator('.post-quote').tap()
  const floor = page.locator('.comment').filter({ hasText: '窗台再低十公分' }).filter({ visible: true })
  await expect(floor.first()).toContainText('好，听您的')

  const told = writer.page.locator('.entry-row').filter({ hasText: '评论' })
  await writer.open('/pages/message-page/index')
  await expect(told).toContainText('好，听您的')
  expect(writer.troubles).toEqual([])
})

test('a tab begins below the bar, however far the other one was scrolled', async ({ app, page }) => {
  await app.signIn()
  await app.open('/user/message/comments')
  const message = page.locator('.comment-message').filter({ visible: true })
  await expect(message.first()).toBeVisible()
  await page.evaluate(() => scrollTo(0, 1000))
  await page.locator('.tab-strip').getByText('我发出的').tap()
  await expect(message.first()).toContainText('稻田边的老周')
  const bar = await page.locator('.screen-bar').boundingBox()
  const below = async () => ((await message.first().boundingBox())?.y ?? NaN) - (bar?.height ?? NaN)
  await expect.poll(below).toBeCloseTo(0, -1)
})

test('a tab that was empty asks again when somebody comes back to it', async ({ app, page }) => {
  await app.signIn()
  app.sandbox.faults = [{ path: 'messagecomment', envelope: { code: 200, msg: 'ok', data: [] }, times: 1 }]
  await app.open('/user/message/comments')
  await expect(page.getByText('没有收到相关的消息')).toBeVisible()
  await page.locator('.tab-strip').getByText('我发出的').tap()
  await page.locator('.tab-strip').getByText('我收到的').tap()
  await expect(page.getByText('三个动作，看出瓦工是真师傅还是假师傅').first()).toBeVisible()
})

test('announcements that are switched off are asked for once', async ({ app, page }) => {
  await app.signIn()
  const { open_list = [] } = app.sandbox.config
  app.sandbox.config.open_list = open_list.filter((feature) => feature !== 'message')
  const data = Array.from({ length: 10 }, (_, tid) => ({ tid, title: '公告', create_time: '刚刚' }))
  app.sandbox.faults = [{ path: 'messagenew', envelope: { code: 200, msg: 'ok', data } }]
  await app.open('/user/message/push-message')
  await expect(page.getByText('没有更多了')).toBeVisible()
  expect(app.asked('messagenew')).toBe(1)
})

test('members have faces of their own, whatever size the back-end sends', async ({ app, page }) => {
  await app.signIn()
  const anybody = app.sandbox.config.default_avatar ?? ''
  for (const [path, faces] of [
    ['/packageA/ucard/ucard?id=1005', '.card-facts__line .drel-user-avatar img'],
    ['/user/message/at-my', '.at-post .drel-user-avatar img'],
  ]) {
    await app.open(path)
    const face = page.locator(faces).first()
    await expect(face).toHaveAttribute('src', /avatar/)
    await expect(face).not.toHaveAttribute('src', new RegExp(anybody.split('-128')[0]))
  }
})

test('mentions read as text, and their likes count as the back-end says', async ({ app, page }) => {
  await app.signIn()
  await app.open('/user/message/at-my')
  const question = page.locator('.mention', { hasText: '平房装地暖' })
  const like = question.locator('.foot__button').last()
  await expect(like).toContainText('64')
  await like.tap()
  await expect(like).toContainText('65')
  // Others have liked it, too, and another phone has taken this like back: it isn't given anew.
  const post = app.sandbox.posts.find(({ title }) => title.includes('平房装地暖'))
  if (post) post.support_count = 71
  const data = { info: '点赞成功', support_count: 71 }
  app.sandbox.faults = [{ path: 'dosupport', envelope: { code: 200, msg: 'ok', data }, times: 1 }]
  await page.waitForTimeout(400) // a second quick tap takes nothing back
  await like.tap()
  await expect(like).toContainText('70')
  await expect(question.locator('.foot__count--on')).toHaveCount(0)
  app.sandbox.faults = [{ path: 'dosupport', lost: true, times: 1 }]
  await page.waitForTimeout(400)
  await like.tap()
  await expect(like).toContainText('71')

  const comments = [...app.sandbox.comments.values()].flat()
  for (const comment of comments) comment.content = `<p>3&nbsp;层 &amp; 240</p>`
  await app.open('/user/message/at-my')
  await expect(page.locator('.at-post__body').first()).toHaveText(/^3\s层 & 240$/)
})

test('a comment that its writer deletes in the post leaves the messages below', async ({ app, page }) => {
  await app.signIn(xiaoman)
  await app.open('/user/message/comments')
  await page.locator('.tab-strip').getByText('我发出的').tap()
  const newest = page.locator('.comment-message').filter({ visible: true }).first()
  const deleted = await newest.innerText()
  await newest.locator('.post-quote').tap()
  await page.locator('.post-comments').last().locator('.comment__more').first().tap()
  await page.locator('.action-list').getByText('删除').tap()
  app.sandbox.faults = [{ path: 'deletecompost', lost: true, times: 1 }]
  await page.getByText('确定', { exact: true }).tap()
  await expect(page.getByText('删除成功')).toBeVisible()
  await page.goBack()
  await expect(newest).toBeVisible()
  await expect.poll(() => newest.innerText()).not.toBe(deleted)
})

test('an invitation waits until its answer has arrived; then everything is read', async ({ app, page }) => {
  await app.signIn()
  await app.open('/user/message/sys-news')
  app.sandbox.faults = [{ path: 'setinvite', broken: true, times: 1 }]
  await page.getByText('同意', { exact: true }).tap()
  await expect(page.getByText('网络繁忙')).toBeVisible()
  app.sandbox.faults = [{ path: 'setinvite', lost: true, times: 1 }]
  await page.getByText('同意', { exact: true }).tap()
  await expect(page.getByText('已同意', { exact: true })).toHaveCount(2)
  await expect(page.getByText('同意', { exact: true })).toHaveCount(0)

  await app.open('/pages/message-page/index')
  const unread = page.locator('[aria-label=未读]')
  await expect(unread).not.toHaveCount(0)
  await page.locator('[aria-label=全部已读]').tap()
  await page.getByText('确定', { exact: true }).tap()
  await expect(unread).toHaveCount(0)
})

test('a push is made, changed and deleted', async ({ app, page }) => {
  await app.signIn()
  await app.open('/user/webhook/list')
  await page.getByText('添加', { exact: true }).tap()
  await page.locator('input').first().fill('灶台群')
  await page.getByText('版块更新消息').tap()
  await page.locator('.target__tile').filter({ hasText: '工地手艺' }).tap()
  await page.goBack()
  await expect(page.locator('.targets__target')).toContainText('工地手艺')
  await page.getByText('保存', { exact: true }).tap()

  const row = page.locator('.pushes__row').filter({ hasText: '灶台群' })
  await row.tap()
  await expect(page.locator('.targets__target')).toHaveCount(1)
  await page.locator('.targets__target').tap()
  await page.getByText('保存', { exact: true }).tap()
  await expect.poll(() => app.sandbox.pushes[0]).toMatchObject({ name: '灶台群', fid: '' })
  await row.locator('[aria-label=删除]').tap()
  await page.getByText('确定', { exact: true }).tap()
  await expect(row).toHaveCount(0)

  await page.locator('.pushes__row').first().tap()
  await expect(page.locator('.targets__target')).not.toHaveCount(0)
  await page.goBack()
  await page.getByText('添加', { exact: true }).tap()
  await expect(page.locator('.push')).toBeVisible()
  await expect(page.locator('.targets__target')).toHaveCount(0)
})

test('who is followed on their card is followed in the list of followers', async ({ app, page }) => {
  await app.signIn()
  await app.open('/user/message/new-follow')
  const follower = page.locator('.follower').filter({ hasText: '老井新水' })
  await expect(follower).toContainText('回粉')
  await follower.locator('.drel-user').tap({ position: { x: 60, y: 12 } })
  await page.locator('[class*=follow-button]').filter({ hasText: '关注', visible: true }).first().tap()
  await expect(page.getByText('关注成功')).toBeVisible()
  await page.goBack()
  await expect(follower).toContainText('已关注')
})

test('messages slide in, also when the settings come late', async ({ app }) => {
  await app.signIn()
  app.sandbox.faults = [{ path: 'get_common_config', broken: true, times: 1 }]
  await app.open()
  await expect.poll(() => app.asked('popuplist')).toBeGreaterThan(0)
})
