/*
 * Composes a square picture from a two-colour ground and either a portrait or a simple emblem. The
 * exported function decides first which of the two it will be, then hands a callback to onSquare,
 * which paints the ground and opens the scaled group before calling it. All choices come from the
 * picture's own random source, so their order affects the result.
 */
import type { Picture } from '../draw/picture'
import { onSquare } from './badge'
import { catFace, cottageBadge, dogFace, fruitBadge, hillsBadge, leafBadge, teaBadge } from './creatures'
import { type Face, portrait } from './faces'

const grounds = [
  ['#bfe0e4', '#8fc3cc'],
  ['#f9dfb4', '#f0bd86'],
  ['#cfe3c4', '#9cc59b'],
  ['#f6cfc4', '#e9a08f'],
  ['#d6d6ee', '#a9aed6'],
  ['#fbeab8', '#efcd72'],
  ['#cddfee', '#8fb3d4'],
] as const

/**
 * The shirt is left out here and added for each portrait, so the same person can turn up in
 * different colours.
 */
const people: readonly Omit<Face, 'shirt'>[] = [
  { hair: 'short', shade: '#2f2a2c' },
  { hair: 'long', shade: '#4a3128' },
  { hair: 'short', shade: '#3a3230', wears: ['helmet'], skin: '#e3ae85' },
  { hair: 'bob', shade: '#332c30', wears: ['glasses'] },
  { hair: 'thin', shade: '#9c9a98', wears: ['moustache'], old: true, skin: '#ecbd96' },
  { hair: 'buns', shade: '#3b2b28', child: true },
  { hair: 'quiff', shade: '#3c2f2a', wears: ['glasses'] },
  { hair: 'bun', shade: '#b5b3b2', wears: ['glasses'], old: true },
  { hair: 'short', shade: '#4b3a30', wears: ['straw'], skin: '#dba67c' },
  { hair: 'tail', shade: '#5a3a2a' },
  { hair: 'parted', shade: '#2c2a30', wears: ['beard'] },
  { hair: 'short', shade: '#2f2724', wears: ['cap'], child: true },
  { hair: 'bob', shade: '#6b4332', wears: ['band'] },
  { hair: 'parted', shade: '#8f8d8c', old: true, wears: ['scarf'], skin: '#e6b48c' },
]

const shirts = [
  '#4f7fae',
  '#d9694f',
  '#6f9a78',
  '#e3b04b',
  '#f2ede2',
  '#8a6fa3',
  '#3f4a5c',
  '#4f8a7c',
  '#e2873c',
] as const

const emblems: readonly ((picture: Picture) => void)[] = [
  (picture) => catFace(picture, '#eba65c', '#cf7f38'),
  (picture) => cottageBadge(picture, '#56606b'),
  (picture) => leafBadge(picture, '#4f8f63'),
  (picture) => dogFace(picture, '#d99a5b'),
  (picture) => hillsBadge(picture, '#4f8a7c'),
  (picture) => teaBadge(picture, '#5f8fa3'),
  (picture) => catFace(picture, '#8e959c', '#646c75'),
  (picture) => fruitBadge(picture, '#ee8434'),
  (picture) => cottageBadge(picture, '#b5573f'),
]

/** A user's picture: mostly faces, now and then a cat, a house or a leaf. */
export function avatar(picture: Picture) {
  const { random } = picture
  // One entry in five is true, which sets the share of emblems.
  const emblem = random.cycle([false, false, true, false, false])
  onSquare(picture, random.pick(grounds), () => {
    // The choice is made inside the callback, so a turn that shows an emblem takes nothing from
    // the people or the shirts.
    if (emblem) random.pick(emblems)(picture)
    else portrait(picture, { ...random.cycle(people), shirt: random.pick(shirts) })
  })
}
