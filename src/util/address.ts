import { configBaseUrl } from '@/appConstants'

/** The back-end also sends addresses of files that begin below its own. */
export const wholeAddress = (address = '') =>
  !address || /^\w+:\/\//.test(address) || address.startsWith(configBaseUrl)
    ? address
    : configBaseUrl + address.replace(/^\//, '')
