import type { Plugin } from 'vite'
import { isLater, laterComponents } from './later-components'
import { onDemand } from './on-demand'
import { screenTable } from './screen-table'

// What makes the app start sooner in browsers. It leans on how the framework writes its code: where a new release of
// it breaks the build, VELMORA_PLAIN=1 builds the same app without all this.

/** They come in one file: browsers would ask for the fifty small ones of the home tab only after the start. */
const start = /\/src\/(main\.ts|pages\/index\/(openadv\.vue|index\.nvue))$/
const isFramework = (id: string) => /\/node_modules\/(@dcloudio|@?vue)/.test(id)

const files = (): Plugin => ({
  name: 'velmora:start-files',
  apply: 'build',
  config: () => ({
    build: {
      rollupOptions: {
        output: {
          // Each file costs a way to the server and back: small ones come with those that need them.
          experimentalMinChunkSize: 20000,
          manualChunks: (id) =>
            isLater(id) ? 'widgets' : start.test(id) || isFramework(id) ? 'start' : undefined,
        },
      },
    },
  }),
})

export const quickStart = (): Plugin[] =>
  process.env.VELMORA_PLAIN ? [] : [onDemand(), screenTable(), ...laterComponents(), files()]
