import type { ArrivingLetter, ChatUser, Conversation, Letter } from '../../src/types/chat'
import type { Id } from '../../src/types/common'
import { flag } from '../answer'
import type { StoredLetter } from '../content/letters'
import type { Member } from '../content/members'
import type { World } from '../world'
import { now } from './clock'
import { findMember, timeText } from './people'

const uidOf = ({ user }: Member) => Number(user.uid)

/** A member by the name that they have on the chat server. */
export const withChatId = (world: World, id: Id) =>
  world.members.find(({ chat_id }) => chat_id === String(id))

export const chatUser = ({ user }: Member): ChatUser => ({ avatar: user.avatar_128, drel_uid: user.uid })

const otherSide = ({ from, to }: StoredLetter, uid: number) => (from === uid ? to : from)

/** What a member still has of their letters, the latest first; of those with one other member, or of all. */
const lettersOf = ({ letters }: World, uid: number, other?: number) =>
  letters
    .filter(
      (letter) =>
        [letter.from, letter.to].includes(uid) &&
        !letter.dropped.includes(uid) &&
        (!other || otherSide(letter, uid) === other),
    )
    .reverse()

export const unreadOf = (world: World, member: Member) =>
  lettersOf(world, uidOf(member)).filter(({ to, read }) => to === uidOf(member) && !read)

/** A member's chats, the one with the latest letter first. A chat's id is the other member's uid. */
export function conversationsOf(world: World, viewer: Member): Conversation[] {
  const uid = uidOf(viewer)
  const others = new Set(lettersOf(world, uid).map((letter) => otherSide(letter, uid)))
  return [...others].flatMap((other) => {
    const member = findMember(world, other)
    if (!member) return []
    const [last] = lettersOf(world, uid, other)
    return {
      id: other,
      users: member.chat_id,
      user: {
        id: member.chat_id,
        nickname: member.user.nickname,
        avatar: member.user.avatar_128,
        drel_uid: other,
      },
      contentType: last.kind,
      last_chat: last.content,
      update_time: timeText(last.time),
      no_read: unreadOf(world, viewer).filter(({ from }) => from === other).length,
    }
  })
}

/** The letters of a chat, the latest first. The time stands above those that came a while after the last one. */
export function showLetters(world: World, viewer: Member, other: Member): Letter[] {
  const all = lettersOf(world, uidOf(viewer), uidOf(other))
  return all.map(({ id, from, kind, content, time }, index) => ({
    id,
    contentType: kind,
    content,
    self: flag(from === uidOf(viewer)),
    avatar: findMember(world, from)?.user.avatar_128,
    date: timeText(time),
    is_show_time: flag(!all[index + 1] || time - all[index + 1].time > 30 * 60000 || index % 10 === 9),
  }))
}

export function markRead(world: World, viewer: Member, from?: Member) {
  for (const letter of unreadOf(world, viewer)) if (!from || letter.from === uidOf(from)) letter.read = true
}

export function dropChat(world: World, viewer: Member, other: number) {
  for (const letter of lettersOf(world, uidOf(viewer), other)) letter.dropped.push(uidOf(viewer))
}

/** Keeps a letter and hands it to its receiver, who has read it if the chat is open there. */
export function deliver(world: World, from: Member, to: Member, kind: StoredLetter['kind'], content: string) {
  const letter: StoredLetter = {
    id: world.letters.length + 1,
    from: uidOf(from),
    to: uidOf(to),
    kind,
    content,
    time: now(world),
    read: world.openChats.get(uidOf(to)) === uidOf(from),
    dropped: [],
  }
  world.letters.push(letter)
  const type = kind === 'img' ? 'img' : 'say'
  const frame: ArrivingLetter = { type, from_client_id: from.chat_id, content, id: letter.id }
  for (const hear of world.hearers.get(uidOf(to)) ?? []) hear(JSON.stringify(frame))
  return letter
}
