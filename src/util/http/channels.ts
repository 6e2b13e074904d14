import type { Flag, Id } from '@/types/common'
import type { ChannelData } from '@/types/home'
import http from './interface'

/** A page of a channel's posts; `is_refresh` 1 brings recommended ones, other ones each time. */
export const getChannelDataList = (ask: { channel_id: Id; page: number; is_refresh: Flag }) =>
  http.post<ChannelData>('/drapi/Channel/getChannelDataList', ask)
