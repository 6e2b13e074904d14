import type { Activity } from '@/types/activity'
import type { Id } from '@/types/common'
import type { Post } from '@/types/post'

/** What the parts of the post screen share. One reactive record, owned by the screen. */
export interface PostScreen {
  /** the post's id; the screen shows an activity instead when there is none */
  id?: number
  activityId?: Id
  /** the post as far as it is known: a card's short form first, then the whole record */
  post?: Post
  activity?: Activity
  /** of the post or the activity, as comment bar and guest bar show them */
  liked: boolean
  likes: number
  /** shown in the head, the tabs and the comment bar */
  commentCount: number
  /** loads the post anew, after a payment or a tip */
  reload(): Promise<void>
}
