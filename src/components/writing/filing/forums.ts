import type { Flag, Id } from '@/types/common'
import type { ForumClass, Section } from '@/types/forum'
import { isOn } from '@/util/flag'

/** Whether a forum takes a kind of content, by the number that choosers know it by. */
export const takes = ({ type = '' }: Pick<Section, 'type'>, kind: Id) =>
  String(type).split(',').includes(String(kind))

/** What is left of groups of forums where only some are wanted. */
const only = (groups: Section[], wanted: (forum: Section) => boolean) =>
  groups
    .map((group) => ({ ...group, child_list: (group.child_list ?? []).filter(wanted) }))
    .filter(({ child_list }) => child_list.length)

/** The forums in which the user may post something of a kind: those that take it and that the user has joined. */
export const openTo = (groups: Section[], kind: Id) =>
  only(groups, (forum) => takes(forum, kind) && isOn(forum.is_follow))

const holds = (id: Id | undefined) => (group: Section) =>
  !!id && !!group.child_list?.some((forum) => String(forum.id) === String(id))

/** The group of the forum that was chosen last comes first, and says so. */
export function recentFirst(groups: Section[], last: Id | undefined) {
  const recent = groups.find(holds(last))
  return recent ? [{ ...recent, name: '最近选择' }, ...groups.filter((group) => group !== recent)] : groups
}

/** Where the groups open: at the forum that was chosen last, else at the one that is chosen now. */
export const startOf = (groups: Section[], last: Id | undefined, chosen: Id) =>
  groups.some(holds(last)) ? 0 : Math.max(0, groups.map(holds(chosen)).lastIndexOf(true))

/** A forum's classes with "综合" in front, which stands for the forum itself. */
export const withWhole = (classes: ForumClass[], isAnonymous: Flag): ForumClass[] => [
  {
    id: 0,
    name: '综合',
    is_anonymous: isOn(isAnonymous) && Number(classes[0]?.is_anonymous_choose) === 0 ? 1 : 0,
  },
  ...classes,
]

/**
 * Whether a post may be anonymous there: the class allows it, or the forum does and leaves it to none of its
 * classes, "综合" included.
 */
export const allowsAnonymous = (isAnonymous: Flag, classes: ForumClass[], chosen: ForumClass) =>
  isOn(chosen.is_anonymous) || (isOn(isAnonymous) && !classes.some((one) => isOn(one.is_anonymous)))
