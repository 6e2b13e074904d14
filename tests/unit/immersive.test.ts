import { createPinia, setActivePinia } from 'pinia'
import { beforeEach, describe, expect, it, test } from 'vitest'
import { effectScope } from 'vue'
import { LoadStatus } from '@/composables/pages'
import { isWatched, startsOver } from '@/packageC/components/immersive-video-player/play'
import { useVideos, type ImmersiveQuery } from '@/packageC/immersive-browse/videos'
import { useStore } from '@/store'
import type { Post } from '@/types/post'
import { fakePhone } from './uni'

let phone: ReturnType<typeof fakePhone>
beforeEach(() => {
  phone = fakePhone()
  setActivePinia(createPinia())
})

const film = (id: number) => ({ id, type: 6 }) as Post

/** Pages of ten posts; every second one is a video: 1, 3, 5 … */
function serve(count: number, known = true) {
  phone.answer = ({ url, data }) => {
    if (url.includes('ThreadDetail'))
      return known ? { msg: 'ok', data: film(Number(data.id)) } : { msg: 'error', data: { info: '已删除' } }
    const first = (Number(data.page) - 1) * 10 + 1
    const rows = Array.from({ length: Math.max(0, Math.min(10, count - first + 1)) }, (_, row) => first + row)
    const posts = rows.map((id) => ({ id, type: id % 2 ? 6 : 1 }))
    const list = data.channel_id ? { thread_list: posts, immersion_show_time: 3 } : { list: posts }
    return { msg: 'ok', data: { ...list, has_more: 0, count } }
  }
}
const open = async (query: ImmersiveQuery) => {
  const videos = effectScope().run(useVideos)
  if (!videos) throw new Error('the scope has ended')
  await videos.open(query)
  return videos
}
const ids = ({ items }: { items: Post[] }) => items.map(({ id }) => id)
const asked = () => phone.sent.map(({ data }) => data)

describe('a list of videos', () => {
  it('is loaded up to the page of the video that was tapped, and begins there', async () => {
    serve(45)
    const videos = await open({ id: '27', fId: '4', type: '6', immersiverPage: '3', immersiverIndex: '2' })
    expect(asked()).toEqual([1, 2, 3].map((page) => ({ fid: 4, type: '6', tid: null, page, row: 10 })))
    expect([videos.items.length, videos.items[videos.current].id]).toEqual([15, 27])
    await videos.goOn()
    expect([videos.items.length, videos.status]).toEqual([20, LoadStatus.more])
    await videos.goOn()
    expect([videos.items.length, videos.status]).toEqual([23, LoadStatus.ended])
  })

  it.each<[string, ImmersiveQuery, boolean, number[], number]>([
    ['a video that the list no longer has comes first', { id: '99' }, true, [99, 1, 3, 5], 0],
    ['one that is gone leaves its place', { id: '99', immersiverIndex: '2' }, false, [1, 3, 5], 2],
    ['a place beyond the end is the last one', { id: '99', immersiverIndex: '7' }, false, [1, 3, 5], 2],
    [
      'a shared link begins with its video, whatever place it names',
      { id: '3', isShare: '1', immersiverPage: '4', immersiverIndex: '9' },
      true,
      [3, 1, 3, 5],
      0,
    ],
    ['so does a recommended one', { id: '5', isRecommendData: '1' }, true, [5, 1, 3, 5], 0],
  ])('%s', async (_, query, known, shown, place) => {
    serve(6, known)
    const videos = await open(query)
    expect([ids(videos), videos.current]).toEqual([shown, place])
  })

  it('begins with what the home tab has handed over, once', async () => {
    serve(6)
    const store = useStore()
    store.setRecommendDataList([film(71), film(72)])
    store.setIndexTopVideoInfo(film(70))
    const query = { id: '70', channelId: '14', isIndexTop: '1' }
    const videos = await open(query)
    expect([ids(videos), videos.current, videos.limit]).toEqual([[71, 72, 70, 1, 3, 5], 2, 3])
    expect(ids(await open(query))).toEqual([70, 1, 3, 5])
  })

  it('asks again for a page that got lost, and no more after one that was refused', async () => {
    serve(45)
    const videos = await open({ id: '1' })
    phone.status = 0
    await videos.goOn()
    expect(videos.status).toBe(LoadStatus.failed)
    phone.status = 200
    await videos.goOn()
    expect(videos.items).toHaveLength(10)
    phone.answer = { msg: 'error', data: { info: '歇一会儿' } }
    await videos.goOn()
    expect([phone.toasts, videos.status]).toEqual([['歇一会儿'], LoadStatus.ended])
  })

  it('is searched a few pages at a time where it holds hardly any videos', async () => {
    phone.answer = ({ data: { page } }) => ({
      msg: 'ok',
      data: { list: [{ id: page, type: page === 1 ? 6 : 1 }], has_more: 1 },
    })
    const videos = await open({ id: '1', fId: '4', immersiverPage: '1' })
    for (const pages of [6, 11]) {
      await videos.goOn()
      expect(phone.sent).toHaveLength(pages)
    }
  })

  it('can be asked for again when nothing came', async () => {
    phone.status = 0
    const videos = await open({ id: '3' })
    expect([videos.isPlaced, !!videos.trouble]).toEqual([false, true])
    phone.status = 200
    serve(6)
    await videos.begin()
    expect([videos.isPlaced, videos.current]).toEqual([true, 1])
  })
})

test.each([
  [60, 1, false],
  [59, 1, true],
  [600, 0, true],
])('a film of %i seconds, with a limit of %i minutes, starts over: %s', (seconds, limit, starts) => {
  expect(startsOver(seconds, limit)).toBe(starts)
})

test.each([
  [10, 100, false],
  [10.1, 100, true],
  [9.9, 99, false],
  [10, 99, true],
])('at second %d of %i a view counts: %s', (position, duration, counts) => {
  expect(isWatched(position, duration)).toBe(counts)
})
