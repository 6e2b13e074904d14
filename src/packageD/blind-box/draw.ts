import { onLoad } from '@dcloudio/uni-app'
import { useFirstLoad } from '@/composables/first-load'
import type { LuckyDraw } from '@/types/blind-box'
import { payload } from '@/util/envelope'
import { getInfo } from '@/util/http/blindBoxApi'
import { historyBack } from '@/util/navigation'

/** The draw that the route names; without one the screen closes. */
export function useOpenedDraw<T>(more: (draw: LuckyDraw) => Promise<T>) {
  let id = 0
  const opened = useFirstLoad(async () => more(payload(await getInfo(id))))
  onLoad((query) => {
    id = Number(query?.id)
    if (id > 0) void opened.run()
    else historyBack()
  })
  return opened
}
