import type { Id } from '@/types/common'
import type { User } from '@/types/user'
import { isOn } from '@/util/flag'
import { useInitStore } from './init'

// How people are called. Who shows that they belong to the site's organisation goes by real name, by nickname or by
// both, as the site wants it; all others go by nickname. What is anonymous comes with the nickname that it may have.

/** What somebody wrote or did, as far as it tells who that was. */
interface Signed {
  user?: Partial<User>
  /** 0 or none where it isn't anonymous */
  nameless_id?: Id
}

const rules = () => useInitStore().config.organization_set_data

/** The site's choice: 0 (or none) real name, 1 nickname with the real name in brackets, 2 nickname. */
const nameIsShowType = () => rules()?.organization_show_nickname
const mode = () => Number(nameIsShowType() || 0)

/** Nicknames are shown. */
export const newOrganization = () => mode() !== 0
const oldNickname = (nickname: string) => (newOrganization() ? nickname : '')

/** The real name as it stands behind the nickname. */
function newNickname(realName = '') {
  if (mode() === 2) return ''
  return mode() === 1 && realName ? `(${realName})` : realName
}

/** What a member is called, in lists and on their card. */
export function nameOf({ nickname = '', real_name, is_show_dep }: Partial<User> = {}, nameless_id: Id = 0) {
  if (isOn(nameless_id) || !isOn(is_show_dep)) return nickname
  return oldNickname(nickname) + newNickname(real_name) || nickname
}

/** What the writer of a post, a comment or a message is called. */
export const userName = ({ user, nameless_id }: Signed) =>
  user?.nickname ? nameOf(user, nameless_id) : '该用户已被删除'

/** Members may change what they are called, but not where the site says itself that it shows real names. */
export const mayRename = () => String(nameIsShowType()) !== '0'

/** The name that members find in the field for their own, and whether it is fixed: a company knows its people. */
export function editedName({ nickname = '', real_name }: Partial<User>) {
  if (mayRename() || !real_name) return { text: nickname, fixed: false }
  return { text: real_name, fixed: useInitStore().getHaveEmpower('company_weixin') }
}

/** Positions in the organisation are shown. */
export const newShowPost = () => rules()?.organization_show_post === 1

/** The tag behind a name: a position or a certification, after a dot unless the kind is 1. */
export function userPosition({ is_show_dep, user_position, rztx }: Partial<User>, kind?: number) {
  const inOrganisation = useInitStore().getHaveEmpower('company_weixin')
  const tag = (inOrganisation && newShowPost() && isOn(is_show_dep) && user_position) || rztx
  return kind === 1 || !tag ? tag : ` · ${tag}`
}

/** Writes both on a record, for screens that show them together or hand them on. */
export const cycleNickname = <Item extends Signed>(item: Item, kind?: number) =>
  Object.assign(item, {
    newName: nameOf(item.user, item.nameless_id),
    newUserPosition: userPosition(item.user ?? {}, kind),
  })

/** The same for a list and the replies in it. */
export function getItem<Item extends Signed & { comment?: Item[] }>(list: Item[], kind?: number) {
  for (const item of list) getItem(cycleNickname(item, kind).comment ?? [], 1)
}

/** Who is mentioned, or stands in a department, belongs to the organisation: such records don't say it again. */
const itemUser = <Person extends Partial<User>>(person: Person) => ({
  ...person,
  user: { ...person, is_show_dep: true },
})
/** Mentioned people, and those of a department, with their names. */
export const getAtList = <Person extends Partial<User>>(people: Person[]) =>
  people.map((person) => cycleNickname(itemUser(person)))
