import type { SentPost } from '@/types/composer'

/** What a post is sent with, in this order; a value stands in for what the caller leaves out. */
export const postFields: { [Field in keyof Required<SentPost>]: SentPost[Field] } = {
  fid: undefined,
  class_id: undefined,
  type: undefined,
  title: undefined,
  content: undefined,
  artificial: undefined,
  image: '',
  from: '',
  id: 0,
  product_id: 0,
  video_time: undefined,
  video_id: '',
  video_cover: '',
  video_url: '',
  uid: undefined,
  is_weibo: undefined,
  audio_id: '',
  audio_url: '',
  audio_time: undefined,
  oid: '0',
  topic: undefined,
  column_id: 0,
  cover: '',
  is_attention_at: 0,
  at_attention_user: '',
  send_message: undefined,
  send_user: undefined,
  send_department: undefined,
  is_see: undefined,
  see_user: undefined,
  see_department: undefined,
  draft: undefined,
  draft_id: undefined,
  is_at: undefined,
  at_user: undefined,
  at_department: undefined,
  is_nameless: undefined,
  look_jurisdiction: undefined,
  is_close_comment: undefined,
  is_support_reply_nameless: undefined,
  file_data: undefined,
  is_anonymity: undefined,
  content_pay: undefined,
  content_rate: undefined,
  file_pay: undefined,
  picture_pay: undefined,
  pay_type: undefined,
  pay_amount: undefined,
  reward_open: undefined,
  cover_mode: undefined,
}

/** Exactly the fields of a table: the caller's values, and the table's where the caller gives none. */
export const fill = <Fields extends object>(fields: Fields, given: Partial<Fields>): Partial<Fields> => {
  const filled = { ...fields }
  for (const field of Object.keys(fields) as (keyof Fields)[]) {
    const value = given[field]
    if (value !== undefined) filled[field] = value
  }
  return filled
}
