import type { Id } from '@/types/common'
import type { Circle, CircleForm } from '@/types/forum'

/** What somebody has filled in of a circle. */
interface CircleDraft extends CircleForm {
  /** to the terms */
  agrees: boolean
  /** the answer to its founding got lost: it may be there all the same */
  isInDoubt?: boolean
}

export const blankCircle = (): CircleDraft => ({
  name: '',
  title: '',
  pid: '',
  summary: '',
  content: '',
  property: '0',
  logo: '',
  background: '',
  agrees: false,
})

/** A circle that is there already, for its keeper to change. */
export function draftOf(circle: Circle): CircleDraft {
  const { name, title = '', pid = '', summary = '', content = '', logo = '', background = '' } = circle
  const property = String(circle.property ?? 0) as CircleForm['property']
  return { name, title, pid, summary, content, logo, background, property, agrees: true }
}

/** What is missing before it can be handed in: the first thing, in words. */
export function gapIn({ title, pid, summary, agrees }: CircleDraft, word: string, terms: string) {
  const gaps: [text: string, isThere: Id | boolean][] = [
    [`请输入${word}标语`, title.trim()],
    [`请选择${word}分区`, pid],
    [`请输入${word}简介`, summary.trim()],
    [`请先阅读并同意${terms}`, agrees],
  ]
  return gaps.find(([, isThere]) => !isThere)?.[0]
}

const listed = '会出现在社区列表中，所有用户都可以通过搜索等方式找到该版块，'

/** Who may join a circle; the notes go on from the word for one. */
export const properties = [
  { value: '0', name: '公开（自由加入）', note: `${listed}用户可以自由加入该版块` },
  { value: '1', name: '公开（审核加入）', note: `${listed}用户可以申请加入该版块，但需要经过审核` },
  {
    value: '2',
    name: '私密（邀请加入）',
    note: '不会出现在社区列表中，仅支持通过邀请的方式添加成员，所有用户不能通过搜索等方式找到该版块，仅在该版块的成员个人页面中显示',
  },
] as const
