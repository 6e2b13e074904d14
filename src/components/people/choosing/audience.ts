import type { Audience, ChosenDepartment, ChosenMember } from '@/types/composer'
import type { Id } from '@/types/common'

export type Chosen = ChosenMember | ChosenDepartment

const isMember = (one: Chosen): one is ChosenMember => 'uid' in one

/** What a chosen person or department is called. */
export const calledBy = (one: Chosen & { newName?: string }): string =>
  one.name ?? one.newName ?? (isMember(one) ? one.nickname : one.dep_name) ?? ''

const isSame =
  ({ uid }: Pick<ChosenMember, 'uid'>) =>
  (other: ChosenMember) =>
    String(other.uid) === String(uid)

export const isChosen = ({ users }: Audience, person: Pick<ChosenMember, 'uid'>) => users.some(isSame(person))

/** With one person more, or less. */
export function toggled(audience: Audience, person: ChosenMember): Audience {
  if (isChosen(audience, person)) return without(audience, person)
  const { uid, nickname, avatar_64 } = person
  return { ...audience, users: [...audience.users, { uid, nickname, avatar_64 }] }
}

/** Departments stand before people. */
export const all = ({ departments, users }: Audience): Chosen[] => [...departments, ...users]

export const without = ({ departments, users }: Audience, gone: Chosen): Audience =>
  isMember(gone)
    ? { departments, users: users.filter((one) => !isSame(gone)(one)) }
    : { departments: departments.filter(({ id }) => String(id) !== String(gone.id)), users }

/** The back-end takes people, departments and goods as ids, joined by ",". */
const joined = (ids: (Id | undefined)[]) => ids.filter((id) => id !== undefined && id !== '').join(',')
export const uidsOf = (users: ChosenMember[]) => joined(users.map(({ uid }) => uid))
export const idsOf = (things: { id: Id }[]) => joined(things.map(({ id }) => id))
