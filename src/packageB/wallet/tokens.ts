import type { Config } from '@/types/config'

/** Where the site offers its tokens: everywhere, on iPhones alone, or nowhere. */
export const sellsTokens = ({ usable_range }: Pick<Config, 'usable_range'>, isIphone: boolean) =>
  String(usable_range) === '1' || (String(usable_range) === '0' && isIphone)
