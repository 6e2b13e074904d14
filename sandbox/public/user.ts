import { drawPicture } from '../pictures'
import { icon, type Draw, type Drawings } from './icon'

/** Entries carry the names of their drawings: "fluent_wallet-24-regular". */
const entry =
  (color: string): Draw =>
  (name) =>
    icon('fluent', name.replace(/^fluent_+/, ''), color)(name)

const membership = () =>
  `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 702 128" preserveAspectRatio="none"><defs><linearGradient id="g"><stop stop-color="#3f3d4d"/><stop offset="1" stop-color="#23222b"/></linearGradient></defs><rect width="702" height="128" fill="url(#g)"/><g fill="none" stroke="#f6d9a8" stroke-opacity=".12" stroke-width="2"><path d="M420 128 560 20 700 128M470 128 560 58 650 128"/><path d="M0 128 90 70 180 128"/></g></svg>`

const promotion = () =>
  `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 600 240"><defs><linearGradient id="g" x2="1" y2="1"><stop stop-color="#ff9a56"/><stop offset="1" stop-color="#ff5f4a"/></linearGradient></defs><rect width="600" height="240" fill="url(#g)"/><g fill="#fff" fill-opacity=".14"><circle cx="80" cy="210" r="90"/><circle cx="540" cy="40" r="110"/></g><g transform="translate(228 56)"><rect width="144" height="128" rx="16" fill="#fff2df"/><path d="M0 40h144" stroke="#ff8a50" stroke-width="10"/><circle cx="72" cy="78" r="26" fill="#ff6f2e"/><text x="72" y="89" font-size="30" text-anchor="middle" fill="#fff">¥</text></g></svg>`

/** The “我的” tab and its ways on. */
export const user: Drawings = {
  'user/fluent-emoji_globe-showing-asia-australia': icon('fluent-emoji-flat', 'globe-showing-asia-australia'),
  'user/fluent-emoji_star': icon('fluent-emoji-flat', 'star'),
  'user/store/*': entry('#404756'),
  'user/column/*': entry('#404756'),
  'user/tool/*': entry('#404756'),
  'user/background': () => drawPicture('village-77-1125x900.svg'),
  'member/v': membership,
  'member/rights/*': entry('#c8963e'),
  'promotion/enter': promotion,
}
