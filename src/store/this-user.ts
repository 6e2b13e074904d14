import { persist } from '@/util/persist'
import type { RootState } from './state'

/** What the back-end says about a user counts for as long as that user is signed in. */
export async function ofThisUser<T>(
  state: Pick<RootState, 'token'>,
  asking: Promise<T>,
  keep: (answer: T) => unknown,
) {
  const { token } = state
  const answer = await asking
  if (state.token === token) await keep(answer)
}

/** What a user needs is asked for until it comes, or until that user has signed out. */
export function persistFor(state: Pick<RootState, 'token'>, ask: () => unknown) {
  const { token } = state
  return persist(() => state.token === token && ask())
}
