import { onShow } from '@dcloudio/uni-app'
import { watch } from 'vue'
import { Pack, version } from '@/appConstants'
import { useStore } from '@/store'
import { useRunStore } from '@/store/run'
import { usePageShown } from './page-shown'

const messagesTab = 3
const icons = '/packageC/static/images/tabbar'
const has = (pack: Pack) => version.includes(pack)

/** The icon of each tab, which follows the feature packs of the build. */
function tabIcons() {
  if (has(Pack.mall) && has(Pack.columns)) return ['home', 'shopping', 'hat', 'chat', 'person']
  const second = has(Pack.grid) ? 'grid' : has(Pack.mall) ? 'shopping' : 'hat'
  return ['home', second, 'chat', 'person']
}

/** Another screen may have opened just now: the bar changes when this one is back. */
const fail = () => {}

function showGrey() {
  uni.setTabBarStyle({ color: '#cfcfcf', selectedColor: '#7f7f7f', fail })
  tabIcons().forEach((icon, index) =>
    uni.setTabBarItem({
      index,
      iconPath: `${icons}/${icon}-grey.png`,
      selectedIconPath: `${icons}/${icon}-selected-grey.png`,
      fail,
    }),
  )
}

/** What a tab screen owes the tab bar: only the one in front may change the bar. */
export function useTabBar() {
  const store = useStore()
  const run = useRunStore()
  const shown = usePageShown()

  function refresh() {
    if (!shown.value) return
    uni.showTabBar({ fail })
    if (run.redDot) uni.showTabBarRedDot({ index: messagesTab, fail })
    else uni.hideTabBarRedDot({ index: messagesTab, fail })
    if (store.filterGrayscale) showGrey()
  }
  onShow(() => {
    store.updateBackPath()
    refresh()
  })
  watch(() => [run.redDot, store.filterGrayscale], refresh)
}
