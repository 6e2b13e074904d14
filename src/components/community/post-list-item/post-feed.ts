import { computed, reactive } from 'vue'
import { LoadStatus, patience, usePages } from '@/composables/pages'
import { useInitStore } from '@/store/init'
import type { Flag, Id } from '@/types/common'
import { PostKind, type Post } from '@/types/post'
import { useEvent } from '@/util/events'
import { isOn } from '@/util/flag'
import { withoutRepeats } from '@/util/format'
import { normalizePost } from '@/util/post'
import type { ListOfOrigin } from './open-post'
import { usePostActions } from './post-actions'
import { usePostUpdates } from './post-updates'
import { dealToColumns } from './waterfall'

/** How a list shows its posts. */
interface Flow {
  /** in two columns; posts without pictures are left out */
  isWaterfall: boolean
  /** so are those whose picture doesn't say how large it is */
  sized?: boolean
  /** 2: videos are swiped through full-screen */
  videoShowPattern: number
  animatedCovers: boolean
}

/** How the back-end says it, of channels and of a forum's tabs. */
export const flowOf = (record: {
  information_flow_show?: Id
  video_show_pattern?: Id
  video_animated_cover?: Flag
}): Flow => ({
  isWaterfall: Number(record.information_flow_show) === 2 && useInitStore().getHaveEmpower('falls_list'),
  videoShowPattern: Number(record.video_show_pattern),
  animatedCovers: isOn(record.video_animated_cover),
})

export interface PostPage {
  posts: Post[]
  more: boolean
  flow?: Flow
}

interface Options<Page> {
  /** keeps the first page under this name: it shows at once when the list is opened again */
  cache?: string
  /** by which immersive browsing finds this list again */
  query?: Record<string, Id | undefined>
  /** shows what a page brings besides posts, and tells how many entries that makes by now */
  showMore?: (page: Page) => number
}

/** Fewer entries may not fill the screen, and a native list that doesn't scroll never asks for more. */
const screenful = 6

/** Posts in a list, one below the other or in two columns. It hears what happens to them on other screens. */
export function usePostFeed<Page extends PostPage>(
  load: (page: number) => Promise<Page>,
  { cache, query, showMore = () => 0 }: Options<Page> = {},
) {
  const places = new Map<Id, 0 | 1>()
  const feed = reactive({
    items: [] as Post[],
    status: LoadStatus.more,
    trouble: '',
    flow: { isWaterfall: false, videoShowPattern: 1, animatedCovers: false } as Flow,
    /** posts that stand one below the other */
    rows: computed((): Post[] => (feed.flow.isWaterfall ? [] : feed.items)),
    /** posts that stand side by side */
    columns: computed((): [Post[], Post[]] =>
      feed.flow.isWaterfall ? dealToColumns(feed.items, places, feed.flow) : [[], []],
    ),
    /** what cards need to know of their list */
    list: computed((): ListOfOrigin => ({ videoShowPattern: feed.flow.videoShowPattern, immersive })),
  })

  const immersive = (post: Post) => ({
    ...query,
    immersiverIndex: feed.items.filter(({ type }) => type === PostKind.video).indexOf(post),
    immersiverPage: post.page,
    isRecommendData: isOn(post.isRecommend) ? 1 : undefined,
  })

  let others = 0
  /** Some posts have no place in two columns. */
  const seen = () => feed.rows.length + feed.columns.flat().length + others
  const { moveUp, ...pages } = usePages(feed, {
    load,
    cache,
    show(answer, page) {
      const known = page === 1 ? [] : feed.items
      if (page === 1) places.clear()
      Object.assign(feed.flow, answer.flow)
      others = showMore(answer)
      feed.items = withoutRepeats([...known, ...answer.posts.map((post) => normalizePost({ ...post, page }))])
      return !answer.more
    },
    count: seen,
    enough: screenful,
  })

  async function remove(isGone: (post: Post) => boolean) {
    const left = feed.items.filter((post) => !isGone(post))
    if (left.length === feed.items.length) return
    feed.items = left
    await moveUp()
  }

  usePostUpdates(() => feed.items)
  useEvent('deleteCallback', ({ id }) => void remove((post) => String(post.id) === String(id)))

  const actions = usePostActions()
  return Object.assign(feed, pages, {
    remove,
    like: (id: Id) => actions.like(feed.items, id),

    /**
     * Whoever asks on where the list rests gets to see something for it, unless that is far away. A screen that isn't
     * full goes on by itself.
     */
    async loadMore() {
      let left = feed.status === LoadStatus.stalled && seen() >= screenful ? patience : 1
      do await pages.loadMore()
      while (--left && feed.status === LoadStatus.stalled)
    },

    /** Puts posts at a place of the list; those that stand in it already move there. */
    insert(posts: Post[], place: number) {
      const fresh = withoutRepeats(posts.map(normalizePost))
      const ids = new Set(fresh.map(({ id }) => String(id)))
      const rest = feed.items.filter(({ id }) => !ids.has(String(id)))
      feed.items = [...rest.slice(0, place), ...fresh, ...rest.slice(place)]
    },
  })
}

export type PostFeed = ReturnType<typeof usePostFeed>
