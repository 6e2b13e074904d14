import { spawnSync } from 'node:child_process'
import { createHash } from 'node:crypto'
import { existsSync, mkdirSync, readFileSync, writeFileSync } from 'node:fs'

/** Runs a command where the user sees it; ends with its code when it fails. */
export function run(command, args, { env = {}, quiet = false, mayFail = false } = {}) {
  const { status } = spawnSync(command, args, {
    stdio: quiet ? 'ignore' : 'inherit',
    shell: process.platform === 'win32',
    // The framework's build tool would report the machine to its vendor.
    env: { ...process.env, CI: '1', ...env },
  })
  // A command that was killed or never started has no status.
  if (status !== 0 && !mayFail) process.exit(status ?? 1)
  return status === 0
}

/** Installs the packages that the lock file names, when they aren't there yet. */
export function installPackages() {
  const mark = 'node_modules/.cache/installed'
  const wanted = createHash('sha256').update(readFileSync('package-lock.json')).digest('hex')
  if (existsSync(mark) && readFileSync(mark, 'utf8') === wanted) return
  console.log('Installing packages …')
  run('npm', ['ci', '--no-audit', '--no-fund', '--loglevel', 'error'])
  mkdirSync('node_modules/.cache', { recursive: true })
  writeFileSync(mark, wanted)
}

const found = (command, args = []) => run(command, args, { quiet: true, mayFail: true })

/** Chromium for the browser tests: the machine's own, or else Playwright's. */
export function findChromium() {
  const { VELMORA_CHROMIUM } = process.env
  if (VELMORA_CHROMIUM) return VELMORA_CHROMIUM
  const where = (name) => spawnSync('which', [name], { encoding: 'utf8' }).stdout?.trim()
  return ['chromium', 'chromium-browser', 'google-chrome'].map(where).find(Boolean)
}

function installFromSystem(packages) {
  const asRoot = process.getuid?.() === 0 ? [] : found('sudo', ['-n', 'true']) ? ['sudo', '-n'] : undefined
  if (!asRoot || !found('apt-get', ['--version'])) return false
  const apt = (...args) => {
    const [command, ...rest] = [...asRoot, 'apt-get', ...args]
    return run(command, rest, { quiet: true, mayFail: true, env: { DEBIAN_FRONTEND: 'noninteractive' } })
  }
  const install = () => apt('install', '-y', '--no-install-recommends', ...packages)
  return install() || (apt('update') && install())
}

/** What the browser tests need besides packages: Chromium and a Chinese font. */
export function installBrowser() {
  const hasFont = () =>
    spawnSync('fc-list', [':lang=zh'], { encoding: 'utf8' }).stdout?.trim() || process.platform !== 'linux'
  const missing = [!findChromium() && 'chromium', !hasFont() && 'fonts-noto-cjk'].filter(Boolean)
  if (!missing.length) return
  console.log(`Installing ${missing.join(' and ')} …`)
  installFromSystem(missing)
  if (findChromium()) return
  if (run('npx', ['playwright', 'install', 'chromium'], { mayFail: true })) return
  console.error('The browser tests need Chromium: install it, or name it in VELMORA_CHROMIUM.')
  process.exit(1)
}
