import type { Link } from './ad'
import type { Flag, Id } from './common'

/** A sign-in method, known by its `sign`. */
export interface LoginMethod {
  sign?: LoginSign
  /** the method is on */
  status?: Flag
  /** people may register with it */
  is_register?: Flag
}
export type LoginSign =
  | 'mobile'
  | 'email'
  | 'weixin'
  | 'qy_weixin'
  | 'mobile_password'
  | 'mobile_onclick'
  | 'dingding'
  | 'apple_id'
  | 'weixin_scaning'

export type PayKind = 'weixin' | 'alipay' | 'yue'

/** Texts and rules of the community. */
export interface Community {
  id?: number
  /** the word for a forum section */
  forum_name: string
  hot_on?: Flag
  new_on?: Flag
  read_census?: Flag
  /** replies from which a post is hot */
  threshold?: number
  /** what forum administrators are called */
  user_name?: string
  com_thread_name?: string
  weibo_name?: string
  video_name?: string
  news_name?: string
  /** 2: who publishes without a forum is asked whether that is meant */
  must_choose_forum?: Flag | 2 | '2'
  reply_tips?: string
  hot_icon?: Flag | string
  new_icon?: Flag | string
  essence_icon?: Flag | string
  recommend_icon?: Flag | string
  message_show?: Flag
  cover_show?: Flag
  official_icon?: string
  official_news?: string
}

/** Keys of the features that a back-end can switch on. */
export type Feature =
  | 'nameless_name'
  | 'company_weixin'
  | 'drapi_video'
  | 'questionnaire'
  | 'answer'
  | 'falls_list'
  | 'drapi_rank'
  | 'im'
  | 'move_rich_text'
  | 'drapi_audio'
  | 'ebapi_store'
  | 'drapi_comforum'
  | 'drapi_topic'
  | 'drapi_share_goods'
  | 'knowledge'
  | 'ebapi_distribution'
  | 'thread_pay'
  | 'shop'
  | 'fulltext_search'
  | 'video_immersion'
  | 'event'
  | 'drapi_report'
  | 'loot'
  | 'drapi_send'
  | 'people_pulse'
  | 'box'
  | 'attestation'
  | 'knowledge_distribution'
  | 'pay_community'
  | 'thread_reward'
  | 'secret_key'
  | 'user_invite_rewards'
  | 'drapi_estoppel'
  | 'message'
  | 'task_system'

/** How the directory of forums shows the site's own and those of its users. */
interface ForumSet {
  /** 1: users' forums are shown at all */
  user_forum_is_show?: Flag
  /** 1: classes below one another, with the hot forums on top; else a menu of classes */
  official_h5?: Id
  user_forum_h5?: Id
  /** users may found forums */
  user_can_add_forum?: Flag
}

/** The site's settings, as the app keeps them: the back-end's over built-in defaults. */
export interface Config {
  community: Community
  /** badges beside the names of a forum's administrators and of super administrators */
  forum_admin_one: string
  forum_admin_two: string
  /** "0" hides "邀请好友" */
  invite_code: string
  invite_show: string
  login_page_logo: string
  is_invite: Flag | number
  need_invite: Flag | number
  is_logo: Flag
  logo: string
  website_url: string
  pay_set: { type: PayKind; status: Flag }[]
  pc_set: object
  share_title: string
  share_content: string
  share_picture: string
  /** share titles end with the site's name */
  share_suffix: string | number
  forum_num_limit: number | string
  forum_content_limit: number | string
  forum_product_limit: number | string
  weibo_store_limit: number | string
  shop_phone: string
  weixin: string
  service_code: string
  code_site: string
  /** URI-encoded cipher text */
  tencent_video_app_id: string
  tencent_video_is_open: Flag
  ali_video_is_open?: Flag
  xcx_video: Flag
  time: unknown[]
  reason: unknown[]
  /** addresses that open in the system's browser */
  url_link_white: string[]
  user_popup: Flag
  popup_all_set?: Flag
  video_title: string
  video_content: string
  video_product: string
  /** in MB; 0 means no limit */
  video_size: string
  video_title_down: string
  website_name: string
  website_logo: string
  website_introduce: string
  /** "1": `website_introduce` stands on the left, not in the middle */
  synopsis_aligning_way?: string
  feedback: string
  business_cooperation: string
  /** what the app is registered as: with the ministry, with the police, and where the latter tells of it */
  app_icp?: string
  app_gaba?: string
  app_gaba_link?: string
  app_copyright?: string
  shop: Flag
  channel_edit_page_open: Flag | number
  channel_first_page_can_jump: Flag | number
  channel_first_page_open: Flag | number
  recommend_at: Flag | number
  login_set: Partial<Record<LoginSign, LoginMethod>>
  open_list: (Feature | string)[]
  first_setting: boolean
  user_recommend_open?: Flag

  /** "1" shows the wallet */
  wallet_open?: Flag
  /** most pieces of goods for one buyer; 0 for no limit */
  cart_limit?: number | string
  /** "1": goods can be paid by several price plans */
  group_payment_is_open?: string
  /** who recommends goods on their posters */
  agent_share_config_logo?: string
  agent_share_config_title?: string
  /** "1": codes of cards can be redeemed */
  com_secret_open?: Flag
  /** 0 hides them: pushes to group robots, activities, checking tickets */
  webhook_power?: Flag
  /** what the site calls its own messages, and their picture */
  message_name?: string
  message_logo?: string
  /** how pushes to group robots are set up, as HTML */
  message_manage_help?: string
  /** members can write to each other */
  im_open?: string
  event?: Flag
  is_check?: Flag
  membership_card_icon?: string
  membership_card_name?: string
  membership_card_slogan?: string
  /** behind the way to becoming a promoter */
  distribution_pop_background?: string
  website_logo_show?: string
  pc_new_set?: { pc_new_user_background?: string }

