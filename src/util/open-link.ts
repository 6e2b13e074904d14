import type { Link } from '@/types/ad'
import { cutStart } from './format'
import { noScreen, openRoute, queryOf, route } from './navigation'
import { msg } from './toast'

/** Whether an address from outside leads to a page of the web; others could run code. */
export const isWebAddress = (url: string) => /^https?:\/\//i.test(url)

/** An address that people wrote without its "https://" gets it; nothing is left of one of another kind. */
export function webAddress(url: string) {
  if (isWebAddress(url)) return url
  const isOfAnotherKind = /^[a-z][a-z\d+.-]*:(?!\d)/i.test(url)
  return url && !isOfAnotherKind ? `https://${url.replace(/^\/+/, '')}` : ''
}

/** The host of a web address, also of one written without "https://"; nothing for other schemes. */
export function hostOf(address: string) {
  // Behind a scheme browsers pass over any number of slashes.
  const [, scheme, authority] = /^(?:([a-z][a-z\d+.-]*):[/\\]*|\/\/)?([^/?#\\]*)/i.exec(address) ?? []
  if (scheme && !/^https?$/i.test(scheme)) return undefined
  return authority.split('@').reverse()[0].toLowerCase()
}

/**
 * Whose page it is, for a title: of a long host the end tells, which a bar would cut off. Letters of other scripts may
 * only look like those of a known host, or like the slash behind it.
 */
export function ownerOf(address: string) {
  const host = (hostOf(address) ?? '').replace(/:\d*$/, '')
  return cutStart(host.replace(/[^\w.:[\]\u4e00-\u9fff-]/g, '_'), 16)
}

/** Links into a WeChat mini program open nothing here; says so. */
export function isForMiniProgram({ url = '' }: Link): boolean {
  const { wxid, path } = queryOf(url)
  if (wxid || path) msg('请在微信小程序中打开')
  return !!(wxid || path)
}

/** A path of this app; "//" begins an address. */
export const isPath = (url: string) => /^\/(?!\/)/.test(url)

/**
 * Opens where a server's link leads: a screen, a tab or, for anything else, the screen for outside pages. False
 * when nothing opened.
 */
export async function openLink({ url, target }: Link = {}): Promise<boolean> {
  if (!url || isForMiniProgram({ url })) return false
  if (!isWebAddress(url) && (await openRoute(url))) return true
  if (isPath(url)) {
    msg(noScreen)
    return false
  }
  return target !== 'blank' && openRoute(route('/packageB/publish/outer-link', { url }))
}
