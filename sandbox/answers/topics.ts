import type { Topic } from '../../src/types/topic'
import { flag, pageOf, refuse, signedIn, type Answers, type Ask } from '../answer'
import { findMember } from '../community/people'
import { openPosts, showCard } from '../community/posts'
import { topicClasses, type StoredTopic } from '../content/topics'

/** A topic as its reader gets it: what has happened here counts, too. */
function show({ world, viewer }: Ask, { founder, ...topic }: StoredTopic): Topic {
  const member = founder ? findMember(world, founder) : undefined
  return {
    ...topic,
    ...(member && { nickname: member.user.nickname }),
    is_follow: flag(world.topicFollows.has(viewer?.user.uid, topic.id)),
    follow_count: (topic.follow_count ?? 0) + world.topicFollows.to(topic.id).length,
  }
}

const showAll = (ask: Ask, topics: StoredTopic[]) => topics.map((topic) => show(ask, topic))

const follow = (on: boolean) =>
  signedIn(({ world, viewer, number }) => {
    if (!world.topics.some(({ id }) => id === number('oid'))) return refuse('该话题不存在')
    world.topicFollows.set(viewer.user.uid, number('oid'), on)
    return on ? '关注成功' : '已取消关注'
  })

/** Topics, who follows them, and what is posted on them. */
export const topics: Answers = {
  'drapi/com/topic_class_list': () => topicClasses.map(({ id, name }) => ({ id, name })),
  'drapi/com/topic_list': (ask) => {
    const ids: number[] = topicClasses.find(({ id }) => id === ask.number('class_id'))?.topics ?? []
    const own = ask.world.topics.filter(({ id }) => ids.includes(id))
    return showAll(ask, pageOf(own, ask))
  },
  'drapi/com/topic_detail': (ask) => {
    const topic = ask.world.topics.find(({ id }) => id === ask.number('id'))
    return topic ? show(ask, topic) : refuse('该话题不存在')
  },
  'drapi/com/topic_weibo_list': (ask) => {
    const { world, viewer, number, text } = ask
    const posts = openPosts(world, viewer).filter(({ oid }) => Number(oid) === number('id'))
    const liked = (id: number) => world.likes.to(`thread-${id}`).length
    const order =
      text('type') === 'hot'
        ? [...posts].sort(
            (one, other) =>
              liked(other.id) - liked(one.id) || Number(other.view_count) - Number(one.view_count),
          )
        : [...posts].sort((one, other) => other.time - one.time)
    return pageOf(order, ask).map((post) => [showCard(world, post, viewer)])
  },
  'drapi/common/followtopic': follow(true),
  'drapi/common/followtopicdel': follow(false),
  'drapi/user/my_follow_topic': signedIn((ask) => {
    const followed = ask.world.topicFollows.of(ask.viewer.user.uid)
    return showAll(
      ask,
      pageOf(
        followed.flatMap((id) => ask.world.topics.find((topic) => String(topic.id) === id) ?? []),
        ask,
      ),
    )
  }),
  'drapi/user/my_send_topic': signedIn((ask) =>
    showAll(
      ask,
      pageOf(
        ask.world.topics.filter(({ founder }) => founder === ask.viewer.user.uid),
        ask,
      ),
    ),
  ),
}
