import { icon, type Drawings } from './icon'

/**
 * Adds the size and style that these icons share, so "gif" asks for "gif-24-filled". Pass the bare
 * name, or the ending is doubled. The icon set is read only when the returned function runs, so a
 * misspelt name shows up as a missing picture then, not at start.
 */
const file = (name: string, color: string) => icon('fluent', `${name}-24-filled`, color)

/** The corner mark of pictures that must be paid for. */
const payMark = () =>
  '<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 78 44"><path d="M0 0h70a8 8 0 0 1 8 8v36H20A20 20 0 0 1 0 24z" fill="#ff794d"/><text x="40" y="31" font-size="24" fill="#fff" text-anchor="middle">付费</text></svg>'

/** A card whose picture lies above its text, or beside it. */
const cardWith = (picture: string, lines: string, height: number) => () =>
  `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 280 ${height}"><rect x="1" y="1" width="278" height="${height - 2}" rx="16" fill="#fff" stroke="#dfe4ec" stroke-width="2"/><path d="${picture}" fill="#b9d2ff"/><path d="${lines}" stroke="#dfe4ec" stroke-width="12" stroke-linecap="round"/></svg>`

/** Posts and their cards: tags, topics, attachments, kinds. */
export const posts: Drawings = {
  'icons/bigCover': cardWith('M20 20h240v135H20z', 'M26 178h190M26 200h120', 220),
  'icons/leftCover': cardWith('M20 23h120v90H20z', 'M166 35h88M166 67h88M166 99h44', 136),

  'icons/payImg': payMark,
  'icons/postPay': payMark,
  'icons/fluent - fire-24-filled': icon('fluent', 'fire-24-filled', '#ff4d4f'),
  'icons/fluent - star-24-filled': icon('fluent', 'star-24-filled', '#faad14'),
  'icons/fluent - thumb-like-24-filled': icon('fluent', 'thumb-like-24-filled', '#ff794d'),
  'icons/fluent - arrow-download-24-regular': icon('fluent', 'arrow-download-24-regular', '#508bfe'),
  'icons/fluent--coin-stack-24-filled': icon('fluent', 'coin-stack-24-filled', '#ffffff'),
  // The buttons beside a film. What was collected goes by the name of another drawing.
  'icons/Deep/*': (name) => icon('fluent', name.replace('fluent--', ''), '#ffffff')(name),
  'icons/fluent_thumb-like-24-regular': icon('fluent', 'star-24-filled', '#faad14'),

  'icons/topic': icon('fluent', 'number-symbol-square-24-filled'),

  'attachment_new/ai': file('design-ideas', '#ff9f1a'),
  'attachment_new/code': file('code', '#99a3b6'),
  'attachment_new/excel': file('document-table', '#16b364'),
  'attachment_new/gif': file('gif', '#16b364'),
  'attachment_new/jpg': file('image', '#16b364'),
  'attachment_new/music': file('music-note-2', '#bc50fe'),
  'attachment_new/pdf': file('document-pdf', '#f5483b'),
  'attachment_new/png': file('image', '#16b364'),
  'attachment_new/ppt': file('slide-text', '#ff794d'),
  'attachment_new/psd': file('layer', '#508bfe'),
  'attachment_new/txt': file('document-text', '#99a3b6'),
  'attachment_new/video': file('video-clip', '#508bfe'),
  'attachment_new/word': file('document-text', '#337fff'),
  'attachment_new/zip': file('folder-zip', '#faad14'),

  'icon/iconjifenjiangli': icon('fluent', 'coin-stack-24-filled'),
  'icon/publish/thread': file('document-one-page', '#337fff'),
  'icon/publish/picture': file('image-multiple', '#faad14'),
  'icon/publish/questionnaire': file('clipboard-task', '#ff794d'),
  'icon/publish/weibo': file('chat', '#16b364'),
  'icon/publish/video': file('video-clip', '#508bfe'),
  'icon/publish/answer': file('question-circle', '#bc50fe'),
}
