import { usePagedList } from '@/composables/paged-list'
import type { Flag, Id } from '@/types/common'
import { payload } from '@/util/envelope'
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

/** People or forums worth following; forums come all at once. */
export const useRecommended = (kind: Kind) =>
  usePagedList((page) => recommended(kind, page), {
    isLast: (next) => kind === 'forum' || sentRows(next) < row,
  })
