import { expect, test, type App, type Page } from './app'
import { back, plainText, richText as text, send, sent, signInAgain, title } from './writing'

const brick = (color: string) => ({
  name: `${color}.svg`,
  mimeType: 'image/svg+xml',
  buffer: Buffer.from(
    `<svg xmlns="http://www.w3.org/2000/svg" width="40" height="30"><rect fill="${color}"/></svg>`,
  ),
})
const choosePictures = (app: App, ...colors: string[]) =>
  app.choose(app.page.locator('[aria-label=图片]'), ...colors.map(brick))

test('a member taps "+", writes a post, and finds it among the posts', async ({ app, page }) => {
  test.slow() // it passes through five screens
  await app.signIn()
  await app.open()
  await page.locator('.home__add').tap()
  await page.getByText('帖子', { exact: true }).tap()
  await title(page).fill('盖房之前，先看砖')
  await text(page).fill('掰开看，湿进去一指节。')

  await test.step('with formats, settings and a larger editor', async () => {
    await page.locator('[aria-label=样式]').tap()
    await page.locator('[aria-label=bold]').tap()
    await text(page).press('End')
    await page.locator('[aria-label=全屏编辑]').tap()
    await expect(text(page)).toHaveText('掰开看，湿进去一指节。')
    // Anywhere below the text.
    await text(page).tap({ position: { x: 300, y: 600 } })
    await text(page).pressSequentially('记住了。')
    await back(page)
    await expect(text(page)).toContainText('记住了。')
    await page.getByText('更多设置').tap()
    await page.locator('.set-row', { hasText: '匿名发布' }).locator('uni-switch').tap()
    await expect(
      page.locator('.set-row', { hasText: '允许匿名评论' }).locator('.uni-switch-input-checked'),
    ).toBeVisible()
    await back(page)
  })

  await expect(send(page)).toBeVisible()
  await send(page).dblclick()
  await expect(page.getByText('发布成功')).toBeVisible()
  await expect(page.locator('.kind-feed__post').first()).toContainText('先看砖')
  expect(sent(app)).toHaveLength(1)
  const [post] = app.sandbox.posts
  expect(post).toMatchObject({ title: '盖房之前，先看砖', author_uid: 1001 })
  expect(post.content).toMatch(/^<p>掰开看，湿进去一指节。(<strong>)?记住了。/)

  await app.open(`/packageA/post-page/post-page?id=${post.id}`)
  await expect(page.locator('.post-title')).toContainText('先看砖')
  await expect(page.getByText('匿名的').first()).toBeVisible()
  await expect(page.getByText('稻田边的老周')).toHaveCount(0)
})

test('a text stays until the back-end has it', async ({ app, page }) => {
  test.slow() // it is left and found again in many ways
  await app.signIn()
  await app.open('/user/publish/weibo')
  const field = plainText(page)
  const begin = async () => {
    await page.locator('.home__add').tap()
    await page.getByText('动态', { exact: true }).last().tap()
  }
  await field.fill('下雨，代开#天气#发票')
  await expect(field).toHaveValue('下雨，代开发票')

  await test.step('refused by the audit', async () => {
    await send(page).tap()
    await page.getByText('取消', { exact: true }).filter({ visible: true }).tap()
    await expect(field).toHaveValue('下雨，代开发票')
  })
  await test.step('answered by nobody', async () => {
    await field.fill('下雨，挖不了')
    app.sandbox.faults = [{ path: 'sendthread', broken: true }]
    await send(page).tap()
    await expect(page.getByText('网络繁忙')).toBeVisible()
    await expect(field).toHaveValue('下雨，挖不了')
  })
  await test.step('not signed in any more', async () => {
    app.sandbox.faults = []
    app.sandbox.sessions.clear()
    await send(page).tap()
    await page.getByText('再发一次', { exact: true }).tap()
    await signInAgain(page)
    await expect(field).toHaveValue('下雨，挖不了')
  })
  await test.step('left with the phone’s own key', async () => {
    await page.locator('.chip-row__chip').first().tap()
    await expect(page.locator('.chosen-chip').first()).toContainText('建房日记')
    await page.goBack()
    await begin()
    await expect(field).toHaveValue('下雨，挖不了')
    await expect(page.locator('.chosen-chip').first()).toContainText('建房日记')
  })
  await test.step('kept, and written on before that is answered', async () => {
    app.sandbox.faults = [{ path: 'sendthread', delay: 3000 }]
    await page.getByText('草稿箱').last().tap()
    await page.getByText('保存当前内容到草稿箱').tap()
    await field.fill('下雨，挖不了，喝茶')
    await expect(page.getByText('保存草稿成功')).toBeVisible()
    await back(page)
    await page.getByText('取消', { exact: true }).filter({ visible: true }).tap()
    await page.goBack()
    await page.locator('.home__add').tap()
    await page
      .getByText(/^草稿箱/)
      .last()
      .tap()
    await page.locator('.drafts__head').getByText('动态').tap()
    await page.locator('.drafts-item', { hasText: '下雨' }).tap()
    await expect(field).toHaveValue('下雨，挖不了，喝茶')
  })
  await test.step('left while it is on its way', async () => {
    app.sandbox.faults = [{ path: 'sendthread', delay: 2000 }]
    await send(page).tap()
    await back(page)
    await begin()
    await expect(field).toHaveValue('')
    expect(app.sandbox.posts[0].content).toBe('下雨，挖不了，喝茶')
  })
})

