import { decrypt } from '../cipher'
import { findForum, sellMembership, standingOf } from '../community/forums'
import { refuse, signedIn, type Answers } from '../answer'

const keyOf = (fid: string) => `membership-${fid}`

/** Forums that are sold. */
export const memberships: Answers = {
  'drapi/forumshop/is_no_forum_user': ({ world, viewer, text }) => {
    const forum = findForum(world, text('fid'))
    return (forum && standingOf(world, forum, viewer)) ?? refuse('该版块无需付费')
  },
  'drapi/forumshop/forum_confirm_order': signedIn(({ world, text }) => {
    const forum = findForum(world, text('fid'))
    if (!forum?.sale) return refuse('该版块无需付费')
    return { order_key: keyOf(text('fid')), pay_type: { flag: { flag: 'integral' } } }
  }),
  'drapi/forumshop/forum_create_order': signedIn(({ world, viewer, text }) => {
    const forum = findForum(world, text('fid'))
    if (!forum || decrypt(text('midkey')) !== keyOf(text('fid'))) return refuse('订单已失效，请重试')
    return sellMembership(world, forum, viewer, text('system') === 'ios')
  }),
}
