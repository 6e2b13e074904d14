import { storedPaths, storedPicture } from '@/components/common/upload-images/picture-list'
import type { Id } from '@/types/common'
import type { AddedPicture } from '@/types/picture'
import { ProblemKind, type NewProblem, type Problem } from '@/types/question'
import { isOn } from '@/util/flag'

/** How each kind is called on its card. */
export const tags: Record<ProblemKind, string> = {
  [ProblemKind.single]: '单选',
  [ProblemKind.multiple]: '多选',
  [ProblemKind.text]: '简答',
  [ProblemKind.score]: '打分',
}

export const isChoice = ({ type }: Pick<Problem, 'type'>) =>
  [ProblemKind.single, ProblemKind.multiple].includes(Number(type))

/** What somebody has answered: places of the options, counted from 1, a text, or a score. */
export interface Reply {
  places: number[]
  text: string
  score: number
}

/** A stored answer, which comes in a form of its own for each kind. */
export function replyOf(problem: Problem): Reply {
  const { type, check_value = '' } = problem
  const text = String(Array.isArray(check_value) ? check_value.join() : check_value)
  return {
    places: isChoice(problem) ? text.split(',').map(Number).filter(Boolean) : [],
    text: Number(type) === ProblemKind.text ? text : '',
    score: Number(type) === ProblemKind.score ? Number(text) || 0 : 0,
  }
}

const isGiven = ({ places, text, score }: Reply) => places.length > 0 || !!text || score > 0

function sentForm({ type }: Problem, { places, text, score }: Reply) {
  if (Number(type) === ProblemKind.single) return places[0]
  if (Number(type) === ProblemKind.multiple) return places.map(String)
  return Number(type) === ProblemKind.text ? text : score
}

type Replies = Record<string, Reply>

/** The answers as they go out. While they are changed, untouched ones go back as they came. */
export const entriesOf = (problems: Problem[], replies: Replies, edits: boolean) =>
  problems.flatMap((problem): { pid: Id; answer: unknown }[] => {
    const { id: pid, check_value = '' } = problem
    const reply = replies[pid] ?? replyOf(problem)
    if (edits && JSON.stringify(reply) === JSON.stringify(replyOf(problem)))
      return [{ pid, answer: check_value }]
    return isGiven(reply) ? [{ pid, answer: sentForm(problem, reply) }] : []
  })

/** Something that must be answered isn't. */
export const lacks = (problems: Problem[], replies: Replies) =>
  problems.some((problem) => isOn(problem.is_required) && !isGiven(replies[problem.id] ?? replyOf(problem)))

export const choose = ({ type }: Problem, { places }: Reply, place: number): number[] => {
  if (Number(type) === ProblemKind.single) return [place]
  return places.includes(place)
    ? places.filter((one) => one !== place)
    : [...places, place].sort((one, other) => one - other)
}

/** What can be added to a questionnaire, as routes and buttons call it. */
export const editors = ['选择题', '问答题', '打分题'] as const
export type Editor = (typeof editors)[number]

export const editorOf = (problem: Pick<Problem, 'type'>): Editor => {
  if (isChoice(problem)) return '选择题'
  return Number(problem.type) === ProblemKind.text ? '问答题' : '打分题'
}

/** A problem while it is written. */
interface WrittenProblem {
  title: string
  image: AddedPicture[]
  isRequired: boolean
  isMultiple: boolean
  options: { value: string; image: AddedPicture[] }[]
  scoreMax: number
}

export const blankProblem = (): WrittenProblem => ({
  title: '',
  image: [],
  isRequired: false,
  isMultiple: false,
  options: [
    { value: '', image: [] },
    { value: '', image: [] },
  ],
  scoreMax: 5,
})

const picture = (path?: string): AddedPicture[] => (path ? [storedPicture({ path })] : [])

export const writtenOf = (problem: Problem): WrittenProblem => ({
  ...blankProblem(),
  title: problem.title,
  image: picture(problem.image),
  isRequired: isOn(problem.is_required),
  isMultiple: Number(problem.type) === ProblemKind.multiple,
  ...(problem.option?.length && {
    options: problem.option.map(({ value, image }) => ({ value, image: picture(image) })),
  }),
  ...(problem.score_max && { scoreMax: Number(problem.score_max) }),
})

/** What is wrong with a problem, in words for its author. */
export function problemFault({ title, options, scoreMax }: WrittenProblem, editor: Editor): string {
  if (!title) return '请输入题目'
  if (editor === '打分题' && !scoreMax) return '请选择最大分数'
  if (editor !== '选择题') return ''
  for (const [place, { value }] of options.entries()) {
    if (!value) return '请输入选项内容'
    if (options.slice(place + 1).some((later) => later.value === value)) return '选项不能相同'
  }
  const withPicture = options.filter(({ image }) => image.length).length
  return withPicture && withPicture < options.length ? '请给所有选项添加图片' : ''
}

const pathOf = (pictures: AddedPicture[]) => storedPaths(pictures)[0] ?? ''

/** The request that adds or changes a problem. */
export function problemRequest(written: WrittenProblem, editor: Editor, q_id: Id, id?: Id): NewProblem {
  const { title, image, isRequired, isMultiple, options, scoreMax } = written
  const shared = { id, q_id, title, image: pathOf(image), is_required: isRequired ? 1 : 0 } as const
  if (editor === '问答题') return { ...shared, type: ProblemKind.text }
  if (editor === '打分题') return { ...shared, type: ProblemKind.score, score_max: scoreMax }
  return {
    ...shared,
    type: isMultiple ? ProblemKind.multiple : ProblemKind.single,
    option: JSON.stringify(options.map((option) => ({ value: option.value, image: pathOf(option.image) }))),
  }
}
