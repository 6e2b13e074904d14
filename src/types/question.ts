import type { Flag, Id } from './common'
import type { SentPost } from './composer'
import type { TokenBalance, UnpaidOrder } from './payment'
import type { User } from './user'

/** The first part of a questionnaire; its questions and settings follow one by one. */
export interface QuestionnaireDraft {
  /** absent for a new one */
  id?: Id
  title: string
  content: string
  image?: string
  fid?: Id
  class_id?: Id
  /** 1 saves a draft */
  draft?: Flag
  cover_mode?: string
}

/** The settings that publish a questionnaire. */
export interface QuestionnaireSettings {
  id: Id
  /** empty for no deadline */
  end_time: string
  answer_group_power?: string
  /** departments and users who may answer, ids joined by "," */
  answer_department_power?: string
  answer_uid_power?: string
  /** answers may be anonymous */
  is_anonymous: Flag
  /** the questionnaire itself is anonymous */
  anonymous: Flag
  /** who sees the results: 0 everybody who may answer, 1 only the creator */
  is_show: 0 | 1
  /** who may answer: 0 everybody, 3 members of the forum, 4 the creator's fans, 5 only the creator */
  power_choose?: number
  message_type: number | string
  /** answers can be changed and withdrawn */
  is_edit_power: Flag
  /** comments, and anonymous ones */
  allow_rely: Flag
  allow_rely_anonymous: Flag
}

/** A questionnaire as its readers get it. */
export interface QuestionnaireDetail {
  id: Id
  title: string
  content: string
  image?: string
  create_time: string
  /** "无限制" for no deadline */
  end_time: string
  /** the creator */
  uid: Id
  nickname: string
  /** "是" when answers may be anonymous */
  is_anonymous?: string
  is_show?: Flag
  is_edit_power?: Flag
  /** the post that carries it */
  thread?: Id
}

export enum ProblemKind {
  single = 0,
  multiple = 1,
  text = 2,
  score = 3,
}

interface ProblemOption {
  value: string
  image: string
}

/** A question of a questionnaire. */
export interface Problem {
  id: Id
  title: string
  image?: string
  type: ProblemKind
  is_required: Flag
  /** of choices; answers name them by their place, from 1 */
  option?: ProblemOption[]
  /** of a score */
  score_max?: number | string
  /** the reader's answer: places joined by ",", the text as the only entry of a list, or the score */
  check_value?: string | number | string[]
}

/** A question to be added to questionnaire `q_id`, or, with an `id`, to be changed. */
export interface NewProblem {
  id?: Id
  q_id: Id
  title: string
  image?: string
  /** the options as JSON */
  option?: string
  is_required: Flag
  type: ProblemKind
  score_max?: number
}

/** The questions with somebody's answers. */
export interface AnswerSheet {
  data: Problem[]
  answer_time?: string
  user?: Pick<User, 'avatar' | 'nickname'> & { department_department?: unknown }
}

/** How the answers to a question are spread. */
export interface ProblemCensus {
  id: Id
  /** `rate` in percent */
  option?: { value: string; value_count: number; rate: number | string }[]
  /** of a score */
  avg?: number | string
}

export interface Respondent extends Pick<User, 'uid' | 'avatar' | 'nickname'> {
  answer_id?: Id
}

/** A department of the respondents. */
export interface RespondentDepartment {
  id: Id
  name: string
  gid?: Id
  pid?: Id
  child?: RespondentDepartment[]
}

/** What the user can offer for an answer. */
export interface BountyOptions {
  openScore: Flag
  openMoney: Flag
  scoreType?: { id: Id; name: string; flag: string }[]
  /** the user's points, by `flag` */
  scoreInfo: Record<string, number | string>
  wallet: TokenBalance
  isWalletOpen: Flag
}

/** A bounty question as it is sent, much like a post. */
export interface SentQuestion extends Omit<
  SentPost,
  | 'artificial'
  | 'video_time'
  | 'file_data'
  | 'is_anonymity'
  | 'cover_mode'
  | 'reward_open'
  | 'content_pay'
  | 'content_rate'
  | 'file_pay'
  | 'picture_pay'
  | 'pay_type'
  | 'pay_amount'
> {
  /** the bounty and its kind: that of the points, or 10000 for tokens */
  award_score?: number | string
  award_score_type?: Id
}

/** What comes of a question that was sent. One whose bounty must be paid first also tells the order. */
export interface QuestionReceipt extends Partial<UnpaidOrder> {
  needPay?: Flag
  threadId?: Id
}
