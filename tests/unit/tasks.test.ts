import { expect, test } from 'vitest'
import { configDeployAddress } from '@/appConstants'
import type { Task, TaskKind } from '@/types/task'
import { levelProgress } from '@/user/sign-in/check-in'
import { centreRules, checkInRules, isListed, isNew, pageOf, placeOf } from '@/user/sign-in/tasks'

const task = (more: Partial<Task> = {}): Task => ({ name: '点赞', jifenflag: 'like', require: 3, ...more })

test.each<[string, TaskKind, Partial<Task>, onCheckIn: boolean, inCentre: boolean]>([
  ['a count as text reaches its number', 1, { like: '3' }, true, true],
  ['no count is none', 2, {}, false, false],
  ['for newcomers the centre takes the first time for all', 3, { like: 1 }, false, true],
  [
    'advanced ones are done in the centre when the back-end says so',
    4,
    { like: 3, finished: 0 },
    true,
    false,
  ],
  ['whatever their count is', 4, { like: 0, finished: 1 }, false, true],
])('%s', (_, kind, more, onCheckIn, inCentre) => {
  expect(checkInRules.isDone(task(more), kind)).toBe(onCheckIn)
  expect(centreRules.isDone(task(more), kind)).toBe(inCentre)
})

test('somebody is new for fifteen whole days', () => {
  const now = Date.now()
  const after = (days: number) => isNew(now / 1000 - days * 86400, checkInRules, now)
  expect([after(10), after(15.9), after(16)]).toEqual([true, true, false])
  expect([checkInRules, centreRules].map((rules) => isNew(undefined, rules))).toEqual([false, true])
})

test('advertisements are listed where they can be played, or are rows like all others', () => {
  const [ad, hidden] = ['guankanguanggao', 'REWARD_VIDEO_1'].map((jifenflag) => task({ jifenflag }))
  expect([true, false].map((canPlay) => isListed(ad, checkInRules, canPlay))).toEqual([true, false])
  expect([checkInRules, centreRules].map((rules) => isListed(hidden, rules, true))).toEqual([false, true])
})

test.each([
  ['发布|/packageB/publish/publish-select', `${configDeployAddress}packageB/publish/publish-select`],
  ['/packageA/article/article?id=3&from=a', `${configDeployAddress}packageA/article/article?id=3&from=a`],
  ['https://example.com/a?b=1&c=2', 'https://example.com/a?b=1&c=2'],
  ['javascript:alert(1)', ''],
])('a web view shows the place "%s" as "%s"', (url, page) => {
  expect(pageOf(placeOf(task({ url })))).toBe(page)
})

test.each([
  [150, 50, 200, 75],
  [500, 0, 200, 100],
  [500, 0, 0, 100],
  [500, 20, 0, 0],
])('%i of experience, %i short of %i, fill %i percent', (experience, diff, next, percent) => {
  expect(levelProgress({ diff, next }, experience)).toBe(percent)
})
