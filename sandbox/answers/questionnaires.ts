import type { Id } from '../../src/types/common'
import type { Problem, Respondent } from '../../src/types/question'
import { siteText } from '../../src/util/clock'
import { decline, flag, pageOf, refuse, Reply, signedIn, type Answers, type Ask } from '../answer'
import type { World } from '../world'
import { audit } from '../community/audit'
import { now } from '../community/clock'
import { findMember } from '../community/people'
import {
  censusOf,
  closedFor,
  findQuestionnaire,
  hasEnded,
  sheetOf,
  withAnswers,
} from '../community/questionnaires'
import type { Member } from '../content/members'
import type { StoredQuestionnaire } from '../content/questionnaires'

const gone = () => refuse('问卷不存在')

/** Answers about a questionnaire that is there. */
const about =
  (field: string, answer: (ask: Ask & { viewer: Member }, found: StoredQuestionnaire) => unknown) =>
  (ask: Ask): unknown =>
    signedIn((mine) => {
      const found = findQuestionnaire(mine.world, mine.text(field))
      return found ? answer(mine, found) : gone()
    })(ask)

function findProblem({ questionnaires }: World, id: string) {
  for (const { problems } of questionnaires) {
    const place = problems.findIndex((one) => String(one.id) === id)
    if (place >= 0) return { problems, place, problem: problems[place] }
  }
}

const respondent = ({ world }: Ask, uid: Id, answer_id?: Id): Respondent => {
  const { nickname = '已注销', avatar = '' } = findMember(world, uid)?.user ?? {}
  return { uid, nickname, avatar, answer_id }
}

/** Who has answered, and who could have. */
function respondents(ask: Ask, { sheets, by }: StoredQuestionnaire, type: number) {
  if (!type)
    return sheets.map(({ id, uid, anonymous }) =>
      anonymous ? { uid: 0, nickname: '匿名用户', avatar: '', answer_id: id } : respondent(ask, uid, id),
    )
  const done = new Set(sheets.map(({ uid }) => String(uid)))
  return ask.world.follows
    .to(by)
    .filter((uid) => !done.has(uid))
    .map((uid) => respondent(ask, uid))
}

