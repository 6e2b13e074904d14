import { beforeEach, describe, expect, it, test } from 'vitest'
import { createPinia, setActivePinia } from 'pinia'
import { addressOf } from '@/components/community/drel-comment/comment'
import { entriesOf, welcomeIn } from '@/pages/message-page/entries'
import type { CommentMessage, Mention, MessageSummary } from '@/types/message'
import { replyTo } from '@/user/message/reply'
import { fakePhone } from './uni'

beforeEach(() => {
  fakePhone()
  setActivePinia(createPinia())
})

const user = { uid: 7, nickname: '阿珍', avatar: '' }
const thread = {
  tid: 11,
  type: 1,
  is_support_reply_nameless: 1,
  detail_thread: { is_support_reply_nameless: 1 },
}
const comment = (more: object = {}) =>
  ({
    user,
    own_post_id: 501,
    own_post_content: { content: '好', author_uid: 7 },
    post_id: 0,
    post_content: '',
    post: thread,
    ...more,
  }) as unknown as CommentMessage
const mention = (more: object = {}, post: object = {}) =>
  ({
    id: 1,
    own_post_id: 501,
    post_id: 400,
    is_support_reply_nameless: 1,
    thread: { id: 11, type: 1 },
    post: { id: 501, tid: 11, author_uid: 7, user, post_content: '', at_user: [user], ...post },
    ...more,
  }) as unknown as Mention

describe('an answer to a message', () => {
  const answered = { to_reply_id: 501, to_reply_uid: 7 }
  test.each<[string, CommentMessage | Mention, object]>([
    ['a comment on the post', comment(), answered],
    ['a reply', comment({ post_id: 400, post_content: '多少钱' }), { ...answered, to_reply_id: 400 }],
    ['a comment that mentions', mention(), answered],
    ['a reply that mentions', mention({}, { post_content: '多少钱' }), { ...answered, to_reply_id: 400 }],
  ])('goes to the right comment: %s', (_, message, address) => {
    const { target, post } = replyTo(message) ?? {}
    expect(target && addressOf(target, 1)).toEqual(address)
    expect([target?.comment?.tid, post?.id]).toEqual([11, 11])
  })

  test.each<[string, CommentMessage | Mention, 0 | 1]>([
    ['both allow it', comment(), 1],
    ['the thread forbids it', comment({ post: { ...thread, detail_thread: {} } }), 0],
    ['the record forbids it', comment({ post: { ...thread, is_support_reply_nameless: '0' } }), 0],
    ['a mention says nothing of its thread', mention(), 0],
  ])('can be anonymous only where %s', (_, message, names) => {
    expect(replyTo(message)?.post?.is_support_reply_nameless).toBe(names)
  })

  it('goes to an activity as its own kind of comment', () => {
    const message = comment({ route: 'reply_event', post: { ...thread, event_id: 701 } })
    expect(replyTo(message)).toMatchObject({ target: { comment: { event_id: 701 } }, post: undefined })
  })

  test.each([
    ['a comment whose post is gone', comment({ post: undefined })],
    ['a mention in a post', mention({ post: [] })],
    ["a post's record that mentions nobody", mention({}, { at_user: [] })],
  ])('is not possible to %s', (_, message) => {
    expect(replyTo(message)).toBeUndefined()
  })
})

describe('the message centre', () => {
  const settings = { im_open: '1', message_name: '乡居营造', message_logo: '' }
  const shown = (message: MessageSummary, before?: ReturnType<typeof entriesOf>) =>
    entriesOf(message, settings, before)
  const entry = ({ personal, site }: ReturnType<typeof entriesOf>, name: string) => {
    const { line, time, unread } = [...personal, ...site].find((one) => one.name === name) ?? {}
    return [line, time, unread]
  }
  const reply = { content: '在哪买的', send_time: '3分钟前' }

  test.each<[string, string, MessageSummary, unknown[]]>([
    ['nothing yet', '评论', {}, ['暂无新消息', '', false]],
    ['a new comment', '评论', { reply_count: '2', reply }, ['在哪买的', '3分钟前', true]],
    [
      'no text',
      '评论',
      { reply_count: 1, reply: { content: '', send_time: '刚刚' } },
      ['老话', '昨天', true],
    ],
    ['an empty mention', '@我的', { at_message: { is_read: '0', content: '' } }, ['', '', false]],
    ['a letter', '私信', { im_count: 1, im_message: '在吗' }, ['在吗', '', true]],
    ['a notice of the site', '乡居营造', { notice: { is_read: 1, title: '第九期' } }, ['第九期', '', true]],
    ['no notice', '系统通知', { message: { is_read: 0 } }, ['暂无消息', '', false]],
  ])('%s: %s', (what, name, message, expected) => {
    const before = what === 'no text' ? shown({ reply: { content: '老话', send_time: '昨天' } }) : shown({})
    expect(entry(shown(message, before), name)).toEqual(expected)
  })

  test.each([
    ['1', 5],
    ['2', 5],
    ['0', 4],
    ['', 4],
  ])('private letters follow the switch "%s"', (im_open, count) => {
    expect(entriesOf({}, { ...settings, im_open }).personal).toHaveLength(count)
  })

  const letter = { user: { uid: 1019, nickname: '乡居营造' }, title: '欢迎', send_time: '刚刚' }
  test.each([
    ['a newcomer', letter, { im_open: '1', uid: 5, hasChat: true }, true],
    ['its own writer', letter, { im_open: '1', uid: '1019', hasChat: true }, false],
    ['others', [], { im_open: '1', uid: 5, hasChat: true }, false],
    ['nobody while letters are half open', letter, { im_open: '2', uid: 5, hasChat: true }, false],
    ['nobody without the chat', letter, { im_open: '1', uid: 5, hasChat: false }, false],
  ])('welcomes %s', (_, message_register, viewer, isShown) => {
    expect(!!welcomeIn({ message_register } as MessageSummary, viewer)).toBe(isShown)
  })
})
