import type { Flag, Id } from './common'
import type { PriceProject } from './mall'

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