test('what isn’t finished waits in the draft box, and is published from there', async ({ app, page }) => {
  test.slow()
  await app.signIn()
  await app.open()
  await page.locator('.home__add').tap()
  await page.getByText('帖子', { exact: true }).tap()
  await title(page).fill('地窖要不要通风')
  await text(page).fill('先问问老秦。')
  await page.locator('.chip-row__chip').first().tap()
  await expect(page.locator('.chosen-chip')).toHaveCount(1)
  await back(page)
  await page.getByText('保存', { exact: true }).tap()
  await expect(page.getByText('保存草稿成功')).toBeVisible()
  await expect(page.locator('.home__add')).toBeVisible()
  const [draft] = app.sandbox.drafts
  expect(draft).toMatchObject({ title: '地窖要不要通风', content: '<p>先问问老秦。</p>' })

  await page.locator('.home__add').tap()
  await page.getByText('帖子', { exact: true }).tap()
  await expect(title(page)).toHaveValue('')
  await page.getByText('草稿箱').last().tap()
  await page.getByText('地窖要不要通风').tap()
  await expect(title(page)).toHaveValue('地窖要不要通风')
  await expect(page.locator('.chosen-chip')).toHaveCount(1)
  await send(page).tap()
  await expect(page.getByText('发布成功')).toBeVisible()
  expect(app.sandbox.posts[0]).toMatchObject({ title: '地窖要不要通风', fid: draft.fid })
  expect(app.sandbox.drafts).not.toContain(draft)
  expect(sent(app)[1]).toMatchObject({ draft: '2', draft_id: draft.id })
})

test('a text whose draft was deleted meanwhile is kept anew', async ({ app, page }) => {
  await app.signIn()
  await app.open('/packageB/draft/draft')
  await page.locator('.draft__tabs').getByText('动态').tap()
  await page.locator('.drafts-item').first().tap()
  await expect(plainText(page)).not.toHaveValue('')
  const text = await plainText(page).inputValue()
  await page.getByText('草稿箱').last().tap()
  await page.locator('.drafts .drafts-item__more').first().tap()
  await page.getByText('删除草稿').tap()
  await expect(page.locator('.drafts-item').first()).not.toContainText(text)
  await page.locator('.drafts__close').tap()
  await back(page)
  await page.getByText('保存', { exact: true }).tap()
  await expect(page.getByText('保存草稿成功')).toBeVisible()
  expect(sent(app)).toMatchObject([{ draft: 1, draft_id: 0, content: text }])
})

test('a text is cut nowhere: neither by a limit that changes nor where there is none', async ({
  app,
  page,
}) => {
  const { config } = app.sandbox
  config.open_list = config.open_list?.filter((feature) => feature !== 'move_rich_text')
  await app.signIn()
  await app.open()
  const begin = async () => {
    await page.locator('.home__add').tap()
    await page.getByText('帖子', { exact: true }).tap()
  }
  const long = '长'.repeat(260)
  await begin()
  await plainText(page).fill(long)
  await expect(page.locator('.composer-text__count')).toContainText('260')
  await page.goBack()
  config.forum_content_limit = 0
  await begin()
  await expect(page.locator('.composer-text')).toBeVisible()
  await expect(page.locator('.composer-text__count')).toHaveCount(0)
  await expect(plainText(page)).toHaveValue(long)

  await page.locator('[aria-label=全屏编辑]').tap()
  await expect(plainText(page).last()).toHaveValue(long)
  await plainText(page).last().press('End')
  await plainText(page).last().pressSequentially('更长')
  await back(page)
  await expect(plainText(page)).toHaveValue(`${long}更长`)
})

