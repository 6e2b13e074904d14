// Everything that a change must pass; CI runs the same.
import { installBrowser, installPackages, run } from './setup.js'

installPackages()
installBrowser()

/** Journeys that run in browsers, too: they are where the two builds differ most. */
const alsoInBrowsers = ['start', 'sign-in', 'home', 'composer', 'strangers'].map(
  (file) => `tests/e2e/${file}`,
)

for (const [step, ...files] of [
  ['lint'],
  ['typecheck'],
  ['unit'],
  ['build:app'],
  ['build:h5'],
  ['build:samples'],
  ['phone'],
  ['browser', 'tests/browser', ...alsoInBrowsers],
]) {
  console.log(`\n— ${step}`)
  run('npm', ['run', '--silent', step, ...files])
}
