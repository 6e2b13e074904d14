import type { Flag, Id } from './common'
import type { User } from './user'

/** Whether the user is a promoter, and how to become one. */
export interface PromoterState {
  is_seller?: Flag
  /** 0 while the promoter's rights are in force */
  is_disable?: Flag
  /** an application was made */
  on_apply?: Flag
  agent_way?: 1 | 2 | 3
  /** the user meets the conditions */
  arrive_condition?: Flag
  need_condition?: string[]
  /** what must be bought first */
  goods_type?: 'all_goods' | 'one_goods' | 'column_goods'
  /** `type` is that of a column */
  goods?: { id: Id; store_name?: string; name?: string; type?: number }
}

/** Sums in yuan, with two decimals. */
type Amount = number | string

/** The promoter's summary. */
export interface Promoter {
  invite_code?: { code: string }
  /** can be withdrawn now */
  has_income: Amount
  /** day of the month from which last month's income can be withdrawn */
  agent_tixian_config_day?: number | string
  total_income?: Amount
  month_income?: Amount
  day_income?: Amount
}

export interface PromoterIncome {
  total_income: Amount
  has_income: Amount
  /** expected, until the month is settled */
  month_income: Amount
  last_month_income: Amount
  last_month_arrive_income: Amount
  day_income: Amount
  yesterday_income: Amount
  /** orders paid today and yesterday */
  back_day_order_num: number
  back_yesterday_order_num: number
}

/** Goods or a column that earns a commission when shared. */
export interface PromotedGoods {
  id: Id
  store_name: string
  image?: string
  price?: Amount
  /** the commission may be shown */
  show_seller?: Flag
  seller_back?: Amount
}

export interface TeamMember {
  user_info: Pick<User, 'avatar' | 'nickname'>
  create_time_show: string
  /** how many users the member has brought in */
  child_num?: number
  order_num?: number
  inviter_user_info?: Pick<User, 'nickname'>
}

export interface PromoterTeam {
  group_user_num: number
  level1_user_num: number
  level2_user_num: number
  /** spelled so by the back-end */
  leval1_user_list: TeamMember[]
  level2_user_list: TeamMember[]
}

/** An order that earns the promoter something. */
export interface CommissionOrder {
  order_id: Id
  create_time: string
  end_time_show: string
  status_show: string
  /** 2 a blind box, 3 a fortune, anything else goods */
  is_zg?: number | string
  /** of a box or a fortune */
  goods_title?: string
  /** goods have a picture, a name and what was chosen; what came of a box has a title */
  goods_info_list: { image?: string; store_name?: string; sku?: string; goods_title?: string }[]
  pay_money: Amount
  back_to_my_money: Amount
}

/** What can be withdrawn, and the accounts used the last time. */
export interface CashOutTerms {
  has_income: Amount
  min_out: Amount
  /** 0 for no upper limit */
  max_out: Amount
  /** HTML */
  rules?: string
  weixin?: { account: string; weixin_name: string; image: string }
  /** `image` holds the name of the account's owner */
  alipay?: { account: string; image: string }
}

export interface CashOutRequest {
  type: 'weixin' | 'alipay'
  account: string
  /** WeChat: picture of the payment code; Alipay: name of the account's owner */
  image: string
  out_num: number
  /** WeChat: name of the account's owner */
  weixin_name?: string
}

export interface CashOutRecord {
  id: Id
  out_num: Amount
  type: CashOutRequest['type']
  account: string
  /** 0 failed, 1 and 2 in progress, 3 paid out */
  status: number
  fail_reason?: string
  create_time_show?: string
  finish_time_show?: string
}
