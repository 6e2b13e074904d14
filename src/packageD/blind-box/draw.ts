import { onLoad } from '@dcloudio/uni-app'
import { useFirstLoad } from '@/composables/first-load'
import { onLaunched } from '@/store/run'
import { historyBack } from '@/util/navigation'

/** What belongs to the draw that the route names; without one the screen closes. */
export function useOpenedDraw<T>(load: (id: number) => Promise<T>) {
  let id = 0
  const opened = useFirstLoad(async () => {
    await onLaunched()
    return load(id)
  })
  onLoad((query) => {
    id = Number(query?.id)
    if (id > 0) void opened.run()
    else historyBack()
  })
  return opened
}
