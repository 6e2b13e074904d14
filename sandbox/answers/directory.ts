import type { ForumGroup } from '../../src/types/forum'
import { pageOf, type Answers, type Ask } from '../answer'
import { findForum, isMember, showForum } from '../community/forums'
import { circleAreas } from '../content/circles'
import { areas, type StoredForum } from '../content/forums'

/** What somebody may come upon: forums that invite their members are known to these alone. */
const known = ({ world, viewer }: Ask) =>
  world.forums.filter((forum) => forum.closed !== 2 || isMember(world, forum, viewer))

const show = (ask: Ask, forums: StoredForum[]) =>
  forums.map((forum) => showForum(ask.world, forum, ask.viewer))

/** Forums as people look for them. */
export const directory: Answers = {
  'drapi/com/forumlistone': (ask): { list: ForumGroup[] } => {
    const forums = known(ask)
    if (ask.number('is_official') === 2)
      return {
        list: circleAreas.map(({ id, name }) => ({
          id,
          name,
          child_list: show(
            ask,
            forums.filter(({ pid }) => pid === id),
          ),
        })),
      }
    return {
      list: areas.map(({ id, name, forums: ids }) => ({
        id,
        name,
        child_list: show(
          ask,
          forums.filter((forum) => ids.includes(forum.id)),
        ),
      })),
    }
  },
  'drapi/com/allforumlistpc': (ask) => {
    const isCircle = ask.text('forum_type') === 'user'
    const found = known(ask).filter(
      ({ founder, name }) => !!founder === isCircle && name.includes(ask.text('search_forum')),
    )
    const list = show(ask, pageOf(found, ask)).map(({ is_follow, ...forum }) => forum)
    return { list, count: found.length }
  },
  'drapi/com/forumlisttwo': (ask): { list: ForumGroup[] } => {
    const parent = findForum(ask.world, ask.text('forum_id'))
    const below = known(ask).filter((forum) => parent && forum.parent === parent.id)
    return { list: parent ? [{ id: parent.id, name: parent.name, child_list: show(ask, below) }] : [] }
  },
}
