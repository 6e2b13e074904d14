import { expect, test, type App, type Page } from './app'
import { drag, middle } from '../touch'

/** The field that asks for something. */
const field = (page: Page, hint: string) => page.locator('.text-field', { hasText: hint }).locator('input')
/** The button that says something, once it can be tapped. */
const button = (page: Page, text: string) =>
  page.locator('.main-button:not(.main-button--disabled)', { hasText: text })
const like = (page: Page) => page.locator('.foot__button').nth(1)

/** Has a code sent, which takes sliding the piece of a puzzle into its gap. */
async function askForCode(page: Page) {
  await page.getByText('获取验证码').tap()
  const knob = await middle(page.locator('.tfgg-verify__knob'))
  const piece = await middle(page.locator('.tfgg-verify__piece'))
  const gap = await middle(page.locator('.tfgg-verify__gap'))
  await drag(page, knob, { x: knob.x + gap.x - piece.x, y: knob.y })
  await expect(page.getByText(/^\d+秒$/)).toBeVisible()
}

/** The code that somebody was sent last. */
const codeFor = ({ sandbox }: App, to: string) =>
  sandbox.outbox.filter((message) => message.to === to).pop()?.code ?? ''

/** Somebody's account, as the back-end has it. */
const accountOf = ({ sandbox }: App, phone: string) => sandbox.members.find((known) => known.phone === phone)

test('a visitor who likes a post signs in by SMS code and stands before it again', async ({ app, page }) => {
  const { sandbox } = app
  const [phone, code] = [field(page, '手机号'), field(page, '验证码')]
  const signIn = button(page, '登录').first()

  await app.open()
  await like(page).tap()
  await phone.fill('13800000002')
  await askForCode(page)

  await code.fill('000000')
  await signIn.tap()
  await page.getByText('同意并登录').tap()
  await expect(page.getByText('验证码错误')).toBeVisible()

  await code.fill(codeFor(app, '13800000002'))
  sandbox.faults = [{ path: 'quickcheckverify', broken: true }]
  await signIn.tap()
  await expect(page.getByText('网络繁忙，请稍候重试')).toBeVisible()
  await expect(phone).toHaveValue('13800000002')
  await expect(code).toHaveValue(codeFor(app, '13800000002'))

  sandbox.faults = []
  const before = app.asked('quickCheckVerify')
  await signIn.tap()
  await signIn.tap()
  await expect(like(page)).toBeVisible()
  expect(app.asked('quickCheckVerify')).toBe(before + 1)

  await like(page).tap()
  await expect.poll(() => sandbox.likes.of(1002).length).toBe(1)
})

test('who has forgotten the password sets a new one and returns with it to the post', async ({
  app,
  page,
}) => {
  await app.open()
  await like(page).tap()
  await page.getByText('账号密码登录').tap()
  await field(page, '手机号/邮箱').fill('13800000001')
  await field(page, '密码').fill('guessed')
  await button(page, '登录').tap()
  await page.getByText('同意并登录').tap()
  await expect(page.getByText('账号或密码错误')).toBeVisible()

  await page.getByText('忘记密码?').tap()
  await field(page, '手机号').fill('13800000001')
  await field(page, '新密码').fill('courtyard7')
  await askForCode(page)
  const received = field(page, '验证码')
  await received.fill(codeFor(app, '13800000001'))
  app.sandbox.outbox[0].time = 0
  await button(page, '提交').tap()
  await expect(page.getByText('验证码错误或已过期')).toBeVisible()
  await expect(received).not.toHaveValue('')

  app.sandbox.outbox[0].time = Date.now()
  await button(page, '提交').tap()
  await page.getByText('去登录').tap()
  await page.getByText('账号密码登录').tap()
  await field(page, '手机号/邮箱').fill('13800000001')
  await field(page, '密码').fill('courtyard7')
  await button(page, '登录').tap()
  await page.getByText('同意并登录').tap()
  await expect(like(page)).toBeVisible()
  expect(await app.stored('token')).not.toBeNull()
})

test('whose sign-in comes late reads on as a member', async ({ app, page }) => {
  await app.open()
  await like(page).tap()
  await page.getByText('账号密码登录').tap()
  await field(page, '手机号/邮箱').fill('13800000001')
  await field(page, '密码').fill('velmora123')
  await page.locator('.check-mark').tap()
  app.sandbox.faults = [{ path: 'passwordlogin', delay: 2000 }]
  await button(page, '登录').tap()
  await page.goBack()
  await page.getByText('排行榜').tap()
  await app.reaches(/ranking/)
  await expect.poll(() => app.stored('token')).not.toBeNull()
  await page.waitForTimeout(500)
  await app.reaches(/ranking/)
})

