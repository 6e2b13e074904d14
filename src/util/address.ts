/** In a browser the back-end can name addresses without a host; outside the page's own text they need one. */
export function wholeAddress(address: string) {
  // #ifdef H5
  if (/^\/(?!\/)/.test(address)) return location.origin + address
  // #endif
  return address
}
