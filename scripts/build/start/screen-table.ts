import type { Plugin } from 'vite'
import { replaced } from '../replaced'

const loader =
  /const (\w+)Loader = \(\)=>(import\('.+?'\))\.then\(com => setupPage\(.+?\)\)\nconst \1 = defineAsyncComponent\(.+?\)\n/g
const screen =
  /\{\s*path:('.+?'),\s*(alias:'.+?',)?\s*component:\{setup\(\)\{.+?renderPage\((\w+),query\)\}\},\s*loader: \w+,\s*meta: (\{.+\})\s*\}/g

/**
 * What the rows of the table stand for: routes, as the framework writes them out for each screen. Where the code of
 * those after the start is comes once that is over, together with the screen that most open first.
 */
const routes = `const places = () => import('./places-js')
const fetchPost = async () => (await places()).default['/packageA/post-page/post-page']()
addEventListener('load', () => setTimeout(() => fetchPost().catch(() => undefined), 3000))
const screen = (path, meta, find, more) => {
  const loader = async () => {
    const file = await find()
    return setupPage(file.default || file)
  }
  let page
  const setup = () => {
    page ??= defineAsyncComponent(extend({ loader }, AsyncComponentOptions))
    const query = getApp()?.$route?.query || {}
    return () => renderPage(page, query)
  }
  return { path, component: { setup }, loader, meta, ...more }
}
const later = (path, bar, more) =>
  screen(path, { isNVue: false, ...more, navigationBar: { type: 'default', ...bar } }, async () =>
    (await places()).default[path](),
  )
`

/** The row of a screen after the start: nothing that most of them say alike. */
function laterRow(path: string, meta: string) {
  const { navigationBar, isNVue, ...more } = JSON.parse(meta)
  if (isNVue) more.isNVue = true
  if (navigationBar.type === 'default') delete navigationBar.type
  return `later(${[path, ...[navigationBar, more].map((part) => JSON.stringify(part))].join()})`
}

/** The table of all screens; where their code is stands in another, except for those of the start. */
function tables(code: string) {
  const imports = new Map([...code.matchAll(loader)].map(([, name, one]) => [name, one]))
  const atStart = [...imports.keys()].slice(0, 2)
  const places: string[] = []
  const screens = replaced(
    replaced(code, loader, ''),
    screen,
    (_, path: string, alias: string | undefined, name: string, meta: string) => {
      const find = `() => ${imports.get(name)}`
      if (atStart.includes(name)) return `screen(${path}, ${meta}, ${find}, { ${alias ?? ''} })`
      places.push(`${path}: ${find}`)
      return laterRow(path, meta)
    },
  )
  return {
    screens: replaced(screens, 'function renderPage', `${routes}function renderPage`),
    places: `export default { ${places.join()} }`,
  }
}

/** The router learns the address of a screen when somebody goes there. */
const learning = (code: string) =>
  replaced(
    replaced(code, 'routes: __uniRoutes,', 'routes: __uniRoutes.slice(0, 2),'),
    'app.router = router;',
    `router.beforeEach(({ matched, path, query }) => {
      const screen = !matched.length && __uniRoutes.find((one) => one.path === path || one.alias === path)
      if (!screen) return
      router.addRoute(screen)
      // An address that the browser shows already has its place in the history.
      const isShown = location.hash.slice(1).split('?')[0] === path
      return isShown ? { path, query, replace: true } : { path, query }
    })
    app.router = router;`,
  )

/** With hundreds of screens, browsers would read much about all of them before they show the first. */
export function screenTable(): Plugin {
  let places = ''
  const plain = (code: string) => ({ code, map: { mappings: '' as const } })
  return {
    name: 'velmora:screen-table',
    apply: 'build',
    enforce: 'pre',
    resolveId: (id, importer) =>
      id === './places-js' ? importer?.replace('pages-json-js', 'places-js') : undefined,
    load: (id) => (id.endsWith('/places-js') ? places : undefined),
    transform(code, id) {
      if (id.endsWith('/uni-h5.es.js')) return plain(learning(code))
      if (!id.endsWith('/pages-json-js')) return
      const made = tables(code)
      places = made.places
      return plain(made.screens)
    },
  }
}
