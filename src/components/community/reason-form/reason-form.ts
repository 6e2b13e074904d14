import { onLoad } from '@dcloudio/uni-app'
import { reactive } from 'vue'
import { clearUnsent, unsent } from '@/composables/unsent'
import { onLaunched } from '@/store/run'
import type { Id } from '@/types/common'
import type { Reason } from '@/types/moderation'
import type { User } from '@/types/user'
import { payload } from '@/util/envelope'
import { quoted } from '@/util/format'
import { getThreadInfo } from '@/util/http/posts'
import { getUserCardInfo } from '@/util/http/profile'
import type { Answer } from '@/util/transport'

const blank = () => ({ chosen: undefined as Id | undefined, remark: '' })

/** A reason for a deed, and what it is about, as the route tells it. `own` kinds follow those that the back-end lists. */
export function useReasonForm(
  deed: 'report' | 'deletion',
  askKinds: () => Promise<Answer<Reason[]>>,
  own: Reason[] = [],
) {
  const about = () => [deed, form.type, form.id || form.to_uid]
  const form = reactive({
    /** "forum" is a post */
    type: '',
    id: 0,
    to_uid: '' as Id,
    text: '',
    author: {} as Partial<User>,
    kinds: own,
    /** what has been chosen and written so far */
    written: blank(),
    accepted: () => clearUnsent(...about()),
  })

  async function loadAuthor() {
    if (Number(form.to_uid))
      form.author = payload(await getUserCardInfo({ uid: form.to_uid, type: 'need' })).user ?? {}
  }
  /** A link can name any post and quote another text: what is to be deleted speaks for itself once it is there. */
  async function loadPost() {
    const { user = {}, summary } = payload(await getThreadInfo(form.id)) ?? {}
    Object.assign(form, { author: user, text: quoted(summary) })
  }
  async function loadKinds() {
    const kinds = payload(await askKinds())
    if (Array.isArray(kinds)) form.kinds = [...kinds, ...own]
  }

  onLoad(
    async ({
      type = '',
      id,
      to_uid = '',
      text = '',
      nameless,
      name,
    }: Record<string, string | undefined> = {}) => {
      Object.assign(form, { type, id: parseInt(id ?? '') || 0, to_uid, text })
      // Who writes without a name is known only by what the opener calls them.
      if (nameless) form.author = { nickname: name || '匿名用户' }
      await onLaunched()
      form.written = unsent(blank, ...about())
      // Without a name, or without the listed kinds, a reason can still be sent.
      await Promise.allSettled([deed === 'deletion' ? loadPost() : nameless || loadAuthor(), loadKinds()])
    },
  )
  return form
}
export type ReasonFields = ReturnType<typeof useReasonForm>
