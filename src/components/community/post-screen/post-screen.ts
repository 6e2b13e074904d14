import type { Activity } from '@/types/activity'
import type { Comment } from '@/types/comment'
import type { Id } from '@/types/common'
import type { Post } from '@/types/post'
import { countIn } from '@/util/format'
import type { Sort } from './comments'

/** What another screen wants otherwise than the post's own. */
export interface ScreenOptions {
  /** the route's `id` is an activity's, which has this screen to itself */
  ownScreen?: boolean
  /** of the window, instead of the site's name */
  title?: string
  /** the route to which shared links lead */
  path?: string
  /** comments stand on one page instead of two */
  hasOnePage?: boolean
  /** in which order they stand at first, instead of the site's */
  sort?: Sort
  /** the back-end doesn't show the activity at all */
  turnedAway?: (why: string) => void
}

/** What the parts of the post screen share. One reactive record, owned by the screen. */
export interface PostScreen extends ScreenOptions {
  /** the post's id; the screen shows an activity instead when there is none */
  id?: number
  activityId?: Id
  /** what the opener asked for besides */
  query: PostQuery
  /** under this name the page cache keeps the fields `postDetail` and `commentList` */
  cacheName: string
  /** the post as far as it is known: a card's short form first, then the whole record */
  post?: Post
  activity?: Activity
  /** the whole record is there, from the page cache or from the back-end */
  complete: boolean
  /** why the post can't be shown whole; the text is for its reader */
  trouble?: string
  /** the page in front: 0 the post with its comments, 1 the comments alone */
  pageIndex: number
  /** shown in the head, the tabs and the comment bar */
  commentCount: number
  /** addresses of the pictures in the text */
  pictures: string[]
  /** what the asker of a question has added to it; comes with the answers */
  supplements: Comment[]
  /** loads the post anew, after a payment or a tip */
  reload(): Promise<void>
}

/** There is something to show already. */
export const isKnown = ({ post, activity }: PostScreen) => !!post || !!activity

/** Whether the reader likes what the screen shows, and how many do. */
export const likesOf = ({ post, activity }: PostScreen) => ({
  liked: (activity ?? post)?.is_support,
  likes: countIn(activity ? activity.support : post?.support_count),
})

/** Nothing is known yet. */
export const blankScreen = (reload: PostScreen['reload']): PostScreen => ({
  query: {},
  cacheName: '',
  complete: false,
  pageIndex: 0,
  commentCount: 0,
  pictures: [],
  supplements: [],
  reload,
})

/** Query of the screen's route. */
export interface PostQuery {
  id?: string
  /** stands in for `id` in scanned codes */
  scene?: string
  activityId?: string
  /** not 0: opens on the comments */
  comment?: string
  /** a comment to show first */
  comment_id?: string
  /** 1: the replies to that comment open as well */
  isReply?: string
  /** where the video starts, in seconds */
  time?: string
  /** 1 in shared links */
  h5guide?: string
}
