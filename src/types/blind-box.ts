import type { Flag, Id } from './common'
import type { User } from './user'

/** Goods or a course that can be won. */
export interface Prize {
  id?: Id
  title: string
  logo: string
  /** its value in yuan */
  price: number | string
  /** 1 a course to choose, else goods that are delivered */
  type?: number | string
  content?: string
}

export interface BlindBox {
  id: Id
  title: string
  /** of one opening, in yuan */
  price: number | string
  /** what a promoter earns by sharing the box */
  sale_back?: number | string
  goods: Prize[]
}

export type Winner = Pick<User, 'nickname'> & { avatar_35?: string; avatar_64?: string }

/** Somebody opened a box. */
export interface BoxOpening {
  id: Id
  user: Winner
  goods_info: Prize
  /** what was paid, in yuan */
  price: number | string
}

/** Where a prize goes and how it got there. */
export interface Delivery {
  user_name?: string
  user_phone?: string
  user_address?: string
  create_time_show?: string
  check_time_show?: string
  delivery_time_show?: string
  /** empty before it is sent; "express" for a courier, else the way in words */
  delivery_type?: string
  delivery_name?: string
  delivery_id?: string
  /** what the parcel is looked up by */
  ShipperCode?: string
  order_sn?: string
}

/** A box that the user has opened. */
export interface BoxOrder extends Delivery {
  order_id: Id
  /** 4 to be claimed, 3 to be sent, 2 on its way, 1 finished */
  order_status: number | string
  price?: number | string
  /** 1 a course, 0 goods */
  goods_type?: number | string
  /** the prize: in lists here, in a single order in `box_data` */
  goods_info?: Prize
  box_data?: { goods_info: Prize }
  pay_type?: string
}

/** A prize drawn among all who buy an entry. */
export interface LuckyDraw {
  id: Id
  title: string
  logo: string
  /** the prize's value in yuan */
  price: number | string
  /** price of an entry, in units of `flag_name` */
  score: number | string
  flag_name: string
  need_num: number
  user_num: number
  /** 2 open, 1 drawn */
  status: number | string
  /** no more entries are taken */
  is_end?: Flag
  end_time_show?: string
  /** HTML or plain text */
  content?: string
  /** the winning number */
  open_num?: string
  open_user?: Winner
  /** the last entry's time, in two parts */
  prize?: { create_time: string; time_str: string }
  /** the lottery result from which the winning number is computed */
  ticket_title?: string
  ticket_time?: string
  ticket?: string
}

/** An entry of the user in a lucky draw. */
export interface DrawEntry {
  num: number | string
  create_time_show: string
  /** 2 not drawn yet, 1 won, 0 lost, -1 cancelled */
  status: number | string
}

/** The user's part in a lucky draw. */
export interface DrawOrder extends Delivery {
  order_id: Id
  /** 5 not drawn yet, 4 to be claimed, 3 to be sent, 2 on its way, 1 finished, 0 ended, -1 closed */
  order_status: number | string
  /** in lists the draw itself; in a single order its prize */
  loot_data: Partial<Prize> & { loot_info?: Prize }
  logs?: DrawEntry[]
  goods_type?: number | string
  /** what the entries cost */
  pay_info?: { score: number | string; name: string }
}

/** Somebody won a lucky draw. */
export interface DrawWin {
  order_id: Id
  loot_data: { loot_info: Prize }
  user: Winner
}
