import { configBaseUrl, platformToken } from '@/appConstants'
import type { Envelope, Id } from '@/types/common'
import { isRefused, told } from '@/util/envelope'
import { read } from '@/util/storage'
import { msg } from '@/util/toast'
import { auditAi } from './audit'

/** How the back-end keeps a picture. */
export interface StoredPicture {
  path: string
  id?: Id
}

interface Sending {
  /** the picture belongs to a blessing card */
  bless?: boolean
  onProgress?: (percent: number) => void
}

/** Sends a picture to the back-end's storage; its answer comes as a text. Rejects when none comes. */
export async function sendPicture(filePath: string, { bless, onProgress }: Sending = {}) {
  const text = await new Promise<string>((resolve, reject) => {
    const task = uni.uploadFile({
      url: `${configBaseUrl}/drapi/common/uploadPicture`,
      filePath,
      name: 'file',
      header: { 'Platform-Token': platformToken, 'access-token': read('token') ?? '' },
      formData: { thumb_mode: 1, ...(bless && { bless: 1 }) },
      success: ({ data }) => resolve(data),
      fail: reject,
    })
    if (onProgress) task.onProgressUpdate(({ progress }) => onProgress(progress))
  })
  return JSON.parse(text) as Envelope<StoredPicture>
}

/** Lets the user pick one picture and uploads it. Nothing when they give up, it is refused, or no answer comes. */
export async function uploadPicture(): Promise<string | undefined> {
  const picked = await Promise.resolve(uni.chooseImage({ count: 1 })).catch(() => undefined)
  const path = picked?.tempFilePaths[0]
  if (!path) return
  uni.showLoading({ title: '请稍后', mask: true })
  const answer = await sendPicture(path).catch(() => undefined)
  uni.hideLoading()
  if (!answer) return
  if (!isRefused(answer)) return answer.data.path
  if (!auditAi(answer)) msg(told(answer))
}
