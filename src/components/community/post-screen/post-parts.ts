import { isShortPost } from '@/components/community/post-list-item/post-view'
import { parseEmotion, parseText } from '@/emoji/parseEmotion'
import type { Activity } from '@/types/activity'
import type { Config } from '@/types/config'
import { PostKind, type Picture, type Post } from '@/types/post'
import { siteMoment } from '@/util/clock'
import { isOn } from '@/util/flag'
import { postContentHandle } from '@/util/post-html'

// What the post screen shows of a post, worked out from the record and the settings alone.

const questionnaireOf = (post: Post) => (Number(post.qid) ? post.question : undefined)

export const titleOf = (post: Post) => questionnaireOf(post)?.title ?? post.title ?? ''

/** The picture across the top, and its height as a share of its width. */
export function coverOf(post?: Post, activity?: Activity): { src: string; shape: number } | undefined {
  if (activity) return activity.cover ? { src: activity.cover, shape: 3 / 4 } : undefined
  if (!post) return undefined
  const questionnaire = questionnaireOf(post)
  const own = post.type === PostKind.post && !isShortPost(post) ? post.cover : ''
  const src = questionnaire?.image || own
  const mode = questionnaire ? questionnaire.cover_mode : post.cover_mode
  return src ? { src, shape: mode === 'left_and_right' ? 3 / 4 : 9 / 16 } : undefined
}

/** Where the pictures stand that aren't part of the text: to be swiped above it, or in a grid below it. */
export function picturesAt(
  post: Post,
  { community, editor_end_time }: Pick<Config, 'community' | 'editor_end_time'>,
): 'top' | 'grid' | undefined {
  if (!post.image?.length) return undefined
  if (post.type === PostKind.question) return 'grid'

  const from = (post.from ?? '').toLowerCase()
  const isShort = isOn(post.is_weibo)
  if (!isOn(community.cover_show)) {
    const isOfApp = post.type === PostKind.post && !isOn(post.is_announce) && from !== 'pc'
    return isShort && (isOfApp || post.type === PostKind.video) ? 'top' : undefined
  }
  const { create_new_time: created } = post
  const isOld =
    from !== 'houtai' && !!created && !!editor_end_time && siteMoment(created) < siteMoment(editor_end_time)
  return isShort || from === 'grab' || isOld ? 'grid' : undefined
}

/**
 * Height of the swiped pictures on a screen 375 pixels wide, after the shape of the first; one without a size
 * counts as square.
 */
export function swiperHeight({ width = 0, height = 0 }: Picture): number {
  const ratio = width && height ? width / height : 1
  if (ratio > 1.5) return 235
  return ratio < 0.75 ? 470 : Math.floor((750 / ratio) * 0.94) / 2
}

/** How much of the text can be read before paying: all, its beginning, or nothing. */
export function textShown(post: Post): 'all' | 'start' | 'none' {
  const { need_pay, pay_set } = post
  if (!isOn(need_pay) || !isOn(pay_set?.content_pay)) return 'all'
  if (Number(pay_set?.content_rate) >= 1) return 'start'
  return post.type === PostKind.post && !isShortPost(post) ? 'none' : 'all'
}

/** What the pay button says; nothing when there is nothing to buy, or not on this phone. */
export function payOffer(
  post: Post,
  { com_thread_pay_score_name, token_name }: Pick<Config, 'com_thread_pay_score_name' | 'token_name'>,
  isIos: boolean,
): string {
  const { need_pay, pay_set, content, file, image } = post
  const kind = Number(pay_set?.pay_type ?? 0)
  const price = parseFloat(String(pay_set?.pay_amount))
  if (!isOn(need_pay) || !pay_set || isNaN(price) || (isIos && kind !== 2)) return ''
  const unit = ['元', com_thread_pay_score_name, token_name][kind] ?? ''
  const parts = [
    isOn(pay_set.content_pay) && content && '内容',
    isOn(pay_set.file_pay) && file?.length && '附件',
    isOn(pay_set.picture_pay) && image?.length && '图片',
  ].filter(Boolean)
  return `支付${kind === 0 ? '￥' : ''} ${pay_set.pay_amount} ${unit}解锁全部付费${parts.join('和') || '内容'}`
}

/** A written text as HTML. What the back office writes is HTML already. */
export const bodyHtml = (text = '', from?: string) =>
  parseEmotion(postContentHandle(from === 'HouTai' ? text : parseText(text))).replace(/\s/g, ' ')

/** Whether a deadline has passed; "无限制" never does. */
export const isOver = (deadline: string | undefined) => !!deadline && siteMoment(deadline) < Date.now()