test('a new phone needs a friend’s invitation and then chooses whom to follow', async ({ app, page }) => {
  const { sandbox } = app
  Object.assign(sandbox.config, { is_invite: 1, need_invite: 1 })
  await app.open('/user/login-reg/ophonelogin')
  await field(page, '手机号').fill('13900000009')
  await askForCode(page)
  await field(page, '验证码').fill(codeFor(app, '13900000009'))
  await button(page, '登录').first().tap()
  await page.getByText('同意并登录').tap()

  const invitation = field(page, '请输入邀请码')
  await invitation.fill('NOBODY1')
  await expect(page.getByText('该邀请码无效')).toBeVisible()
  await expect(page.getByText('跳过')).toBeHidden()
  await invitation.fill('XJY1001')
  await expect.poll(() => app.asked('getInviteCodeUser')).toBe(2)
  await button(page, '确认邀请码').tap()

  await expect(page.getByText('为你推荐以下用户')).toBeVisible()
  const newcomer = accountOf(app, '13900000009')
  expect(newcomer?.invitedBy).toBe(1001)
  await page.getByText('取消').tap()
  await page
    .locator('.member-row')
    .nth(1)
    .tap({ position: { x: 300, y: 60 } })
  // The second tap comes before the screen has gone.
  await button(page, '（已选 1 名）').evaluate((enter: HTMLElement) => [enter.click(), enter.click()])
  await expect(like(page)).toBeVisible()
  await expect.poll(() => app.asked('user/follow')).toBe(1)
  expect(sandbox.follows.of(newcomer?.user.uid)).toHaveLength(1)
})

test('a new password that is too long is refused, not cut', async ({ app, page }) => {
  await app.open('/user/login-reg/set-password?type=newuser&phone=1')
  const password = field(page, '请输入密码')
  await password.fill('bricks7')
  await password.fill('bricks-and-mortar')
  await expect(page.getByText('密码不能多于14位')).toBeVisible()
  await expect(password).toHaveValue('bricks7')
})

const forms = [
  { screen: 'adminlogin', typed: ['13800000001', 'guessed'], send: '登录', to: 'passwordlogin' },
  { screen: 'adminreg', typed: ['13900000001', 'bricks7', '000000'], send: '注册', to: 'quickregister' },
  { screen: 'forgetpass', typed: ['13800000001', 'bricks7', '000000'], send: '提交', to: 'forgetpassword' },
  {
    screen: 'forget-password',
    typed: ['13800000001', '000000', 'bricks7'],
    send: '确定',
    to: 'forgetpassword',
  },
  { screen: 'registe', typed: ['139 0000 0001', '000000'], send: '注 册', to: 'quicklogin' },
  { screen: 'set-password?type=newuser&phone=1', typed: ['bricks7'], send: '确定', to: 'quickregister' },
  { screen: 'input-code?phone=13900000001', typed: ['XJY1001'], send: '确认邀请码', to: 'quickregister' },
]
for (const { screen, typed, send, to } of forms)
  test(`${screen} sends once, says what went wrong and keeps what was typed`, async ({ app, page }) => {
    await app.open(`/user/login-reg/${screen}`)
    const fields = page.locator('.text-field input')
    for (const [index, text] of typed.entries()) await fields.nth(index).fill(text)
    const kept = async () =>
      expect(await fields.evaluateAll((all: HTMLInputElement[]) => all.map(({ value }) => value))).toEqual(
        typed,
      )
    const consent = page.locator('.check-mark')
    if (await consent.isVisible()) await consent.tap()

    app.sandbox.faults = [{ path: to, delay: 2000, status: 500 }]
    await button(page, send).tap()
    await button(page, send).tap({ force: true })
    await expect(page.getByText(/网络繁忙|未知异常/)).toBeVisible()
    expect(app.asked(to)).toBe(1)
    await kept()

    app.sandbox.faults = []
    await button(page, send).tap()
    await expect(app.toast).toHaveText(/获取验证码|验证码错误|密码错误/)
    await kept()
  })

test('a web site hands its user over to a screen of the app, not to other pages', async ({ app, page }) => {
  const handOver = (redirect: string) =>
    app.open(
      `/pages/auto-login/auto-login?sign=s&endtimestamp=9999999999&user_token=13800000001&redirect=${encodeURIComponent(redirect)}`,
    )
  await handOver('/packageB/publish/outer-link?url=https://example.com')
  await expect(like(page)).toBeVisible()
  expect(await app.stored('token')).not.toBeNull()

  await handOver('/user/login-reg/encounter-problems')
  await expect(page.getByText('忘记密码怎么办？')).toBeVisible()
  await page.goBack()
  await expect(like(page)).toBeVisible()

  app.sandbox.faults = [{ path: 'userwebsiteautologin', envelope: { msg: 'error', data: '签名错误' } }]
  await handOver('/user/login-reg/encounter-problems')
  await expect(page.getByText('签名错误')).toBeVisible()
  await expect(like(page)).toBeVisible()
  expect(await app.stored('token')).toBeNull()
})
