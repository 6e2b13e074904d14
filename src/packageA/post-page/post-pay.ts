import { computed, reactive, ref, shallowRef, watch } from 'vue'
import { isOwnPost } from '@/components/community/post-list-item/post-view'
import { useLeave, useQuestion } from '@/composables/leave'
import { useMembership } from '@/composables/membership'
import { canReplace, openCashier, payOrder } from '@/composables/pay'
import { useTask } from '@/composables/task'
import { useStore } from '@/store'
import { useInitStore } from '@/store/init'
import { usePaymentStore, type Purpose } from '@/store/payments'
import { inviteToSignIn } from '@/store/redirect'
import { onLaunched } from '@/store/run'
import type { Id } from '@/types/common'
import type { CashierOrder } from '@/types/payment'
import type { AnswerAccess, Post } from '@/types/post'
import api from '@/util/api'
import { systemName } from '@/util/device'
import { answerText, isRefused, payload } from '@/util/envelope'
import { isOn } from '@/util/flag'
import { getTipAmounts } from '@/util/http/payments'
import { doPayLook } from '@/util/http/questions'
import { openInPlace, route, routerTo } from '@/util/navigation'
import { readStored, writeStored } from '@/util/storage'
import { isRecent } from '@/util/time'
import { msg, whileLoading } from '@/util/toast'
import { platform } from '@platform'
import type { PostScreen } from '@/components/community/post-screen/post-screen'
import { ownAmount, useTip, type Tip, type TipAmount } from './tip'

/** How long the offered amounts are good for, in milliseconds. */
const amountsLast = 600000

/** The amounts that a tip can have; all post screens share them for a while. */
export async function tipAmounts(): Promise<TipAmount[]> {
  const fetched = readStored('tip-amounts-create-time')
  const known = readStored('tip-amounts')
  if (known && fetched && isRecent(fetched, amountsLast)) return JSON.parse(known) as TipAmount[]

  const { data: answer } = await getTipAmounts()
  if (isRefused(answer) || !Array.isArray(answer.data)) return [ownAmount]
  const amounts = [...answer.data.map(({ num }) => num), ownAmount]
  writeStored('tip-amounts', JSON.stringify(amounts))
  writeStored('tip-amounts-create-time', Date.now())
  return amounts
}

/** The site's names for the kinds of app that may offer tips. */
const builds = { android: 'Android-APP', ios: 'iOS-APP', h5: 'H5' }

/** Whether the viewer may tip the author of a post here. */
function mayTip(post: Post) {
  const { getHaveEmpower, config } = useInitStore()
  return (
    Number(config.reward_open) === 1 &&
    (config.reward_use_range ?? '').split(',').includes(builds[platform.registerPlatform()]) &&
    getHaveEmpower('thread_reward') &&
    isOn(post.reward_open) &&
    !!Number(post.user?.uid) &&
    !isOwnPost(post, useStore().userInfo)
  )
}

type Terms = NonNullable<AnswerAccess['look']>

/** Why somebody can't pay to look at answers, as far as the post's own record knows. */
export function lookObstacle({ pay_type, enough }: Terms, isIos: boolean): 'wallet' | 'balance' | undefined {
  if (Number(pay_type) === 2) return isOn(enough as boolean) ? undefined : 'balance'
  if (Number(pay_type) !== 1 || typeof enough !== 'object' || !enough) return undefined
  if (!isOn(enough.isWalletOpen)) return 'wallet'
  return (isIos ? enough.walletIosEnough : enough.walletOtherEnough) ? undefined : 'balance'
}

const lookPrice = ({ pay_score, pay_type_name = '' }: Terms) => `${pay_score}${pay_type_name}`

