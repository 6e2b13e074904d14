import { signedIn, type Answers } from '../answer'
import { takeQuestion } from '../community/questions'
import { takePost } from '../community/writing'

/** What members write. */
export const publishing: Answers = {
  'drapi/com/sendthread': signedIn(takePost),
  'drapi/answer/sendquestion': signedIn(takeQuestion),
  'drapi/common/usercomsitepower': signedIn(({ world }) => world.rights),
}
