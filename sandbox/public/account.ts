import { drawPicture } from '../pictures'
import { icon, type Drawings } from './icon'

/** Signing in, and what proves who somebody is. */
export const account: Drawings = {
  'icons/apple-logo': icon('lucide', 'apple', '#262626'),
  'icons/weixin-logo': icon('fluent', 'chat-multiple-24-filled', '#1ec15f'),
  'image/login/black-back': icon('fluent', 'chevron-left-24-regular', '#262626'),
  'icon/info-24-filled.': icon('fluent', 'info-24-filled', '#ff794d'),
  'index/security': icon('fluent', 'shield-checkmark-24-filled', '#337fff'),
  'login/phone-num': icon('fluent', 'phone-checkmark-20-regular'),
  /** "puzzle-3": a picture with a piece to push into place */
  'image/login/*': (name) => drawPicture(`village-${name.slice(7)}-1220x686.svg`),
}
