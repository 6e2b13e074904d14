import type { Id } from '../../src/types/common'
import { now } from '../community/clock'
import { change } from '../community/ledger'
import type { Group } from '../content/mall/offers'
import type { World } from '../world'

export const isOpen = (world: World, { members, people, stop }: Group) =>
  members.length < people && stop > now(world)

/** Why somebody can't join a group, if so. */
export function obstacle(world: World, id: number, uid: Id) {
  const group = world.groups.find((one) => one.id === id)
  if (!group || !isOpen(world, group)) return '该团已满或已结束'
  return group.members.includes(uid) ? '你已经在这个团里了' : undefined
}

/** Groups whose time is up get their money back. */
export function closeGroups(world: World) {
  const failed = world.groups.filter(
    ({ members, people, stop }) => members.length < people && stop <= now(world),
  )
  for (const order of world.mallOrders) {
    const group = failed.find(({ id }) => id === order.group)
    const member = world.members.find(({ user }) => user.uid === order.uid)
    if (!group || !member || order.refund) continue
    order.refund = group.stop
    change(member, 'money', order.amount, { info: '拼团失败退款', type: 3, order: order.id })
  }
}
