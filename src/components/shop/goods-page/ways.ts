import { computed, ref } from 'vue'
import { useTask } from '@/composables/task'
import { judgeLoginRedirect } from '@/store/redirect'
import type { Id } from '@/types/common'
import { payload } from '@/util/envelope'
import { emitEvent } from '@/util/events'
import { favourGoods } from '@/util/http/shop'
import { routerTo } from '@/util/navigation'
import { passSecondTap } from '@/util/time'
import { msg } from '@/util/toast'
import type { BarAction } from './buy-bar.vue'

/** Ways that stand at the foot of more than one kind of goods. */
export const toMall: BarAction = {
  name: '首页',
  icon: 'fluent--home-24-filled',
  act: () => routerTo({ url: '/pages/mix-mall/index/index' }),
}

/** The way into the favourites, and out of them. */
export function useFavourite(goods: () => Id) {
  const isFavourite = ref(false)
  const task = useTask()
  const act = () =>
    judgeLoginRedirect() &&
    task.run(async () => {
      payload(await favourGoods(goods(), !isFavourite.value))
      isFavourite.value = !isFavourite.value
      emitEvent('favouritesChanged')
      msg(isFavourite.value ? '收藏成功' : '取消收藏')
      await passSecondTap()
    }, '')
  const way = computed((): BarAction => ({
    name: '收藏',
    icon: isFavourite.value ? 'fluent--star-24-filled' : 'fluent--star-24-regular',
    lit: isFavourite.value,
    act,
  }))
  return { isFavourite, way }
}
