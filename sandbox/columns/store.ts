import { ColumnKind, type ChapterText, type Column, type ColumnRecord } from '../../src/types/column'
import type { Id } from '../../src/types/common'
import { siteDay } from '../../src/util/clock'
import { isMember } from '../../src/util/member'
import { flag } from '../answer'
import { now } from '../community/clock'
import { saidBelow, textOf, type StoredChapter, type StoredColumn } from '../content/school'
import type { Member } from '../content/members'
import { neighbours } from '../content/neighbours'
import type { World } from '../world'

/** A column on somebody's shelf, or on its way to an order. */
export interface ShelvedColumn {
  id: number
  uid: Id
  column: number
  /** bought at once: it isn't on the shelf */
  direct?: boolean
}

export interface StoredChapterComment {
  id: number
  uid: Id
  comment: string
  /** milliseconds since the epoch */
  time: number
  likes: number
}

export const findColumn = (world: World, id: Id | undefined) =>
  world.columns.find((one) => String(one.id) === String(id))

export function findChapter(world: World, id: Id) {
  for (const column of world.columns) {
    const chapter = column.chapters.find((one) => String(one.id) === String(id))
    if (chapter) return { column, chapter }
  }
  return undefined
}

const isFree = ({ price }: StoredColumn) => price === 0
const picture = ({ picture }: StoredColumn, size = '600x450') =>
  picture && `/api/pictures/${picture}-${size}.svg`

export const showColumn = (column: StoredColumn, token?: string): Column => ({
  ...{ id: column.id, name: column.name, type: column.type, sales: column.sales },
  image: picture(column),
  is_column: flag(column.type === ColumnKind.chapters),
  price: column.price.toFixed(2),
  ot_price: column.ot_price.toFixed(2),
  member_price: column.member_price?.toFixed(2),
  is_member_goods: column.is_member_goods,
  is_member_discount: column.is_member_discount,
  is_free: flag(isFree(column)),
  free_show: 1,
  score: Math.floor(column.price / 10),
  author: column.author && { nickname: column.author.nickname },
  jifen_name: column.cash_type === 2 ? token : undefined,
})

export const hasColumn = (world: World, uid: Id | undefined, { id }: Pick<StoredColumn, 'id'>) =>
  world.bought.has(uid, id)

/** A column opens for somebody: it was paid, cost nothing, or was won. */
export function openColumn(world: World, uid: Id, column: StoredColumn) {
  if (!hasColumn(world, uid, column)) column.sales++
  world.bought.set(uid, column.id, true)
  world.shelf = world.shelf.filter((one) => one.uid !== uid || one.column !== column.id)
}

export const priceFor = ({ is_member_discount, member_price, price }: StoredColumn, buyer?: Member) =>
  is_member_discount && isMember(buyer?.membership) ? (member_price ?? price) : price

export const showChapters = ({ chapters }: StoredColumn, isDown = false) =>
  (isDown ? [...chapters].reverse() : chapters).map(({ id, name, type, time, trial, views }) => ({
    ...{ id, name, type, create_time: siteDay(time), browse_num: views },
    is_trial: flag(trial),
    is_read: flag(trial),
    img: `/api/pictures/construction-${id % 90}-300x200.svg`,
  }))

export function showRecord(
  world: World,
  column: StoredColumn,
  uid: Id | undefined,
  isDown = false,
): ColumnRecord {
  const { author, views, price, time, cash_type, line, price_project } = column
  return {
    ...showColumn(column),
    ...{ author, cash_type, price_project, read_count: views, create_time: siteDay(time) },
    images: column.picture
      ? ['', '1', '2'].map((seed) => `/api/pictures/${column.picture}${seed}-900x675.svg`)
      : [],
    ios_price: price.toFixed(2),
    score_name: price ? '积分' : '',
    introduction: `<p>${line}</p><p>每期十来分钟，配图和清单都在文末。学完有问题，在评论里问，作者每周答一次。</p><p><img src="/api/pictures/village-${column.id % 90}-900x600.svg"></p>`,
    is_collect: flag(world.favourites.has(uid, column.id)),
    is_set: flag(hasColumn(world, uid, column)),
    is_book_shelf: flag(
      world.shelf.some((one) => one.uid === uid && one.column === column.id && !one.direct),
    ),
    list: column.type === ColumnKind.chapters ? showChapters(column, isDown) : [],
  }
}

export function showText({ author, type: of }: StoredColumn, chapter: StoredChapter): ChapterText {
  const { id, name, type } = chapter
  // Chapters name files of the back-end's own by their paths.
  const isChapter = of === ColumnKind.chapters
  const isFile = type === ColumnKind.audio && isChapter
  const media = type === ColumnKind.audio ? 'tune-185.wav' : type === ColumnKind.video ? 'house.mp4' : ''
  return {
    ...{ id, name, type, author, content: textOf(chapter), is_read: flag(chapter.trial) },
    m_type: media && !isFile ? 1 : undefined,
    media_url: media && !isFile ? `/api/media/${media}` : '',
    info: isFile ? `media/${media}` : undefined,
    img: `${isChapter ? '' : '/api/'}pictures/construction-${id % 90}-600x400.svg`,
    video_cover: { cover_cos_url: `/api/pictures/construction-${id % 90}-900x506.svg` },
  }
}

/** What readers have said below a chapter; some have at the start. */
export function chapterComments(world: World, id: number) {
  const known = world.chapterComments.get(id)
  if (known) return known
  const first = id % 3 ? saidBelow.slice(id % 4) : []
  const comments = first.map((comment, place): StoredChapterComment => ({
    id: id * 100 + place,
    uid: neighbours[(id + place) % neighbours.length].uid,
    ...{ comment, likes: (id + place * 7) % 12 },
    time: now(world) - (place + 1) * 7 * 3600000,
  }))
  world.chapterComments.set(id, comments)
  return comments
}
