import { Hono } from 'hono'
import { now } from './community/clock'
import { placeOrder } from './community/orders'
import { interstitials } from './content/advertisements'
import { createWorld, signIn, type World } from './world'

/** What tests and developers change from outside: `/sandbox/…`. */
export const control = (world: World) =>
  new Hono()
    .get('/outbox', (c) => {
      const to = c.req.query('to')
      return c.json(world.outbox.filter((message) => !to || message.to === to))
    })
    /** Lays fields over the common configuration. */
    .put('/config', async (c) => c.json(Object.assign(world.config, await c.req.json())))
    /** Lays fields over anything else that the sandbox knows: the splash, the version, popups … */
    .put('/world', async (c) => {
      Object.assign(world, await c.req.json())
      return c.json({})
    })
    /** Makes the interstitial advertisement due at the next start. */
    .post('/interstitial', (c) => c.json((world.interstitials = interstitials())))
    /** Opens an order of any kind, as the areas that sell do. */
    .post('/order', async (c) => c.json({ order_id: placeOrder(world, await c.req.json()) }))
    .put('/faults', async (c) => c.json((world.faults = await c.req.json())))
    /** Lets `{ minutes }` pass. */
    .post('/clock', async (c) => {
      world.ahead += (await c.req.json<{ minutes: number }>()).minutes * 60000
      return c.json({ now: new Date(now(world)) })
    })
    .get('/asked', (c) => c.json(world.asked))
    .post('/sign-in', async (c) => {
      const { phone } = await c.req.json<{ phone: string }>()
      const member = world.members.find((known) => known.phone === phone)
      return member ? c.json(signIn(world, member)) : c.notFound()
    })
    .post('/reset', (c) => c.json(Object.assign(world, createWorld()) && {}))
