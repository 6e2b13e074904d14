/*
 * Picks the function that fetches a channel's pages and brings the answers of several requests
 * into one shape: posts, whether more follow, and for some channels a part of the head above them.
 * `sourceOf` chooses once per channel; the caller then asks the chosen loader for one page after
 * another. Nothing is kept here between calls. Topics alone read the head that is handed in,
 * because they build on what it already holds.
 */
import { roomsOf } from '@/components/community/live-rooms/states'
import { flowOf, type PostPage } from '@/components/community/post-list-item/post-feed'
import { channelData } from '@/composables/home-data'
import { useStore } from '@/store'
import type { Forum } from '@/types/forum'
import { HomeChannel, isLive, type Channel } from '@/types/home'
import type { LiveRoom } from '@/types/live'
import type { Post } from '@/types/post'
import type { Topic } from '@/types/topic'
import type { User } from '@/types/user'
import { payload, rowsIn } from '@/util/envelope'
import { isOn } from '@/util/flag'
import { getChannelDataList } from '@/util/http/channels'
import { getindexPostList } from '@/util/http/home'
import { getLiveList } from '@/util/http/live'
import { rankTopicList } from '@/util/http/rankings'
import { normalizeForum } from '@/util/forum'
import { sentRows } from '@/util/transport'

// What the channels of the home tab ask of the back-end.

/** What stands above the posts, by channel. */
export interface Head {
  users: User[]
  joined: Forum[]
  forums: Forum[]
  topics: Topic[]
  rooms: LiveRoom[]
}

interface Page extends PostPage {
  head?: Partial<Head>
}

/**
 * Copies each post instead of changing it, so the answer of the back-end stays as it came. A
 * missing list gives an empty one.
 */
const marked = (posts: Post[] = []) => posts.map((post) => ({ ...post, isRecommend: 1 as const }))

/** Posts that the user may like, other ones each time. */
export const recommended = async ({ id }: Channel) =>
  marked(payload(await getChannelDataList({ channel_id: id, page: 1, is_refresh: 1 })).rand_thread_list)

async function ordinary(page: number, channel: Channel): Promise<Page> {
  const data = await channelData(channel, page)
  // All three must hold: from page 2 on `thread_list` is used even with both switches on, so the
  // recommended posts can only open the channel.
  const startsRecommended = isOn(channel.recommend_open) && isOn(channel.recommend_first_open) && page === 1
  return {
    posts: startsRecommended ? marked(data.rand_thread_list) : (data.thread_list ?? []),
    more: isOn(data.has_more),
    flow: { ...flowOf(data), sized: true },
  }
}

/** Visitors see one page. */
async function follow(page: number): Promise<Page> {
  const { user } = payload(await getindexPostList({ type: 'follow', page, row: 10 }))
  // `more` below is worked out from this list, so an answer without `user` or without posts ends
  // the paging instead of asking for ever further pages.
  const posts = user?.post ?? []
  return {
    posts,
    more: posts.length > 0 && useStore().hasLogin,
    head: { users: user?.user ?? [] },
  }
}

async function forums(page: number): Promise<Page> {
  const { forum } = payload(await getindexPostList({ type: 'forum', page, row: 10 }))
  const posts = forum?.thread_list ?? []
  return {
    posts,
    more: posts.length > 0,
    head: { joined: forum?.forum_follow?.list ?? [], forums: (forum?.forum_list ?? []).map(normalizeForum) },
  }
}

/**
 * Serves as the size to ask for and as the mark of a full page: when `sentRows` gives 20 another
 * page may follow, at 19 the list is at its end.
 */
const topicRows = 20
async function topics(page: number, _: Channel, known: Head): Promise<Page> {
  const next = rowsIn(await rankTopicList({ page, row: topicRows }))
  // A new `topics` list replaces the one in the head, so every answer must carry the earlier
  // topics as well: with 20 known, a full page 2 returns 40. Page 1 starts from nothing, which
  // keeps a refresh from showing topics twice.
  const before = page === 1 ? [] : known.topics
  return { posts: [], more: sentRows(next) >= topicRows, head: { topics: [...before, ...next] } }
}

async function live(): Promise<Page> {
  return { posts: [], more: false, head: { rooms: roomsOf(payload(await getLiveList())) } }
}

type Source = (page: number, channel: Channel, known: Head) => Promise<Page>

/**
 * Looked up by channel id only after `isLive` has said no; an id without an entry here falls to
 * `ordinary`.
 */
const ownSources: Partial<Record<number, Source>> = {
  [HomeChannel.follow]: follow,
  [HomeChannel.forums]: forums,
  [HomeChannel.topics]: topics,
}

/** Loads a channel's pages. */
export const sourceOf = (channel: Channel): Source =>
  isLive(channel) ? live : (ownSources[channel.id] ?? ordinary)
