import type { User } from '../../src/types/user'
import { pageOf, refuse, signedIn, type Answers } from '../answer'
import { silence } from '../community/bans'
import { findMember, showMember } from '../community/people'

/** The first Chinese characters, by sound, of the letters that names begin with. */
const letters = 'ABCDEFGHJKLMNOPQRSTWXYZ'
const firsts = [...'阿八嚓哒妸发旮哈讥咔垃痳拏噢妑七呥扨它穵夕丫帀']

function initialOf(name: string) {
  const last = firsts.filter((first) => first.localeCompare(name, 'zh-Hans-CN') <= 0).length - 1
  return /^[a-z]/i.test(name) ? name[0].toUpperCase() : (letters[last] ?? '#')
}

/** Whom a text can be for: members by name, and departments. */
export const people: Answers = {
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
  'drapi/user/is_user_prohibit': signedIn(({ world, viewer }) => {
    const silenced = silence(world, viewer)
    return silenced ? refuse(silenced) : {}
  }),
}
