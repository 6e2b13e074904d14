import type { Channel, HomeData, NavEntry } from '../../src/types/home'

/** A channel and what it takes in: posts of some forums or kinds, or all of them. */
export interface StoredChannel extends Channel {
  forums?: number[]
  kinds?: number[]
  /** 2 for a waterfall */
  information_flow_show: 1 | 2
  /** 2 when videos open full screen */
  video_show_pattern: 1 | 2
  immersion_show_time?: number
  /** it isn't among those that everybody begins with */
  extra?: boolean
  /** uid of the member who looks after it */
  keeper?: number
  /** what others recommend is reviewed first */
  reviews?: boolean
  /** posts that somebody has recommended to it */
  recommended?: number[]
}

const channel = (id: number, title: string, more: Partial<StoredChannel> = {}): StoredChannel => ({
  id,
  title,
  sign: '',
  is_index: 0,
  recommend_open: 0,
  recommend_first_open: 0,
  information_flow_show: 1,
  video_show_pattern: 1,
  ...more,
})

export const channels = (): StoredChannel[] => [
  channel(1, '关注', { sign: 'guanzhu', fixed: 1 }),
  channel(2, '推荐', { fixed: 1, is_index: 1, recommend_open: 1 }),
  channel(3, '版块', { sign: 'quanzi' }),
  channel(4, '话题', { sign: 'huanti' }),
  channel(11, '户型图', { forums: [2], keeper: 1001 }),
  channel(12, '庭院', { forums: [4], information_flow_show: 2 }),
  channel(13, '老屋改造', { forums: [3], reviews: true }),
  channel(14, '视频', {
    kinds: [6],
    information_flow_show: 2,
    video_show_pattern: 2,
    immersion_show_time: 1,
  }),
  channel(15, '水电暖通', { forums: [6] }),
  channel(16, '直播', { sign: 'weixinzhibo' }),
  channel(17, '资讯', { kinds: [4] }),
  channel(18, '预算清单', { forums: [7], extra: true }),
  channel(19, '民宿经营', { forums: [9], extra: true }),
  channel(20, '灶台与厨房', { forums: [5], extra: true }),
]

const entry = (id: number, name: string, emoji: string, url: string): NavEntry => ({
  id,
  name,
  icon: `/api/public/frontend/icons/fluent-emoji-flat--${emoji}.png`,
  link_url: { url },
  sort: id,
})

export const navigation = (): NavEntry[] => [
  entry(1, '找图纸', 'house-with-garden', '/pages/mix-mall/index/index'),
  entry(2, '学堂', 'open-book', '/pages/mix-mall/index/knowledge'),
  entry(3, '问一问', 'raising-hands', '/packageA/forum-detail/normal?fid=8'),
  entry(4, '晒院子', 'sunflower', '/packageA/forum-detail/normal?fid=4'),
  entry(5, '活动', 'spiral-calendar', '/packageC/activity/index'),
  entry(6, '签到', 'wrapped-gift', '/user/sign-in/sign-in'),
  entry(7, '排行榜', 'trophy', '/packageA/ranking/index'),
  entry(8, '老手艺', 'hammer-and-wrench', '/packageA/topic/topic-detail?id=10'),
  entry(9, '建房政策', 'scroll', 'https://www.gov.cn/zhengce/'),
  entry(10, '小程序', 'mobile-phone', '/pages/index/index?wxid=gh_sandbox'),
]

/** The ways from the mall to its parts. */
export const mallNavigation = (): NavEntry[] => [
  entry(21, '拼团', 'busts-in-silhouette', '/packageB/group/list'),
  entry(22, '限时秒杀', 'alarm-clock', '/packageB/seckill/list'),
  entry(23, '领券中心', 'ticket', '/packageB/coupon-page/coupon'),
  entry(24, '商品分类', 'card-index-dividers', '/packageB/category/category?type=product'),
]

/** The ways from the school to its parts. */
export const schoolNavigation = (): NavEntry[] => [
  entry(31, '我的书架', 'open-book', '/packageC/bookShelf/bookShelf'),
  entry(32, '领券中心', 'ticket', '/packageC/coupon-page/coupon'),
  entry(33, '专栏分类', 'card-index-dividers', '/packageC/columns/columns'),
  entry(34, '我的订单', 'scroll', '/packageC/columnsOrder/order'),
]

export const notices = (): NonNullable<HomeData['announce']> => [
  { title: '建房日记征集开始：写满三十天，得全年会员', tid: 1 },
  { title: '社区公约更新：晒房子，不晒门牌和人脸', tid: 2 },
  { title: '本周六晚八点，暖通老秦直播答疑', tid: 3 },
]

export const hotSearches = (): NonNullable<HomeData['hot_search']> =>
  ['坡屋顶漏水', '三开间', '地暖', '宅基地', '柴火灶', '院子铺什么', '小青瓦'].map((title) => ({ title }))
