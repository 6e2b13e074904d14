import { loadEnv } from 'vite'
import { faces } from '../../src/styles/faces'

/** Gives style sheets the variable `$faces`: each of the app's typefaces, and where the back-end keeps it. */
export function facesVariable(mode: string) {
  const { VITE_BASE_URL } = loadEnv(mode, process.cwd())
  const pairs = Object.entries(faces).map(
    ([face, file]) => `${face}: '${VITE_BASE_URL}public/frontend/${file}'`,
  )
  return `$faces: (${pairs});`
}
