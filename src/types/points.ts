import type { Id } from './common'
import type { PriceProject } from './mall'
import type { Order } from './order'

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
  limit_num?: number | string
  stock?: number | string
  sales?: number
  /** added to `sales` wherever that is shown */
  ficti?: number | string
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

/** Such goods on their way to an order, or in one. */
export interface ExchangedGoods extends PointsGoods {
  image_150?: string
  /** in yuan */
  postage?: number | string
  /** 0 for what comes by parcel; else a code collects it */
  is_virtual?: number | string
}

/** An order before it is made. */
export interface ExchangePreview {
  productInfo?: ExchangedGoods
  /** goes back encrypted when the order is made */
  orderKey: string
}

/** An order of the points mall: always one piece. */
export interface PointsOrder extends Partial<Order> {
  product_info?: Partial<ExchangedGoods>
  /** what was paid, in points and in yuan, and how */
  pay_score?: number | string
  pay_cash?: number | string
  pay_type?: string
  /** when, in words */
  _pay_time?: string
  /** by this the code of virtual goods is asked for */
  shop_code?: Id
}
