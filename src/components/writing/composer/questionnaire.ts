import { idsOf, uidsOf } from '@/components/people/choosing/audience'
import type { Composition, QuestionnaireChoices } from '@/types/composer'
import type { Id } from '@/types/common'
import type { Picture, Post, Questionnaire } from '@/types/post'
import type { QuestionnaireSettings } from '@/types/question'
import { siteText } from '@/util/clock'
import { flagOf } from '@/util/flag'
import { blankChoices, blankComposition } from './blank'
import { composerKinds } from '@/util/composer-kinds'

// A questionnaire while it is made: how it comes from the back-end, and how its settings go there.

/** Stored deadlines come in seconds, or as they were sent. */
function deadlineOf(time: Questionnaire['end_time']) {
  if (!time || time === '0') return ''
  return Number.isNaN(Number(time)) ? String(time) : siteText(Number(time) * 1000)
}

const choicesOf = (stored: Questionnaire): QuestionnaireChoices => ({
  end_time: deadlineOf(stored.end_time),
  power_choose: Number(stored.power_choose) || 0,
  is_show: flagOf(stored.is_show),
  anonymous: flagOf(stored.anonymous),
  is_edit_power: flagOf(stored.is_edit_power),
  allow_rely: flagOf(stored.allow_rely ?? 1),
  allow_rely_anonymous: flagOf(stored.allow_rely_anonymous),
  is_anonymous: flagOf(stored.is_anonymous),
  message_type: stored.message_type ?? 0,
})

/** The first step's fields; a draft is the questionnaire itself, a published one stands in its post. */
export function questionnaireOf(post: Post, how: 'edit' | 'draft'): Composition {
  const { id, title, content = '', image } = (how === 'edit' && post.question) || post
  const pictures = image as string | (string | Picture)[] | undefined
  const [first = ''] = Array.isArray(pictures) ? pictures : [pictures]
  const path = typeof first === 'string' ? first : first.image
  const blank = blankComposition(composerKinds.questionnaire)
  return {
    ...blank,
    title: title ?? '',
    content,
    cover: { ...blank.cover, path },
    questionnaire: {
      id,
      settings: how === 'edit' && post.question ? choicesOf(post.question) : blankChoices(),
    },
    ...(how === 'edit'
      ? { edits: { id: post.id, author: post.user?.uid ?? '', type: Number(post.type) } }
      : { draftId: id }),
  }
}

/** The request that publishes it. People replace the choice of a group only where both kinds were chosen. */
export function questionnaireSettings(
  id: Id,
  { people, power_choose, ...choices }: QuestionnaireChoices,
  inDepartments: boolean,
): QuestionnaireSettings {
  const chosen = inDepartments && people
  const answer_uid_power = chosen && uidsOf(people.users)
  const answer_department_power = chosen && idsOf(people.departments)
  return {
    id,
    ...choices,
    ...(chosen && { answer_uid_power, answer_department_power }),
    ...(!(answer_uid_power && answer_department_power) && { power_choose }),
  } as QuestionnaireSettings
}
