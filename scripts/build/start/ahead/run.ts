// In place of `store/run`, which would bring the stores along: here nobody asks twice.

export const askTogether = <T>(_: string, ask: () => Promise<T>) => ask()
export const onItsWay = () => undefined
