import { numbersIn, siteDay, siteText } from '../../src/util/clock'
import { cents, yuan } from '../../src/util/money'
import { faultOf, secretIn } from '../account/codes'
import { onIphone, pageOf, refuse, signedIn, type Answers, type Ask } from '../answer'
import { billsOf, billType, type Bill } from '../community/bills'
import { now } from '../community/clock'
import { buyerOf } from '../community/guests'
import { change } from '../community/ledger'
import { placeOrder } from '../community/orders'
import { stateOf, stepsOf, withdraw } from '../community/withdrawals'
import type { Member } from '../content/members'
import { rechargeRemark } from '../content/texts'
import type { World } from '../world'

const monthOf = (time: number) => numbersIn(siteDay(time)).slice(0, 2).join('-')

const withdrawalOf = ({ withdrawals }: World, { type, order }: Bill) =>
  type === 5 ? withdrawals.find(({ id }) => id === order) : undefined

/** Whoever has just shown the old payment password may choose another. */
const proofOf = ({ user }: Member) => `wallet-${user.uid}`

/** Why so much can't be paid out. */
function obstacleTo({ world: { config }, viewer, text, number }: Ask & { viewer: Member }) {
  const amount = number('amount')
  if (!(amount > 0)) return '请输入提现金额'
  if (amount < Number(config.withdrawal_min_amount) || amount > Number(config.withdrawal_max_amount))
    return '提现金额不在限额之内'
  if (text('type') === 'wechat' && !text('code')) return '请上传收款码'
  if (!viewer.wallet.password || secretIn({ text }, 'password') !== viewer.wallet.password)
    return '支付密码错误'
  return undefined
}

/** What members hold, where it went, and the password that opens it. */
export const wallet: Answers = {
  'payapi/index/get_my_wallet': signedIn(({ viewer: { wallet, phone } }) => {
    if (!phone) return refuse('请先绑定手机号码', { error_code: 'no_phone' })
    if (!wallet.password) return refuse('请先设置支付密码', { error_code: 'no_password' })
    return {
      enable_money: wallet.money.toFixed(2),
      disable_money: wallet.frozen.toFixed(2),
      token_ios: wallet.iphoneTokens,
      token_other: wallet.tokens,
      status: 1,
    }
  }),

  'payapi/index/check_password': signedIn(({ world, viewer, text }) => {
    if (secretIn({ text }, 'password') !== viewer.wallet.password) return refuse('支付密码错误')
    world.proofs.set(proofOf(viewer), now(world))
    return { status: true, info: '验证成功' }
  }),
  'payapi/index/set_password': signedIn(({ world, viewer, text }) => {
    const password = secretIn({ text }, 'password1')
    if (!/^\d{6}$/.test(password) || text('password1') !== text('password2')) return refuse('密码设置失败')
    const isProven = now(world) - (world.proofs.get(proofOf(viewer)) ?? 0) < 600_000
    if (viewer.wallet.password && !isProven) return refuse('请先验证原支付密码')
    world.proofs.delete(proofOf(viewer))
    viewer.wallet.password = password
    return { status: 1, info: '支付密码设置成功' }
  }),
  'payapi/index/forget_password': signedIn(({ world, viewer, text }) => {
    const password = secretIn({ text }, 'password')
    if (!/^\d{6}$/.test(password)) return refuse('密码必须是六位数')
    const fault = faultOf(world, viewer.phone, text('verify'))
    if (fault) return refuse(fault)
    viewer.wallet.password = password
    return { status: true, info: '支付密码重置成功' }
  }),

  'payapi/index/withdraw': signedIn((ask) => {
    const { world, viewer, text, number } = ask
    const refused = obstacleTo(ask)
    if (refused) return refuse(refused)
    const amount = number('amount')
    const fee = yuan(Math.round((cents(amount) * Number(world.config.withdrawal_service_charge)) / 100))
    const isEnough = withdraw(world, viewer, { amount, fee, service: text('type'), owner: text('name') })
    return isEnough ? { status: true, info: '提现申请已提交' } : refuse('余额不足')
  }),

  'payapi/index/get_order_list': signedIn((ask) => {
    const { world, viewer, text, number } = ask
    const isAt = (bill: Bill, status: number) => {
      const withdrawal = withdrawalOf(world, bill)
      return !!withdrawal && stateOf(world, withdrawal) === status
    }
    const fits = (bill: Bill) =>
      (!text('time') || monthOf(bill.time) === text('time')) &&
      (!text('order_type') || billType(bill) === number('order_type')) &&
      (!text('status') || isAt(bill, number('status')))
    return pageOf(billsOf(viewer).filter(fits), ask, number('limit', 20)).map((bill) => ({
      unique: bill.unique,
      order_type: billType(bill),
      info: bill.info,
      create_time: siteText(bill.time),
      pay_time: siteText(bill.time),
      amount: Math.abs(bill.amount).toFixed(2),
      amount_type: bill.amount > 0,
    }))
  }),
  'payapi/index/get_order_detail': signedIn(({ world, viewer, text }) => {
    const bill = billsOf(viewer).find(({ unique }) => unique === text('order_id'))
    if (!bill) return refuse('账单不存在')
    const seconds = (time: number) => Math.floor(time / 1000)
    const withdrawal = withdrawalOf(world, bill)
    return {
      info: bill.info,
      amount: Math.abs(bill.amount).toFixed(2),
      amount_type: bill.amount > 0,
      pay_time: seconds(bill.time),
      create_time: seconds(bill.time),
      pay_type: bill.by,
      order_id: String(bill.order ?? bill.unique),
      call_back_order_id: bill.purse === 'service' ? `4200${bill.unique}` : undefined,
      ...(withdrawal && {
        status: stateOf(world, withdrawal),
        order_change: stepsOf(world, withdrawal).map(({ time, ...step }) => ({
          ...step,
          create_time: seconds(time),
        })),
      }),
    }
  }),

  'payapi/index/get_recharge_meal'(ask) {
    const { iphoneTokens = 0, tokens = 0 } = buyerOf(ask)?.wallet ?? {}
    return {
      money: [{ token_ios: iphoneTokens, token_other: tokens }],
      recharge_remark: rechargeRemark,
      meal: ask.world.tokenPackages,
    }
  },
  'payapi/index/recharge_token'(ask) {
    const buyer = buyerOf(ask)
    const bought = ask.world.tokenPackages.find(({ id }) => id === ask.number('id'))
    if (!buyer) return signedIn(() => undefined)(ask)
    if (!bought) return refuse('该套餐已下架')
    const purse = onIphone(ask) ? 'iphoneTokens' : 'tokens'
    const info = `充值 ${bought.token_num} ${ask.world.config.token_name}`
    const order_id = placeOrder(ask.world, {
      uid: buyer.user.uid,
      title: info,
      amount: Number(bought.money),
      currency: 'money',
      type: 9,
      settle: () => void change(buyer, purse, bought.token_num, { info }),
    })
    return { status: 1, order_id }
  },
}
