import type { Membership } from '@/types/member'

/** Whether a membership holds now; who never had one may have a record without an id. */
export const isMember = ({ id, finite, expire_time }: Membership = {}): boolean =>
  !!id && (!Number(finite) || Math.round(Date.now() / 1000) < Number(expire_time))
