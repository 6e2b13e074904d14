import { ref } from 'vue'
import { useStore } from '@/store'
import type { PromoterState } from '@/types/promotion'
import { payload } from '@/util/envelope'
import { emitEvent } from '@/util/events'
import { isOn } from '@/util/flag'
import { applySell, howToSeller } from '@/util/http/promotion'
import { fromHere, routerTo } from '@/util/navigation'
import { msg, whileLoading } from '@/util/toast'

/** Whether the user promotes the site's goods, and the way to becoming such a promoter. */
export function usePromotion() {
  const state = ref<PromoterState>()
  let user = ''

  /** Asked anew for another user; what was known stays when no answer comes. */
  async function load() {
    const { token } = useStore()
    if (user !== token) state.value = undefined
    const before = state.value
    const answer = await howToSeller().catch(() => undefined)
    if (answer) state.value = payload(answer)
    user = token
    if (before && !isOn(before.is_seller) && isOn(state.value?.is_seller)) emitEvent('becamePromoter')
  }

  /** Does what only promoters may, for whoever waits for it. Tells whether the user has to become one first. */
  async function promote(promoter: () => unknown): Promise<boolean> {
    const isHere = fromHere()
    await whileLoading('', load).catch(() => undefined)
    if (!isHere()) return false
    if (isOn(state.value?.is_disable)) {
      const { cancel } = await uni.showModal({
        content: '您的账号因违规或其他原因，已被禁用分销权限。',
        cancelText: '联系客服',
      })
      if (cancel) routerTo({ url: '/packageA/set/contact' })
      return false
    }
    const mustApply = !!state.value && !isOn(state.value.is_seller)
    if (!mustApply) promoter()
    return mustApply
  }

  async function apply() {
    msg(payload(await applySell()))
    if (state.value) state.value.on_apply = 1
  }
  return { state, load, promote, apply }
}
