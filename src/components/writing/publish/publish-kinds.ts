import { composerKinds, type Kind } from '@/util/composer-kinds'
import type { Flag, Id } from '@/types/common'
import type { DraftKind, ForumChoice } from '@/types/composer'
import type { Config } from '@/types/config'
import type { Right, UserPower } from '@/types/user'
import { isOn } from '@/util/flag'

type PublishSign = 'thread' | 'weibo' | 'picture' | 'video' | 'questionnaire' | 'answer'

interface Content {
  /** the number by which choosers of forums know it */
  type: number
  url: string
  draft: DraftKind
  /** holds the site's word for it */
  word?: Kind['word']
  /** what its writers need, and what others are told */
  right?: Right
  refusal?: string
}

const contents: Record<PublishSign, Content> = {
  thread: { ...composerKinds.post, right: 'send_thread', refusal: '您暂无发帖权限' },
  weibo: { ...composerKinds.weibo, right: 'send_weibo', refusal: '您暂无发动态权限' },
  picture: { ...composerKinds.weibo, word: undefined, right: 'send_weibo', refusal: '您暂无发动态权限' },
  video: { ...composerKinds.video, right: 'send_video', refusal: '您暂无发视频权限' },
  questionnaire: composerKinds.questionnaire,
  answer: { ...composerKinds.quiz, right: 'sendQuestion', refusal: '您暂无发问题权限' },
}

/** Whether the site has what a kind needs. */
function isOpen(sign: PublishSign, { open_list, tencent_video_is_open, ali_video_is_open }: Config) {
  if (sign === 'video')
    return open_list.includes('drapi_video') && (isOn(tencent_video_is_open) || isOn(ali_video_is_open))
  return (sign !== 'questionnaire' && sign !== 'answer') || open_list.includes(sign)
}

/** Whether the user may write it. */
function isGranted(sign: PublishSign, power: UserPower, { questionConfig }: Config) {
  const { right } = contents[sign]
  const granted: Flag = right ? power[right] : power.questionnaire_power?.send
  return isOn(granted) && (sign !== 'answer' || isOn(questionConfig?.drapi_send_question_open))
}

/** Where something is published. */
export interface PublishPlace {
  /** what the screen takes; pictures go with short posts. All kinds, unless it says which */
  takes?: Exclude<PublishSign, 'picture'>[]
  /** the forum in which publishing starts: what it takes can be published, whatever the site offers elsewhere */
  forum?: Pick<ForumChoice, 'fid' | 'fname' | 'anonymous'>
  /** the topic that comes with it */
  topic?: { id: Id; name: string }
}

/** Something that can be published. */
export interface PublishKind extends Content {
  sign: PublishSign
  name: string
}

/** What the user can publish, in the order of the site's settings. */
export function publishKinds(config: Config, power: UserPower, { takes, forum }: PublishPlace = {}) {
  return Object.values(config.send_thread_type ?? {}).flatMap<PublishKind>((entry) => {
    const sign = entry.sign as PublishSign
    const content = contents[sign]
    if (!content || (takes && !takes.includes(sign === 'picture' ? 'weibo' : sign))) return []
    const isOffered = Number(entry.status) === 1 && isOpen(sign, config) && isGranted(sign, power, config)
    if (!isOffered && (!forum || sign === 'picture')) return []
    const name = sign === 'picture' ? [...entry.name].slice(0, 2).join('') : entry.name
    return [{ ...content, sign, name: (content.word && config.community[content.word]) || name }]
  })
}

/** Whether the user may publish anything at all. */
export const mayPublish = (power: UserPower) =>
  isOn(power.send_thread) || isOn(power.send_weibo) || isOn(power.send_video)

const withDrafts = Object.entries({
  thread: '帖子',
  weibo: '动态',
  video: '视频',
  questionnaire: '问卷',
  answer: '问题',
}) as [Exclude<PublishSign, 'picture'>, string][]

/** The kinds of drafts; with `power` those that the user may write, by the names under which the site offers them. */
export function draftTabs(config: Config, power?: UserPower): { value: DraftKind; name: string }[] {
  const entries = Object.values(config.send_thread_type ?? {})
  return withDrafts.flatMap(([sign, plain]) => {
    const entry = entries.find((one) => one.sign === sign)
    if (!isOpen(sign, config) || (power && !(entry && isGranted(sign, power, config)))) return []
    const { draft, word } = contents[sign]
    return [{ value: draft, name: (word && config.community[word]) || (power && entry ? entry.name : plain) }]
  })
}

/** What the publish screen leads to, whoever looks at it. */
export const pageKinds = (config: Config) =>
  (['thread', 'weibo', 'video'] as const)
    .filter((sign) => isOpen(sign, config))
    .map<PublishKind>((sign) => {
      const content = contents[sign]
      return { ...content, sign, name: (content.word && config.community[content.word]) || '' }
    })
