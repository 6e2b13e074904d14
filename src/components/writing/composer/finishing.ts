import { computed, ref } from 'vue'
import { countDrafts, latestDraft } from '@/components/writing/drafts/use-drafts'
import { useLeave } from '@/composables/leave'
import { openCashier } from '@/composables/pay'
import type { Envelope, Id } from '@/types/common'
import { useRunStore } from '@/store/run'
import type { Composition, Waiting } from '@/types/composer'
import type { CashierOrder } from '@/types/payment'
import { systemName } from '@/util/device'
import { told } from '@/util/envelope'
import { useEvent } from '@/util/events'
import { isOn } from '@/util/flag'
import { historyBack } from '@/util/navigation'
import { write } from '@/util/storage'
import { wait } from '@/util/time'
import { msg } from '@/util/toast'
import { postOf, siteTerms } from './composition'
import type { Kind } from '@/util/composer-kinds'
import type { Receipt, Sent } from './requests'
import { announce, showPublished } from './publication'
import { useSending } from './sending'
import { useSteps } from './steps'
import { asItStands, isUnsaved } from './waiting'

interface Work {
  /** nothing before the composer is ready */
  written: () => Composition | undefined
  /** with which it waits for its writer */
  waiting: () => Waiting
  /** has the editor tell its latest text; resolves with what is wrong with it, if anything */
  settle: () => Promise<string>
  /** with what moderators have done meanwhile to the post that is edited */
  caughtUp: (written: Composition) => Promise<Composition>
  /** nothing of it waits any more */
  end: () => void
}

/** The three ways in which writing ends: it is published, kept as a draft, or given up. */
export function useFinishing(kind: Kind, work: Work) {
  const { written, waiting, settle, caughtUp, end } = work
  const leave = useLeave()
  const steps = useSteps(written)
  /** the first publishing of a reopened draft says so */
  const mark = ref<Id>(0)
  /** Something else waits in its place by now. */
  const isOver = () => written() !== waiting().written
  const isDone = () => isOver() || !isUnsaved(waiting())

  /** the text that is on its way, and the id of the draft that it has become */
  let sentText = ''
  let becomes: Promise<unknown> | undefined

  const sending = useSending(kind, {
    async write(asDraft) {
      const wrong = await settle()
      await becomes
      const text = written()
      if (wrong || !text) return wrong
      for (const field of ['title', 'content'] as const)
        if (kind.needs?.[field] && !text[field].trim()) return kind.needs[field]
      sentText = asItStands(text)
      steps.begin()
      return postOf(asDraft ? text : await caughtUp(text), kind, {
        ...siteTerms(),
        from: systemName(),
        draft: asDraft ? 1 : mark.value,
      })
    },
    settled: () => (mark.value = 0),
    waiting,
    async accepted(post, answer, reviewed) {
      if (Number(post.draft) === 1) return wasKept(post, answer)
      if (kind.hasSteps) return steps.next(answer)
      if (isOn(answer.data?.needPay)) return payFirst(post, answer.data)
      return wasPublished(post, told(answer), reviewed)
    },
  })

  async function wasKept(post: Sent, answer: Envelope<Receipt>) {
    const text = written()
    if (!text) return
    waiting().kept = sentText
    const id = steps.accept(answer)
    const isNew = !text.draftId
    if (isNew) countDrafts(1)
    // Kept again, it stays one draft; published, it is none any more.
    const latest = id ?? (isNew && !text.edits && latestDraft(kind.draft, post.title).catch(() => undefined))
    becomes = Promise.resolve(latest).then((draft) => {
      if (draft) text.draftId = draft
      if (text.draftId) mark.value = 2
    })
    await wait(400)
    msg((kind.hasSteps && told(answer)) || '保存草稿成功', 1000, false, 'success')
  }

  /** What is kept or published from now on is new to the back-end. */
  useEvent('draftDeleted', (draft) => {
    const text = written()
    const held = text?.questionnaire?.id ?? text?.draftId
    if (!text || draft.kind !== kind.draft || String(held) !== String(draft.id)) return
    text.draftId = waiting().kept = undefined
    if (text.questionnaire) Object.assign(text.questionnaire, { id: undefined, sent: undefined })
    mark.value = 0
  })

  function isOut(fid?: Id) {
    announce(written() ?? {}, fid)
    end()
  }
  /** Another composer below may have it, too: there it stays. */
  function drop() {
    const isBelow = useRunStore().composing.filter((one) => one === waiting()).length > 1
    if (!isBelow) end()
  }

  /** A bounty in tokens is paid before its question shows; who gives that up finds everything as it was. */
  let unpaid: Pick<CashierOrder, 'orderId' | 'fid'> | undefined
  async function payFirst({ fid }: Sent, { orderId, title, money, successTip, threadId }: Receipt) {
    const order: CashierOrder = {
      orderId: orderId ?? '',
      midKey: orderId,
      type: 'question',
      storeName: title,
      isType: 3,
      toPage: 12,
      fid,
      totalPrice: money,
      successTip,
      questionId: threadId,
    }
    unpaid = order
    await leave(() => openCashier(order), 0)
  }
  useEvent('orderChanged', (order) => {
    if (unpaid && String(order) === String(unpaid.orderId)) isOut(unpaid.fid)
  })

  async function wasPublished({ fid }: Sent, info: string, reviewed: boolean) {
    isOut(fid)
    if (reviewed) msg(info)
    else {
      await wait(1500)
      if (kind.tellsAnswer) write('postSendMessage', info)
      msg('发布成功', 1000, false, 'success')
    }
    void leave(() => showPublished(fid, kind.type))
  }

  return {
    mark,
    isSending: sending.isSending,
    /** what is typed now would reach nobody */
    isPublishing: computed(() => sending.isSending.value && !sending.isKeeping.value),
    publish() {
      if (!written() || isOver() || sending.isSending.value) return
      if (steps.isSent()) return void steps.goOn()
      uni.hideKeyboard()
      void sending.send()
    },
    /** Keeps it as a draft; the composer closes afterwards if its writer wants to leave. */
    async save(leaves = false) {
      const saved = await sending.keep(isDone)
      if (!saved || !leaves || isOver()) return
      await settle()
      // What was typed since waits for the next composer.
      if (isDone()) drop()
      void leave()
    },
    /** Whether the writer has to say what becomes of it. */
    async asksToKeep() {
      if (sending.isSending.value || (written()?.edits && !kind.hasSteps)) return false
      await settle()
      return !isDone()
    },
    giveUp() {
      if (sending.isKeeping.value && !isOver()) return msg('正在提交，请稍候')
      // What may be published the next moment can't be given up: it goes on without its composer.
      if (written() && !sending.isSending.value) drop()
      historyBack()
    },
  }
}
