import http from '../interface'
import type { Flag } from '@/types/common'

export {
  cateList,
  createLootOrder,
  createLuckOrder,
  createOrder,
  getAwardColumn,
  getAwardGoods,
  getBoxInfo,
  getCateList,
  getColumnList,
  getGoods,
  getIndexList,
  getIndexLootList,
  getInfo,
  getList,
  getLogList,
  getLootOrderInfo,
  getLuckNum,
  getMyLog,
  getOrderInfo,
  getRecommendList,
  getSetReceipt,
  lootList,
  myLootList,
  my_list,
  setReceipt,
} from '../luck'

/** Whether the user is a promoter. */
export const getSeller = () => http.get<{ is_seller: Flag }>('shareapi/index/isSeller')
