import { expect, test, type App, type Page } from './app'
import { addPicture, block, line, pick, submit, text } from './form'
import { signInAgain } from './writing'

const signUpsFor = (app: App, id: number, uid: number) =>
  app.sandbox.signUps.filter((one) => one.activity === id && one.uid === uid)
const signUpButton = (page: Page) => page.locator('.sign-up-bar__button:visible')

test('a newcomer reads about an activity, tells its organiser all there is to ask, and takes part once', async ({
  app,
  page,
}) => {
  test.slow()
  await app.signIn('13800000002')
  await app.open('/packageC/activity/detail?id=701')
  await expect(page.locator('.activity-head')).toContainText('已报名 23 人 / 限 30 人')

  // The comments stay where they were, and are asked for once.
  const tabs = page.locator('.comment-tab')
  await tabs.getByText('评论').tap()
  await page.getByText('发表评论').tap()
  await page.locator('.typing-row textarea').fill('要自己带瓦刀吗？')
  await page.getByText('发送', { exact: true }).tap()
  await expect(page.locator('.drel-comment')).toContainText('要自己带瓦刀吗？')
  await page.locator('.comment__reply').first().tap()
  await page.locator('.typing-row textarea').fill('找到一把旧的。')
  await page.getByText('发送', { exact: true }).tap()
  await expect(page.locator('.drel-comment')).toContainText('找到一把旧的。')
  const asked = app.asked('threadreply')
  await tabs.getByText('已报名').tap()
  await expect(page.locator('.post-comments__faces .drel-user-avatar')).toHaveCount(23)
  await tabs.getByText('评论').tap()
  await expect(page.locator('.drel-comment')).toBeVisible()
  expect(app.asked('threadreply')).toBe(asked)

  await signUpButton(page).tap()
  await line(page, '姓名').fill('小满')
  await line(page, '手机号码').fill('12800000002')
  await submit(page).tap()
  await expect(page.getByText('手机号码输入不正确')).toBeVisible()
  await line(page, '手机号码').fill('13800000002')
  await submit(page).tap()
  await expect(page.getByText('砌过墙吗为必填项')).toBeVisible()

  await line(page, '电子邮箱').fill('man@example.com')
  await line(page, '年龄').fill('26')
  await line(page, '身高').fill('1.68')
  await pick(page, '砌过墙吗')
  await block(page, '自带工具').getByText('卷尺').tap()
  await block(page, '自带工具').getByText('手套').tap()
  await pick(page, '从哪里来')
  await pick(page, '出生日期')
  await pick(page, '预计到达')
  await addPicture(app, '想砌的墙')
  await text(page, '想对老周说的话').fill('不吃辣。')

  // The answer gets lost after the back-end has written the sign-up down; the form's own doesn't.
  const form = { path: 'event/enroll_event' }
  app.sandbox.faults = [form, { path: 'event/enroll', lost: true, times: 1 }]
  await submit(page).dblclick()
  await expect(page.getByText(/网络繁忙/)).toBeVisible()
  await expect(text(page, '想对老周说的话')).toHaveValue('不吃辣。')
  await submit(page).tap()
  await expect(page.getByText('报名成功')).toBeVisible()
  expect(signUpsFor(app, 701, 1002)).toMatchObject([
    {
      paid: true,
      values: {
        ...{ name: '小满', phone: '13800000002', mail: 'man@example.com', age: '26', height: '1.68' },
        ...{ skill: '没碰过砖', bring: '手套|卷尺', home: '北京市市辖区东城区', note: '不吃辣。' },
        birth: expect.stringMatching(/^\d{4}-\d\d-\d\d$/),
        arrive: expect.stringMatching(/^\d{4}-\d\d-\d\d \d\d:\d\d$/),
        photo: expect.stringMatching(/./),
      },
    },
  ])
  expect(app.sandbox.asked.filter(({ path }) => path.endsWith('event/enroll'))).toHaveLength(1)

  await page.getByText('查看报名凭证').tap()
  await expect(page.getByText(signUpsFor(app, 701, 1002)[0].code)).toBeVisible()
  await app.arrow.tap()
  await expect(page.getByText('报名成功')).toBeVisible()
  await app.arrow.tap()
  await expect(signUpButton(page)).toHaveText('已报名')
})

