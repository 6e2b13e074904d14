import { signedIn, type Answers } from '../answer'
import { takePost } from '../community/writing'

/** What members write. */
export const publishing: Answers = {
  'drapi/com/sendthread': signedIn(takePost),
  'drapi/common/usercomsitepower': signedIn(({ world }) => world.rights),
}
