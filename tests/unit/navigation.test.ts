import { createPinia, setActivePinia } from 'pinia'
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest'
import { auditAi } from '@/composables/audit'
import { uploadPicture } from '@/composables/upload'
import {
  customNavigateTo,
  historyBack,
  openRoute,
  queryOf,
  route,
  turnPublishBackPath,
} from '@/util/navigation'
import { openLink, webAddress } from '@/util/open-link'
import { fakePhone } from './uni'

let phone: ReturnType<typeof fakePhone>
beforeEach(() => {
  vi.useFakeTimers()
  setActivePinia(createPinia())
  phone = fakePhone()
})
afterEach(() => vi.useRealTimers())

const settle = () => vi.advanceTimersByTimeAsync(1000)

it('a route opens as a screen or switches to its tab', async () => {
  await openRoute('/packageB/seckill/list')
  await openRoute('/pages/user/index?from=push')
  expect(phone.opened).toEqual(['navigateTo /packageB/seckill/list', 'switchTab /pages/user/index'])
})

it('a query survives any text', () => {
  const query = { name: 'a&b=c+d e?', empty: '', 中文: '院子' }
  expect(queryOf(route('/x', { ...query, absent: undefined }))).toEqual(query)
  expect(queryOf(route('/x', { text: '🏠院子🏠'.slice(0, 5) }))).toEqual({ text: '🏠院子' })
})

it('the only screen goes back to the home tab, others to the one below', async () => {
  historyBack()
  await settle()
  phone.screens.push({ route: 'packageB/cart/cart', options: {} })
  historyBack()
  expect(phone.opened).toEqual(['switchTab /pages/index/index', 'navigateBack'])
})

it.each([
  ['pages/user/index', 'packageB/publish/publish-select', 'switchTab /pages/user/index'],
  ['pages/mix-mall/index/knowledge', 'packageB/publish/publish-select', 'switchTab /pages/index/index'],
  [
    'packageA/forum-detail/normal?fid=3',
    'user/publish/publish',
    'redirectTo /packageA/forum-detail/normal?fid=3',
  ],
  [undefined, 'user/publish/publish', 'switchTab /pages/index/index'],
])('who started to publish on %s leaves %s by %s', async (start, current, opened) => {
  if (start) phone.storage.set('publishBackPath', start)
  phone.screens.push({ route: current, options: {} })
  turnPublishBackPath()
  await settle()
  expect(phone.opened).toEqual([opened])
})

it.each<[number, string | undefined, string[], string[]]>([
  [3, '7', ['navigateTo /packageA/forum-detail/normal?fid=7'], []],
  [3, undefined, [], ['请前往后台配置对应的版块ID~']],
  [10, undefined, ['switchTab /pages/user/index'], []],
  [12, undefined, ['navigateTo /user/sign-in/task-center'], []],
  [13, undefined, [], ['暂未配置']],
  [14, undefined, [], []],
])('entry %i (%s) opens %o and says %o', async (target, forum, opened, toasts) => {
  customNavigateTo(target, forum)
  await settle()
  expect(phone.opened).toEqual(opened)
  expect(phone.toasts).toEqual(toasts)
})

it.each([
  [
    { url: 'https://site.test/?a=1&b=2' },
    ['navigateTo /packageB/publish/outer-link?url=https%3A%2F%2Fsite.test%2F%3Fa%3D1%26b%3D2'],
  ],
  [{ url: 'https://site.test/', target: 'blank' }, []],
  [{ url: '/packageB/cart/cart?wxid=1' }, [], '请在微信小程序中打开'],
  [{ url: '' }, []],
])('the link %o opens %o and says %s', async (link, opened, said?: string) => {
  await openLink(link)
  expect(phone.opened).toEqual(opened)
  expect(phone.toasts).toEqual(said ? [said] : [])
})

it.each([
  ['/packageB/coming/soon', [], ['当前版本打不开这个页面']],
  ['www.site.test', ['/packageB/publish/outer-link?url=www.site.test'], []],
])('what no screen stands for, %s, opens %o and says %o', async (url, opened, said) => {
  const open = uni.navigateTo as (to: { url: string }) => Promise<unknown>
  uni.navigateTo = ((to: { url: string }) =>
    to.url === url ? Promise.reject({ errMsg: 'not found' }) : open(to)) as never
  uni.switchTab = (() => Promise.reject({ errMsg: 'not found' })) as never
  await openLink({ url })
  expect(phone.opened).toEqual(opened.map((address) => `navigateTo ${address}`))
  expect(phone.toasts).toEqual(said)
})

it('a screen that phones drop for another one holds up nobody, and nothing says that it is missing', async () => {
  uni.navigateTo = (() => new Promise(() => undefined)) as never
  const opening = openLink({ url: '/packageC/activity/index' })
  phone.screens.push({ route: 'packageA/post-page/post-page', options: {} })
  await vi.advanceTimersByTimeAsync(200)
  // Its user needn't stay there.
  phone.screens.pop()
  await settle()
  expect([await opening, phone.toasts, vi.getTimerCount()]).toEqual([true, [], 0])
})

it.each([
  ['https://site.test/a', 'https://site.test/a'],
  ['www.site.test/a', 'https://www.site.test/a'],
  ['//site.test:8080', 'https://site.test:8080'],
  ['javascript:alert(1)', ''],
  ['weixin://pay', ''],
])('an outside page at %s opens as "%s"', (written, address) => expect(webAddress(written)).toBe(address))

describe('a text that the audit refuses', () => {
  const refused = { msg: 'error', data: { is_ai: 1, info: '广告', word: '加微信' } } as const

  it('has to be changed, unless people may review it', () => {
    expect(auditAi(refused, vi.fn())).toBe(true)
    expect(phone.modals[0]).toMatchObject({
      content: '您提交的内容违规，请修改后提交\n原因：广告“加微信”',
      showCancel: false,
    })
    expect(phone.sent).toEqual([])
  })

  it.each([{ msg: 'error', data: { is_ai: 0, info: '网络繁忙' } }, { msg: 'error' }] as const)(
    'is not what %o says',
    (answer) => {
      expect(auditAi(answer)).toBe(false)
      expect(phone.modals).toEqual([])
    },
  )
})

it.each<[string, string | undefined, string | undefined, string[]]>([
  ['stored', '{"msg":"ok","data":{"path":"/p.png"}}', '/p.png', []],
  ['refused', '{"msg":"error","data":"图片过大"}', undefined, ['图片过大']],
  ['lost on the way', '<html>', undefined, ['网络繁忙，请稍候重试']],
  ['never picked', undefined, undefined, []],
])('a picture can be %s', async (_, body, path, toasts) => {
  const loading = { shown: 0 }
  Object.assign(uni, {
    chooseImage: async () => {
      if (!body) throw new Error('cancelled')
      return { tempFilePaths: ['local.png'] }
    },
    uploadFile: ({ success }: UniNamespace.UploadFileOption) =>
      success?.({ data: body ?? '', statusCode: 200, errMsg: '' }),
    showLoading: () => loading.shown++,
    hideLoading: () => loading.shown--,
  })
  expect(await uploadPicture()).toBe(path)
  expect(phone.toasts).toEqual(toasts)
  expect(loading.shown).toBe(0)
})
