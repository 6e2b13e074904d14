import { account } from './account'
import { checkIn } from './check-in'
import { emptyStates } from './empty-states'
import { icon, type Draw, type Drawings } from './icon'
import { licences } from './licences'
import { luck } from './luck'
import { mall } from './mall'
import { messages } from './messages'
import { payments } from './payments'
import { posts } from './posts'
import { ranking } from './ranking'
import { sharing } from './sharing'
import { user } from './user'

/** Emoji have names of their own in the icon set: the tone of a hand is shorter, one face is called otherwise. */
const emoji: Draw = (name) =>
  icon(
    'fluent-emoji-flat',
    name
      .toLowerCase()
      .replace(/ /g, '-')
      .replace('-skin-tone', '')
      .replace('smiling-face-with-open-hands', 'hugging-face'),
  )(name)

const drawings: Drawings = {
  ...emptyStates,
  ...posts,
  ...sharing,
  ...payments,
  ...account,
  ...mall,
  ...messages,
  ...ranking,
  ...checkIn,
  ...user,
  ...licences,
  ...luck,
  'static/emoji/emoji/*': emoji,
  'static/emoji/emojistatic/*': emoji,
}

/** Names such as "fluent--cart-24-regular" say which icon they are. */
const namedIcon: Draw = (name) => {
  const [, set, drawing] = /^(?:(fluent-emoji-flat|fluent|lucide)(?:--|-|_| - ))?(.+)$/.exec(name) ?? []
  return icon(set ?? 'fluent', drawing ?? '', drawing?.endsWith('-regular') ? '#8c8c8c' : undefined)(name)
}

/** The drawing for a path below "/public/", if there is one. */
export function drawPublic(path: string) {
  const place = path.replace(/^frontend\//, '').replace(/\.(min\.)?\w+$/, '')
  const [folder, name] = [/^.*\//.exec(place)?.[0] ?? '', place.replace(/^.*\//, '')]
  const draw = drawings[place] ?? drawings[`${folder}*`] ?? namedIcon
  return draw(name)
}
