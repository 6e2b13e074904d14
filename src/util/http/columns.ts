import type { CollectedColumn, Column } from '@/types/column'
import type { Id, LimitPage } from '@/types/common'
import api from '../api'
import http from './interface'

/** Columns that the user bought (`type` 1) or collected (2), to attach one to a post. */
export const getUserBuyBookGoods = (type: 1 | 2) =>
  http.post<Column[]>('/ebapi/column_api/send_thread_knowledge', { type })

/** Columns that the user collected ("0"), or single items ("1"). */
export const getCollectedColumns = (is_column: '0' | '1') =>
  http.post<CollectedColumn[]>('/columnapi/column_api/get_collect_list', { is_column })

export const dropCollectedColumn = (id: Id) => http.post('/columnapi/column_api/delCollect', { id })

/** Columns for members. */
export const getMemberColumn = () => http.get<Column[]>('/columnapi/public_api/get_member_column')

/** What the knowledge tab shows first. */
export const knowledgeIndex = () => http.get('/columnapi/Column_Api/index')

/** The columns of a class. */
export const knowledgeColumn = ({ id, page = 1, limit = 10 }: LimitPage & { id: Id }) =>
  http.get('columnapi/column_api/get_class_list', { id, page, limit })

/** The user's column orders, counted by state. */
export const getUserOrderNum = () => http.get('/columnapi/user_api/get_user_order_num')

export interface ColumnFilter {
  keyword: string
  /** 1 columns, 2 articles, 3 audio, 4 videos; empty for all */
  type: 1 | 2 | 3 | 4 | ''
  order: 'price asc' | 'price desc' | 'sales desc' | ''
}
/** Ten of them; `count` tells how many there are. */
export const searchColumns = (filter: ColumnFilter, page: number) =>
  api.post<Column[]>('/columnapi/column_api/search', { ...filter, page }, { msg: false })
