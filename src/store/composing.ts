import type { AttachedGoods, ForumChoice, Reward } from '@/types/composer'
import { getForumSelectList } from '@/util/http/core'
import { getPrePage, publishBackPath } from '@/util/navigation'
import { msg } from '@/util/toast'
import { givenFields } from '@/util/transport'
import { useInitStore } from './init'
import { inHand } from './run'
import { blank, type RootState } from './state'

/** What choosers and composers hand to one another. What a caller leaves out becomes blank. */
export const composing = (state: RootState) => {
  const setGoods = (list: 'goods' | 'columns') => (goods: AttachedGoods | AttachedGoods[]) => {
    const written = inHand()?.written
    if (!written) return
    if (Array.isArray(goods)) return void (written[list] = goods)
    const others = written[list].filter(({ id }) => String(id) !== String(goods.id))
    const { weibo_store_limit, forum_product_limit } = useInitStore().config
    const limit = Number(goods.postType === 7 ? weibo_store_limit : forum_product_limit)
    if (others.length < written[list].length) written[list] = others
    else if (others.length + 1 > limit) msg(`最多添加${limit}个商品~`)
    else written[list].push(goods)
  }

  return {
    updateSelectedForum(choice: Partial<ForumChoice> = {}) {
      state.selectedForum = { ...blank.forum(), ...givenFields(choice) }
    },
    updateMoveForum(choice: Partial<RootState['moveForum']> = {}) {
      state.moveForum = { ...blank.moveForum(), ...givenFields(choice) }
    },
    updateSelectedReward(reward: Partial<Reward> = {}) {
      const written = inHand()?.written
      if (written) written.bounty = { ...blank.reward(), ...givenFields(reward) }
    },
    updateSchool(school: Partial<RootState['schoolAdd']> = {}) {
      state.schoolAdd = { ...blank.list(), ...givenFields(school) }
    },
    updateUnit(unit: Partial<RootState['unitAdd']> = {}) {
      state.unitAdd = { ...blank.list(), ...givenFields(unit) }
    },

    /** A list replaces what the post carries; a single item is added, or taken out again. */
    updateShareGoodsList: setGoods('goods'),
    updateShareGoodsListBook: setGoods('columns'),

    /** Closing the open list of drafts is a pulse: the flag falls back by itself. */
    setDraftStatus(close: boolean) {
      state.closeDraft = close
      if (close) setTimeout(() => (state.closeDraft = false), 100)
    },

    /** Remembers the screen from which the user starts to publish. */
    updateBackPath({ preNum = 0, query = '' } = {}) {
      publishBackPath((getPrePage(preNum)?.route ?? '') + query)
    },

    async getAllSectionList() {
      try {
        const { msg, data } = (await getForumSelectList()).data
        if (msg === 'ok') state.sectionList = data.list
      } catch {
        msg('网络繁忙，请稍候重试')
      }
    },
  }
}
