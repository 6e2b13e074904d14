import type { Flag, Id } from './common'

/** Something that members can be certified as. */
export interface CertificationCategory {
  id: Id
  name: string
  desc: string
  image_150: string
  /** 0 under review, 1 certified, -1 rejected; absent for who never applied */
  status?: -1 | 0 | 1
  /** the user may apply; this and what follows is told of a single category only */
  satisfy_status?: Flag
  cateconditions?: CertificationCondition[]
  cateprivileges?: CertificationPrivilege[]
}

interface CertificationCondition {
  id: Id
  /** `name` is a key, which says where the user can do something about it */
  condition?: { name: string; desc: string; satisfy?: { status?: Flag } }
  /** stands behind the text when it is above 0 */
  condition_value?: number | string
}

export interface CertificationPrivilege {
  id: Id
  privilege?: { icon: string; name: string; desc: string }
}

export interface CertificationQuestion {
  id: Id
  title: string
  /** the answer, as HTML */
  desc?: string
}
