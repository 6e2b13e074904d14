import { signedIn, type Answers } from '../answer'
import { findMember } from '../community/people'

/** Whom a member has blocked. */
export const blacklist: Answers = {
  'drapi/common/blacklist': signedIn(({ world, viewer }) =>
    world.blocks.of(viewer.user.uid).flatMap((uid) => findMember(world, uid)?.user ?? []),
  ),
  'drapi/common/doblack': signedIn(({ world, viewer, text }) => {
    world.blocks.toggle(viewer.user.uid, text('uid'))
    return {}
  }),
}
