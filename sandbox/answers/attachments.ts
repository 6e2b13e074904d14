import { isOn } from '../../src/util/flag'
import { refuse, signedIn, type Answers, type Ask } from '../answer'
import { findPost, showPost } from '../community/posts'

/** An attachment that the reader may open. */
const find = ({ world, viewer, text }: Ask) => {
  const post = findPost(world, text('thread_id'))
  return post && showPost(world, post, viewer).file?.find(({ id, url }) => url && String(id) === text('id'))
}

/** Attachments of posts. */
export const attachments: Answers = {
  'drapi/com/getthreaddownloadurl': signedIn((ask) => {
    const file = find(ask)
    return file ? { download: file.url, url: file.url } : refuse('购买后才能下载')
  }),
  'commonapi/ali_file/viewfile': signedIn((ask) => {
    const file = find(ask)
    if (!file) return refuse('购买后才能预览')
    if (!isOn(ask.world.config.ali_video_is_open)) return `${file.url}.html`
    return { WebofficeURL: `https://office.example.com/${file.id}`, AccessToken: `sandbox-${file.id}` }
  }),
}
