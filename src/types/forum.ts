import type { Id } from './common'

/** A forum, or the parent of some, as choosers list them. */
export interface Section {
  id: Id
  name: string
  /** the post kinds that it accepts, joined by "," */
  type?: string
  child_list?: Section[]
}
