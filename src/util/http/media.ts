import type { Flag } from '@/types/common'
import http from './interface'

/** Signature for an upload to Tencent's video service. */
export const getVideoSignature = () => http.get<{ signature: string }>('/commonapi/Index/createSignature')

/** What Aliyun's video service needs to take one file. */
export const createUploadVideo = ({ title, file_name }: { title: string; file_name: string }) =>
  http.post<Record<'UploadAuth' | 'UploadAddress' | 'VideoId', string>>(
    '/commonapi/ali_file/createUploadVideo',
    { title, file_name },
  )

/** A picture as Base64, for posters; its address URI-encoded. */
export const imgToBase = ({ image_src }: { image_src: string }) =>
  http.post<string>('/commonapi/index/imageToBase64', { image_src })

/** The main colour of a picture. */
export const getImageColor = (image: string, is_hex?: Flag) =>
  http.post<Record<'r' | 'g' | 'b', number>>('/drapi/common/getImageColor', { image, is_hex: is_hex || 0 })

/** Hands over a picture that WeChat's own browser uploaded. */
export const wechatJsSDKUpload = (serverIds: string) =>
  http.post<{ path: string }[]>('/drapi/common/wechatJsSDKUpload', { serverIds })

/** Uploads a recording. */
export const uploadAudio = ({ file }: { file: string }) =>
  http.post('/commonapi/tencent/uploadAudio', { file })

/** Uploads a picture. */
export const uploadPictureApi = (file: string) => http.post('/drapi/common/uploadPicture', { file })

/** Whether Tencent's video service is on. */
export const getTencentVideoSwitch = () =>
  http.get('/commonApi/Index/openTencentVideo', {}, { cache: { cacheTime: 600 } })

/** The app's id there. */
export const getTencentVideoAppId = () =>
  http.get('/commonApi/Index/getTencentVideoAppId', {}, { cache: { cacheTime: 600 } })

/** Limits for uploaded videos. */
export const getVideoUploadSet = () => http.get('/drapi/common/video_info')

/** Whether mini programs show videos. */
export const getMpVideoSwitch = () => http.get('/drapi/common/VideoIsOn')
