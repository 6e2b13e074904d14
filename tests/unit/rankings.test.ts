import { expect, test } from 'vitest'
import { cardsOf } from '@/components/community/ranking/boards'
import { wholeAddress } from '@/util/address'
import { configBaseUrl } from '@/appConstants'
import type { RankBoard } from '@/types/ranking'

test('boards on posts share a card, which stands where the chosen one belongs', () => {
  const boards = [
    [9, 5],
    [2, 6],
    [7, 3],
    [1, 1],
  ].map(([id, sort]) => ({ id, sort, rank_list: [] }) as unknown as RankBoard)
  const order = (chosen: string) => cardsOf(boards, chosen).map((card) => card.map(({ id }) => id))
  expect(order('')).toEqual([[1, 2], [7], [9]])
  expect(order('2')).toEqual([[7], [9], [1, 2]])
  expect(cardsOf([], '')).toEqual([])
})

test.each([
  ['uploads/a.png', `${configBaseUrl}uploads/a.png`],
  ['/uploads/a.png', `${configBaseUrl}uploads/a.png`],
  ['HTTPS://cdn.example.com/a.png', 'HTTPS://cdn.example.com/a.png'],
  ['', ''],
])('the avatar "%s" lies at "%s"', (address, whole) => {
  expect(wholeAddress(address)).toBe(whole)
})
