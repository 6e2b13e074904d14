/** Ids arrive as numbers or as texts. */
export type Id = number | string

/** How the back-end says yes and no. `isOn` reads it; where only the number 1 counts, compare strictly. */
export type Flag = 0 | 1 | '0' | '1' | '' | boolean | undefined

/** What every answer of the back-end looks like. */
export interface Envelope<T = unknown> {
  /** "ok" or "error"; on endpoints that answer with `code` also a text to show */
  msg: string
  /** the payload; after a refusal a `Refusal` or the text to show: ask `answerText` */
  data: T
  /** 200 or 400 on the endpoints that answer with it */
  code?: number | string
  info?: string
  /** on some lists: how many entries there are in all */
  count?: number | string
}

/** Which page of a list is asked for; endpoints call its length `row` or `limit`. */
export interface RowPage {
  page?: number
  row?: number
}
export interface LimitPage {
  page?: number
  limit?: number
}

export interface Refusal {
  info?: string
  need_login?: Flag
  /** 1 when the content audit refused a text because of `word` */
  is_ai?: Flag
  word?: string
  /** the forum that must be paid for before its post can be read */
  fid?: Id
  /** "no_password": the wallet has no payment password yet */
  error_code?: string
}
