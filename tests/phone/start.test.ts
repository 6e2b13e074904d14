import { plainText, send } from '../e2e/writing'
import { newer } from '../version'
import { expect, test, type Phone } from './phone'

// What a slow phone, a missing network or a crash does to the start.

test('all that got lost at the start is asked for as soon as the app is back', async ({ phone }) => {
  const lost = ['get_common_config', 'get_user_power', 'message_index', 'get_open_list', 'getuniadlist']
  const asked = () => lost.map((path) => phone.asked(path))
  phone.sandbox.faults = lost.map((path) => ({ path, status: 500 }))
  phone.signIn()
  await phone.open()
  // The next try by itself would follow eight seconds later.
  await expect.poll(() => Math.min(...asked()), { intervals: [50] }).toBe(4)
  phone.sandbox.faults = []
  phone.events.fire('pause')
  phone.events.fire('resume')
  await expect.poll(asked, { timeout: 7000 }).toEqual(lost.map(() => 5))
})

test('a site without advertisements is asked for them once', async ({ phone }) => {
  const asked = () => phone.asked('getuniadlist')
  phone.sandbox.faults = [{ path: 'getuniadlist', envelope: { code: 200, msg: 'ok', data: null } }]
  await phone.open()
  await expect.poll(asked).toBe(1)
  await phone.page.waitForTimeout(2000) // what fails is asked for again after one
  expect(asked()).toBe(1)
})

test('the new start that follows a missing network keeps what was written', async ({ phone }) => {
  phone.signIn()
  phone.network = 'none'
  phone.sandbox.faults = [{ path: '', broken: true }]
  await phone.open('/user/publish/weibo')
  await plainText(phone.page).fill('屋檐下的燕子回来了')
  phone.sandbox.faults = []
  phone.network = 'wifi'
  await expect(phone.screen.locator('.card').first()).toBeVisible()
  await phone.turnTo('/user/publish/weibo')
  await expect(plainText(phone.page)).toHaveValue('屋檐下的燕子回来了')
})

test('what was published isn’t back after a crash', async ({ phone }) => {
  phone.signIn()
  await phone.open('/user/publish/weibo')
  await plainText(phone.page).fill('拍完就发')
  phone.events.fire('pause')
  phone.events.fire('resume')
  await send(phone.page).tap()
  await expect(phone.screen.getByText('发布成功')).toBeVisible()
  await phone.open('/user/publish/weibo', false)
  await expect(phone.screen.locator('.composer__settings')).toBeVisible()
  await expect(plainText(phone.page)).toHaveValue('')
})

/** A slow phone: it has no place for a screen over the home tab until this is called. */
async function slowDown(phone: Phone) {
  let goOn = () => {}
  const hasPlace = new Promise<void>((resolve) => (goOn = resolve))
  await phone.window.route('file://**/__uniappview.html*', async (request) => {
    if (phone.route === 'pages/index/index') await hasPlace
    await request.continue()
  })
  return goOn
}
/** Somebody opens a post and comes back; what the app itself opens before the post is there, the framework drops. */
async function readPost(phone: Phone, goOn: () => void) {
  void phone.uni.navigateTo({ url: '/packageA/post-page/post-page?id=30' })
  const dropped = expect.stringContaining('do not operate continuously')
  await expect.poll(() => phone.troubles.splice(0)).toEqual([dropped])
  goOn()
  await phone.reaches(/post-page/)
  await phone.page.waitForTimeout(1500) // the app looks once a second whether its screen may still come
  phone.back()
}

for (const [kind, upgrade_way] of Object.entries({ 'a forced': 0, 'an optional': 1 }))
  test(`nobody misses ${kind} update by an early tap`, async ({ phone }) => {
    phone.sandbox.version = { version: newer, remark: '', upgrade_way, platform: 2, ios_url: '', url: '' }
    phone.sandbox.faults = [{ path: 'get_app_version', delay: 3000 }]
    const goOn = await slowDown(phone)
    await phone.open()
    await expect.poll(() => phone.asked('get_app_version'), { intervals: [20] }).toBe(1)
    await readPost(phone, goOn)
    await expect(phone.screen.getByText('立即更新')).toBeVisible()
  })

test('a newer version waits for whoever comes by a link to a post, and lets them read it', async ({
  phone,
}) => {
  phone.sandbox.version = { version: newer, remark: '', upgrade_way: 1, platform: 2, ios_url: '', url: '' }
  phone.signIn()
  phone.brought = JSON.stringify({ pid: 30 })
  await phone.open()
  await phone.reaches(/post-page/)
  expect(phone.asked('get_app_version')).toBe(0)
  phone.back()
  await expect(phone.screen.getByText('稍后再说')).toBeVisible()
})

test('a visitor whose post came before the sign-in is asked to sign in by the next like', async ({
  phone,
}) => {
  const goOn = await slowDown(phone)
  await phone.open()
  const like = phone.screen.locator('.foot__button').nth(1)
  await like.tap()
  await readPost(phone, goOn)
  await phone.reaches(/pages\/index/)
  await like.tap()
  await expect(phone.screen.locator('.sign-in-frame')).toBeVisible()
})
