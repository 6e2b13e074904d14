import api from '@/util/api'
import type { RootState } from './state'

/** What the user has in the cart and on the bookshelf. */
export const counters = (state: RootState) => ({
  async refreshCartNum() {
    const { data } = await api.post<number | string>('/ebapi/auth_api/get_cart_num')
    state.cartNumber = Number(data) || 0
  },

  async getGoodsNum() {
    const query = { is_column: 0, order: 'create_time desc' }
    const { data } = await api.post<unknown[]>('/columnapi/column_api/get_my_buy', query)
    if (Array.isArray(data)) state.goodsCount = data.length
  },
})
