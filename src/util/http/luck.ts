import http from './interface'
import type {
  BlindBox,
  BoxOpening,
  BoxOrder,
  DrawEntry,
  DrawOrder,
  DrawWin,
  LuckyDraw,
} from '@/types/blind-box'
import type { Column } from '@/types/column'
import type { Id } from '@/types/common'
import type { UnpaidOrder } from '@/types/payment'

// Blind boxes, the daily fortune and lucky draws.

/** The categories of blind boxes. */
export const cateList = () => http.get<{ id: Id; title: string }[]>('box/index/cate_list')

/** Recommended blind boxes. */
export const getRecommendList = () => http.get<BlindBox[]>('box/index/recommend_list')

/** The blind boxes of a category; 0 for all. */
export const getCateList = (cate_id: Id, page: number, row: number) =>
  http.get<BlindBox[]>('box/index/get_cate_list', { cate_id, page, row })

/** A blind box. */
export const getBoxInfo = (id: Id) => http.get<BlindBox>('box/index/get_info', { id })

/** What others have won of late. */
export const getIndexList = (page: number, row: number) =>
  http.get<BoxOpening[]>('box/index/get_index_list', { page, row })

/** Who has opened a box, besides the entries that are known already (their ids joined by ","). */
export const getLogList = (box_id: Id, already_ids: string) =>
  http.get<BoxOpening[]>('box/index/get_log_list', { box_id, already_ids })

/** Orders a blind box. */
export const createOrder = (box_id: Id) => http.post<UnpaidOrder>('box/user/create_order', { box_id })

/** Orders the daily fortune; `sex` is 0 for a man. */
export const createLuckOrder = (sex: 0 | 1, birthday: string) =>
  http.post<UnpaidOrder>('box/user/create_luck_order', { sex, birthday })

/** The number that a paid fortune order drew. */
export const getLuckNum = (order_id: Id) =>
  http.get<{ luck_num: number | string }>('box/user/get_luck_num', { order_id })

/** An opened box with its prize. */
export const getOrderInfo = (order_id: Id) => http.get<BoxOrder>('box/user/get_order_info', { order_id })

/** Has the goods won in a box delivered; `mark` is the user's note. */
export const getAwardGoods = (
  order_id: Id,
  user_name: string,
  user_phone: string,
  user_address: string,
  mark: string,
) => http.post('box/user/get_award_goods', { order_id, user_name, user_phone, user_address, mark })

/** Courses from which the winner of a box may choose. */
export const getColumnList = (order_id: Id, page: number, key: string) =>
  http.post<{ data: Column[]; count: number }>('box/user/get_column_list', { order_id, page, key })

/** Chooses one of those courses. */
export const getAwardColumn = (order_id: Id, column_id: Id) =>
  http.post('box/user/get_award_column', { order_id, column_id })

/** The boxes that the user has opened. */
export const my_list = (page: number, row: number) => http.post<BoxOrder[]>('box/user/my_list', { page, row })

/** Confirms that the goods won in a box have arrived. */
export const getSetReceipt = (order_id: Id) => http.post('box/user/set_receipt', { order_id })

/** Recommended lucky draws. */
export const lootList = () => http.get<LuckyDraw[]>('loot/index/recommend_list')

/** Lucky draws that are open (`type` 2) or drawn (1). */
export const getList = (type: 1 | 2, page: number, row: number) =>
  http.post<LuckyDraw[]>('loot/index/get_list', { type, page, row })

/** A lucky draw. */
export const getInfo = (id: Id) => http.post<LuckyDraw>('loot/index/get_info', { id })

/** Who has won lucky draws of late. */
export const getIndexLootList = (page: number, row: number) =>
  http.post<DrawWin[]>('loot/index/get_index_list', { page, row })

/** The user's entries in a lucky draw. */
export const getMyLog = (loot_id: Id) => http.post<DrawEntry[]>('loot/index/get_my_log', { loot_id })

/** The lucky draws that the user took part in. */
export const myLootList = (page: number, row: number) =>
  http.post<DrawOrder[]>('loot/user/my_list', { page, row })

/** The user's part in a lucky draw, with the prize. */
export const getLootOrderInfo = (order_id: Id) =>
  http.post<DrawOrder>('loot/user/get_order_info', { order_id })

/** Has the goods won in a lucky draw delivered; `mark` is the user's note. */
export const getGoods = (
  order_id: Id,
  user_name: string,
  user_phone: string,
  user_address: string,
  mark: string,
) => http.post('loot/user/get_goods', { order_id, user_name, user_phone, user_address, mark })

/** Confirms that the goods won in a lucky draw have arrived. */
export const setReceipt = (order_id: Id) => http.post('loot/user/set_receipt', { order_id })

/** Buys an entry in a lucky draw. */
export const createLootOrder = (loot_id: Id) => http.post('loot/user/create_order', { loot_id })
