import type { CashOutRecord, CommissionOrder, PromoterIncome, TeamMember } from '../../src/types/promotion'
import { siteDay, siteMoment, siteText } from '../../src/util/clock'
import { yuan, cents } from '../../src/util/money'
import { teamOrders, type CashOut } from '../content/promotion'
import type { Member } from '../content/members'
import { showOrder } from '../mall/orders'
import { findGoods } from '../mall/store'
import type { World } from '../world'
import { monthBegin, now } from './clock'
import { findMember } from './people'
import { stepsOf } from './withdrawals'

const hour = 3600000
const day = 24 * hour
const sum = (amounts: number[]) => yuan(amounts.reduce((all, amount) => all + cents(amount), 0))

/** Whom a member has brought in, the latest first. */
export const invitedBy = (world: World, uid: Member['user']['uid']) =>
  world.members
    .filter((member) => member.invitedBy === uid)
    .sort((one, other) => (other.invitedAt ?? 0) - (one.invitedAt ?? 0))

/** What friends of friends have ordered counts half. */
function levelOf(world: World, promoter: Member, buyer: number) {
  const inviter = findMember(world, buyer)?.invitedBy
  if (inviter === promoter.user.uid) return 1
  return inviter && findMember(world, inviter)?.invitedBy === promoter.user.uid ? 2 : 0
}

type Commission = CommissionOrder & { time: number; buyer: number; back: number; stage: 1 | 2 | 3 }

/** What somebody has bought, as far as it earns others something. */
type Sale = Pick<CommissionOrder, 'order_id' | 'is_zg' | 'goods_title' | 'goods_info_list'> & {
  buyer: number
  time: number
  pay: number
  /** how the order stands */
  state: string
  isVoid?: boolean
}

/** What was ordered before the sandbox opened. */
const earlierSales = (world: World): Sale[] =>
  teamOrders.map((order, place) => {
    const goods = (order.goods ?? []).flatMap((id) => findGoods(world, id) ?? [])
    return {
      ...{ buyer: order.buyer, isVoid: order.isVoid, time: world.opened - order.hours * hour },
      pay: order.price ?? sum(goods.map(({ price }) => price)),
      state: ['已付款', '待发货', '待收货'][place % 3],
      order_id: `wx2026${String(7300 + place * 17)}`,
      is_zg: order.kind ?? 0,
      goods_title: order.title,
      goods_info_list: order.things
        ? order.things.map((goods_title) => ({ goods_title }))
        : goods.map(({ image, store_name, combinations }) => ({
            image,
            store_name,
            sku: Object.keys(combinations)[0] ?? '',
          })),
    }
  })

/** Goods and columns that members have paid for since then, the latest first. */
const salesSince = (world: World): Sale[] =>
  world.mallOrders
    .flatMap((order): Sale[] => {
      const shown = order.paid && showOrder(world, order)
      if (!shown) return []
      return [
        {
          ...{ buyer: Number(order.uid), time: order.time, pay: order.amount, isVoid: !!order.refund },
          ...{ state: shown._status._title, order_id: shown.order_id, is_zg: 0 },
          goods_info_list: shown.cartInfo.map(({ productInfo }) => ({
            image: productInfo.image,
            store_name: productInfo.store_name,
            sku: productInfo.attrInfo?.suk ?? '',
          })),
        },
      ]
    })
    .reverse()

/** Orders that earn a promoter something. They are settled after ten days. */
export const commissionsOf = (world: World, promoter: Member): Commission[] =>
  [...salesSince(world), ...earlierSales(world)].flatMap(({ pay, state, isVoid, ...sale }) => {
    const level = levelOf(world, promoter, sale.buyer)
    if (!level) return []
    const back = yuan(Math.round(cents(pay) / (level * 20)))
    const isSettled = now(world) - sale.time > 10 * day
    const stage = isVoid ? 3 : isSettled ? 2 : 1
    return {
      ...{ ...sale, back, stage },
      create_time: siteText(sale.time),
      end_time_show: siteText(sale.time + 10 * day).slice(0, 10),
      status_show: { 1: state, 2: '已结算', 3: '已失效' }[stage],
      pay_money: pay.toFixed(2),
      back_to_my_money: back.toFixed(2),
    }
  })

