import { buildInCssSet } from '@dcloudio/uni-cli-shared'
import type { Plugin } from 'vite'

/** What no first screen needs of the framework. */
const later = [
  ...['Canvas', 'Editor', 'MovableArea', 'MovableView', 'Picker', 'PickerView', 'PickerViewColumn'],
  ...['Slider', 'Switch', 'Textarea', 'Video', 'WebView'],
  ...['Ad', 'AdContentPage', 'AdDraw'],
  ...['canvasToTempFilePath', 'chooseImage', 'connectSocket', 'createCanvasContext', 'createVideoContext'],
  ...['getImageInfo', 'uploadFile'],
  // Builds take functions one by one: the record of all of them, "uni", would hold this one back.
  ...['createIntersectionObserver', 'closePreviewImage', 'hideActionSheet', 'uni'],
]

/** Whoever calls these can wait for them. */
const onCall = ['previewImage', 'showActionSheet']

/** The style sheets of these components. */
const ownStyles = [
  ...['canvas', 'editor', 'movable-area', 'movable-view', 'picker-view', 'picker-view-column'],
  ...['slider', 'switch', 'textarea'],
]
const styles = [
  ...ownStyles.map((name) => `@dcloudio/uni-components/style/${name}.css`),
  ...['api/action-sheet', 'picker', 'video', 'web-view'].map((name) => `@dcloudio/uni-h5/style/${name}.css`),
]

/** Whether a module is the one that holds it. */
export const isLater = (id: string) =>
  ['later', ...onCall].some((part) => id.endsWith(`?${part}`)) || styles.some((path) => id.includes(path))

interface Node {
  type: string
  start: number
  end: number
  [part: string]: unknown
}
interface Specifier {
  local: { name: string }
  exported: { name: string }
}

/** Every name in a piece of code, except those of properties. One too many does no harm. */
function names(part: unknown, into = new Set<string>()): Set<string> {
  if (Array.isArray(part)) for (const one of part) names(one, into)
  else if (part && typeof part === 'object' && 'type' in part) {
    const { type, name, computed, ...parts } = part as Node
    if (type === 'Identifier') into.add(name as string)
    if (type === 'MemberExpression' && !computed) delete parts.property
    if (type === 'Property' && !computed && !parts.shorthand) delete parts.key
    names(Object.values(parts), into)
  }
  return into
}

/** The names that a statement declares. */
const declared = ({ id, declarations }: Node) =>
  names(declarations ? (declarations as Node[]).map((one) => one.id) : id)

/**
 * The framework is a single module, which browsers would load whole at the start. This makes two of it: what later
 * screens alone need comes with the first of them.
 */
export function laterComponents(): Plugin[] {
  const parts: Record<string, string> = {}
  let framework = ''
  const partOf = (id: string) => /\/uni-h5\.es\.js\?(\w+)$/.exec(id)?.[1]
  const split: Plugin = {
    name: 'velmora:later-components',
    apply: 'build',
    enforce: 'pre',
    // Without effects of its own a part isn't loaded before something in it is used.
    resolveId: (id) => (partOf(id) ? { id, moduleSideEffects: false } : undefined),
    load: (id) => parts[partOf(id) ?? ''],
    transform(whole, id) {
      if (!id.endsWith('/uni-h5.es.js')) return
      framework = id
      // What canvases, films and editors can do is known once there may be some.
      const code = whole.replace(
        /const ContextClasss = ({[^}]*})/,
        'const ContextClasss = {}; const laterContexts = Object.assign(ContextClasss, $1)',
      )
      const body = this.parse(code).body as unknown as Node[]
      const text = (nodes: Node[]) => nodes.map(({ start, end }) => code.slice(start, end)).join('\n')
      const imports = text(body.filter(({ type }) => type === 'ImportDeclaration'))
      const exports = body.flatMap(({ type, specifiers }) =>
        type === 'ExportNamedDeclaration' ? (specifiers as Specifier[]) : [],
      )
      const statements = body.filter(({ type }) => !/^(Im|Ex)port/.test(type))
      const home = new Map(statements.flatMap((node) => [...declared(node)].map((name) => [name, node])))
      const needs = (node: Node) => [...names(node)].flatMap((name) => home.get(name) ?? [])

      // What declares nothing completes what it mentions first.
      const nameless = statements.filter((node) => !declared(node).size)
      const core = new Set<Node>()
      const keep = (node?: Node) => {
        if (!node || core.has(node)) return
        core.add(node)
        needs(node).forEach(keep)
        nameless.filter((one) => needs(one)[0] === node).forEach(keep)
      }
      const comesLater = ({ exported }: Specifier) => [...later, ...onCall].includes(exported.name)
      for (const one of exports) if (!comesLater(one)) keep(home.get(one.local.name))

      const rest = statements.filter((node) => !core.has(node))
      const shared = [...names(rest)].filter((name) => core.has(home.get(name) as Node))
      const list = (all: Specifier[]) =>
        all.map(({ local, exported }) => `${local.name} as ${exported.name}`).join()
      parts.core = `${imports}
        ${text(statements.filter((node) => core.has(node)))}
        export { ${list(exports.filter((one) => !comesLater(one)))} }
        export { ${shared.map((name) => `${name} as core_${name}`).join()} }
        export { createIntersectionObserver } from '${id}?later'`
      parts.later = `${styles.map((path) => `import '${path}'`).join('\n')}
        ${imports}
        import { ${shared.map((name) => `core_${name} as ${name}`).join()} } from '${id}?core'
        ${text(rest)}
        export { ${list(exports.filter(comesLater))} }`
      const waiting = onCall.map((name) => {
        parts[name] = `export { ${name} } from '${id}?later'`
        return `export const ${name} = (options) => import('${id}?${name}').then((part) => part.${name}(options))`
      })
      return {
        code: [`export * from '${id}?core'; export { ${later.join()} } from '${id}?later'`, ...waiting].join(
          '\n',
        ),
        map: { mappings: '' },
      }
    },
  }
  split.generateBundle = {
    order: 'pre',
    handler: () => styles.forEach((path) => buildInCssSet.delete(path)),
  }
  // The build makes both parts ask the whole for what the core has.
  const short: Plugin = {
    name: 'velmora:framework-core',
    apply: 'build',
    enforce: 'post',
    transform: (code, id) =>
      partOf(id) ? code.replaceAll("'@dcloudio/uni-h5'", `'${framework}?core'`) : undefined,
  }
  return [split, short]
}
