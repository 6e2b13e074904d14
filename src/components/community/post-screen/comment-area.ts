import { isQuestion } from '@/components/community/drel-comment/comment'
import { LoadStatus } from '@/composables/paged-list'
import type { Comment } from '@/types/comment'
import type { Post } from '@/types/post'
import type { User } from '@/types/user'
import { isOn } from '@/util/flag'
import type { CommentType } from './comments'

// What the comment area offers and says, worked out from the records alone.

/** On the screen that activities have to themselves. */
const ofActivity: { name: string; value: CommentType }[] = [
  { name: '详情', value: 'detail' },
  { name: '评论', value: 'all' },
  { name: '已报名', value: 'registered' },
]

/** Its tabs; without a post, those of an activity. */
export function tabsOf(post: Post | undefined, related: number, comments: number, ownScreen = false) {
  if (ownScreen) return ofActivity
  const tabs: { name: string; value: CommentType; shown?: boolean }[] = post
    ? [
        { name: isQuestion(post) ? '全部回答' : '全部评论', value: 'all' },
        { name: '只看楼主', value: 'lord', shown: !isQuestion(post) },
        { name: '相关内容', value: 'recommend', shown: !isQuestion(post) && related > 0 && comments > 2 },
      ]
    : [
        { name: '活动详情', value: 'detail' },
        { name: '全部评论', value: 'all' },
        { name: '已报名', value: 'registered' },
      ]
  return tabs.filter(({ shown = true }) => shown)
}

interface Area {
  /** absent for an activity */
  post?: Post
  /** as they are shown */
  comments: Comment[]
  status: LoadStatus
  type: CommentType
  /** answers to a question, without what its asker added */
  answerNum: number
  /** empty for a visitor */
  viewer: Partial<User>
  /** this is the screen that activities have to themselves */
  ownScreen?: boolean
  /** the text of the post stands above, with what looking at the answers costs */
  besideText?: boolean
}

type State = 'line' | { text: string; button?: { text: string; run: 'comment' | 'answer' | 'look' } }

/** What stands under the comments: a line that says how the list goes on, or in place of a list why there is none. */
export function stateOf({
  post,
  comments,
  status,
  type,
  answerNum,
  viewer,
  ownScreen,
  besideText,
}: Area): State {
  const isWhole = status === LoadStatus.ended || status === LoadStatus.empty
  const isEmpty = isWhole && !comments.length
  if (post && !isOn(post.is_close_comment) && isEmpty) return { text: '评论已关闭' }

  if (isQuestion(post)) {
    const { is_me, answer_user } = post ?? {}
    if (isEmpty && answerNum <= 0)
      return isOn(is_me)
        ? 'line'
        : {
            text: '该问题还未采纳任何回答，暂时无法查看他人回答',
            button: { text: '我来回答', run: 'answer' },
          }
    const isAsker = !!viewer.uid && String(viewer.uid) === String(post?.user?.uid)
    const hasAnswered =
      !!viewer.uid && comments.some(({ author_uid }) => String(author_uid) === String(viewer.uid))
    if (!isOn(answer_user?.can_look)) {
      const isOffered = Number(answer_user?.look?.pay_type ?? 0) !== 0
      if (isOffered && isEmpty)
        return {
          text: '支付围观费用后，可查看回答',
          button: besideText ? undefined : { text: '去围观', run: 'look' },
        }
      return isOffered || isAsker || hasAnswered ? 'line' : { text: '该问题未开启围观，无法查看' }
    }
  }

  if (!isEmpty) return 'line'
  if (ownScreen) return { text: '快来发表第一条评论吧！', button: { text: '我要评论', run: 'comment' } }
  return type === 'lord'
    ? { text: '楼主还没有评论过' }
    : { text: '快来发布第一条评论吧', button: { text: '立即评论', run: 'comment' } }
}
