import { readFileSync } from 'node:fs'

/** What the tested build is, and what may be out since. */
export const { versionName: installed } = JSON.parse(readFileSync('src/manifest.json', 'utf8')) as {
  versionName: string
}
export const newer = '99.0.0'
