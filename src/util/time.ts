export const wait = (milliseconds: number) =>
  new Promise<void>((resolve) => setTimeout(resolve, milliseconds))

/** For work whose end leaves something else under the finger: a second quick tap isn't meant for that. */
export const passSecondTap = () => wait(400)

/**
 * Whether that was less than so many milliseconds ago. What seems to come from the future was kept while the phone's
 * clock ran ahead.
 */
export function isRecent(time: number, milliseconds: number) {
  const age = Date.now() - time
  return age >= 0 && age < milliseconds
}
