import { siteText } from '../../src/util/clock'
import { flag, pageOf, type Answers, type Ask } from '../answer'
import { now } from '../community/clock'
import { findMember } from '../community/people'
import { slots, type Group, type GroupOffer } from '../content/mall/offers'
import { isOpen } from '../mall/groups'
import { findGoods, isGood, reviewsOf } from '../mall/store'
import { shop, sorry } from './shop'

const showOffer = ({ world }: Ask, { id, goods: of, price, people }: GroupOffer) => {
  const goods = findGoods(world, of)
  return {
    ...{ id, product_id: of, people },
    title: goods?.store_name ?? '',
    image: goods?.image ?? '',
    price: price.toFixed(2),
    product_price: goods?.price.toFixed(2) ?? '',
  }
}
const headOf = ({ world }: Ask, { members: [first] }: Group) => findMember(world, first)?.user

/** Of goods and columns alike. */
function countReviews({ world, text }: Ask) {
  const all = reviewsOf(world, text('productId'))
  const good = all.filter(isGood).length
  const medium = all.filter(({ product_score }) => Number(product_score) === 3).length
  return {
    sum_count: all.length,
    good_count: good,
    in_count: medium,
    poor_count: all.length - good - medium,
  }
}
function listReviews(ask: Ask) {
  const type = ask.number('type')
  const own = reviewsOf(ask.world, ask.text('productId')).filter((review) => {
    const score = Number(review.product_score)
    return !type || [score >= 4, score === 3, score < 3][type - 1]
  })
  return pageOf(own, ask, ask.number('limit', 20))
}

/** Group buys, flash sales and reviews. */
export const shopOffers: Answers = {
  'ebapi/pink_api/get_combination_list': (ask) => ask.world.groupOffers.map((offer) => showOffer(ask, offer)),
  'ebapi/pink_api/combination_detail': async (ask) => {
    const { world, viewer, number } = ask
    const offer = world.groupOffers.find(({ id }) => id === number('id'))
    if (!offer) return sorry('活动已结束')
    const detail = Object(await shop['ebapi/store_api/details']({ ...ask, text: () => String(offer.goods) }))
    const own = world.groups.filter(({ offer: of }) => of === offer.id)
    const full = own.filter(({ members, people }) => members.length >= people)
    return {
      ...detail,
      storeInfo: {
        ...showOffer(ask, offer),
        images: detail.storeInfo.slider_image,
        stock: detail.storeInfo.stock,
        sales: full.length * offer.people,
        description: detail.storeInfo.description,
        productAttr: detail.productAttr,
        productValue: detail.productValue,
      },
      pink: own
        .filter((group) => isOpen(ask.world, group))
        .map((group) => ({
          id: group.id,
          avatar: headOf(ask, group)?.avatar,
          nickname: headOf(ask, group)?.nickname,
          count: group.people - group.members.length,
          stop_time: Math.floor(group.stop / 1000),
        })),
      pink_ok_list: full.map((group) => `${headOf(ask, group)?.nickname}拼团成功`),
      is_pink:
        own.find((group) => isOpen(ask.world, group) && group.members.some((uid) => uid === viewer?.user.uid))
          ?.id ?? 0,
    }
  },
  'ebapi/pink_api/get_pink': (ask) => {
    const { world, viewer, number } = ask
    const group = world.groups.find(({ id }) => id === number('id'))
    const offer = world.groupOffers.find(({ id }) => id === group?.offer)
    if (!group || !offer) return sorry('该团不存在')
    const people = group.members.map((uid) => ({ id: uid, avatar: findMember(world, uid)?.user.avatar }))
    const mine = world.mallOrders.find((order) => order.group === group.id && order.uid === viewer?.user.uid)
    return {
      store_combination: showOffer(ask, offer),
      store_combination_host: world.groupOffers
        .filter((other) => other !== offer)
        .map((other) => showOffer(ask, other)),
      goods_cover: showOffer(ask, offer).image,
      pinkT: people[0],
      pinkAll: people.slice(1),
      count: group.people - group.members.length,
      time_end: Math.floor((group.stop - now(world)) / 1000),
      userBool: flag(group.members.some((uid) => uid === viewer?.user.uid)),
      current_pink_order: mine?.id ?? '',
    }
  },

  'ebapi/seckill_api/seckill_index': ({ world }) => {
    const all = slots().map(({ id, start, stop }) => {
      const status = now(world) < start ? 2 : now(world) < stop ? 1 : 0
      return {
        id,
        time: siteText(start).slice(11),
        state: ['已结束', '抢购中', '即将开始'][status],
        status,
        stop: Math.floor(stop / 1000),
      }
    })
    return {
      seckillTime: all,
      seckillTimeIndex: Math.max(
        0,
        all.findIndex(({ status }) => status === 1),
      ),
    }
  },
  'ebapi/seckill_api/seckill_list': ({ world, number }) =>
    world.flashSales
      .filter(({ slot }) => slot === number('time'))
      .map(({ id, goods: of, price, stock, first }) => {
        const goods = findGoods(world, of)
        return {
          ...{ id, product_id: of, stock, price: price.toFixed(2) },
          image: goods?.image,
          title: goods?.store_name,
          percent: Math.round((100 * (first - stock)) / first),
        }
      }),
  'ebapi/seckill_api/seckill_detail': async (ask) => {
    const sale = ask.world.flashSales.find(({ id }) => id === ask.number('id'))
    if (!sale) return sorry('活动已结束')
    const detail = Object(await shop['ebapi/store_api/details']({ ...ask, text: () => String(sale.goods) }))
    const { store_name, slider_image } = detail.storeInfo
    const own = { price: sale.price.toFixed(2), stock: sale.stock }
    return {
      ...detail,
      productValue: Object.fromEntries(
        Object.entries(Object(detail.productValue)).map(([key, one]) => [key, { ...Object(one), ...own }]),
      ),
      storeInfo: {
        ...detail.storeInfo,
        title: store_name,
        images: slider_image,
        ...own,
        num: 2,
      },
    }
  },

  'ebapi/store_api/product_reply_count': countReviews,
  'ebapi/store_api/product_reply_count_zg': countReviews,
  'ebapi/store_api/product_reply_list': listReviews,
  'ebapi/store_api/product_reply_list_zg': listReviews,
}
