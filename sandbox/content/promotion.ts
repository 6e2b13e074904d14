/** Who has brought whom in, and how many hours ago; they in turn have brought in others. */
export const broughtIn = (): [uid: number, by: number, hours: number][] => [
  ...Array.from({ length: 22 }, (_, place): [number, number, number] => [1101 + place, 1001, 9 + 71 * place]),
  ...[1123, 1124, 1125, 1126, 1127].map((uid, place): [number, number, number] => [
    uid,
    1103,
    30 + 90 * place,
  ]),
  ...[1128, 1129].map((uid, place): [number, number, number] => [uid, 1106, 12 + 200 * place]),
]

/** What the team has ordered: goods by id or, of another kind, its title with what came of it; hours ago. */
export const teamOrders: {
  buyer: number
  hours: number
  goods?: number[]
  kind?: 2 | 3
  title?: string
  things?: string[]
  price?: number
  isVoid?: true
}[] = [
  { buyer: 1101, hours: 1, goods: [303] },
  { buyer: 1104, hours: 5, goods: [302, 305] },
  {
    buyer: 1102,
    hours: 20,
    kind: 2,
    title: '老物件盲盒',
    things: ['老物件盲盒', '黄铜门环', '青花瓷勺'],
    price: 59.9,
  },
  { buyer: 1106, hours: 31, goods: [301] },
  { buyer: 1123, hours: 52, kind: 3, title: '动土吉日', things: ['动土吉日', '宜：破土、安门'], price: 9.9 },
  { buyer: 1105, hours: 75, goods: [304], isVoid: true },
  ...Array.from({ length: 22 }, (_, place) => ({
    buyer: 1101 + ((place * 5) % 27),
    hours: 120 + place * 61,
    goods: place % 4 ? [301 + ((place * 3) % 12)] : [302, 306, 303],
    ...(place % 9 === 4 && { isVoid: true as const }),
  })),
]

/** Paid out before, and refused before. */
export const cashOuts = (): CashOut[] =>
  [
    {
      id: 80260001,
      uid: 1001,
      amount: 86.5,
      service: 'weixin',
      account: 'laozhou-qijiang',
      owner: '周建国',
      code: '/api/codes/service',
      hours: 1300,
    },
    {
      id: 80260002,
      uid: 1001,
      amount: 50,
      service: 'alipay',
      account: 'zhou@example.com',
      owner: '拒绝',
      hours: 900,
    },
  ].map(({ hours, ...one }): CashOut => ({ ...one, time: Date.now() - hours * 3600000 }))

/** Income on its way to a promoter. */
export interface CashOut {
  id: number
  uid: number
  amount: number
  /** "weixin", "alipay", or "wallet" */
  service: string
  account: string
  owner: string
  /** the picture of a WeChat code */
  code?: string
  /** milliseconds since the epoch */
  time: number
}

export const statements = {
  rules:
    '<h3>提现规则</h3><p>每月 15 日起可以提现上个自然月已结算的收益。单次最低 10 元，最高 5000 元，不收手续费。</p><p>提现到微信或支付宝需要人工审核，请确认姓名与账户一致；转到钱包余额即时到账。</p>',
  income:
    '<h3>收益怎么算</h3><p>通过您的邀请码加入的朋友购买图纸、建材和专栏，您可以获得成交金额的一部分。</p><h3>什么时候结算</h3><p>对方确认收货满七天后结算。退款的订单不计收益。</p><p><img src="/api/pictures/village-72-1600x700.svg" width="1600"></p>',
  agreement:
    '<h3>一、谁可以加入</h3><p>社区等级达到 5 级、遵守社区规范的成员可以申请成为推广员。</p><h3>二、怎么推广</h3><p>请如实介绍商品，不得虚构折扣，不得在未经允许的群里反复发布。</p><h3>三、违规处理</h3><p>刷单、虚假宣传的账号将被取消推广资格，未结算的收益不再发放。</p>',
  invitation:
    '<p>1. 好友通过您的海报或邀请码注册，您获得 <strong>50 积分</strong>。</p><p>2. 好友第一次发帖，您再获得 20 积分。</p><p><IMG src="/api/pictures/village-73-1600x600.svg" width="1600" height="600"></p><p>3. 同一部手机重复注册不计奖励。</p>',
}
