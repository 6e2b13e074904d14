import type { Id } from './common'

export interface LiveRoom {
  roomid: Id
  name: string
  anchor_name: string
  cover_img?: string
  share_img?: string
  /** seconds since the epoch */
  start_time: number
  /** 101 on air, 102 not started, 107 not to be listed, else over */
  live_status: number
  goods?: { cover_img?: string; name: string; price: number | string; url: string }[]
}
