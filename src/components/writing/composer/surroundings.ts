import { useStore } from '@/store/index'
import type { Around } from './composition'
import { useForumSlot } from '@/composables/forum-slot'
import type { Kind } from '@/util/composer-kinds'

/**
 * What stands around a text: its forum, goods, columns and, for a question, the bounty. The store holds them, since
 * their choosers change them there.
 */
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
      bounty: store.selectedReward,
    }),
    attach({ goods, columns, bounty }: Omit<Around, 'forum'>) {
      store.updateShareGoodsList(goods)
      store.updateShareGoodsListBook(columns)
      store.updateSelectedReward(bounty)
    },
    detach() {
      store.clearShareGoodsList()
      store.updateSelectedReward()
    },
  }
}

export type Surroundings = ReturnType<typeof useSurroundings>
