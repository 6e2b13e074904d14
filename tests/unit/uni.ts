import { vi } from 'vitest'
import type { Envelope } from '@/types/common'

interface Sent {
  url: string
  method: string
  data: Record<string, unknown>
  header: Record<string, string>
}

/** A phone whose storage is a map, before a back-end that gives every request the same answer. */
export function fakePhone() {
  const phone = {
    storage: new Map<string, unknown>(),
    sent: [] as Sent[],
    answer: { msg: 'ok', data: {} } as Envelope,
  }
  const { storage, sent } = phone
  vi.stubGlobal('uni', {
    getStorageSync: (key: string) => (storage.has(key) ? storage.get(key) : ''),
    setStorageSync: (key: string, value: unknown) => void storage.set(key, structuredClone(value)),
    removeStorageSync: (key: string) => void storage.delete(key),
    getStorageInfoSync: () => ({ keys: [...storage.keys()] }),
    getSystemInfoSync: () => ({ platform: 'android' }),
    showToast: () => undefined,
    request({ success, ...request }: Sent & { success: (answer: object) => void }) {
      sent.push(request)
      success({ statusCode: 200, header: {}, data: phone.answer })
    },
  })
  return phone
}
