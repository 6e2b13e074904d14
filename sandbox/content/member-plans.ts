import type { Id } from '../../src/types/common'
import type { MemberPlan, MemberPurchase, MemberRight } from '../../src/types/member'

/** Memberships on sale; one without days has no end. */
export interface StoredPlan extends MemberPlan {
  days?: number
}

const described: StoredPlan[] = [
  {
    id: 1,
    name: '月度会员',
    days: 31,
    selling_price: '19.80',
    selling_price_ios: '25.00',
    apple_iap_id: 'velmora.member.month',
    origin_price: '30.00',
    is_show_origin: 1,
    is_recommend: 0,
  },
  {
    id: 2,
    name: '年度会员',
    days: 365,
    selling_price: '198.00',
    selling_price_ios: '228.00',
    apple_iap_id: 'velmora.member.year',
    origin_price: '360.00',
    is_show_origin: 1,
    is_recommend: 1,
  },
  { id: 3, name: '', selling_price: '1280.00', is_show_origin: 0, is_recommend: 2 },
  { id: 4, name: '季度会员', days: 92, selling_price: '58.00', status: 0 },
]
export const plans = described.map((plan): StoredPlan => ({ status: 1, finite: plan.days ? 1 : 0, ...plan }))

const right = (
  id: number,
  [alias, summary, icon]: [string, string, string],
  leads: Partial<MemberRight>,
): MemberRight => ({
  id,
  alias,
  summary,
  logo: `/api/public/frontend/member/rights/fluent_${icon}-24-filled.svg`,
  sort: id,
  ...leads,
})

const tells = (...paragraphs: string[]): Partial<MemberRight> => ({
  jump: 2,
  content: paragraphs.map((text) => `<p>${text}</p>`).join(''),
})

export const rights: MemberRight[] = [
  right(
    1,
    ['图纸九折', '全站图纸', 'draw-shape'],
    tells(
      '会员购买任意图纸，结算时自动按九折计算，可与店铺优惠券同时使用。',
      '<img src="/api/pictures/plan-31-1200x800.svg" width="1200">',
      '折扣只对图纸本身有效，加急和纸质装订按原价收取。',
    ),
  ),
  right(
    2,
    ['施工答疑', '工作日回复', 'chat-help'],
    tells('每月三次，请注册结构工程师或持证电工看您的现场照片。', '工作日 9:00—18:00 提交，当天回复。'),
  ),
  right(3, ['专栏免费读', '两百余讲', 'book-open'], {
    jump: 1,
    url: '学堂||/pages/mix-mall/index/knowledge',
  }),
  right(4, ['月月领券', '每月三张', 'ticket-diagonal'], tells('每月 1 日发放三张满减券，当月有效。')),
  right(5, ['预算模板', '随时下载', 'document-table'], {
    jump: 1,
    url: '预算模板||/packageA/post-page/post-page?id=3',
  }),
  right(6, ['专属标识', '名字旁可见', 'ribbon-star'], { jump: 0 }),
]

/** By uid, the latest first. */
export const plansBought = (): [Id, MemberPurchase[]][] => [
  [
    1001,
    [
      { id: 2, item_name: '年度会员', price: '198.00', create_time_format: '2026-08-03 20:16', get_way: 0 },
      { id: 1, item_name: '月度会员', price: '0.00', create_time_format: '2026-07-01 09:00', get_way: 1 },
    ],
  ],
]
