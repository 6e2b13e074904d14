import type { Platform } from '../types'

/**
 * The place of a vendor's plugin for install attribution. The app comes without one; a package that holds one starts
 * it here, once `plus.runtime.isAgreePrivacy()`, and hands on what its events say about the link.
 */
export const onArrival: Platform['onArrival'] = () => undefined
