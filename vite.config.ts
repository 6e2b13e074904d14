import { fileURLToPath } from 'node:url'
import uniPlugin from '@dcloudio/vite-plugin-uni'
import { getRequestListener } from '@hono/node-server'
import { defineConfig, type Plugin } from 'vite'
import { createSandbox } from './sandbox'

// The package is CommonJS: its default export arrives wrapped.
const uni = ((uniPlugin as unknown as { default?: typeof uniPlugin }).default ??
  uniPlugin) as typeof uniPlugin

const src = (path: string) => fileURLToPath(new URL(`./src/${path}`, import.meta.url))

/** Serves the sandbox back-end from the dev server; a change of its code restarts both. */
const sandbox = (): Plugin => ({
  name: 'velmora:sandbox',
  apply: 'serve',
  configureServer({ middlewares }) {
    const listener = getRequestListener(createSandbox().fetch)
    middlewares.use((request, response, next) =>
      /^\/(api|sandbox)\//.test(request.url ?? '') ? void listener(request, response) : next(),
    )
  },
})

export default defineConfig({
  plugins: [uni(), sandbox()],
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
