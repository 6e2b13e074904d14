import { computed, onScopeDispose, reactive } from 'vue'
import type { Contact } from '@/types/account'
import { isRefused } from '@/util/envelope'
import { occasionOf, type OccasionName } from '@/util/http/codes'
import { toldPlainly } from '@/util/sign-in-words'
import { msg } from '@/util/toast'
import { useTask } from './task'

/** Sends codes by SMS or e-mail, and counts until the next may be asked for. */
export function useCode(name: OccasionName) {
  const occasion = occasionOf(name)
  const task = useTask()
  const rest = occasion.again ?? '获取验证码'
  const code = reactive({
    counting: false,
    left: 0,
    /** what the control says */
    label: rest,
    /** a request is under way */
    sending: computed(() => task.busy),
  })

  // Counted by the clock: the phone stops timers while the app is in the background.
  let end = 0
  let timer: ReturnType<typeof setTimeout>
  function tick() {
    const remaining = end - Date.now()
    code.counting = remaining > 0
    code.left = code.counting ? Math.ceil(remaining / 1000) - (occasion.fullMinute ? 0 : 1) : 0
    code.label = code.counting ? occasion.waiting(code.left) : rest
    clearTimeout(timer)
    if (code.counting) timer = setTimeout(tick, remaining % 1000 || 1000)
  }
  function count(milliseconds = 60_000) {
    end = Date.now() + milliseconds
    tick()
  }
  onScopeDispose(() => clearTimeout(timer))

  /** Resolves with whether a code is on its way. A tap while it counts does nothing. */
  async function send(to: Contact, inviteCode?: string): Promise<boolean> {
    let sent = false
    const ask = occasion[to.kind]
    if (code.counting || !ask) return false
    await task.run(async () => {
      if (occasion.countsAtOnce) count()
      try {
        const answer = (await ask(to, inviteCode)).data
        sent = !isRefused(answer)
        msg((sent ? occasion.sent : undefined) ?? toldPlainly(answer))
        if (!occasion.countsAtOnce && (sent || occasion.countsRefused === to.kind)) count()
      } catch (failure) {
        count(0) // nothing was sent: the next try need not wait
        throw failure
      }
    })
    return sent
  }

  return Object.assign(code, { send, count })
}
