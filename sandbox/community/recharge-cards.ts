import { siteText } from '../../src/util/clock'
import { decline } from '../answer'
import type { Member } from '../content/members'
import { plans } from '../content/member-plans'
import type { World } from '../world'
import { now } from './clock'
import { change } from './ledger'
import { prolong } from './member-plans'

/** Cards that are in circulation, by their number. */
const cards: Record<string, { card: string; goods: string; give(world: World, member: Member): unknown }> = {
  XJ2024: {
    card: '乡居会员年卡',
    goods: '年度会员',
    give: (world, member) => prolong(world, member, plans[1]),
  },
  YUANZI: {
    card: '院子里的小卖部充值卡',
    goods: '300乡币',
    give: (_, member) => change(member, 'tokens', 300, { info: '充值卡兑换', type: 10 }),
  },
}

/** A card is worth something once to everybody. */
export function redeem(world: World, member: Member, typed: string) {
  const number = typed.trim().toUpperCase()
  if (!Object.hasOwn(cards, number)) return decline('卡号不存在，请核对后重新输入')
  const redeemed = world.redeemed.get(member.user.uid) ?? []
  if (redeemed.some(({ secret_key_number }) => secret_key_number === number)) return decline('该卡号已被使用')
  const { card, goods, give } = cards[number]
  give(world, member)
  const conversion_time = siteText(now(world))
  world.redeemed.set(member.user.uid, [
    { conversion_goods_name: goods, secret_key_name: card, secret_key_number: number, conversion_time },
    ...redeemed,
  ])
  return `兑换成功，${goods}已到账`
}
