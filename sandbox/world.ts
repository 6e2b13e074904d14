import type { Ad, AdUnit, Interstitial, OpenAdv } from '../src/types/ad'
import type { Id } from '../src/types/common'
import type { SentConfig } from '../src/types/config'
import type { PopupMessage } from '../src/types/message'
import type { RedeemedCard } from '../src/types/recharge-card'
import type { CacheFlush, VersionRecord } from '../src/types/system'
import type { BoundAccounts, User } from '../src/types/user'
import { encrypt } from './cipher'
import { signUps } from './community/activities'
import { dayOf } from './community/check-ins'
import { pastColumnOrders } from './columns/shelf'
import type { ShelvedColumn, StoredChapterComment } from './columns/store'
import type { News } from './community/news'
import type { Buyer } from './community/guests'
import type { Order } from './community/orders'
import { Relation } from './community/relations'
import { activities } from './content/activities'
import { applications, awards, bans, joined } from './content/administration'
import { advertisements, splash } from './content/advertisements'
import { blessingCards, wordings } from './content/blessings'
import { checkIns } from './content/check-ins'
import { circles, foundings, invitations } from './content/circles'
import { columns } from './content/school'
import { config } from './content/config'
import { departments } from './content/departments'
import { drafts } from './content/drafts'
import { forums } from './content/forums'
import { withdrawals } from './content/bills'
import { channels, hotSearches, navigation, notices } from './content/home'
import { letters } from './content/letters'
import { liveRooms } from './content/live'
import { addresses, columnCoupons, coupons, pastOrders } from './content/mall/buyers'
import { goods } from './content/mall/goods'
import { flashSales, groupOffers, groups } from './content/mall/offers'
import { reviews } from './content/mall/reviews'
import { pointsGoods } from './content/points-goods'
import { boxes, draws } from './content/luck'
import { plansBought } from './content/member-plans'
import { members, rights, type Member } from './content/members'
import { neighbours } from './content/neighbours'
import { welcome } from './content/welcome'
import { posts } from './content/posts'
import { pushes } from './content/pushes'
import type { StoredComment } from './content/remarks'
import { searches } from './content/searches'
import { questionnaires } from './content/questionnaires'
import { cashOuts } from './content/promotion'
import { tokenPackages } from './content/tokens'
import { topics } from './content/topics'
import { openings } from './luck/boxes'
import { entries, parts } from './luck/draws'
import { earlierExchanges } from './mall/exchanges'
import { pastOrder } from './mall/past'
import type { Picked } from './mall/store'

/** A way in which requests to a path go wrong. */
interface Fault {
  /** part of the path, in lower case; empty for every path */
  path: string
  /** milliseconds before the answer */
  delay?: number
  /** HTTP status instead of the answer */
  status?: number
  /** the connection breaks */
  broken?: boolean
  /** the request is carried out, then the connection breaks */
  lost?: boolean
  /** envelope instead of the answer */
  envelope?: object
  /** how often it strikes; without it until the faults are set anew */
  times?: number
}

