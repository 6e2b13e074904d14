import type { Envelope } from '../src/types/common'
import type { Member } from './content/members'
import type { World } from './world'

/** What a handler knows of a request. */
export interface Ask {
  world: World
  /** who asks; undefined for a visitor */
  viewer?: Member
  text(field: string): string
  number(field: string, absent?: number): number
  /** all that was sent, for what is neither */
  sent: Record<string, unknown>
  record(field: string): Record<string, string>
  /** the part of a path behind a "*" */
  rest: string
  header(name: string): string | undefined
  /** writes to the terminal */
  log(text: string): void
}

/** Apple's phones hold tokens of their own, and pay Apple's prices. */
export const onIphone = ({ header }: Pick<Ask, 'header'>) => /iPhone|iPad/.test(header('user-agent') ?? '')

/** A whole envelope, for answers that carry more than a payload. */
export class Reply {
  constructor(readonly envelope: Partial<Envelope> & Record<string, unknown>) {}
}

/** A refusal of the endpoints whose payload is the text to show. */
export const decline = (text: string) => new Reply({ code: 400, msg: 'error', data: text })

export const refuse = (info: string, more: object = {}) =>
  new Reply({ code: 400, msg: 'error', data: { info, ...more } })

export const needLogin = () => refuse('请先登录', { need_login: 1 })

/** Answers only signed-in users. */
export const signedIn =
  (answer: (ask: Ask & { viewer: Member }) => unknown) =>
  (ask: Ask): unknown =>
    ask.viewer ? answer({ ...ask, viewer: ask.viewer }) : needLogin()

/** A path family's answers, by path in lower case without a leading slash; a trailing "*" takes any end. */
export type Answers = Record<string, (ask: Ask) => unknown>

export const flag = (holds: unknown): 0 | 1 => (holds ? 1 : 0)

/** A file's address as some answers have it: below the back-end's own. */
export const pathOf = (address = '') => address.replace(/^\/api\//, '')

/** One page of a list. */
export const pageOf = <T>(list: T[], ask: Ask, rows = ask.number('row', 10)) => {
  const page = Math.max(1, ask.number('page', 1))
  return list.slice((page - 1) * rows, page * rows)
}
