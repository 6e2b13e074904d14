import { findUnsent } from '@/composables/unsent'
import type { Id } from '@/types/common'
import type { Webhook, WebhookDraft } from '@/types/message'

/** A channel or a forum whose news are pushed. */
export interface Target {
  id: Id
  title: string
}
export type TargetKind = 'channels' | 'forums'

type Typed = Omit<WebhookDraft, 'id' | 'fid' | 'channel'>
/** What is typed into a push's form, and what is chosen on the screens above it. */
export type PushForm = Typed & Record<TargetKind, Target[]>

const address = '请输入webhook地址'
const key = '签名校验'

/** The group chats that have robots, with what each of them is known by. */
export const robots: { name: string; fields: { field: keyof Typed; placeholder: string }[] }[] = [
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

const targetsOf = (chosen: { id: Id; name: string }[] = []) =>
  chosen.map(({ id, name }) => ({ id: Number(id), title: name }))

/** The form of a saved push, or of a new one. */
export const formOf = (push: Partial<Webhook> = {}): PushForm => ({
  name: push.name ?? '',
  wechat: push.wechat ?? '',
  wechat_sign: push.wechat_sign ?? '',
  ding: push.ding ?? '',
  ding_sign: push.ding_sign ?? '',
  fly_book: push.flying_book ?? '',
  fly_book_sign: push.flying_book_sign ?? '',
  channels: targetsOf(push.channel_name),
  forums: targetsOf(push.forum_name),
})

/** The name under which it waits: that of the saved push, if it is one. */
export const about = (id: Id = ''): ['push', Id] => ['push', id]
/** The form that has opened a screen above it. */
export const openForm = (id?: Id) => findUnsent<PushForm>(...about(id)) ?? formOf()

/** With one more of them, or without it. */
export function toggled(targets: Target[], target: Target) {
  const others = targets.filter(({ id }) => String(id) !== String(target.id))
  return others.length < targets.length ? others : [...targets, target]
}
