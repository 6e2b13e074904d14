import { createPinia, setActivePinia } from 'pinia'
import { beforeEach, describe, expect, it } from 'vitest'
import { formOf } from '@/components/writing/composer/paid'
import { useHome } from '@/pages/index/home'
import { useInitStore } from '@/store/init'
import { videoHeight } from '@/packageA/post-page/page-scroll'
import { standingOf } from '@/packageB/member/standing'
import { payoutOf } from '@/packageB/wallet/payout'
import { rowTitle } from '@/packageC/points/changes'
import { buttonOf, categoryOf } from '@/packageC/renzheng/state'
import type { Post } from '@/types/post'
import http from '@/util/http/interface'
import { isMember } from '@/util/member'
import { cents } from '@/util/money'
import { normalizePost } from '@/util/post'
import { rowAt, sentRows } from '@/util/transport'
import { fakePhone } from './uni'

let phone: ReturnType<typeof fakePhone>
beforeEach(() => {
  setActivePinia(createPinia())
  phone = fakePhone()
})

/** What back-ends send in place of a list or record that isn't there. */
const nothing = [null, '', [], '0', [null], ['']]

const lists = ['image', 'file', 'topic', 'at_user', 'at_department', 'at_attention_user']
const records = ['user', 'forum', 'question', 'answer', 'answer_user', 'event', 'pay_set', 'reward_user']

describe('a post', () => {
  const arrives = async (fields: object) => {
    phone.answer = { msg: 'ok', data: { id: 7, type: 1, nameless_id: 0, ...fields } }
    return normalizePost((await http.get<Post>('/post')).data.data)
  }

  it.each([...lists, ...records])('without a usable "%s" is one that lacks it', async (field) => {
    const whole = await arrives({})
    for (const value of nothing) expect(await arrives({ [field]: value })).toEqual(whole)
  })
})

it('no null gets into the app, however deep it stands, and lists have no holes', async () => {
  phone.answer = {
    msg: 'ok',
    data: { list: [null, { user: null, tags: [[null, 1], 2] }, null], count: null },
  }
  const { data } = (await http.get<object>('/x')).data
  expect(data).toStrictEqual({ list: [{ tags: [[1], 2] }] })
})

it('a list from which the back-end has taken a row is a list; what goes by names stays a record', async () => {
  const data = {
    cart: { 0: { id: 1 }, 1: null, 3: { id: 2 } },
    productValue: { 38: { stock: 5 } },
    shops: [],
  }
  phone.answer = { msg: 'ok', data }
  expect((await http.get<object>('/x')).data.data).toEqual({
    cart: [{ id: 1 }, { id: 2 }],
    productValue: { 38: { stock: 5 } },
    shops: [],
  })
})

it.each([[[null, 'A', null, 'B', null]], [{ 1: 'A', 2: null, 3: 'B', 4: null }]])(
  'a list with holes knows its places: %j',
  async (data) => {
    phone.answer = { msg: 'ok', data: { list: data } }
    const { list } = (await http.get<{ list: string[] }>('/x')).data.data
    expect([list, sentRows(list), [0, 1, 2, 3].map((place) => rowAt(list, place))]).toEqual([
      ['A', 'B'],
      5,
      [undefined, 'A', undefined, 'B'],
    ])
  },
)

const now = Date.now() / 1000
it.each([
  ['a sum of more than a thousand yuan', cents('1,268.50'), 126850],
  ['the same as the price of a post', formOf({ pay_amount: '1,268.50' }).amount, 1268.5],
  ['a most of five thousand', payoutOf(100, { withdrawal_max_amount: '5,000.00' }).isAllowed, true],
  [
    'a membership that ends on a date',
    isMember({ id: 1, finite: 1, expire_time: '2099-01-01 00:00:00' }),
    true,
  ],
  ['the same at its centre', standingOf({ finite: 1, expire_time: '2099-01-01 00:00:00' }, now).holds, true],
  ['no certification', buttonOf(categoryOf({ status: '' } as never)), '立即申请'],
  ['points that were taken', rowTitle({ explain: '关注', type: '0' } as never), '取消关注'],
  [
    'a film that lies on its side',
    videoHeight({ video_url_width: '1280', video_url_height: '720' } as never, 390),
    200,
  ],
])('%s counts as such, however the back-end writes it', (_, found, meant) => expect(found).toBe(meant))

it('signs that turn the text after them stay away from names, and keep their place in addresses', async () => {
  const sent = {
    nickname: '\u202e老周\u202c',
    file: [{ name: 'plan-\u202efdp.apk', url: 'https://a.test/\u202ex' }],
    // Sizes that were copied from elsewhere; their combinations are found by them.
    attr: '\u202a10×12\u202c',
    productValue: { '\u202a10×12\u202c': { stock: 5 } },
  }
  phone.answer = { msg: 'ok', data: sent }
  expect((await http.get<object>('/x')).data.data).toEqual({
    nickname: '老周',
    file: [{ name: 'plan-fdp.apk', url: 'https://a.test/%E2%80%AEx' }],
    attr: '10×12',
    productValue: { '10×12': { stock: 5 } },
  })
})

it.each([null, ''])('settings that are %j keep their defaults', async (nothing) => {
  const data = { open_list: nothing, pay_set: nothing, login_set: nothing, community: nothing }
  phone.answer = { msg: 'ok', data }
  const init = useInitStore()
  await init.updateInitConfig()
  expect(init.getHaveEmpower('event')).toBe(false)
  expect(init.getPaySetting).toEqual({})
  expect(init.config.login_set.mobile).toEqual({})
  expect(init.config.community.forum_name).toBe('版块')
  phone.answer = { msg: 'ok', data: { community: { forum_name: nothing } } }
  await init.updateInitConfig()
  expect(init.config.community.forum_name).toBe('版块')
})

describe('what nobody can use is asked for again', () => {
  it.each([[{ msg: 'ok', data: null }], [{ msg: 'ok', data: '' }]])('%j', async (answer) => {
    phone.answer = answer
    const ask = () => http.get('/x', {}, { cache: { cacheTime: 600 } })
    await ask()
    await ask()
    expect(phone.sent).toHaveLength(2)
  })

  it('a home tab without channels', async () => {
    const home = useHome()
    phone.answer = { msg: 'ok', data: { channel_list: null, nav: null } }
    await home.load()
    expect(home.failed).toBe(true)
    phone.answer = { msg: 'ok', data: { channel_list: [{ id: 2, title: '推荐' }], nav: null, index_top: '' } }
    await home.load()
    expect(home).toMatchObject({ failed: false, channels: [{ id: 2 }], nav: [], pinned: [] })
  })
})
