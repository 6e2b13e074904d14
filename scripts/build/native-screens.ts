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
