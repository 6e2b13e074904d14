import { useLeave } from '@/composables/leave'
import type { Envelope, Id } from '@/types/common'
import type { Composition } from '@/types/composer'
import { payload, told } from '@/util/envelope'
import { getQuestionnaireDetail } from '@/util/http/questions'
import { openInPlace, route } from '@/util/navigation'
import { msg } from '@/util/toast'
import type { Receipt } from './requests'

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

/** A questionnaire begins in its composer. Its other steps take one another's place, in both stacks by the same names. */
export function useSteps(written: () => Composition | undefined) {
  const leave = useLeave()

  /** what the first step sends */
  function firstStep() {
    const { title = '', content = '', cover, forum } = written() ?? {}
    return JSON.stringify([title.trim(), content.trim(), cover?.path, forum?.fid, forum?.tid])
  }
  /** the first step as it is on its way: it may be changed meanwhile */
  let sent = ''

  function accept({ data }: Envelope<Receipt>) {
    const { questionnaire } = written() ?? {}
    if (questionnaire) Object.assign(questionnaire, { id: questionnaire.id ?? data?.id, sent })
    return questionnaire?.id
  }

  const goOn = (milliseconds = 0) =>
    leave(() => {
      const { questionnaire, edits } = written() ?? {}
      const query: { qid?: Id; edit?: true } = { qid: questionnaire?.id }
      // What a published one asks stays.
      return openInPlace(
        edits ? route('questionnaire-set', { ...query, edit: true }) : route('questionnaire-content', query),
      )
    }, milliseconds)

  return {
    begin: () => void (sent = firstStep()),
    /** It is as it was sent. */
    isSent: () => written()?.questionnaire?.sent === firstStep() && !written()?.edits,
    accept,
    goOn,
    async next(answer: Envelope<Receipt>) {
      const isNew = !written()?.questionnaire?.id
      accept(answer)
      if (isNew) msg(told(answer), 1000, false, 'success')
      await goOn(isNew ? 1000 : 0)
    },
  }
}
