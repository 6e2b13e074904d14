import type { UserCard } from '../../src/types/profile'
import type { User } from '../../src/types/user'
import { flag, pageOf, refuse, signedIn, type Answers } from '../answer'
import { findMember, showMember } from '../community/people'
import { findPost, openPosts, showCard } from '../community/posts'

/** The first Chinese characters, by sound, of the letters that names begin with. */
const letters = 'ABCDEFGHJKLMNOPQRSTWXYZ'
const firsts = [...'阿八嚓哒妸发旮哈讥咔垃痳拏噢妑七呥扨它穵夕丫帀']

function initialOf(name: string) {
  const last = firsts.filter((first) => first.localeCompare(name, 'zh-Hans-CN') <= 0).length - 1
  return /^[a-z]/i.test(name) ? name[0].toUpperCase() : (letters[last] ?? '#')
}

/** Members, as others look at them. */
export const people: Answers = {
  'drapi/user/usercard': ({ world, viewer, text }): UserCard | ReturnType<typeof refuse> => {
    const member = findMember(world, text('uid'))
    if (!member) return refuse('该用户不存在')
    const { uid, all_certification_entity_pc, is_member } = member.user
    return {
      is_me: flag(member === viewer),
      is_follow: flag(world.follows.has(viewer?.user.uid, uid)),
      forum_count: openPosts(world, viewer).filter(
        ({ author_uid, nameless_id }) => author_uid === uid && !nameless_id,
      ).length,
      my_picture: [1, 2, 3].map((place) => ({
        id: place,
        path: `/api/pictures/village-${Number(uid) + place}-900x900.svg`,
      })),
      visit_history: { data: [], count: 0 },
      certification: all_certification_entity_pc,
      user: {
        ...showMember(world, member, viewer),
        user_background: `/api/pictures/village-${uid}-1125x900.svg`,
        member_info: { status: is_member },
      },
    }
  },

  'drapi/user/mycollect': signedIn((ask) => {
    const { world, viewer } = ask
    const posts = world.collects.of(viewer.user.uid).flatMap((id) => findPost(world, id) ?? [])
    return pageOf(posts, ask).map((post) => showCard(world, post, viewer))
  }),
  'drapi/user/assign_user_data': signedIn((ask) => {
    const { world, viewer, text } = ask
    const people = world.follows
      .of(viewer.user.uid)
      .flatMap((uid) => findMember(world, uid) ?? [])
      .filter(({ user }) => user.nickname.includes(text('nickname')))
      .sort((one, other) => one.user.nickname.localeCompare(other.user.nickname, 'zh-Hans-CN'))
    const groups: Record<string, User[]> = {}
    for (const person of pageOf(people, ask))
      (groups[initialOf(person.user.nickname)] ??= []).push(showMember(world, person, viewer))
    return [groups]
  }),
  'drapi/com/get_user_department': signedIn((ask) => {
    const { world, viewer, text, number } = ask
    const word = text('keyword')
    const people = word
      ? world.members.filter(({ user }) => user.nickname.includes(word))
      : (world.departments.find(({ id }) => id === number('id'))?.people ?? []).flatMap(
          (uid) => findMember(world, uid) ?? [],
        )
    return {
      department: world.departments
        .filter(({ name, parent }) => (word ? name.includes(word) : parent === number('id')))
        .map(({ id, name }) => ({ id, name })),
      user: pageOf(people, ask).map((person) => showMember(world, person, viewer)),
    }
  }),
  'drapi/user/is_user_prohibit': signedIn(() => ({})),
}
