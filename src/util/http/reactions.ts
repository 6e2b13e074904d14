import { removeAllListCache, removeRequestCache } from '../storage-cache'
import http from './interface'
import type { Id } from '@/types/common'

/** Likes something, or no longer. Lists that show the count are fetched anew, for a reply those of its thread. */
export const doSupport = (model: 'thread' | 'reply' | 'event', row: Id, threadId?: Id) =>
  http.post<{ info?: string; support_count?: number }>(
    '/drapi/common/doSupport',
    { model, row },
    {
      drops: {
        thread: removeAllListCache,
        reply: () => removeRequestCache('/drapi/com/threadReply', threadId),
        event: undefined,
      }[model],
    },
  )

/** Collects a post. */
export const doCollect = (tid: Id) =>
  http.post('/drapi/common/collect', { tid }, { drops: removeAllListCache })

/** Takes a post out of the collection. */
export const delCollect = (tid: Id) =>
  http.post('/drapi/common/delCollect', { tid }, { drops: removeAllListCache })
