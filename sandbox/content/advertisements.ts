import type { Ad, Interstitial, OpenAdv } from '../../src/types/ad'

/** The splash; short, so that nobody who develops is kept waiting. */
export const splash = (): OpenAdv => ({
  status: 1,
  time: 3,
  cover: '/api/pictures/splash-1-1080x1920.svg',
  logo: '/api/pictures/logo-1-200x200.svg',
  url: { url: '/packageA/post-page/post-page?id=1' },
})

/** Lies over the home tab; it stays away until somebody asks for it. */
export const interstitials = (): Interstitial[] => [
  {
    cover: '/api/pictures/splash-2-600x800.svg',
    url: { url: '/packageA/post-page/post-page?id=1' },
    show_rate: 0,
  },
]

const ad = (id: number, type: number, seed: number, url: string, [width, height] = [720, 350]): Ad => ({
  id,
  type,
  pic: `/api/pictures/banner-${seed}-${width * 2}x${height * 2}.svg`,
  pic_350_150: `/api/pictures/banner-${seed}-${width}x${height}.svg`,
  link_url: { url },
})

const low: [number, number] = [720, 200]

/** By position: 1 and 2 on the home tab, 3 in the forum directory, 4 under a post, 5 on one's own page, 6 and 8 in the mall, 7 over what it recommends, 9 for promoters, 10 in the points mall, 11 and 12 in the school, 13 over the certifications, 14 over group buys, 15 over flash sales, 200 to 204 over blind boxes and lucky draws. */
export const advertisements = (): Ad[] => [
  ad(1, 1, 1, '/packageA/post-page/post-page?id=1'),
  ad(2, 1, 2, '/pages/mix-mall/index/index'),
  ad(3, 1, 3, 'https://www.example.com/'),
  { ...ad(4, 1, 4, ''), platform: [3] },
  ad(5, 2, 5, '/packageA/forum-detail/normal?fid=4', low),
  ad(6, 3, 6, '/packageA/forum-detail/normal?fid=1'),
  ad(7, 4, 7, '/pages/mix-mall/index/knowledge', low),
  ad(21, 6, 14, '/packageB/product/product?id=302'),
  ad(22, 6, 15, '/packageB/seckill/list'),
  ad(23, 7, 11, '/packageB/group/list'),
  ad(24, 8, 12, '/packageB/coupon-page/coupon', low),
  ad(9, 9, 9, '/pages/mix-mall/index/index', [700, 200]),
  ad(10, 10, 10, '/packageC/points-goods/detail?id=750'),
  ad(11, 11, 11, '/packageC/coupon-page/coupon', low),
  ad(12, 12, 12, '/packageC/columnsDetails/columnsDetails?id=401&type=0'),
  ad(13, 13, 13, '/packageC/renzheng/detail?id=1', [720, 372]),
  ad(8, 5, 8, '/packageC/activity/index', low),
  ad(14, 14, 14, '/packageB/group/detail?id=53', low),
  ad(15, 15, 15, '/packageB/coupon-page/coupon', low),
  ad(16, 200, 16, '/packageD/blind-box/detail?id=101'),
  ad(17, 201, 17, '/packageD/blind-box/gem-detail?id=7'),
  ad(18, 202, 18, '/packageD/blind-box/detail?id=202', low),
  ad(19, 203, 19, '/packageD/blind-box/gem-detail?id=8', low),
  ad(20, 204, 20, '/packageD/blind-box/luck', low),
]
