import { onMounted, reactive, type Ref } from 'vue'
import type { StoredFilm } from '@/components/media/file-chooser/web-chooser'
import { useTask } from '@/composables/task'
import { useStore } from '@/store/index'
import { useInitStore } from '@/store/init'
import type { ChosenVideo, ComposedVideo } from '@/types/composer'
import type { Id } from '@/types/common'
import { isOn } from '@/util/flag'
import { getTencentFile } from '@/util/http/media'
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
    /** on the phone; it plays here as long as only the back-end knows the address of the stored one */
    file: '',
  })
  const keep = (upload: () => Promise<ComposedVideo>) =>
    task.run(async () => {
      Object.assign(film, { progress: undefined, file: '' })
      video.value = await upload()
      msg('上传成功')
    })

  const store = useStore()
  /** a film that was chosen elsewhere, until its upload begins */
  let given: ChosenVideo | undefined
  const take = (upload: Promise<unknown>) => {
    const time = given?.duration ?? ''
    given = undefined
    return keep(async () => {
      const { fileId, video: stored, cover } = (await upload) as StoredFilm
      const address = await addressOf(fileId)
      return { id: fileId, url: stored?.url || address, cover: cover?.url ?? '', time }
    })
  }

  onMounted(async () => {
    const { publishVideo } = store
    if (!publishVideo) return
    store.updatePublishVideo(undefined)
    const { ali_video_is_open, tencent_video_is_open } = useInitStore().config
    const { tempFilePath: file, duration: time } = publishVideo
    if (isOn(ali_video_is_open))
      await keep(async () => {
        const id = await storeWithAliyun(file, (percent) => (film.progress = percent))
        film.file = file
        return { id, url: '', cover: '', time }
      })
    else if (isOn(tencent_video_is_open)) {
      given = publishVideo
      await platform.pathToBase64(file).then(give, () => msg('上传失败'))
    }
  })

  return Object.assign(film, {
    task,
    take,
    drop: () => (video.value = { id: '', url: '', cover: '', time: '' }),
  })
}
