import { reactive } from 'vue'
import { usePostUpdates } from '@/components/community/post-list-item/post-updates'
import { LoadStatus, usePages } from '@/composables/pages'
import { useStore } from '@/store'
import type { Flag } from '@/types/common'
import { PostKind, type Post } from '@/types/post'
import { isRefused, payload, Refused } from '@/util/envelope'
import { useEvent } from '@/util/events'
import { isOn } from '@/util/flag'
import { getChannelDataList, getChannelThreadDetail } from '@/util/http/channels'
import { getForumPostList } from '@/util/http/forums'
import { normalizePost } from '@/util/post'
import { msg } from '@/util/toast'

/** Query of the screen's route: a video, and the list that it was opened from. */
export interface ImmersiveQuery {
  id?: string
  channelId?: string
  /** without a channel: a forum, the kind and the class of its posts */
  fId?: string
  type?: string
  tid?: string
  /** the video's place among those of the list, from 0, and the page that it came with */
  immersiverIndex?: string
  immersiverPage?: string
  /** films that last so many minutes don't start over; channels say it themselves */
  immersionShowTime?: string
  /** 1: the home tab has handed over its pinned video */
  isIndexTop?: string
  isRecommendData?: string
  /** 1 in shared links, which begin with their video */
  isShare?: string
}

export type Video = Post & {
  /** the page of the list that it came with */
  videopage: number
}

interface VideoPage {
  posts: Post[]
  more: boolean
  limit: number
}

/** So many pages are asked for before somebody watches on, or at the same time. */
const atOnce = 5

export const whole = (text: unknown) => parseInt(String(text)) || 0

const goesOn = ({ has_more, count }: { has_more?: Flag; count?: number }, page: number) =>
  isOn(has_more) || page * 10 < Number(count)

async function ofChannel(channel_id: number, page: number): Promise<VideoPage> {
  const answer = payload(await getChannelDataList({ channel_id, page }))
  const { thread_list: posts = [], immersion_show_time } = answer
  return { posts, more: goesOn(answer, page), limit: whole(immersion_show_time) }
}

async function ofForum(query: ImmersiveQuery, page: number): Promise<VideoPage> {
  const { type, immersionShowTime } = query
  const [fid, tid] = [query.fId, query.tid].map((id) => whole(id) || null)
  const answer = payload(await getForumPostList({ fid, type, tid, page, row: 10 }))
  return { posts: answer.list ?? [], more: goesOn(answer, page), limit: whole(immersionShowTime) }
}

const videosOf = (posts: Post[], page: number): Video[] =>
  posts
    .map((post) => ({ ...normalizePost({ ...post }), videopage: page }))
    .filter(({ type }) => type === PostKind.video)

/** What the home tab has left for this screen; it is taken once. */
function takeHandedOver({ channelId, isIndexTop }: ImmersiveQuery) {
  const store = useStore()
  const { recommendDataList, indexTopVideoInfo } = store
  const recommended = whole(channelId) ? recommendDataList : []
  const pinned = whole(isIndexTop) && indexTopVideoInfo.id ? [indexTopVideoInfo as Post] : []
  if (whole(channelId)) store.setRecommendDataList([])
  if (pinned.length) store.setIndexTopVideoInfo({})
  return { recommended, pinned }
}

/** The videos of a channel or a forum, from the one on that was tapped or shared. */
export function useVideos() {
  const list = reactive({
    items: [] as Video[],
    status: LoadStatus.more,
    trouble: '',
    /** films that last so many minutes don't start over; 0 for no limit */
    limit: 0,
    /** place of the video that is watched */
    current: 0,
    /** it is known where to begin */
    isPlaced: false,
  })
  let query: ImmersiveQuery = {}
  let handedOver: ReturnType<typeof takeHandedOver> = { recommended: [], pinned: [] }

  async function fetchAsked(): Promise<Post[]> {
    const answer = await getChannelThreadDetail(query.id ?? '').catch(() => undefined)
    return answer?.data.data && !isRefused(answer.data) ? [answer.data.data] : []
  }

  async function ask(page: number): Promise<VideoPage> {
    const channel = whole(query.channelId)
    const asking = channel ? ofChannel(channel, page) : ofForum(query, page)
    if (page > 1) return asking
    const { recommended, pinned } = handedOver
    const startsAsked = whole(query.isShare) || (query.isRecommendData && !recommended.length)
    const [answer, asked] = await Promise.all([asking, startsAsked ? fetchAsked() : []])
    return { ...answer, posts: [...asked, ...recommended, ...pinned, ...answer.posts] }
  }

  /** the page that the asked video came with */
  const askedPage = () => (whole(query.isShare) ? 1 : whole(query.immersiverPage))
  const ahead = new Map<number, Promise<VideoPage>>()
  /** Up to that page some are asked for side by side; each counts when its turn comes. */
  function load(page: number) {
    const answer = ahead.get(page) ?? ask(page)
    ahead.delete(page)
    for (let next = page + 1; next < page + atOnce && next <= askedPage(); next++) {
      if (ahead.has(next)) continue
      const early = ask(next)
      early.catch(() => undefined)
      ahead.set(next, early)
    }
    return answer
  }

  const pages = usePages(list, {
    load: (page) =>
      load(page).catch((failure): VideoPage => {
        // A page that the back-end refuses is the last; one that got lost can be asked for again.
        if (!(failure instanceof Refused) || !list.items.length) throw failure
        msg(failure.message)
        return { posts: [], more: false, limit: list.limit }
      }),
    show({ posts, more, limit }, page) {
      list.items.push(...videosOf(posts, page))
      list.limit = limit
      return !more
    },
  })
  const mayGoOn = () => [LoadStatus.more, LoadStatus.stalled].includes(list.status)
  const endIsNear = () => list.current >= list.items.length - 3

  /** The list may have changed since the video was tapped. */
  async function placeOfAsked(): Promise<number> {
    const place = list.items.findIndex(({ id }) => String(id) === query.id)
    if (place >= 0) return place
    const asked = query.id ? videosOf(await fetchAsked(), 1) : []
    list.items.unshift(...asked)
    const known = asked.length || whole(query.isShare) ? 0 : whole(query.immersiverIndex)
    return Math.max(0, Math.min(known, list.items.length - 1))
  }

  /** Loads the pages up to the one that the video came with, and finds it. */
  async function begin() {
    let page = 1
    do await pages.loadMore()
    while (page++ < askedPage() && mayGoOn())
    if (list.status === LoadStatus.failed && !list.items.length) return
    list.current = await placeOfAsked()
    list.isPlaced = true
  }

  usePostUpdates(() => list.items)
  useEvent('deleteCallback', ({ id }) => {
    const isLeft = (video: Video) => String(video.id) !== String(id)
    const before = list.items.slice(0, list.current).filter(isLeft).length
    list.items = list.items.filter(isLeft)
    list.current = Math.max(0, Math.min(before, list.items.length - 1))
  })

  return Object.assign(list, {
    begin,
    open(asked: ImmersiveQuery) {
      query = asked
      handedOver = takeHandedOver(asked)
      return begin()
    },

    /** The next page, and some more while they bring too few videos: there may be one among thousands of posts. */
    async goOn() {
      let asked = 0
      do await pages.loadMore()
      while (++asked < atOnce && mayGoOn() && endIsNear())
    },
    endIsNear,
  })
}
