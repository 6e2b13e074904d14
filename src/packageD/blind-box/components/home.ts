import type { Prize, Winner } from '@/types/blind-box'
import type { Answer } from '@/util/http/interface'
import type { GameName } from '../games'

/** What differs between the homes of the two games. */
export interface Home<Offer, Win> {
  game: GameName
  /** what is recommended, and where all the others are */
  offers: { title: string; all: string; path: string; none: string; load(): Promise<Answer<Offer[]>> }
  /** who was lucky of late */
  wins: {
    title: string
    note?: string
    none: string
    /** what winners did, behind their names */
    deed: string
    load(page: number, rows: number): Promise<Win[]>
    show(win: Win): { prize?: Prize; user?: Winner; cost?: string | number }
  }
}
