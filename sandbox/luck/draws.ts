import type { DrawEntry, DrawOrder, LuckyDraw, Prize } from '../../src/types/blind-box'
import type { Id } from '../../src/types/common'
import { siteDay, siteText } from '../../src/util/clock'
import { flag } from '../answer'
import { dayOf } from '../community/check-ins'
import { now } from '../community/clock'
import { change } from '../community/ledger'
import { findMember } from '../community/people'
import { draws, type StoredDraw } from '../content/luck'
import type { Member } from '../content/members'
import { neighbours } from '../content/neighbours'
import type { World } from '../world'
import { deliveryOf, earlier, stateOf, type Won } from './delivery'

/** Somebody's place in a draw; its number is 10000001 for the first, and one more for each that follows. */
export interface Entry {
  draw: number
  uid: number
  time: number
  /** the draw didn't come about: the points went back */
  refunded?: boolean
}

/** A member's part in a draw: all of their entries, and the prize, if one of them wins. */
export interface Part extends Won {
  draw: number
}

const first = 10000001
const minute = 60000

/** The numbers of the lottery of a day, as its company publishes them. */
export function ticketOf(time: number) {
  let rest = (dayOf(time) * 48271) % 99991
  const numbers: number[] = []
  for (let place = 0; place < 5; place++, rest = Math.floor(rest / 10)) numbers.push(rest % 10)
  return numbers
}

/** The site's time to the millisecond: "20:22:33.123". */
const clockAt = (time: number) => siteText(time).slice(11) + new Date(time).toISOString().slice(16, 23)

/** The rule that everybody can check: the time of the last entry, times the lottery's numbers, by the number of entries. */
export function winningNumber(last: number, ticket: number[], entries: number) {
  const a = Number(clockAt(last).replace(/\D/g, ''))
  return Number((BigInt(a) * BigInt(ticket.join(''))) % BigInt(entries)) + first
}

const winnerAt = (last: number, entries: number) => winningNumber(last, ticketOf(last), entries) - first

export const entries = (): Entry[] =>
  draws().flatMap(({ id, taken, own, wins, last }) => {
    const latest = Date.now() - last * 86400000
    const count = taken + own
    const winner = count && winnerAt(latest, count)
    const others = Array.from({ length: count }, (_, place) => place).filter((place) => place !== winner)
    const mine = new Set(wins ? [winner, ...others.slice(0, own - 1)] : others.slice(0, own))
    return Array.from({ length: count }, (_, place) => ({
      ...{ draw: id, uid: mine.has(place) ? 1001 : neighbours[(place * 7 + id) % neighbours.length].uid },
      time: latest - (count - 1 - place) * 97000,
    }))
  })

export const parts = (): Part[] =>
  draws()
    .filter(({ own }) => own)
    .map(({ id, state = 4, last }) => ({ ...earlier(id, state, last), draw: id }))

export const findDraw = (world: World, id: Id) => world.draws.find((one) => String(one.id) === String(id))

const entriesOf = (world: World, { id }: StoredDraw) => world.drawEntries.filter(({ draw }) => draw === id)

/** How far a draw is, which follows from its entries and the time. */
export function progressOf(world: World, draw: StoredDraw) {
  const all = entriesOf(world, draw)
  const last = all.at(-1)?.time ?? 0
  const isFull = all.length >= draw.need_num
  const isDrawn = isFull && now(world) - last >= minute
  const isOver = now(world) >= draw.closes
  const number = isDrawn ? winningNumber(last, ticketOf(last), all.length) : undefined
  return {
    ...{ all, last, isDrawn, number, isClosed: isFull || isOver },
    winner: number === undefined ? undefined : all[number - first].uid,
    /** too few have entered: it is called off a day after it has closed */
    isOff: !isFull && now(world) >= draw.closes + 86400000,
  }
}

