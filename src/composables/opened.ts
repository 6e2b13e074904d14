import { onLoad } from '@dcloudio/uni-app'
import { onLaunched } from '@/store/run'
import { useFirstLoad, type FirstLoad } from './first-load'

/** What a route says besides its path. */
type Query = Record<string, string | undefined>

/** What a screen was opened for: its record loads by the route's query, once the launch is over. */
export function useOpened<T>(load: (query: Query) => Promise<T>): FirstLoad<T> & { query: Query } {
  const opened: FirstLoad<T> & { query: Query } = Object.assign(
    useFirstLoad(async () => {
      await onLaunched()
      return load(opened.query)
    }),
    { query: {} },
  )
  onLoad((query = {}) => {
    opened.query = query
    void opened.run()
  })
  return opened
}
