import type { Envelope, Id } from '@/types/common'
import type { Composition } from '@/types/composer'
import { payload } from '@/util/envelope'
import { getQuestionnaireDetail } from '@/util/http/questions'
import { openInPlace, route } from '@/util/navigation'
import type { Receipt } from './requests'

// A questionnaire begins in its composer. Further screens follow, each in the place of the one before; `user/publish` and
// `packageB/publish` have them by the same names.

/** After a new start only the back-end knows what was begun. What was typed meanwhile stays. */
export async function recall(written: Composition, qid?: Id) {
  const { questionnaire, cover } = written
  if (!qid || !questionnaire || questionnaire.id) return
  const { title, content, image = '' } = payload(await getQuestionnaireDetail({ id: qid }))
  questionnaire.id = qid
  written.title ||= title
  written.content ||= content
  cover.path ||= image
}

/** What the first step sends. */
const firstStep = ({ title, content, cover, forum }: Composition) =>
  JSON.stringify([title.trim(), content.trim(), cover.path, forum.fid, forum.tid])

/** The back-end has taken the first step of the text `sent`: by now it may have been changed. */
export function acceptStep({ questionnaire }: Composition, sent: string, { data }: Envelope<Receipt>) {
  if (questionnaire)
    Object.assign(questionnaire, { id: questionnaire.id ?? data?.id, sent: firstStep(JSON.parse(sent)) })
  return questionnaire?.id
}

/** The back-end has the first step as it stands. */
export const isStepAccepted = (written: Composition) =>
  written.questionnaire?.sent === firstStep(written) && !written.edits

/** Its problems; those of a published one stay as they are, and its settings come next. */
export const openNextStep = ({ questionnaire, edits }: Composition) =>
  openInPlace(
    route(edits ? 'questionnaire-set' : 'questionnaire-content', {
      qid: questionnaire?.id,
      edit: edits && true,
    }),
  )
