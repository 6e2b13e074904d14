import type { CheckInEntry, PopularUser, RankBoard, ScoreEntry } from '../../src/types/ranking'
import { PostKind, type Post } from '../../src/types/post'
import { pageOf, pathOf, type Answers, type Ask } from '../answer'
import { checkInsToday } from '../community/check-ins'
import { findMember } from '../community/people'
import { openPosts, showCard } from '../community/posts'
import type { Member } from '../content/members'
import type { StoredPost } from '../content/posts/write'

type Count = (member: Member) => number

const allFans: Count = ({ user }) => user.fans ?? 0
/** A part of a member's followers, another one for each, came this week. */
const newFans: Count = ({ user }) => Math.round((allFans({ user } as Member) * (Number(user.uid) % 9)) / 100)

const byMost = (members: Member[], count: Count) =>
  members.filter((member) => count(member) > 0).sort((one, other) => count(other) - count(one))

const popular = ({ world }: Ask, count: Count): PopularUser[] =>
  byMost(world.members, count).map((member) => {
    const { uid, avatar, nickname, real_name, is_show_dep } = member.user
    const user = { real_name, is_show_dep }
    const counts = { fans: allFans(member), new_fans: newFans(member), last_fans: count(member) }
    return { uid, avatar: pathOf(avatar), nickname, user, ...counts }
  })

const scores = ({ world }: Ask): ScoreEntry[] =>
  byMost(world.members, ({ wallet }) => wallet.points)
    .slice(0, 10)
    .map(({ user, wallet }) => ({
      uid: user.uid,
      nickname: user.nickname,
      avatar: pathOf(user.avatar),
      avatar_128: pathOf(user.avatar_128),
      score: wallet.points,
      score_name: '积分',
    }))

const words = ({ world }: Ask) =>
  [...world.searches].sort(([, one], [, other]) => other - one).map(([keyword]) => keyword)

const kinds: Record<number, (post: StoredPost) => boolean> = {
  1: ({ type, is_weibo }) => type === PostKind.post && !is_weibo,
  2: ({ type }) => type === PostKind.video,
  3: ({ is_weibo }) => !!is_weibo,
  4: ({ type }) => type === PostKind.news,
}
const days: Record<number, number> = { 1: 1, 2: 7, 3: 30 }

/** Posts of a kind by their comments. Short ones go by how they begin. */
function discussed({ world, viewer }: Ask, kind: number, period = 4): Post[] {
  const since = days[period] ? Date.now() - days[period] * 86400000 : 0
  return openPosts(world, viewer)
    .filter((post) => kinds[kind]?.(post) && post.time >= since)
    .sort((one, other) => other.reply_count - one.reply_count)
    .map((post) => {
      const card = showCard(world, post, viewer)
      const title = post.title || post.summary
      return { ...card, title, cover: post.cover || post.image[0]?.image || '0' }
    })
}

const checkIns = ({ world }: Ask, by: 'today' | 'continuous' | 'accumulate'): CheckInEntry[] =>
  [...checkInsToday(world)]
    .filter(([, record]) => record[by])
    .sort(([, one], [, other]) =>
      by === 'today' ? one.today.localeCompare(other.today) : other[by] - one[by],
    )
    .flatMap(([uid, record]) => {
      const user = findMember(world, uid)?.user
      return user ? [{ uid, user: { ...user, avatar: pathOf(user.avatar) }, ...record }] : []
    })

const boards = (ask: Ask): RankBoard[] => {
  const onPosts = ([1, 2, 3, 4] as const).map((id) => ({
    id,
    sort: id,
    title_one: '热评榜',
    rank_list: discussed(ask, id)
      .slice(0, 3)
      .map((thread) => ({ thread })),
  }))
  const topics = ask.world.topics.slice(0, 6).map((topic) => ({ topic }))
  return [
    ...onPosts,
    { id: 7, sort: 5, title_one: '热搜榜', rank_list: words(ask).slice(0, 12) },
    { id: 5, sort: 6, title_one: '话题榜', rank_list: topics },
    { id: 6, sort: 7, title_one: '人气榜', rank_list: popular(ask, allFans).slice(0, 6) },
    { id: 8, sort: 8, title_one: '积分榜', rank_list: scores(ask).slice(0, 6) },
    { id: 9, sort: 9, title_one: '签到榜', rank_list: [] },
  ]
}

/** Who and what leads. */
export const rankings: Answers = {
  'commonapi/rank/ranklist': boards,
  'commonapi/rank/topicranklist': (ask) => pageOf(ask.world.topics, ask, ask.number('row', 20)),
  'commonapi/rank/searchranklist': (ask) => pageOf(words(ask), ask).map((keyword) => ({ keyword })),
  'commonapi/rank/scoreranklist': scores,
  'commonapi/rank/userranklist': (ask) => {
    const ranked = popular(ask, ask.text('type') === 'week' ? newFans : allFans)
    return { list: pageOf(ranked, ask), rank: ranked.find(({ uid }) => uid === ask.viewer?.user.uid) }
  },
  'commonapi/rank/threadranklist': (ask) =>
    pageOf(discussed(ask, ask.number('type'), ask.number('time_type')), ask),
  'commonapi/rank/usersignranklist': (ask) => {
    const by = (['today', 'continuous', 'accumulate'] as const).find((name) => name === ask.text('type'))
    return by ? checkIns(ask, by) : []
  },
}
