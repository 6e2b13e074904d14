/*
 * Wraps Apple's in-app purchases in promises. `load` finds the payment channel and requests the
 * products from it; `buy` then asks for one by its id, so `load` has to succeed first. Failures
 * reject.
 */
import type { Platform } from '../types'

const findShop = () =>
  new Promise<PlusPaymentPaymentChannel>((resolve, reject) =>
    plus.payment.getChannels((channels) => {
      const shop = channels.find(({ id }) => id === 'appleiap')
      if (shop) resolve(shop)
      else reject(new Error('no shop of Apple on this phone'))
    }, reject),
  )

/** The shop sells only what it was asked for before. */
export const apple: Platform['apple'] = {
  async load(products) {
    const shop = await findShop()
    await new Promise((resolve, reject) => shop.requestOrder(products, resolve, reject))
  },
  buy: (productid) =>
    new Promise((resolve, reject) =>
      uni.requestPayment({
        provider: 'appleiap',
        orderInfo: { productid },
        success: resolve,
        fail: reject,
      }),
    ),
}
