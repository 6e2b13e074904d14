import type { Group, GroupMember } from '@/types/offers'
import { isOn } from '@/util/flag'

/** How a group stands. */
export enum GroupState {
  full,
  failed,
  open,
}

export function stateOf({ count, time_end }: Pick<Group, 'count' | 'time_end'>): GroupState {
  if (Number(count) <= 0) return GroupState.full
  return Number(time_end) > 0 ? GroupState.open : GroupState.failed
}

export const titles: Record<GroupState, string> = {
  [GroupState.full]: '开团成功',
  [GroupState.failed]: '拼团失败',
  [GroupState.open]: '开团成功',
}

/** One entry for each place: whoever opened the group, the others as they came, and nobody. */
export const placesOf = ({ store_combination, pinkT = {}, pinkAll = [] }: Group): GroupMember[] =>
  Array.from({ length: Number(store_combination.people) || 1 }, (_, place) =>
    place ? (pinkAll[place - 1] ?? {}) : pinkT,
  )

export type GroupStep = 'invite' | 'join' | 'order' | 'more'
export const stepNames: Record<GroupStep, string> = {
  invite: '邀请好友参团',
  join: '加入拼团',
  order: '查看订单详情',
  more: '查看更多拼团商品',
}

/** What somebody can do next; nothing for those who have just come from their order in it. */
export function nextStep(group: Group, isFromOrder: boolean): GroupStep | undefined {
  const state = stateOf(group)
  const isMember = isOn(group.userBool ?? 0)
  if (state === GroupState.open) return isMember ? 'invite' : 'join'
  if (state === GroupState.failed || !isMember) return 'more'
  return isFromOrder ? undefined : 'order'
}
