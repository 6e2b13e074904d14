import type { BoxOrder } from '../../src/types/blind-box'
import { siteText } from '../../src/util/clock'
import type { World } from '../world'
import { now } from '../community/clock'

/** What somebody has won, on its way to them; times are milliseconds since the epoch. */
export interface Won {
  id: number
  uid: number
  /** when it was won */
  time: number
  claimed?: { at: number; name?: string; phone?: string; address?: string; mark?: string }
  received?: number
  /** how it is sent, other than by courier */
  way?: string
}

const minute = 60000

/** 4 to be claimed, 3 to be sent, 2 on its way, 1 finished. Parcels leave a minute after the claim. */
export function stateOf(world: { ahead: number }, { claimed, received }: Won): 1 | 2 | 3 | 4 {
  if (received) return 1
  if (!claimed) return 4
  return now(world) - claimed.at < minute ? 3 : 2
}

export function deliveryOf(world: { ahead: number }, won: Won, sign: string): Partial<BoxOrder> {
  const { id, claimed, time, way } = won
  const hasLeft = stateOf(world, won) < 3 && !!claimed?.address
  return {
    create_time_show: siteText(time),
    check_time_show: claimed && siteText(claimed.at),
    delivery_time_show: claimed && hasLeft ? siteText(claimed.at + minute) : '',
    ...{ user_name: claimed?.name, user_phone: claimed?.phone, user_address: claimed?.address },
    delivery_type: hasLeft ? (way ?? 'express') : '',
    ...(hasLeft &&
      !way && {
        ...{ delivery_name: '乡音快运', delivery_id: `XY${sign}${id}` },
        ...{ ShipperCode: 'XY', order_sn: `${sign}${id}` },
      }),
  }
}

/** A prize's parcel, as the post asks for it. */
export function prizeParcel({ openings, drawParts }: World, sign: string) {
  const sent: Won[] = sign.startsWith('B') ? openings : drawParts
  const won = sent.find(({ id }) => String(id) === sign.slice(1))
  return { paid: won?.claimed?.at }
}

const home = { name: '周建国', phone: '13800000001', address: '浙江省 丽水市 松阳县 四都乡 老周家晒谷场' }

/** Something that 1001 has won before the sandbox started; what waits to be sent waits for its maker. */
export const earlier = (id: number, state: 1 | 2 | 3 | 4, days: number, isSent = true): Won => {
  const time = Date.now() - days * 86400000
  const at = state === 3 ? Date.now() + 2 * 86400000 : time + 3600000
  return {
    ...{ id, uid: 1001, time },
    claimed: state === 4 ? undefined : { at, ...(isSent && home) },
    received: state === 1 ? time + 3 * 86400000 : undefined,
  }
}
