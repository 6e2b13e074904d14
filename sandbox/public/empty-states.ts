/*
 * Builds three small scenes around one house and hands them out under five names, so some names
 * share a picture. The scenes are put together once, when the module loads, and the drawing
 * functions just return the finished text.
 */
import type { Drawings } from './icon'

/**
 * The ground shadow comes first, so the house, whose walls end at y = 218, stands on top of it.
 */
const frame = (inside: string) =>
  `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 280 280"><ellipse cx="140" cy="222" rx="96" ry="12" fill="#e9eef8"/>${inside}</svg>`

/**
 * Only the roof's colour varies; the roof line follows the walls to cover their upper edge.
 */
const house = (roof: string) =>
  `<path d="M78 218v-78l62-46 62 46v78z" fill="#fff" stroke="#c9d6ee" stroke-width="4"/>
<path d="M64 146l76-57 76 57" fill="none" stroke="${roof}" stroke-width="10"/>
<path d="M172 92V76h16v28" fill="#dbe5f7" stroke="#c9d6ee" stroke-width="4"/>`

const closedDoor = frame(`${house('#9dbcf5')}
<path d="M124 170v-8a16 16 0 0132 0v8" fill="none" stroke="#7fa5ee" stroke-width="7"/>
<rect x="114" y="168" width="52" height="40" rx="8" fill="#9dbcf5"/>
<circle cx="140" cy="184" r="5" fill="#fff"/><path d="M140 184v12" stroke="#fff" stroke-width="5"/>`)

/**
 * The curve bends up from y = 172 to 161, which with the two dots above makes a sad face of the
 * front.
 */
const storm = frame(`${house('#f3b29c')}
<path d="M116 172q24-22 48 0" fill="none" stroke="#c9d6ee" stroke-width="5"/>
<circle cx="118" cy="152" r="5" fill="#b4c4e2"/><circle cx="162" cy="152" r="5" fill="#b4c4e2"/>
<path d="M228 60l-12 22h14l-10 22" fill="none" stroke="#f3b29c" stroke-width="6"/>`)

const quiet = frame(`${house('#9dbcf5')}
<rect x="122" y="166" width="36" height="52" rx="3" fill="#e3ecfb" stroke="#c9d6ee" stroke-width="4"/><circle cx="150" cy="194" r="3" fill="#9dbcf5"/>
<rect x="96" y="148" width="20" height="20" rx="2" fill="#e3ecfb"/><rect x="164" y="148" width="20" height="20" rx="2" fill="#e3ecfb"/>
<path d="M222 218c-2-26 4-42 4-42s8 16 4 42M52 218c2-18-3-30-3-30s-8 12-4 30" fill="#cfe6d3"/>
<circle cx="62" cy="72" r="7" fill="#ffdf9e"/><path d="M206 52h22M214 42h24" stroke="#dbe5f7" stroke-width="6"/>`)

/** Pictures for lists without content, for failures, and for closed doors. */
export const emptyStates: Drawings = {
  'icons/empty-1': () => quiet,
  'icons/empty-2': () => storm,
  'forum/forum-empty': () => quiet,
  'forum/no-power': () => closedDoor,
  'forum/invite-empty': () => closedDoor,
}
