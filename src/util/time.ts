export const wait = (milliseconds: number) =>
  new Promise<void>((resolve) => setTimeout(resolve, milliseconds))

/** For work whose end leaves something else under the finger: a second quick tap isn't meant for that. */
export const passSecondTap = () => wait(400)
