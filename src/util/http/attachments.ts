import http from './interface'
import type { Id } from '@/types/common'

/** Where an attachment of a post can be downloaded. */
export const getThreadDownloadUrl = (id: Id, thread_id: Id) =>
  http.get<{ download: string }>('/drapi/com/getThreadDownloadUrl', { id, thread_id })

/** Where it can be played. */
export const getThreadPreviewUrl = (id: Id, thread_id: Id, type: 'play') =>
  http.get<{ url: string }>('/drapi/com/getThreadDownloadUrl', { id, thread_id, type })

/** A document's address in Aliyun's viewer, and the token that opens it there. */
export type AliyunDocument = Record<'WebofficeURL' | 'AccessToken', string>

/** A document's preview: in Aliyun's viewer or, where the back-end uses another one, as the address of a page. */
export const viewFile = (id: Id, thread_id: Id) =>
  http.get<AliyunDocument | string>('/commonapi/ali_file/viewFile', { id, thread_id })
