import { createPinia, setActivePinia } from 'pinia'
import { beforeEach, describe, expect, it } from 'vitest'
import { useStore } from '@/store'
import { useAdminStore } from '@/store/admin'
import { blankComposition } from '@/components/writing/composer/blank'
import { useInitStore } from '@/store/init'
import { useRunStore } from '@/store/run'
import { fakePhone } from './uni'

let phone: ReturnType<typeof fakePhone>

beforeEach(() => {
  setActivePinia(createPinia())
  phone = fakePhone()
})

describe('what screens keep of themselves', () => {
  const names = (count: number) => Array.from({ length: count }, (_, index) => `forum-${index + 1}`)

  it('is ten entries; the one that came first goes, however often it was written', () => {
    const store = useStore()
    for (const name of names(10)) store.setPageCache({ name, value: 'old' })
    store.setPageCache({ name: 'forum-1', value: 'new' })
    expect(store.getPageCache('forum-1')).toBe('new')
    store.setPageCache({ name: 'forum-11', value: 'old' })
    expect(names(11).filter((name) => !store.getPageCache(name))).toEqual(['forum-1'])
  })

  it('can be parts under keys', () => {
    const store = useStore()
    store.setPageCache({ name: 'news', key: 'list', value: [1] })
    store.setPageCache({ name: 'news', key: 'page', value: 2 })
    expect(store.getPageCache('news')).toEqual({ list: [1], page: 2 })
  })

  it('starts anew where the storage holds rubbish', () => {
    phone.storage.set('pageCache', 'garbage')
    expect(useStore().getPageCache('news')).toBeUndefined()
    useStore().setPageCache({ name: 'news', value: 1 })
    expect(useStore().getPageCache('news')).toBe(1)
  })
})

it.each([
  [{}, 0],
  [
    { follow_count: '2 new', reply_count: '', support_count: 'none', notice: { is_read: 3 }, im_count: 150 },
    155,
  ],
])('unread messages %o are %i', (message, count) => {
  useStore().computedNewsCount({ message })
  expect(useStore().messageCount).toBe(count)
  expect(useRunStore().redDot).toBe(count > 0)
})

it('a post carries as many goods as the site allows; a second tap takes one off again', () => {
  const store = useStore()
  const written = blankComposition()
  useRunStore().composing = [{ written }]
  useInitStore().setInitConfig({ forum_product_limit: '2' })
  for (const id of [1, 2, 3]) store.updateShareGoodsList({ id })
  expect(phone.toasts).toEqual(['最多添加2个商品~'])
  // The cart tells ids as numbers, the favourites may as texts.
  store.updateShareGoodsList({ id: '1' })
  expect(written.goods).toEqual([{ id: 2 }])
  store.updateShareGoodsList({ id: 4, postType: 7 }) // a short post may carry one
  expect(written.goods).toEqual([{ id: 2 }])
})

describe('the advertisement over the home tab', () => {
  const show = async (ad?: object) => {
    phone.answer = { code: 200, msg: 'ok', data: ad ? [ad] : [] }
    await useStore().getTableOpenAdvStore({ platform: 'ios', is_show: true })
    return useStore().tableOpenList
  }

  it('that shows once only is set once', async () => {
    const once = { cover: 'a', show_rate: '0' }
    expect(await show(once)).toEqual({ data: once, is_show: true })
    useStore().editTableOpenList(false)
    expect(await show(once)).toEqual({ data: once, is_show: false })
  })

  it('may be none', async () => expect(await show()).toEqual({ msg: 'error' }))
})

describe('the settings', () => {
  it('of the back-end lie over the built-in ones, records inside them replaced whole', async () => {
    const login_set = [
      { sign: 'mobile', status: 0 },
      { sign: 'mobile', status: 1 },
    ]
    const sent = { community: { forum_name: '圈子' }, login_set, pay_set: [{ type: 'yue', status: 1 }] }
    phone.answer = { msg: 'ok', data: sent }
    const init = useInitStore()
    await init.updateInitConfig()
    expect(init.config.community).toEqual({ forum_name: '圈子' })
    expect(init.config.login_set).toEqual({ mobile: { sign: 'mobile', status: 1 } })
    expect(init.config.forum_content_limit).toBe(500)
    expect(init.getPaySetting).toEqual({ yue: 1 })
    expect(JSON.parse(String(phone.storage.get('common_config')))).toEqual(sent)
  })

  it('stay when the back-end refuses them', async () => {
    phone.storage.set('common_config', 'before')
    phone.answer = { msg: 'error', data: { info: '维护中' } }
    await expect(useInitStore().updateInitConfig()).rejects.toThrow('维护中')
    expect(useInitStore().config).not.toHaveProperty('info')
    expect(phone.storage.get('common_config')).toBe('before')
  })

  it('tell once that a feature is off, and lead home', async () => {
    const may = useInitStore().getHaveEmpowerModal
    // Nothing is off only because the settings got lost.
    expect(may('box')).toBe(true)
    phone.answer = { msg: 'ok', data: { open_list: ['knowledge_distribution'] } }
    await useInitStore().updateInitConfig()
    expect(may('knowledge_distribution')).toBe(true)
    expect(may(['knowledge_distribution', 'ebapi_distribution', 'box'])).toBe(false)
    await Promise.resolve()
    expect(phone.modals).toHaveLength(1)
    expect(phone.opened).toEqual(['switchTab /pages/index/index'])
  })
})

it('reasons of bans are fetched until they are there, and always end with one to type', async () => {
  const admin = useAdminStore()
  phone.status = 0
  await admin.updateForbiddenSetting()
  expect(admin.getForbiddenSetting.reason.map(({ name }) => name)).toEqual(['其他原因'])
  phone.status = 200
  phone.answer = { msg: 'ok', data: { reason: [{ id: 3, name: '广告', sort: 1, status: 1 }], time: [] } }
  await admin.updateForbiddenSetting()
  await admin.updateForbiddenSetting()
  expect(phone.sent).toHaveLength(2)
  expect(admin.getForbiddenSetting.reason.map(({ id }) => id)).toEqual([3, 0])
})