/** Paying for the hidden part of a post, tipping its author, and paying to look at the answers to a question. */
export function usePostPay(screen: PostScreen) {
  const store = useStore()
  const payments = usePaymentStore()
  const task = useTask()
  const leave = useLeave()
  const agrees = useQuestion()
  const { renew: renewUser } = useMembership()

  /** what the sheet draws; it is open while there is something */
  const tip = shallowRef<Tip>()
  const isLaunched = ref(false)
  void onLaunched().then(() => (isLaunched.value = true))
  const canTip = computed(() => isLaunched.value && !!screen.post && mayTip(screen.post))
  // Ready when the button is tapped.
  watch(canTip, (can) => can && void tipAmounts().catch(() => undefined), { immediate: true })

  async function mayOrder(purpose: Purpose) {
    if (!store.hasLogin) inviteToSignIn()
    else if (await canReplace(purpose)) return true
    else await screen.reload()
    return false
  }

  function openSheet(post: Post, sale: { order?: Id; amounts?: TipAmount[] }) {
    const opened = useTip({
      ...sale,
      post,
      paid: () => void screen.reload(),
      close: () => {
        if (tip.value === opened) tip.value = undefined
      },
    })
    tip.value = opened
  }

  async function payWithPoints(order: Id, amount?: number | string) {
    const { com_thread_pay_score: flag, com_thread_pay_score_name: name = '' } = useInitStore().config
    if (!(await agrees({ title: '积分支付', content: `本次支付将消耗${amount}${name}` }))) return
    const { result } = await whileLoading('', () => payOrder({ order, method: 'integral', flag }))
    if (result === 'paid') await screen.reload()
  }

  /** The post with its price of today, which others may have changed; nothing where it doesn't come, which is said. */
  async function renewed() {
    const { post } = screen
    await screen.reload()
    return screen.post === post ? undefined : screen.post
  }

  /** Orders what the post hides, and finds out what that costs. */
  async function orderToRead(id: Id) {
    const answer = await api.post<{ order_id?: Id }>('drapi/com/createPayOrder', { tid: id })
    const order = isRefused(answer) ? undefined : answer.data?.order_id
    if (order) payments.setLatest(`read-${id}`, order)
    // Also without an order: it may cost nothing any more.
    const post = await renewed()
    payload(answer)
    return { order, post }
  }

  /** Pays for what the post hides. */
  const payToRead = () =>
    task.run(async () => {
      const id = screen.post?.id
      if (!id || !(await mayOrder(`read-${id}`))) return
      const { order, post } = await whileLoading('', () => orderToRead(id))
      if (!order || !post || !isOn(post.need_pay)) return
      if (Number(post.pay_set?.pay_type) === 1) await payWithPoints(order, post.pay_set?.pay_amount)
      else openSheet(post, { order })
    })

  const tipAuthor = () =>
    task.run(async () => {
      const { post } = screen
      if (post && (await mayOrder(`tip-${post.id}`))) openSheet(post, { amounts: await tipAmounts() })
    })

  async function buyAnswers(id: Id) {
    const answer = await doPayLook({ tid: id }).catch(async (failure: unknown) => {
      // Points are taken at once: the post itself tells whether they were.
      await screen.reload()
      if (!isOn(screen.post?.answer_user?.can_look)) throw failure
    })
    if (answer && isRefused(answer.data)) return msg(answerText(answer.data))
    const { needPay, orderId = '', title = '', money = 0, successTip } = answer?.data.data ?? {}
    if (isOn(needPay)) {
      payments.setLatest(`look-${id}`, orderId)
      const order: CashierOrder = {
        orderId,
        midKey: orderId,
        type: 'question_look',
        storeName: title,
        isType: 3,
        toPage: 13,
        totalPrice: money,
        successTip,
        fid: id,
      }
      return leave(() => openCashier(order), 0)
    }
    msg('围观支付成功！')
    await leave(() => openInPlace(route('/packageA/post-page/post-page', { id })))
  }

  /** What the answers cost a reader who may not look at them yet; their asker can change it at any time. */
  async function lookTerms() {
    const [post] = await whileLoading('', () => Promise.all([renewed(), renewUser()]))
    const { look, can_look } = post?.answer_user ?? {}
    // With a sign-in that has ended the post comes as visitors get it, who have no points.
    if (!store.hasLogin) inviteToSignIn()
    else if (!isOn(can_look)) return look
  }

  /** Pays to look at the answers to a question. */
  const payToLook = () =>
    task.run(async () => {
      const id = screen.post?.id
      if (!id || !(await mayOrder(`look-${id}`))) return
      const look = await lookTerms()
      if (!look) return
      const obstacle = lookObstacle(look, systemName() === 'ios')
      if (obstacle === 'balance') return msg(`${look.pay_type_name ?? ''}不足！`)
      if (obstacle === 'wallet') {
        const content = '钱包未激活，无法进行围观支付，请先设置支付密码以激活钱包'
        return (
          (await agrees({ content, confirmText: '去激活' })) && routerTo({ url: '/packageB/wallet/wallet' })
        )
      }
      const price = lookPrice(look)
      const content = `确认支付 ${price} 围观该问题吗？围观费用无法退回`
      if (!(await agrees({ content, confirmText: '确认支付' }))) return
      // Points are taken without an order: no more of them than the reader has agreed to.
      const now = await lookTerms()
      if (!now) return
      if (lookPrice(now) !== price) return msg('价格有变动，请再次确认')
      await buyAnswers(id)
    })

  return reactive({ tip, canTip, payToRead, tipAuthor, payToLook, close: () => void (tip.value = undefined) })
}

export type PostPay = ReturnType<typeof usePostPay>
