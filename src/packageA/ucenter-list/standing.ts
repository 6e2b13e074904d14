import { useInitStore } from '@/store/init'
import type { User } from '@/types/user'
import { isOn } from '@/util/flag'

/** What somebody was certified as, else their position in the organisation. */
export function standingOf(member: User): string | undefined {
  const [certification] = member.all_certification_entity_pc ?? []
  if (certification) return certification.rztx || certification.name
  const showsPosition = Number(useInitStore().config.organization_set_data?.organization_show_post) === 1
  return (showsPosition && isOn(member.is_show_dep) && member.user_position) || member.rztx
}
