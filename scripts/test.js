// Everything that a change must pass; CI runs the same.
import { installBrowser, installPackages, run } from './setup.js'

installPackages()
installBrowser()
for (const step of ['lint', 'typecheck', 'unit', 'build:h5', 'build:app', 'phone', 'build:samples', 'e2e']) {
  console.log(`\n— ${step}`)
  run('npm', ['run', '--silent', step])
}
