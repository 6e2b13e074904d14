import { configBaseUrl, platformToken } from '@/appConstants'
import type { Envelope } from '@/types/common'
import type { StoredPicture } from '@/types/picture'
import { answerText, busyNetwork, isRefused } from '@/util/envelope'
import { readStored } from '@/util/storage'
import { msg, whileLoading } from '@/util/toast'
import { auditAi } from './audit'

type Progress = (percent: number) => void

/** Where a path of the back-end takes files, and by what it knows the sender. */
export const uploadTo = (path: string) => ({
  url: configBaseUrl + path,
  header: { 'Platform-Token': platformToken, 'access-token': readStored('token') ?? '' },
})

/** Sends a file to a path of the back-end, whose answer comes as a text. Rejects when none comes. */
export async function sendFile<Stored>(
  path: string,
  filePath: string,
  { formData, onProgress }: { formData?: Record<string, unknown>; onProgress?: Progress } = {},
) {
  const text = await new Promise<string>((resolve, reject) => {
    const task = uni.uploadFile({
      ...uploadTo(path),
      filePath,
      name: 'file',
      formData,
      success: ({ data }) => resolve(data),
      fail: reject,
    })
    if (onProgress) task.onProgressUpdate(({ progress }) => onProgress(progress))
  })
  return JSON.parse(text) as Envelope<Stored>
}

interface Purpose {
  /** the picture belongs to a blessing card */
  bless?: boolean
}

export const sendPicture = (
  filePath: string,
  { bless, onProgress }: Purpose & { onProgress?: Progress } = {},
) =>
  sendFile<StoredPicture>('/drapi/common/uploadPicture', filePath, {
    formData: { thumb_mode: 1, ...(bless && { bless: 1 }) },
    onProgress,
  })

/** Lets the user pick one picture and uploads it. Nothing when they give up, or after saying why it failed. */
export async function uploadPicture(purpose?: Purpose): Promise<string | undefined> {
  const picked = await Promise.resolve(uni.chooseImage({ count: 1 })).catch(() => undefined)
  const path = picked?.tempFilePaths[0]
  if (!path) return
  const answer = await whileLoading('请稍后', () => sendPicture(path, purpose)).catch(() => undefined)
  if (answer && !isRefused(answer)) return answer.data.path
  if (!answer || !auditAi(answer)) msg(answer ? answerText(answer) : busyNetwork)
}
