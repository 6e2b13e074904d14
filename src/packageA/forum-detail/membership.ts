import { useLeave, useQuestion } from '@/composables/leave'
import { canReplace, openCashier, payOrder } from '@/composables/pay'
import { useTask } from '@/composables/task'
import { usePaymentStore } from '@/store/payments'
import type { CashierOrder } from '@/types/payment'
import { encrypt } from '@/util/cipher'
import { systemName } from '@/util/device'
import { payload, Refused } from '@/util/envelope'
import { useEvent } from '@/util/events'
import { isOn } from '@/util/flag'
import { forgetForum } from '@/util/http/clear-cache'
import { forumconfirmorder, forumcreateorder } from '@/util/http/forums'
import { msg, whileLoading } from '@/util/toast'
import type { Introduction } from './introduction'

/** What memberships are priced in. */
enum Price {
  tokens = 2,
  points,
}

/** Which methods may pay, in the cashier's words. */
const [inTokens, inMoney] = [3, 4]

/** What the cashier reads of the order. */
function billOf({ fid, forum, standing }: Introduction, orderId: CashierOrder['orderId']): CashierOrder {
  const { name = '', date_subscribed = '' } = forum ?? {}
  const onIphone = systemName() === 'ios'
  return {
    orderId,
    midKey: orderId,
    type: 'forum',
    toPage: 10,
    fid,
    storeName: onIphone ? name : `${name}版块${date_subscribed}订阅`,
    isType: onIphone || Number(standing?.pay_forum_price_type) === Price.tokens ? inTokens : inMoney,
    totalPrice: onIphone ? standing?.price_ios : standing?.price,
  }
}

/** Buys a membership, or more time of one: with points right here, else at the cashier. */
export function useForumMembership(intro: Introduction) {
  const task = useTask()
  const leave = useLeave()
  const agrees = useQuestion()
  // At the cashier's the screen waits below.
  useEvent('orderChanged', (order) => {
    const latest = usePaymentStore().latestFor(`forum-${intro.fid}`)
    if (!task.busy && String(order) === String(latest)) void intro.renew()
  })

  async function order() {
    const { fid } = intro
    try {
      const { order_key, pay_type } = payload(await forumconfirmorder(fid))
      const asked = { midkey: encrypt(order_key), fid, system: systemName() }
      const { order_id } = payload(await forumcreateorder(asked))
      if (!order_id) throw new Refused('订单获取失败')
      usePaymentStore().setLatest(`forum-${fid}`, order_id)
      return { order: order_id, flag: pay_type?.flag?.flag }
    } finally {
      // It may cost something else than when its screen was opened, or nothing.
      await intro.renew()
    }
  }

  return () =>
    task.run(async () => {
      if (!(await canReplace(`forum-${intro.fid}`))) return intro.renew()
      const wasIn = isOn(intro.standing?.is_user)
      const made = await whileLoading('', order)
      const { fid, entry, standing } = intro
      if (entry.trouble || !standing) return msg(entry.trouble)
      // On a slow line the screen still offers what has just been paid at the cashier's.
      if (!wasIn && isOn(standing.is_user)) return
      if (Number(standing.pay_forum_price_type) !== Price.points) {
        forgetForum(fid)
        return leave(() => openCashier(billOf(intro, made.order)), 0)
      }
      const content = `是否确定付费（${standing.price}${standing.integral_name ?? ''}）`
      if (!(await agrees({ content }))) return
      const { result } = await payOrder({ ...made, method: 'integral' })
      if (result === 'paid') await intro.renew()
    })
}
