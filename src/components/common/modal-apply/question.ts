import type { Id } from '@/types/common'

/** A ready reason. */
export interface ReasonOption {
  id: Id
  name: string
}

/** What a dialog asks a reason for. */
export interface Question {
  title: string
  placeholder?: string
  /** what the reason is about: a text that wasn't sent waits for the same thing */
  about?: Id
  /** characters that fit into the text */
  maxlength?: number
  /** one of them is always chosen */
  options?: ReasonOption[]
  cancel?: string
  confirm?: string
  /** The dialog closes once this is done. It stays as it is after a refusal, a lost connection, or `false`. */
  send: (reason: string, option?: ReasonOption) => Promise<unknown>
  /** the user gave up */
  declined?: () => void
}
