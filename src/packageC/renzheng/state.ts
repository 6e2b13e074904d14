import type { CertificationCategory } from '@/types/certification'
import { isOn } from '@/util/flag'

/** Where there is no certification the state comes as "", too. */
export const categoryOf = (sent: CertificationCategory): CertificationCategory => ({
  ...sent,
  status: sent.status || sent.status === 0 ? sent.status : undefined,
})

type Category = Pick<CertificationCategory, 'status' | 'satisfy_status' | 'cateconditions'>

const texts: Record<string, string> = { '-1': '重新申请', 0: '资料审核中', 1: '已认证' }
export const buttonOf = ({ status }: Category) => texts[String(status)] ?? '立即申请'

/** Who was rejected may apply again. */
export const mayApply = ({ status, satisfy_status }: Category) =>
  (status === undefined || Number(status) === -1) && isOn(satisfy_status)

/** Nothing stands between the user and a first application. */
export const isUnconditional = ({ status, cateconditions = [] }: Category) =>
  !(String(status) in texts) && cateconditions.every(({ condition }) => isOn(condition?.satisfy?.status))

const ways: Record<string, string> = {
  rztj1: '/user/login-reg/perfect-userinfo',
  rztj2: '/packageA/account/rebind?type=phone',
  rztj7: '/packageA/account/rebind?type=email',
}
/** Where the user can meet a condition. */
export const wayTo = (condition = '') => ways[condition] ?? '/pages/index/index'
