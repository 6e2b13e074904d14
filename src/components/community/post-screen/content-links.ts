import { provide, reactive } from 'vue'
import { configDeployAddress } from '@/appConstants'
import { useInitStore } from '@/store/init'
import { queryOf, route, routerTo } from '@/util/navigation'
import { hostOf } from '@/util/open-link'
import { msg } from '@/util/toast'
import { withoutTurns } from '@/util/turns'
import { platform } from '@platform'

const postPage = 'packageA/post-page/post-page'

type Goal =
  | { to: 'post'; url: string }
  /** a number, or an address */
  | { to: 'phone' | 'mail'; url: string }
  /** `asks`: nobody vouches for what is there */
  | { to: 'web'; url: string; asks: boolean }

/** Codes such as "*21*" could forward a phone's calls: only numbers are called. */
const phone = /^tel:(\+?[\d -]{3,20})$/i
const mailbox = /^mailto:([^?\s]+@[^?\s]+)/i

/** Where a link leads; nowhere when it is neither one of our posts, a web page, a phone number nor a mailbox. */
export function goalOf(link: string, ours: string, trusted: string[]): Goal | undefined {
  const address = withoutTurns(link.trim())
  if (address.includes(ours + postPage)) {
    const { id, activityId } = queryOf(address)
    return { to: 'post', url: route(`/${postPage}`, { id, activityId }) }
  }
  const [, number] = phone.exec(address) ?? []
  if (number) return { to: 'phone', url: number }
  const [, recipient] = mailbox.exec(address) ?? []
  if (recipient) return { to: 'mail', url: recipient }
  const host = hostOf(address)
  if (!host) return undefined
  const url = /^https?:/i.test(address) ? address : `https://${address.replace(/^\/\//, '')}`
  return { to: 'web', url, asks: !trusted.includes(address) && host !== hostOf(ours) }
}

async function contact({ to, url }: Goal) {
  const isCall = to === 'phone'
  const { confirm } = await uni.showModal({
    content: isCall ? `拨打 ${url}？` : `给 ${url} 写邮件？`,
    confirmText: isCall ? '拨打' : '写邮件',
  })
  if (!confirm) return
  if (isCall) uni.makePhoneCall({ phoneNumber: url })
  else platform.openOutside(`mailto:${url}`)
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
    follow(address: string) {
      const goal = goalOf(address, configDeployAddress, useInitStore().config.url_link_white)
      if (!goal) msg('无法打开该链接')
      else if (goal.to === 'post') routerTo(goal)
      else if (goal.to !== 'web') void contact(goal)
      else if (goal.asks) links.asked = goal.url
      else platform.openOutside(goal.url)
    },
  })

  provide('followLink', links.follow)
  return links
}

export type FollowLink = (address: string) => void
