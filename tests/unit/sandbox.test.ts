import { beforeEach, expect, test } from 'vitest'
import { encrypt } from '../../sandbox/cipher'
import type { Comment, CommentPage } from '@/types/comment'
import type { HomeFeed } from '@/types/home'
import type { MessageSummary, SystemNotice } from '@/types/message'
import type { AdminApplication } from '@/types/moderation'
import type { Post } from '@/types/post'
import type { UserPower } from '@/types/user'
import { answers } from '../../sandbox'
import { fields } from '../../sandbox/fields'
import { openSandbox } from './members'

let as: ReturnType<typeof openSandbox>['as']
let send: ReturnType<typeof openSandbox>['send']
beforeEach(() => {
  ;({ as, send } = openSandbox())
})

const zhou = '13800000001'
const xiaoman = '13800000002'

test('a like is counted once, for everybody, and taken back', async () => {
  const [one, other] = [await as(zhou), await as(xiaoman)]
  const read = async (ask: typeof one) => {
    const { data } = await ask<Post>('drapi/com/threadInfo', { thread_id: 31 })
    return [data.support_count, data.is_support]
  }
  const [before] = await read(one)
  const like = {
    model: 'thread',
    row: (await one<Post>('drapi/com/threadInfo', { thread_id: 31 })).data.post_id,
  }

  await one('drapi/common/doSupport', like)
  expect(await read(one)).toEqual([Number(before) + 1, 1])
  expect(await read(other)).toEqual([Number(before) + 1, 0])

  await one('drapi/common/doSupport', like)
  expect(await read(one)).toEqual([before, 0])
})

test('a post has as many comments as it says, before and after somebody writes and deletes', async () => {
  const ask = await as(xiaoman)
  const count = async () => {
    const { data } = await ask<Post>('drapi/com/threadInfo', { thread_id: 11 })
    const pages: Comment[] = []
    for (let page = 1; ; page++) {
      const { data } = await ask<CommentPage>('drapi/com/threadReply', { tid: 11, page, row: null, type: 1 })
      pages.push(...data.list)
      if (!data.list.length) break
    }
    const all = pages.reduce((sum, { comment_count = 0 }) => sum + 1 + comment_count, 0)
    expect(all).toBe(data.reply_count)
    return { all, first: pages[0] }
  }

  const before = await count()
  await ask('drapi/com/postAdd', { thread_id: 11, content: '受教了' })
  const { all, first } = await count()
  expect([all, first.content, first.user?.nickname]).toEqual([before.all + 1, '受教了', '小满'])

  const answer = { thread_id: 11, content: '再问一句', to_reply_id: first.id, to_reply_uid: first.author_uid }
  await ask('drapi/com/postAdd', answer)
  expect((await count()).first.comment?.[0].content).toBe('再问一句')

  await ask('drapi/com/deleteComPost', { id: first.id })
  expect((await count()).all).toBe(before.all)
})

test('following somebody changes every card of theirs, and brings their posts', async () => {
  const ask = await as(xiaoman)
  const cards = async () => {
    const { data } = await ask<{ list: Post[] }>('drapi/user/myPost', { uid: 1007, page: 1, type: 'all' })
    return new Set(data.list.map(({ user }) => user?.is_follow))
  }
  expect(await cards()).toEqual(new Set([0]))
  await ask('drapi/user/follow', { uid: 1007 })
  expect(await cards()).toEqual(new Set([1]))

  const { data } = await ask<HomeFeed>('drapi/com/indexThread', { type: 'follow', page: 1, row: 10 })
  expect(new Set(data.user?.post?.map(({ author_uid }) => author_uid))).toEqual(new Set([1007]))
})

test('members hear what others do, but for what was taken back', async () => {
  const [one, other] = [await as(zhou), await as(xiaoman)]
  const told = async () => {
    const { data } = await other<MessageSummary>('drapi/Commessage/message_index')
    return [data.support_count, data.follow_count, data.reply_count, Number(data.at_message?.is_read ?? 0)]
  }
  expect(await told()).toEqual([0, 0, 0, 0])
  await one('drapi/common/doSupport', { model: 'thread', row: 100040 })
  await one('drapi/user/follow', { uid: 1002 })
  await one('drapi/com/postAdd', { thread_id: 40, content: '好地方' })
  await one('drapi/com/postAdd', { thread_id: 11, content: '小满来看', is_at: 1, at_user: '1002' })
  expect(await told()).toEqual([1, 1, 1, 1])
  await one('drapi/common/doSupport', { model: 'thread', row: 100040 })
  await other('drapi/Commessage/messageInteraction', { page: 1 })
  expect(await told()).toEqual([0, 0, 1, 1])
})

test('members are told that their answer was accepted, and why a post of theirs is gone', async () => {
  const [one, other] = [await as(zhou), await as(xiaoman)]
  const told = async (ask: typeof one) =>
    (await ask<SystemNotice[]>('drapi/Commessage/messageUserNotice', { page: 1, row: 20 })).data[0]?.content
  await one('drapi/com/postAdd', { thread_id: 71, content: '先付三成，砌到窗台再付三成。' })
  const { data } = await other<CommentPage>('drapi/com/threadReply', { tid: 71, page: 1, type: 1 })
  await other('drapi/answer/acceptAnswer', { answerId: data.list[0].id })
  expect(await told(one)).toBe('您在“包工头要先付一半工钱，正常吗？”下的回答被采纳为最佳答案。')

  await one('drapi/com/deleteCom', { id: 13, delete_type: 4, delete_reason: '请发到建房日记' })
  const why = '“构造柱到底能不能省？不能。”已被版主删除。原因：与版块无关，请发到建房日记'
  expect(await told(await as('13900001024'))).toBe(why)
})

