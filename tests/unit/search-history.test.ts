import { beforeEach, expect, test } from 'vitest'
import { forgetSearches, recentSearches, rememberSearch } from '@/util/search-history'
import { fakePhone } from './uni'

let phone: ReturnType<typeof fakePhone>
beforeEach(() => (phone = fakePhone()))

test('a repeated search moves to the front, and a new one pushes out one at most', () => {
  for (const word of ['地暖', '图纸', '楼梯']) rememberSearch(word, 15)
  expect(rememberSearch('图纸', 15)).toEqual(['图纸', '楼梯', '地暖'])
  expect(rememberSearch('外墙', 2)).toEqual(['外墙', '图纸', '楼梯'])
  expect(recentSearches()).toEqual(['外墙', '图纸', '楼梯'])
  forgetSearches()
  expect(recentSearches()).toEqual([])
})

test('an unreadable history starts anew', () => {
  phone.storage.set('OldKeys', '["地暖"')
  expect(rememberSearch('图纸', 10)).toEqual(['图纸'])
})
