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
