import type { Circle, CircleForm } from '../../src/types/forum'
import type { Founding, Invitation } from '../content/circles'
import { forum, type StoredForum } from '../content/forums'
import type { Member } from '../content/members'
import type { World } from '../world'
import { now } from './clock'
import { isMember, showForum } from './forums'

/** How long the site looks at a new circle, in milliseconds. */
const reviewTime = 10 * 60000

/** Circles whose review is over open to everybody. */
export function openCircles(world: World) {
  const isDue = ({ opens = Infinity }: Founding) => opens <= now(world)
  for (const { status, opens, ...circle } of world.foundings.filter(isDue)) world.forums.push(circle)
  world.foundings = world.foundings.filter((founding) => !isDue(founding))
}

const isFounding = (circle: StoredForum | Founding): circle is Founding => 'status' in circle

export const findCircle = ({ forums, foundings }: World, id: string) =>
  [...foundings, ...forums].find((circle) => String(circle.id) === id)

/** Those that a member has founded or looks after, the latest first. */
export const circlesOf = ({ forums, foundings }: World, { user }: Member) =>
  [...forums.filter(({ founder }) => founder), ...foundings]
    .filter(({ admins }) => admins.includes(Number(user.uid)))
    .reverse()

export function showCircle(world: World, circle: StoredForum | Founding, viewer?: Member): Circle {
  const applies = world.applications.some(
    ({ uid, fid, toRun }) => uid === viewer?.user.uid && fid === circle.id && !toRun,
  )
  return {
    ...showForum(world, circle, viewer),
    is_member: isMember(world, circle, viewer) ? 1 : applies ? 2 : 0,
    property: circle.closed ? 2 : circle.reviewed ? 1 : 0,
    status: isFounding(circle) ? circle.status : 1,
  }
}

/** What each property means for who wants to join. */
const doors: Record<string, Partial<StoredForum>> = {
  0: { attribute: '0', reviewed: undefined, closed: undefined },
  1: { attribute: '1', reviewed: true, closed: undefined },
  2: { attribute: '2', reviewed: undefined, closed: 2 },
}

function fieldsOf({ logo, background, property, ...texts }: CircleForm): Partial<StoredForum> {
  const sizes = ['', '_src', '_src_pc_35', '_src_pc_46', '_src_pc_68', '_src_pc_98', '_src_pc_130']
  return {
    ...texts,
    ...doors[property],
    ...(logo &&
      Object.fromEntries([...sizes.map((size) => `logo${size}`), 'pc_logo_src'].map((name) => [name, logo]))),
    background,
    background_pc_1184_300: background,
  }
}

export function foundCircle(world: World, { user }: Member, form: CircleForm) {
  const id = Math.max(...[...world.forums, ...world.foundings].map((known) => known.id)) + 1
  const founder = Number(user.uid)
  const blank = forum(id, form.name, 'village', form.title, [0, 1], { admins: [founder], is_official: 0 })
  const opens = now(world) + reviewTime
  world.foundings.push({ ...blank, ...fieldsOf(form), id, founder, status: 2, opens })
}

/** One that was returned is looked at again. */
export function changeCircle(world: World, circle: StoredForum | Founding, form: CircleForm) {
  Object.assign(circle, fieldsOf(form))
  if (isFounding(circle)) Object.assign(circle, { status: 2, opens: now(world) + reviewTime })
}

/** A circle has one link; a new one ends the old. */
export function inviteInto(world: World, fid: number, { audit = false, anew = false } = {}): Invitation {
  const known = world.invitations.find((invitation) => invitation.fid === fid)
  if (known && !anew) return Object.assign(known, { audit })
  const invitation = { code: Math.random().toString(36).slice(2, 10), fid, audit }
  world.invitations = [...world.invitations.filter((one) => one !== known), invitation]
  return invitation
}
