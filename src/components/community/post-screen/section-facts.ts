import type { Activity } from '@/types/activity'
import type { Flag } from '@/types/common'
import type { Questionnaire } from '@/types/post'
import { isOn } from '@/util/flag'
import { amountOf } from '@/util/money'
import { planOf } from '@/util/price'
import { isOver } from './post-parts'

// What activities and questionnaires say of themselves, and what their buttons do.

export interface Fact {
  label: string
  value: string | number
}

/** The price of signing up; `token` is what the site calls its tokens. */
export function feeOf(activity: Activity, token = ''): string {
  if (Number(activity.price_type) !== 1) return '免费'
  const { amount, cash_type, jifen_num, jifen_name } = planOf(activity)
  return [
    amountOf(amount) > 0 && `${amountOf(amount)}${Number(cash_type) === 2 ? token : '元'}`,
    amountOf(jifen_num) > 0 && `${jifen_num}${jifen_name ?? ''}`,
  ]
    .filter(Boolean)
    .join(' + ')
}

const span = (...times: (string | undefined)[]) => times.filter(Boolean).join('-')

export function activityFacts(activity: Activity): Fact[] {
  const { start_time, end_time, type, detailed_address, enroll_condition = [] } = activity
  const { enroll_start_time_show, enroll_end_time_show } = activity
  const [places, range] = enroll_condition.length > 1 ? enroll_condition : ['不限制', enroll_condition[0]]
  const facts = [
    { label: '时间', value: span(start_time, end_time) },
    { label: '类型', value: Number(type) === 0 ? '线上活动' : '线下活动' },
    { label: '地点', value: detailed_address ?? '' },
    { label: '人数', value: places },
    { label: '报名时间', value: span(enroll_start_time_show, enroll_end_time_show) },
    { label: '报名范围', value: range ?? '' },
  ]
  return facts.filter(({ value }) => value)
}

/** The button below an activity; only "立即报名" does something. */
export function enrolButton(activity: Activity, isIos: boolean): string {
  const { is_start_enroll, is_end_enroll, is_enroll, is_power } = activity
  const { is_cash, cash_type } = planOf(activity)
  const isOff = (flag: Flag | undefined) => Number(flag) === 0

  if (isOff(is_start_enroll)) return '未开始'
  if (isOn(is_end_enroll)) return '已截止'
  // Apple's shop rules forbid selling this for money.
  if (isIos && isOn(is_cash) && Number(cash_type) === 1) return ''
  if (isOff(is_enroll)) return '立即报名'
  if (isOn(is_enroll)) return '已报名'
  return isOff(is_power) ? '暂无报名权限' : ''
}

export function questionnaireFacts(questionnaire: Questionnaire): Fact[] {
  const { end_time, end_time_show, post_count, problem_count, is_anonymous } = questionnaire
  return [
    { label: '截止时间', value: (Number(end_time ?? 0) !== 0 && end_time_show) || '永久有效' },
    { label: '提交数', value: post_count ?? 0 },
    { label: '问题数', value: problem_count ?? 0 },
    { label: '匿名提交', value: isOn(is_anonymous) ? '允许' : '不允许' },
  ]
}

/** The button below a questionnaire, and the screen that it opens. */
export function answerButton(
  questionnaire: Questionnaire,
  isAuthor = false,
): { text: string; opens?: string } | undefined {
  const { status, is_answer, end_time_show } = questionnaire
  if (Number(status) !== 1) return undefined
  // Its author gets to the answers of others without one of their own.
  if (isOn(is_answer) || (isAuthor && isOver(end_time_show)))
    return { text: '查看结果', opens: '/packageB/question/answer' }
  return isOver(end_time_show)
    ? { text: '已过期' }
    : { text: '填写问卷', opens: '/packageB/question/questionnaire' }
}

const reviewStates: Record<number, string> = { 0: '待审核', [-1]: '已删除', [-2]: '已驳回', [-3]: '彻底删除' }

/** Why a questionnaire can't be filled in, if so. */
export const reviewState = ({ status }: Questionnaire) => reviewStates[Number(status)]
