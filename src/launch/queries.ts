/**
 * Screens get the values of their query decoded. On phones the framework would encode those of every address that the
 * app opens once more, but leaves alone an address that is an object. What the system opens doesn't come by here.
 */
export function keepQueries() {
  // #ifdef APP-PLUS
  let last = Object('')
  const invoke = (going: { url: string }) => {
    // Two taps in a row are known by their address, which must be the same object then.
    if (String(last) !== going.url) last = Object(going.url)
    going.url = last
  }
  for (const going of ['navigateTo', 'redirectTo', 'reLaunch']) uni.addInterceptor(going, { invoke })
  // #endif
}
