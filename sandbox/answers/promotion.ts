import { siteDay } from '../../src/util/clock'
import { decline, flag, pageOf, refuse, signedIn, type Answers, type Ask } from '../answer'
import { now } from '../community/clock'
import { change } from '../community/ledger'
import {
  cashOutRecords,
  commissionsOf,
  incomeOf,
  invitedBy,
  isPayingOut,
  teamOf,
} from '../community/promotion'
import { attachedColumns } from '../content/goods'
import type { Member } from '../content/members'
import { statements } from '../content/promotion'

type Asked = Ask & { viewer: Member }

/** Answers only those who promote the site's goods. */
const forPromoters = (answer: (ask: Asked) => unknown, refusal = '请先成为分销商！') =>
  signedIn((ask) => (ask.viewer.promotion.is_seller ? answer(ask) : decline(refusal)))

const terms = { min_out: '10', max_out: '5000' }

/** Sends income on its way; tells why not. */
function payOut(
  { world, viewer }: Asked,
  payee: { service: string; account: string; owner: string; amount: number },
) {
  const { amount } = payee
  if (amount < Number(terms.min_out) || amount > Number(terms.max_out)) return '提现金额不在限额之内'
  if (amount > Number(incomeOf(world, viewer).has_income)) return '可提现金额不足'
  if (isPayingOut(world, viewer)) return '您还有未处理完的提现订单'
  const id = 80260001 + world.cashOuts.length
  world.cashOuts.push({ ...payee, id, uid: Number(viewer.user.uid), time: now(world) })
  return undefined
}

const earning = (price: number) => ({ show_seller: 1, seller_back: (price / 20).toFixed(2) })

/** What promoters earn, by whom, and how it reaches them; and what everybody gets for friends. */
export const promotion: Answers = {
  'shareapi/index/sellerinfo': forPromoters(({ world, viewer }) => ({
    invite_code: { code: viewer.inviteCode },
    agent_tixian_config_day: 15,
    ...incomeOf(world, viewer),
  })),
  'shareapi/seller/myincome': forPromoters(({ world, viewer }) => incomeOf(world, viewer)),
  'shareapi/seller/mygroup': forPromoters(({ world, viewer }) => teamOf(world, viewer)),
  'shareapi/index/sellergoodslist': ({ world }) =>
    world.goods
      .slice(0, 6)
      .map(({ id, image, store_name, price }) => ({ id, image, store_name, price, ...earning(price) })),
  'shareapi/index/sellercolumngoodslist': () =>
    Object.values(attachedColumns).map(({ id, image, name, price }) => ({
      ...{ id, image, price },
      store_name: name,
      ...earning(Number(price)),
    })),
  'shareapi/order/index': forPromoters((ask) => {
    const { world, viewer, text, number } = ask
    const word = text('keyword').trim()
    const found = commissionsOf(world, viewer)
      .filter(({ stage }) => !number('status') || stage === number('status'))
      .filter((order) => JSON.stringify(order).includes(word))
    return pageOf(found, ask, number('limit', 10))
  }, '请先成为分销商'),

  'shareapi/money/index': forPromoters(({ world, viewer }) => {
    const last = (service: string) =>
      world.cashOuts.filter((one) => one.uid === viewer.user.uid && one.service === service).pop()
    const [weixin, alipay] = [last('weixin'), last('alipay')]
    return {
      ...terms,
      has_income: incomeOf(world, viewer).has_income,
      rules: statements.rules,
      weixin: weixin && { account: weixin.account, weixin_name: weixin.owner, image: weixin.code },
      alipay: alipay && { account: alipay.account, image: alipay.owner },
    }
  }),
  'shareapi/money/cancashout': forPromoters(({ world, viewer }) =>
    isPayingOut(world, viewer) ? decline('您还有未处理完的提现订单') : '可以提现',
  ),
  'shareapi/money/docashout': forPromoters((ask) => {
    const [type, image] = [ask.text('type'), ask.text('image')]
    const isWeixin = type === 'weixin'
    const payee = {
      service: type,
      account: ask.text('account'),
      owner: isWeixin ? ask.text('weixin_name') : image,
      code: isWeixin ? image : undefined,
      amount: ask.number('out_num'),
    }
    const refused = payOut(ask, payee)
    return refused ? decline(refused) : '提现申请成功！'
  }),
  'payapi/index/withdraw_to_wallet': forPromoters((ask) => {
    const amount = ask.number('amount')
    const refused = payOut(ask, { service: 'wallet', account: '', owner: '', amount })
    if (refused) return refuse(refused)
    change(ask.viewer, 'money', amount, { info: '推广收益转入', type: 20 })
    return { status: 1, info: '已转入钱包余额' }
  }),
  'shareapi/money/cashoutlist': forPromoters(
    ({ world, viewer }) => cashOutRecords(world, viewer),
    '请先成为分销商',
  ),

  'shareapi/seller/incomestatement': () => ({ agent_income_config: statements.income }),
  'shareapi/index/getagreement': () => ({ agent_xieyi_config: statements.agreement }),
  'shareapi/index/isseller': signedIn(({ viewer }) => ({ is_seller: flag(viewer.promotion.is_seller) })),

  'drapi/user/invite_message': signedIn(({ world, viewer }) => {
    const count = invitedBy(world, viewer.user.uid).length
    return { count, score: count * 50, invite_reward: statements.invitation }
  }),
  'drapi/user/get_invite_log': signedIn((ask) => {
    const friends = invitedBy(ask.world, ask.viewer.user.uid)
    return {
      count: friends.length,
      data: pageOf(friends, ask, ask.number('row', 20)).map(({ user, invitedAt = 0 }) => ({
        ...{ uid: user.uid, avatar: user.avatar_128, nickname: user.nickname },
        create_time: siteDay(invitedAt),
      })),
    }
  }),
  'drapi/common/invite_reward': (ask) =>
    pageOf(
      ask.world.members.filter(({ invitedBy }) => invitedBy),
      ask,
    ).map(({ user }, place) => ({
      reward_type: place % 4 === 3 ? '' : 'integral',
      template: `${user.nickname} 已加入，邀请人获得 50 积分`,
    })),
  'shareapi/index/sharehaibao': signedIn(({ viewer, text }) => {
    const link = decodeURIComponent(text('qrcode_url')) + viewer.inviteCode
    return {
      haiBaoList: ['courtyard', 'facade', 'village'].map((scene) => ({
        url: `/api/posters/${scene}?link=${encodeURIComponent(link)}`,
      })),
    }
  }),
}
