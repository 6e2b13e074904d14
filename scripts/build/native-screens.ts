import { NodeTypes, type AttributeNode, type NodeTransform, type TextNode } from '@vue/compiler-core'
import type { Plugin } from 'vite'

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

/** Native texts inherit no typeface: each gets a class that names the app's, before its own ones, which win. */
const wearFace: NodeTransform = (node) => {
  if (node.type !== NodeTypes.ELEMENT || !/^(text|input|textarea)$/.test(node.tag)) return
  const { loc, props } = node
  const own = props.find(
    (prop): prop is AttributeNode => prop.type === NodeTypes.ATTRIBUTE && prop.name === 'class',
  )
  const content = own?.value ? `drel-face ${own.value.content}` : 'drel-face'
  const value: TextNode = { type: NodeTypes.TEXT, content, loc }
  const worn: AttributeNode = { type: NodeTypes.ATTRIBUTE, name: 'class', nameLoc: loc, value, loc }
  node.props = [worn, ...props.filter((prop) => prop !== own)]
}
/** The framework's options: it compiles phones' screens one kind after the other. */
export const nativeTexts = () =>
  process.env.UNI_COMPILER === 'nvue'
    ? { vueOptions: { template: { compilerOptions: { nodeTransforms: [wearFace] } } } }
    : {}

/** What natively rendered screens need besides: their engine also ignores styles that it doesn't know. */
export const nativeScreens = (): Plugin => {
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
