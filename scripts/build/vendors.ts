import { readFileSync } from 'node:fs'
import { extname } from 'node:path'
import type { Plugin } from 'vite'

/** What vendors' services need beside the app's own code; only a screen that shows one of them asks for it. */
export const vendors = (): Plugin => {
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
