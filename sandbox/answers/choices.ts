import type { Section } from '../../src/types/forum'
import { flag, refuse, signedIn, type Answers, type Ask } from '../answer'
import { findPost } from '../community/posts'
import { areas, type StoredForum } from '../content/forums'
import { topicClasses } from '../content/topics'

const findForum = ({ world, text }: Ask, field: string) =>
  world.forums.find(({ id }) => String(id) === text(field))

const sectionOf = ({ world, viewer }: Ask, forum: StoredForum): Section => {
  const { id, name, logo, logo_src, type, is_anonymous } = forum
  const is_follow = flag(world.joins.has(viewer?.user.uid, id))
  return { id, name, logo, logo_src, type, is_anonymous, is_follow }
}

/** Forums by area, those that the member belongs to in front. */
const postingForums = signedIn((ask) => {
  const { forums } = ask.world
  const show = (forum: StoredForum): Section => ({
    ...sectionOf(ask, forum),
    child_list_three: forums.filter(({ parent }) => parent === forum.id).map((one) => sectionOf(ask, one)),
  })
  const all = forums.filter(({ parent }) => !parent).map(show)
  const own = all.filter(({ is_follow }) => is_follow)
  const groups = [
    { name: '我的版块', child_list: own },
    ...areas.map(({ name, forums: ids }) => ({
      name,
      child_list: all.filter(({ id }) => ids.includes(Number(id))),
    })),
  ]
  return { list: groups.filter(({ child_list }) => child_list.length) }
})

const mostRead = ({ world }: Ask, ids?: number[]) =>
  world.topics.filter(({ id }) => !ids || ids.includes(id)).slice(0, 10)

/** What writers choose from: forums, their classes, topics. */
export const choices: Answers = {
  'drapi/com/forumsend': postingForums,
  'drapi/com/gettransferfid': signedIn((ask) => {
    const { world, text } = ask
    const author = findPost(world, text('tid'))?.author_uid
    const belongs = ({ id }: StoredForum) =>
      world.joins.has(author, id) ||
      world.posts.some(({ fid, author_uid }) => fid === id && author_uid === author)
    const list = areas.map(({ name, forums }) => ({
      name,
      child_list: world.forums
        .filter((forum) => forums.includes(forum.id) && belongs(forum))
        .map((forum) => sectionOf(ask, forum)),
    }))
    return { list: list.filter(({ child_list }) => child_list.length) }
  }),
  'drapi/com/forumsendclass': (ask) => ({ list: findForum(ask, 'forum_id')?.classes ?? [] }),
  'drapi/com/forumget': (ask) => {
    const forum = findForum(ask, 'fid')
    return forum ? { forum } : refuse('版块不存在')
  },

  'drapi/com/sendtopic': ({ world }) =>
    topicClasses.map(({ name, topics }) => ({
      name,
      topic: topics.flatMap((id) => world.topics.find((topic) => topic.id === id) ?? []),
    })),
  'drapi/com/hot_topic_list': (ask) =>
    mostRead(ask, topicClasses.find(({ id }) => id === ask.number('class_id'))?.topics),
}
