import type { Id } from '@/types/common'
import type { AdminApplication, ForumMember, ForumRecords } from '@/types/moderation'
import type { Post } from '@/types/post'
import { payload } from '@/util/envelope'
import {
  forumAdminApplyList,
  forumAdminMemberList,
  reviewForumAdmin,
  reviewForumMember,
  reviewPostContentList,
  reviewThreadContentApply,
} from '@/util/http/moderation'
import type { Answer } from '@/util/http/interface'
import { normalizePost } from '@/util/post'
import { readPage } from './forum-records'

/** What waits for a moderator's decision: one of the three. */
export interface Waiting {
  id: Id
  /** somebody wants to join a forum */
  request?: ForumMember
  /** somebody wants to run one */
  application?: AdminApplication
  /** a post was held back */
  post?: Post
}

/** A way to decide; `id` may hold several ids, joined by ",". */
export interface Decision {
  kind: 'delete' | 'refuse' | 'pass'
  text: string
  send: (id: Id, reason?: string) => Promise<Answer<unknown>>
}

export type ReviewKind = 'posts' | 'requests' | 'applications'

interface Review {
  load: (records: ForumRecords) => Promise<{ sent: number; items: Waiting[] }>
  decisions: Decision[]
  /** several can be decided at once */
  takesSeveral?: boolean
  /** what a refusal is called when its reason is asked for */
  refusal: string
  /** says that nothing waits */
  none: string
}

const settlePost =
  (status: -1 | 0 | 1) =>
  (id: Id, reason = '') =>
    reviewThreadContentApply({ id, status, reason })
const settleRequest = (status: 0 | 1) => (id: Id, reason?: string) =>
  reviewForumMember({ id, status, reason })
const settleApplication = (status: 0 | 2) => (id: Id, reason?: string) =>
  reviewForumAdmin({ id, status, reason })

export const reviews: Record<ReviewKind, Review> = {
  posts: {
    load: async (records) =>
      readPage(payload(await reviewPostContentList(records)), (post) => ({
        id: post.id,
        post: normalizePost(post),
      })),
    decisions: [
      { kind: 'delete', text: '删除', send: settlePost(-1) },
      { kind: 'refuse', text: '驳回', send: settlePost(0) },
      { kind: 'pass', text: '通过', send: settlePost(1) },
    ],
    takesSeveral: true,
    refusal: '驳回',
    none: '当前没有内容需要审核',
  },
  requests: {
    load: async (records) =>
      readPage(payload(await forumAdminMemberList({ ...records, status: 2 })).list, (request) =>
        request.user ? { id: request.id, request } : undefined,
      ),
    decisions: [
      { kind: 'refuse', text: '拒绝', send: settleRequest(0) },
      { kind: 'pass', text: '通过', send: settleRequest(1) },
    ],
    takesSeveral: true,
    refusal: '拒绝',
    none: '暂无用户加入申请',
  },
  applications: {
    load: async (records) =>
      readPage(payload(await forumAdminApplyList(records)), (application) =>
        application.userInfo ? { id: application.id, application } : undefined,
      ),
    decisions: [
      { kind: 'refuse', text: '拒绝', send: settleApplication(0) },
      { kind: 'pass', text: '通过', send: settleApplication(2) },
    ],
    refusal: '驳回',
    none: '暂无申请记录',
  },
}
