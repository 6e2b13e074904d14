import type { Config } from '@/types/config'
import type { User } from '@/types/user'

/** The name that a member edits; in a community of real names, one known from the company stays as it is. */
export function nameOf(
  { nickname = '', real_name }: Partial<User>,
  { organization_set_data, open_list }: Pick<Config, 'organization_set_data' | 'open_list'>,
) {
  const realNames = Number(organization_set_data?.organization_show_nickname ?? 1) === 0
  if (!realNames || !real_name) return { text: nickname, fixed: false }
  return { text: real_name, fixed: open_list.includes('company_weixin') }
}

/** Whether a nickname is neither too short nor too long, and more than a number. */
export const isFit = (nickname: string, [shortest, longest]: readonly [number, number]) =>
  nickname.length >= shortest && nickname.length <= longest && !/^\d+$/.test(nickname.trim())
