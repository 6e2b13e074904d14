import { createPinia, setActivePinia } from 'pinia'
import { beforeEach, describe, expect, it } from 'vitest'
import { effectScope } from 'vue'
import { usePostFeed } from '@/components/community/post-list-item/post-feed'
import { LoadStatus, usePagedList } from '@/composables/paged-list'
import { useTask } from '@/composables/task'
import type { Picture, Post } from '@/types/post'
import api from '@/util/api'
import { isRefused, payload, payloadByCode, Refused, rowsIn } from '@/util/envelope'
import http, { type Answer } from '@/util/http/interface'
import { fakePhone } from './uni'

let phone: ReturnType<typeof fakePhone>
beforeEach(() => {
  phone = fakePhone()
  setActivePinia(createPinia())
})

/** Rows that a back-end holds, in pages of ten. */
const rowsOf = (count: number) => Array.from({ length: count }, (_, id) => ({ id }))
const pageOf = (rows: { id: number }[], page: number, size = 10) => rows.slice(size * (page - 1), size * page)
const ids = ({ items }: { items: { id: number }[] }) => items.map(({ id }) => id)

describe('what was asked for', () => {
  const ways = [
    ['the request layer', () => http.get<{ id: number }>('x').then(payload)],
    ['the calls by path', () => api.get<{ id: number }>('x').then(payload)],
  ] as const

  it.each(ways)('comes out of an answer of %s; a refusal says why', async (_, ask) => {
    phone.answer = { msg: 'ok', data: { id: 7 } }
    expect(await ask()).toEqual({ id: 7 })
    phone.answer = { msg: 'error', data: { info: '内容不存在' } }
    await expect(ask()).rejects.toEqual(new Refused('内容不存在'))
  })

  it.each([
    [{ code: 200, msg: '领取成功' }, false],
    [{ code: '200' }, false],
    [{ code: 1, msg: 'ok' }, false],
    [{ msg: '操作成功' }, false],
    [{ code: 500, msg: '优惠券已领完' }, true],
    [{ code: 400, msg: 'ok' }, true],
    [{ msg: 'error' }, true],
  ])('comes with %o unless %s', (envelope, refused) => expect(isRefused(envelope)).toBe(refused))

  it.each([
    [200, true],
    ['200', true],
    [400, false],
    [500, false],
    [undefined, false],
  ])('is done where only the code tells, with %s: %s', (code, isDone) => {
    const ask = () => payloadByCode({ code, msg: '每人只能认证一次' })
    if (isDone) expect(ask).not.toThrow()
    else expect(ask).toThrow('每人只能认证一次')
  })

  it('is missing when no answer came, or a visitor must sign in first', async () => {
    phone.status = 0
    await expect(api.get('x').then(payload)).rejects.toBeInstanceOf(Refused)
    await expect(api.get('x', {}, { auth: 1 }).then(payload)).rejects.toThrow('请先登录')
  })

  it('is told by the task that asked', async () => {
    phone.answer = { msg: 'error', data: '余额不足' }
    await useTask().run(() => http.post('x').then(payload))
    expect(phone.toasts).toEqual(['余额不足'])
  })
})

