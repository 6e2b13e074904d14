import { getStaticFilePath } from '@/composables/pictures'
import { accent, accentSoft } from '@/styles/accents'
import type { Post, PostEvent } from '@/types/post'
import { PostKind } from '@/types/post'
import { siteMoment } from '@/util/clock'
import { isOn } from '@/util/flag'

/** How a small coloured label looks. */
export interface Label {
  tag?: string
  bg: string
  color: string
  /** address of the picture before the text */
  icon?: string
}

const icon = (file: string) => getStaticFilePath(`icons/${file}`)

const labels = {
  [PostKind.questionnaire]: { tag: '问卷', bg: '#FF794D', color: '#ffffff' },
  [PostKind.question]: { tag: '问题', bg: '#BC50FE', color: '#ffffff' },
  [PostKind.activity]: { tag: '活动', bg: '#508BFE', color: '#ffffff' },
  pay: {
    tag: '付费',
    bg: '#FF794D',
    color: '#ffffff',
    title: { start: '付费查看全文', start_color: '#BFBFBF' },
  },
  default: { bg: '#f7f8fa', color: 'rgba(0,0,0,0.45)' },
  at: { bg: accentSoft, color: accent },
  hot: { tag: '热门', bg: '#ffeded', color: '#FF4D4F', icon: icon('fluent - fire-24-filled.png') },
  essence: { tag: '精华', bg: '#fef6e7', color: '#FAAD14', icon: icon('fluent - star-24-filled.png') },
  audit: { tag: '审核中', bg: '#f7f8fa', color: 'rgba(0,0,0,0.45)' },
  recommend: {
    tag: '推荐',
    bg: '#fff1ed',
    color: '#FF794D',
    icon: icon('fluent - thumb-like-24-filled.png'),
  },
  new: { tag: '新', bg: 'rgba(82, 196, 26, 0.1)', color: '#52C41A' },
  top: {
    tag: '置顶',
    bg: '#edf3fe',
    color: '#508BFE',
    icon: icon('fluent - arrow-download-24-regular.png'),
  },
  column: { tag: '专栏', bg: accent, color: '#ffffff' },
}
export type LabelKey = keyof typeof labels

/** The labels of kinds, marks and chips. */
export const typeObj: typeof labels = labels

/** The label of a key; nothing for one that the table lacks. */
export const typeColor = (key: string | number): Label | undefined => (labels as Record<string, Label>)[key]

/** How far a questionnaire, a question or an activity has come. */
export interface State {
  title: string
  bg: string
  color: string
}
const states = (bg: string) => (title: string, color: string) => ({ title, bg, color })
const question = states('rgb(248,237,254)')
const questionnaire = states('rgb(255,241,237)')
const activity = states('rgb(237,243,254)')
const [waiting, running] = ['#BFBFBF', '#508BFE']

const seconds = (time: number | string | undefined) => (time ? siteMoment(time) / 1000 : Number.NaN)

/** Times that are missing or unreadable satisfy no comparison. */
export function activeStatus(event: PostEvent): State {
  const now = Math.round(Date.now() / 1000)
  const enrolled = seconds(event.enroll_end_time)
  const start = seconds(event.start_time)
  if (now < seconds(event.enroll_start_time)) return activity('报名未开始', waiting)
  if (now <= enrolled) return activity('报名进行中', running)
  if (now > enrolled && now < start) return activity('报名已截止', waiting)
  if (now < start) return activity('活动未开始', waiting)
  if (now < seconds(event.end_time)) return activity('活动进行中', running)
  return activity('活动已结束', waiting)
}

/** The state of a post; nothing for kinds that have none. */
export function getStatus(post: Post): State | undefined {
  if (post.type === PostKind.questionnaire) {
    const end = post.question?.end_time_show ?? '无限制'
    const over = end !== '无限制' && Date.now() / 1000 > seconds(end)
    return questionnaire(over ? '问卷已结束' : '问卷进行中', '#FF794D')
  }
  if (post.type === PostKind.question)
    return question(isOn(post.answer?.show_answer_input) ? '问题待回答' : '问题已解决', '#BC50FE')
  return post.type === PostKind.activity && post.event ? activeStatus(post.event) : undefined
}
