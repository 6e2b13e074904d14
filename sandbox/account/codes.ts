import type { Ask } from '../answer'
import { decrypt } from '../cipher'
import { now } from '../community/clock'
import type { World } from '../world'

const minute = 60_000

/** What the app enciphered in a field; nothing where it can't be read. */
export function secretIn({ text }: Pick<Ask, 'text'>, field: string) {
  try {
    return text(field) && decrypt(text(field))
  } catch {
    return ''
  }
}

/** The phone or address that a request is about. */
export const contactIn = (ask: Pick<Ask, 'text'>, field = 'phone') => secretIn(ask, field).replace(/\s/g, '')

/** "Sends" a code: it shows in the terminal, in the answer, and in the outbox that tests read. */
export function sendCode({ world, log }: Ask, to: string) {
  const code = String(Math.floor(Math.random() * 1e6)).padStart(6, '0')
  world.outbox.push({ to, code, time: now(world), wrong: 0 })
  log(`sandbox: 验证码 ${code} → ${to}`)
  return `验证码已发送：${code}`
}

/** What is wrong with a code, if anything. A right one proves the contact for the next ten minutes. */
export function faultOf(world: World, to: string, code: string) {
  const sent = world.outbox.filter((message) => message.to === to).pop()
  if (!sent) return '请先获取验证码'
  if (now(world) - sent.time > 5 * minute) return '验证码已过期，请重新获取'
  if (sent.wrong >= 5) return '错误次数过多，请重新获取验证码'
  if (sent.code !== code) {
    sent.wrong++
    return '验证码错误'
  }
  world.proofs.set(to, now(world))
}

/** Whether somebody has shown that a contact is theirs, with this request or a little earlier. */
export const isProven = (world: World, to: string, code: string) =>
  now(world) - (world.proofs.get(to) ?? 0) < 10 * minute || (!!code && !faultOf(world, to, code))
