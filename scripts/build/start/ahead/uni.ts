import { callName, type Call } from '@/util/transport'

/** By whom the system is known to the framework. */
const systems = {
  ios: /iphone|ipad|ipod/i,
  android: /android/i,
  windows: /windows nt/i,
  mac: /mac/i,
  linux: /linux|x11/i,
}
function platform() {
  const name = Object.entries(systems).find(([, known]) => known.test(navigator.userAgent))?.[0]
  // Tablets say that they are computers.
  return name === 'mac' && navigator.maxTouchPoints ? 'ios' : name
}

interface Listeners {
  success(answer: object): void
  fail(failure: unknown): void
}
function parsed(text: string): unknown {
  try {
    return JSON.parse(text)
  } catch {
    return text
  }
}

const asked = (globalThis.askedAhead = new Map<string, () => Promise<object>>())
/** The framework waits for an answer just as long. */
const patience = new AbortController()
setTimeout(() => patience.abort(), 100_000)

/** As much of the framework as it takes to ask, with the same storage. */
export const uni = {
  getDeviceInfo: () => ({ platform: platform() }),
  $emit() {},

  getStorageSync(key: string): unknown {
    const text = localStorage.getItem(key) ?? ''
    const { type, data } = Object(parsed(text))
    return data !== undefined && typeof data === type ? data : text
  },
  setStorageSync: (key: string, data: unknown) =>
    localStorage.setItem(key, typeof data === 'string' ? data : JSON.stringify({ type: typeof data, data })),
  removeStorageSync: (key: string) => localStorage.removeItem(key),
  getStorageInfoSync: () => ({ keys: Object.keys(localStorage) }),

  request({ success, fail, ...call }: Call & Listeners) {
    const { url, method, data, header: headers } = call
    const body = method === 'GET' ? undefined : JSON.stringify(data)
    const sent = fetch(url, { method, headers, body, signal: patience.signal }).then(async (response) => ({
      statusCode: response.status,
      text: await response.text(),
    }))
    // Whoever hears it makes something else of it.
    const answer = () => sent.then(({ statusCode, text }) => ({ statusCode, header: {}, data: parsed(text) }))
    asked.set(callName(call), answer)
    answer().then(success, fail)
  },
}
