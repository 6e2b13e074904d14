import { provide, reactive } from 'vue'
import { configDeployAddress } from '@/appConstants'
import { useInitStore } from '@/store/init'
import { queryOf, route, routerTo } from '@/util/navigation'
import { msg } from '@/util/toast'
import { platform } from '@platform'

const postPage = 'packageA/post-page/post-page'

/** The host of a web address, also of one written without "https://"; nothing for other schemes. */
function hostOf(address: string) {
  const [, scheme, authority] = /^(?:([a-z][a-z\d+.-]*):)?(?:\/\/)?([^/?#\\]*)/i.exec(address) ?? []
  if (scheme && !/^https?$/i.test(scheme)) return undefined
  return authority.split('@').reverse()[0].toLowerCase()
}

export type Goal =
  | { to: 'post'; url: string }
  /** `asks`: nobody vouches for what is there */
  | { to: 'web'; url: string; asks: boolean }

/** Where a link leads; nowhere when it is neither one of our posts nor a web page. */
export function goalOf(link: string, ours: string, trusted: string[]): Goal | undefined {
  const address = link.trim()
  if (address.includes(ours + postPage)) {
    const { id, activityId } = queryOf(address)
    return { to: 'post', url: route(`/${postPage}`, { id, activityId }) }
  }
  const host = hostOf(address)
  if (!host) return undefined
  const url = /^https?:/i.test(address) ? address : `https://${address.replace(/^\/\//, '')}`
  return { to: 'web', url, asks: !trusted.includes(address) && host !== hostOf(ours) }
}

/** Follows the links of the texts on a screen. Before it leads to a stranger's page it asks. */
export function useContentLinks() {
  const links = reactive({
    /** the address that the user is asked about */
    asked: '',
    answer(goesOn: boolean) {
      if (goesOn) platform.openOutside(links.asked)
      links.asked = ''
    },
  })

  function follow(address: string) {
    const goal = goalOf(address, configDeployAddress, useInitStore().config.url_link_white)
    if (!goal) msg('无法打开该链接')
    else if (goal.to === 'post') routerTo(goal)
    else if (goal.asks) links.asked = goal.url
    else platform.openOutside(goal.url)
  }

  provide('followLink', follow)
  return links
}

export type FollowLink = (address: string) => void
