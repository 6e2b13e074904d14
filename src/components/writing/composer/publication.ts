import { tellEdited } from '@/components/community/post-list-item/post-updates'
import { countDrafts } from '@/components/writing/drafts/use-drafts'
import type { Id } from '@/types/common'
import type { Composition } from '@/types/composer'
import { emitEvent } from '@/util/events'
import { historyBack, openInPlace, route } from '@/util/navigation'

/** Something is out: lists and counts of other screens follow. */
export function announce({ draftId, edits }: Partial<Composition>, fid: Id = '') {
  if (draftId) countDrafts(-1)
  if (edits) {
    emitEvent('refreshlist')
    void tellEdited(edits.id).catch(() => undefined)
  }
  emitEvent('postPublished', { fid })
}

/** Leads to where it stands now: in its forum, or among its author's posts of that kind. */
export async function showPublished(fid: Id | undefined, forumType: number) {
  const url = fid
    ? route('/packageA/forum-detail/normal', { fid })
    : route('/packageA/ucard/ucard', { forumType })
  if (!(await openInPlace(url))) historyBack()
}