test('a paid sign-up that was given up at the cashier is tried again with all that was filled in', async ({
  app,
  page,
}) => {
  test.slow()
  const { wallet } = app.sandbox.members[0]
  await app.signIn()
  await app.open('/packageC/activity/detail?id=702')
  await signUpButton(page).tap()
  await line(page, '姓名').fill('周建国')
  await line(page, '手机号码').fill('13800000001')
  const price = page.locator('.fee-box__price')
  await expect(price).toHaveText('￥10.9')
  await page.locator('.fee-box uni-switch').tap()
  await expect(price).toHaveText('￥19.9')
  await page.locator('.fee-box uni-switch').tap()

  // The sign-in has run out meanwhile.
  app.sandbox.sessions.clear()
  await submit(page).tap()
  await signInAgain(page)
  await expect(line(page, '姓名')).toHaveValue('周建国')
  await submit(page).tap()
  await expect(page.locator('.pay__sum')).toHaveText('￥10.9+900积分')
  await app.arrow.tap()
  await app.agree.tap()

  await expect(line(page, '姓名')).toHaveValue('周建国')
  await expect(line(page, '手机号码')).toHaveValue('13800000001')
  await submit(page).tap()
  await page.locator('.pay__button').tap()
  await app.agree.tap()
  await expect(page.getByText('查看报名')).toBeVisible()
  expect(signUpsFor(app, 702, 1001)).toMatchObject([{ paid: true }])
  expect(app.ordered.filter(({ paid }) => paid)).toMatchObject([{ amount: 10.9 }])
  expect(wallet.points).toBe(2560)

  await app.open('/packageC/activity/apply?id=702')
  await expect(line(page, '姓名')).toHaveValue('')
})

test('whoever spent points elsewhere reads what an activity costs without them', async ({ app, page }) => {
  const { wallet } = app.sandbox.members[0]
  await app.signIn()
  await app.open('/packageC/activity/apply?id=702')
  await line(page, '姓名').fill('周建国')
  await line(page, '手机号码').fill('13800000001')
  const price = page.locator('.fee-box__price')
  await expect(price).toHaveText('￥10.9')
  wallet.points = 550
  await submit(page).dblclick({ delay: 150 })
  await expect(price).toHaveText('￥14.9')
  await expect(page.getByText('价格有变动')).toBeVisible()
  await page.waitForTimeout(1000) // a second quick tap agrees to nothing
  await submit(page).tap()
  await expect(page.locator('.pay__sum')).toHaveText('￥14.9+500积分')
  await page.locator('.pay__button').tap()
  await app.agree.tap()
  await expect(page.getByText('查看报名')).toBeVisible()
  expect(wallet.points).toBe(50)
  expect(app.ordered).toMatchObject([{ paid: true, amount: 14.9 }])
})

test('whoever is banned hears so before they have commented on an activity', async ({ app, page }) => {
  const time = { id: 1, num: 12, time_type: 1 }
  app.sandbox.bans.push({ id: 9, uid: 1002, fid: 4, time, reason: '恶意灌水', until: Date.now() + 3600000 })
  await app.signIn('13800000002')
  await app.open('/packageC/activity/detail?id=701')
  await page.locator('.comment-tab').getByText('评论').tap()
  await page.getByText('发表评论').tap()
  await expect(page.getByText('您已被禁言')).toBeVisible()
  await expect(page.locator('.typing-row')).toHaveCount(0)
})

test('a link to an activity that is gone leads to the others', async ({ app, page }) => {
  await app.open('/packageC/activity/detail?id=999')
  await expect(page.getByText('活动不存在').first()).toBeVisible()
  await app.reaches(/activity\/index/)
})

test('who answers far down in a long thread on an activity stays there', async ({ app, page }) => {
  const floor = { author: 1005, likes: 33, pictures: [], nameless_id: 0, time: Date.now() - 86400000 }
  const replies = Array.from({ length: 14 }, (_, index) => ({
    ...floor,
    id: 7010002 + index,
    content: `第${index + 1}条`,
    floor: 7010001,
    to: 1005,
  }))
  app.sandbox.comments.set(701, [{ ...floor, id: 7010001, content: '带什么工具？' }, ...replies])
  await app.signIn()
  await app.open('/packageC/activity/detail?id=701')
  await page.locator('.comment-tab').getByText('评论').tap()
  const row = page.locator('.post-comments .comment').first()
  await row.getByText('第1条').tap()
  const rows = page.locator('.comment-popup__sheet .comment')
  await expect(rows).toHaveCount(11)
  await rows.last().scrollIntoViewIfNeeded()
  await expect(rows).toHaveCount(15)
  await rows.last().getByText('回复', { exact: true }).tap()
  await page.locator('.typing-row textarea').fill('卷尺')
  await page.getByText('发送', { exact: true }).tap()
  await expect(rows).toHaveCount(16)
  await expect(rows.last()).toContainText('卷尺')

  await rows.first().getByLabel('点赞').tap()
  await page.locator('.comment-popup__sheet [aria-label=关闭]').tap()
  await expect(row.locator('.comment__liked')).toHaveText('34')
})
