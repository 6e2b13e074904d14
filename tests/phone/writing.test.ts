import { expect, test, type Phone } from './phone'

/** Opens screens above the present one, which stays. */
const openAbove = async (phone: Phone, url: string) => {
  await phone.uni.navigateTo({ url })
  await phone.settle()
}

test('changes that a link from outside interrupts wait for whoever made them', async ({ phone }) => {
  phone.signIn()
  await phone.open('/packageA/im/index')
  const words = phone.screen.locator('.intro__words textarea')
  await phone.turnTo('/packageB/publish/edit-intro')
  await words.fill('砌了四十年墙，刚退休')
  phone.brought = JSON.stringify({ pid: 10 })
  await expect(() => {
    phone.events.fire('pause')
    phone.events.fire('resume')
    expect(phone.brought).toBe('')
  }).toPass()
  await phone.reaches(/post-page.*id=10/)
  await phone.turnTo('/packageB/publish/edit-intro')
  await expect(words).toHaveValue('砌了四十年墙，刚退休')
})

test('what was changed and left by the phone’s key doesn’t look stored', async ({ phone }) => {
  test.slow()
  const { screen, sandbox } = phone
  phone.signIn()
  await phone.open('/packageA/im/index')

  await test.step('a problem of a questionnaire', async () => {
    const words = screen.locator('.problem-editor textarea').first()
    const url = '/packageB/publish/questionnaire/questionnaire-content?qid=5005'
    for (const change of ['不改了', undefined]) {
      await phone.turnTo(url)
      await screen.locator('.problem-list__one').first().tap()
      await screen.getByText('编辑', { exact: true }).tap()
      await expect(words).toHaveValue('你家外墙用了什么？')
      if (!change) continue
      await words.fill(change)
      phone.back()
      await phone.settle()
    }
  })
  await test.step('own answers', async () => {
    await phone.turnTo('/packageB/question/questionnaire?id=801')
    const problem = (index: number) => screen.locator('.problem').nth(index)
    const words = problem(2).locator('textarea')
    await problem(0).getByText('主体').tap()
    await problem(1).getByText('水电').tap()
    await words.fill('挖到了一块大石头')
    await problem(3).getByLabel('4分').tap()
    await screen.getByText('确认提交').tap()
    await phone.reaches(/question\/answer/)
    for (const change of ['不改了', undefined]) {
      await phone.turnTo('/packageB/question/questionnaire?id=801&edit=true')
      await expect(words).toHaveValue('挖到了一块大石头')
      if (!change) continue
      await words.fill(change)
      phone.back()
      await phone.settle()
    }
  })
  await test.step('a wish on a card', async () => {
    const [card] = sandbox.blessingCards
    Object.assign(card, { day: '2199-01-01' })
    card.blessings.push({ id: 999, uid: 1001, cover: '', content: '生日快乐' })
    const words = screen.locator('.plain-body textarea')
    for (const change of ['不改了', undefined]) {
      await phone.turnTo('/packageD/bless/collect?type=4&logId=1')
      await expect(words).toHaveValue('生日快乐')
      if (!change) continue
      await words.fill(change)
      phone.back()
      await phone.settle()
    }
  })
})

test('who leaves a comment on its way, comes back and sends it again has sent it once', async ({ phone }) => {
  test.slow()
  const { screen, sandbox } = phone
  phone.signIn()
  await phone.open('/packageA/im/index')
  const write = async () => {
    await openAbove(phone, '/packageA/post-page/post-page?id=40&comment=1')
    await screen.getByText('说说你的看法').tap()
  }
  const field = screen.locator('.reply-nav textarea')
  const send = () => screen.locator('.typing-row__send').tap()
  await write()
  await field.fill('青石板真好看')
  sandbox.faults = [{ path: 'postadd', delay: 15000, times: 1 }]
  await send()
  await expect(async () => {
    phone.back()
    await phone.settle()
    expect(phone.route).toBe('packageA/im/index')
  }).toPass()
  await write()
  await expect(field).toHaveValue('青石板真好看')
  await send()
  await expect(screen.locator('.comment', { hasText: '青石板真好看' }).first()).toBeVisible({
    timeout: 30000,
  })
  expect(phone.asked('com/postadd')).toBe(1)
})

test('a draft and a post that lie open twice go on in the first from what the second has published', async ({
  phone,
}) => {
  test.slow()
  const { screen, sandbox } = phone
  const publish = async () => {
    await screen.locator('.send-button').tap()
    await phone.reaches(/ucard|forum-detail/)
    await phone.rest()
  }
  phone.signIn()
  await phone.open('/packageA/im/index')

  await test.step('a draft', async () => {
    const field = screen.locator('.plain-body textarea')
    for (const words of ['第一次写', '第二次写']) {
      await openAbove(phone, '/packageB/draft/draft')
      await screen.locator('.draft__tabs').getByText('动态').tap()
      await screen.locator('.drafts-item').first().tap()
      await expect(field).not.toHaveValue('')
      await field.fill(words)
    }
    await publish()
    phone.back()
    await phone.reaches(/weibo/)
    await expect(field).toHaveValue('')
  })
  await test.step('a post', async () => {
    const field = screen.locator('.headline__title input')
    for (const words of ['第一次改', '第二次改']) {
      await openAbove(phone, '/packageA/post-page/post-page?id=11')
      await screen.locator('.header-bar__side').last().tap()
      await screen.getByText('编辑', { exact: true }).last().tap()
      await expect(field).not.toHaveValue('')
      await field.fill(words)
    }
    await publish()
    phone.back()
    await phone.reaches(/post-page/)
    phone.back()
    await phone.reaches(/publish\/publish/)
    await expect(field).toHaveValue('第二次改')
    expect(sandbox.posts.find(({ id }) => id === 11)?.title).toBe('第二次改')
  })
})

test('who has written for a while finds it after a crash', async ({ phone }) => {
  phone.signIn()
  await phone.open('/user/publish/weibo')
  const field = phone.screen.locator('.plain-body textarea')
  await field.fill('写了一小时')
  await expect.poll(() => phone.storage.get('unsent')).toContain('写了一小时')
  await phone.open('/user/publish/weibo', false)
  await expect(field).toHaveValue('写了一小时')

  const send = phone.screen.locator('.send-button')
  phone.sandbox.faults = [{ path: 'sendthread', lost: true, delay: 20000, times: 1 }]
  await send.tap()
  await expect.poll(() => phone.asked('sendthread')).toBe(1)
  await phone.open('/user/publish/weibo', false)
  await send.tap()
  await expect(phone.dialog).toContainText('内容可能已经发布')
})
