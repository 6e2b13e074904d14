import { reactive, watch } from 'vue'
import type { Inviter } from '@/types/account'
import { answerText } from '@/util/envelope'
import { getInviteCodeUser } from '@/util/http/invitations'
import { readStored } from '@/util/storage'
import { msg } from '@/util/toast'

export const inviteCodeLength = 7

/** An invitation code, filled in where the app was opened by an invitation, and whose it is. */
export function useInviteCode() {
  const invite = reactive({
    text: readStored('invite_code') ?? '',
    /** who invites; nobody until the code is known to be right */
    inviter: undefined as Inviter | undefined,
  })

  /** Asks whose code it is, by itself as soon as the code is whole. */
  async function look() {
    const { text } = invite
    invite.inviter = undefined
    if (text.length !== inviteCodeLength) return
    try {
      const answer = (await getInviteCodeUser(text)).data
      if (text !== invite.text) return // typed on meanwhile
      if (typeof answer.data === 'object' && answer.data?.nickname) invite.inviter = answer.data
      else msg(answerText(answer))
    } catch {
      if (text === invite.text) msg('网络繁忙，请稍候重试')
    }
  }
  watch(() => invite.text, look, { immediate: true })

  return Object.assign(invite, { look })
}
