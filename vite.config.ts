import { fileURLToPath } from 'node:url'
import uniPlugin from '@dcloudio/vite-plugin-uni'
import { getRequestListener } from '@hono/node-server'
import { defineConfig, type Plugin } from 'vite'

// The package is CommonJS: its default export arrives wrapped.
const uni = ((uniPlugin as unknown as { default?: typeof uniPlugin }).default ??
  uniPlugin) as typeof uniPlugin

const src = (path: string) => fileURLToPath(new URL(`./src/${path}`, import.meta.url))

/** Serves the sandbox back-end from the dev server. A change of its code starts it anew, with a new world. */
const sandbox = (): Plugin => ({
  name: 'velmora:sandbox',
  apply: 'serve',
  configureServer({ middlewares, ssrLoadModule }) {
    let running: { code?: typeof import('./sandbox'); listen?: ReturnType<typeof getRequestListener> } = {}
    middlewares.use(async (request, response, next) => {
      if (!/^\/(api|sandbox)\//.test(request.url ?? '')) return next()
      try {
        const code = (await ssrLoadModule('/sandbox/index.ts')) as typeof import('./sandbox')
        if (code !== running.code) running = { code, listen: getRequestListener(code.createSandbox().fetch) }
        await running.listen?.(request, response)
      } catch (error) {
        next(error)
      }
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

export default defineConfig({
  plugins: [packagePictures(), uni(), sandbox()],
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
