import { onMounted, reactive, type Ref } from 'vue'
import type { StoredFilm } from '@/components/file-chooser/web-chooser'
import { useTask } from '@/composables/task'
import { useStore } from '@/store'
import { useInitStore } from '@/store/init'
import type { ComposedVideo } from '@/types/composer'
import type { Id } from '@/types/common'
import { isOn } from '@/util/flag'
import { getTencentFile } from '@/util/http/forumApi'
import { wait } from '@/util/time'
import { msg } from '@/util/toast'
import { platform } from '@platform'
import { storeWithAliyun } from './aliyun'

/** The vendor knows the address a moment later; the film is stored without it, too. */
async function addressOf(file_id: Id) {
  await wait(1000)
  const answer = await getTencentFile({ file_id }).catch(() => undefined)
  return answer?.data.data?.BasicInfo?.MediaUrl ?? ''
}

/**
 * Stores the film of a post with a video service. Tencent's client lives in the view: `give` hands it a film that was
 * chosen elsewhere.
 */
export function useFilm(video: Ref<ComposedVideo>, give: (film: string) => void) {
  const task = useTask('上传失败')
  const film = reactive({
    /** percent; nothing before the service takes the film */
    progress: undefined as number | undefined,
  })
  /** known of films that were chosen elsewhere */
  let seconds: ComposedVideo['time'] = ''

  const store = (upload: () => Promise<Omit<ComposedVideo, 'time'>>) =>
    task.run(async () => {
      film.progress = undefined
      video.value = { ...(await upload()), time: seconds }
      msg('上传成功')
    })

  const take = (upload: Promise<unknown>) =>
    store(async () => {
      const { fileId, video: stored, cover } = (await upload) as StoredFilm
      const address = await addressOf(fileId)
      return { id: fileId, url: stored?.url || address, cover: cover?.url ?? '' }
    })

  const chosen = useStore()
  onMounted(async () => {
    const { publishVideo } = chosen
    if (!publishVideo) return
    chosen.updatePublishVideo(undefined)
    const { ali_video_is_open, tencent_video_is_open } = useInitStore().config
    const { tempFilePath: file, duration } = publishVideo
    seconds = duration
    if (isOn(ali_video_is_open))
      await store(async () => {
        const id = await storeWithAliyun(file, (percent) => (film.progress = percent))
        // Its address is known to the back-end alone: here the phone's own film plays.
        return { id, url: '', cover: '', file }
      })
    else if (isOn(tencent_video_is_open)) give(await platform.pathToBase64(file))
  })

  return Object.assign(film, {
    task,
    take,
    drop() {
      seconds = ''
      video.value = { id: '', url: '', cover: '', time: '' }
    },
  })
}
