import type { Webhook, WebhookDraft } from '@/types/message'

/** What is typed into a push's form; its targets are chosen elsewhere. */
export type PushForm = Omit<WebhookDraft, 'id' | 'fid' | 'channel'>

const address = '请输入webhook地址'
const key = '签名校验'

/** The group chats that have robots, with what each of them is known by. */
export const robots: { name: string; fields: { field: keyof PushForm; placeholder: string }[] }[] = [
  { name: '企业微信', fields: [{ field: 'wechat', placeholder: address }] },
  {
    name: '钉钉',
    fields: [
      { field: 'ding', placeholder: address },
      { field: 'ding_sign', placeholder: key },
    ],
  },
  {
    name: '飞书',
    fields: [
      { field: 'fly_book', placeholder: address },
      { field: 'fly_book_sign', placeholder: key },
    ],
  },
]

/** The form of a saved push, or of a new one. */
export const formOf = (push: Partial<Webhook> = {}): PushForm => ({
  name: push.name ?? '',
  wechat: push.wechat ?? '',
  wechat_sign: push.wechat_sign ?? '',
  ding: push.ding ?? '',
  ding_sign: push.ding_sign ?? '',
  fly_book: push.flying_book ?? '',
  fly_book_sign: push.flying_book_sign ?? '',
})
