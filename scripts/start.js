// Starts the app in the browser together with the sandbox back-end.
import { installPackages, run } from './setup.js'

installPackages()
run('npx', ['uni', '-p', 'samples'])
