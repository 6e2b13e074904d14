import { computed } from 'vue'
import { useCountdown } from '@/composables/countdown'
import { useStore } from '@/store/index'
import type { Activity } from '@/types/activity'
import { siteMoment } from '@/util/clock'
import { systemName } from '@/util/device'
import { emitEvent } from '@/util/events'
import { isOn } from '@/util/flag'
import { route, routerTo } from '@/util/navigation'
import { msg } from '@/util/toast'
import { enrolButton } from './section-facts'

/** Opens the form in which one signs up for an activity, to those who may. */
export function openSignUp({ id, enroll_power }: Activity) {
  if (!useStore().checkLogin()) return
  if (!isOn(enroll_power)) return msg('没有权限报名')
  routerTo({ url: route('/packageC/activity/apply', { id }) })
}

/** When to ask whether sign-up has opened: just after its time, and from then on each minute. */
function opening({ is_start_enroll = 1, enroll_start_time_show = '' }: Activity) {
  const time = siteMoment(enroll_start_time_show) + 2000
  if (isOn(is_start_enroll) || Number.isNaN(time)) return undefined
  return time > Date.now() ? time : Date.now() + 60000
}

/** What the button below an activity says. Sign-up opens by itself for whoever waits for it. */
export function useSignUpButton(activity: () => Activity | undefined) {
  const isIos = systemName() === 'ios'
  const known = computed(() => {
    const record = activity()
    return record && { says: enrolButton(record, isIos), opens: opening(record) }
  })
  useCountdown(
    () => known.value?.opens,
    () => emitEvent('refreshlist'),
  )
  return computed(() => known.value?.says)
}
