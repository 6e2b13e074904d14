import type { Id } from '@/types/common'
import type { Forum, ForumGroup } from '@/types/forum'
import { payload } from '@/util/envelope'
import { normalizeForum } from '@/util/forum'
import { getForumListOne } from '@/util/http/forums'

/** The site's own forums, or those that its users have founded. */
export type ForumKind = 'official' | 'user'

export type ForumClass = ForumGroup & { id: Id }

/** The classes as a list can show them. */
export const classesOf = (groups: ForumGroup[] = []): ForumClass[] =>
  groups.map(({ id, name, child_list }, index) => ({
    id: id ?? index,
    name,
    child_list: (child_list ?? []).map(normalizeForum),
  }))

export async function forumClasses(kind: ForumKind) {
  const { list } = payload(await getForumListOne({ is_official: kind === 'official' ? 1 : 2 }))
  return classesOf(list)
}

export const hotForums = (classes: ForumGroup[]): Forum[] =>
  classes.flatMap(({ child_list }) => child_list).filter(({ is_hot }) => Number(is_hot) === 1)

/** A menu begins with the hot forums. */
export async function menuClasses(kind: ForumKind): Promise<ForumClass[]> {
  const classes = await forumClasses(kind)
  const hot = hotForums(classes)
  return hot.length ? [{ id: 'hot', name: '推荐', child_list: hot }, ...classes] : classes
}