test('a paid post opens for whoever has paid, and for nobody else', async () => {
  const [buyer, other] = [await as(zhou), await as(xiaoman)]
  const read = async (ask: typeof buyer) => (await ask<Post>('drapi/com/threadInfo', { thread_id: 80 })).data
  const hidden = '值。'
  expect((await read(buyer)).content).not.toContain(hidden)

  const { data } = await buyer<{ order_id: number }>('drapi/com/createPayOrder', { tid: 80 })
  const order = await buyer<{ order_info: string }>('payapi/index/pay_order', {
    order_id: data.order_id,
    paytype: 'alipay',
  })
  expect((await read(buyer)).need_pay).toBe(1)
  await buyer('sandbox/paid', { order: order.data.order_info })

  expect(await read(buyer)).toMatchObject({ need_pay: 0, content: expect.stringContaining(hidden) })
  expect(await read(other)).toMatchObject({ need_pay: 1, content: expect.not.stringContaining(hidden) })
})

test('a refund returns all that an order took', async () => {
  const { as, world } = openSandbox()
  const ask = await as(zhou)
  const { wallet } = world.members[0]
  const { money, points } = wallet
  world.coupons[0].owners[1001] = {}
  const goods = world.goods.find(({ price }) => price > 50 && price < 200)
  const { data: taken } = await ask<{ cartId: number }>('ebapi/auth_api/now_buy', {
    productId: goods?.id,
    cartNum: 1,
  })
  const order = { midkey: encrypt(String(taken.cartId)), addressId: 600, couponId: 1, score_num: 1 }
  const { data } = await ask<{ result: { orderId: number } }>('ebapi/auth_api/create_order_new', order)
  const uni = data.result.orderId
  await ask('ebapi/auth_api/pay_order_new', { uni, paytype: 'yue', password: encrypt('123456') })
  expect(wallet.money).toBeLessThan(money)
  expect(wallet.points).toBeLessThan(points)
  expect(world.coupons[0].owners[1001].used).toBeTruthy()

  await ask('ebapi/auth_api/apply_order_refund', { uni })
  expect(wallet).toMatchObject({ money, points })
  expect(world.coupons[0].owners[1001]).toEqual({})
})

test.each([
  [
    'a visitor may not write',
    '',
    'drapi/com/postAdd',
    { thread_id: 11, content: '好' },
    { need_login: 1, info: '请先登录' },
  ],
  ['a closed forum', xiaoman, 'drapi/com/threadInfo', { thread_id: 42 }, { info: '没有访问权限' }],
  [
    'a forum that costs money',
    xiaoman,
    'drapi/com/threadInfo',
    { thread_id: 41 },
    { info: '付费版块内容,购买后查看', fid: 9 },
  ],
  [
    'a forbidden word',
    xiaoman,
    'drapi/com/postAdd',
    { thread_id: 11, content: '代开发票' },
    { is_ai: 1, word: '代开发票' },
  ],
  ['closed comments', xiaoman, 'drapi/com/postAdd', { thread_id: 84, content: '好' }, { info: '评论已关闭' }],
  ["somebody else's post", xiaoman, 'drapi/com/deleteCom', { id: 11 }, { info: '没有权限' }],
])('refuses: %s', async (_, phone, path, data, refusal) => {
  const ask = await as(phone)
  expect(await ask(path, data)).toMatchObject({ msg: 'error', data: refusal })
})

test('a code runs out while the clock is put forward', async () => {
  const ask = await as()
  const phone = encrypt('13700000000')
  const { data } = await ask<string>('drapi/user/quickVerify', { phone })
  const quick_verify = data.slice(-6)
  await send('sandbox/clock', { minutes: 4 })
  expect(await ask('drapi/user/quickCheckVerify', { phone, quick_verify })).toMatchObject({ msg: 'ok' })
  await send('sandbox/clock', { minutes: 2 })
  expect(await ask('drapi/user/quickCheckVerify', { phone, quick_verify })).toMatchObject({ msg: 'error' })
})

test('who is accepted as a moderator may do what moderators do', async () => {
  const [moderator, applicant] = [await as(zhou), await as('13900001018')]
  const mayManage = async () =>
    (await applicant<{ power: UserPower }>('drapi/user/get_user_power')).data.power.group_manage
  expect(await mayManage()).toBeUndefined()
  const [{ id }] = (
    await moderator<AdminApplication[]>('drapi/com/ForumAdminApplyList', { fid: 5, page: 1, row: 10 })
  ).data
  await moderator('drapi/com/ApplyForumAdmin', { id, status: 2 })
  expect(await mayManage()).toBe(1)
})

test('every answer has its fields named; what vendors send, and families of paths, stand as they are', () => {
  const isWhole = (path: string) => /\*$|^(sandbox|vendors)\//.test(path)
  expect([...answers.keys()].filter((path) => !isWhole(path) && fields[path] === undefined)).toEqual([])
})
