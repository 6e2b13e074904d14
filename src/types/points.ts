import type { Id } from './common'
import type { PriceProject } from './mall'

/** Something that can be had for points. */
export interface PointsGoods {
  id: Id
  store_name: string
  store_info?: string
  image?: string
  image_350?: string
  slider_image?: string[]
  /** HTML */
  description?: string
  price_project?: PriceProject
  /** how many one user may have; 0 for no limit */
  limit_num?: number
  stock?: number
  sales?: number
  /** added to `sales` wherever that is shown */
  ficti?: number
}

/** A category of the points mall, with a first page of its goods. */
export interface PointsCategory {
  id: Id
  name: string
  /** 1 for rows, another number for a grid */
  type?: number | string
  product_list?: PointsGoods[]
}

/** What collects a virtual good: a text, a picture, or both. */
export interface RedeemCode {
  code?: string
  image?: string
}
