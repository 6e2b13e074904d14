import type { Post } from '../../../src/types/post'

const films = {
  house: { video_url_width: 640, video_url_height: 360, video_time: 10, video_url_time: 10 },
  garden: { video_url_width: 360, video_url_height: 640, video_time: 8, video_url_time: 8 },
}

/** One of the two films that the sandbox has, behind a still of its own: "scene-seed-widthxheight". */
export function film(name: keyof typeof films, still: string) {
  const [, width, height] = /-(\d+)x(\d+)$/.exec(still) ?? []
  return {
    ...films[name],
    video_id: `${name}-${still}`,
    psign: `sandbox-${still}`,
    video_url: `/api/media/${name}.mp4`,
    video_cover: `/api/pictures/${still}.svg`,
    video_cover_pu: `/api/pictures/${still}.svg`,
    video_cover_size: [Number(width), Number(height)] as [number, number],
  }
}

/** The garden's film lies with the video vendor alone while that is in use. */
export const isWithVendor = ({ video_id }: Pick<Post, 'video_id'>) =>
  !!video_id && /^garden/.test(String(video_id))
