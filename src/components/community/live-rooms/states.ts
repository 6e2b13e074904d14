import { accent } from '@/styles/accents'
import type { LiveRoom } from '@/types/live'

/** How WeChat numbers the states of a room. */
export enum LiveState {
  onAir = 101,
  planned = 102,
  /** over, and recorded */
  recorded = 103,
  hidden = 107,
}

const badges: Record<number, { text: string; color: string }> = {
  [LiveState.onAir]: { text: '开播中', color: 'rgba(0,0,0,0.55)' },
  [LiveState.planned]: { text: '未开始', color: '#ff794d' },
}
const over = { text: '已结束', color: accent }
export const badgeOf = ({ live_status }: LiveRoom) => badges[live_status] ?? over

/** The rooms to be shown; their states may come as text. */
export const roomsOf = ({ room_info = [] }: { room_info?: LiveRoom[] }): LiveRoom[] =>
  room_info
    .map((room) => ({ ...room, live_status: Number(room.live_status) }))
    .filter(({ live_status }) => live_status !== LiveState.hidden)
