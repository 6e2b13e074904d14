import { reactive, shallowRef } from 'vue'
import { configDeployAddress } from '@/appConstants'
import { shareBy, ShareType } from '@/composables/share'
import { getPostShareContent } from '@/composables/share-content'
import { useTask } from '@/composables/task'
import { useStore } from '@/store/index'
import { useInitStore } from '@/store/init'
import type { Post, PostPoster } from '@/types/post'
import { answerText, isRefused } from '@/util/envelope'
import { getShareContent } from '@/util/http/posts'
import { postShareCount } from '@/util/http/system'
import { route } from '@/util/navigation'
import { msg } from '@/util/toast'
import type { PostScreen } from './post-screen'
import { posterOf, type Poster } from './poster'

const here = 'packageA/post-page/post-page'

/** A post or an activity, as far as sharing reads its screen. */
type Shared = Pick<PostScreen, 'id' | 'post' | 'activityId' | 'activity' | 'ownScreen' | 'path'>

/** What WeChat shows of it, and where the link leads. */
function cardOf({ id, post, activityId, activity, ownScreen, path = here }: Shared, code?: string) {
  // Shares know an activity by having no kind.
  const record = activity ? ({ ...activity, type: 0 } as unknown as Post) : post
  const { title, desc, imgUrl } = record
    ? getPostShareContent(record, post?.image ?? [], record.forum?.logo_src_pc_98 ?? '')
    : { title: '', desc: '', imgUrl: '' }
  const query = activityId && !ownScreen ? { activityId } : { id: id ?? activityId }
  return {
    title,
    desc,
    // A moving picture would arrive as a broken one.
    imgUrl: imgUrl.includes('.gif') ? useInitStore().config.share_picture : imgUrl,
    link: configDeployAddress + route(path, { ...query, h5guide: 1, code }),
  }
}

/** Sends it to WeChat, or copies its link, which doesn't tell who copied it. */
export async function sharePost(shared: Shared, type: ShareType) {
  const { shareCode, platform } = useStore()
  const code = type === ShareType.link ? undefined : shareCode
  if (await shareBy(type, cardOf(shared, code))) await postShareCount({ platform }).catch(() => undefined)
}

/** Sharing a post: to WeChat, as a link, as a poster. */
export function usePostShare(screen: PostScreen) {
  const task = useTask()
  /** shown while there is one */
  const poster = shallowRef<Poster>()

  /** Does what was chosen in a share sheet. */
  const share = (type: ShareType) => (type === ShareType.poster ? drawPoster() : sharePost(screen, type))

  const drawPoster = () =>
    task.run(async () => {
      if (!screen.post) return
      const { data: answer } = await getShareContent({ id: screen.post.id, type: 'thread' })
      if (isRefused(answer) || !answer.data) return msg(answerText(answer))
      poster.value = posterOf(answer.data as PostPoster, screen.pictures)
    }, '请稍候..')

  return reactive({ poster, share, drawPoster, closePoster: () => void (poster.value = undefined) })
}
