import type { ComponentPublicInstance } from 'vue'
import { emitEvent } from './events'
import { fromHere } from './here'
import { readStored, writeStored } from './storage'
import { msg } from './toast'

export { fromHere } from './here'

const home = '/pages/index/index'

/** A screen of the stack, as far as the app reads it. */
interface Screen {
  /** without a leading slash */
  route: string
  /** its query, decoded */
  options?: Record<string, string>
}

/** Phones keep the query one step deeper than browsers. */
const stack = (): Screen[] =>
  (getCurrentPages() as unknown as (Screen & { $page?: Pick<Screen, 'options'> })[]).map(
    ({ route, options, $page }) => ({ route, options: options ?? $page?.options }),
  )

/**
 * A second quick tap on the same thing finds its way locked on phones. In browsers it cancels the first, for which builds
 * name no reason. Its screen opens all the same.
 */
const overtaken = / locked$|:fail$|with a new navigation/

/**
 * Waits for a screen to open; resolves with the framework's reason where it can't, else with ''.
 *
 * Phones drop a screen that is opened while another one is still opening, and never answer. So this also ends with ''
 * after another screen has been in front for a second, or as soon as the user comes back from it: a screen that does
 * open has answered by then. Nobody has to do anything about a dropped one, as the user has gone elsewhere.
 */
function obstacle(going: unknown) {
  const isHere = fromHere()
  return new Promise<string>((resolve) => {
    let late: ReturnType<typeof setTimeout> | undefined
    const look = setInterval(() => {
      if (!isHere()) late ??= setTimeout(end, 1000, '')
      else if (late) end('')
    }, 100)
    function end(what: string) {
      clearInterval(look)
      clearTimeout(late)
      resolve(what)
    }
    Promise.resolve(going).then(
      () => end(''),
      ({ errMsg = 'fail' }: { errMsg?: string }) => end(overtaken.test(errMsg) ? '' : errMsg),
    )
  })
}

interface Way {
  url: string
  /** what the screen may tell the one that opens it */
  events?: UniApp.NavigateToOptions['events']
}

/** Opens a route as a new screen or, where it is a tab, switches to it. Resolves with what stood in the way. */
async function open({ url, events }: Way): Promise<string> {
  const refusal = await obstacle(uni.navigateTo({ url, events }))
  // What isn't there is no tab, either.
  if (!refusal || refusal.includes('not found')) return refusal
  emitEvent('tabOpens')
  return (await obstacle(uni.switchTab({ url: url.split('?')[0] }))) && refusal
}

/** Tells whether the route can be opened; also true where the user was faster with another one. */
export const openRoute = async (url: string) => !(await open({ url }))

/** Said where a newer app has a screen. */
export const noScreen = '当前版本打不开这个页面'

export function routerTo(way: Way) {
  void open(way).then((refusal) => refusal.includes('not found') && msg(noScreen))
}

/** Puts a route in the place of the present screen, or of all of them. Tells whether it opened. */
export const openInPlace = async (url: string, closesAll = false) =>
  !(await obstacle(closesAll ? uni.reLaunch({ url }) : uni.redirectTo({ url })))

/** Whether no screen lies below the present one. Tabs end the app. */
export function isAlone() {
  const [screen, ...others] = getCurrentPages() as { $page?: { meta?: { isTabBar?: boolean } } }[]
  return !others.length && !screen?.$page?.meta?.isTabBar
}

/** Back so many screens, or to the first; from the only one to the home tab, or to where the screen belongs. */
export function historyBack(screens = 1, fallback = home) {
  if (stack().length > 1) uni.navigateBack({ delta: screens })
  else routerTo({ url: fallback })
}

/** The screen `depth` places below the top: 0 is the current one. */
export const getPrePage = (depth = 0): Screen | undefined => stack().reverse()[depth]

/** A route with its query; absent values are left out. */
export function route(path: string, query: Record<string, unknown> = {}) {
  const pairs = Object.entries(query)
    .filter(([, value]) => value !== undefined && value !== null)
    // Half an emoji, which a cut may leave, can't be encoded.
    .map(([name, value]) => `${name}=${encodeURIComponent(String(value).replace(/[\ud800-\udfff]/gu, ''))}`)
  return pairs.length ? `${path}?${pairs.join('&')}` : path
}

