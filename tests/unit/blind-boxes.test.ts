import { expect, it } from 'vitest'
import { shortName } from '@/packageD/blind-box/short-name'

it.each([
  ['abcdefghij', 'abcdefghij'],
  ['abcdefghijk', 'abcdefghij...'],
  ['青瓦白墙人', '青瓦白墙人'],
  ['青瓦白墙的人', '青瓦白墙的...'],
  ['abcdefghi瓦', 'abcdefghi...'],
])('a buyer called %s reads %s', (name, short) => expect(shortName(name)).toBe(short))
