import type { Id } from './common'
import type { User } from './user'

type Person = Pick<User, 'nickname' | 'avatar_64'>

/** A card on which colleagues leave their wishes for somebody's special day. */
export interface BlessingCard {
  uid: Id
  /** kind of occasion, by which stock wordings are found */
  bless_id: Id
  day: string
  background?: string
  title?: string
  img?: string
  /** HTML */
  content?: string
  tip?: string
  cover?: string
  user?: Person & { birth?: string; joined?: string }
}

/** What the user wrote on a card: a photo and a text. */
export interface Blessing {
  cover: string
  content: string
}

export interface ReceivedBlessing extends Blessing {
  id: Id
  user: Person
}

/** To whom a stock wording speaks. */
export enum Recipient {
  leader = 1,
  colleague = 2,
  subordinate = 3,
}
