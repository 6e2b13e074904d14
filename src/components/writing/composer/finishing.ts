import { computed } from 'vue'
import { countDrafts, latestDraft } from '@/components/writing/drafts/use-drafts'
import { useLeave } from '@/composables/leave'
import { openCashier } from '@/composables/pay'
import { endUnsent, unsentAtFirst } from '@/composables/unsent'
import type { Envelope, Id } from '@/types/common'
import { useRunStore } from '@/store/run'
import type { CashierOrder } from '@/types/payment'
import { systemName } from '@/util/device'
import { answerText } from '@/util/envelope'
import { useEvent } from '@/util/events'
import { isOn } from '@/util/flag'
import { historyBack } from '@/util/navigation'
import { writeStored } from '@/util/storage'
import { wait } from '@/util/time'
import { msg } from '@/util/toast'
import { blankComposition } from './blank'
import { bountyOrder } from './bounty'
import { postOf, siteTerms } from './composition'
import type { Kind } from '@/util/composer-kinds'
import type { Receipt, Sent } from './requests'
import { announce, showPublished } from './publication'
import { useSending } from './sending'
import { acceptStep, isStepAccepted, openNextStep } from './steps'
import { snapshotOf, caughtUp, isKept, hasEnded, type ComposerState } from './waiting'

/** The three ways in which writing ends: it is published, kept as a draft, or given up. */
export function useFinishing(kind: Kind, composer: ComposerState, settle: () => Promise<string>) {
  const leave = useLeave()
  const { isSending, isKeeping, send, keep, waitForOthers } = useSending(kind, composer, {
    request,
    accepted,
  })
  /** the text as it was sent last */
  let sentText = ''
  /** ends once the back-end has told which draft a kept text has become */
  let draftKnown: Promise<unknown> | undefined

  function publish() {
    if (!composer.isReady || hasEnded(composer) || isSending.value) return
    if (isStepAccepted(composer.written)) return void leave(() => openNextStep(composer.written), 0)
    uni.hideKeyboard()
    void send()
  }

  /** What goes to the back-end as it stands now, or what it lacks. */
  async function request(asDraft: boolean) {
    const wrong = await settle()
    await draftKnown
    const { written, waiting } = composer
    if (wrong) return wrong
    for (const field of ['title', 'content'] as const)
      if (kind.needs?.[field] && !written[field].trim()) return kind.needs[field]
    sentText = snapshotOf(written)
    return postOf(asDraft ? written : await caughtUp(written, waiting), kind, {
      ...siteTerms(),
      from: systemName(),
      // Changes of a published post are no draft, also where they were kept as one.
      draft: asDraft ? 1 : written.edits ? 0 : composer.mark,
    })
  }

  /** The back-end has it; people are to look at what was `reviewed`. */
  async function accepted(post: Sent, answer: Envelope<Receipt>, reviewed: boolean) {
    if (Number(post.draft) === 1) return wasKept(post, answer)
    if (kind.hasSteps) return wasBegun(answer)
    if (isOn(answer.data?.needPay)) return payFirst(bountyOrder(answer.data, post.fid))
    endPublished(post.fid)
    if (reviewed) msg(answerText(answer))
    else {
      await wait(1500)
      if (kind.tellsAnswer) writeStored('postSendMessage', answerText(answer))
      msg('发布成功', 1000, false, 'success')
    }
    void leave(() => showPublished(post.fid, kind.type))
  }

  /** Other screens show it from now on, and nothing of it waits any more: only what its writer has begun since. */
  function endPublished(fid?: Id) {
    const { written, waiting } = composer
    announce(written, fid)
    if (hasEnded(composer)) return
    // A composer below may have it, too: it goes on from here, not from the post of before or a draft that is gone.
    const { edits, draftId } = unsentAtFirst(waiting)?.written ?? {}
    const now = edits ? { ...written, draftId: undefined } : blankComposition(kind)
    endUnsent(waiting, edits || draftId ? { written: now } : undefined)
  }

  /** A questionnaire goes on with its problems. */
  async function wasBegun(answer: Envelope<Receipt>) {
    const { written } = composer
    const isNew = !written.questionnaire?.id
    acceptStep(written, sentText, answer)
    if (isNew) msg(answerText(answer), 1000, false, 'success')
    await leave(() => openNextStep(written), isNew ? 1000 : 0)
  }

  /** A bounty in tokens is paid before its question shows; who gives that up finds everything as it was. */
  let unpaid: CashierOrder | undefined
  async function payFirst(order: CashierOrder) {
    unpaid = order
    await leave(() => openCashier(order), 0)
  }
  useEvent('orderChanged', (order) => {
    if (unpaid && String(order) === String(unpaid.orderId)) endPublished(unpaid.fid)
  })

  /** Keeps it as a draft; the composer closes afterwards if its writer wants to leave. */
  async function save(leaves = false) {
    const saved = await keep()
    if (!saved || !leaves || hasEnded(composer)) return
    await settle()
    // What was typed since waits for the next composer.
    if (isKept(composer)) drop()
    void leave()
  }

  async function wasKept({ title }: Sent, answer: Envelope<Receipt>) {
    const { written, waiting } = composer
    waiting.kept = sentText
    const id = acceptStep(written, sentText, answer)
    const isNew = !written.draftId
    if (isNew) countDrafts(1)
    // Kept again, it stays one draft; published, it is none any more.
    const latest = id ?? (isNew && latestDraft(kind.draft, title).catch(() => undefined))
    draftKnown = Promise.resolve(latest).then((draft) => {
      if (draft) written.draftId = draft
      if (written.draftId) composer.mark = 2
    })
    await wait(400)
    msg((kind.hasSteps && answerText(answer)) || '保存草稿成功', 1000, false, 'success')
  }

  /** What is kept or published from now on is new to the back-end. */
  useEvent('draftDeleted', (draft) => {
    const { written, waiting } = composer
    const held = written.questionnaire?.id ?? written.draftId
    if (draft.kind !== kind.draft || String(held) !== String(draft.id)) return
    written.draftId = waiting.kept = undefined
    if (written.questionnaire) Object.assign(written.questionnaire, { id: undefined, sent: undefined })
    composer.mark = 0
  })

  /** Whether the writer has to say what becomes of it. */
  async function asksToKeep() {
    if (isSending.value || (composer.written.edits && !kind.hasSteps)) return false
    await settle()
    return !isKept(composer)
  }

  function giveUp() {
    if (isKeeping.value && !hasEnded(composer)) return msg('正在提交，请稍候')
    // What may be published the next moment can't be given up: it goes on without its composer.
    if (!isSending.value) drop()
    historyBack()
  }

  /** Another composer below may have it, too: there it stays. */
  function drop() {
    const isBelow = useRunStore().composing.filter((one) => one === composer.waiting).length > 1
    if (!isBelow) endUnsent(composer.waiting)
  }

  return {
    isSending,
    /** what is typed now would reach nobody */
    isPublishing: computed(() => isSending.value && !isKeeping.value),
    waitForOthers,
    publish,
    save,
    asksToKeep,
    giveUp,
  }
}
