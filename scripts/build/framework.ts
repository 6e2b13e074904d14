import { readFileSync, writeFileSync } from 'node:fs'
import { join } from 'node:path'
import type { Plugin } from 'vite'
import { replaced } from './replaced'

/**
 * The framework puts the address of a picture into a style as it comes: with a quote in it, whoever posted the picture
 * could lay it over the whole screen.
 */
const faulty = /'url\("' ?\+ ?(\w+)\.value ?\+ ?'"\)'/
const withSafePictures = (code: string) =>
  replaced(code, faulty, `'url("' + $1.value.replace(/["\\\\\\r\\n\\f]/g, encodeURIComponent) + '")'`)

/** It drops the listeners of the last box alone that could be dragged, and so keeps the screens of all others. */
const forgetting = (code: string) =>
  replaced(code, /function useTouchtrack\(.*\) {/, '$&\nlet __mouseMoveEventListener, __mouseUpEventListener')

/** A wheel that comes and goes while a toast fades away would stay for ever, and take every touch: neither fades. */
const withoutFading = (code: string) =>
  replaced(code, /(name: "Toast",[^]+?createVNode\(Transition, {\s*)"name": "uni-fade"/, '$1css: false')

/** A route's query falls through to the screen's outermost component, which takes it for properties of its own. */
const keepingQueries = (code: string) =>
  replaced(code, 'function setupPage(comp, path) {', '$&\ncomp.inheritAttrs = false')

/** A screen that took the place of the only one loses the arrow in its bar, which leads home. */
const keepingArrows = (code: string) => replaced(code, 'pageMeta.isQuit = true;', '')

/** What the framework gets wrong. */
export const mendFramework = (): Plugin => ({
  name: 'velmora:mend-framework',
  enforce: 'pre',
  transform: (code, id) =>
    /\/uni-h5\.es\.js(\?v=\w+)?$/.test(id)
      ? keepingArrows(keepingQueries(withoutFading(forgetting(withSafePictures(code)))))
      : undefined,
  // The view of phones comes ready-made.
  closeBundle() {
    if (process.env.UNI_PLATFORM !== 'app') return
    const view = join(process.env.UNI_OUTPUT_DIR ?? '', 'uni-app-view.umd.js')
    const code = readFileSync(view, 'utf8')
    if (faulty.test(code)) writeFileSync(view, withSafePictures(code))
  },
})
