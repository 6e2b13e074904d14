import type { Link } from '@/types/ad'
import { openRoute, queryOf, route } from './navigation'
import { msg } from './toast'

/** Whether an address from outside leads to a page of the web; others could run code. */
export const isWebAddress = (url: string) => /^https?:\/\//i.test(url)

/** Links into a WeChat mini program open nothing here; says so. */
export function isForMiniProgram({ url = '' }: Link): boolean {
  const { wxid, path } = queryOf(url)
  if (wxid || path) msg('请在微信小程序中打开')
  return !!(wxid || path)
}

/**
 * Opens where a server's link leads: a screen, a tab or, for a web address, the screen for outside pages.
 * False when there was nothing to open.
 */
export async function openLink({ url, target }: Link = {}): Promise<boolean> {
  if (!url || isForMiniProgram({ url })) return false
  if (!isWebAddress(url)) return openRoute(url)
  return target !== 'blank' && openRoute(route('/packageB/publish/outer-link', { url }))
}
