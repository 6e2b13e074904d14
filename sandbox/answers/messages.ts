import { signedIn, type Answers } from '../answer'

/** drapi/Commessage: the message centre. */
export const messages: Answers = {
  'drapi/commessage/message_index': signedIn(({ viewer }) => viewer.messages),
  'drapi/commessage/popuplist': ({ world }) => world.popups.splice(0),
  'drapi/commessage/setreadone': () => ({}),
}
