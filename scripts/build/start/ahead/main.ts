import { askHomeAhead, startsAtHome } from '@/composables/home-data'
import { systemName } from '@/util/device'
import { isOn } from '@/util/flag'
import {
  getAppBasicConfig,
  getInfomationAdConfig,
  getOpenAdv,
  getOpenList,
  getUniAdList,
} from '@/util/http/core'
import { checkExpiry } from '@/util/http/interface'
import { forgetStored } from '@/util/storage'

// What the launch asks first, asked by the app's own functions: so the questions are the same, and what is still kept
// isn't asked for.

const place = () => location.hash.replace(/^#\/?/, '')

/** Where no advertisement comes first, the app begins at the home tab, unless it has begun: that is a screen less. */
async function skipSplash(asked: ReturnType<typeof getOpenAdv>) {
  const { data } = (await asked).data
  if (place() || isOn(data?.status) || document.querySelector('#app')?.hasChildNodes()) return
  history.replaceState(null, '', '#/pages/index/index')
}

function ask() {
  // The launch ends such a sign-in, and asks as a visitor.
  if (checkExpiry()) return
  forgetStored('bareHeaders')
  const [path] = place().split('?')
  const answers = [
    ...(!path || startsAtHome(path) ? [askHomeAhead()] : []),
    getAppBasicConfig(),
    skipSplash(getOpenAdv()),
    getUniAdList(),
    getInfomationAdConfig(),
    getOpenList({ platform: systemName(), is_first: 1 }),
  ]
  // The app hears of it when it asks.
  for (const answer of answers) answer.catch(() => undefined)
}

try {
  ask()
} catch {
  // Where the storage can't be read, the app asks alone.
}
