import type { Id } from '../../src/types/common'
import type { Questionnaire } from '../../src/types/post'
import { ProblemKind, type Problem, type ProblemCensus } from '../../src/types/question'
import { siteMoment } from '../../src/util/clock'
import { flag, refuse } from '../answer'
import type { Member } from '../content/members'
import type { Sheet, StoredQuestionnaire } from '../content/questionnaires'
import type { World } from '../world'
import { now } from './clock'

export const findQuestionnaire = (world: World, id: Id | undefined) =>
  world.questionnaires.find((one) => String(one.id) === String(id))

export const sheetOf = ({ sheets }: StoredQuestionnaire, member?: Member) =>
  sheets.find(({ uid }) => uid === member?.user.uid)

export const hasEnded = (world: World, { end_time }: StoredQuestionnaire) =>
  !!end_time && siteMoment(end_time) < now(world)

/** A questionnaire as its post carries it. */
export function showQuestionnaire(
  world: World,
  id: Id | undefined,
  viewer?: Member,
): Questionnaire | undefined {
  const found = findQuestionnaire(world, id)
  if (!found) return undefined
  const { by, time, departments, users, state, problems, sheets, end_time, ...record } = found
  return {
    ...record,
    status: 1,
    end_time: end_time || 0,
    end_time_show: end_time || '无限制',
    is_answer: flag(sheetOf(found, viewer)),
    post_count: sheets.length,
    problem_count: problems.length,
  }
}

/** Why somebody may not answer, if so. */
export function closedFor(world: World, questionnaire: StoredQuestionnaire, { user }: Member) {
  const { by, fid, power_choose, departments, users } = questionnaire
  if (hasEnded(world, questionnaire)) return refuse('问卷已截止')
  if (user.uid === by) return undefined
  const chosen = departments.flatMap(
    (id) => world.departments.find((one) => String(one.id) === id)?.people ?? [],
  )
  if (departments.length + users.length && ![...users, ...chosen.map(String)].includes(String(user.uid)))
    return refuse('你不在问卷的填写范围内')
  const mayAnswer: Record<number, boolean> = {
    3: world.joins.has(user.uid, fid),
    4: world.follows.has(user.uid, by),
    5: false,
  }
  return (mayAnswer[power_choose] ?? true) ? undefined : refuse('你不在问卷的填写范围内')
}

/** An answer as the app reads it back. */
function stored({ type }: Problem, answer: string | string[] | undefined) {
  if (answer === undefined) return ''
  if (type === ProblemKind.text) return [String(answer)]
  return Array.isArray(answer) ? answer.join() : answer
}

export const withAnswers = ({ problems }: StoredQuestionnaire, sheet?: Sheet): Problem[] =>
  problems.map((problem) => ({ ...problem, check_value: stored(problem, sheet?.answers[problem.id]) }))

/** How the answers to each problem are spread. */
export function censusOf({ problems, sheets }: StoredQuestionnaire): ProblemCensus[] {
  return problems.map(({ id, type, option = [] }) => {
    const answers = sheets.flatMap((sheet) => sheet.answers[id] ?? [])
    if (type === ProblemKind.score) {
      const sum = answers.reduce((total, answer) => total + Number(answer), 0)
      return { id, avg: answers.length ? (sum / answers.length).toFixed(1) : 0 }
    }
    return {
      id,
      option: option.map(({ value }, place) => {
        const value_count = answers.filter((answer) => answer === String(place + 1)).length
        return {
          value,
          value_count,
          rate: sheets.length ? Math.round((100 * value_count) / sheets.length) : 0,
        }
      }),
    }
  })
}
