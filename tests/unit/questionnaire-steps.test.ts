/*
 * Sends questionnaires and questions to the sandbox, reads them back through the composer, and
 * checks that nothing is lost on the way. The path is settings or a record, request, stored data,
 * composition and request again. The world object shows what the sandbox holds, so results are
 * compared there as well as in the answers. The last case follows a member's points through the
 * life of a question.
 */
import { createPinia, setActivePinia } from 'pinia'
import { beforeEach, expect, it } from 'vitest'
import { compositionOf, postOf } from '@/components/writing/composer/composition'
import { composerKinds } from '@/util/composer-kinds'
import { questionnaireSettings } from '@/components/writing/composer/questionnaire'
import type { Audience, QuestionnaireChoices } from '@/types/composer'
import type { Envelope } from '@/types/common'
import type { Post } from '@/types/post'
import { openSandbox } from './members'
import { fakePhone } from './uni'

beforeEach(() => {
  setActivePinia(createPinia())
  fakePhone()
})

const site = { inOrganisation: true, units: ['元', '积分', '乡币'] }
const choices: QuestionnaireChoices = {
  end_time: '2030-03-05 08:30',
  power_choose: 4,
  is_show: 1,
  anonymous: 1,
  is_edit_power: 1,
  allow_rely: 1,
  allow_rely_anonymous: 1,
  is_anonymous: 1,
  message_type: 0,
}

it('a questionnaire for a few stays theirs when it is changed and nothing is touched', async () => {
  const { as, world } = openSandbox()
  const send = await as('13800000001')
  const people: Audience = {
    users: [{ uid: 1004, nickname: '' }],
    departments: [{ id: 2, name: '' }],
  }
  // Chosen people replace power_choose altogether, and their ids go out as text.
  const first = questionnaireSettings(804, { ...choices, people }, true)
  expect(first).toMatchObject({ answer_uid_power: '1004', answer_department_power: '2' })
  expect(first).not.toHaveProperty('power_choose')
  await send('drapi/question/setQuestionnaire', { ...first })
  // A copy is kept, because a second save may write into the same record, and comparing that with
  // itself would prove nothing.
  const made = { ...world.questionnaires.find(({ id }) => id === 804) }
  expect(made).toMatchObject({ users: ['1004'], departments: ['2'] })

  const { id } = world.posts.find(({ qid }) => qid === 804) ?? {}
  const { data: post }: Envelope<Post> = await send('drapi/com/threadInfo', { thread_id: id })
  const { questionnaire } = compositionOf(post, 'edit', site)
  // What is read back says 0 where 4 was chosen and names no people. The next save is built from
  // just these settings.
  expect(questionnaire?.settings).toEqual({ ...choices, power_choose: 0 })
  const again = questionnaireSettings(questionnaire?.id ?? 0, questionnaire?.settings ?? choices, true)
  await send('drapi/question/setQuestionnaire', { ...again })
  // Saving without naming anyone must leave users and departments as they were; otherwise an
  // untouched edit would open the questionnaire to others.
  expect(world.questionnaires.find(({ id }) => id === 804)).toEqual(made)
})

it.each(['edit', 'draft'] as const)('a question that is read is sent as it was: %s', async (how) => {
  const { as, world } = openSandbox()
  const send = await as('13800000001')
  const question = {
    fid: 1,
    class_id: '',
    type: 12,
    title: '老墙返碱',
    content: '铲了三次',
    image: '["/api/1.png"]',
    is_weibo: 1,
    product_id: '301',
    column_id: '403',
    oid: 7,
    topic: '',
    audio_id: '9',
    audio_url: '/a.mp3',
    audio_time: 12,
    is_nameless: 1,
    is_close_comment: 0,
    award_score: 50,
    award_score_type: 2,
  }
  await send('drapi/answer/sendQuestion', { ...question, draft: how === 'draft' ? 1 : 0 })
  // New entries stand at the front, so the first one is the question just sent.
  const [stored] = how === 'draft' ? world.drafts : world.posts
  // Drafts and posts are read by different requests, which also name the id differently.
  const { data: post }: Envelope<Post> = await (how === 'draft'
    ? send('drapi/com/user_draft_detail', { id: stored.id })
    : send('drapi/com/threadInfo', { thread_id: stored.id }))
  const composition = compositionOf(post, how, site)
  const sent = postOf(composition, composerKinds.quiz, { inOrganisation: false, from: '', draft: 0 })
  // Compares only the fields that were sent; the request may hold more. Numbers and strings must
  // come back in the type they had.
  expect(sent).toMatchObject(question)
  expect(composition.bounty?.name).toBe('工分')
  // An edit remembers the bounty as it stood, so that a change can be told from it; a draft has
  // none to remember.
  expect(composition.edits?.bounty).toEqual(how === 'edit' ? { id: 2, score: 50 } : undefined)
})

it('points leave with a question, follow its changes and come back when nobody has answered', async () => {
  const { as, world } = openSandbox()
  const send = await as('13800000001')
  const [{ wallet }] = world.members
  // The two balances are copied as numbers, while wallet stays the live object. Thus held gives
  // the difference since the start, whenever it is called.
  const { points, work } = wallet
  const held = () => [wallet.points - points, wallet.work - work]
  // An id of 0 makes a new question, any other changes the one that exists.
  const ask = (award_score: number, award_score_type: number, id = 0) =>
    send('drapi/answer/sendQuestion', { type: 12, fid: 1, title: 'A', id, award_score, award_score_type })
  await ask(50, 1)
  const [{ id }] = world.posts
  expect(held()).toEqual([-50, 0])
  // Lowering 50 to 20 returns 30. Changing the kind next returns all 20 points and takes 10 of the
  // other kind.
  await ask(20, 1, id)
  expect(held()).toEqual([-20, 0])
  await ask(10, 2, id)
  expect(held()).toEqual([0, -10])
  // More than the member has is refused. Deleting afterwards returns the 10 still held, and both
  // balances are back at their start.
  expect(await ask(99999, 2, id)).toMatchObject({ msg: 'error' })
  await send('drapi/com/deleteCom', { id })
  expect(held()).toEqual([0, 0])
})
