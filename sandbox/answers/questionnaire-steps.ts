import { PostKind } from '../../src/types/post'
import { flag, refuse, signedIn, type Answers } from '../answer'
import { audit } from '../community/audit'
import { now } from '../community/clock'
import { findQuestionnaire } from '../community/questionnaires'
import { closedForum, countDrafts, newPost } from '../community/writing'
import { blankQuestionnaire } from '../content/questionnaires'

const listOf = (ids: string) => ids.split(',').filter(Boolean)

/** The first and the last step of a questionnaire; its problems come between them. */
export const questionnaireSteps: Answers = {
  'drapi/question/addquestionnaire': signedIn((ask) => {
    const { world, viewer, text, number } = ask
    const known = findQuestionnaire(world, text('id'))
    if (known && known.by !== viewer.user.uid) return refuse('没有权限')
    const bad = audit(ask, text('title') + text('content'))
    if (bad) return bad
    const made = known ?? blankQuestionnaire(now(world), Number(viewer.user.uid))
    const state = number('draft') && made.state === 'begun' ? 'draft' : made.state
    Object.assign(made, {
      title: text('title'),
      content: text('content'),
      image: text('image'),
      cover_mode: text('cover_mode'),
      fid: number('fid'),
      class_id: number('class_id'),
      state,
    })
    if (!known) world.questionnaires.push(made)
    countDrafts(world, viewer)
    return { id: made.id, info: '保存成功' }
  }),

  'drapi/question/setquestionnaire': signedIn((ask) => {
    const { world, viewer, text, number, sent } = ask
    const made = findQuestionnaire(world, text('id'))
    if (!made || made.by !== viewer.user.uid) return refuse('问卷不存在')
    if (!made.problems.length) return refuse('请先添加题目')
    const type = PostKind.questionnaire
    const forum = { fid: made.fid, class_id: made.class_id }
    const closed = closedForum({
      ...ask,
      number: (field, absent = 0) => (field === 'fid' ? made.fid : field === 'type' ? type : absent),
    })
    if (closed) return refuse(closed)
    Object.assign(made, {
      end_time: text('end_time'),
      is_show: flag(number('is_show')),
      anonymous: flag(number('anonymous')),
      is_edit_power: flag(number('is_edit_power')),
      is_anonymous: flag(number('is_anonymous')),
      message_type: number('message_type'),
      allow_rely: flag(number('allow_rely')),
      allow_rely_anonymous: flag(number('allow_rely_anonymous')),
      power_choose: number('power_choose'),
      // What isn't sent stays.
      departments:
        sent.answer_department_power === undefined
          ? made.departments
          : listOf(text('answer_department_power')),
      users: sent.answer_uid_power === undefined ? made.users : listOf(text('answer_uid_power')),
      state: 'published',
    })
    const shown = {
      ...forum,
      type,
      qid: made.id,
      title: made.title,
      summary: made.content,
      content: made.content,
      nameless_id: made.anonymous ? (Number(viewer.user.uid) % 11) + 1 : 0,
      is_close_comment: made.allow_rely,
      is_support_reply_nameless: made.allow_rely_anonymous,
    }
    const post = world.posts.find(({ qid }) => String(qid) === String(made.id))
    if (post) Object.assign(post, shown)
    else world.posts.unshift({ ...newPost(world, viewer), ...shown })
    countDrafts(world, viewer)
    return { info: post ? '修改成功' : '发布成功' }
  }),
}