/** Filling questionnaires in, and what came of it. */
export const questionnaires: Answers = {
  'drapi/question/getquestionnairedetail': ({ world, text }) => {
    const found = findQuestionnaire(world, text('id'))
    if (!found) return gone()
    const { id, by, title, content, image, end_time, is_anonymous, is_show, is_edit_power, time } = found
    const post = world.posts.find(({ qid }) => String(qid) === String(id))
    return {
      ...{ id, title, content, image, is_show, is_edit_power },
      create_time: siteText(post?.time ?? time),
      end_time: end_time || '无限制',
      uid: by,
      nickname: findMember(world, by)?.user.nickname,
      is_anonymous: is_anonymous ? '是' : '否',
      thread: post?.id,
    }
  },

  'drapi/question/getproblemlist': (ask) => {
    const { world, viewer, text } = ask
    if (text('answer_id')) {
      const found = world.questionnaires.find(({ sheets }) =>
        sheets.some(({ id }) => String(id) === text('answer_id')),
      )
      const sheet = found?.sheets.find(({ id }) => String(id) === text('answer_id'))
      if (!found || !sheet || ![found.by, sheet.uid].includes(viewer?.user.uid ?? 0))
        return refuse('没有权限')
      const { nickname, avatar } = sheet.anonymous
        ? { nickname: '匿名用户', avatar: '' }
        : respondent(ask, sheet.uid)
      const department_department = world.departments
        .filter(({ people }) => people.includes(Number(sheet.uid)))
        .map(({ name }) => name)
      return {
        data: withAnswers(found, sheet),
        answer_time: siteText(sheet.time),
        user: { nickname, avatar, department_department },
      }
    }
    const found = findQuestionnaire(world, text('id'))
    if (!found) return gone()
    const sheet = sheetOf(found, viewer)
    return { data: withAnswers(found, sheet), answer_time: sheet && siteText(sheet.time) }
  },

  'drapi/question/answerproblem': about('q_id', (ask, found) => {
    const { world, viewer, text, number } = ask
    const closed = closedFor(world, found, viewer)
    if (closed) return closed
    const before = sheetOf(found, viewer)
    if (before && !(number('is_edit') && found.is_edit_power)) return refuse('你已经提交过了')

    const entries = JSON.parse(text('answer') || '[]') as {
      pid: Id
      answer: string | number | (string | number)[]
    }[]
    const bad = audit(ask, entries.map(({ answer }) => String(answer)).join())
    if (bad) return bad
    const read = ({ type }: Problem, answer: (typeof entries)[number]['answer']) =>
      type === 1 ? String(answer).split(',').filter(Boolean) : String(answer)
    const answers = Object.fromEntries(
      found.problems.flatMap((problem) => {
        const entry = entries.find(({ pid }) => String(pid) === String(problem.id))
        return entry && String(entry.answer) ? [[problem.id, read(problem, entry.answer)]] : []
      }),
    )
    if (found.problems.some(({ id, is_required }) => is_required && !answers[id]))
      return refuse('您有必选题未填写')
    const sheet = { time: now(world), anonymous: !!number('is_anonymous'), answers }
    if (before) Object.assign(before, sheet)
    else found.sheets.unshift({ ...sheet, id: now(world), uid: viewer.user.uid })
    return { info: before ? '修改成功' : '提交成功' }
  }),
  'drapi/question/deleteanswerquestion': about('q_id', ({ world, viewer }, found) => {
    if (!found.is_edit_power || hasEnded(world, found)) return refuse('不能撤回')
    found.sheets = found.sheets.filter(({ uid }) => uid !== viewer.user.uid)
    return { info: '删除成功' }
  }),

  'drapi/question/getcensus': about('id', ({ viewer }, found) =>
    found.is_show && found.by !== viewer.user.uid ? refuse('没有权限') : censusOf(found),
  ),
  'drapi/question/getanswerlist': about('q_id', (ask, found) => {
    const all = respondents(ask, found, ask.number('type'))
    return new Reply({
      code: 200,
      msg: 'ok',
      data: pageOf(all, ask, ask.number('limit', 20)),
      count: all.length,
    })
  }),
  'drapi/question/getquestionnairecensus': about('id', ({ world }) => {
    const below = (parent: number): object[] =>
      world.departments
        .filter((one) => one.parent === parent)
        .map(({ id, name }) => ({ id, name, gid: id, pid: parent, child: below(id) }))
    return { depart: below(0) }
  }),
  'drapi/question/getdepartuid': about('q_id', (ask, found) => {
    const { people = [] } = ask.world.departments.find(({ id }) => id === ask.number('depart_id')) ?? {}
    const own = found.sheets.filter(({ uid, anonymous }) => !anonymous && people.includes(Number(uid)))
    return pageOf(
      own.map(({ id, uid }) => respondent(ask, uid, id)),
      ask,
      ask.number('limit', 10),
    )
  }),
  'drapi/question/sendremind': about('q_id', ({ viewer }, { by }) =>
    by === viewer.user.uid ? '已提醒' : decline('没有权限'),
  ),

  'drapi/question/getproblemdetail': signedIn(
    ({ world, text }) => findProblem(world, text('id'))?.problem ?? gone(),
  ),
  'drapi/question/addproblem': about('q_id', (ask, found) => {
    const { text, number } = ask
    const bad = audit(ask, text('title') + text('option'))
    if (bad) return bad
    const option = text('option') ? (JSON.parse(text('option')) as Problem['option']) : undefined
    const written = {
      title: text('title'),
      image: text('image'),
      is_required: flag(number('is_required')),
      type: number('type'),
      option,
      score_max: number('score_max') || undefined,
    }
    const known = found.problems.find(({ id }) => String(id) === text('id'))
    if (known) Object.assign(known, written)
    else found.problems.push({ id: now(ask.world) + found.problems.length, ...written })
    return { info: known ? '修改成功' : '添加成功' }
  }),
  'drapi/question/moveproblem': signedIn(({ world, text }) => {
    const { problems, place } = findProblem(world, text('id')) ?? {}
    const other = (place ?? 0) + (text('type') === 'pre' ? -1 : 1)
    if (!problems?.[other] || place === undefined) return refuse('不能再移动了')
    ;[problems[place], problems[other]] = [problems[other], problems[place]]
    return { info: '移动成功' }
  }),
  'drapi/question/deleteproblem': signedIn(({ world, text }) => {
    const { problems, place } = findProblem(world, text('id')) ?? {}
    if (!problems || place === undefined) return gone()
    problems.splice(place, 1)
    return { info: '删除成功' }
  }),
}
