import type { Id } from '@/types/common'
import type { User } from '@/types/user'

export type ListedMember = User & { id: Id }

/** Lists know their rows by `id`, which members lack. */
export function asRows(members: User[] = []): ListedMember[] {
  for (const member of members) Object.assign(member, { id: member.uid })
  return members as ListedMember[]
}
