import { usePagedList } from '@/composables/paged-list'
import { wait } from '@/util/time'

/** Lists as they come: long, short, empty, and one whose second page fails once. */
export function sampleTabs() {
  const list = (name: string, count: number, failing = 0) => {
    let fails = failing
    return usePagedList(
      async (page) => {
        await wait(200)
        if (page === fails) {
          fails = 0
          throw { errMsg: 'request:fail' }
        }
        return Array.from({ length: Math.min(20, count - 20 * (page - 1)) }, (_, place) => {
          const id = 20 * (page - 1) + place + 1
          return { id, name: `${name} ${id}`, height: 60 + ((id * 37) % 90) }
        })
      },
      { rows: 20 },
    )
  }
  return [
    { name: '帖子', feed: list('帖子', 1000) },
    { name: '问答', feed: list('问答', 300) },
    { name: '户型图', feed: list('户型图', 3) },
    { name: '活动', feed: list('活动', 0) },
    { name: '视频', feed: list('视频', 60, 2) },
    { name: '专栏', feed: list('专栏', 40, 1) },
    { name: '关于' },
  ]
}
