import { onScopeDispose } from 'vue'
import type { Activity } from '@/types/activity'
import type { LuckyDraw } from '@/types/blind-box'
import type { Letter } from '@/types/chat'
import type { Comment } from '@/types/comment'
import type { Id } from '@/types/common'
import type { DraftKind } from '@/types/composer'
import type { Forum } from '@/types/forum'
import type { Address } from '@/types/mall'
import type { Post } from '@/types/post'
import type { Topic } from '@/types/topic'
import type { User } from '@/types/user'

/** What screens tell one another, native ones included, and what goes with it. */
interface AppEvents {
  /** the sign-in has run out, or the back-end no longer accepts it: the session ends it, and says so */
  signInOver: void
  /** what was asked for needs a sign-in: the session opens the sign-in screen once the text could be read */
  signInNeeded: { says?: string; delay: number; reLaunch?: boolean }
  /** a tab opens: all other screens close, whoever is in the middle of something there */
  tabOpens: void
  /** somebody signed in or out: the home tab loads anew */
  refreshIndexList: void
  /** a tab screen is back in front: pictures show themselves anew */
  reloadImg: void
  /** somebody is followed now, or no longer: their posts show it */
  userFollowed: Pick<User, 'uid' | 'is_follow'>
  /** the user has blocked somebody, or no longer: open menus offer the other */
  userBlocked: { uid: Id; blocked: boolean }
  /** the user has collected an activity, or no longer: their list of those shows it */
  activityCollected: Pick<Activity, 'id' | 'is_collect'>
  /** how many have signed up for an activity by now: cards in lists show it */
  activityCounted: Pick<Activity, 'id' | 'enroll_reality_count'>
  /** how many have entered a lucky draw by now: cards in lists show it */
  drawCounted: Pick<LuckyDraw, 'id' | 'user_num'>
  /** the user follows a topic now, or no longer: lists show it */
  topicFollowed: Pick<Topic, 'id' | 'is_follow'>
  /** the user has joined a forum, or left it: lists show it */
  forumJoined: Pick<Forum, 'id' | 'is_member'>
  /** a circle was founded, changed or given up: the user's own ones load anew */
  circleChanged: void
  /** a layer opens over the screen, or closes: native video surfaces hide meanwhile */
  hideVideo: void
  showVideo: void
  /** something starts to play, or what plays leaves the front: all other sounds and films rest */
  stop: void
  /** the user has written to the owner of a chat id: every open chat with them shows it */
  letterSent: Pick<Letter, 'contentType' | 'content'> & { to: Id; id?: Id }
  /** the user has just become a promoter: the mall loads anew */
  becamePromoter: void
  /** a post changed on one screen: the others show it too */
  updatePostStatus: Pick<Post, 'id'> & Partial<Post>
  /** the user has collected a post, or no longer: their list of those follows */
  postCollected: Pick<Post, 'id' | 'is_collect'>
  /** the user has edited a post, which lists show like this now */
  postEdited: Post
  /** the user has published something, in this forum if in any: open lists show it on the way back */
  postPublished: Pick<Post, 'fid'>
  /** a post is gone: lists drop it */
  deleteCallback: Pick<Post, 'id'>
  /** a draft is gone: a composer that holds it has nothing kept any more */
  draftDeleted: { kind: DraftKind; id: Id }
  /** a comment is gone: so are the messages about it */
  commentDeleted: Pick<Comment, 'id'>
  /** the user has changed what their card shows */
  initUserInfo: void
  /** the user's introduction or photo wall is another one now: their editor shows it */
  ownCardSaved: void
  /** something came into the cart, or left it for an order */
  refreshCartList: void
  /** the user has stored this address */
  addressesChanged: Address
  addressRemoved: Id
  /** goods were collected, or are no longer */
  favouritesChanged: void
  /** the user's coupons are others now */
  couponsChanged: void
  /** the user has subscribed to a free column, or collected one, or no longer: lists of their own load anew */
  ownColumnsChanged: void
  /** an order was paid, reviewed or given back: lists and screens that show it load it anew */
  orderChanged: Id
  /** somebody was let in to an activity: its counters load anew */
  ticketVerified: void
  /** the post that is open was changed: its screen loads anew */
  refreshlist: void
  /** the user has applied for a certification, which is under review now */
  certificationApplied: Id
  /** the user chose other channels */
  updateChannel: void
  /** a card is about to open immersive browsing: the home tab hands over its recommended videos */
  isRecommendDataOpenShow: void
}

type Args<Name extends keyof AppEvents> = AppEvents[Name] extends void ? [] : [AppEvents[Name]]

export const emitEvent = <Name extends keyof AppEvents>(name: Name, ...data: Args<Name>) =>
  uni.$emit(name, ...data)

/** Listens for as long as the calling component lives. */
export function useEvent<Name extends keyof AppEvents>(name: Name, handle: (data: AppEvents[Name]) => void) {
  uni.$on(name, handle)
  onScopeDispose(() => uni.$off(name, handle))
}
