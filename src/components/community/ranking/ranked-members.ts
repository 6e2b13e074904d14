import { nameOf } from '@/store/names'
import type { Id } from '@/types/common'
import type { CheckInEntry, PopularUser, ScoreEntry } from '@/types/ranking'
import type { User } from '@/types/user'
import { wholeAddress } from '@/util/address'
import { numFormat } from '@/util/format'

// Rankings show members under their names, by what they have reached.

export interface RankedMember {
  id: Id
  avatar: string
  name: string
  score: string
  unit: string
}

const shown = (uid: Id, user: Partial<User> = {}) => ({
  id: uid,
  avatar: wholeAddress(user.avatar),
  name: nameOf(user),
})

export const byFans = (
  { uid, nickname, avatar, user, ...counts }: PopularUser,
  count: 'fans' | 'new_fans' | 'last_fans' = 'fans',
): RankedMember => ({
  ...shown(uid, { ...user, nickname, avatar }),
  score: numFormat(counts[count] ?? 0),
  unit: '粉丝',
})

export const byPoints = ({
  uid,
  nickname,
  avatar,
  avatar_128,
  score,
  score_name,
}: ScoreEntry): RankedMember => ({
  ...shown(uid, { nickname, avatar: avatar_128 || avatar }),
  score: numFormat(score),
  unit: score_name,
})

export const byCheckIns = (
  { uid, user, ...counts }: CheckInEntry,
  count: 'today' | 'continuous' | 'accumulate',
): RankedMember => ({
  ...shown(uid, user),
  score: String(counts[count] ?? ''),
  unit: count === 'today' ? '' : '天',
})
