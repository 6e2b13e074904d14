import { expect, test } from 'vitest'
import { isFit, isFitLater } from '@/util/nickname'

test.each([
  ['阿满', true],
  ['twelve chars', true],
  ['12间房', true],
  ['满', false],
  ['thirteen char', false],
  ['123456', false],
  [' 123456 ', false],
])('the nickname "%s" is accepted: %s', (nickname, accepted) => {
  expect(isFit(nickname, [2, 12])).toBe(accepted)
})

test.each([
  ['阿满', true],
  ['a-1_满', true],
  ['123456', false],
  ['阿 满', false],
  ['阿满１', false],
  ['阿·满', false],
  ['阿满😀', false],
  ['满', false],
  ['一二三四五六七八九十一二三', false],
])('whoever changes a nickname may take "%s": %s', (nickname, accepted) => {
  expect(isFitLater(nickname, [2, 12])).toBe(accepted)
})
