import type { Feature } from '@/types/config'

/** What differs between the two games of luck, for all of their screens. */
interface Game {
  name: string
  /** switches it on */
  feature: Feature
  home: string
  mine: string
  /** positions of advertisements */
  ads: { home: number; list: number; mine: number }
}

export const games = {
  box: {
    name: '超值盲盒',
    feature: 'box',
    home: '/packageD/blind-box/index',
    mine: '/packageD/blind-box/my-mystery',
    ads: { home: 200, list: 202, mine: 204 },
  },
  loot: {
    name: '幸运夺宝',
    feature: 'loot',
    home: '/packageD/blind-box/lucky-gem',
    mine: '/packageD/blind-box/my-lucky',
    ads: { home: 201, list: 203, mine: 204 },
  },
} satisfies Record<string, Game>
export type GameName = keyof typeof games
