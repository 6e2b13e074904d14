import type { Address } from '../../src/types/mall'
import type { DeliveryShop } from '../../src/util/http/shop'
import { flag, pageOf, signedIn, type Answers } from '../answer'
import { now } from '../community/clock'
import { fine } from './shop'

/** Where a shop sends what its members buy. */
function addressesOf(shop: DeliveryShop): Answers {
  const kept = shop === 'ebapi' ? 'addresses' : 'pointsAddresses'
  const path = `${shop}/user_api`
  return {
    [`${path}/user_address_list`]: signedIn((ask) => {
      const own = ask.world[kept].filter(({ uid }) => uid === ask.viewer.user.uid)
      return pageOf(own, ask, ask.number('limit', 20))
    }),
    [`${path}/user_default_address`]: signedIn(({ world, viewer }) => {
      const own = world[kept].filter(({ uid }) => uid === viewer.user.uid)
      return own.find(({ is_default }) => is_default) ?? {}
    }),
    [`${path}/edit_user_address`]: signedIn(({ world, viewer, text, number }) => {
      const { uid } = viewer.user
      const fields = ['real_name', 'phone', 'province', 'city', 'district', 'detail'] as const
      const written = {
        ...(Object.fromEntries(fields.map((field) => [field, text(field)])) as Record<
          (typeof fields)[number],
          string
        >),
        is_default: flag(number('is_default')),
      } satisfies Address
      if (written.is_default) for (const one of world[kept]) if (one.uid === uid) one.is_default = 0
      const known = world[kept].find((one) => one.uid === uid && one.id === number('id'))
      if (known) Object.assign(known, written)
      else world[kept].unshift({ ...written, id: now(world), uid: Number(uid) })
      return fine('保存成功')
    }),
    [`${path}/remove_user_address`]: signedIn(({ world, viewer, number }) => {
      world[kept] = world[kept].filter(({ id, uid }) => uid !== viewer.user.uid || id !== number('addressId'))
      return fine('删除成功')
    }),
  }
}
export const addresses = { ...addressesOf('ebapi'), ...addressesOf('shopapi') }
