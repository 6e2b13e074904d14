import type { Config } from '@/types/config'
import type { User } from '@/types/user'

type NameSettings = Pick<Config, 'organization_set_data' | 'open_list'>

/** In a community of real names nicknames can't be chosen. */
export const showsRealNames = ({ organization_set_data }: Pick<Config, 'organization_set_data'>) =>
  Number(organization_set_data?.organization_show_nickname ?? 1) === 0

/** The name that a member edits; in a community of real names, one known from the company stays as it is. */
export function editedName({ nickname = '', real_name }: Partial<User>, settings: NameSettings) {
  if (!showsRealNames(settings) || !real_name) return { text: nickname, fixed: false }
  return { text: real_name, fixed: settings.open_list.includes('company_weixin') }
}

/** The shortest and the longest nickname that the site takes. */
export const nameLengths = ({
  nickname_long_small = 1,
  nickname_long_big = 24,
}: Pick<Config, 'nickname_long_small' | 'nickname_long_big'>) =>
  [Number(nickname_long_small), Number(nickname_long_big)] as const

/** Whether a nickname is neither too short nor too long, and more than a number. */
export const isFit = (nickname: string, [shortest, longest]: readonly [number, number]) =>
  nickname.length >= shortest && nickname.length <= longest && !/^\d+$/.test(nickname.trim())

/** Whoever changes a nickname later has fewer characters to choose from: no blanks, no signs but "-" and "_". */
export const isFitLater = (nickname: string, lengths: readonly [number, number]) =>
  /^[\u4e00-\u9fa5\w-]+$/.test(nickname) && isFit(nickname, lengths)
