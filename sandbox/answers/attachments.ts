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
  'commonapi/ali_file/viewfile': signedIn((ask) => find(ask)?.url ?? refuse('购买后才能预览')),
}
