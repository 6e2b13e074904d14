import { nextTick, onMounted, onUnmounted, type Ref } from 'vue'
import { auditAi } from '@/composables/audit'
import { sendPicture } from '@/composables/upload'
import type { AddedPicture, StoredPicture } from '@/types/picture'
import { answerText, isRefused } from '@/util/envelope'
import { msg, whileLoading } from '@/util/toast'
import { platform } from '@platform'

/** A picture of the list that the back-end has already. */
export const storedPicture = (src: StoredPicture): AddedPicture => ({
  filePath: src.path,
  progress: 100,
  src,
})

/** The stored paths, in the order shown. */
export const storedPaths = (pictures: AddedPicture[]) => pictures.flatMap(({ src }) => src?.path ?? [])

interface Rules {
  /** how many the list may hold */
  length: number
  /** how many can be picked at a time */
  count?: number
  bless?: boolean
}

/**
 * Lets the user add, see, move and drop the pictures of a list that the screen holds. Each is uploaded at once, one after
 * another; `stored` hears of every change of what is stored. What was on its way when its screen closed starts anew
 * with the next screen that shows the list.
 */
export function usePictureList(
  list: Ref<AddedPicture[]>,
  rules: Rules,
  stored: (paths: string[], change: 'add' | 'delete' | 'move') => void = () => undefined,
) {
  const room = () => rules.length - list.value.length
  const noMore = () => `最多只能选择${rules.length}张图片`

  /** The screen holds the list: it is up to date again in the next tick. */
  async function change(pictures: AddedPicture[]) {
    list.value = pictures
    await nextTick()
  }
  const isWaiting = (picture: AddedPicture, filePath: string) => !picture.src && picture.filePath === filePath
  const changeWaiting = (filePath: string, news: Partial<AddedPicture>) =>
    change(list.value.map((picture) => (isWaiting(picture, filePath) ? { ...picture, ...news } : picture)))

  /** Sends a picture of the list. Resolves with how it is stored, or with a text that says why it isn't. */
  async function send(filePath: string): Promise<StoredPicture | string> {
    if (!(await platform.hasFile(filePath))) return '图片没有上传完，请重新选择'
    const onProgress = (percent: number) =>
      void changeWaiting(filePath, { progress: percent === 99 ? 100 : percent })
    try {
      const answer = await sendPicture(filePath, { bless: rules.bless, onProgress })
      if (isRefused(answer)) return auditAi(answer) ? '' : answerText(answer)
      return answer.data?.path ? answer.data : 'Interface returns error'
    } catch (failure) {
      return failure instanceof SyntaxError ? 'Interface returns error' : '网络链接错误'
    }
  }

  let isGone = false
  const gone = new Promise<void>((resolve) =>
    onUnmounted(() => {
      isGone = true
      resolve()
    }),
  )

  /** Sends what isn't stored yet. Resolves with why the last one that failed did. */
  async function storeRest() {
    let failure = ''
    const waiting = list.value.filter(({ src }) => !src).map(({ filePath }) => filePath)
    for (const filePath of new Set(waiting)) {
      const result = await send(filePath)
      if (isGone) break
      if (typeof result === 'string') {
        failure = result
        await change(list.value.filter((picture) => !isWaiting(picture, filePath)))
      } else {
        await changeWaiting(filePath, { src: result, progress: 100 })
        stored(storedPaths(list.value), 'add')
      }
    }
    return failure
  }

  async function uploadBatch(files: string[]) {
    const added = files.slice(0, room()).map((filePath) => ({ filePath, progress: 0 }))
    await change([...list.value, ...added])
    // The next screen takes touches, whatever is still on its way.
    const failure = await whileLoading('请稍后..', () => Promise.race([storeRest(), gone]))
    if (isGone) return
    if (failure) msg(failure)
    else if (rules.length > 1 && !room()) msg(noMore())
  }

  let uploads = Promise.resolve()
  const uploadFiles = (files: string[]) => (uploads = uploads.then(() => uploadBatch(files)))
  onMounted(() => list.value.some(({ src }) => !src) && void uploadFiles([]))

  /** Opens the phone's own chooser for as many pictures as there is room for. */
  async function chooseImageAll() {
    const count = Math.min(rules.count ?? 9, room())
    if (count <= 0) return msg(noMore())
    const chosen = await Promise.resolve(uni.chooseImage({ count })).catch(() => undefined)
    if (chosen) await uploadFiles([chosen.tempFilePaths].flat())
  }

  async function delImage(index: number) {
    const { confirm } = await uni.showModal({ content: '确定要放弃这张图片么？' })
    if (!confirm) return
    await change(list.value.filter((_, place) => place !== index))
    stored(storedPaths(list.value), 'delete')
  }

  async function move(to: number, from: number) {
    const pictures = [...list.value]
    pictures.splice(to, 0, ...pictures.splice(from, 1))
    await change(pictures)
    stored(storedPaths(list.value), 'move')
  }

  async function deleteAllImage() {
    await change([])
    stored([], 'delete')
  }

  const previewImage = (index: number) =>
    uni.previewImage({
      urls: list.value.map(({ filePath }) => filePath),
      current: index,
      indicator: 'number',
    })

  return { uploadFiles, chooseImageAll, delImage, move, deleteAllImage, previewImage }
}
