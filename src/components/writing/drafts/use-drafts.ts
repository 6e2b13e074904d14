import { draftUrl } from '@/util/composer-urls'
import { LoadStatus, usePagedList } from '@/composables/paged-list'
import { useTask } from '@/composables/task'
import { useStore } from '@/store/index'
import type { DraftItem, DraftKind } from '@/types/composer'
import { answerText, isRefused, payload, Refused } from '@/util/envelope'
import { emitEvent } from '@/util/events'
import { draftDelete, getDraftDetail, getTypeDraftList } from '@/util/http/posts'
import { deleteQuestionnaire } from '@/util/http/questions'
import { fromHere, openInPlace } from '@/util/navigation'
import { msg } from '@/util/toast'

/** There are so many drafts more, or fewer. */
export function countDrafts(change: number) {
  const { userInfo } = useStore()
  userInfo.draft_count = Math.max(0, Number(userInfo.draft_count ?? 0) + change)
}

/** The id of a draft that was just kept: the back-end tells it with its list alone, where the latest stands first. */
export async function latestDraft(kind: DraftKind, title?: string) {
  const [latest] = payload(await getTypeDraftList({ page: 1, limit: 1, type: kind }))
  return !title || latest.title === title ? latest.id : undefined
}

/** What the user has begun to write, of one kind. */
export function useDrafts(kind: DraftKind) {
  const store = useStore()
  const task = useTask()
  const list = usePagedList(async (page) => payload(await getTypeDraftList({ page, type: kind })))

  return {
    kind,
    list,
    /** Loads what has not been looked at yet. */
    show: () => (list.status === LoadStatus.more && !list.items.length ? list.loadMore() : undefined),

    /** Goes on with a draft, in place of the present screen unless told otherwise. */
    open: ({ id, from }: DraftItem, go: (url: string) => Promise<unknown> = openInPlace) => {
      if (from === 'pc') return msg('当前内容仅支持在PC端编辑')
      return task.run(async () => {
        const isHere = fromHere()
        const draft = payload(await getDraftDetail({ id, type: kind }))
        if (!isHere()) return
        store.setReEditMyPost(draft)
        await go(draftUrl(draft))
      }, '')
    },

    remove: ({ id }: DraftItem) =>
      task.run(async () => {
        const { data: answer } = await (kind === 'question' ? deleteQuestionnaire : draftDelete)({ id })
        if (isRefused(answer)) throw new Refused(answerText(answer))
        await list.remove((draft) => draft.id === id)
        countDrafts(-1)
        emitEvent('draftDeleted', { kind, id })
        msg(answerText(answer), 1500, false, 'success')
      }),
  }
}
