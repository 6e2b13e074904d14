import { serveBuild } from '../../sandbox/serve'
import { App } from '../browser/app'
import { expect, test } from './phone'

/** What a reader would see at once; sizes follow from the window. */
const features = [
  'display',
  'flexDirection',
  'alignItems',
  'justifyContent',
  'position',
  'gap',
  'paddingTop',
  'paddingLeft',
  'paddingBottom',
  'marginBottom',
  'borderTopWidth',
  'borderBottomWidth',
  'borderTopLeftRadius',
  'backgroundColor',
  'color',
  'fontFamily',
  'fontSize',
  'fontWeight',
  'textAlign',
  'textDecorationLine',
  'whiteSpace',
]

/** Runs in a screen: how the elements of each class look there. */
function readLooks(features: string[]) {
  const looks: Record<string, string[]> = {}
  const halves = (length: string) => String(Math.round(Number(length) * 2) / 2)
  for (const element of document.querySelectorAll('body *')) {
    const classes = [...element.classList].filter((name) => /__|--|placeholder$/.test(name))
    if (!classes.length || !element.getClientRects().length) continue
    const style = getComputedStyle(element) as unknown as Record<string, string>
    for (const feature of features) {
      const known = (looks[`${classes.sort().join('.')} ${feature}`] ??= [])
      const value = style[feature].replace(/-?\d+\.\d+/g, halves)
      if (!known.includes(value)) known.push(value)
    }
  }
  return looks
}

// On phones all styles are scoped, and another script draws what is the framework's own.
test('screens look on phones as they do in browsers', async ({ phone, context }) => {
  test.setTimeout(180000)
  const { url, world, close } = await serveBuild()
  const browser = new App(await context.newPage(), url, world)
  await browser.signIn()
  phone.signIn()
  await phone.open('/packageA/post-page/no-power')
  for (const screen of [
    '/packageA/post-page/post-page?id=30',
    '/packageA/forum-detail/normal?fid=1',
    '/packageA/search/search',
    '/packageA/ucard/ucard?uid=1002',
    '/user/publish/publish',
    '/user/login-reg/adminlogin',
    '/user/sign-in/sign-in',
    '/packageB/wallet/wallet_withdraw',
    '/packageB/promotion-center/cash-out',
    '/packageB/product/product?id=301',
    '/packageB/order/order',
    '/packageC/columnsDetails/columnsDetails?id=401',
  ]) {
    await phone.turnTo(screen)
    await browser.open(screen)
    await browser.page.waitForLoadState('networkidle')
    const there = await browser.page.evaluate(readLooks, features)
    const here = Object.entries(await phone.page.evaluate(readLooks, features))
    const shared = here.filter(([look]) => there[look])
    expect.soft(shared.length, screen).toBeGreaterThan(200)
    const other = shared.filter(([look, values]) => !values.some((value) => there[look].includes(value)))
    expect.soft(other, `${screen} looks otherwise on phones`).toEqual([])
  }
  close()
})
