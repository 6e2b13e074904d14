import { hmac } from '@noble/hashes/hmac'
import { sha1 } from '@noble/hashes/legacy'
import { base64 } from '@scure/base'
import { payload } from '@/util/envelope'
import { createUploadVideo } from '@/util/http/media'
import { toBytes, toText } from '@/util/utf8'

/** The back-end's leave to store one file with Aliyun, and where it goes. */
type Leave = Record<'AccessKeyId' | 'AccessKeySecret' | 'SecurityToken' | 'ExpireUTCTime', string>
type Place = Record<'Endpoint' | 'Bucket' | 'FileName', string>

const unpack = <Packed>(text: string) => JSON.parse(toText(base64.decode(text))) as Packed
const encode = (text: string) => base64.encode(toBytes(text))

/** Each bucket has a name of its own below its host's, unless that is a mere number. */
const addressOf = ({ Endpoint, Bucket }: Place) =>
  /^https?:\/\/[\d.]+(:|\/|$)/.test(Endpoint)
    ? `${Endpoint}/${Bucket}`
    : Endpoint.replace('//', `//${Bucket}.`)

function formOf({ FileName: key }: Place, leave: Leave) {
  const policy = encode(
    JSON.stringify({ expiration: leave.ExpireUTCTime, conditions: [['eq', '$key', key]] }),
  )
  return {
    key,
    policy,
    OSSAccessKeyId: leave.AccessKeyId,
    signature: base64.encode(hmac(sha1, toBytes(leave.AccessKeySecret), toBytes(policy))),
    'x-oss-security-token': leave.SecurityToken,
    success_action_status: '200',
  }
}

/** Stores a film with Aliyun's video service; `tell` hears the percentage. Resolves with the film's id there. */
export async function storeWithAliyun(filePath: string, tell: (percent: number) => void) {
  const asked = { title: `${Date.now()}.mp4`, file_name: filePath }
  const { UploadAuth, UploadAddress, VideoId } = payload(await createUploadVideo(asked))
  const place = unpack<Place>(UploadAddress)
  await new Promise<void>((resolve, reject) => {
    const task = uni.uploadFile({
      url: addressOf(place),
      filePath,
      name: 'file',
      formData: formOf(place, unpack<Leave>(UploadAuth)),
      success: (answer) => (answer.statusCode === 200 ? resolve() : reject(answer)),
      fail: reject,
    })
    task.onProgressUpdate(({ progress }) => tell(progress))
  })
  return VideoId
}
