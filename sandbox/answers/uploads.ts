import { createHmac } from 'node:crypto'
import type { Context } from 'hono'
import { refuse, signedIn, type Answers, type Ask } from '../answer'
import { piece } from '../media'
import type { World } from '../world'

const addressOf = (id: number | string) => `/api/public/uploads/${id}`

/** Keeps a file that was sent; nothing when there is none, or one of another kind. */
function keep({ world, sent: { file } }: Ask, kind = '') {
  if (!(file instanceof File) || !file.type.startsWith(kind)) return undefined
  const id = world.uploads.push(file)
  return { id, name: file.name, size: file.size, url: addressOf(id) }
}

const filmSignature = 'sandbox-film'

const packed = (record: object) => Buffer.from(JSON.stringify(record)).toString('base64')

/** Pictures, sounds, films and files that users add. */
export const uploads: Answers = {
  'drapi/common/uploadpicture'(ask) {
    const file = keep(ask, 'image/')
    return file ? { id: file.id, path: file.url } : refuse('请选择图片')
  },
  'commonapi/tencent/uploadfile': signedIn((ask) => {
    const { id, name, size } = keep(ask) ?? {}
    return id ? { id, name, size } : refuse('请选择文件')
  }),
  'commonapi/tencent/uploadaudio'(ask) {
    const file = keep(ask)
    return file ? { file_id: file.id, media_url: file.url } : refuse('请先录音')
  },

  'commonapi/index/createsignature': signedIn(() => ({ signature: filmSignature })),
  /** The video vendor's own; `vendors/uploader.js` asks for it. */
  'vendors/films'(ask) {
    const file = ask.text('signature') === filmSignature && keep(ask, 'video/')
    if (!file) return refuse('签名无效')
    const cover = '/api/pictures/construction-5-1280x720.svg'
    return { fileId: String(file.id), video: { url: file.url }, cover: { url: cover } }
  },
  'commonapi/ali_file/createuploadvideo': signedIn(({ world, text, header }) => {
    const id = String(world.uploads.push(new File([], text('title'))))
    return {
      VideoId: id,
      UploadAddress: packed({
        Endpoint: `http://${header('host')}/api/vendors`,
        Bucket: 'aliyun',
        FileName: id,
      }),
      UploadAuth: packed({
        AccessKeyId: 'sandbox',
        AccessKeySecret: filmSignature,
        SecurityToken: '',
        ExpireUTCTime: new Date(Date.now() + 3600_000).toISOString(),
      }),
    }
  }),
  /** The other vendor's storage: it takes what is signed with the secret that the back-end gave out. */
  'vendors/aliyun'({ world, text, number, sent: { file } }) {
    const signature = createHmac('sha1', filmSignature).update(text('policy')).digest('base64')
    if (text('signature') !== signature || !(file instanceof File)) return refuse('签名无效')
    world.uploads[number('key') - 1] = file
  },
  'commonapi/tencent/gettencentfile': ({ text }) => ({
    BasicInfo: { MediaUrl: addressOf(text('file_id')) },
  }),
}

/** Thumbnails have the number of their picture, too: "3_390x300m1". */
export const uploaded = (world: World) => async (c: Context) => {
  const file = world.uploads[parseInt(c.req.param('id') ?? '') - 1]
  // Any web site can have a page kept here, and open it: it mustn't read what the dev server holds.
  c.header('Content-Security-Policy', 'sandbox')
  return file ? piece(c, new Uint8Array(await file.arrayBuffer()), file.type) : c.notFound()
}
