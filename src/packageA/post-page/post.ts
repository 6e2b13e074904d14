import { onLoad, onUnload } from '@dcloudio/uni-app'
import { reactive } from 'vue'
import { onLaunched } from '@/store/run'
import type { Post } from '@/types/post'
import { isOn } from '@/util/flag'
import { getThreadInfo } from '@/util/http/posts'
import { normalizePost } from '@/util/post'
import { forget, read } from '@/util/storage'
import type { PostQuery, PostScreen } from './post-screen'

/** The short form that the card left behind when it opened this post. */
function provisional(id: number): Post | undefined {
  const kept = JSON.parse(read('prePostData') ?? 'null') as Post | null
  return kept && Number(kept.id) === id ? normalizePost(kept) : undefined
}

/** Opens the post that the route names. */
export function usePost(): PostScreen {
  const screen = reactive<PostScreen>({
    query: {},
    complete: false,
    pageIndex: 0,
    liked: false,
    likes: 0,
    commentCount: 0,
    reload,
  })

  function take(post: Post) {
    screen.post = post
    screen.liked = isOn(post.is_support)
    screen.likes = Number(post.support_count ?? 0)
    screen.commentCount = Number(post.reply_count ?? 0)
  }

  async function reload() {
    if (!screen.id) return
    const { data: answer } = await getThreadInfo(screen.id)
    if (answer.msg !== 'ok' || !answer.data) return
    take(normalizePost(answer.data))
    screen.complete = true
  }

  onLoad(async (query: PostQuery = {}) => {
    screen.query = query
    screen.id = parseInt(query.id ?? '') || parseInt(query.scene ?? '') || undefined
    const known = screen.id && provisional(screen.id)
    if (known) take(known)
    await onLaunched()
    await reload()
  })
  onUnload(() => forget('prePostData'))

  return screen
}
