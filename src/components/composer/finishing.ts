import { ref } from 'vue'
import { countDrafts, latestDraft } from '@/components/drafts/use-drafts'
import { useLeave } from '@/composables/leave'
import type { Id } from '@/types/common'
import type { Composition, SentPost } from '@/types/composer'
import { systemName } from '@/util/device'
import { historyBack, openInPlace, route } from '@/util/navigation'
import { write } from '@/util/storage'
import { wait } from '@/util/time'
import { msg } from '@/util/toast'
import { hasContent, postOf } from './composition'
import type { Kind } from './kinds'
import { useSending } from './sending'
import type { Surroundings } from './surroundings'

interface Work {
  /** nothing before the composer is ready */
  written: () => Composition | undefined
  surroundings: Surroundings
  inOrganisation: () => boolean
  /** has the editor tell its latest text; resolves with what is wrong with it, if anything */
  settle: () => Promise<string>
  published: () => void
}

/** The three ways in which writing ends: it is published, kept as a draft, or given up. */
export function useFinishing(kind: Kind, { written, surroundings, inOrganisation, settle, published }: Work) {
  const { around, choose, detach } = surroundings
  const leave = useLeave()
  /** the first publishing of a reopened draft says so */
  const mark = ref<Id>(0)
  let isOver = false

  /** what there is to keep, wherever that is */
  const snapshot = (title = written()?.title) =>
    JSON.stringify([{ ...written(), title, draftId: undefined }, around()])
  /** as it was last kept; an emptied title is no change */
  let kept: string | undefined
  const isKept = () => {
    if (!kept) return false
    const [{ title }] = JSON.parse(kept) as [Composition]
    return kept === snapshot(written()?.title || title)
  }
  const isDone = () => {
    const text = written()
    return isOver || !text || isKept() || !hasContent(text, around())
  }

  const sending = useSending({
    async write(asDraft) {
      const wrong = await settle()
      const text = written()
      if (wrong || !text) return wrong
      if (kind.needsTitle && !text.title.trim()) return '请先输入标题'
      return postOf(text, kind, {
        ...around(),
        inOrganisation: inOrganisation(),
        from: systemName(),
        draft: asDraft ? 1 : mark.value,
      })
    },
    settled: () => (mark.value = 0),
    accepted: (post, info, reviewed) =>
      Number(post.draft) === 1 ? wasKept(post) : wasPublished(post, info, reviewed),
  })

  async function wasKept({ title }: SentPost) {
    kept = snapshot()
    const text = written()
    if (!text) return
    const isNew = !text.draftId
    if (isNew) countDrafts(1)
    // Kept again, it stays one draft; published, it is none any more.
    const latest = isNew && !text.edits && latestDraft(kind.draft, title).catch(() => undefined)
    await wait(400)
    msg('保存草稿成功', 1000, false, 'success')
    if (latest) text.draftId = await latest
    if (text.draftId) mark.value = 2
  }

  async function wasPublished({ fid }: SentPost, info: string, reviewed: boolean) {
    isOver = true
    if (written()?.draftId) countDrafts(-1)
    detach()
    published()
    if (reviewed) msg(info)
    else {
      await wait(1500)
      if (kind.tellsAnswer) write('postSendMessage', info)
      msg('发布成功', 1000, false, 'success')
    }
    void leave(async () => {
      const url = fid
        ? route('/packageA/forum-detail/normal', { fid })
        : route('/packageA/ucard/ucard', { forumType: kind.type })
      choose()
      if (!(await openInPlace(url))) historyBack()
    })
  }

  /** Nobody can give up what may be published the next moment. */
  const isUnderWay = () => sending.isSending.value && !isOver

  return {
    mark,
    isDone,
    isSending: sending.isSending,
    publish() {
      if (!isOver && written() && !sending.isSending.value) void sending.send()
    },
    /** Keeps it as a draft; the composer closes afterwards if its writer wants to leave. */
    async save(leaves = false) {
      const saved = await sending.keep()
      if (!saved || !leaves || isOver) return
      isOver = true
      void leave()
    },
    /** Whether the writer has to say what becomes of it. */
    async asksToKeep() {
      if (isUnderWay() || written()?.edits) return false
      await settle()
      return !isDone()
    },
    giveUp() {
      if (isUnderWay()) return msg('正在提交，请稍候')
      isOver = true
      historyBack()
    },
  }
}
