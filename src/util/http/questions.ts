import { removeAllListCache } from '../storage-cache'
import { forgetPosts } from './clear-cache'
import http from './interface'
import { fill, postFields } from './post-fields'
import type { Flag, Id, LimitPage, RowPage } from '@/types/common'
import type { UnpaidOrder } from '@/types/payment'
import type { OnlookerFees } from '@/types/post'
import type {
  AnswerSheet,
  BountyOptions,
  NewProblem,
  Problem,
  ProblemCensus,
  QuestionReceipt,
  QuestionnaireDetail,
  QuestionnaireDraft,
  QuestionnaireSettings,
  Respondent,
  RespondentDepartment,
  SentQuestion,
} from '@/types/question'
import type { User } from '@/types/user'

// Answers to bounty questions

/** Accepts the best answer, which ends the question. */
export const acceptAnswer = ({ answerId }: { answerId: Id }) =>
  http.post('drapi/answer/acceptAnswer', { answerId }, { drops: removeAllListCache })

/** What the asker can charge onlookers. */
export const getUserScoreAnswer = ({ tid }: { tid: Id }) =>
  http.post<OnlookerFees>('/drapi/answer/getUserScoreAnswer', { tid })

/** Sets that fee: of a kind of points by its id, in tokens (10000), or none (20000). */
export const setLookPay = ({
  tid,
  isOpen,
  lookScore,
  lookScoreType,
}: {
  tid: Id
  isOpen: 0 | 1
  lookScore: number | string
  lookScoreType: Id
}) => http.post('drapi/answer/setLook', { tid, isOpen, lookScore, lookScoreType })

/** Pays it; with `needPay` the order still has to be paid. */
export const doPayLook = ({ tid }: { tid: Id }) =>
  http.post<{ needPay?: Flag } & Partial<UnpaidOrder>>('drapi/answer/payLook', { tid })

/** Starts a questionnaire, changes it or saves it as a draft. */
export function addQuestionnaire(questionnaire: QuestionnaireDraft) {
  const { id, title, content, image, fid, draft, class_id, cover_mode } = questionnaire
  const data = { id, title, content, image, fid, draft, class_id, cover_mode }
  return http.post<{ id: Id }>('drapi/question/addQuestionnaire', data, { drops: () => forgetPosts(fid) })
}

/** Publishes a questionnaire with its settings. */
export const setQuestionnaire = ({
  id,
  end_time,
  answer_group_power,
  answer_department_power,
  answer_uid_power,
  is_anonymous,
  anonymous,
  is_show,
  power_choose,
  message_type,
  is_edit_power,
  allow_rely,
  allow_rely_anonymous,
}: QuestionnaireSettings) =>
  http.post('drapi/question/setQuestionnaire', {
    id,
    end_time,
    answer_group_power,
    answer_department_power,
    answer_uid_power,
    is_anonymous,
    anonymous,
    is_show,
    power_choose,
    message_type,
    is_edit_power,
    allow_rely,
    allow_rely_anonymous,
  })

/** A questionnaire without its questions. */
export const getQuestionnaireDetail = ({ id }: { id: Id }) =>
  http.post<QuestionnaireDetail>('drapi/question/getQuestionnaireDetail', { id })

/** Deletes a draft. */
export const deleteQuestionnaire = ({ id }: { id: Id }) =>
  http.post('drapi/question/deleteQuestionnaire', { id })

/** Adds a question to a questionnaire, or changes one. */
export function addProblem({ id, q_id, title, image, option, is_required, type, score_max }: NewProblem) {
  const data = { id, q_id, title, image, option, is_required, type, score_max }
  return http.post('drapi/question/addProblem', data)
}

/** A question of a questionnaire. */
export const getProblemDetail = ({ id }: { id: Id }) =>
  http.post<Problem>('drapi/question/getProblemDetail', { id })

/** Deletes a question. */
export const deleteProblem = ({ id }: { id: Id }) => http.post('drapi/question/deleteProblem', { id })

/** Moves a question one place up or down. */
export const moveProblem = ({ id, type }: { id: Id; type: 'pre' | 'next' }) =>
  http.post('drapi/question/moveProblem', { id, type })

/** The questions of questionnaire `id` with the user's answers, or the answer sheet `answer_id`. */
export const getProblemList = ({ id, uid, answer_id }: { id?: Id; uid?: Id; answer_id?: Id }) =>
  http.post<AnswerSheet>('drapi/question/getProblemList', { id, uid, answer_id })

/** Submits the user's answers, or changes them. `answer` is JSON: a list of `{ pid, answer }`. */
export const answerProblem = ({
  q_id,
  is_anonymous,
  answer,
  is_edit,
}: {
  q_id: Id
  is_anonymous: Flag
  answer: string
  is_edit?: Flag
}) => http.post('drapi/question/answerProblem', { q_id, is_anonymous, answer, is_edit })

/** Withdraws the user's answers. */
export const deleteAnswerQuestion = ({ q_id }: { q_id: Id }) =>
  http.post('/drapi/question/deleteAnswerQuestion', { q_id })

/** How the answers to a questionnaire are spread. */
export const getCensus = ({ id }: { id: Id }) =>
  http.post<ProblemCensus[]>('/drapi/question/getCensus', { id })

/** Who has answered (`type` 0) and who has not (1), in one department or in all. */
export const getAnswerList = ({
  q_id,
  page,
  limit,
  type,
  depart_id,
}: LimitPage & { q_id: Id; type: 0 | 1; depart_id?: Id }) =>
  http.post<Respondent[]>('/drapi/question/getAnswerList', { q_id, page, limit, type, depart_id })

/** The departments of those who have answered. */
export const getQuestionnaireCensus = ({ id }: { id: Id }) =>
  http.post<{ depart: RespondentDepartment[] }>('drapi/question/getQuestionnaireCensus', { id })

/** Who has answered in a department. */
export const getDepartUid = ({ page, limit, q_id, depart_id }: LimitPage & { q_id: Id; depart_id: Id }) =>
  http.post<Respondent[]>('drapi/question/getDepartUid', { page, limit, q_id, depart_id })

/** Reminds those who have not answered. */
export const sendRemind = ({ q_id }: { q_id: Id }) => http.post('drapi/question/sendRemind', { q_id })

/** Publishes, changes or saves a bounty question. Its forum's list is fetched anew afterwards. */
export function sendNormalQuestion(question: SentQuestion) {
  const {
    artificial,
    video_time,
    file_data,
    is_anonymity,
    cover_mode,
    reward_open,
    content_pay,
    content_rate,
    file_pay,
    picture_pay,
    pay_type,
    pay_amount,
    ...shared // a question has none of the above
  } = postFields
  const fields = { ...shared, from: 'pc', award_score: undefined, award_score_type: undefined }
  return http.post<QuestionReceipt>('/drapi/answer/sendQuestion', fill<SentQuestion>(fields, question), {
    drops: () => forgetPosts(question.fid),
  })
}

/** What the user can offer for an answer. */
export const getUserScore = () => http.get<BountyOptions>('/drapi/answer/getUserScore')

/** Whom the user can ask to answer a question. */
export const getInviteUser = ({ keyword, page, row, from }: RowPage & { keyword: string; from?: string }) =>
  http.post<User[]>('drapi/answer/getInviteUser', { keyword, page, row, from })

/** Asks them; `uids` joined by ",". */
export const inviteAnswer = ({ uids, tid }: { uids: string; tid: Id }) =>
  http.post('drapi/answer/inviteAnswer', { uids, tid })
