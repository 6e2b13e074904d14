import { reactive, shallowRef, watch } from 'vue'
import { configDeployAddress } from '@/appConstants'
import { shareBy, ShareType } from '@/composables/share'
import { getPostShareContent } from '@/composables/share-content'
import { useTask } from '@/composables/task'
import { useStore } from '@/store'
import { useInitStore } from '@/store/init'
import type { Post, PostPoster } from '@/types/post'
import { isRefused, told } from '@/util/envelope'
import { getShareContent, transferForum } from '@/util/http/forumApi'
import { postShareCount } from '@/util/http/system'
import { route } from '@/util/navigation'
import { wait } from '@/util/time'
import { msg } from '@/util/toast'
import type { PostScreen } from './post-screen'
import { posterOf, type Poster } from './poster'

const here = 'packageA/post-page/post-page'

/** What WeChat shows of the post or activity, and where the link leads. */
function cardOf({ id, post, activityId, activity, isActivity, path = here }: PostScreen, code?: string) {
  // Shares know an activity by having no kind.
  const record = activity ? ({ ...activity, type: 0 } as unknown as Post) : post
  const { title, desc, imgUrl } = record
    ? getPostShareContent(record, post?.image ?? [], record.forum?.logo_src_pc_98 ?? '')
    : { title: '', desc: '', imgUrl: '' }
  const query = activityId && !isActivity ? { activityId } : { id: id ?? activityId }
  return {
    title,
    desc,
    // A moving picture would arrive as a broken one.
    imgUrl: imgUrl.includes('.gif') ? useInitStore().config.share_picture : imgUrl,
    link: configDeployAddress + route(path, { ...query, h5guide: 1, code }),
  }
}

/** Sharing a post: to WeChat, as a link, as a poster. */
export function usePostShare(screen: PostScreen) {
  const store = useStore()
  const task = useTask()
  /** shown while there is one */
  const poster = shallowRef<Poster>()

  /** Does what was chosen in a share sheet. Copied links don't tell who copied them. */
  async function share(type: ShareType) {
    if (type === ShareType.poster) return drawPoster()
    const code = type === ShareType.link ? undefined : store.shareCode
    if (await shareBy(type, cardOf(screen, code)))
      await postShareCount({ platform: store.platform }).catch(() => undefined)
  }

  const drawPoster = () =>
    task.run(async () => {
      if (!screen.post) return
      const { data: answer } = await getShareContent({ id: screen.post.id, type: 'thread' })
      if (isRefused(answer) || !answer.data) return msg(told(answer))
      poster.value = posterOf(answer.data as PostPoster, screen.pictures)
    }, '请稍候..')

  return reactive({ poster, share, drawPoster, closePoster: () => void (poster.value = undefined) })
}

/** Asks before the post goes to the section that was chosen for it, and opens it anew there. */
export function usePostMove(screen: PostScreen) {
  const store = useStore()
  const task = useTask()

  const move = ({ fid, fname, tid }: typeof store.moveForum) =>
    task.run(async () => {
      store.updateMoveForum()
      await wait(500)
      const question = { content: `是否确认移动到${fname}`, confirmText: '是', cancelText: '否' }
      const { confirm } = await uni.showModal(question)
      if (!confirm) return
      const { data: answer } = await transferForum({ id: fid, tid })
      if (isRefused(answer)) return msg(told(answer))
      msg('移帖成功')
      await wait(1000)
      uni.redirectTo({ url: route(`/${here}`, { id: tid }) })
    })

  // Another post's screen may lie below, and would take the choice for its own.
  watch(
    () => store.moveForum,
    (choice) => {
      if (choice.fid && Number(choice.tid) === screen.id) void move(choice)
    },
  )
}
