import type { Config } from '@/types/config'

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
