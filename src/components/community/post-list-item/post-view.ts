import { isAnonymous } from '@/components/people/drel-user/author'
import type { Config } from '@/types/config'
import { PostKind, type Picture, type Post, type PostGoods } from '@/types/post'
import type { User } from '@/types/user'
import { isOn } from '@/util/flag'
import { getStatus, type LabelKey, type State } from './postTypeTags'

// What a card shows of a post, worked out from the record alone.

export const isShortPost = (post: Post) => post.type === PostKind.post && isOn(post.is_weibo)
export const isVideo = (post: Post) => post.type === PostKind.video || isOn(post.video_id)
export const isDeleted = ({ status }: Post) => Number(status) === -1
/** The back-end has kinds that this app doesn't show. */
export const isOfKnownKind = ({ type }: Post) => type in PostKind

/** The id under which a post's likes are sent and counted. */
export const likeId = ({ post_id, id }: Post) => post_id ?? id

/** The author's own post; an anonymous one knows it only by what the back-end says. */
export const isOwnPost = (post: Post, viewer: Partial<User>) =>
  isAnonymous(post)
    ? Number(post.is_del_thread) === 1
    : !!viewer.uid && Number(post.author_uid ?? post.user?.uid) === Number(viewer.uid)

/** Written in the back office or on the web site: the app's composers would lose a part of it. */
export const isFromElsewhere = ({ from = '' }: Post) => /^houtai$|pc/i.test(from)

/** The text between picture and foot. */
interface Body {
  /** side by side, or one below the other */
  isRow: boolean
  cover: string
  title: string
  text: string
  showSummary: boolean
  /** place and time of an activity */
  place?: { address: string; time: string }
  /** what a standard post says of its whole text: free to read, or behind a payment */
  fullText?: 'free' | 'paid'
  state?: State
  hasReward: boolean
}

export function bodyOf(post: Post): Body {
  const { type, question, event, pay_set, image = [] } = post
  const onlyPicture = image.length === 1 ? image[0].image : ''
  const covers: Partial<Record<PostKind, string | undefined>> = {
    [PostKind.questionnaire]: question?.image,
    [PostKind.question]: image.length ? post.image_170_170?.[0]?.image || image[0].image : '',
    [PostKind.video]: '',
  }
  const cover = (type in covers ? covers[type] : post.cover || onlyPicture) || ''
  const alwaysRow = [PostKind.questionnaire, PostKind.question, PostKind.activity].includes(type)
  const isRow =
    !isVideo(post) && !!cover && (alwaysRow || (!isShortPost(post) && post.cover_mode === 'left_and_right'))
  const isStandard = type === PostKind.post && !isShortPost(post)
  const told =
    type === PostKind.questionnaire
      ? { title: question?.title, text: question?.content }
      : type === PostKind.activity
        ? { title: event?.title, text: event?.content || event?.summary }
        : { title: post.title, text: post.summary }

  return {
    isRow,
    cover,
    title: told.title ?? '',
    text: told.text ?? '',
    showSummary:
      type !== PostKind.activity &&
      !isRow &&
      !!pay_set &&
      (!Number(post.need_pay) || Number(pay_set.content_pay) !== 0),
    place:
      type === PostKind.activity && !isRow
        ? { address: event?.address || '暂无', time: String(event?.start_time ?? '') }
        : undefined,
    fullText: isStandard && pay_set ? (isOn(pay_set.content_pay) ? 'paid' : 'free') : undefined,
    state: getStatus(post),
    hasReward: type === PostKind.question && isOn(post.answer?.award?.is_show),
  }
}

/** Which grid the pictures of a card stand in; one picture alone belongs to the body. */
export function gridOf(post: Post): { postType: '1' | '2'; showType: number } | undefined {
  if (post.type !== PostKind.post || !((post.image?.length ?? 0) > 1)) return undefined
  if (isShortPost(post)) return { postType: '2', showType: 9 }
  if (isOn(post.index_top)) return { postType: '1', showType: 3 }
  return post.image_show_type === 4 ? undefined : { postType: '1', showType: post.image_show_type ?? 3 }
}

/** Goods and columns come one in a list of its own, which is empty once they were deleted. */
export const attachedGoods = (lists: PostGoods[][] | undefined): PostGoods[] =>
  Array.isArray(lists) ? lists.flatMap((list) => list?.[0] ?? []) : []

/** The one mark in a card's head: the first that holds. */
export function markOf(
  post: Post,
  viewer: Partial<User>,
  { community }: Pick<Config, 'community'>,
  where: { home?: boolean; hasTop?: boolean },
): LabelKey | undefined {
  // A count may come shortened, as "3W": that is more than any threshold.
  const isQuiet = Number(post.reply_count ?? 0) < Number(community.threshold ?? 10)
  const underReview = Number(post.status) === 2 && !Number(post.qid) && isOwnPost(post, viewer)
  const marks: [LabelKey, boolean][] = [
    ['audit', underReview && !where.home],
    ['top', (isOn(post.index_top) || isOn(post.personal_top)) && !!(where.home || where.hasTop)],
    ['recommend', isOn(post.detail_top) && isOn(community.recommend_icon) && !where.home],
    ['essence', isOn(post.is_essence) && isOn(community.essence_icon)],
    ['hot', !isQuiet && isOn(community.hot_icon)],
    ['new', isOn(post.is_new) && isOn(community.new_icon)],
  ]
  return marks.find(([, holds]) => holds)?.[0]
}

/** People and departments that a post mentions; only inside an organisation are there departments. */
export function mentionedIn(post: Post, inOrganisation: boolean) {
  const people: (Partial<User> & { dep_name?: string })[] = inOrganisation
    ? [...(post.at_department ?? []), ...(post.at_user ?? [])]
    : (post.at_attention_user ?? [])
  return people.filter(({ nickname, dep_name }) => nickname || dep_name)
}

/** What stands on a picture: that it goes on beyond its box, or that it moves. */
export function pictureMark({ width = 0, height = 0, format }: Picture, isOnly: boolean, unpaid: boolean) {
  const ratio = width && height ? width / height : 1
  if (isOnly && !unpaid && (ratio < 0.5 || ratio > 2)) return '长图'
  return format === 'GIF' ? 'GIF' : ''
}
