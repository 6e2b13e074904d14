import { clearUnsent, findUnsent, unsent, unsentAtFirst } from '@/composables/unsent'
import { blank } from '@/store/state'
import type { Composition, Waiting } from '@/types/composer'
import type { Id } from '@/types/common'
import type { Kind } from '@/util/composer-kinds'
import { payload, Refused } from '@/util/envelope'
import { getThreadInfo } from '@/util/http/posts'
import { blankComposition } from './blank'
import { compositionOf, hasContent, postOf, siteTerms, withModeration } from './composition'

// What is being written waits for its writer, by a name that follows from the route of its composer.

/** What an open composer holds. */
export interface ComposerState {
  /** nothing can be written before */
  isReady: boolean
  /** as it is shown */
  written: Composition
  /** the same as it waits for its writer */
  waiting: Waiting
  /** 2 for a draft that was opened or kept, until it is sent again: its first publishing says so */
  mark: Id
}

/** What is shown was published or given up, here or in another composer: by now something new waits in its place. */
export const hasEnded = ({ written, waiting }: ComposerState) => written !== waiting.written

/** What the routes of a composer and of a questionnaire's next steps say about what is written there. */
interface Purpose {
  edit?: unknown
  id?: Id
  /** a questionnaire has this id of its own from its first step on */
  qid?: Id
}

function nameOf({ draft: kind }: Kind, { edit, id, qid = id }: Purpose) {
  const name = ['composer', kind]
  if (edit) return [...name, 'edit', qid]
  // A new text that was kept meanwhile is that draft, and may have grown since.
  const { draftId, questionnaire } = findUnsent<Waiting>(...name)?.written ?? {}
  const isNew = !qid || [draftId, questionnaire?.id].map(String).includes(String(qid))
  return isNew ? name : [...name, 'draft', qid]
}

/** What waits about this, if anything does. */
export const waitingFor = (kind: Kind, purpose: Purpose) => findUnsent<Waiting>(...nameOf(kind, purpose))

/** With the letters that only the full-screen editor has. */
const latest = ({ written, text }: Waiting) => ({ ...written, content: text ?? written.content })

/** All that its writer has decided. */
export const snapshotOf = (written: Composition, title = written.title) =>
  JSON.stringify({
    ...written,
    title,
    pictures: written.pictures.map(({ filePath, src }) => src?.path ?? filePath),
    draftId: undefined,
    questionnaire: undefined,
  })

/** Whether its writer would miss something that the draft box hasn't got. An emptied title is no change. */
function isUnsaved(waiting: Waiting) {
  const { kept } = waiting
  const written = latest(waiting)
  if (!kept || !hasContent(written)) return hasContent(written)
  const { title } = JSON.parse(kept) as Composition
  return kept !== snapshotOf(written, written.title || title)
}

/** Nothing of what is shown is left to keep. */
export const isKept = (composer: ComposerState) => hasEnded(composer) || !isUnsaved(composer.waiting)

/** There is more than the forum for which its composer was opened. */
const hasBegun = (waiting: Waiting) =>
  isUnsaved(waiting) && hasContent({ ...latest(waiting), forum: blank.forum() })

/** Whether a post is as it was when its writer began to edit it, apart from what moderators decide. */
function isStill(kind: Kind, began: Composition, now: Composition) {
  const sentAs = (written: Composition) =>
    JSON.stringify(postOf(written, kind, { inOrganisation: true, from: '', draft: 0 }))
  return sentAs(withModeration(began, began, now)) === sentAs(now)
}

/**
 * What a composer opens with. `handed` is what its opener wants written: a post, a draft, or a new text for a forum or a
 * topic; nothing after a sign-in, which opens the composer anew. What its writer had begun before goes on, unless it is
 * worth nothing, or the post has changed since.
 */
export function takeUp(kind: Kind, purpose: Purpose, handed?: Composition): Waiting {
  const name = nameOf(kind, purpose)
  const began = unsentAtFirst(findUnsent<Waiting>(...name))?.written
  const begin = () => unsent<Waiting>(() => ({ written: handed ?? began ?? blankComposition(kind) }), ...name)
  const waiting = begin()
  const goesOn = !handed || (began && handed.edits ? isStill(kind, began, handed) : hasBegun(waiting))
  if (goesOn) return waiting
  clearUnsent(...name)
  return begin()
}

/** Changes of a post as they go out: with what moderators have done to it meanwhile. */
export async function caughtUp(written: Composition, waiting?: Waiting): Promise<Composition> {
  const began = unsentAtFirst(waiting)?.written
  if (!written.edits || !began) return written
  const post = payload(await getThreadInfo(written.edits.id))
  if (!post?.id) throw new Refused('该帖子已被删除')
  return withModeration(written, began, compositionOf(post, 'edit', siteTerms()))
}
