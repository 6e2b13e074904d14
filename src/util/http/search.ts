import http from './interface'
import type { Id, RowPage } from '@/types/common'
import type { Found } from '@/types/search'

interface Search extends RowPage {
  keyword: string
}

/** Searches everything. */
export const getSearchResult = ({ keyword, page = 1, row = 10 }: Search) =>
  http.post<Found>('/drapi/common/search', { keyword, page, row })

/** Searches the community. */
export const getSearchResultDrel = ({ keyword, page = 1, row = 10 }: Search) =>
  http.post<Found>('/drapi/common/searchDREL', { keyword, page, row })

/** Searches the posts of a forum. */
export const getSearchResultForum = ({ keyword, fid, page = 1, row = 10 }: Search & { fid: Id }) =>
  http.post<Found>('/drapi/common/searchForum', { keyword, fid, page, row })

/** Words that are searched a lot. */
export const getHotSearchTags = (query: object = {}) =>
  http.get<{ title: string }[]>('/drapi/common/get_all_hot_search', query, { cache: { cacheTime: 600 } })
