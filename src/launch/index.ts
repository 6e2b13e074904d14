import { askHomeAhead, startsAtHome } from '@/composables/home-data'
import { followLaunchArguments, keepInvitation } from '@/composables/launch-arguments'
import { sendReceipts } from '@/composables/receipts'
import { storeUnsent } from '@/composables/unsent'
import { useStore } from '@/store'
import { useInitStore } from '@/store/init'
import { useRunStore } from '@/store/run'
import type { SignIn } from '@/types/user'
import { censusClick } from '@/util/http/core'
import { checkExpiry } from '@/util/http/interface'
import { systemName } from '@/util/device'
import { isOn } from '@/util/flag'
import { persist } from '@/util/persist'
import { forgetStored, readStored } from '@/util/storage'
import cache from '@/util/storage-cache'
import { wait } from '@/util/time'
import { forgetAhead } from '@/util/transport'
import { until } from '@/util/until'
import { platform } from '@platform'
import { flushServerCaches } from './cache-flush'
import { countStart, reportViews } from './census'
import { listenToPush } from './push'
import { keepQueries } from './queries'

const minute = 60000
/** The longest that screens wait for what the launch fetches; what comes later still counts. */
const patience = 5000

interface LaunchOptions {
  /** of the first screen */
  path?: string
  query?: Record<string, string | undefined>
}

/** Takes a step that the app can do without. */
async function attempt(step: () => unknown) {
  try {
    await step()
  } catch {
    // The app starts all the same.
  }
}

/** Brings the app from nothing to where screens may load. Every road ends in `launched`. */
export async function launch({ path = '', query = {} }: LaunchOptions) {
  keepQueries()
  forgetStored('bareHeaders')
  useStore() // from here on it hears what requests tell about the sign-in
  const signIn = storedSignIn()
  // Few requests travel at a time: first goes what the first screens show.
  const home = startsAtHome(path) && attempt(askHomeAhead)
  const settings = fetchSettings()
  void Promise.all([home, settings]).then(forgetAhead)
  if (signIn) await attempt(() => restoreSignIn(signIn, query.click_id))
  for (const step of [restartOnceOnline, platform.push.clearBadge, listenToPush, turnGrey]) void attempt(step)
  void persist(flushServerCaches)
  await Promise.race([settings, wait(patience)])
  useRunStore().launched = true
  goOn(query)
}

/** Without a network the app starts anew as soon as there is one. */
async function restartOnceOnline() {
  if (await platform.online()) return
  const poll = setInterval(async () => {
    if (!(await platform.online())) return
    clearInterval(poll)
    // The app doesn't go behind before.
    storeUnsent()
    platform.restart()
  }, 1000)
}

/**
 * Settings and advertisements, side by side. None holds back the others, and what gets lost is asked for again. Browsers
 * have asked for them by then: `scripts/build/start/ahead`.
 */
async function fetchSettings() {
  const store = useStore()
  const platformName = systemName()
  await Promise.all([
    persist(useInitStore().updateInitConfig),
    persist(store.getUniAd),
    persist(() => store.getTableOpenAdvStore({ is_first: 1, is_show: true, platform: platformName })),
    attempt(store.getOpenAdvStore),
    attempt(store.getInfomationAd),
  ])
  const refresh = () => store.getTableOpenAdvStore({ is_show: true, platform: platformName })
  setInterval(() => void attempt(refresh), 60 * minute)
}

/** On days of mourning the back-end turns the whole app grey. */
async function turnGrey() {
  const init = useInitStore()
  await until(() => init.isKnown)
  if (Number(init.config.black_white_open) !== 1) return
  useStore().setFilterGrayscale('filter: grayscale(100%)')
  platform.greyWindow()
}

/** One that is over, or never got through the binding check of another service, ends here. */
function storedSignIn() {
  try {
    checkExpiry()
    const [token, token_time = '', user] = [
      readStored('token'),
      readStored('token_time'),
      readStored('userInfo'),
    ]
    if (typeof token === 'string' && user?.uid && !readStored('thirdLoginType'))
      return { user, token, token_time }
    if (token) useStore().logout()
  } catch {
    // The storage can't be read.
    uni.clearStorageSync()
  }
}

function restoreSignIn(signIn: SignIn, clickId?: string) {
  useStore().loginAction({ ...signIn, noJump: true, isAuto: true })
  if (clickId) void attempt(() => censusClick({ id: clickId }))
}

/** What the screens don't wait for. */
function goOn(query: NonNullable<LaunchOptions['query']>) {
  const store = useStore()
  const os = systemName()
  const census = os === 'android' || os === 'ios' ? os : ''
  void attempt(cache.removeExpired)
  store.setPlatform(census)
  void countStart(census)
  void attempt(sendReceipts)
  reportViews(census)
  followInvitation(query.code || query.scene || '')
  // A link may open the app again while it is behind, on any screen.
  uni.onAppShow(() => void followLaunchArguments())
  if (!store.hasLogin) return

  void attempt(store.getBindAccount)
  void attempt(fetchPopups)
}

async function fetchPopups() {
  const init = useInitStore()
  await until(() => init.isKnown)
  const { user_popup, popup_all_set } = init.config
  if (isOn(user_popup) && isOn(popup_all_set)) await useStore().loadPopups()
}

/** An invitation arrives with the launch: seven characters, some links put them in quotes. */
function followInvitation(code: string) {
  if (code.length === 7 || code.length === 9)
    keepInvitation(code.length === 9 ? code.replace(/"/g, '') : code)
}
