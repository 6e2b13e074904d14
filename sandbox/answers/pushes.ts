import { pageOf, refuse, signedIn, type Answers, type Ask } from '../answer'
import { channelsOf } from '../community/channels'
import type { StoredPush } from '../content/pushes'
import type { Member } from '../content/members'

const own = ({ world, viewer }: Ask & { viewer: Member }) =>
  world.pushes.filter(({ by }) => by === viewer.user.uid)

const fields = [
  ...(['name', 'fid', 'channel', 'wechat', 'wechat_sign'] as const),
  ...(['ding', 'ding_sign', 'fly_book', 'fly_book_sign'] as const),
]

/** What members let the site push to the robots of their group chats. */
export const pushes: Answers = {
  'drapi/user_message_manage/getusermessagemanagelist': signedIn((ask) => {
    const all = own(ask)
    return {
      data: pageOf(all, ask, ask.number('limit', 10)).map(({ id, name }) => ({ id, name })),
      count: all.length,
    }
  }),
  'drapi/user_message_manage/getusermessagemanagedetail': signedIn((ask) => {
    const { world, viewer, number } = ask
    const push = own(ask).find(({ id }) => id === number('id'))
    if (!push) return refuse('该推送不存在')
    const { fid, channel, fly_book, fly_book_sign, ...more } = push
    const chosen = (ids: string) => ids.split(',').filter(Boolean)
    return {
      ...more,
      flying_book: fly_book,
      flying_book_sign: fly_book_sign,
      channel_name: chosen(channel).flatMap((id) => {
        const known = channelsOf(world, viewer).find((one) => String(one.id) === id)
        return known ? { id, name: known.title } : []
      }),
      forum_name: chosen(fid).flatMap((id) => {
        const known = world.forums.find((one) => String(one.id) === id)
        return known ? { id, name: known.name } : []
      }),
    }
  }),
  'drapi/user_message_manage/editusermessage': signedIn((ask) => {
    const { world, viewer, number, text } = ask
    const sent = Object.fromEntries(fields.map((field) => [field, text(field)])) as unknown as StoredPush
    const push = own(ask).find(({ id }) => id === number('id'))
    if (push) Object.assign(push, sent)
    else
      world.pushes.unshift({
        ...sent,
        id: Math.max(0, ...world.pushes.map(({ id }) => id)) + 1,
        by: Number(viewer.user.uid),
      })
    return { info: '保存成功' }
  }),
  'drapi/user_message_manage/setstatus': signedIn((ask) => {
    const push = own(ask).find(({ id }) => id === ask.number('id'))
    if (!push) return refuse('该推送不存在')
    ask.world.pushes.splice(ask.world.pushes.indexOf(push), 1)
    return {}
  }),
}
