import { onActivated, onDeactivated, onMounted, onUnmounted } from 'vue'

// On a phone a transparent screen shows the one below. A browser build takes that one out of the document.

// #ifdef H5
let scrolled = 0
let variables = ''
uni.addInterceptor('navigateTo', {
  invoke() {
    scrolled = scrollY
    variables = document.documentElement.style.cssText
  },
})
// #endif

interface Below {
  $page: { meta: { isNVue?: boolean } }
  $vm: { $el: HTMLElement }
}

/** For transparent screens: puts the screen below back behind this one, scrolled as it was. */
export function useScreenBelow() {
  // #ifdef H5
  const box = document.createElement('div')
  let top = 0
  const hide = () => box.remove()
  const show = () => {
    document.body.prepend(box)
    box.scrollTop = top
  }
  onMounted(() => {
    const below = [...getCurrentPages()].reverse()[1] as unknown as Below | undefined
    const page = below?.$vm.$el.closest('uni-page')
    if (!below || !page) return
    top = scrolled
    box.style.cssText = `${variables};position:fixed;inset:0;overflow:hidden;pointer-events:none;z-index:-1`
    if (below.$page.meta.isNVue)
      for (const attribute of ['nvue', 'nvue-dir-column']) box.setAttribute(attribute, '')
    box.append(page)
    show()
  })
  onActivated(show)
  onDeactivated(hide)
  onUnmounted(hide)
  // #endif
}
