/*
 * Puts together older posts from the phrase lists of eight large forums. Each index seeds its own
 * Random, and the kind of post, its words, pictures and counts come from those draws and from
 * remainders of the index; write then completes the post. Draws are taken in sequence, so adding
 * or moving one changes whatever is drawn after it in the same post.
 */
import { PostKind } from '../../../src/types/post'
import { Random } from '../../pictures/draw/random'
import { film } from './film'
import { parts, slots } from './parts'
import { write, type StoredPost, type Written } from './write'

// A community's older pages: posts put together from parts, always the same ones.

const sizes = ['1200x900', '900x1200', '1000x1000', '1600x900', '1080x1440', '1280x960']
/** Member 1002 is new here, and has hardly written anything. */
const authors = Array.from({ length: 26 }, (_, index) => (index === 1 ? 1003 : 1001 + index))

/** More often few than many. */
const count = (random: Random, most: number) => Math.floor(most * random.next() ** 3)

/** Smaller forums and circles in which people write about the same as in a large one. */
const smaller: Record<number, number[]> = { 2: [13], 3: [21], 4: [22], 5: [11, 23, 24] }

function variation(index: number): StoredPost {
  const random = new Random('post', String(index))
  const large = (index % 8) + 1
  const { titles, openings, middles, endings, scenes, topics } = parts[large]
  const others = smaller[large]
  // Index 20 belongs to large forum 5 and divides by 5, so it goes to others[20 % 3], forum 24.
  const fid = others && index % 5 === 0 ? others[index % others.length] : large
  const fill = (text: string) =>
    text.replace(/\{(\w+)\}/g, (_, slot: string) => random.pick(slots[slot] ?? ['']))
  // Each index has nine seeds to itself, as many as the longest picture list needs; they repeat
  // after 97 posts.
  const pictures = (number: number) =>
    Array.from(
      { length: number },
      (_, place) => `${random.pick(scenes)}-${(index % 97) * 9 + place + 100}-${random.pick(sizes)}`,
    )
  // Both middles may draw the same line, so repeats are dropped.
  const text = [openings, middles, middles, endings]
    .map((texts) => fill(random.pick(texts)))
    .filter((line, place, lines) => lines.indexOf(line) === place)
  const views = count(random, 26000)
  // The random part stays below the step of 5 hours, so a higher index is always older: index 10
  // falls between 350 and 354.
  const common = {
    id: 10000 + index,
    by: random.pick(authors),
    ago: 300 + index * 5 + random.next() * 4,
    fid,
    on: random.chance(0.5) ? random.pick(topics) : undefined,
    counts: [views, count(random, 70), Math.round(views * random.next() * 0.08), Math.round(views / 60)],
  } satisfies Partial<Written>

  // One draw decides the kind: 34% short posts, 8% films, 5% questions, the rest ordinary.
  const kind = random.next()
  if (kind < 0.34)
    return write({
      ...common,
      is_weibo: 1,
      text: text.slice(0, 1 + (index % 4)).join('\n'),
      pictures: pictures([0, 1, 1, 2, 3, 3, 4, 6, 9][index % 9]),
    })
  const title = fill(random.pick(titles))
  if (kind < 0.42)
    return write({
      ...common,
      type: PostKind.video,
      title,
      text: text.join(''),
      ...film(index % 3 ? 'house' : 'garden', pictures(1)[0]),
    })
  if (kind < 0.47)
    return write({
      ...common,
      type: PostKind.question,
      title: `${title.replace(/[？?]$/, '')}？`,
      text: text.join('\n'),
      pictures: pictures(index % 3),
      bounty: { amount: (index % 6) * 10, unit: '积分' },
    })
  const shown = pictures([0, 1, 1, 2, 3, 4, 5][index % 7])
  const coverMode = ['big_cover', 'left_and_right', ''] as const
  return write({
    ...common,
    title,
    text: text.join('\n'),
    pictures: shown,
    cover: shown.length === 1 ? `/api/pictures/${shown[0]}.svg` : '',
    cover_mode: coverMode[index % 3],
  })
}

export const variations = (number: number) => Array.from({ length: number }, (_, index) => variation(index))
