import type { Envelope, Id } from './common'

/** What the chat server answers. */
export interface ChatAnswer<T = unknown> extends Partial<Envelope<T>> {
  /** 0: refused */
  status?: number | string
}

/** Of a letter: a text, or the address of a picture. */
export type LetterKind = 'text' | 'img'

/** The letters with one other member, in the list of all conversations. */
export interface Conversation {
  id: Id
  /** the other side's chat id: what somebody is called on the chat server */
  users: Id
  user?: { id: Id; nickname: string; avatar?: string; drel_uid: Id }
  /** of the last letter */
  contentType: LetterKind
  last_chat?: string
  update_time?: string
  no_read: number
}

/** One side of a chat. */
export interface ChatUser {
  avatar?: string
  drel_uid: Id
}

export interface Letter {
  id: Id
  contentType: LetterKind
  content: string
  /** 1: the user wrote it */
  self: 0 | 1
  avatar?: string
  date: string
  /** 1: its time stands above it */
  is_show_time: 0 | 1
}

/** One page of a chat, the newest letter first. */
export interface LetterPage {
  message: Letter[]
  /** the user, and the other side */
  user?: { uid?: ChatUser; to_uid?: ChatUser }
}

/** A letter that arrives while the user is connected. */
export interface ArrivingLetter {
  type: 'say' | 'img'
  /** the sender's chat id */
  from_client_id: Id
  content: string
  /** of pictures */
  id?: Id
}

/** How sending a letter went. What refuses it can stand in either place. */
export type Sent = ChatAnswer<{ status?: number | string; info?: string; id?: Id } | undefined>
