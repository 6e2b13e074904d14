import { configBaseUrl, platformToken } from '@/appConstants'
import type { Envelope } from '@/types/common'
import { isRefused, told } from '@/util/envelope'
import { read } from '@/util/storage'
import { msg } from '@/util/toast'
import { auditAi } from './audit'

/** Sends a picture to the back-end's storage; its answer comes as a text. */
async function send(filePath: string) {
  const { data } = await uni.uploadFile({
    url: `${configBaseUrl}/drapi/common/uploadPicture`,
    filePath,
    name: 'file',
    header: { 'Platform-Token': platformToken, 'access-token': read('token') ?? '' },
    formData: { thumb_mode: 1 },
  })
  return JSON.parse(data) as Envelope<{ path: string }>
}

/** Lets the user pick one picture and uploads it. Nothing when they give up, it is refused, or no answer comes. */
export async function uploadPicture(): Promise<string | undefined> {
  const picked = await Promise.resolve(uni.chooseImage({ count: 1 })).catch(() => undefined)
  const path = picked?.tempFilePaths[0]
  if (!path) return
  uni.showLoading({ title: '请稍后', mask: true })
  const answer = await send(path).catch(() => undefined)
  uni.hideLoading()
  if (!answer) return
  if (!isRefused(answer)) return answer.data.path
  if (!auditAi(answer)) msg(told(answer))
}
