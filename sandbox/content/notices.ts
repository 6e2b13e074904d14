import { paidOut } from './bills'
import type { SiteNotice, SystemNotice } from '../../src/types/message'

/** What the site tells a member, without the time. */
export type Notice = Omit<SystemNotice, 'create_time'> &
  Pick<SiteNotice, 'url'> & {
    /** the forum that an invitation leads into */
    fid?: number
  }

/** What it is about, where it leads, what it says. */
type Line = [title: string, route: string, link_id: number | undefined, content: string]

const lines: Line[] = [
  ['订单已发货', 'shop_detail', 20250004, '您买的东西已经寄出，快递两到三天送到。'],
  ['帖子被推荐', 'thread', 11, '《三个动作，看出瓦工是真师傅还是假师傅》上了首页推荐。'],
  ['评论被加精', 'reply', 40, '您在“想给妈妈盖一间能晒到太阳的房”下的回答被作者收藏。'],
  ['订单待评价', 'store_order', 20250006, '东西收到了吗？说说好不好用。'],
  ['专栏已开通', 'store_order_zg', 20240004, '《三十万盖房：从第一张图到最后一扇门》可以开始看了。'],
  ['积分兑换成功', 'shop_order', undefined, '水平尺一把，三天内寄出。'],
  ['推广中心更新', 'promotion_center', undefined, '邀请好友看图纸，规则有调整，请查看。'],
  ['资料审核通过', 'my', undefined, '您的新头像已经通过审核。'],
  ['推广订单', 'promotion_order', undefined, '有人通过您的分享买了图纸，佣金十八元。'],
  ['可以申请认证了', 'certification_details', 1, '您已满足“持证工匠”的申请条件。'],
  ['提现到账', 'cash_out', undefined, '一百二十元已转入您的支付宝。'],
  ['新的团队成员', 'promotion_team', undefined, '小满通过您的邀请加入了社区。'],
  ['专栏更新', 'column_details', 401, '《三十万盖房：从第一张图到最后一扇门》更新了一讲。'],
  ['签到提醒', 'qiandao', undefined, '连续签到六天了，明天有双倍积分。'],
  ['积分到账', 'score_log', undefined, '回答被采纳，奖励五十积分。'],
  ['有帖子等待审核', 'thread_apply', undefined, '“建房日记”版块有两篇帖子等您审核。'],
  ['有人申请加入', 'user_apply', undefined, '三位村友想加入“建房日记”。'],
  ['版块公告', 'forum', 1, '“建房日记”换了新封面，来看看。'],
  ['客服回复', 'contact_customer_service', undefined, '您问的发票问题已经有答复了。'],
  ['管理员申请', 'apply', undefined, '水电小赵申请成为版块管理员。'],
  ['悬赏问题', 'question_detail', 71, '“包工头要先付一半工钱”邀请您回答。'],
  ['问卷已收到', 'answer_detail', 8030000, '您给院子选的树已经记下了，点开看看您的答卷。'],
  ['盲盒已发货', 'box_order', 1, '您抽中的木工围裙已经寄出。'],
  ['抽奖订单', 'loot_order', 1, '请在七天内填写收货地址。'],
  ['开奖了', 'loot_open', 1, '您参与的“一车青砖”已经开奖。'],
  ['宝石退回', 'loot_back', undefined, '活动人数不足，十颗宝石已退回。'],
  ['提现已打款', 'withdrawal', paidOut, '一百二十元已转入您的支付宝。'],
]

/** The latest first; 2 waits for an answer. */
const invitations: Notice[] = [
  { title: '青瓦白墙设计工作室邀请您', content: '来“户型图”版块当顾问，帮新手看图。', invite_status: 2 },
  { title: '木匠陈师傅邀请您', content: '加入“大木作”圈子，一起修祠堂。', invite_status: 1 },
  { title: '挖机大刘邀请您', content: '加入“土方报价”圈子。', invite_status: 0 },
].map((invitation, place) => ({ ...invitation, route: 'invite', link_id: place + 1 }))

/** A notice for every screen that one can lead to, and three invitations. */
export const notices = (): Notice[] => [
  ...invitations.map((invitation) => ({ ...invitation })),
  ...lines.map(([title, route, link_id, content]) => ({ title, route, link_id, content })),
]

const picks = [
  '老屋改造怎么省钱',
  '冬天的六十平院子',
  '十二米乘十米的八种平面',
  '一口好灶',
  '采暖费比一比',
  '村里的图书馆',
]

/** Cards for special days: to read, or to write on. */
const cards: Notice[] = [
  {
    title: '生日快乐，稻田边的老周',
    content: '村友们给您写了一张贺卡，点开看看。',
    url: '/packageD/bless/receive?type=1&logId=1',
  },
  {
    title: '沈砚入职周年',
    content: '大家都在贺卡上写祝福，您也写一句吧。',
    url: '/packageD/bless/collect?type=5&logId=3',
  },
  {
    title: '春节快乐',
    content: '乡居营造给您拜年了。',
    url: '/packageD/bless/receive?type=3&logId=4',
  },
]

/** What the site writes to everybody, the latest first: cards and its weekly letter. Some lead somewhere. */
export const siteNotices = (): Notice[] => [
  ...cards,
  ...Array.from({ length: 24 }, (_, place) => ({
    title: `每周精选 第${52 - place}期`,
    content: `本周精选：${picks[place % picks.length]}。`,
    url: ['/packageA/post-page/post-page?id=1', '', '/pages/mix-mall/index/index'][place % 3],
  })),
]
