import { siteMoment } from '../../src/util/clock'
import type { World } from '../world'
import type { StoredPost } from '../content/posts/write'
import { now } from './clock'

/** Where a post can be pinned, and the field that says until when. */
const ends = {
  index_top: 'index_top_end_time',
  is_top: 'top_end_time',
  detail_top: 'detail_top_end_time',
} as const
export type PinPlace = keyof typeof ends

/** Whether a post is pinned there; a pin without an end stays. */
export const isPinned = (world: World, post: StoredPost, place: PinPlace) =>
  !!post[place] && !(siteMoment(String(post[ends[place]])) <= now(world))

/** The pins of a post that still hold, with their ends. */
export const pinsOf = (world: World, post: StoredPost) =>
  Object.fromEntries(
    (Object.keys(ends) as PinPlace[]).flatMap((place) => {
      const holds = isPinned(world, post, place)
      return [
        [place, holds ? 1 : 0],
        [ends[place], holds ? post[ends[place]] : ''],
      ]
    }),
  )

/** Pins a post until a moment; without one it comes off. Only one post leads a forum's list. */
export function pin(world: World, post: StoredPost, place: PinPlace, until?: string) {
  if (until && place === 'detail_top')
    for (const other of world.posts) if (other.fid === post.fid) other.detail_top = 0
  post[place] = until ? 1 : 0
  post[ends[place]] = until ?? ''
}
