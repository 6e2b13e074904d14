import type { Membership } from '@/types/member'
import { siteMoment } from './clock'

/** Whether a membership holds now; who never had one may have a record without an id. */
export const isMember = ({ id, finite, expire_time }: Membership = {}): boolean =>
  !!id && (!Number(finite) || Date.now() < siteMoment(expire_time ?? 0))
