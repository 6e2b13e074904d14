import http from './interface'
import type { Id } from '@/types/common'

/** Counts a share. */
export const postShareCount = ({ platform, thread_id }: { platform: string; thread_id?: Id }) =>
  http.post('/commonapi/system/shareCount', { platform, thread_id })
