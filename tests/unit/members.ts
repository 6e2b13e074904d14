import { createSandbox } from '../../sandbox'
import type { Envelope } from '@/types/common'

/** A sandbox without a server, and a way to ask it. */
export function openSandbox() {
  const { fetch, world } = createSandbox({ log: () => {} })

  const send = async (path: string, data: object, headers = {}) => {
    const body = JSON.stringify(data)
    const request = new Request(`http://sandbox/${path}`, {
      method: 'POST',
      body,
      headers: { 'Content-Type': 'application/json', ...headers },
    })
    return (await fetch(request)).json()
  }

  /** Asks the back-end as the member with a phone number, or as a visitor. */
  async function as(phone = '') {
    const { token = '' } = phone ? await send('sandbox/sign-in', { phone }) : {}
    return <T>(path: string, data: object = {}): Promise<Envelope<T>> =>
      send(`api/${path}`, data, { 'Access-Token': token })
  }
  return { as, send, world }
}
