import type { Audience, ChosenDepartment, ChosenMember } from '@/types/composer'
import type { Id } from '@/types/common'

export type Chosen = ChosenMember | ChosenDepartment

const isMember = (one: Chosen): one is ChosenMember => 'uid' in one

/** What a chosen person or department is called. */
export const chosenName = (one: Chosen & { newName?: string }): string =>
  one.name ?? one.newName ?? (isMember(one) ? one.nickname : one.dep_name) ?? ''

const isSame = (one: Chosen) => (other: Chosen) =>
  isMember(one)
    ? isMember(other) && String(other.uid) === String(one.uid)
    : !isMember(other) && String(other.id) === String(one.id)

/** Departments stand before people. */
export const chosenIn = ({ departments, users }: Audience): Chosen[] => [...departments, ...users]

export const isChosen = (audience: Audience, one: Chosen) => chosenIn(audience).some(isSame(one))

export const without = ({ departments, users }: Audience, gone: Chosen): Audience => ({
  departments: departments.filter((one) => !isSame(gone)(one)),
  users: users.filter((one) => !isSame(gone)(one)),
})

/** With one person or department more, or less. */
export function toggled(audience: Audience, one: Chosen & { newName?: string }): Audience {
  if (isChosen(audience, one)) return without(audience, one)
  const { departments, users } = audience
  if (!isMember(one)) return { users, departments: [...departments, one] }
  const { uid, nickname, newName: name } = one
  return { departments, users: [...users, { uid, nickname, name }] }
}

/** The back-end takes people, departments and goods as ids, joined by ",". */
const joined = (ids: (Id | undefined)[]) => ids.filter((id) => id !== undefined && id !== '').join(',')
export const uidsOf = (users: ChosenMember[]) => joined(users.map(({ uid }) => uid))
export const idsOf = (things: { id: Id }[]) => joined(things.map(({ id }) => id))
