import type { Plugin } from 'vite'

/** What the home tab shows to few: browsers load it once it is drawn. */
const seldom = ['publish-sheet', 'live-rooms', 'room-menu', 'forum-area', 'topic-area', 'followed-posts']
const partOf = (id: string) => /^on-demand:(.+)/.exec(id)?.[1]

export const onDemand = (): Plugin => ({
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
