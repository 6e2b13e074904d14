/*
 * Turns the summary of messages into the rows of the message centre. For the personal rows a table
 * tells where each kind finds its news, and `entriesOf` fills the gaps from the rows shown before,
 * then from the table's default line. Those earlier texts survive only if the caller passes the
 * last result in again as `before`; the site's rows are built anew each time and ignore it.
 * `welcomeIn` works on its own and yields the welcome letter or undefined.
 */
import { getStaticFilePath } from '@/composables/pictures'
import type { Config } from '@/types/config'
import type { MessageSummary } from '@/types/message'

/** A kind of message in the message centre, with the latest of its kind. */
export interface Entry {
  name: string
  picture: string
  line: string
  time: string
  unread: boolean
  /** the screen that lists them */
  target: string
}

type Newest = Partial<Record<'is_read' | 'title' | 'content' | 'send_time' | 'create_time', string | number>>

/** What an entry shows of a summary; a `line` that is missing leaves the last one. */
interface Told {
  /**
   * Decides `unread`: texts such as "3" are converted, anything above 0 marks the entry, and a
   * missing count is taken as 0.
   */
  count?: number | string
  line?: string
  time?: string
}

/** Messages of other members, and those of the site. */
export interface Entries {
  personal: Entry[]
  site: Entry[]
}

const picture = (file: string) => getStaticFilePath(`user/news/${encodeURIComponent(file)}`)

/**
 * The order here is the order on the screen. Each `target` must be unique, as `entriesOf` finds
 * the earlier row by it.
 */
const interactions: (Pick<Entry, 'name' | 'target' | 'line'> & {
  file: string
  told: (message: MessageSummary) => Told
})[] = [
  {
    name: '@我的',
    target: '/user/message/at-my',
    file: 'mention-24-filled.png',
    line: '暂无新消息',
    // `is_read` takes the place of a count here: 1 marks the entry as unread, 0 does not.
    told: ({ at_message: newest }) => ({
      count: newest?.is_read,
      // It counts even without a text, unless there is no record, which may come as "" or [].
      line: newest?.is_read === undefined ? undefined : (newest.content ?? ''),
      time: newest?.send_time,
    }),
  },
  {
    name: '评论',
    target: '/user/message/comments',
    file: 'fluent_chat-24-regular备份 6.svg',
    line: '暂无新消息',
    // An empty `content` becomes undefined, so the row keeps its last text while `reply_count`
    // still decides whether it is unread. Likes and follows work the same way.
    told: ({ reply_count, reply }) => ({
      count: reply_count,
      line: reply?.content || undefined,
      time: reply?.send_time,
    }),
  },
  {
    name: '赞',
    target: '/user/message/like-page',
    file: 'fluent_chat-24-regular备份 7.svg',
    line: '暂无新的赞',
    told: ({ support_count, support }) => ({
      count: support_count,
      line: support?.content || undefined,
      time: support?.send_time,
    }),
  },
  {
    name: '新增关注',
    target: '/user/message/new-follow',
    file: 'fluent_chat-24-regular备份 8.svg',
    line: '暂无新的关注',
    told: ({ follow_count, follow }) => ({
      count: follow_count,
      line: follow?.content || undefined,
      time: follow?.send_time,
    }),
  },
  {
    name: '私信',
    target: '/packageA/im/index',
    file: 'comment-note.svg',
    line: '暂无新私信',
    // No time is told, so the row shows the one from `before`, or none.
    told: ({ im_count, im_message }) => ({ count: im_count, line: im_message || undefined }),
  },
]

/**
 * Chats are recognised by their name, which must therefore match the one in the table. A missing
 * `im_open`, 0 and "0" all hide them; the other kinds are not affected.
 */
const isOffered = ({ im_open }: Pick<Config, 'im_open'>, name: string) =>
  name !== '私信' || Number(im_open || 0) !== 0

type Settings = Pick<Config, 'im_open' | 'message_name' | 'message_logo'>

/** An entry without news keeps what it showed `before`. */
export function entriesOf(message: MessageSummary, settings: Settings, before?: Entries): Entries {
  const personal = interactions
    .filter(({ name }) => isOffered(settings, name))
    .map(({ name, target, file, line, told }): Entry => {
      // Matched by `target` and not by place, since the chat row can come or go between two calls
      // and would shift the rest.
      const last = before?.personal.find((entry) => entry.target === target)
      const now = told(message)
      // Ties the time to the text. If the last row said "Hi" at 10:00 and now only a time arrives,
      // both stay as they were. An empty text does count as news and replaces "Hi".
      const isNew = now.line !== undefined
      return {
        name,
        target,
        picture: picture(file),
        line: now.line ?? last?.line ?? line,
        time: (isNew && now.time) || last?.time || '',
        unread: Number(now.count ?? 0) > 0,
      }
    })

  // A `file` that begins with a slash or with a scheme such as `https:` is used as it stands; a
  // bare name is looked up among the static pictures. `isTitled` chooses between title and
  // content, and an empty choice gives the default line.
  const site = (name: string, file: string, target: string, newest: Newest = {}, isTitled = false) => ({
    name,
    target: `/user/message/${target}`,
    picture: file.startsWith('/') || /^\w+:/.test(file) ? file : picture(file),
    line: String((isTitled ? newest.title : newest.content) || '暂无消息'),
    time: String(newest.send_time ?? newest.create_time ?? ''),
    unread: Number(newest.is_read ?? 0) > 0,
  })
  const { message_new, message: system, notice, message_new_send } = message
  // The third of the site's rows takes its name and picture from these settings; the megaphone
  // steps in where no logo is set.
  const { message_name = '', message_logo } = settings
  const megaphone = 'megaphone-loud-24-filled.svg'
  const ofSite = [
    site('推送消息', 'mail.svg', 'push-message', message_new, true),
    site('系统通知', 'alert-24-filled.svg', 'sys-news', system),
    site(message_name, message_logo || megaphone, 'diy-message', notice, true),
    site('新动态', 'fluent_chat-24-regular.svg', 'new-dynamic', message_new_send),
  ]
  return { personal, site: ofSite }
}

/** The letter that welcomes a newcomer, unless they wrote it themselves or nobody can answer it. */
export function welcomeIn(
  { message_register: letter }: MessageSummary,
  { im_open, uid, hasChat }: Pick<Config, 'im_open'> & { uid?: number | string; hasChat: boolean },
) {
  // A letter needs a writer with a `uid`. An array in the place of the letter counts as none.
  if (!letter || Array.isArray(letter) || !letter.user?.uid) return undefined
  // `im_open` has to be the text "1" here. Ids are compared as texts, so 7 and "7" are the same
  // person.
  return hasChat && im_open === '1' && String(letter.user.uid) !== String(uid) ? letter : undefined
}
