import type { Found } from '../../src/types/search'
import { PostKind, type Post } from '../../src/types/post'
import { pageOf, pathOf, type Answers, type Ask } from '../answer'
import { showMember } from '../community/people'
import { openPosts, showCard } from '../community/posts'
import { attachedColumns, attachedGoods } from '../content/goods'

const holds = (word: string, ...texts: (string | undefined)[]) =>
  !!word && texts.some((text) => text?.toLowerCase().includes(word.toLowerCase()))

/** Posts that hold a word, of some kinds or of all. */
function postsWith(ask: Ask, accepts: (post: Post) => boolean = () => true) {
  const { world, viewer, text, number } = ask
  const word = text('keyword')
  const posts = openPosts(world, viewer).filter(
    (post) =>
      holds(word, post.title, post.summary, post.content, post.topic?.join()) &&
      (!number('fid') || post.fid === number('fid')) &&
      accepts(post),
  )
  return pageOf(posts, ask).map((post) => showCard(world, post, viewer))
}

const ofKind =
  (...kinds: PostKind[]) =>
  ({ type, is_weibo }: Post) =>
    kinds.includes(type) && !is_weibo

/** A search counts once, however many of its pages are read. */
function count({ world: { searches }, text, number }: Ask) {
  const word = text('keyword')
  if (word && number('page', 1) === 1) searches.set(word, (searches.get(word) ?? 0) + 1)
}

function found(ask: Ask): Found {
  const { world, viewer, text } = ask
  const word = text('keyword')
  count(ask)
  const people = world.members.filter(({ user }) => holds(word, user.nickname, user.rztx, user.signature))
  const forums = world.forums.filter(({ name, title, closed }) => closed !== 2 && holds(word, name, title))
  return {
    thread: postsWith(ask, ofKind(PostKind.post)),
    forum: pageOf(forums, ask).map((forum) => ({
      ...forum,
      logo: pathOf(forum.logo),
      is_member: world.joins.has(viewer?.user.uid, forum.id) ? 1 : 0,
    })),
    user: pageOf(people, ask).map((member) => showMember(world, member, viewer)),
    thread_news: postsWith(ask, ofKind(PostKind.news)),
  }
}

/** Searching the site, the community or one forum. */
export const search: Answers = {
  'drapi/common/search': (ask): Found => {
    const { world, viewer, text } = ask
    const word = text('keyword')
    const topics = world.topics.filter(({ title }) => holds(word, title))
    const goods = Object.values(attachedGoods).filter(({ store_name }) => holds(word, store_name))
    const columns = Object.values(attachedColumns).filter(({ name }) => holds(word, name))
    return {
      ...found(ask),
      thread_content: postsWith(ask),
      thread_weibo: postsWith(ask, ({ is_weibo }) => !!is_weibo),
      thread_video: postsWith(ask, ofKind(PostKind.video)),
      thread_answer: postsWith(ask, ofKind(PostKind.question)),
      question: postsWith(ask, ofKind(PostKind.questionnaire)),
      topic: pageOf(topics, ask).map(({ founder, ...topic }) => ({
        ...topic,
        is_follow: world.topicFollows.has(viewer?.user.uid, topic.id) ? 1 : 0,
      })),
      product: pageOf(goods, ask).map((one) => ({ ...one, store_name: one.store_name ?? '' })),
      zg_goods: pageOf(columns, ask).map((one) => ({ ...one, name: one.name ?? '' })),
    }
  },
  'drapi/common/searchdrel': found,
  'drapi/common/searchforum': (ask) => {
    count(ask)
    return { thread: postsWith(ask, ({ type }) => type !== PostKind.news) }
  },

  'drapi/common/get_auto_completion': ({ world, text }) => {
    const word = text('keyword')
    const words = [
      ...world.hotSearches.map(({ title }) => title),
      ...world.topics.map(({ title }) => title),
      ...world.posts.flatMap(({ title }) => title ?? []),
    ]
    return [...new Set(words)]
      .filter((known) => holds(word, known))
      .slice(0, 10)
      .map((keyword) => ({ keyword }))
  },
}
