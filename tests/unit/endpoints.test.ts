import { createPinia, setActivePinia } from 'pinia'
import { beforeEach, describe, expect, it } from 'vitest'
import { configBaseUrl } from '@/appConstants'
import { firstPage } from '@/composables/first-page'
import * as api from '@/util/http/tables/index'
import * as forumAdminApi from '@/util/http/tables/forumAdminApi'
import * as forumApi from '@/util/http/tables/forumApi'
import { setListCache } from '@/util/storage-cache'
import { fakePhone } from './uni'

let phone: ReturnType<typeof fakePhone>
const lastSent = () => phone.sent.at(-1)

beforeEach(() => {
  setActivePinia(createPinia())
  phone = fakePhone()
})

describe('what is sent', () => {
  it.each([
    ['page 0', () => api.getMyFans({ uid: 7, page: 0 }), { uid: 7, page: 0, row: 10 }],
    ['an empty text', () => api.dingdingLogin({ code: 'c', from: '' }), { code: 'c', from: '' }],
    ['no topic', () => api.sendNormalPost({ oid: '' }), { oid: '', image: '', column_id: 0 }],
  ])('keeps %s that the caller gives', async (_, call, data) => {
    await call()
    expect(lastSent()?.data).toMatchObject(data)
  })

  it('leaves behind what belongs to the draft and not to the post', async () => {
    const draft = { fid: 3, title: 'Heating under a clay floor', draftId: 9, rewardName: 'points' }
    await api.sendNormalPost(draft)
    expect(lastSent()?.data).toMatchObject({ fid: 3, title: draft.title })
    expect(lastSent()?.data).not.toHaveProperty('draftId')
    expect(lastSent()?.data).not.toHaveProperty('rewardName')
  })
})

describe('kept answers', () => {
  const requestsOf = async (call: () => Promise<unknown>) => {
    const before = phone.sent.length
    await call()
    return phone.sent.length - before
  }

  it('are told apart by position', async () => {
    expect(await requestsOf(() => api.getAdvertisingSpace(6))).toBe(1)
    expect(await requestsOf(() => api.getAdvertisingSpace(7))).toBe(1)
    expect(await requestsOf(() => api.getAdvertisingSpace(6))).toBe(0)
  })

  it('of a forum go when the user joins or leaves it, not those of others', async () => {
    await forumApi.getForumDetail(7)
    await forumApi.getForumDetail(71)
    await api.joinExitForum(7)
    expect(await requestsOf(() => forumApi.getForumDetail(7))).toBe(1)
    expect(await requestsOf(() => forumApi.getForumDetail(71))).toBe(0)
  })

  it('are not what the main table answers a forum with', async () => {
    await forumApi.getForumDetail(7)
    expect(await requestsOf(() => api.getForumDetail(7))).toBe(1)
  })
})

describe('kept lists', () => {
  const comments = `${configBaseUrl}/drapi/com/threadReply5`
  const lists = ['channelData2', 'forumPostList3', 'forumPostList4']
  const pin = { id: 5, type: 'top', is_on: 1 } as const

  it.each([
    ['a like of a post', () => api.doSupport('thread', 5), lists],
    ['a like of a comment', () => api.doSupport('reply', 8, 5), [comments]],
    ['a like of an activity', () => api.doSupport('event', 5), []],
    ['collecting', () => api.doCollect(5), lists],
    ['collecting no more', () => api.delCollect(5), lists],
    ['following', () => api.updateUserFollow(5), lists],
    ['moderation', () => api.forumManagement(pin), lists],
    ['moderation by the smaller table', () => forumAdminApi.forumManagement(pin), []],
    ['a post in forum 3', () => api.sendNormalPost({ fid: 3 }), ['forumPostList3']],
    ['a post in no forum', () => api.sendNormalPost({ fid: '' }), []],
  ])('that %s makes stale go', async (_, call, gone) => {
    for (const key of [...lists, comments]) setListCache(key, [key])
    await call()
    expect(phone.sent).toHaveLength(1)
    expect([...lists, comments].filter((key) => !phone.storage.has(key))).toEqual(gone)
  })

  it.each([
    ['came first', ['forumPostList', 'doSupport']],
    ['came last', ['doSupport', 'forumPostList']],
  ])('do not hold what was asked for before a like and %s', async (_, order) => {
    const answers = new Map<string, () => void>()
    phone.answer = ({ url }) =>
      new Promise((resolve) =>
        answers.set(url.split('/').at(-1) ?? '', () => resolve({ msg: 'ok', data: { list: [{ id: 1 }] } })),
      )
    const ask = () => api.getForumPostList({ fid: 3, page: 1 })
    const both = [firstPage('forumPostList3', ask, ({ list }) => list), api.doSupport('thread', 1)]
    for (const name of order) {
      answers.get(name)?.()
      await new Promise((done) => setTimeout(done))
    }
    await Promise.all(both)
    expect(phone.storage.has('forumPostList3')).toBe(false)
  })
})

describe('a sign-in through another service', () => {
  it.each([
    ['its binding check', () => api.isBindMobilePhone()],
    ['binding a phone', () => api.wechatBindPhone('cipher', 'unused', '')],
  ])('switches to the bare headers with %s', async (_, call) => {
    phone.storage.set('token', 'temporary').set('token_time', 1)
    await call()
    await api.getIndexTop()
    for (const { header } of phone.sent) {
      expect(Object.keys(header)).toEqual(['Content-Type', 'Access-Token', 'Platform-Token'])
      expect(header['Access-Token']).toBe('temporary')
    }
    expect(phone.storage.get('token')).toBe('temporary') // an expired one signs nobody out any more
  })
})
