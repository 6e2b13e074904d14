import { useStore } from '@/store'
import { persistFor } from '@/store/this-user'
import type { Id } from '@/types/common'
import { weiXinInvite } from '@/util/http/core'
import { openRoute, route } from '@/util/navigation'
import { writeStored } from '@/util/storage'
import { wait } from '@/util/time'
import { platform } from '@platform'

/** What a link that opens the app can bring along. */
interface LaunchArguments {
  /** a post to show */
  pid?: Id
  inviteCode?: string
}

function parse(text: string): LaunchArguments {
  try {
    const value: unknown = JSON.parse(text)
    return value && typeof value === 'object' ? value : {}
  } catch {
    return {}
  }
}

/** Keeps the code of whoever has invited the user; the back-end hears of it once somebody signs up, or at once. */
export function keepInvitation(invite_code: string) {
  writeStored('invite_code', invite_code)
  const store = useStore()
  if (store.hasLogin) void persistFor(store, () => weiXinInvite({ type: 1, invite_code }))
}

/** Acts on what the app was opened with, once. */
export const followLaunchArguments = () => follow(parse(platform.takeLaunchArguments()))

/** Acts on links that the app is installed or opened through, from now on. */
export const followArrivals = () =>
  platform.onArrival(({ id, h5guide, inviteCode }) =>
    follow({ pid: h5guide === '1' ? id : undefined, inviteCode }),
  )

async function follow({ pid, inviteCode }: LaunchArguments) {
  if (inviteCode) keepInvitation(inviteCode)
  if (!pid) return
  const { setIsJumpPost } = useStore()
  setIsJumpPost(true)
  await wait(1000)
  await openRoute('/pages/index/index')
  await openRoute(route('/packageA/post-page/post-page', { id: pid }))
  setIsJumpPost(false)
}
