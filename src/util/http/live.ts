import http from './interface'
import type { Id } from '@/types/common'
import type { LiveRoom } from '@/types/live'

/** The live rooms. */
export const getLiveList = () => http.post<{ room_info: LiveRoom[] }>('drapi/weixin/get_live_info')

/** Recordings of a room. */
export const getLiveReplayList = (action: 'get_replay', room_id: Id) =>
  http.post<{ live_replay: { media_url: string }[] }>('drapi/weixin/get_live_info', { action, room_id })

/** A room's poster; `errcode` 300023 means that it may not be shared. `params` is URI-encoded JSON. */
export const getLiveShare = (rommid: Id, params: string) =>
  http.post<{ posterUrl?: string; errcode?: number }>('drapi/weixin/get_shared_code', { rommid, params })
