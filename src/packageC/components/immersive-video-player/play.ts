/** What a film shall do: begin, rest, go back to its start, or go on from where it was. */
export type PlayState = 'play' | 'pause' | 'stop' | 'continue'

/** Whether a film of so many seconds begins again at its end; `limit` in minutes, 0 for none. */
export const startsOver = (seconds: number, limit: number) => !limit || seconds / 60 < limit

/** A view counts after ten seconds, that of a short film after a tenth of it. */
export const isWatched = (position: number, duration: number) =>
  position > (duration < 100 ? duration / 10 : 10)
