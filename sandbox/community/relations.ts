import type { Id } from '../../src/types/common'

/** Which members stand in a relation to which things: like a post, follow a member, have paid for something. */
export class Relation {
  private readonly things = new Map<string, Set<string>>()

  constructor(known: Record<string, Id[]> = {}) {
    for (const [uid, ids] of Object.entries(known)) this.things.set(uid, new Set(ids.map(String)))
  }

  /** a visitor stands in none */
  has = (uid: Id | undefined, thing: Id) => !!this.things.get(String(uid))?.has(String(thing))

  set(uid: Id, thing: Id, holds: boolean) {
    const own = this.things.get(String(uid)) ?? new Set()
    this.things.set(String(uid), own)
    if (holds) own.add(String(thing))
    else own.delete(String(thing))
    return holds
  }

  toggle = (uid: Id, thing: Id) => this.set(uid, thing, !this.has(uid, thing))

  /** a member's things, the latest first */
  of = (uid: Id | undefined) => [...(this.things.get(String(uid)) ?? [])].reverse()

  /** who stands in the relation to a thing */
  to = (thing: Id) => [...this.things].filter(([, own]) => own.has(String(thing))).map(([uid]) => uid)
}
