import { newShowPost } from '@/store/names'
import type { User } from '@/types/user'
import { isOn } from '@/util/flag'

/** What somebody was certified as, else their position in the organisation. */
export function standingOf(member: User): string | undefined {
  const [certification] = member.all_certification_entity_pc ?? []
  if (certification) return certification.rztx || certification.name
  return (newShowPost() && isOn(member.is_show_dep) && member.user_position) || member.rztx
}
