import { expect, it } from 'vitest'
import { plansOnSale } from '@/packageB/member/plans'
import { addressOf } from '@/packageB/member/rights'
import { standingOf } from '@/packageB/member/standing'
import type { Membership } from '@/types/member'

const now = 1_800_000_000
const until = (expire_time: number | undefined, finite = 1): Membership => ({
  id: 1,
  finite,
  expire_time,
  expire_time_format: '2027-01-15',
})

it.each<[string, Membership | undefined, string, boolean, boolean]>([
  ['nobody knows yet', undefined, '', false, false],
  ['nobody has', [] as Membership, '您尚未开通VIP会员', false, false],
  ['never began', until(0), '您尚未开通VIP会员', false, false],
  ['ends this second', until(now), '2027-01-15到期', true, true],
  ['ended a second ago', until(now - 1), '您的会员已过期', false, true],
  ['has no end', until(undefined, 0), '永久会员', true, false],
  ['had an end before it lost it', until(now - 1, 0), '永久会员', true, true],
])('a membership that %s reads as it stands', (_, membership, says, holds, renews) =>
  expect(standingOf(membership, now)).toEqual({ says, holds, renews }),
)

it('offers plans on sale, and on iPhones those that Apple knows, at its prices', () => {
  const plans = [
    { id: 1, name: '月度', status: 1, selling_price: 19, selling_price_ios: 25, apple_iap_id: 'month' },
    { id: 2, name: '永久', status: '1', selling_price: 1280 },
    { id: 3, name: '季度', status: 0, selling_price: 58, apple_iap_id: 'quarter' },
  ] as const
  const offered = (isIphone: boolean) =>
    plansOnSale([...plans], isIphone).map(({ id, selling_price }) => [id, selling_price])
  expect([offered(false), offered(true)]).toEqual([
    [
      [1, 19],
      [2, 1280],
    ],
    [[1, 25]],
  ])
})

it.each([
  ['', undefined],
  ['/packageA/set/set', undefined],
  ['设置||/packageA/set/set', { url: '/packageA/set/set', target: undefined }],
  ['官网||https://example.com/a||blank', { url: 'https://example.com/a', target: 'blank' }],
])('the link %j of a right leads to %o', (link, address) => expect(addressOf(link)).toEqual(address))
