import { Reply, flag, refuse, signedIn, type Answers } from '../answer'
import { channelsOf } from '../community/channels'
import { findPost, maySee, showCard } from '../community/posts'

/** Choosing the home tab's channels, and recommending posts to them. */
export const channels: Answers = {
  'drapi/channel/allchannellist': ({ world }) => ({ ...world.channels }),
  'drapi/channel/showchannellist': ({ world, viewer }) => channelsOf(world, viewer),
  'drapi/channel/setmychannel': signedIn(({ world, viewer, text }) => {
    const ids = text('channel_ids')
      .split(',')
      .map(Number)
      .filter((id) => world.channels.some((channel) => channel.id === id))
    if (!ids.length) return new Reply({ code: 400, msg: 'error', data: '至少保留一个频道' })
    const fixed = world.channels.filter((channel) => channel.fixed && !ids.includes(channel.id))
    world.chosenChannels.set(Number(viewer.user.uid), [...fixed.map(({ id }) => id), ...ids])
    return '保存成功'
  }),
  'drapi/channel/recommend': ({ world }) => world.channels.filter(({ forums, kinds }) => forums || kinds),

  'drapi/channel/getchannelthreaddetail': ({ world, viewer, text }) => {
    const post = findPost(world, text('id'))
    return post && maySee(world, post, viewer) ? showCard(world, post, viewer) : refuse('该内容不存在')
  },

  'drapi/channel/canrecommendlist': signedIn(({ world, viewer }) =>
    world.channels
      .filter(({ forums }) => forums)
      .map((channel) => ({
        ...channel,
        is_admin: flag(channel.keeper === viewer.user.uid),
        post_audit: flag(channel.reviews),
        post_intor: `只收与“${channel.title}”有关的内容。\n请配清楚的照片或图纸，写明地点、尺寸和花费。`,
      })),
  ),
  'drapi/channel/dorecommend': signedIn(({ world, viewer, number }) => {
    const channel = world.channels.find(({ id }) => id === number('channel_id'))
    const post = findPost(world, number('thread_id'))
    if (!channel || !post) return refuse('该内容不存在')
    if (channel.recommended?.includes(post.id)) return new Reply({ code: 400, msg: '该内容已在频道中' })
    if (!channel.reviews || channel.keeper === viewer.user.uid)
      channel.recommended = [post.id, ...(channel.recommended ?? [])]
    return {}
  }),
}
