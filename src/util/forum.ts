import type { Config } from '@/types/config'
import type { Forum } from '@/types/forum'
import type { AdminRoles } from '@/types/moderation'
import type { UserPower } from '@/types/user'
import { wholeAddress } from './address'
import { isOn } from './flag'

/**
 * Makes a forum plain to read: lists have several names for its logo, for how many have joined, and for whether the
 * user has. Loaders run it once on everything that they receive.
 */
export function normalizeForum<Known extends Forum>(forum: Known): Known {
  const { is_member = forum.is_follow, follow_count = forum.member_count } = forum
  return Object.assign(forum, {
    // An application that waits makes nobody a member.
    is_member: Number(is_member) === 2 ? 0 : is_member,
    member_count: follow_count,
    logo: wholeAddress(
      forum.logo_src_pc_130 ||
        forum.logo_src_pc_98 ||
        forum.logo_src_pc_68 ||
        forum.logo ||
        forum.logo_src ||
        forum.pc_logo_src,
    ),
  })
}

/** Whether the site lets its users found forums, and this one too. */
export const mayFoundForum = ({ forum_set }: Pick<Config, 'forum_set'>, { create_circle }: UserPower) =>
  Number(forum_set?.user_can_add_forum) !== 0 && isOn(create_circle)

/** Whether these roles let somebody moderate a forum. */
export const mayModerate = ({ forum_admin, forum_super_admin, is_admin }: AdminRoles) =>
  [forum_admin, forum_super_admin, is_admin].some((role) => Number(role) === 1)
