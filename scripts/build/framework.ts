import { readFileSync, writeFileSync } from 'node:fs'
import { join } from 'node:path'
import type { Plugin } from 'vite'

/**
 * The framework puts the address of a picture into a style as it comes: with a quote in it, whoever posted the picture
 * could lay it over the whole screen.
 */
const faulty = /'url\("' ?\+ ?(\w+)\.value ?\+ ?'"\)'/
function mended(code: string) {
  const changed = code.replace(
    faulty,
    `'url("' + $1.value.replace(/["\\\\\\r\\n\\f]/g, encodeURIComponent) + '")'`,
  )
  if (changed === code)
    throw new Error('The framework writes pictures otherwise: see scripts/build/framework.ts')
  return changed
}

/** What the framework gets wrong where others' texts are concerned. */
export const mendFramework = (): Plugin => ({
  name: 'velmora:mend-framework',
  enforce: 'pre',
  transform: (code, id) => (/\/uni-h5\.es\.js(\?v=\w+)?$/.test(id) ? mended(code) : undefined),
  // The view of phones comes ready-made.
  closeBundle() {
    if (process.env.UNI_PLATFORM !== 'app') return
    const view = join(process.env.UNI_OUTPUT_DIR ?? '', 'uni-app-view.umd.js')
    const code = readFileSync(view, 'utf8')
    if (faulty.test(code)) writeFileSync(view, mended(code))
  },
})
