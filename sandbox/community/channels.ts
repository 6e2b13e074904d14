import type { StoredChannel } from '../content/home'
import type { Member } from '../content/members'
import type { World } from '../world'

/** The channels of a member's home tab: those chosen, or those that everybody begins with. */
export function channelsOf({ channels, chosenChannels }: World, viewer?: Member): StoredChannel[] {
  const chosen = viewer && chosenChannels.get(Number(viewer.user.uid))
  if (!chosen) return channels.filter(({ extra }) => !extra)
  // Live rooms have a place of their own, which nobody chooses.
  const live = channels.filter(({ sign }) => sign === 'weixinzhibo')
  return [...chosen.flatMap((id) => channels.find((channel) => channel.id === id) ?? []), ...live]
}
