import type { Flag, Id } from '@/types/common'
import type { User } from '@/types/user'
import { isOn } from '@/util/flag'
import { useInitStore } from './init'

// A community can show its members by nickname, by real name or by both, with their position behind the name.

/** What these rules read of a post, comment or reply, and write on it. */
interface Named {
  user?: Partial<User>
  /** 0 for a named item */
  nameless_id?: Id
  newName?: string
  newUserPosition?: string
}

const rules = () => useInitStore().config.organization_set_data

/** How names are shown: 0 (or unset) real name, 1 both, 2 nickname. */
export const nameIsShowType = () => rules()?.organization_show_nickname
const mode = () => Number(nameIsShowType() || 0)

export const newOrganization = () => mode() !== 0
export const newShowPost = () => rules()?.organization_show_post === 1

/** The nickname, unless only real names are shown. */
export const oldNickname = (nickname = '') => (newOrganization() ? nickname : '')

/** The real name as it stands behind the nickname. */
export function newNickname(showsDepartment: Flag, realName?: string) {
  if (mode() === 2) return ''
  return mode() === 1 && isOn(showsDepartment) && realName ? `(${realName})` : realName
}

/** The tag behind a name; all kinds but 1 put a dot before it. */
export function userPosition(
  showsDepartment: Flag,
  position?: string,
  certification?: string,
  kind?: number,
) {
  const inOrganisation = useInitStore().getHaveEmpower('company_weixin')
  const shown = inOrganisation && newShowPost() && isOn(showsDepartment) && position
  const tag = shown || certification
  return kind === 1 || !tag ? tag : ` · ${tag}`
}

/** The name by which an item's author goes here. */
export function nameOf({ user, nameless_id }: Named): string {
  const { nickname = '', real_name, is_show_dep } = user ?? {}
  if (!isOn(is_show_dep)) return nickname
  if (Number(nameless_id) !== 0) return oldNickname(nickname)
  const realName = newNickname(is_show_dep, real_name)
  return (realName && oldNickname(nickname) + realName) || nickname
}

/** Gives an item its display name and tag. */
export function cycleNickname<Item extends Named>(item: Item, kind?: number): Item {
  const { is_show_dep, user_position, rztx } = item.user ?? {}
  item.newName = nameOf(item)
  item.newUserPosition = userPosition(is_show_dep, user_position, rztx, kind)
  return item
}

/** The same for a list and the replies in it. */
export function getItem<Item extends Named & { comment?: Item[] }>(list: Item[], kind?: number) {
  for (const item of list) {
    cycleNickname(item, kind)
    if (item.comment?.length) getItem(item.comment, 1)
  }
}

/** A user of a mention list, who carries the name fields directly. */
type FlatUser = Partial<User> & Named

export function itemUser<Item extends FlatUser>(item: Item, kind?: number): Item {
  const { nickname, real_name, user_position, rztx } = item
  item.user = { nickname, real_name, user_position, rztx, ...(kind === 1 && { is_show_dep: true }) }
  item.nameless_id = 0
  return item
}

export function getAtList<Item extends FlatUser>(list: Item[]): Item[] {
  for (const item of list) {
    if (item.real_name) cycleNickname(itemUser(item, 1))
    else item.newName = item.nickname
  }
  return list
}

/** A user's rights in a composer. */
type ComposerPower = Partial<
  Record<
    | 'at_friend'
    | 'visit_jurisdiction'
    | 'message_push'
    | 'close_comment'
    | 'nameless_send'
    | 'nameless_comment'
    | 'set_pay_thread',
    Flag
  >
>

/** Whether a composer's row of further settings has anything to offer. */
export function showPubilsh(
  power: ComposerPower,
  user: Partial<User>,
  {
    anonymous,
    commentsClosed,
    organisation,
  }: Record<'anonymous' | 'commentsClosed' | 'organisation', boolean>,
) {
  const can = (right: keyof ComposerPower) => isOn(power[right])
  const showsDepartment = isOn(user.is_show_dep)
  return (
    (can('at_friend') && (!showsDepartment || organisation)) ||
    can('visit_jurisdiction') ||
    can('message_push') ||
    can('close_comment') ||
    (anonymous && (can('nameless_send') || (!commentsClosed && can('nameless_comment')))) ||
    can('set_pay_thread')
  )
}
