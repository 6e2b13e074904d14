import { flag, pageOf, signedIn, type Answers, type Ask } from '../answer'
import type { StoredCoupon } from '../content/mall/buyers'
import { amountIn } from '../mall/store'
import { fine, sorry } from './shop'

const offered = ({ viewer }: Ask, { owners, expired, ...coupon }: StoredCoupon) => ({
  ...coupon,
  is_use: flag(owners[Number(viewer?.user.uid)]),
})
const owned = ({ viewer }: Ask, { owners, expired, title, ...coupon }: StoredCoupon) => {
  const { used } = owners[Number(viewer?.user.uid)]
  return {
    ...coupon,
    coupon_title: title,
    status: used ? 1 : expired ? 2 : 0,
    use_time: used && Math.floor(used / 1000),
  }
}

/** The coupons of a shop. */
function couponsOf(shop: 'ebapi' | 'columnapi'): Answers {
  const all = ({ world }: Ask) => (shop === 'ebapi' ? world.coupons : world.columnCoupons)
  const own = (ask: Ask) =>
    all(ask)
      .filter(({ owners }) => owners[Number(ask.viewer?.user.uid)])
      .map((one) => owned(ask, one))
  const path = `${shop}/coupons_api`
  const forOrder = shop === 'ebapi' ? 'get_use_coupon_order' : 'get_user_coupon_order'
  return {
    [`${path}/get_issue_coupon_list`]: (ask) =>
      pageOf(
        all(ask).filter(({ expired }) => !expired),
        ask,
        ask.number('limit', 50),
      ).map((coupon) => offered(ask, coupon)),
    [`${path}/user_get_coupon`]: signedIn((ask) => {
      const coupon = all(ask).find(({ id }) => id === ask.number('couponId'))
      const uid = Number(ask.viewer.user.uid)
      if (!coupon || coupon.expired) return sorry('优惠券已领完')
      if (coupon.owners[uid]) return sorry('你已经领过了')
      coupon.owners[uid] = {}
      return fine('领取成功')
    }),
    [`${path}/get_use_coupons`]: signedIn(own),
    [`${path}/${forOrder}`]: signedIn((ask) =>
      own(ask).filter(
        ({ status, use_min_price }) => !status && amountIn(use_min_price) <= amountIn(ask.text('totalPrice')),
      ),
    ),
  }
}
export const coupons = { ...couponsOf('ebapi'), ...couponsOf('columnapi') }
