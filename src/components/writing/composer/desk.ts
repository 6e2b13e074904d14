import { computed, type ComputedRef } from 'vue'
import { Pack, version } from '@/appConstants'
import { choosesDepartments } from '@/components/people/choosing/choice'
import { useStore } from '@/store/index'
import { useInitStore } from '@/store/init'
import type { PublishingRights } from '@/types/composer'
import { isOn } from '@/util/flag'
import type { Kind } from '@/util/composer-kinds'
import type { Desk } from './tools'

interface Given {
  rich: boolean
  /** goods can't be added */
  plain: boolean
  rights: PublishingRights
  maySpeak: boolean
}

/** What the writer of a kind can do to a text, by what the site has and the user may. */
export function useDesk(kind: Kind, given: () => Given): ComputedRef<Desk> {
  const store = useStore()
  const init = useInitStore()
  return computed(() => {
    const { rich, plain, rights, maySpeak } = given()
    const hasAll = kind.tools === 'all'
    const speaks = hasAll && !!kind.voice && maySpeak && init.getHaveEmpower('drapi_audio')
    return {
      article: !!kind.rich,
      rich,
      grid: !!kind.pictures,
      attaches: hasAll && isOn(store.userPower.upload_file) && isOn(rights.upload_file),
      mentions: hasAll && isOn(rights.at_friend),
      inDepartments: hasAll && choosesDepartments(),
      speaks: speaks && isOn(init.config.tencent_video_is_open),
      sells: !plain && version.includes(Pack.mall) && init.getHaveEmpower('drapi_share_goods'),
    }
  })
}
