import type { Answers } from '../answer'
import { security } from './security'
import { waysIn } from './sign-in'
import { texts } from './texts'

/** Who is signed in, how people get in, and what they read before. */
export const account: Answers = { ...waysIn, ...security, ...texts }
