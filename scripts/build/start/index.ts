import type { Plugin } from 'vite'
import { askAhead } from './ask-ahead'
import { isLater, laterComponents } from './later-components'
import { onDemand } from './on-demand'
import { screenTable } from './screen-table'

// What makes the app start sooner in browsers. It leans on how the framework writes its code: where a new release of
// it breaks the build, VELMORA_PLAIN=1 builds the same app without all this.

/** They come in one file: browsers would ask for the fifty small ones of the home tab only after the start. */
const start = /\/src\/(main\.ts|pages\/index\/(openadv\.vue|index\.nvue))$/
const isFramework = (id: string) => /\/node_modules\/(@dcloudio|@?vue)/.test(id)

/** So do those of the post, which shared links open, and which brings much of what other screens need. */
const post = /\/src\/packageA\/post-page\/post-page\.vue$/

/** What two files need stands in the one whose name comes first. */
function fileOf(id: string) {
  if (start.test(id) || isFramework(id)) return isLater(id) ? 'widgets' : 'start'
  if (post.test(id)) return 'with-post'
}

const files = (): Plugin => ({
  name: 'velmora:start-files',
  apply: 'build',
  config: () => ({ build: { rollupOptions: { output: { manualChunks: fileOf } } } }),
})

export const quickStart = (): Plugin[] =>
  process.env.VELMORA_PLAIN ? [] : [askAhead(), onDemand(), screenTable(), ...laterComponents(), files()]
