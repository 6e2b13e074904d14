import { readFileSync } from 'node:fs'
import { getRequestListener } from '@hono/node-server'
import type { Plugin } from 'vite'

/**
 * Serves the sandbox back-end from the dev server. A change of its code starts it anew, with a new world; one
 * that doesn't run leaves the last one in place.
 */
const sandbox = (): Plugin => ({
  name: 'velmora:sandbox',
  apply: 'serve',
  configureServer({ middlewares, httpServer, ssrLoadModule, config }) {
    let code: typeof import('../../sandbox') | undefined
    let running: ReturnType<typeof import('../../sandbox').createSandbox> | undefined
    let listen: ReturnType<typeof getRequestListener> | undefined
    middlewares.use(async (request, response, next) => {
      // It plays the video vendor, too, whose upload client would go to the real one.
      if (!/^\/(api|sandbox|static\/vendors\/uploader)\b/.test(request.url ?? '')) return next()
      try {
        const newest = (await ssrLoadModule('/sandbox/index.ts')) as typeof import('../../sandbox')
        if (newest !== code) {
          running?.close()
          running = newest.createSandbox()
          listen = getRequestListener(running.fetch)
        }
        code = newest
      } catch (error) {
        if (!listen) return next(error)
        config.logger.error(`sandbox: ${(error as Error).message}`, { timestamp: true })
      }
      await listen?.(request, response)
    })
    httpServer?.on('upgrade', (request, socket, head) => running?.upgrade(request, socket, head))
  },
})

/** The framework lets the dev server give any file of the machine to whoever asks. */
const onlyOwnFiles = (): Plugin => ({
  name: 'velmora:only-own-files',
  apply: 'serve',
  configResolved({ server: { fs } }) {
    fs.strict = true
    fs.deny.push('**/.git/**')
  },
})

/** The dev server knows the pictures of the main folder only, a build those of all. */
const packagePictures = (): Plugin => ({
  name: 'velmora:package-pictures',
  apply: 'serve',
  configureServer: ({ middlewares }) =>
    void middlewares.use((request, _, next) => {
      request.url = request.url?.replace(/^\/(?=package[A-D]\/static\/)/, '/src/')
      next()
    }),
})

/** Developers see the app as large as on a phone. */
const phone = (): Plugin => ({
  name: 'velmora:phone',
  apply: 'serve',
  transformIndexHtml: () => [
    // Behind the viewport's declaration: before it, a phone's window counts as 980 pixels wide.
    { tag: 'script', injectTo: 'head', children: readFileSync('scripts/build/phone.js', 'utf8') },
  ],
})

/** What `npm start` adds to the app. */
export const devServer = () => [onlyOwnFiles(), packagePictures(), sandbox(), phone()]