const edit = async (page: Page) => {
  await page.locator('.header-bar__side').last().tap()
  await page.getByText('编辑', { exact: true }).last().tap()
}

test('a published text keeps its looks, and pictures go to its end', async ({ app, page }) => {
  const post = app.sandbox.posts.find(({ id }) => id === 11)
  Object.assign(post ?? {}, {
    content:
      '<section style="color:red">先看<a href="https://a.test">砖</a>，<small>再</small>看瓦</section>' +
      '<ul><li>掰开<ul><li>看断面</li></ul></li></ul>预算<3万\n最后看梁',
  })
  await app.signIn()
  await app.open('/packageA/post-page/post-page?id=11')
  await edit(page)
  const add = async (color: string, count: number) => {
    await expect(text(page)).toContainText('最后看梁')
    await choosePictures(app, color)
    await expect(text(page).locator('img')).toHaveCount(count)
    await expect(text(page).locator('img').last()).toBeInViewport()
  }
  await add('red', 1)
  await page.locator('[aria-label=全屏编辑]').tap()
  await add('green', 2)
  await back(page)
  await add('blue', 3)

  await page.getByText('重新发布').tap()
  await app.reaches(/forum-detail/)
  const red = (words: string) => `<span style="color: red;">${words}</span>`
  expect(post?.content.replace(/<a [^>]*>/g, '<a>').replace(/<img [^>]*\/(\d)"[^>]*>/g, '{$1}')).toBe(
    `<p>${red('先看')}<a>砖</a>${red('，再看瓦')}</p><ul><li>掰开<ul><li>看断面</li></ul></li></ul>` +
      '<p>预算&lt;3万</p><p>最后看梁{1}</p><p>{2}</p><p>{3}</p><p><br></p>',
  )
})

test('what was published can be changed', async ({ app, page }) => {
  await app.signIn()
  await app.open('/packageA/post-page/post-page?id=11')
  const post = app.sandbox.posts.find(({ id }) => id === 11)
  const content = post?.content
  await edit(page)
  await expect(title(page)).toHaveValue('三个动作，看出瓦工是真师傅还是假师傅')
  await expect(text(page).locator('img').first()).toBeVisible()
  await title(page).fill('三个动作，看出真师傅')

  // Whoever doesn't wait for the answer, which is a refusal, goes on from there.
  app.sandbox.faults = [
    { path: 'sendthread', delay: 3000, times: 1, envelope: { msg: 'error', data: { info: '请稍后再试' } } },
  ]
  await page.getByText('重新发布').tap()
  await page.goBack()
  await edit(page)
  await expect(title(page)).toHaveValue('三个动作，看出真师傅')
  await page.getByText('重新发布').tap()
  await app.reaches(/forum-detail/)
  await page.goBack()
  await expect(page.getByText('三个动作，看出真师傅', { exact: true })).toBeVisible()
  expect(post).toMatchObject({ title: '三个动作，看出真师傅', fid: 5, topic: ['避坑指南'] })
  expect(post?.content.replace(/http:\/\/[^/]+/g, '')).toBe(content)
  expect(post?.column_id).toHaveLength(1)
})

test('changes of a post wait for its author, and leave alone what moderators do meanwhile', async ({
  app,
  page,
}) => {
  const post = app.sandbox.posts.find(({ id }) => id === 11)
  if (!post) throw new Error('no post')
  const edit = async () => {
    await page.locator('.header-bar__side').last().tap()
    await page.getByText('编辑', { exact: true }).last().tap()
  }
  await app.signIn()
  await app.open('/packageA/post-page/post-page?id=11')
  await edit()
  await title(page).fill('三个动作')
  await page.goBack()
  await edit()
  await expect(title(page)).toHaveValue('三个动作')
  Object.assign(post, { fid: 1, class_id: '', is_close_comment: 0 })
  await page.getByText('重新发布').tap()
  await app.reaches(/forum-detail/)
  expect(post).toMatchObject({ title: '三个动作', fid: 1, is_close_comment: 0 })

  await app.open('/packageA/post-page/post-page?id=11')
  await edit()
  await title(page).fill('四个动作')
  await page.goBack()
  Object.assign(post, { title: '五个动作' })
  await edit()
  await expect(title(page)).toHaveValue('五个动作')
})

test('changes of a post are kept as one draft, which goes once they are out', async ({ app, page }) => {
  await app.signIn()
  await app.open('/packageA/post-page/post-page?id=11')
  await edit(page)
  const { length } = app.sandbox.drafts
  for (const words of ['三个动作', '四个动作']) {
    await title(page).fill(words)
    await page.getByText('草稿箱').last().tap()
    await page.getByText('保存当前内容到草稿箱').tap()
    await expect.poll(() => app.sandbox.drafts[0].title).toBe(words)
    await page.waitForTimeout(1500) // the next toast is another one
  }
  expect(app.sandbox.drafts).toHaveLength(length + 1)
  await page.getByText('重新发布').tap()
  await app.reaches(/forum-detail/)
  expect(app.sandbox.posts.find(({ id }) => id === 11)?.title).toBe('四个动作')
  expect(app.sandbox.drafts).toHaveLength(length)
})

test('what is being written outlives the app', async ({ app, page }) => {
  await app.signIn()
  await app.open('/user/publish/weibo')
  await plainText(page).fill('写了一小时')
  await page.locator('.chip-row__chip').first().tap()
  await expect(page.locator('.chosen-chip').first()).toContainText('建房日记')
  await app.open('/user/publish/weibo')
  await expect(plainText(page)).toHaveValue('写了一小时')
  await expect(page.locator('.chosen-chip').first()).toContainText('建房日记')
  await send(page).tap()
  await expect(page.getByText('发布成功')).toBeVisible()
  await app.open('/user/publish/weibo')
  await expect(plainText(page)).toHaveValue('')
})

/** The same text in two composers, with the way to a forum between them. */
async function writeInTwo(app: App, page: Page) {
  await app.signIn('13800000002')
  await app.open('/user/publish/weibo')
  await plainText(page).fill('只写过一次')
  await page.getByText('选择版块').tap()
  await page.getByText('前往加入').tap()
  await page.getByText('建房日记').first().tap()
  await page.locator('.follow-button').last().tap()
  await page.locator('.publish-button').last().tap()
  await page.locator('.publish__word').getByText('动态').filter({ visible: true }).last().tap()
  await app.reaches(/weibo.*fid=1/)
  await expect(plainText(page)).toHaveValue('只写过一次')
}
async function goBackToFirst(app: App, page: Page) {
  for (const below of [/classify-first/, /select-third/, /weibo/]) {
    await page.goBack()
    await app.reaches(below)
  }
}

test('who gives up in a second composer finds the text in the first', async ({ app, page }) => {
  await writeInTwo(app, page)
  await back(page)
  await page.getByText('不保存', { exact: true }).filter({ visible: true }).tap()
  await app.reaches(/forum-detail/)
  await goBackToFirst(app, page)
  await expect(plainText(page)).toHaveValue('只写过一次')
})

test('what was published in a second composer is gone from the first', async ({ app, page }) => {
  test.slow()
  await writeInTwo(app, page)
  await send(page).tap()
  await app.reaches(/forum-detail/)
  await page.goBack()
  await expect(page.locator('.publish-button')).toHaveCount(1)
  await goBackToFirst(app, page)
  await expect(plainText(page)).toHaveValue('')
  await plainText(page).fill('再写一次')
  await send(page).tap()
  await expect(page.getByText('发布成功')).toBeVisible()
  expect(sent(app).map(({ content }) => content)).toEqual(['只写过一次', '再写一次'])
})

test('nobody writes on in the first what the second one is about to publish', async ({ app, page }) => {
  test.slow()
  await writeInTwo(app, page)
  app.sandbox.faults = [{ path: 'sendthread', delay: 6000, times: 1 }]
  await send(page).tap()
  await back(page)
  await app.reaches(/forum-detail/)
  await goBackToFirst(app, page)
  // There is nothing left to keep then.
  await page.getByText('草稿箱').last().tap()
  await page.getByText('保存当前内容到草稿箱').tap()
  await expect(plainText(page)).toHaveValue('')
  await plainText(page).fill('再写一次')
  await send(page).tap()
  await expect.poll(() => sent(app).map(({ content }) => content)).toEqual(['只写过一次', '再写一次'])
})

test('a short post goes out with its pictures, in the order shown, and with its topic', async ({
  app,
  page,
}) => {
  await app.signIn()
  await app.open('/user/publish/weibo')
  await plainText(page).fill('三块砖#看砖#，哪块好？')
  await choosePictures(app, 'red', 'green', 'blue')
  await expect(page.locator('.picture-grid__picture')).toHaveCount(3)
  await expect.poll(() => app.sandbox.uploads.length).toBe(3)
  await page.locator('[aria-label=删除图片]').first().tap()
  await page.getByText('确定', { exact: true }).tap()
  await expect(page.locator('.picture-grid__picture')).toHaveCount(2)
  await send(page).tap()
  await expect(page.getByText('发布成功')).toBeVisible()
  const [post] = app.sandbox.posts
  expect(post).toMatchObject({ content: '三块砖，哪块好？', topic: ['看砖'], is_weibo: 1 })
  expect(post.image.map(({ image }) => image.split('/').pop())).toEqual(['2', '3'])
})

test('one tap publishes, also while the emoji lie open', async ({ app, page }) => {
  await app.signIn()
  await app.open('/user/publish/weibo')
  await plainText(page).fill('砌完了')
  await page.locator('[aria-label=表情]').tap()
  await page.locator('.emoji-sheet uni-image').nth(1).tap()
  await expect(plainText(page)).toHaveValue(/砌完了\[/)
  await send(page).tap()
  await expect.poll(() => sent(app)).toHaveLength(1)
})

test('a short post that was left half-way keeps its price, and pictures that were on their way', async ({
  app,
  page,
}) => {
  test.slow()
  await app.signIn()
  await app.open()
  const write = async () => {
    await page.locator('.home__add').tap()
    await page.getByText('动态', { exact: true }).last().tap()
  }
  const row = (name: string) => page.locator('.set-row', { hasText: name }).last()
  await write()
  await plainText(page).fill('两块砖')

  await test.step('with a price', async () => {
    await page.getByText('更多设置').tap()
    await row('付费设置').tap()
    await page.locator('.paid uni-switch').first().tap()
    await row('图片付费').locator('uni-switch').tap()
    const amount = page.locator('.paid__number input')
    await amount.fill('')
    await amount.pressSequentially('5')
    await expect(amount).toHaveValue('5')
    await page.getByText('确定', { exact: true }).tap()
    await expect(row('付费设置')).toContainText('5 ')
  })
  await test.step('which is looked at once more, and agreed to', async () => {
    await row('付费设置').tap()
    await expect(page.locator('.paid__number input')).toHaveValue('5')
    await page.getByText('确定', { exact: true }).tap()
    await expect(row('付费设置')).toContainText('5 ')
    await back(page)
  })
  await test.step('left by the phone’s own key', async () => {
    app.sandbox.faults = [{ path: 'uploadpicture', delay: 5000 }]
    await choosePictures(app, 'red', 'green')
    await expect(page.locator('.picture-grid__picture')).toHaveCount(2)
    await page.goBack()
    app.sandbox.faults = []
    await write()
  })
  await page.getByText('更多设置').tap()
  await row('付费设置').tap()
  await expect(page.locator('.paid uni-switch').first().locator('.uni-switch-input-checked')).toBeVisible()
  await page.getByText('确定', { exact: true }).tap()
  await back(page)
  await send(page).tap()
  await expect(page.getByText('发布成功')).toBeVisible()
  const [post] = app.sandbox.posts
  const names = post.image.map(({ image }) => app.sandbox.uploads[Number(image.split('/').pop()) - 1]?.name)
  expect(names).toEqual(['red.svg', 'green.svg'])
  expect(post.pay_set).toMatchObject({ picture_pay: 1, pay_amount: '5' })
})

test('a short post tells those whom it mentions, and is for its author’s eyes alone where that was chosen', async ({
  app,
  page,
}) => {
  const [draft] = app.sandbox.drafts.filter(({ is_weibo }) => is_weibo)
  draft.look_jurisdiction = 2
  await app.signIn()
  await app.open('/packageB/draft/draft')
  await page.locator('.draft__tabs').getByText('动态').tap()
  await page.locator('.drafts-item').first().tap()
  await page.locator('[aria-label=提醒谁看]').tap()
  await page.locator('.person-row').first().tap()
  await page.locator('.person-row').nth(1).tap()
  await page.getByText('确定', { exact: true }).tap()
  await expect(page.locator('.chosen-people__chip')).toHaveCount(2)
  await test.step('it never had a price, and needs none', async () => {
    await page.getByText('更多设置').tap()
    await page.locator('.set-row', { hasText: '付费设置' }).tap()
    await page.getByText('确定', { exact: true }).last().tap()
    await expect(page.locator('.paid')).toHaveCount(0)
    await back(page)
  })
  await send(page).tap()
  await expect(page.getByText('发布成功')).toBeVisible()
  const [{ id, at_attention_user }] = app.sandbox.posts
  expect(at_attention_user).toHaveLength(2)

  await app.signIn('13800000002')
  await app.open(`/packageA/post-page/post-page?id=${id}`)
  await expect(page.getByText('暂无该页面访问权限')).toBeVisible()
})

test('a post and a draft that are opened anew while they are on their way go on from what has gone out', async ({
  app,
  page,
}) => {
  test.slow()
  await app.signIn()
  await test.step('a post', async () => {
    await app.open('/packageA/post-page/post-page?id=11')
    const edit = async () => {
      await page.locator('.header-bar__side').last().tap()
      await page.getByText('编辑', { exact: true }).last().tap()
    }
    await edit()
    await title(page).fill('三个动作，看出真师傅')
    app.sandbox.faults = [{ path: 'sendthread', delay: 4000, times: 1 }]
    await page.getByText('重新发布').tap()
    await back(page)
    await edit()
    await expect(title(page)).toHaveValue('三个动作，看出真师傅')
  })
  await test.step('a draft', async () => {
    await app.open()
    const openDraft = async () => {
      await page.locator('.home__add').tap()
      await page
        .getByText(/^草稿箱/)
        .last()
        .tap()
      await page.locator('.drafts__head').getByText('动态').tap()
      await page.locator('.drafts-item').first().tap()
    }
    await openDraft()
    await expect(plainText(page)).not.toHaveValue('')
    await plainText(page).fill('又写了一小时')
    app.sandbox.faults = [{ path: 'sendthread', delay: 6000, times: 1 }]
    await page.getByText('草稿箱').last().tap()
    await page.getByText('保存当前内容到草稿箱').tap()
    await page.goBack()
    await openDraft()
    await expect(plainText(page)).toHaveValue('又写了一小时')
    // Published meanwhile, it is no draft any more.
    app.sandbox.faults = [{ path: 'sendthread', delay: 6000, times: 1 }]
    await send(page).tap()
    await page.goBack()
    await openDraft()
    await app.reaches(/weibo/)
    await expect(app.toast.getByText('发布成功')).toBeVisible()
    await app.reaches(/pages\/index/)
  })
})

test('what is begun while the last text is still on its way is nobody else’s', async ({ app, page }) => {
  test.slow()
  await app.signIn()
  await app.open()
  const begin = async () => {
    await page.locator('.home__add').tap()
    await page.getByText('动态', { exact: true }).last().tap()
  }
  await begin()
  await plainText(page).fill('第一篇')
  await page.getByText('草稿箱').last().tap()
  await expect(page.locator('.drafts-item').first()).toBeVisible()
  // Which draft it has become is known late, and nothing is published before.
  app.sandbox.faults = [{ path: 'getdraftlist', delay: 8000, times: 1 }]
  await page.getByText('保存当前内容到草稿箱').tap()
  await expect(page.getByText('保存草稿成功')).toBeVisible()
  await send(page).tap()
  await back(page)
  await begin()
  await plainText(page).fill('第二篇')
  const published = () => sent(app).flatMap(({ content, draft }) => (Number(draft) === 1 ? [] : content))
  await expect.poll(published).toEqual(['第一篇'])
  await page.waitForTimeout(2000) // its composer, which is gone, would say so now
  await send(page).tap()
  await expect.poll(published).toEqual(['第一篇', '第二篇'])
})
