import { PostKind, type Picture, type Post, type PostGoods } from '../../../src/types/post'
import { topics } from '../topics'

/** A post as the back-end keeps it. What depends on the reader is added when it is shown. */
export interface StoredPost extends Omit<Post, 'user' | 'forum' | 'comment' | 'send_time' | 'is_support'> {
  id: number
  post_id: number
  author_uid: number
  fid: number
  /** milliseconds since the epoch */
  time: number
  title: string
  summary: string
  content: string
  image: Picture[]
  view_count: number
  reply_count: number
  support_count: number
  collect_count: number
  /** what a question offers for the best answer, and what others pay to read the answers: points, or tokens */
  bounty?: { amount: number; unit: string; fee?: number; feeIn?: 'tokens'; closed?: boolean }
  /** comments written for this post, before those that could stand under any */
  talk?: Talk[]
}

/** A comment: who says what, and who answers. A writer 0 was deleted since. */
export type Talk = [uid: number, text: string, more?: TalkDetails]

interface TalkDetails {
  pictures?: string[]
  likes?: number
  replies?: Talk[]
  pinned?: boolean
  /** uids of the members that it mentions */
  at?: number[]
  /** the identity of an anonymous writer */
  mask?: number
}

/** A post as this community writes it: what is left out is as with most posts. */
export interface Written extends Partial<Omit<StoredPost, 'image' | 'product_id' | 'column_id'>> {
  id: number
  by: number
  /** hours before now */
  ago: number
  /** paragraphs are lines; pictures are spread between them */
  text: string
  /** "scene-seed-widthxheight" */
  pictures?: string[]
  /** title of a topic */
  on?: string
  /** views, comments, likes, collects */
  counts?: [number, number, number, number]
  goods?: PostGoods[]
  columns?: PostGoods[]
}

export const picture = (name: string): Picture => {
  const [, width, height] = /-(\d+)x(\d+)$/.exec(name) ?? []
  return { image: `/api/pictures/${name}.svg`, width: Number(width), height: Number(height), format: 'SVG' }
}

/** A picture's address in another size; `cut` is a square's side. */
const cut = ({ image }: Picture, side: number): Picture => ({
  image: image.replace(/\d+x\d+(?=\.svg)/, `${side}x${side}`),
  width: side,
  height: side,
})

const html = (text: string, pictures: Picture[]) => {
  const paragraphs = text.split('\n').map((line) => `<p>${line}</p>`)
  const every = Math.max(1, Math.floor(paragraphs.length / Math.max(1, pictures.length)))
  pictures.forEach(({ image }, index) => {
    const after = Math.min(paragraphs.length - 1, index * every)
    paragraphs[after] += `<p><img src="${image}"></p>`
  })
  return paragraphs.join('')
}

const size = (talk: Talk[] = []): number => talk.reduce((sum, [, , more]) => sum + 1 + size(more?.replies), 0)

const idOf = new Map(topics().map(({ id, title }) => [title, id]))

export function write(written: Written): StoredPost {
  const { by, ago, text, pictures = [], on, counts = [0, 0, 0, 0], goods, columns, ...more } = written
  const { id, type = PostKind.post, is_weibo = 0 } = more
  const image = pictures.map(picture)
  const [view_count, reply_count, support_count, collect_count] = counts
  const plain = is_weibo || type === PostKind.question || type === PostKind.video
  return {
    post_id: 100000 + id,
    type,
    is_weibo,
    from: 'app',
    status: 1,
    author_uid: by,
    fid: 1,
    time: Date.now() - ago * 3600000,
    title: '',
    summary: is_weibo ? text : text.replace(/\n/g, ' ').slice(0, 140),
    content: plain ? text : html(text, image),
    image,
    image_170_170: image.map((one) => cut(one, 170)),
    image_112_112: image.map((one) => cut(one, 112)),
    image_show_type: 3,
    topic: on ? [on] : [],
    oid: on ? (idOf.get(on) ?? 0) : 0,
    nameless_id: 0,
    qid: 0,
    need_pay: 0,
    pay_set: { pay_type: 0, pay_amount: 0, content_pay: 0, file_pay: 0, picture_pay: 0, content_rate: 0 },
    view_count,
    reply_count: Math.max(reply_count, size(more.talk)),
    support_count,
    collect_count,
    is_close_comment: 1,
    is_support_reply_nameless: 1,
    is_show_comment: 1,
    reward_open: 1,
    product_id: goods?.map((item) => [item]) ?? [],
    column_id: columns?.map((item) => [item]) ?? [],
    ...more,
  }
}
