import { onShow } from '@dcloudio/uni-app'
import { watch } from 'vue'
import { Pack, version } from '@/appConstants'
import { useStore } from '@/store'
import { useRunStore } from '@/store/run'
import { usePageShown } from './page-shown'

const messagesTab = 3
const icons = 'packageC/static/images/tabbar'
const has = (pack: Pack) => version.includes(pack)

/** The icon of each tab, which follows the feature packs of the build. */
function tabIcons() {
  if (has(Pack.mall) && has(Pack.columns)) return ['home', 'shopping', 'hat', 'chat', 'person']
  const second = has(Pack.grid) ? 'grid' : has(Pack.mall) ? 'shopping' : 'hat'
  return ['home', second, 'chat', 'person']
}

function showGrey() {
  uni.setTabBarStyle({ color: '#cfcfcf', selectedColor: '#7f7f7f' })
  tabIcons().forEach((icon, index) =>
    uni.setTabBarItem({
      index,
      iconPath: `${icons}/${icon}-grey.png`,
      selectedIconPath: `${icons}/${icon}-selected-grey.png`,
    }),
  )
}

/** What a tab screen owes the tab bar: only the one in front may change the bar. */
export function useTabBar() {
  const store = useStore()
  const run = useRunStore()
  const shown = usePageShown()

  function refresh() {
    if (run.redDot) uni.showTabBarRedDot({ index: messagesTab })
    else uni.hideTabBarRedDot({ index: messagesTab })
    if (store.filterGrayscale) showGrey()
  }
  onShow(() => {
    void Promise.resolve(uni.showTabBar({})).catch(() => undefined)
    store.updateBackPath()
    refresh()
  })
  watch(
    () => [run.redDot, store.filterGrayscale],
    () => shown.value && refresh(),
  )
}
