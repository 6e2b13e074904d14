import { getPrePage } from '@/util/navigation'

/** A screen can be named by its file alone: it stands beside the one in front. */
const whole = (url: string) =>
  /^[\w-]+(\?|$)/.test(url) ? `/${getPrePage()?.route.replace(/[^/]+$/, url)}` : url

/**
 * Screens get the values of their query decoded. On phones the framework would encode those of every address that the
 * app opens once more, but leaves alone an address that is an object and whole. What the system opens doesn't come by
 * here.
 */
export function keepQueries() {
  // #ifdef APP-PLUS
  let last = Object('')
  const invoke = (going: { url: string }) => {
    const url = whole(going.url)
    // Two taps in a row are known by their address, which must be the same object then.
    if (String(last) !== url) last = Object(url)
    going.url = last
  }
  for (const going of ['navigateTo', 'redirectTo', 'reLaunch']) uni.addInterceptor(going, { invoke })
  // #endif
}
