import type { Config } from '@/types/config'
import type { Post } from '@/types/post'
import { listOf, recordOf } from './envelope'
import { platform } from '@platform'

/** Makes a record plain to read; loaders run it once on everything that they receive. */
export function normalizePost(post: Post): Post {
  const pictures = listOf(post.image).filter(({ image }) => image)
  return Object.assign(post, {
    user: recordOf(post.user),
    forum: post.forum?.id ? post.forum : undefined,
    question: recordOf(post.question),
    answer: recordOf(post.answer),
    answer_user: recordOf(post.answer_user),
    event: recordOf(post.event),
    pay_set: recordOf(post.pay_set),
    reward_user: recordOf(post.reward_user),
    type: Number(post.type),
    // Cards may lack it, and only 0 closes the comments.
    is_close_comment: post.is_close_comment ?? 1,
    image: pictures.map((picture) => ({ ...picture, image: picture.image.split('?')[0] })),
    file: listOf(post.file),
    topic: listOf(post.topic),
    at_user: listOf(post.at_user),
    at_department: listOf(post.at_department),
    at_attention_user: listOf(post.at_attention_user),
  })
}

const fields = [
  'user',
  'nameless_id',
  'author_uid',
  'answer_num',
  'send_time',
  'topic',
  'summary',
  'view_count',
  'reply_count',
  'is_support',
  'support_count',
  'is_collect',
  'collect_count',
  'forum',
  'is_weibo',
  'qid',
  'type',
  'title',
  'need_pay',
  'reward',
  'from',
  'is_announce',
  // What the bar at the foot says and sends.
  'post_id',
  'is_close_comment',
  'is_me',
  // What takes room above the text: without it the text would move when the whole post arrives.
  'oid',
  'pay_set',
  'question',
  'answer',
  'cover',
  'cover_mode',
  'image',
  'video_url',
  'video_id',
  'psign',
  'video_cover',
  'video_url_width',
  'video_url_height',
] as const satisfies (keyof Post)[]

/** What the post screen shows of a card's post at once. */
export const getDetailsInfo = (post: Post | undefined) =>
  post &&
  (Object.fromEntries(fields.map((field) => [field, post[field]])) as Pick<Post, (typeof fields)[number]>)

/** Codes by which the back-end names the places where reading may cost something. */
const places = { android: ['app', 'android'], ios: ['ios_app', 'ios'], h5: ['h5', 'H5'] }

/** Whether posts that cost something may be offered here. */
export const isShowPayRead = ({
  com_thread_pay_open,
  com_thread_pay_platform = '',
}: Pick<Config, 'com_thread_pay_open' | 'com_thread_pay_platform'>) =>
  Number(com_thread_pay_open) === 1 &&
  com_thread_pay_platform.split(',').some((code) => places[platform.registerPlatform()].includes(code))