describe('a paged list', () => {
  it('shows each row once, and rests where a page brings nothing new', async () => {
    const pages = [rowsOf(10), rowsOf(12).slice(2), rowsOf(10), rowsOf(13).slice(12)]
    const feed = usePagedList(async (page) => pages[page - 1])
    await feed.loadMore()
    await feed.loadMore()
    expect([ids(feed), feed.status]).toEqual([ids({ items: rowsOf(12) }), LoadStatus.more])
    await feed.loadMore()
    expect(feed.status).toBe(LoadStatus.stalled)
    await feed.loadMore()
    expect([feed.items.length, feed.status]).toEqual([13, LoadStatus.ended])
  })

  const ways = [
    ['as it came', (answer: Answer<{ id: number }[]>) => payload(answer)],
    ['made into others', (answer: Answer<{ id: number }[]>) => rowsIn(answer, (row) => ({ ...row }))],
  ] as const
  it.each(ways)('goes on after a full page with a hole, %s', async (_, read) => {
    const taken = Object.fromEntries(Object.entries(rowsOf(10)).filter(([place]) => place !== '4'))
    for (const data of [[...rowsOf(9), null], taken]) {
      const feed = usePagedList((page) => http.get<{ id: number }[]>('x', { page }).then(read))
      phone.answer = { msg: 'ok', data }
      await feed.loadMore()
      expect([feed.items.length, feed.status]).toEqual([9, LoadStatus.more])
    }
  })

  it.each([
    [3, 1],
    [undefined, 2],
  ])('ends with its %s rows, or else with an empty page', async (total, pages) => {
    const feed = usePagedList(async (page) => (page === 1 ? rowsOf(3) : []), { total: () => total })
    for (let page = 1; page < pages; page++) {
      await feed.loadMore()
      expect(feed.status).toBe(LoadStatus.more)
    }
    await feed.loadMore()
    expect([feed.items.length, feed.status]).toEqual([3, LoadStatus.ended])
  })

  it('says why a page is missing, and asks for the same one again', async () => {
    const asked: number[] = []
    let refuses = true
    const feed = usePagedList(async (page) => {
      asked.push(page)
      if (refuses) throw new Refused('版块已关闭')
      return []
    })
    await feed.loadMore()
    expect([feed.status, feed.trouble]).toEqual([LoadStatus.failed, '版块已关闭'])
    refuses = false
    await feed.loadMore()
    expect([feed.status, feed.trouble, asked]).toEqual([LoadStatus.empty, '', [1, 1]])
  })

  it.each([10, 15])('misses no row after others of %i a page were removed, also meanwhile', async (size) => {
    let stored = rowsOf(35)
    const feed = usePagedList(async (page) => pageOf(stored, page, size))
    const drop = (...gone: number[]) => {
      stored = stored.filter(({ id }) => !gone.includes(id))
      return feed.remove(({ id }) => gone.includes(id))
    }
    await feed.loadMore()
    await feed.loadMore()
    await drop(3, 4, 5)
    const loading = feed.loadMore()
    await Promise.all([drop(6), loading])
    while (feed.status !== LoadStatus.ended) await feed.loadMore()
    expect(ids(feed)).toEqual(ids({ items: stored }))
    await drop(...ids(feed))
    expect(feed.status).toBe(LoadStatus.empty)
  })

  it('begins with what it showed last time, and nobody finds what another user saw', async () => {
    let stored = rowsOf(12)
    const open = () => usePagedList(async (page) => pageOf(stored, page), { cache: 'likes' })
    await open().reload()
    stored = rowsOf(3)
    const again = open()
    expect(again.items).toHaveLength(10)
    await again.loadMore()
    expect(again.items).toHaveLength(3)

    phone.storage.set('token', 'mine')
    const late = open().reload()
    phone.storage.clear()
    await late
    expect(open().items).toEqual([])
  })
})

describe('a feed of posts', () => {
  const flow = { isWaterfall: true, videoShowPattern: 1, animatedCovers: false }
  const picture = { image: 'a.jpg', width: 4, height: 3 }
  /** Six posts of a page, with or without a picture. */
  const postsOf = (page: number, ...image: Picture[]) =>
    Array.from({ length: 6 }, (_, place) => ({ id: 10 * page + place, type: 1, image }) as Post)

  it('goes on by itself until the screen is full, and rests where nothing new comes', async () => {
    const pages = [postsOf(1), postsOf(2), postsOf(3, picture), postsOf(3, picture), postsOf(4, picture)]
    const asked: number[] = []
    const scope = effectScope()
    const feed = scope.run(() =>
      usePostFeed(async (page) => {
        asked.push(page)
        return { posts: pages[page - 1], more: true, flow }
      }),
    )
    await feed?.loadMore()
    expect([asked, feed?.status, feed?.columns.flat().length]).toEqual([[1, 2, 3], LoadStatus.more, 6])
    await feed?.loadMore()
    expect([asked, feed?.status]).toEqual([[1, 2, 3, 4], LoadStatus.stalled])
    await feed?.loadMore()
    expect(feed?.columns.flat()).toHaveLength(12)
    scope.stop()
  })

  it('brings something to see for whoever asks on where it rests, but not from far away', async () => {
    const asked: number[] = []
    const scope = effectScope()
    const feed = scope.run(() =>
      usePostFeed(async (page) => {
        asked.push(page)
        return { posts: [1, 5].includes(page) ? postsOf(page, picture) : [], more: true, flow }
      }),
    )
    for (const pages of [1, 2, 5, 6, 11]) {
      await feed?.loadMore()
      expect(asked).toHaveLength(pages)
    }
    expect([feed?.columns.flat().length, feed?.status]).toEqual([12, LoadStatus.stalled])
    scope.stop()
  })

  it.each([
    ['a filter has emptied', (page: number) => (page < 5 ? [] : postsOf(page, picture)), 5, 6, 6],
    ['bring one post each', (page: number) => postsOf(page, picture).slice(5), 6, 6, 7],
    ['seldom bring one', (page: number) => postsOf(page, ...(page % 3 ? [] : [picture])).slice(5), 18, 6, 19],
    ['have no place in two columns, but not over all of them', (page: number) => postsOf(page), 5, 0, 10],
  ])('passes over pages that %s', async (_, pageOf, asks, seen, then) => {
    let asked = 0
    const scope = effectScope()
    const feed = scope.run(() =>
      usePostFeed(async (page) => ({ posts: pageOf((asked = page)), more: true, flow })),
    )
    await feed?.loadMore()
    expect([asked, feed?.columns.flat().length]).toEqual([asks, seen])
    expect(feed?.status).toBe(seen ? LoadStatus.more : LoadStatus.stalled)
    await feed?.loadMore()
    expect(asked).toBe(then)
    scope.stop()
  })
})
