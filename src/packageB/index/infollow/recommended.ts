import { usePagedList } from '@/composables/paged-list'
import type { Flag, Id } from '@/types/common'
import { payload } from '@/util/envelope'
import { useEvent } from '@/util/events'
import { isOn } from '@/util/flag'
import { getindexPostList } from '@/util/http/home'
import { readRows, sentRows } from '@/util/transport'

export type Kind = 'user' | 'forum'

/** Somebody to follow, or a forum to join. */
export interface Recommended {
  id: Id
  picture?: string
  name: string
  note: string
  is_follow: Flag
}
const row = 10

async function recommended(kind: Kind, page: number): Promise<Recommended[]> {
  const recommend = page === 1 ? 'all' : undefined
  const { user } = payload(await getindexPostList({ type: 'follow', page, row, recommend }))
  return kind === 'user'
    ? readRows(user?.user, ({ uid, avatar, nickname, fans, is_follow }) => ({
        id: uid,
        picture: avatar,
        name: nickname,
        note: `粉丝数：${fans ?? 0}`,
        is_follow,
      }))
    : readRows(user?.forum, ({ id, logo, name, thread_count, is_follow }) => ({
        id,
        picture: logo,
        name,
        note: `帖数：${thread_count ?? 0}`,
        is_follow,
      }))
}

/** People or forums worth following; forums come all at once. They show what the user follows here or elsewhere. */
export function useRecommended(kind: Kind) {
  const feed = usePagedList((page) => recommended(kind, page), {
    isLast: (next) => kind === 'forum' || sentRows(next) < row,
  })
  const show = (id: Id, is_follow: Flag) => {
    for (const entry of feed.items) if (String(entry.id) === String(id)) entry.is_follow = is_follow
  }
  if (kind === 'user') useEvent('userFollowed', ({ uid, is_follow }) => show(uid, is_follow))
  else useEvent('forumJoined', ({ id, is_member }) => show(id, isOn(is_member)))
  return feed
}
