import type { Envelope, Refusal } from '@/types/common'

/** Endpoints say how it went by `code`, by `msg`, or by both. */
export const isRefused = ({ msg, code }: Partial<Envelope>) => msg === 'error' || Number(code) === 400

/** What a refusal says besides its text. */
export const refusal = ({ data }: Partial<Envelope>): Refusal =>
  data && typeof data === 'object' ? (data as Refusal) : {}

/** The text that an answer wants shown, wherever the endpoint puts it. */
export function told(envelope: Partial<Envelope>): string {
  const { data, info, msg } = envelope
  if (typeof data === 'string' && data) return data
  return refusal(envelope).info || info || (msg && !['ok', 'error'].includes(msg) ? msg : '')
}