const stateOf = (world: World, cashOut: CashOut) => {
  const steps = stepsOf(world, { ...cashOut, fee: 0 })
  const { status, time, ...last } = steps[steps.length - 1]
  const desc = 'desc' in last ? last.desc : undefined
  return { status: { [-1]: 0, 0: 1, 2: 2, 1: 3 }[status] ?? 1, desc, time }
}
const ownCashOuts = (world: World, { user }: Member) => world.cashOuts.filter(({ uid }) => uid === user.uid)

/** One is on its way; the next has to wait for it. */
export const isPayingOut = (world: World, promoter: Member) =>
  ownCashOuts(world, promoter).some(
    (one) => one.service !== 'wallet' && [1, 2].includes(stateOf(world, one).status),
  )

export function cashOutRecords(world: World, promoter: Member) {
  const all = ownCashOuts(world, promoter).filter(({ service }) => service !== 'wallet')
  const list = all.map((one): CashOutRecord => {
    const { status, desc, time } = stateOf(world, one)
    return {
      id: one.id,
      out_num: one.amount.toFixed(2),
      type: one.service as CashOutRecord['type'],
      account: one.account,
      status,
      fail_reason: status ? undefined : desc,
      create_time_show: siteText(one.time),
      finish_time_show: siteText(time),
    }
  })
  const paid = list.filter(({ status }) => status === 3).map(({ out_num }) => Number(out_num))
  return { out_income: sum(paid).toFixed(2), out_list: list.reverse() }
}

/** What can be paid out is what was settled, less what has gone already. */
export function incomeOf(world: World, promoter: Member): PromoterIncome {
  const orders = commissionsOf(world, promoter).filter(({ stage }) => stage < 3)
  const today = siteMoment(siteDay(now(world)))
  const [month, lastMonth] = [monthBegin(now(world)), monthBegin(now(world), 1)]
  const between = (from: number, to = Infinity) => orders.filter(({ time }) => time >= from && time < to)
  const earned = (some: Commission[]) => sum(some.map(({ back }) => back)).toFixed(2)
  const settled = (some: Commission[]) => some.filter(({ stage }) => stage === 2)
  const gone = ownCashOuts(world, promoter).filter((one) => stateOf(world, one).status)
  const [todays, yesterdays] = [between(today), between(today - day, today)]
  return {
    total_income: earned(settled(orders)),
    has_income: sum([Number(earned(settled(orders))), ...gone.map(({ amount }) => -amount)]).toFixed(2),
    month_income: earned(between(month)),
    last_month_income: earned(between(lastMonth, month)),
    last_month_arrive_income: earned(settled(between(lastMonth, month))),
    day_income: earned(todays),
    yesterday_income: earned(yesterdays),
    back_day_order_num: todays.length,
    back_yesterday_order_num: yesterdays.length,
  }
}

export function teamOf(world: World, promoter: Member) {
  const orders = commissionsOf(world, promoter)
  const show = (member: Member): TeamMember => ({
    user_info: { avatar: member.user.avatar, nickname: member.user.nickname },
    create_time_show: siteText(member.invitedAt ?? world.opened),
    child_num: invitedBy(world, member.user.uid).length,
    order_num: orders.filter(({ buyer }) => buyer === member.user.uid).length,
    inviter_user_info: { nickname: findMember(world, member.invitedBy)?.user.nickname ?? '' },
  })
  const friends = invitedBy(world, promoter.user.uid)
  const theirs = friends.flatMap(({ user }) => invitedBy(world, user.uid))
  return {
    group_user_num: friends.length + theirs.length,
    level1_user_num: friends.length,
    level2_user_num: theirs.length,
    leval1_user_list: friends.map(show),
    level2_user_list: theirs.map(show),
  }
}
