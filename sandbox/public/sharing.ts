import { icon, type Drawings } from './icon'

const chat = icon('fluent', 'chat-multiple-24-filled', '#1ec15f')
const moments = icon('lucide', 'aperture', '#1ec15f')

/** The sheets that share, and manage what is shared. */
export const sharing: Drawings = {
  'mix-mall/weixin-share': chat,
  'mix-mall/share_wechat': chat,
  'mix-mall/weixin-friend': moments,
  'mix-mall/share_moment': moments,
  'mix-mall/copy-link': icon('fluent', 'link-square-24-filled', '#99a3b6'),
  'mix-mall/addblacklist': icon('fluent', 'person-prohibited-24-filled', '#99a3b6'),
  'mix-mall/delblacklist': icon('fluent', 'person-prohibited-24-filled', '#ac3e31'),
  'mix-mall/report': icon('fluent', 'warning-24-filled', '#99a3b6'),
}
