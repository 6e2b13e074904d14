import type { FullConfig } from '@playwright/test'
import { readdirSync, statSync } from 'node:fs'
import { join } from 'node:path'

const timeOf = (path: string) => statSync(path, { throwIfNoEntry: false })?.mtimeMs ?? 0

/** Whether the command names a project, or none at all. */
function runs(name: string) {
  const named = process.argv.filter((word) => word.startsWith('--project'))
  return !named.length || named.includes(`--project=${name}`)
}

/** Tests run the last build: says so where it doesn't have the latest changes. */
export default function checkBuilds({ projects }: FullConfig) {
  const files = readdirSync('src', { recursive: true }) as string[]
  const changed = Math.max(...files.map((file) => timeOf(join('src', file))))
  const builds = projects
    .filter(({ name }) => runs(name))
    .flatMap(({ metadata }) => metadata.builds as string[])
  for (const build of builds)
    if (timeOf(`dist/build/${build}`) < changed && !(build !== 'app' && process.env.VELMORA_DEV))
      console.warn(`\n${build} was built before src/ changed: npm run build:${build}`)
}
