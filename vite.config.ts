import { readFileSync } from 'node:fs'
import { fileURLToPath } from 'node:url'
import uniPlugin from '@dcloudio/vite-plugin-uni'
import { getRequestListener } from '@hono/node-server'
import { defineConfig, type Plugin } from 'vite'

// The package is CommonJS: its default export arrives wrapped.
const uni = ((uniPlugin as unknown as { default?: typeof uniPlugin }).default ??
  uniPlugin) as typeof uniPlugin

const src = (path: string) => fileURLToPath(new URL(`./src/${path}`, import.meta.url))

/**
 * Serves the sandbox back-end from the dev server. A change of its code starts it anew, with a new world; one
 * that doesn't run leaves the last one in place.
 */
const sandbox = (): Plugin => ({
  name: 'velmora:sandbox',
  apply: 'serve',
  configureServer({ middlewares, ssrLoadModule, config }) {
    let code: typeof import('./sandbox') | undefined
    let listen: ReturnType<typeof getRequestListener> | undefined
    middlewares.use(async (request, response, next) => {
      if (!/^\/(api|sandbox)\//.test(request.url ?? '')) return next()
      try {
        const newest = (await ssrLoadModule('/sandbox/index.ts')) as typeof import('./sandbox')
        if (newest !== code) listen = getRequestListener(newest.createSandbox().fetch)
        code = newest
      } catch (error) {
        if (!listen) return next(error)
        config.logger.error(`sandbox: ${(error as Error).message}`, { timestamp: true })
      }
      await listen?.(request, response)
    })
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
    { tag: 'script', injectTo: 'head-prepend', children: readFileSync('scripts/phone.js', 'utf8') },
  ],
})

export default defineConfig({
  plugins: [packagePictures(), uni(), sandbox(), phone()],
  resolve: {
    alias: {
      '@platform': src(
        process.env.UNI_PLATFORM === 'app' ? 'platform/app/index.ts' : 'platform/web/index.ts',
      ),
    },
  },
  server: { port: 5173, host: '127.0.0.1' },
  css: { preprocessorOptions: { scss: { silenceDeprecations: ['legacy-js-api'] } } },
  build: { chunkSizeWarningLimit: 1000 },
})
