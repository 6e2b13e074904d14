import http from './interface'
import type { Id, RowPage } from '@/types/common'
import type { HomeData, HomeFeed, NavEntry } from '@/types/home'
import type { Post } from '@/types/post'

/** Channels, links, notices and pinned posts of the home tab. */
export const indexInfo = () =>
  http.get<HomeData>('/drapi/common/pageIndex', {}, { cache: { cacheTime: 3600 } })

/** A page of a home feed. */
export const getindexPostList = ({
  page,
  type,
  row,
  recommend,
}: RowPage & { type: 'follow' | 'forum'; recommend?: string }) =>
  http.post<HomeFeed>('/drapi/com/indexThread', { page, type, row, recommend })

/** Posts pinned above the home feed. */
export const getIndexTop = () => http.get<{ index_top: Post[] }>('/drapi/com/getIndexTop')

/** The links of a navigation grid, by its position. */
export const getIndexNavBar = (type: Id) =>
  http.post<NavEntry[]>('/drapi/common/nav', { type }, { cache: { cacheTime: 600, uni: type } })

/** Counts a tap on one of them. */
export const clickNav = (id: Id) => http.post('drapi/common/nav_click', { id })
