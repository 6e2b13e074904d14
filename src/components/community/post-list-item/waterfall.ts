import type { Id } from '@/types/common'
import { PostKind, type Post } from '@/types/post'

/** Heights of a card's picture, in design units. */
const [low, tall] = [255, 452]

/** How high a post's picture stands in a column 340 wide; videos by the shape of their still. */
export function imageProportion(post: Post): number {
  if (post.type === PostKind.video) {
    const [width, height] = post.video_cover_pu_size ?? post.video_cover_size ?? [0, 1]
    return width / height > 4 / 3 ? low : tall
  }
  const picture = post.image?.[0]
  if (!picture) return post.cover ? low : 0
  const { width = 0, height = 0 } = picture
  const ratio = width && height ? width / height : 2
  if (ratio >= 4 / 3) return low
  if (ratio <= 3 / 4) return tall
  return Math.round(height * Number((340 / width).toFixed(2)))
}

/** Text and author below the picture take about this much. */
const texts = 170

/**
 * Deals posts out to two columns: each goes where there is more room. `places` remembers where, so that no card
 * changes sides when others come or go.
 */
export function dealToColumns(posts: Post[], places: Map<Id, 0 | 1>, { sized = false } = {}) {
  const columns: [Post[], Post[]] = [[], []]
  const heights = [0, 0]
  for (const post of posts.filter((one) => fitsWaterfall(one, sized))) {
    const column = places.get(post.id) ?? (heights[0] <= heights[1] ? 0 : 1)
    places.set(post.id, column)
    columns[column].push(post)
    heights[column] += imageProportion(post) + texts
  }
  return columns
}

/** Only posts with something to see stand in a waterfall; with `sized` only those whose picture says how large it is. */
function fitsWaterfall({ type, image }: Post, sized: boolean) {
  const picture = image?.[0]
  return type === PostKind.video || (sized ? !!(picture?.width && picture.height) : !!picture)
}

/** 12345 as 1.2W; what is no number is short already. */
export const countW = (count: number | string = 0) =>
  Number(count) >= 10000 ? `${Math.floor(Number(count) / 1000) / 10}W` : String(count)
