import type { Post } from '@/types/post'

/** The picture that stands in for a video: a moving one where the data costs nothing. */
export function videoCover(
  { video_cover, animated_cover }: Pick<Post, 'video_cover' | 'animated_cover'>,
  moves: boolean,
  standard = '',
): string {
  if (video_cover && /\.(png|jpe?g|gif|webp)$/.test(video_cover)) return video_cover
  return (moves && animated_cover) || video_cover || standard
}