/** Gives back what was paid for draws that didn't come about. */
export function giveBack(world: World) {
  for (const draw of world.draws) {
    const { all, isOff } = progressOf(world, draw)
    for (const entry of isOff ? all.filter(({ refunded }) => !refunded) : []) {
      entry.refunded = true
      const member = findMember(world, entry.uid)
      if (member) change(member, 'points', draw.score, { info: '夺宝退回', time: now(world) })
    }
  }
}

/** Takes an entry; tells why not. */
export function enter(world: World, draw: StoredDraw, member: Member) {
  const uid = Number(member.user.uid)
  if (progressOf(world, draw).isClosed) return '夺宝已截止'
  const time = now(world)
  if (!change(member, 'points', -draw.score, { info: `夺宝：${draw.title}`, time })) return '积分不足'
  world.drawEntries.push({ draw: draw.id, uid, time })
  if (!world.drawParts.some((one) => one.draw === draw.id && one.uid === uid))
    world.drawParts.push({ id: 1000 + world.drawParts.length, uid, draw: draw.id, time })
  return ''
}

export const prizeOf = ({ title, logo, price }: StoredDraw): Prize => ({ title, logo, price, type: 0 })

const person = (world: World, uid?: number) => {
  const { nickname = '', avatar, avatar_64 = avatar } = findMember(world, uid)?.user ?? {}
  return { nickname, avatar_35: avatar_64, avatar_64 }
}

export function showDraw(world: World, draw: StoredDraw): LuckyDraw {
  const { id, title, logo, price, score, flag_name, need_num, content, closes } = draw
  const { all, last, isDrawn, isClosed, isOff, number, winner } = progressOf(world, draw)
  return {
    ...{ id, title, logo, price, score, flag_name, need_num, content, user_num: all.length },
    ...{ status: isDrawn ? 1 : isOff ? -1 : 2, is_end: flag(isClosed), end_time_show: siteText(closes) },
    ...(isDrawn && {
      ...{ open_num: String(number), open_user: person(world, winner) },
      prize: { create_time: `${siteDay(last)} `, time_str: clockAt(last) },
      ticket: ticketOf(last).join(' '),
    }),
    ...{
      ticket_title: '排列五',
      ticket_time: siteDay(all.length ? last : now(world)),
    },
  }
}

/** 5 not drawn yet, 4 to 1 as any prize, 0 lost, -1 called off. */
export function partState(world: World, part: Part) {
  const draw = findDraw(world, part.draw)
  if (!draw) return -1
  const { isDrawn, isOff, winner } = progressOf(world, draw)
  if (!isDrawn) return isOff ? -1 : 5
  return winner === part.uid ? stateOf(world, part) : 0
}

export function entriesBy(world: World, draw: StoredDraw, uid: Id | undefined): DrawEntry[] {
  const { all, number, isOff } = progressOf(world, draw)
  return all.flatMap((entry, place) => {
    const num = first + place
    const status = isOff ? -1 : number === undefined ? 2 : Number(num === number)
    return entry.uid === uid ? { num, status, create_time_show: siteText(entry.time) } : []
  })
}

export function showPart(world: World, part: Part): DrawOrder | undefined {
  const draw = findDraw(world, part.draw)
  if (!draw) return undefined
  const logs = entriesBy(world, draw, part.uid)
  return {
    ...deliveryOf(world, part, 'L'),
    ...{ order_id: part.id, order_status: partState(world, part), goods_type: 0, logs },
    loot_data: { ...prizeOf(draw), loot_info: prizeOf(draw) },
    pay_info: { score: draw.score * logs.length, name: draw.flag_name },
  }
}

/** Those who have won, the latest first. */
export const winsOf = (world: World) =>
  world.draws
    .map((draw) => ({ draw, ...progressOf(world, draw) }))
    .filter(({ isDrawn }) => isDrawn)
    .sort((one, other) => other.last - one.last)
    .map(({ draw, winner }) => ({
      ...{ order_id: draw.id, loot_data: { loot_info: prizeOf(draw) } },
      user: person(world, winner),
    }))
