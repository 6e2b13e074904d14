import type { Id } from '@/types/common'
import type { User } from '@/types/user'
import { listOf, payload } from '@/util/envelope'
import { forumAdminList } from '@/util/http/moderation'

/** The badge beside a name goes by `admin`: 1 is the higher rank. */
const ranked = (users: User[], admin: 1 | 2) => listOf(users).map((user) => ({ ...user, admin }))

/** Who runs a forum. */
export async function loadAdmins(fid: Id) {
  const { adminTwo, adminOne } = payload(await forumAdminList({ fid }))
  return { supers: ranked(adminTwo, 1), moderators: ranked(adminOne, 2) }
}
