import { decline, pageOf, signedIn, type Answers, type Ask } from '../answer'
import { findColumn, hasColumn, openColumn, showColumn } from '../columns/store'
import { now } from '../community/clock'
import { boxCategories } from '../content/luck'
import type { Member } from '../content/members'
import { findBox, findOpening, sellBox, showOpening, showOrder } from '../luck/boxes'
import { stateOf, type Won } from '../luck/delivery'
import {
  enter,
  entriesBy,
  findDraw,
  giveBack,
  partState,
  progressOf,
  showDraw,
  showPart,
  winsOf,
} from '../luck/draws'

type Mine = Ask & { viewer: Member }

/** Sends a prize to where its winner wants it. */
function claim({ world, text }: Ask, won: Won | undefined, state: number | undefined) {
  if (!won || state === undefined) return decline('订单不存在')
  if (state !== 4) return decline('奖品已领取')
  if (!text('user_name') || !text('user_phone') || !text('user_address').trim())
    return decline('请选择收货地址')
  won.claimed = {
    ...{ at: now(world), name: text('user_name'), phone: text('user_phone') },
    ...{ address: text('user_address'), mark: text('mark') },
  }
  return '领取成功'
}

function receive({ world }: Ask, won: Won | undefined, state: number | undefined) {
  if (!won || state !== 2) return decline('还没有可以确认的包裹')
  won.received = now(world)
  return '收货成功'
}

const opening = (ask: Mine) => {
  const found = findOpening(ask.world, ask.text('order_id'), ask.viewer)
  return [found, found && stateOf(ask.world, found)] as const
}

const part = (ask: Mine) => {
  const { world, viewer, text } = ask
  const found = world.drawParts.find(
    ({ id, uid }) => String(id) === text('order_id') && uid === viewer.user.uid,
  )
  return [found, found && partState(world, found)] as const
}

const latest = <T extends { time: number }>(list: T[]) =>
  [...list].sort((one, other) => other.time - one.time)

/** Columns that the winner of a course can choose from. */
const courses = ({ world, viewer, text }: Mine) =>
  world.columns.filter(
    (column) =>
      column.price && !hasColumn(world, viewer.user.uid, column) && column.name.includes(text('key').trim()),
  )

const boxes: Answers = {
  'box/index/cate_list': () => boxCategories,
  'box/index/recommend_list': ({ world }) => world.boxes.filter(({ id }) => id % 100 < 3),
  'box/index/get_cate_list': (ask) =>
    pageOf(
      ask.world.boxes.filter(({ category }) => !ask.number('cate_id') || category === ask.number('cate_id')),
      ask,
    ),
  'box/index/get_info': ({ world, text }) => findBox(world, text('id')) ?? decline('盲盒已下架'),
  'box/index/get_index_list': (ask) =>
    pageOf(latest(ask.world.openings.filter(({ prize }) => Number(prize.type) !== 1)), ask).map((one) =>
      showOpening(ask.world, one),
    ),
  'box/index/get_log_list': ({ world, text, number }) => {
    const known = text('already_ids').split(',')
    return latest(
      world.openings.filter(({ box, id }) => box === number('box_id') && !known.includes(String(id))),
    )
      .slice(0, 10)
      .map((one) => showOpening(world, one))
  },
  'box/user/create_order': signedIn(({ world, viewer, text }) => {
    const box = findBox(world, text('box_id'))
    return box?.goods.length ? sellBox(world, box, Number(viewer.user.uid)) : decline('这个盲盒还没有装好')
  }),
  'box/user/my_list': signedIn((ask) =>
    pageOf(latest(ask.world.openings.filter(({ uid }) => uid === ask.viewer.user.uid)), ask).map((one) =>
      showOrder(ask.world, one),
    ),
  ),
  'box/user/get_order_info': signedIn((ask) => {
    const [found] = opening(ask)
    return found ? showOrder(ask.world, found) : decline('订单不存在')
  }),
  'box/user/get_award_goods': signedIn((ask) => claim(ask, ...opening(ask))),
  'box/user/set_receipt': signedIn((ask) => receive(ask, ...opening(ask))),
  'box/user/get_column_list': signedIn((ask) => {
    if (!opening(ask)[0]) return decline('订单不存在')
    const found = courses(ask)
    return { data: pageOf(found, ask, 10).map((column) => showColumn(column)), count: found.length }
  }),
  'box/user/get_award_column': signedIn((ask) => {
    const { world, viewer, text } = ask
    const [found, state] = opening(ask)
    const column = findColumn(world, text('column_id'))
    if (!found || state !== 4 || Number(found.prize.type) !== 1) return decline('课程已领取')
    if (!column || hasColumn(world, viewer.user.uid, column)) return decline('请换一门课程')
    openColumn(world, viewer.user.uid, column)
    const { name: title, price } = column
    found.prize = { ...found.prize, title, price: price.toFixed(2), logo: showColumn(column).image ?? '' }
    found.claimed = { at: now(world) }
    found.received = now(world)
    return '领取成功，可以开始学习了'
  }),
}

const draws: Answers = {
  'loot/index/recommend_list': ({ world }) =>
    world.draws.filter(({ recommended }) => recommended).map((draw) => showDraw(world, draw)),
  'loot/index/get_list': (ask) => {
    const { world, number } = ask
    const wanted = world.draws.filter((draw) => {
      const { isDrawn, isOff } = progressOf(world, draw)
      return !isOff && isDrawn === (number('type') === 1)
    })
    return pageOf(wanted, ask).map((draw) => showDraw(world, draw))
  },
  'loot/index/get_info': ({ world, text }) => {
    const draw = findDraw(world, text('id'))
    return draw ? showDraw(world, draw) : decline('夺宝不存在')
  },
  'loot/index/get_index_list': (ask) => pageOf(winsOf(ask.world), ask),
  'loot/index/get_my_log': signedIn(({ world, viewer, text }) => {
    const draw = findDraw(world, text('loot_id'))
    return draw ? entriesBy(world, draw, viewer.user.uid) : []
  }),
  'loot/user/create_order': signedIn(({ world, viewer, text }) => {
    const draw = findDraw(world, text('loot_id'))
    const refused = draw ? enter(world, draw, viewer) : '夺宝不存在'
    return refused ? decline(refused) : '夺宝成功，祝您好运'
  }),
  'loot/user/my_list': signedIn((ask) => {
    giveBack(ask.world)
    return pageOf(latest(ask.world.drawParts.filter(({ uid }) => uid === ask.viewer.user.uid)), ask).flatMap(
      (one) => showPart(ask.world, one) ?? [],
    )
  }),
  'loot/user/get_order_info': signedIn((ask) => {
    const [found] = part(ask)
    return (found && showPart(ask.world, found)) ?? decline('订单不存在')
  }),
  'loot/user/get_goods': signedIn((ask) => claim(ask, ...part(ask))),
  'loot/user/set_receipt': signedIn((ask) => receive(ask, ...part(ask))),
}

/** Blind boxes and lucky draws, from the shelf to the parcel. */
export const luck: Answers = { ...boxes, ...draws }
