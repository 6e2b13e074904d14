import type { Forum } from '@/types/forum'
import { listOf, payload } from '@/util/envelope'
import { normalizeForum } from '@/util/forum'
import { myForumAdminList } from '@/util/http/moderation'

/** A forum that the user administers. */
export interface MyForum extends Forum {
  /** the user's rank in it, in words */
  level: string
}

export async function loadMyForums(): Promise<MyForum[]> {
  const forums = listOf(payload(await myForumAdminList()))
  return forums.flatMap(({ forum, level }) =>
    forum?.id ? Object.assign(normalizeForum(forum), { level }) : [],
  )
}
