import { forgetStored, readStored, writeStored } from '@/util/storage'
import type { RootState } from './state'

const day = 86400000
const most = 10

/** Each value is stored by itself: whoever opens a post needn't read, or write again, those before it. */
const keyOf = (name: string) => `pageCache/${name}` as const

/** What screens keep of themselves, so that they show it at once when opened again. */
export const pageCache = (state: RootState) => {
  const stored = () => {
    const entries = readStored('pageCache')
    // Earlier versions kept the values here.
    return Array.isArray(entries) ? entries.map(({ name, time }) => ({ name, time })) : []
  }
  const getPageCache = <T>(name: string) => readStored(keyOf(name)) as T | undefined

  return {
    getPageCache,

    /** Keeps a value under a name; with a key, as one field of the record kept there. */
    setPageCache({ name = '', key = '', value }: { name?: string; key?: string; value: unknown }) {
      writeStored(keyOf(name), key ? { ...getPageCache<object>(name), [key]: value } : value)

      const time = Date.now() + day
      const known = stored()
      const entries = known.some((entry) => entry.name === name)
        ? known.map((entry) => (entry.name === name ? { name, time } : entry))
        : [...known, { name, time }]
      const isKept = ({ name }: { name: string }) => state.whiteList.includes(name)
      const others = entries.filter((entry) => !isKept(entry))
      const [oldest] = others.length > most ? others.splice(0, 1) : []
      if (oldest) forgetStored(keyOf(oldest.name))
      writeStored('pageCache', [...entries.filter(isKept), ...others])
    },
  }
}
