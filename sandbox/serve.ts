import { serveStatic } from '@hono/node-server/serve-static'
import { serve } from '@hono/node-server'
import { Hono } from 'hono'
import { compress } from 'hono/compress'
import { proxy } from 'hono/proxy'
import { createSandbox } from '.'

/** The app as `npm start` serves it, in place of a build. */
const dev = process.env.VELMORA_DEV

/** Serves a built browser app together with a sandbox of its own. */
export function serveBuild(port = 0, log?: (text: string) => void, build: 'h5' | 'samples' | 'app' = 'h5') {
  const sandbox = createSandbox({ log })
  sandbox.world.splash.status = 0
  const app = new Hono()
    .all('/api/*', (c) => sandbox.fetch(c.req.raw, c.env))
    .all('/sandbox/*', (c) => sandbox.fetch(c.req.raw, c.env))
    .get('/static/vendors/uploader.js', (c) => sandbox.fetch(c.req.raw, c.env))
    // Web servers do so: a third of the bytes is left.
    .use(compress())
    .use(
      dev && build !== 'app'
        ? ({ req }) => proxy(dev + req.url.slice(new URL(req.url).origin.length), { raw: req.raw })
        : serveStatic({ root: `dist/build/${build}` }),
    )
  return new Promise<{ url: string; world: typeof sandbox.world; close: () => void }>((resolve) => {
    const server = serve({ fetch: app.fetch, port, hostname: '127.0.0.1' }, ({ port }) =>
      resolve({
        url: `http://127.0.0.1:${port}`,
        world: sandbox.world,
        close() {
          sandbox.close()
          server.close()
        },
      }),
    )
    server.on('upgrade', sandbox.upgrade)
  })
}
