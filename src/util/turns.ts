const turns = /[\u061c\u200e\u200f\u202a-\u202e\u2066-\u2069]/g
const address = /^(https?:\/)?\//i

/**
 * A text without the signs that nobody sees and that turn what follows: with one, "plan-fdp.apk" reads as
 * "plan-kpa.pdf". An address keeps them, encoded, or it would lead elsewhere.
 */
export const withoutTurns = (text: string) =>
  text.replace(turns, (sign) => (address.test(text) ? encodeURIComponent(sign) : ''))

/** Whether a text that came back is the one that was written. Numbers copied from the phone's contacts hold such signs. */
export const isSameText = (came = '', written: string) => withoutTurns(came) === withoutTurns(written)
