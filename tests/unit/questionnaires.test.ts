/*
 * Checks how questionnaires and fees are turned from stored values into what an editor shows, and
 * back into requests. Answers and problems go both ways, so that reading and saving without a
 * change must give the same again. The cases about money look at the difference to be settled and
 * at which kind of price can still be offered.
 */
import { expect, test } from 'vitest'
import { feeOf, inKind, settlement, type PriceKind } from '@/packageB/publish/amount'
import {
  blankProblem,
  entriesOf,
  lacks,
  problemFault,
  problemRequest,
  replyOf,
  writtenOf,
} from '@/components/writing/questionnaire/problems'
import { ProblemKind, type Problem } from '@/types/question'

const option = ['甲', '乙', '丙'].map((value) => ({ value, image: '' }))
/**
 * The id is the type plus one, which lets the replies below be keyed from 1 to 4 in the order of
 * the kinds.
 */
const problem = (type: ProblemKind, more: Partial<Problem> = {}): Problem => ({
  id: type + 1,
  title: '题',
  type,
  is_required: 0,
  option,
  score_max: 5,
  ...more,
})
const { single, multiple, text, score } = ProblemKind
const blank = { places: [], text: '', score: 0 }

test('each kind of answer goes out in its own form, and comes back from another', () => {
  const all = [problem(single), problem(multiple), problem(text), problem(score)]
  const replies = {
    1: { ...blank, places: [3] },
    2: { ...blank, places: [1, 3] },
    3: { ...blank, text: '砖' },
    4: { ...blank, score: 4 },
  }
  // Places count from 1. A single choice goes out as a number, several as a list of strings.
  expect(entriesOf(all, replies, false)).toEqual([
    { pid: 1, answer: 3 },
    { pid: 2, answer: ['1', '3'] },
    { pid: 3, answer: '砖' },
    { pid: 4, answer: 4 },
  ])
  const stored: Problem['check_value'][] = ['3', '1,3', ['砖'], '4']
  // Object.values lists whole-number keys in ascending order, so the replies line up with the
  // problems.
  expect(all.map((one, index) => replyOf({ ...one, check_value: stored[index] }))).toEqual(
    Object.values(replies),
  )
})

test('untouched answers go back as they came; an emptied one is none, also where one is needed', () => {
  const known = problem(multiple, { check_value: '1,2', is_required: 1 })
  const empty = problem(text, { check_value: '' })
  // No reply means untouched: the stored "1,2" goes out as it came, without being split into a
  // list.
  expect(entriesOf([known, empty], {}, true)).toEqual([
    { pid: 2, answer: '1,2' },
    { pid: 3, answer: '' },
  ])
  expect(lacks([known], {})).toBe(false)
  // A reply that is there but empty means that the reader took the answer back. It replaces the
  // stored one, so a required problem lacks an answer again.
  expect(lacks([known], { 2: blank })).toBe(true)
  expect(entriesOf([known], { 2: blank }, true)).toEqual([])
})

// The second row has both an empty option and a repeated one, and the repetition is reported
// first.
test.each([
  [['', '乙'], '请输入选项内容'],
  [['甲', '', '甲'], '选项不能相同'],
  [['甲', '乙'], ''],
])('options %j: "%s"', (values, fault) => {
  const options = values.map((value) => ({ value, image: [] }))
  expect(problemFault({ ...blankProblem(), title: '题', options }, '选择题')).toBe(fault)
})

test('pictures stand beside all options or beside none', () => {
  const picture = [{ filePath: 'a', progress: 100, src: { path: 'a' } }]
  const options = [
    { value: '甲', image: picture },
    { value: '乙', image: [] },
  ]
  expect(problemFault({ ...blankProblem(), title: '题', options }, '选择题')).toBe('请给所有选项添加图片')
})

test('a problem that is read and saved unchanged stays what it is', () => {
  // The kinds without options leave option undefined, as their stored form does. This also decides
  // the editor in the loop.
  for (const known of [
    problem(single),
    problem(multiple, { image: '/a.jpg', is_required: 1 }),
    problem(text, { option: undefined, score_max: undefined }),
    problem(score, { option: undefined, score_max: 8 }),
  ]) {
    const editor = known.option ? '选择题' : known.type === text ? '问答题' : '打分题'
    const { option: sent, score_max, ...rest } = problemRequest(writtenOf(known), editor, 7, known.id)
    expect(rest).toEqual({
      ...{ id: known.id, q_id: 7, title: '题', image: known.image ?? '' },
      ...{ type: known.type, is_required: known.is_required },
    })
    // Options travel as JSON text. Where there are none, sent is undefined and so is what was
    // known.
    expect(sent && JSON.parse(sent)).toEqual(known.option)
    if (known.type === score) expect(score_max).toBe(8)
  }
})

test('a changed bounty is settled to the cent, and in the kind that it had', () => {
  const name = (type: unknown) => (type === 1 ? '积分' : '乡币')
  const before = { type: 10000, amount: 10.5 }
  // In floating point 10.5 − 10.2 is slightly more than 0.3, so the difference has to be rounded
  // before it is shown.
  expect(settlement(before, { type: 10000, amount: 10.2 }, name)).toBe('，发布后将退还您乡币：0.3')
  expect(settlement(before, { type: 10000, amount: 12 }, name)).toBe('，本次调整需补足乡币：1.5')
  // Another kind can't be set off against the old one: the whole 10.5 is returned in the kind in
  // which it was held.
  expect(settlement(before, { type: 1, amount: 12 }, name)).toBe('，发布后将退还您乡币：10.5')
  // Nothing was held before, so there is nothing to settle.
  expect(settlement({ type: 1, amount: 0 }, { type: 1, amount: 5 }, name)).toBe('')
})

test('a price in tokens loses no point when points are looked at', () => {
  // Points are whole, so 2.5 becomes 2, and going back to tokens doesn't restore the half.
  // Choosing "free" leaves the amount alone.
  const price = inKind({ kind: 'tokens', amount: '2.5' }, 'points')
  expect(price.amount).toBe('2')
  expect(inKind(price, 'tokens').amount).toBe('2')
  expect(inKind({ kind: 'tokens', amount: '2.5' }, 'free').amount).toBe('2.5')
})

const everything: PriceKind[] = ['points', 'tokens', 'free']
// A kind that can't be had falls back to another: tokens without a wallet become free, tokens that
// aren't offered become points, points that aren't offered become free. Where an amount is checked
// after such a change it is empty, since the old number was in another unit.
test.each([
  ['tokens', { type: 10000, amount: 2.5 }, everything, true, { kind: 'tokens', amount: '2.5' }],
  ['tokens, without a wallet', { type: 10000, amount: 2.5 }, everything, false, { kind: 'free' }],
  [
    'tokens, where there are none',
    { type: 10000, amount: 2.5 },
    ['points', 'free'],
    true,
    { kind: 'points', amount: '' },
  ],
  [
    'points, where there are none',
    { type: 2, amount: 30 },
    ['tokens', 'free'],
    true,
    { kind: 'free', amount: '' },
  ],
  [
    'points of the second kind',
    { type: 2, amount: 30 },
    everything,
    false,
    { kind: 'points', points: 2, amount: '30' },
  ],
] as const)(
  "an onlooker's fee opens as it is, if it still can be had: %s",
  (_, stored, offered, paid, shown) => {
    const scoreType = [1, 2].map((id) => ({ id, name: '' }))
    const fees = { scoreType, selfWalletOpen: 1, acceptWalletOpen: paid, openScore: 1, openMoney: 1 } as const
    expect(feeOf(stored, fees, [...offered])).toMatchObject(shown)
  },
)
