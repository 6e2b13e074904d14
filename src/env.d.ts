import type { DefineComponent } from 'vue'

type On = (event: UniHelper.TouchEvent) => void

declare module 'vue' {
  interface ComponentCustomProps {
    id?: string
    /** "refresher": the part of a scroll view that stands above it when it is pulled */
    slot?: string
    modelValue?: unknown
    // eslint-disable-next-line @typescript-eslint/no-explicit-any -- each control hands over a value of its own type
    'onUpdate:modelValue'?: (value: any) => void
    onClick?: On
    onTap?: On
    onLongpress?: On
    onTouchstart?: On
    onTouchmove?: On
    onTouchend?: On
    onTouchcancel?: On
    /** of boxes in the lists of native screens: they came into view */
    onAppear?: () => void
  }
  interface GlobalComponents {
    /** the package's own type knows no lists of records */
    picker: DefineComponent<{
      mode?: 'selector'
      range?: unknown[]
      rangeKey?: string
      value?: number
      disabled?: boolean
      onChange?: (event: { detail: { value: number | string } }) => void
    }>
    list: DefineComponent<{
      loadmoreoffset?: number
      showScrollbar?: boolean
      /** a swipe ends on a whole cell */
      pagingEnabled?: boolean
      onLoadmore?: () => void
      onScroll?: (event: { contentOffset: { y: number }; isDragging?: boolean }) => void
    }>
    refresh: DefineComponent<{
      display?: 'show' | 'hide'
      onRefresh?: () => void
      /** how far it is pulled, and how high it is */
      onPullingdown?: (event: { pullingDistance: number; viewHeight: number }) => void
    }>
    cell: DefineComponent<object>
    picker: DefineComponent<{
      range?: string[]
      value?: number
      onChange?: (event: { detail: { value: number | string } }) => void
    }>
    /** the browser's own picture */
    img: DefineComponent<{ src?: string; draggable?: string; onLoad?: () => void; onError?: () => void }>
  }
}

declare global {
  interface Uni {
    /** the package's own type knows no way to take back one of several */
    removeInterceptor(name: string, hooks: UniNamespace.InterceptorOptions): void
  }
  interface ImportMetaEnv {
    readonly VITE_BASE_URL: string
    readonly VITE_DEPLOY_ADDRESS: string
    readonly VITE_PLATFORM_TOKEN: string
    readonly VITE_AES_KEY: string
    readonly VITE_AES_IV: string
    readonly VITE_ONE_TAP_URL: string
    readonly VITE_CHAT_TOKEN: string
    readonly VITE_FILING_REGISTER: string
    readonly VITE_TENCENT_STORAGE: string
    readonly VITE_ALIYUN_STORAGE: string
  }
}
