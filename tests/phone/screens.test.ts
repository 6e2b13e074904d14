import { readFileSync } from 'node:fs'
import { glyphs } from '../../src/components/common/drel-icon/glyphs'
import { makeHoles } from './holes'
import { expect, test, type Phone } from './phone'

const configuration = readFileSync('dist/build/app/app-config-service.js', 'utf8')
const routes = [...configuration.matchAll(/"path":"([^"]+)","meta":/g)].map(([, route]) => route)

async function start(phone: Phone) {
  phone.signIn()
  await phone.open('packageA/post-page/no-power')
  await phone.rest()
}

const hasWayBack = async ({ bar, screen }: Phone) =>
  (await bar.getByText('‹').count()) +
    (await screen.getByText(glyphs['fluent--chevron-left-24-regular']).count()) >
  0

/** Opens screens one after the other; tells which of those that stayed have a way back. */
async function walk(phone: Phone, part: string[], how: string) {
  const ways = new Map<string, boolean>()
  await start(phone)
  for (const route of part) {
    await phone.turnTo(`/${route}?id=30&tid=30&fid=2&uid=2`)
    expect.soft(phone.troubles.splice(0), `${route} opens ${how}`).toEqual([])
    // Some screens lead to others, and some sign out.
    if (phone.route === route) ways.set(route, await hasWayBack(phone))
    if (!phone.storage.get('token')) await start(phone)
  }
  return ways
}

// One start serves some twenty screens.
const rows = Math.ceil(routes.length / Math.ceil(routes.length / 20))
for (let first = 0; first < routes.length; first += rows) {
  const part = routes.slice(first, first + rows)
  test(`${part.length} screens from ${part[0]} on open, also when answers have holes`, async ({ phone }) => {
    test.setTimeout(180000)
    const ways = await walk(phone, part, 'with whole answers')
    phone.alterAnswer = makeHoles(5)
    phone.storage.clear()
    const waysLeft = await walk(phone, part, 'with holes in its answers')
    const lost = part.filter((route) => ways.get(route) && waysLeft.get(route) === false)
    expect(lost, 'have lost their way back').toEqual([])
  })
}

test('the home tab, built from a dozen answers, starts whichever of them have holes', async ({ phone }) => {
  test.setTimeout(120000)
  phone.signIn()
  for (let seed = 0; seed < 12; seed++) {
    phone.alterAnswer = makeHoles(seed)
    await phone.open()
    await phone.rest()
    // Another channel each time.
    const channels = phone.screen.locator('.tab-strip__tab')
    if ((await channels.count()) > seed) await channels.nth(seed).tap()
    await phone.rest()
    expect.soft(phone.troubles.splice(0), `with seed ${seed}`).toEqual([])
  }
})
