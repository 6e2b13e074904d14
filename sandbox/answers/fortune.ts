import { decline, signedIn, type Answers } from '../answer'
import { placeOrder } from '../community/orders'

/** The daily fortune: a paid reading draws a number and keeps it. */
export const fortune: Answers = {
  'box/user/create_luck_order': signedIn(({ world, viewer, text }) => {
    if (!/^\d{4}-\d\d-\d\d (-1|\d\d?):00$/.test(text('birthday'))) return decline('请填写出生年月')
    const [title, money] = ['今日时运测算', '1.80']
    const orderId = placeOrder(world, {
      ...{ uid: viewer.user.uid, title, amount: Number(money), currency: 'money', type: 3 },
      settle: () => world.fortunes.set(String(orderId), 1 + (orderId % 12)),
    })
    return { orderId, title, money, successTip: '心诚则灵，请静候片刻' }
  }),
  'box/user/get_luck_num': signedIn(({ world, viewer, text }) => {
    const order = world.orders.find(
      ({ id, uid }) => String(id) === text('order_id') && uid === viewer.user.uid,
    )
    return order ? { luck_num: world.fortunes.get(String(order.id)) ?? 0 } : decline('订单不存在')
  }),
}
