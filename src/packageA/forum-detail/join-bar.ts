import type { Forum, ForumMembership } from '@/types/forum'
import { isOn } from '@/util/flag'

/** What decides how a forum can be joined. */
export interface JoinTerms {
  forum: Forum
  /** of a forum that is sold */
  standing?: ForumMembership
  isAdmin: boolean
  onIphone: boolean
  /** the site sells memberships */
  sells: boolean
  /** the words for a forum and for tokens */
  word: string
  tokens: string
}

export type JoinStep = 'pay' | 'join' | 'manage' | 'enter' | 'retry'

/** What stands at the foot of a forum's introduction. */
export interface JoinBar {
  price?: string
  notes: string[]
  buttons: { text: string; step: JoinStep }[]
}

const dated = (date: string) => date.replace(/-/g, '/')
/** When the forum can be joined, if not always. */
export const entryTime = ({
  pay_forum_join_time_begin: begin,
  pay_forum_join_time_end: end = '',
}: ForumMembership) => begin && `${dated(begin)}-${dated(end)}`

/** "2027-01-01至2028-01-01" or "永久有效" */
const endOf = (period = '') => period.split('至')[1]
const isLimited = ({ period_of_validity }: ForumMembership) => period_of_validity !== '永久有效'

/** Where others pay money, iPhones pay tokens. */
function priceOf(standing: ForumMembership, { onIphone, tokens }: JoinTerms) {
  const { price, price_ios, integral_name, pay_forum_price_type } = standing
  if (integral_name) return `${price}${integral_name}`
  if (onIphone) return `${price_ios}${tokens}`
  return Number(pay_forum_price_type) === 2 ? `${price}${tokens}` : `￥${price}`
}

/** For members, for free forums, and for those who needn't pay. */
function open(terms: JoinTerms): JoinBar {
  const { forum, standing, isAdmin, onIphone, sells, word } = terms
  // The forum is kept for a while, and may not know yet who has paid.
  const isMember = isOn(forum.is_member) || isOn(standing?.is_user)
  const isFree = !isOn(forum.pay_forum_open) && Number(forum.attribute) !== 2
  const mayJoin = !isMember && (isFree || isOn(standing?.is_no_pay))
  const renews = standing && isLimited(standing) && !isOn(standing.is_no_pay) ? standing : undefined
  const { period_of_validity: period } = renews ?? {}
  const priced = onIphone ? undefined : renews
  const isClosed = !isMember && !mayJoin && !isAdmin && !isOn(forum.pay_forum_open)
  return {
    price: priced && priceOf(priced, terms),
    notes: priced ? [`将于 ${endOf(period) ?? period} 到期`] : isClosed ? ['仅限邀请加入'] : [],
    buttons: [
      ...(renews && sells ? [{ text: '立即续费', step: 'pay' } as const] : []),
      ...(isAdmin ? [{ text: `管理${word}`, step: 'manage' } as const] : []),
      ...(mayJoin && !isAdmin ? [{ text: '加入', step: 'join' } as const] : []),
      ...(isMember ? [{ text: `进入${word}`, step: 'enter' } as const] : []),
    ],
  }
}

/** For those who have to pay. */
function sold(terms: JoinTerms, standing: ForumMembership): JoinBar | undefined {
  const isSubscription = Number(standing.pay_forum_type) === 1
  const isPriced = !terms.onIphone || !!standing.price_ios || isSubscription
  if (!standing.pay_forum_join_time || !isPriced) return undefined
  const until = endOf(standing.period_of_validity)
  const entry = isSubscription ? undefined : entryTime(standing)
  const manages = isSubscription && terms.isAdmin
  return {
    price: priceOf(standing, terms),
    notes: [until && `有效期至：${until}`, entry && `入口开放时间：${entry}`].filter(
      (note) => !!note,
    ) as string[],
    buttons: manages
      ? [{ text: `管理${terms.word}`, step: 'manage' }]
      : terms.sells
        ? [{ text: '付费加入', step: 'pay' }]
        : [],
  }
}

export function joinBarOf(terms: JoinTerms): JoinBar | undefined {
  const { standing } = terms
  const isIn = !standing || isOn(standing.is_user) || isOn(standing.is_no_pay)
  return isIn ? open(terms) : sold(terms, standing)
}
