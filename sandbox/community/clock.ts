/**
 * The sandbox's present, in milliseconds since the epoch. What happens by itself (an order that closes, a draw)
 * follows from it, so that `POST /sandbox/clock` needn't be waited for.
 */
export const now = ({ ahead }: { ahead: number }) => Date.now() + ahead
