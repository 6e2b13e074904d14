import { expect, test } from 'vitest'
import { promotionOffer } from '@/components/shop/promotion/offer'
import { toolEntries } from '@/pages/user/entries'
import type { Config, Feature } from '@/types/config'
import { postKinds } from '@/util/post-kinds'

const community = { forum_name: '版块' }
const everything: Partial<Config> = {
  community,
  wallet_open: '1',
  com_secret_open: '1',
  invite_open: 1,
  invite_code: '1',
  event: 1,
  is_check: 1,
  shop: 1,
  webhook_power: 1,
}
const names = (
  change: Partial<Config> = {},
  { off = [] as Feature[], certifies = true, administers = true } = {},
) =>
  toolEntries({
    config: { ...everything, ...change } as Config,
    has: (feature) => !off.includes(feature),
    certifies,
    administers,
  }).map(({ name }) => name)

test('the certification stands before the last three entries, then the administration before the last two', () => {
  expect(names()).toHaveLength(14)
  expect(names().slice(-5)).toEqual(['认证中心', '消息订阅', '版块管理', '联系客服', '设置'])
  expect(names({ webhook_power: 0 }).slice(-5)).toEqual([
    '认证中心',
    '积分商城',
    '版块管理',
    '联系客服',
    '设置',
  ])
})

test.each<[string, Partial<Config>, string[]]>([
  ['the wallet shows only for the text "1"', { wallet_open: 1 }, ['我的钱包']],
  ['activities go by the number 0', { event: 0 }, ['我的活动', '活动核销']],
  ['and stay with the text "0"', { event: '0' }, []],
  ['checking tickets has a switch of its own', { is_check: 0 }, ['活动核销']],
  ['codes of cards need the text "1"', { com_secret_open: 1 }, ['卡号兑换']],
  ['inviting goes by both kinds of 0', { invite_open: '0' }, ['邀请好友']],
  ['and without codes', { invite_code: '0' }, ['邀请好友']],
  ['the points mall goes by both kinds of 0', { shop: '0' }, ['积分商城']],
  ['so do pushes', { webhook_power: 0 }, ['消息订阅']],
])('%s', (_, change, gone) => {
  expect(names(change).sort()).toEqual(
    names()
      .filter((name) => !gone.includes(name))
      .sort(),
  )
})

test('the promotion centre stays while one of its two features is on', () => {
  expect(names({}, { off: ['knowledge_distribution'] })).toContain('推广中心')
  expect(names({}, { off: ['knowledge_distribution', 'ebapi_distribution'] })).not.toContain('推广中心')
})

test('films have a tab where a service shows them; cards only miss it where all is left to a service that is off', () => {
  const has = () => true
  const films = (tencent: 0 | 1, ali: 0 | 1, anyFilms: boolean) =>
    postKinds({ community, tencent_video_is_open: tencent, ali_video_is_open: ali }, has, {
      anyFilms,
    }).some(({ type }) => type === 'video')
  expect([films(0, 0, false), films(0, 1, false), films(1, 0, false)]).toEqual([false, true, true])
  expect([films(0, 0, true), films(0, 1, true), films(1, 1, true)]).toEqual([true, false, true])
})

test('a kind that the site leaves unnamed keeps its tab, under its usual name where there are favourites', () => {
  const config = { community: { ...community, weibo_name: '' }, tencent_video_is_open: 1 } as const
  const [, plain] = postKinds(config, () => true)
  const [, filled] = postKinds(config, () => true, { fillsNames: true })
  expect([plain.name, filled.name]).toEqual(['', '动态'])
})

test.each([
  [{ on_apply: 1, arrive_condition: 1 }, '好的', []],
  [{ agent_way: 1, arrive_condition: 0 }, '立即申请，马上赚钱', []],
  [{ agent_way: 2, arrive_condition: 0, need_condition: ['五级', '十篇'] }, '好的', ['五级', '十篇']],
  [{ agent_way: 3, goods_type: 'all_goods' }, '我知道了', ['购买任意商品']],
  [
    { agent_way: 3, goods_type: 'one_goods', goods: { id: 3, store_name: '图纸' } },
    '立即前往',
    ['购买指定商品：图纸'],
  ],
  [
    { agent_way: 3, goods_type: 'column_goods', goods: { id: 4, type: 2, name: '听' } },
    '立即前往',
    ['购买指定单品：听'],
  ],
] as const)('who wants to promote goods learns how: %o', (state, button, conditions) => {
  const offer = promotionOffer(state as Parameters<typeof promotionOffer>[0])
  expect([offer.button, offer.conditions]).toEqual([button, conditions])
})
