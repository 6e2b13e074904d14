import { useLeave } from '@/composables/leave'
import type { Promoter } from '@/types/promotion'
import { answerText, payload, Refused } from '@/util/envelope'
import { canCashOut } from '@/util/http/promotion'
import type { Answer } from '@/util/http/interface'
import { fromHere, routerTo } from '@/util/navigation'
import { msg, whileLoading } from '@/util/toast'

/** How the back-end refuses those who don't promote anything; some endpoints say it without the last sign. */
const notYet = /^请先成为分销商！?$/

/** For screens that only promoters may use: `ofPromoter` takes their answers apart, and leads others back. */
export function useForPromoters() {
  const leave = useLeave()
  let isLeaving = false

  return function ofPromoter<T>(answer: Answer<T>): T {
    const text = answerText(answer.data)
    if (!notYet.test(text)) return payload(answer)
    if (!isLeaving) {
      isLeaving = true
      msg(text, 2000)
      void leave(() => routerTo({ url: '/pages/user/index' }))
    }
    throw new Refused(text)
  }
}

/** Leads to the form that pays income out, unless there is none, or some is on its way. */
export async function startCashOut(income?: Promoter['has_income']) {
  if (income === '0.00') return msg('可提现金额为0')
  const isHere = fromHere()
  const { data: answer } = await whileLoading('', canCashOut)
  if (!isHere()) return
  if (answerText(answer) === '可以提现') routerTo({ url: '/packageB/promotion-center/cash-out' })
  else msg('您还有未处理完的提现订单')
}
