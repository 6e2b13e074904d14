import { begun, sent, unsent } from '@/composables/unsent'
import type { Composition } from '@/types/composer'
import type { Id } from '@/types/common'
import type { Kind } from '@/util/composer-kinds'
import { blankComposition } from './blank'
import { hasContent, type Around } from './composition'

/**
 * What is being written, from its first letter until it is published, kept on leaving or given up. Every screen that
 * has a part in it changes this one record, so it doesn't matter how any of them closes.
 */
export interface Waiting {
  written: Composition
  /** its text, from the moment the full-screen editor has it until the composer takes it back */
  text?: string
  /** what stood around it when its composer was last seen */
  around?: Around
  /** all that as the draft box last took it */
  kept?: string
  /** the answer to its publishing got lost: it may be out already */
  mayBeOut?: boolean
}

/** What the routes of a composer and of the screens around it say about what is written there. */
export interface Purpose {
  edit?: unknown
  draft?: unknown
  id?: Id
  /** a questionnaire has this id of its own from its first step on */
  qid?: Id
}
export const purposeOf = ({ edit, draft, id, qid }: Purpose) => ({ edit, draft, id, qid })

/** By this name it waits. */
export function nameOf({ draft: kind }: Kind, { edit, id, qid = id }: Purpose) {
  const name = ['composer', kind]
  if (edit) return [...name, 'edit', qid]
  // A new text that was kept meanwhile is that draft, and may have grown since.
  const { draftId, questionnaire } = begun<Waiting>(...name)?.written ?? {}
  const isNew = !qid || [draftId, questionnaire?.id].map(String).includes(String(qid))
  return isNew ? name : [...name, 'draft', qid]
}

export const waitingFor = (kind: Kind, purpose: Purpose) => begun<Waiting>(...nameOf(kind, purpose))

/** It is out, or given up: nothing of it waits any more. */
export const end = (kind: Kind, purpose: Purpose) => sent(...nameOf(kind, purpose))

export const asItStands = (written: Composition, around: Around, title = written.title) =>
  JSON.stringify([{ ...written, title, draftId: undefined, questionnaire: undefined }, around])

/** Whether its writer would miss something that the draft box hasn't got. An emptied title is no change. */
export function isUnsaved({ written: { ...written }, text, kept }: Waiting, around: Around) {
  written.content = text ?? written.content
  if (!hasContent(written, around)) return false
  if (!kept) return true
  const [{ title }] = JSON.parse(kept) as [Composition]
  return kept !== asItStands(written, around, written.title || title)
}

/**
 * What waits about this, or else begins. A post and a draft are handed over as they stand; but nobody does that again
 * after a sign-in.
 */
export function takeUp(kind: Kind, purpose: Purpose, around: Around, handed?: Composition): Waiting {
  const name = nameOf(kind, purpose)
  const known = begun<Waiting>(...name)
  if (known?.written && !handed) {
    if (purpose.id || purpose.qid) return known
    // Nobody would miss it.
    if (!isUnsaved(known, known.around ?? around)) sent(...name)
  }
  return unsent<Waiting>(() => ({ written: handed ?? blankComposition(kind) }), ...name)
}
