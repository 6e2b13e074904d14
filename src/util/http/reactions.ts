import { removeAllListCache, removeRequestCache } from '../storage-cache'
import http from './interface'
import type { Id } from '@/types/common'

/** Likes something, or no longer. Lists that show the count are fetched anew, for a reply those of its thread. */
export function doSupport(model: 'thread' | 'reply' | 'event', row: Id, threadId?: Id) {
  if (model === 'thread') removeAllListCache()
  if (model === 'reply') removeRequestCache('/drapi/com/threadReply', threadId)
  return http.post<{ info?: string; support_count?: number }>('/drapi/common/doSupport', { model, row })
}

/** Collects a post. */
export function doCollect(tid: Id) {
  removeAllListCache()
  return http.post('/drapi/common/collect', { tid })
}

/** Takes a post out of the collection. */
export function delCollect(tid: Id) {
  removeAllListCache()
  return http.post('/drapi/common/delCollect', { tid })
}
