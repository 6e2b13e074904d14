import type { Envelope } from '../../src/types/common'
import { account } from './account'
import { activities } from './activities'
import { columns } from './columns'
import { community } from './community'
import { cutTo } from './cut'
import { forums } from './forums'
import { home } from './home'
import { luck } from './luck'
import { mall } from './mall'
import { members } from './members'
import { messages } from './messages'
import { moderation } from './moderation'
import { money } from './money'
import { points } from './points'
import { posts } from './posts'
import { writing } from './writing'

/**
 * What each operation's answer holds: the app may rely on nothing else. Records stand in braces behind their names, "*"
 * is any key, and a name alone keeps what it holds. Whoever adds an answer names its fields here.
 */
export const fields: Record<string, string> = {
  ...account,
  ...activities,
  ...columns,
  ...community,
  ...forums,
  ...home,
  ...luck,
  ...mall,
  ...members,
  ...messages,
  ...moderation,
  ...money,
  ...points,
  ...posts,
  ...writing,
}

/** The school and the live rooms send their numbers as text. */
const inWords = /^columnapi\/|get_live_info$/

/** An answer as the back-end sends it: the named fields, and null for what a record lacks. */
export function spoken(path: string, envelope: Partial<Envelope>) {
  const named = fields[path]
  const isAccepted = envelope.msg !== 'error' && Number(envelope.code ?? 200) === 200
  const data = named === undefined || !isAccepted ? envelope.data : cutTo(envelope.data, named)
  const isInWords = inWords.test(path)
  return JSON.stringify({ ...envelope, data }, (_, value: unknown) =>
    value === undefined ? null : isInWords && typeof value === 'number' ? String(value) : value,
  )
}
