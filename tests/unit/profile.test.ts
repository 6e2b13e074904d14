/*
 * Checks which nicknames are accepted, by a looser and a stricter rule, and when a member's real
 * name takes the nickname's place. Lengths are given as a range that includes both ends.
 */
import { expect, test } from 'vitest'
import { editedName, isFit, isFitLater } from '@/util/profile'

// "twelve chars" is exactly 12 long and passes, the next longer one fails. Digits alone are
// refused, also with blanks around them.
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

// Here blanks, full-width digits, dots and emoji are refused too; hyphen and underscore may stay.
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

test('a company’s community fixes the real names that it knows', () => {
  const member = { nickname: '小满', real_name: '王满' }
  // The name is fixed only if nicknames are hidden, "company_weixin" is open and a real name is
  // known. The cases below drop one condition at a time.
  const settings = (shown: number, open_list: ('company_weixin' | 'im')[]) => ({
    organization_set_data: { organization_show_nickname: shown, organization_show_post: 0 },
    open_list,
  })
  expect(editedName(member, settings(0, ['company_weixin']))).toEqual({ text: '王满', fixed: true })
  expect(editedName(member, settings(0, ['im']))).toEqual({ text: '王满', fixed: false })
  expect(editedName(member, settings(1, ['company_weixin']))).toEqual({ text: '小满', fixed: false })
  expect(editedName({ nickname: '小满' }, settings(0, ['company_weixin'])).fixed).toBe(false)
})
