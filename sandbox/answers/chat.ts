import { refuse, Reply, signedIn, type Answers, type Ask } from '../answer'
import { audit } from '../community/audit'
import { shutOut } from '../community/bans'
import {
  chatUser,
  conversationsOf,
  deliver,
  dropChat,
  markRead,
  showLetters,
  withChatId,
} from '../community/letters'
import { findMember } from '../community/people'
import type { StoredLetter } from '../content/letters'
import type { Member } from '../content/members'

const rows = 20

const done = (data?: unknown, info = '返回成功') => new Reply({ status: 1, info, data })
const declined = (info: string) => new Reply({ status: 0, info, data: {} })

/** The chat server knows people by their `open_id`, not by their sign-in. */
const known =
  (answer: (ask: Ask & { viewer: Member }) => unknown) =>
  (ask: Ask): unknown => {
    const viewer = ask.world.members.find(({ open_id }) => open_id === ask.text('open_id'))
    return viewer ? answer({ ...ask, viewer }) : declined('请先登录')
  }

const send = (kind: StoredLetter['kind'], field: string) =>
  known((ask) => {
    const { world, viewer, text } = ask
    const other = withChatId(world, text('to_client_id'))
    if (!other) return declined('该用户不存在')
    const info = shutOut(world, other.user.uid, viewer)
    if (info) return done({ status: 0, info })
    const objection = kind === 'text' && audit(ask, text(field))
    if (objection) return done(objection.envelope.data)
    return done({ status: 1, id: deliver(world, viewer, other, kind, text(field)).id })
  })

/** Private letters: the members' accounts on the chat server, and that server. */
export const chat: Answers = {
  'imapi/account/getopenid': signedIn(({ viewer }) => viewer.open_id),
  'imapi/account/create_chat': signedIn(({ world, text }) => {
    const other = findMember(world, text('to_uid'))
    return other ? { to_uid_im: other.chat_id } : refuse('该用户不存在')
  }),
  'imapi/account/get_chat_message': signedIn(({ world }) => ({ register_message: world.welcome })),
  // The letters themselves tell.
  'imapi/account/setimnoread': signedIn(() => ({})),

  'chat/public/api/login/chatinit': known(({ world, viewer }) =>
    done({ chat: conversationsOf(world, viewer) }),
  ),
  'chat/public/api/message/getchatmessage': known(({ world, viewer, text, number }) => {
    const other = withChatId(world, text('id'))
    if (!other) return declined('该用户不存在')
    const start = (number('page', 1) - 1) * rows
    const message = showLetters(world, viewer, other).slice(start, start + rows)
    markRead(world, viewer, other)
    world.openChats.set(Number(viewer.user.uid), Number(other.user.uid))
    return done({ message, user: { uid: chatUser(viewer), to_uid: chatUser(other) } })
  }),
  'chat/public/api/chat/onmessage_three_zero': send('text', 'content'),
  'chat/public/api/chat/onmessage': send('img', 'img_url'),
  'chat/public/api/message/read_all': known(({ world, viewer }) => done(markRead(world, viewer))),
  'chat/public/api/message/delete_chat': known(({ world, viewer, number }) =>
    done(dropChat(world, viewer, number('chat_id'))),
  ),
}
