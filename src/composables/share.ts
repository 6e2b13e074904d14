import { configDeployAddress } from '@/appConstants'
import type { ShareCard } from '@/platform/types'
import { useStore } from '@/store'
import { useInitStore } from '@/store/init'
import { postShareCount } from '@/util/http/system'
import { getPrePage, route } from '@/util/navigation'
import { msg } from '@/util/toast'
import { platform } from '@platform'

/** Codes of the choices in a share sheet. */
export enum ShareType {
  chat = 1,
  moments = 2,
  link = 5,
  report = 6,
  block = 7,
  poster = 10,
}

/**
 * Does what somebody chose in a share sheet, as far as it is sharing, and says how it went. Resolves with
 * whether the page has reached WeChat.
 */
export async function shareBy(type: ShareType, page: ShareCard): Promise<boolean> {
  try {
    if (type === ShareType.link) {
      await uni.setClipboardData({ data: page.link, showToast: false })
      msg('复制链接成功')
    } else if (type === ShareType.chat || type === ShareType.moments) {
      const { share_picture: spare } = useInitStore().config
      const done = await platform.share(type === ShareType.chat ? 'chat' : 'moments', { ...page, spare })
      msg(done === 'copied' ? '链接已复制，可粘贴到微信中分享' : '分享成功')
      return done === 'shared'
    }
  } catch {
    msg('分享失败')
  }
  return false
}

/**
 * Shares the screen in front, opened with that query. What is sent carries the user's invitation, a copied link
 * doesn't. Unless told otherwise, the back-end counts what reached WeChat.
 */
export async function shareScreen(
  type: ShareType,
  { query, counts = true, ...card }: Omit<ShareCard, 'link'> & { query: object; counts?: boolean },
) {
  const { shareCode, platform: system } = useStore()
  const code = type === ShareType.link ? undefined : shareCode
  const link = configDeployAddress + route(getPrePage()?.route ?? '', { ...query, code })
  if ((await shareBy(type, { ...card, link })) && counts)
    void postShareCount({ platform: system }).catch(() => undefined)
}