  forum_set?: ForumSet
  /** what news are called */
  news_name?: string
  app_name?: string
  app_logo?: string
  /** by which phones open the app from a browser */
  app_url_schemes?: string

  /** kinds of content that the site offers to publish */
  send_thread_type?: Record<string, { id: number; sign: string; status: Flag; name: string }>

  black_white_open?: string
  /** "1" shows the other services under the sign-in by code */
  third_login?: Flag
  /** below 2: people may register with a password */
  register_way?: number | string
  /** invitation codes are in use; a missing value means so too */
  invite_open?: Flag | number
  nickname_long_small?: number | string
  nickname_long_big?: number | string
  /** who must bind a phone or an e-mail after a sign-in through another service: "0" to "4" */
  other_login_must?: string | number
  tourist_visit?: Flag | number
  website_connect_open?: Flag
  website_connect_login_page?: string
  dd_auth_crop_id?: string
  artificial_audit?: Flag
  /** factor on every requested picture size */
  picture_magnification?: number | string
  video_default_cover?: string
  falls_video_default_cover?: string
  tencent_animated_template_id?: string | number
  com_thread_pay_platform?: string
  com_thread_pay_open?: Flag
  organization_set_data?: { organization_show_nickname: number | string; organization_show_post: number }
  default_avatar?: string
  default_female_avatar?: string
  /** 1 shows the region that people write from, 2 hides it */
  ip_show?: number | string
  thread_post_count?: number
  open_post?: Flag
  token_name?: string
  membership_is_open?: Flag
  /** the chat server's address, which ends with "/", and that of the socket on which its letters arrive */
  im_url?: string
  im_workman_url?: string

  /** shared links lead visitors to the app */
  app_set_h5?: Flag

  /** posts written before keep their pictures apart from their text; seconds since the epoch */
  editor_end_time?: number | string
  /** 1 newest, 2 popular, 3 oldest comments first */
  reply_default_sort?: number | string
  /** picture of the badge beside a member's name */
  membership_card_tag?: string
  /** "1": attachments can be looked at without a download, documents when `doc_type` names their suffix */
  file_show_open?: Flag
  doc_type?: string
  /** the points that pay for posts: their key and their name */
  com_thread_pay_score?: string
  /** by which moderators give points, as HTML */
  reward_points_rules?: string
  com_thread_pay_score_name?: string

  /** posts can be anonymous; with `only_nameless_send` only in forums and classes that say so */
  nameless_open?: Flag
  only_nameless_send?: Flag
  /** most attachments of a post */
  file_max_count?: number | string
  weibo_content_limit?: number | string
  /** what authors can ask for reading, in the order offered: "rmb,score,token" */
  com_thread_pay_type_ios?: string
  com_thread_pay_type_other?: string
  questionConfig?: {
    drapi_send_question_open?: Flag
    /** how long a question's title and text may be */
    drapi_question_num?: number | string
    drapi_question_content_num?: number | string
    /** what onlookers can be asked for, in points and in tokens */
    drapi_question_look_score_min?: number | string
    drapi_question_look_score_max?: number | string
    drapi_question_look_money_min?: number | string
    drapi_question_look_money_max?: number | string
    award_type?: { open_money?: boolean }
  }

  /** tipping: on, on which platforms, with what ("rmb", "token", "score"), and how much of it */
  reward_open?: Flag
  reward_use_range?: string
  reward_type_other?: string
  reward_use_ios?: string
  reward_single_min?: number | string
  reward_single_max?: number | string
  reward_score_type?: string
  reward_score_type_name?: string
  /** "1": promoters can move their income into the wallet */
  withdraw_to_wallet?: Flag
  /** the wallet's balance can pay */
  wallet_balance_pay?: Flag
  /** 1: what the wallet holds can be withdrawn; in yuan, and with a fee in percent */
  is_balance_withdraw?: Flag
  withdrawal_min_amount?: number | string
  withdrawal_max_amount?: number | string
  withdrawal_service_charge?: number | string
  /** 0: tokens aren't sold in the wallet */
  token_recharge?: Flag
  /** where tokens are offered: 1 everywhere, 0 on iPhones, else nowhere */
  usable_range?: number | string
  wallet_agreement_name?: string
  /** HTML */
  wallet_agreement_content?: string
  /** accounts at payment services; one with the number 0 takes no money */
  user_pay?: { bus: string; status: Flag }[]

  /** where the rules of blind boxes and of lucky draws are told */
  box_config?: { box_rule_title?: string; box_rule_link?: Link }
  loot_config?: { loot_rule_title?: string; loot_rule_link?: Link }
  /** the daily fortune; without it there is none */
  today_luck?: { today_luck_open?: Flag; today_luck_tip_title?: string; today_luck_tip_link?: Link }
  /** how big a picture may be, in megabytes */
  picture_max?: number | string
}

/** The settings as the back-end sends them. */
export type SentConfig = Partial<Omit<Config, 'login_set'>> & { login_set?: LoginMethod[] }

/** What holds for bounty questions. */
export type QuestionConfig = NonNullable<Config['questionConfig']>
