import { computed, getCurrentInstance, nextTick, reactive } from 'vue'
import { PostKind, type Post } from '@/types/post'
import { statusBarHeight } from '@/util/device'
import { isOn } from '@/util/flag'
import { getElSize } from '@/util/navigation'
import { wait } from '@/util/time'
import type { PostScreen } from '@/components/community/post-screen/post-screen'

/** In pixels: a video is never lower, and the bar below it is always this high. */
const lowest = 200
const bar = 44
/** From here on the way back to the top is long. */
const far = 500

/** How high a video starts; a landscape one leaves the room to the text. */
export function videoHeight(
  { video_url_width = 0, video_url_height = 0 }: Pick<Post, 'video_url_width' | 'video_url_height'>,
  screenWidth: number,
) {
  return Number(video_url_width) > Number(video_url_height) ? lowest : (16 * (screenWidth - 100)) / 9
}

/** A high video gives way while the text is scrolled, and comes back on the way up. */
export const videoHeightAt = (full: number, scrolled: number) =>
  Math.max(lowest, full - Math.max(0, scrolled))

/** Some films are known by their id alone: only the video vendor plays them. */
export const hasVideo = (post?: Post): post is Post =>
  post?.type === PostKind.video && (!!post.video_url || isOn(post.video_id))

/** The two pages of the post screen scroll each on its own; a video stands still above both. */
export function usePageScroll(screen: PostScreen) {
  const me = getCurrentInstance()?.proxy ?? null
  const { screenWidth } = uni.getSystemInfoSync()
  /** where the pages are; only the first, under a video, is drawn anew for it */
  const tops = [0, 0]
  const state = reactive({ goal: [0, 0], isFar: [false, false], underVideo: 0 })

  const full = computed(() => (hasVideo(screen.post) ? videoHeight(screen.post, screenWidth) : 0))
  const video = computed(() => {
    if (!full.value) return 0
    return screen.pageIndex === 0 ? videoHeightAt(full.value, state.underVideo) : lowest
  })
  /** what the pages leave free for the video and the bar that lie over them */
  const room = computed(() => {
    const above = statusBarHeight() + bar
    return full.value ? [above + full.value, above + lowest] : [0, 0]
  })

  function scrolled(page: number, { detail }: { detail: { scrollTop: number } }) {
    tops[page] = detail.scrollTop
    state.isFar[page] = detail.scrollTop > far
    if (page === 0 && full.value > lowest) state.underVideo = detail.scrollTop
  }

  async function scrollTo(top: number) {
    const page = screen.pageIndex
    // The platform only notices a goal that differs from the last one.
    state.goal[page] = tops[page]
    await nextTick()
    state.goal[page] = top
  }

  async function goComment() {
    let goal: number | undefined
    // Pictures that come on the way push the comments down.
    for (let tries = 0; tries < 8 && screen.pageIndex === 0; tries++) {
      const [pages, comments] = await Promise.all(
        ['.post-page__pages', '.post-page__comments'].map((selector) => getElSize(me, selector)),
      )
      const next = Math.round(tops[0] + (comments.top ?? 0) - (pages.top ?? 0) - room.value[1])
      if (goal !== undefined && Math.abs(next - goal) < 2) return
      goal = next
      await scrollTo(goal)
      await wait(500)
    }
  }

  return reactive({ state, video, room, scrolled, goComment, goTop: () => scrollTo(0) })
}
