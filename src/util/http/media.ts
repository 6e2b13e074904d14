import http from './interface'
import type { Flag, Id } from '@/types/common'

/** An uploaded video, with the address that plays it. */
export const getTencentFile = ({ file_id }: { file_id: Id }) =>
  http.post<{ BasicInfo: { MediaUrl: string } }>('/commonapi/tencent/getTencentFile', { file_id })

/** Signature for an upload to Tencent's video service. */
export const getVideoSignature = () => http.get<{ signature: string }>('/commonapi/Index/createSignature')

/** What Aliyun's video service needs to take one file. */
export const createUploadVideo = ({ title, file_name }: { title: string; file_name: string }) =>
  http.post<Record<'UploadAuth' | 'UploadAddress' | 'VideoId', string>>(
    '/commonapi/ali_file/createUploadVideo',
    { title, file_name },
  )

/** The main colour of a picture. */
export const getImageColor = (image: string, is_hex?: Flag) =>
  http.post<Record<'r' | 'g' | 'b', number>>('/drapi/common/getImageColor', { image, is_hex: is_hex || 0 })
