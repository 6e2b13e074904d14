import { useStore } from '@/store'
import type { Around } from './composition'
import { useForumSlot } from './forum-slot'
import type { Kind } from './kinds'

/** The forum, goods and columns of what is being written: the store holds them, since choosers change them there. */
export function useSurroundings({ type }: Kind) {
  const store = useStore()
  const { forum, choose } = useForumSlot(type)
  return {
    forum,
    choose,
    around: (): Around => ({
      forum: forum.value,
      goods: store.shareGoodsList,
      columns: store.shareGoodsListBook,
    }),
    attach({ goods, columns }: Pick<Around, 'goods' | 'columns'>) {
      store.updateShareGoodsList(goods)
      store.updateShareGoodsListBook(columns)
    },
    detach: store.clearShareGoodsList,
  }
}

export type Surroundings = ReturnType<typeof useSurroundings>