/** Whether the screen below shows what this route leads to already: the way there is back. */
export function isBelow(url: string) {
  const below = getPrePage(1)
  const [path, query] = url.split('?')
  // Forums go by another name.
  const recordOf = ({ id, fid }: Record<string, string> = {}) => id || fid
  const record = recordOf(queryOf(url))
  return path === `/${below?.route}` && (!query || (!!record && recordOf(below?.options) === record))
}

/** The query of an address, decoded. */
export const queryOf = (address: string): Record<string, string> =>
  Object.fromEntries(
    address
      .split('?')
      .slice(1)
      .join('&')
      .split('&')
      .map((pair) => pair.split('='))
      .filter(([name, value]) => name && value !== undefined)
      .map(([name, ...value]) => [name, decode(value.join('='))]),
  )

function decode(text: string) {
  try {
    return decodeURIComponent(text.replace(/\+/g, ' '))
  } catch {
    return text
  }
}

/** The address at which the current screen can be opened again. */
export function getCurrentPageUrlWithArgs() {
  const current = getPrePage()
  return current ? route(`/${current.route}`, current.options) : home
}

/** Remembers where the user started to publish. */
export const publishBackPath = (path: string) => writeStored('publishBackPath', path)

const publishTabs = [
  'pages/index/index',
  'pages/message-page/index',
  'pages/mix-mall/index/index',
  'pages/user/index',
]

/** Leaves the publish chooser for the screen on which the user started. */
export function turnPublishBackPath() {
  const path = readStored('publishBackPath') ?? ''
  if (publishTabs.includes(path)) routerTo({ url: `/${path}` })
  else if (!path || getPrePage()?.route === 'packageB/publish/publish-select') routerTo({ url: home })
  else uni.redirectTo({ url: `/${path}` })
}

const maintenance = '系统功能正在维护中，请稍后使用，给您带来不便敬请谅解。'

async function tellAndGoHome(texts: { title?: string; content?: string }) {
  const { confirm } = await uni.showModal({ ...texts, showCancel: false })
  if (confirm) uni.switchTab({ url: home })
}

/** Says that a switched-off feature is under maintenance. */
export const getShowModal = () => tellAndGoHome({ content: maintenance })
export const permissionDeniedModal = () => tellAndGoHome({ title: maintenance })

/** Screens that the back-end's navigation entries name by number. */
const targets: Record<number, string> = {
  1: home,
  2: '/pages/forum-page/classify-first',
  4: '/pages/mix-mall/index/index',
  5: '/packageB/category/category',
  6: '/packageB/seckill/list',
  7: '/packageB/group/list',
  8: '/packageB/coupon-page/coupon',
  10: '/pages/user/index',
  11: '/user/sign-in/sign-in',
  12: '/user/sign-in/task-center',
}

export function customNavigateTo(target: number, forumId?: number | string) {
  if (target === 9 || target === 13) msg('暂未配置')
  else if (target === 3 && !Number(forumId)) msg('请前往后台配置对应的版块ID~')
  else if (target === 3) routerTo({ url: route('/packageA/forum-detail/normal', { fid: forumId }) })
  else if (targets[target]) routerTo({ url: targets[target] })
}

const kindNames: Record<string, string> = {
  1: 'post',
  2: 'weibo',
  6: 'video',
  11: 'question',
  12: 'answer',
  20: 'move',
}

/** By this name a forum chooser knows for which composer it was opened. */
export const typeMap = (kind: number | string) => kindNames[kind] ?? ''

/** Asks about elements inside a component. By itself a phone looks in the screen in front, maybe another one by now. */
export const elementsIn = (component: ComponentPublicInstance | null) =>
  (uni.createSelectorQuery as (screen?: object) => UniNamespace.SelectorQuery)(
    component?.$root ?? undefined,
  ).in(component)

/** The laid-out box of the first element inside a component that matches a selector. */
export const getElSize = (component: ComponentPublicInstance | null, selector: string) =>
  new Promise<UniApp.NodeInfo>((resolve) => {
    elementsIn(component)
      .select(selector)
      .boundingClientRect((box) => resolve((box as UniApp.NodeInfo | null) ?? {}))
      .exec()
  })
