import { useLeave } from '@/composables/leave'
import { useTask } from '@/composables/task'
import { useStore } from '@/store'
import { judgeLoginRedirect } from '@/store/redirect'
import type { Offer } from '@/types/mall'
import { payload, Refused } from '@/util/envelope'
import { emitEvent } from '@/util/events'
import { buyNow, setCart, type Purchase } from '@/util/http/shop'
import { route, routerTo } from '@/util/navigation'
import { msg } from '@/util/toast'

/** Puts offers into the cart, or leads on to their order. Each resolves with whether it did. */
export function usePurchase() {
  const task = useTask()
  const leave = useLeave()

  async function buy(
    { goods, promotion }: Pick<Offer, 'goods' | 'promotion'>,
    cartNum: number,
    uniqueId?: string,
  ) {
    if (!judgeLoginRedirect()) return false
    let done = false
    await task.run(async () => {
      const { cartId: ids } = payload(await buyNow({ productId: goods, cartNum, uniqueId, ...promotion }))
      if (!ids) throw new Refused('获取订单失败')
      done = true
      await leave(() => routerTo({ url: route('/packageB/order/createOrder', { ids, ...promotion }) }), 0)
    }, '')
    return done
  }

  async function addToCart({ goods: productId }: Offer, cartNum: number, uniqueId?: string) {
    if (!judgeLoginRedirect()) return false
    let done = false
    await task.run(async () => {
      const answer = await setCart({ productId, cartNum, uniqueId } satisfies Purchase)
      // Also when the answer was lost: the goods may lie in the cart all the same.
      emitEvent('refreshCartList')
      void useStore().refreshCartNum()
      payload(answer)
      done = true
      msg('加入购物车成功')
    }, '')
    return done
  }
  return { task, buy, addToCart }
}
