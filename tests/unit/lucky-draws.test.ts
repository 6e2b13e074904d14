import { expect, test } from 'vitest'
import { entriesBy, progressOf, showDraw, winningNumber } from '../../sandbox/luck/draws'
import { createWorld } from '../../sandbox/world'
import { siteMoment } from '@/util/clock'

test('the winning number follows from what everybody can read', () => {
  // The published example: 202233123 * 51234 leaves 22 when it is divided by 80.
  expect(winningNumber(siteMoment('2026-01-05 20:22:33') + 123, [5, 1, 2, 3, 4], 80)).toBe(10000023)

  const world = createWorld()
  const over = world.draws.filter((draw) => progressOf(world, draw).isDrawn)
  expect(over.length).toBeGreaterThan(3)
  for (const draw of over) {
    const { prize, ticket = '', user_num, open_num, open_user } = showDraw(world, draw)
    const [a, b] = [prize?.time_str ?? '', ticket].map((text) => BigInt(text.replace(/\D/g, '')))
    expect(open_num).toBe(String(((a * b) % BigInt(user_num)) + 10000001n))
    const [winner] = world.members.filter(({ user }) =>
      entriesBy(world, draw, user.uid).some(({ num, status }) => status === 1 && String(num) === open_num),
    )
    expect(open_user?.nickname).toBe(winner.user.nickname)
  }
})
