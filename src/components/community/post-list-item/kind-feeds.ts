import { usePostFeed, type PostPage } from './post-feed'
import { PostKind, type Post, type PostFilter } from '@/types/post'
import type { PostKindTab } from '@/util/post-kinds'

const filters: PostFilter[] = ['all', 'post', 'weibo', 'video', 'news', 'question', 'answer']

/** Kinds of posts that have a card in members' lists. */
const shown = [
  PostKind.post,
  PostKind.news,
  PostKind.video,
  PostKind.questionnaire,
  PostKind.question,
  PostKind.activity,
]

/** A feed for each kind of post, whether or not the site's settings, which come later, give it a tab. */
export function useKindFeeds(
  load: (type: PostFilter, page: number) => Promise<PostPage>,
  { without = [] as PostKind[] } = {},
) {
  const hasCard = ({ type }: Post) => shown.includes(Number(type)) && !without.includes(Number(type))
  const feeds = new Map(
    filters.map((type) => [
      type,
      usePostFeed(async (page) => {
        const { posts, ...rest } = await load(type, page)
        return { ...rest, posts: posts.filter(hasCard) }
      }),
    ]),
  )
  return (tab: PostKindTab) => ({ ...tab, feed: feeds.get(tab.type) })
}
