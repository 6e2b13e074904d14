import type { FullConfig } from '@playwright/test'
import { readdirSync, statSync } from 'node:fs'
import { join } from 'node:path'

const timeOf = (path: string) => statSync(path, { throwIfNoEntry: false })?.mtimeMs ?? 0

/** Tests run the last build: says so where it doesn't have the latest changes. */
export default function checkBuilds({ metadata }: FullConfig) {
  if (process.env.VELMORA_DEV) return
  const files = readdirSync('src', { recursive: true }) as string[]
  const changed = Math.max(...files.map((file) => timeOf(join('src', file))))
  for (const build of metadata.builds as string[])
    if (timeOf(`dist/build/${build}`) < changed)
      console.warn(`\n${build} was built before src/ changed: npm run build:${build}`)
}
