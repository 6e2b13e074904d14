import type { HomeData, HomeFeed } from '../../src/types/home'
import type { Post } from '../../src/types/post'
import { flag, pageOf, type Answers, type Ask } from '../answer'
import { channelsOf } from '../community/channels'
import { findMember, showMember } from '../community/people'
import { isPinned } from '../community/pins'
import { openPosts, showCard } from '../community/posts'
import { mallNavigation, schoolNavigation, type StoredChannel } from '../content/home'
import type { StoredPost } from '../content/posts/write'
import type { World } from '../world'

const cards = ({ world, viewer }: Ask, posts: StoredPost[]) =>
  posts.map((post) => showCard(world, post, viewer))

const pinned = (ask: Ask): Post[] =>
  cards(
    ask,
    openPosts(ask.world, ask.viewer).filter((post) => isPinned(ask.world, post, 'index_top')),
  )

const belongs = (world: World, { forums, kinds, recommended }: StoredChannel, post: StoredPost) =>
  recommended?.includes(post.id) ||
  (forums
    ? forums.includes(post.fid)
    : kinds
      ? kinds.includes(post.type)
      : !isPinned(world, post, 'index_top'))

/** Posts that a recommendation refresh brings up: other ones each time. */
function recommended(ask: Ask, posts: StoredPost[]) {
  const start = (ask.world.refreshes++ * 7 + 40) % Math.max(1, posts.length - 4)
  return cards(ask, posts.slice(start, start + 4))
}

const hasNews = ({ world, viewer }: Ask, posts: StoredPost[], key: string) =>
  flag(posts.some(({ time }) => time > Date.now() - 2 * 86400000) && !world.seen.has(viewer?.user.uid, key))

/** Whom the reader follows, and what these have posted; others' posts while there are none. */
function followed(ask: Ask): HomeFeed {
  const { world, viewer } = ask
  const uids = world.follows.of(viewer?.user.uid).map(Number)
  const posts = openPosts(world, viewer)
  const byThem = posts.filter(({ author_uid, nameless_id }) => uids.includes(author_uid) && !nameless_id)
  const user = uids.flatMap((uid) => {
    const member = findMember(world, uid)
    const own = byThem.filter(({ author_uid }) => author_uid === uid)
    return member
      ? [{ ...showMember(world, member, viewer), exist_new_thread: hasNews(ask, own, `member-${uid}`) }]
      : []
  })
  return { user: { user, post: cards(ask, pageOf(uids.length ? byThem : posts, ask)) } }
}

/** People and forums that the reader doesn't follow yet. */
function worthFollowing({ world, viewer }: Ask): HomeFeed {
  const uid = viewer?.user.uid
  const others = world.members.filter(({ user }) => user.uid !== uid && !world.follows.has(uid, user.uid))
  const forums = world.forums.filter(
    ({ id, closed, founder }) => !closed && !founder && !world.joins.has(uid, id),
  )
  return {
    user: {
      user: others.slice(0, 9).map((member) => showMember(world, member, viewer)),
      forum: forums.map((forum) => ({ ...forum, is_follow: flag(false) })),
    },
  }
}

/** The forums that the reader has joined and others worth it, with the news from the joined ones. */
function joined(ask: Ask): HomeFeed {
  const { world, viewer } = ask
  const posts = openPosts(world, viewer)
  const isJoined = ({ id }: { id: number }) => world.joins.has(viewer?.user.uid, id)
  const list = world.forums.filter(isJoined).map((forum) => ({
    ...forum,
    exist_new_thread: hasNews(
      ask,
      posts.filter(({ fid }) => fid === forum.id),
      `forum-${forum.id}`,
    ),
  }))
  const forum_list = world.forums
    .filter((forum) => forum.closed !== 2 && !forum.founder && !isJoined(forum))
    .map((forum) => ({ ...forum, is_member: flag(false) }))
  const inThem = posts.filter(({ fid }) => !list.length || list.some(({ id }) => id === fid))
  return { forum: { forum_follow: { list }, forum_list, thread_list: cards(ask, pageOf(inThem, ask)) } }
}

/** The home tab. */
export const home: Answers = {
  'drapi/common/pageindex': (ask): HomeData => ({
    hot_search: ask.world.hotSearches,
    nav: ask.world.navigation,
    channel_list: channelsOf(ask.world, ask.viewer),
    announce: ask.world.notices,
    index_top: pinned(ask),
  }),
  'drapi/com/getindextop': (ask) => ({ index_top: pinned(ask) }),

  'drapi/channel/getchanneldatalist': (ask) => {
    const channel = ask.world.channels.find(({ id }) => id === ask.number('channel_id'))
    if (!channel) return { thread_list: [], rand_thread_list: [], has_more: 0 }
    const posts = openPosts(ask.world, ask.viewer).filter((post) => belongs(ask.world, channel, post))
    const refresh = ask.number('is_refresh')
    const { information_flow_show, video_show_pattern, immersion_show_time } = channel
    return {
      thread_list: refresh ? [] : cards(ask, pageOf(posts, ask)),
      rand_thread_list: refresh ? recommended(ask, posts) : [],
      has_more: flag(!refresh && ask.number('page', 1) * 10 < posts.length),
      count: posts.length,
      information_flow_show,
      video_show_pattern,
      immersion_show_time,
      video_animated_cover: 0,
    }
  },

  'drapi/com/indexthread': (ask) => {
    if (ask.text('type') === 'forum') return joined(ask)
    return ask.text('recommend') ? worthFollowing(ask) : followed(ask)
  },

  'drapi/common/nav': ({ number }) => ({ 3: mallNavigation(), 5: schoolNavigation() })[number('type')] ?? [],
  'drapi/common/nav_click': () => ({}),
  'drapi/common/get_all_hot_search': ({ world }) => world.hotSearches,
  'drapi/com/announce': ({ world }) => world.notices,
  'drapi/weixin/get_live_info': ({ world, text }) =>
    text('action') === 'get_replay'
      ? { live_replay: [{ media_url: '/api/media/house.mp4' }] }
      : { room_info: world.liveRooms },
  // A poster brings people to what is on or coming.
  'drapi/weixin/get_shared_code': ({ world, text }) => {
    const room = world.liveRooms.find(({ roomid }) => String(roomid) === text('rommid'))
    return room && room.live_status <= 102
      ? { errcode: 0, posterUrl: `/api/pictures/splash-${room.roomid}-600x900.svg` }
      : { errcode: 300023 }
  },
}
