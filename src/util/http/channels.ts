import { removeAllListCache } from '../storage-cache'
import http from './interface'
import type { Flag, Id } from '@/types/common'
import type { Channel, ChannelData, OpenChannel } from '@/types/home'
import type { Post } from '@/types/post'

/** A page of a channel's posts; `is_refresh` 1 brings recommended ones, other ones each time. */
export const getChannelDataList = (ask: {
  channel_id: Id
  page: number
  is_refresh?: Flag
  /** the channel's own screen asks */
  is_detail?: 1
}) => http.post<ChannelData>('/drapi/Channel/getChannelDataList', ask)

/** One post as lists show it. */
export const getChannelThreadDetail = (id: Id) =>
  http.post<Post | undefined>('/drapi/Channel/getChannelThreadDetail', { id })

/** Every channel there is, in the order of its values. */
export const getAllChannels = () => http.post<Record<string, Channel>>('/drapi/Channel/allChannelList')

/** Those that the user's home tab shows, in their order. */
export const getMyChannels = () => http.post<Channel[]>('/drapi/Channel/showChannelList')

/** Those that new members are offered. */
export const getRecommendedChannels = () => http.post<Channel[]>('/drapi/Channel/recommend')

/** Sets the user's channels, in this order; the home tab that is kept shows others. New members say so by `type`. */
export const setMyChannels = (channels: Pick<Channel, 'id'>[], type?: 'register') =>
  http.post<string>(
    '/drapi/Channel/setMyChannel',
    { channel_ids: channels.map(({ id }) => id).join(','), type },
    { drops: removeAllListCache },
  )

/** The channels that a post can be recommended to. */
export const getOpenChannels = () => http.post<OpenChannel[]>('/drapi/Channel/canRecommendList')

/** Recommends a post to one of them; a refusal has its text in `msg`. */
export const recommendToChannel = (choice: { channel_id: Id; thread_id: Id }) =>
  http.post('/drapi/Channel/doRecommend', choice)
