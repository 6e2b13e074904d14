import { forgetPosts } from './clear-cache'
import http from './interface'
import { fill, postFields } from './post-fields'
import type { RowPage } from '@/types/common'
import type { PublishingRights, SentPost } from '@/types/composer'
import type { PostGoods } from '@/types/post'

/** Publishes, changes or saves a post, short post or video post. Its forum's list is fetched anew afterwards. */
export const sendNormalPost = (post: SentPost) =>
  http.post<{ info?: string }>('/drapi/com/sendThread', fill(postFields, post), {
    drops: () => forgetPosts(post.fid),
  })

/** What the user may do with a kind of content: 1 posts, 2 short posts, 3 videos, 12 questions. */
export const getUserComSitePower = ({ t_type }: { t_type: 1 | 2 | 3 | 12 }) =>
  http.post<PublishingRights>('/drapi/common/userComSitePower', { t_type })

/** Goods that the user has bought and can attach to a post. */
export const getUserBuyGoods = ({ page, row = 99 }: RowPage) =>
  http.post<Record<string, PostGoods[]>>('/drapi/common/user_buy_product', { page, row })
