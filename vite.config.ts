import { readFileSync } from 'node:fs'
import { extname } from 'node:path'
import { fileURLToPath } from 'node:url'
import uniPlugin from '@dcloudio/vite-plugin-uni'
import { getRequestListener } from '@hono/node-server'
import phonesOf from 'browserslist-to-esbuild'
import { defineConfig, type Plugin } from 'vite'
import { isLater, laterComponents } from './scripts/later-components'
import { screenTable } from './scripts/screen-table'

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
  configureServer({ middlewares, httpServer, ssrLoadModule, config }) {
    let code: typeof import('./sandbox') | undefined
    let running: ReturnType<typeof import('./sandbox').createSandbox> | undefined
    let listen: ReturnType<typeof getRequestListener> | undefined
    middlewares.use(async (request, response, next) => {
      // It plays the video vendor, too, whose upload client would go to the real one.
      if (!/^\/(api|sandbox|static\/vendors\/uploader)\b/.test(request.url ?? '')) return next()
      try {
        const newest = (await ssrLoadModule('/sandbox/index.ts')) as typeof import('./sandbox')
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
  configResolved: ({ server }) => void (server.fs.strict = true),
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

/** What vendors' services need beside the app's own code; only a screen that shows one of them asks for it. */
const vendors = (): Plugin => {
  // From release 5 on it plays only with a licence, which the back-end's settings don't carry.
  const player = 'node_modules/tcplayer.js/dist'
  const files = new Map([
    ['player.js', `${player}/tcplayer.v4.9.1.min.js`],
    ['player.css', `${player}/tcplayer.min.css`],
    ['hls.js', `${player}/libs/hls.min.1.1.7.js`],
    ['uploader.js', 'node_modules/vod-js-sdk-v6/dist/vod-js-sdk-v6.js'],
    ['document.html', 'src/packageA/view-file/document.html'],
  ])
  let env: Record<string, string>
  const read = (path: string) =>
    readFileSync(path, 'utf8').replace(/%(VITE_\w+)%/g, (_, name: string) => env[name])
  const types = { '.js': 'text/javascript', '.css': 'text/css', '.html': 'text/html' }
  return {
    name: 'velmora:vendors',
    configResolved: (config) => void ({ env } = config),
    configureServer: ({ middlewares }) =>
      void middlewares.use('/static/vendors', (request, response, next) => {
        const name = request.url?.slice(1) ?? ''
        const path = files.get(name)
        if (!path) return next()
        response.setHeader('Content-Type', types[extname(name) as keyof typeof types])
        response.end(read(path))
      }),
    generateBundle() {
      for (const [name, path] of files)
        this.emitFile({ type: 'asset', fileName: `static/vendors/${name}`, source: read(path) })
    },
  }
}

/** What the home tab shows to few: browsers load it once it is drawn. */
const seldom = ['publish-sheet', 'live-rooms', 'room-menu', 'forum-area', 'topic-area', 'followed-posts']
const partOf = (id: string) => /^on-demand:(.+)/.exec(id)?.[1]
const onDemand = (): Plugin => ({
  name: 'velmora:on-demand',
  apply: 'build',
  enforce: 'pre',
  transform: (code, id) =>
    /\/pages\/index\/[\w-]+\.n?vue$/.test(id)
      ? code.replace(new RegExp(`(?<= from ')(?=.+/(${seldom.join('|')})\\.vue')`, 'g'), 'on-demand:')
      : undefined,
  async resolveId(source, importer) {
    const path = partOf(source)
    const found = path && (await this.resolve(path, importer))
    return found ? `on-demand:${found.id.replace('.vue', '')}` : undefined
  },
  load: (id) =>
    partOf(id) &&
    `import { defineAsyncComponent } from 'vue'
    export default defineAsyncComponent(() => import('${partOf(id)}.vue'))`,
})

/** Developers see the app as large as on a phone. */
const phone = (): Plugin => ({
  name: 'velmora:phone',
  apply: 'serve',
  transformIndexHtml: () => [
    // Behind the viewport's declaration: before it, a phone's window counts as 980 pixels wide.
    { tag: 'script', injectTo: 'head', children: readFileSync('scripts/phone.js', 'utf8') },
  ],
})

const isApp = process.env.UNI_PLATFORM === 'app'

/** They come in one file: browsers would ask for the fifty small ones of the home tab only after the start. */
const start = ['main.ts', 'pages/index/openadv.vue', 'pages/index/index.nvue'].map(src)
const isFramework = (id: string) => /\/node_modules\/(@dcloudio|@?vue)/.test(id)
const fileOf = (id: string) =>
  isLater(id) ? 'widgets' : start.includes(id) || isFramework(id) ? 'start' : undefined

/**
 * The framework styles natively rendered components by their own classes alone: one that a parent puts on a component
 * does nothing. Here all components of a screen share one sheet, which is also put together once, not for each.
 */
const sharedStyles = `
  import { useCssStyles } from 'vue'
  const styles = []
  let sheet
  const get = () => (sheet ??= useCssStyles([...__uniConfig.styles, ...styles]))
  export default (component, parts) => {
    for (const [name, part] of parts) {
      component[name] = part
      if (name === 'styles') styles.push(...part)
    }
    return Object.defineProperty(component, '__styles', { get })
  }`

/** What natively rendered screens need besides: their engine also ignores styles that it doesn't know. */
const nativeScreens = (): Plugin => {
  let [isNative, isLacking] = [false, false]
  return {
    name: 'velmora:native-screens',
    configResolved({ logger, plugins }) {
      isNative = plugins.some(({ name }) => name === 'uni:app-nvue')
      const { warn } = logger
      logger.warn = (text, options) => {
        isLacking ||= text.includes('nvue-css')
        warn(text, options)
      }
    },
    transform: (_, id) => (isNative && id.endsWith('plugin-vue:export-helper') ? sharedStyles : undefined),
    buildEnd() {
      if (isLacking) this.error('Native screens would lack the styles named above.')
    },
  }
}

export default defineConfig({
  plugins: [
    onlyOwnFiles(),
    packagePictures(),
    ...(isApp ? [] : [onDemand()]),
    uni(),
    sandbox(),
    vendors(),
    phone(),
    nativeScreens(),
    ...(isApp ? [] : [screenTable(), ...laterComponents()]),
  ],
  resolve: {
    alias: {
      '@platform': src(isApp ? 'platform/app/index.ts' : 'platform/web/index.ts'),
    },
  },
  server: { port: 5173, host: '127.0.0.1' },
  css: { preprocessorOptions: { scss: { silenceDeprecations: ['legacy-js-api'] } } },
  build: {
    target: phonesOf(),
    chunkSizeWarningLimit: 1000,
    rollupOptions: { output: isApp ? {} : { manualChunks: fileOf } },
  },
})
