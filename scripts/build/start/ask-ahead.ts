import { fileURLToPath } from 'node:url'
import { build } from 'esbuild'
import type { Plugin, ResolvedConfig } from 'vite'

const file = (name: string) => fileURLToPath(new URL(`ahead/${name}.ts`, import.meta.url))

/** What asking takes of them; the others needn't stand in the page. */
const settings = ['VITE_BASE_URL', 'VITE_PLATFORM_TOKEN', 'VITE_DEPLOY_ADDRESS']

/**
 * The page begins with a small program that asks the back-end what the launch will ask first, while browsers still
 * load the app; `util/transport` takes the answers.
 */
export function askAhead(): Plugin {
  let config: ResolvedConfig
  return {
    name: 'velmora:ask-ahead',
    apply: 'build',
    configResolved: (resolved) => void (config = resolved),
    transformIndexHtml: {
      // Before the framework's style sheet, for which it would have to wait.
      order: 'post',
      async handler() {
        const { outputFiles } = await build({
          entryPoints: [file('main')],
          bundle: true,
          minify: true,
          legalComments: 'none',
          write: false,
          target: config.build.target || undefined,
          define: {
            'import.meta.env': JSON.stringify(config.env, settings),
            // The app's own build fills this in, too: browsers know no `process`.
            'process.env.UNI_APP_VERSION_NAME': '""',
          },
          alias: { '@/store/run': file('run') },
          inject: [file('uni')],
        })
        return [{ tag: 'script', children: outputFiles[0].text, injectTo: 'head-prepend' }]
      },
    },
  }
}
