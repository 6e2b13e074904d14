import type { Id } from './common'

/** A message that slides in over the screen. */
export interface PopupMessage {
  id: Id
  title?: string
  content?: string
  /** key of the screen that it opens, and the id of what is shown there */
  route?: string
  link_id?: Id
  thread_id?: Id
}

/** The message centre's counters. */
export interface MessageSummary {
  follow_count?: number | string
  reply_count?: number | string
  support_count?: number | string
  im_count?: number | string
  message?: { is_read?: number | string }
  message_new?: { is_read?: number | string }
  message_new_send?: { is_read?: number | string }
  notice?: { is_read?: number | string }
}
