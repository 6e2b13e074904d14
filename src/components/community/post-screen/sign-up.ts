import { useStore } from '@/store/index'
import type { Activity } from '@/types/activity'
import { isOn } from '@/util/flag'
import { route, routerTo } from '@/util/navigation'
import { msg } from '@/util/toast'

/** Opens the form in which one signs up for an activity, to those who may. */
export function openSignUp({ id, enroll_power }: Activity) {
  if (!useStore().checkLogin()) return
  if (!isOn(enroll_power)) return msg('没有权限报名')
  routerTo({ url: route('/packageC/activity/apply', { id }) })
}
