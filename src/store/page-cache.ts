import { read, write } from '@/util/storage'
import type { RootState } from './state'

const day = 86400000
const most = 10

/** What screens keep of themselves, so that they show it at once when opened again. */
export const pageCache = (state: RootState) => {
  const stored = () => {
    const entries = read('pageCache')
    return Array.isArray(entries) ? entries : []
  }

  return {
    getPageCache: <T>(name: string) => stored().find((entry) => entry.name === name)?.value as T | undefined,

    /** Keeps a value under a name; with a key, as one field of the record kept there. */
    setPageCache({ name = '', key = '', value }: { name?: string; key?: string; value: unknown }) {
      const entries = stored()
      let entry = entries.find((known) => known.name === name)
      if (!entry) entries.push((entry = { name, value: {}, time: 0 }))
      entry.value = key ? { ...(entry.value as object), [key]: value } : value
      entry.time = Date.now() + day

      const isKept = ({ name }: { name: string }) => state.whiteList.includes(name)
      const others = entries.filter((entry) => !isKept(entry))
      write('pageCache', [...entries.filter(isKept), ...others.slice(others.length > most ? 1 : 0)])
    },
  }
}
