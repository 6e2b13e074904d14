import type { Id } from '@/types/common'

/** What a buyer has said about an order before it is made; kept by `unsent`. */
export const noWishes = () => ({
  mark: '',
  /** where it goes, if not to the default address */
  addressId: undefined as Id | undefined,
})
export type Wishes = ReturnType<typeof noWishes>
