import { icon, type Drawings } from './icon'

/** A white sign on a coloured tile. */
const tile = (name: string, color: string) => () =>
  `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 48 48"><rect width="48" height="48" rx="14" fill="${color}"/>${icon('fluent', name, '#ffffff')(name)?.replace('<svg', '<svg x="11" y="11" width="26" height="26"')}</svg>`

/** The entries of the message centre. */
export const messages: Drawings = {
  'user/news/mention-24-filled': tile('mention-24-filled', '#337fff'),
  'user/news/fluent_chat-24-regular备份 6': tile('chat-24-filled', '#16b364'),
  'user/news/fluent_chat-24-regular备份 7': tile('thumb-like-24-filled', '#ff794d'),
  'user/news/fluent_chat-24-regular备份 8': tile('person-add-24-filled', '#bc50fe'),
  'user/news/comment-note': tile('comment-note-24-filled', '#faad14'),
  'user/news/info': icon('fluent', 'info-24-filled'),
  'user/news/mail': tile('mail-24-filled', '#508bfe'),
  'user/news/alert-24-filled': tile('alert-24-filled', '#f5483b'),
  'user/news/megaphone-loud-24-filled': tile('megaphone-loud-24-filled', '#faad14'),
  'user/news/fluent_chat-24-regular': tile('news-24-filled', '#16b364'),
  'user/news/fluent--eraser-24-regular': icon('fluent', 'eraser-24-regular', '#595959'),
}