/** Everything the sandbox knows. Each sandbox has a world of its own, which dies with it. */
export const createWorld = () => ({
  config: config() as SentConfig & Record<string, unknown>,
  flushList: [] as CacheFlush[],
  version: null as VersionRecord | null,
  splash: splash() as OpenAdv,
  interstitials: [] as Interstitial[],
  ads: advertisements() as Ad[],
  adUnits: [] as AdUnit[],
  popups: [] as PopupMessage[],

  channels: channels(),
  /** ids by the uid of who has chosen them */
  chosenChannels: new Map<number, number[]>(),
  navigation: navigation(),
  notices: notices(),
  hotSearches: hotSearches(),
  /** how often members have searched for a word */
  searches: searches(),
  liveRooms: liveRooms(),
  /** how often somebody asked for other recommendations */
  refreshes: 0,

  members: members(),
  departments: departments(),
  forums: [...forums(), ...circles()],
  /** circles that wait for approval, or were returned */
  foundings: foundings(),
  invitations: invitations(),
  topics: topics(),
  /** the latest first */
  posts: posts(),
  /** what members have kept for later, the latest first */
  drafts: drafts(),
  /** what members may do with what they write */
  rights: rights(),
  activities: activities(),
  /** who takes part in activities */
  signUps: signUps(),
  boxes: boxes(),
  /** boxes that members have opened */
  openings: openings(),
  draws: draws(),
  /** in the order in which they came */
  drawEntries: entries(),
  drawParts: parts(),
  /** the numbers that paid fortunes drew, by order */
  fortunes: new Map<string, number>(),
  blessingCards: blessingCards(),
  /** for whoever doesn't know what to write on a card */
  wordings: wordings(),
  questionnaires: questionnaires(),
  /** whom askers have asked to answer, by question */
  invitedToAnswer: {} as Record<number, Set<Id>>,
  /** by the id of the post or activity; gathered when they are first read */
  comments: new Map<number, StoredComment[]>(),
  writtenComments: 0,
  /** pictures that users added; the id is the place, counted from 1 */
  uploads: [] as File[],

  follows: new Relation({
    1001: [
      ...neighbours.slice(0, 13).map(({ uid }) => uid),
      ...[1021, 1017, 1014, 1011, 1008, 1006, 1012, 1005, 1007, 1004],
    ],
    1004: [1001],
    1007: [1001],
    ...Object.fromEntries(neighbours.slice(4).map(({ uid }) => [uid, [1001, 1005]])),
  }),
  /** who has looked at a member's card, by that member */
  callers: new Relation({ 1001: [1112, 1016, 1009, 1023, 1005, 1004, 1007] }),
  topicFollows: new Relation({ 1001: [1, 2, 3, 4, 6, 7, 8, 9, 10, 12, 14, 16] }),
  /** by uid */
  checkIns: checkIns(),
  /** the day that they tell of */
  checkInDay: dayOf(Date.now()),
  joins: new Relation(joined()),
  /** who was invited into which forums */
  invited: new Relation(),
  /** who wants to join a forum, or to run it */
  applications: applications(),
  /** until when a membership lasts that was bought, by member and forum, in milliseconds since the epoch */
  memberships: new Map<string, number>(),
  /** what members have bought or got of the site's own plans, and redeemed by cards, the latest first; by uid */
  plansBought: new Map(plansBought()),
  redeemed: new Map<Id, RedeemedCard[]>(),
  /** income that promoters had paid out */
  cashOuts: cashOuts(),
  likes: new Relation(),
  collects: new Relation({ 1001: ['event-709', 'event-704', 75, 71, 14, 57, 50, 12, 10, 70, 35, 30, 3, 5] }),
  blocks: new Relation(),
  visits: new Relation(),
  /** ids of posts whose hidden part, or answers, a member has paid for */
  paid: new Relation(),
  orders: [] as Order[],

  goods: goods(),
  /** what is in carts, or on its way to an order */
  picked: [302, 303, 304].map((id, place): Picked => ({
    id: 8001 + place,
    uid: 1001,
    goods: id,
    unique: id === 303 ? '303-0' : '',
    count: 1,
  })),
  pickedSoFar: 0,
  mallOrders: [
    ...pastOrders.map(([items, state, days], place) => pastOrder(items, state, days, place)),
    ...pastColumnOrders(1001),
  ],
  /** orders by the key of their preview: who asks twice gets the same */
  orderKeys: new Map<string, number>(),
  addresses: addresses(1001),
  pointsGoods: pointsGoods(),
  tokenPackages: tokenPackages(),
  exchanges: earlierExchanges(),
  /** the points mall keeps its own */
  pointsAddresses: addresses(1001).slice(0, 3),
  coupons: coupons(),
  columnCoupons: columnCoupons(),
  reviews: reviews(),
  /** who has looked at which goods, the latest first */
  views: [307, 318, 324, 999, 303, 332].map((id, place) => ({
    id: 7000 + place,
    uid: 1001 as Id,
    goods: id,
    time: Date.now() - place * 16 * 3600000,
  })),
  columns: columns(),
  /** columns that wait on shelves, or are on their way to an order */
  shelf: [440, 413, 471].map((column, place): ShelvedColumn => ({ id: 5001 + place, uid: 1001, column })),
  shelved: 0,
  /** when a member last read in a column, by both their ids */
  columnReads: new Map<string, number>(),
  /** by chapter; gathered when they are first read */
  chapterComments: new Map<number, StoredChapterComment[]>(),
  groupOffers: groupOffers(),
  groups: groups(),
  flashSales: flashSales(),
  /** visitors who have bought something on their iPhones, by phone */
  guests: {} as Record<string, Buyer>,
  withdrawals: withdrawals(),
  /** ids of goods and columns that a member has bought, has in the cart, or has collected */
  bought: new Relation({
    1001: [301, 306, ...[402, 414, 431, 432, 433, 435, 436, 438, 441, 450], 401, 404],
  }),
  favourites: new Relation({ 1001: [303, 305, 402, 401, 403] }),
  /** who may not write, the latest first */
  bans: bans(),
  /** the latest first */
  awards: awards(),
  /** to the robots of group chats, the latest first */
  pushes: pushes(),
  /** what members were told; `newsOf` reads it */
  news: [] as News[],
  /** private letters, the latest last */
  letters: letters(),
  /** by the uid of who is connected: how letters reach them, and with whom they have a chat open */
  hearers: new Map<number, Set<(frame: string) => void>>(),
  openChats: new Map<number, number>(),
  /** the letter that welcomes newcomers */
  welcome: welcome(),
  reports: [] as { by: User['uid']; about: string; reason: string }[],
  /** whose news a member has looked at: "member-1004", "forum-3" */
  seen: new Relation({ 1001: ['member-1005', 'member-1006', 'member-1017', 'forum-4'] }),

  /** uid by token */
  sessions: new Map<string, User['uid']>(),

  /** codes sent by SMS or e-mail, newest last */
  outbox: [] as { to: string; code: string; time: number; wrong: number }[],
  /** the phone's own number, by the token of the service that knows it */
  ownNumbers: new Map<string, string>(),
  /** phones and addresses that somebody has proven to own, and when */
  proofs: new Map<string, number>(),
  faults: [] as Fault[],
  /** when this world began, in milliseconds since the epoch */
  opened: Date.now(),
  /** milliseconds by which the sandbox's clock was put forward */
  ahead: 0,
  /** what was asked, for tests */
  asked: [] as { path: string; data: Record<string, unknown>; headers: Record<string, string> }[],
})
export type World = ReturnType<typeof createWorld>

/** Signs a member in, as every way in answers it. */
export function signIn(world: World, { user }: Member) {
  const token = `sandbox-${user.uid}-${world.sessions.size + 1}`
  world.sessions.set(token, user.uid)
  return { user, token, token_time: Math.floor(Date.now() / 1000) + 30 * 86400 }
}

export const boundAccounts = ({ phone, email, weixin }: Member): BoundAccounts => ({
  phone: phone.replace(/^(\d{3})\d{4}/, '$1****'),
  email: email.replace(/^(.).*(?=@)/, '$1***'),
  weixin,
  phone_enc: phone && encodeURIComponent(encrypt(phone)),
  email_enc: email && encodeURIComponent(encrypt(email)),
})
