import type { Flag, Id } from './common'
import type { ChosenGoods, PriceProject } from './mall'
import type { User } from './user'

/** What a knowledge column holds: chapters, or a single item of one kind. */
export enum ColumnKind {
  chapters = 0,
  article = 1,
  audio = 2,
  video = 3,
}

/** A column among the user's favourites. */
export interface CollectedColumn {
  product: Column & { is_buy?: Flag }
}

/** A knowledge column, as lists and cards show it. */
export interface Column {
  id: Id
  name: string
  /** shown instead of `name` when present */
  store_name?: string
  image?: string
  type?: ColumnKind
  /** 0 for a single item */
  is_column?: Flag
  /** how many chapters it has by now */
  product_count?: number | string
  /** in yuan */
  price?: number | string
  ot_price?: number | string
  member_price?: number | string
  is_free?: Flag
  /** a free column is called free only when this is on, too */
  free_show?: Flag
  /** points given back on purchase */
  score?: number | string
  author?: { nickname: string }
  sales?: number
  cate_name?: string
  is_member_goods?: Flag
  is_member_discount?: Flag
  jifen_name?: string
  price_project?: PriceProject
}

/** A column on its own page. */
export interface ColumnRecord extends Omit<Column, 'author'> {
  images?: string[]
  /** HTML */
  introduction?: string
  /** 1: prices are in yuan; else they count tokens */
  cash_type?: number | string
  /** in tokens; "0.00" for what costs nothing on iPhones */
  ios_price?: number | string
  create_time?: string
  read_count?: number
  /** what a promoter earns by sharing it, in yuan */
  seller_back?: number | string
  /** what points are called that its buyer gets */
  score_name?: string
  author?: ColumnAuthor
  is_collect?: Flag
  /** the reader has subscribed */
  is_set?: Flag
  /** it waits on the reader's shelf */
  is_book_shelf?: Flag
  list?: SentChapter[]
}

interface ColumnAuthor {
  nickname: string
  avatar?: string
  summary?: string
  signature?: string
}

/** A chapter as lists send it; whether it may be tried has two names. */
export interface SentChapter {
  id: Id
  name: string
  type: ColumnKind
  create_time?: string
  is_trial?: Flag
  is_read?: Flag
}

/** What a column's catalogue says of a chapter besides. */
export interface CatalogEntry {
  id: Id
  img?: string
  /** how often it was looked at */
  browse_num?: number | string
}

export interface Chapter {
  id: Id
  name: string
  type: ColumnKind
  /** the day on which it came out */
  date: string
  /** may be read before subscribing */
  trial: boolean
  /** in the author's order, counted from 1 */
  place: number
  img?: string
  views?: number | string
}

/** What a chapter or a single item holds. */
export interface ChapterText {
  id: Id
  name: string
  type?: ColumnKind
  /** HTML */
  content?: string
  author?: ColumnAuthor
  /** 1: `media_url` is a whole address; else `info` is a path of the back-end's */
  m_type?: Flag
  media_url?: string
  info?: string
  img?: string
  video_cover?: { cover_cos_url?: string }
  file_id?: string
  is_read?: Flag
}

export interface ChapterComment extends Pick<User, 'uid' | 'nickname' | 'avatar' | 'icon' | 'is_red'> {
  id: Id
  comment: string
  /** seconds since the epoch */
  add_time: number
  user_home?: { region?: string }
  /** whether the reader likes it, and how many do */
  zan: Flag
  is_zan: number
}

/** A column on the shelf: it waits to be bought. */
export interface ShelfEntry {
  /** of the column */
  id: Id
  cart_id: Id
  image?: string
  store_name: string
  store_info?: string
  price: number | string
}

/** A column that was bought, as the shelf shows it. */
export interface BoughtEntry {
  id: Id
  image?: string
  store_name: string
  /** the newest chapter, and its number */
  name?: string
  num_q?: number
  /** seconds since the epoch */
  add_time?: number
  test_avatar?: string
  test_nickname?: string
  test_signature?: string
}

/** What an order of columns will cost, before it is made. */
export interface ColumnOrderPreview {
  orderKey: string
  priceGroup: { vipPrice?: number | string }
  cartInfo: { truePrice: number | string; productInfo: OrderedColumn }[]
}

/** A column in an order. */
export interface OrderedColumn extends ChosenGoods {
  name?: string
  storeName?: string
  cash_type?: number | string
  ios_price?: number | string
  is_free?: Flag
  /** 1: with chapters */
  is_column?: Flag
}

/** A column as promoters see it. */
export interface RecommendedColumn extends Column {
  test_nickname?: string
  /** number of the newest chapter */
  num_q?: number
  /** what its sale brings, in yuan */
  income?: number | string
}
