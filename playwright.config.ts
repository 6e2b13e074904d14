import { defineConfig } from '@playwright/test'
import { findChromium } from './scripts/setup.js'

export default defineConfig({
  testDir: 'tests/e2e',
  globalSetup: './tests/fresh-build.ts',
  metadata: { builds: ['h5', 'samples'] },
  fullyParallel: true,
  forbidOnly: true,
  reporter: 'line',
  timeout: 30000,
  // A machine that is busy elsewhere may keep one of hundreds of taps waiting; what is broken fails each time.
  retries: 2,
  expect: { timeout: 15000 },
  use: {
    viewport: { width: 390, height: 844 },
    deviceScaleFactor: 2,
    hasTouch: true,
    isMobile: true,
    locale: 'zh-CN',
    timezoneId: 'Asia/Shanghai',
    launchOptions: {
      executablePath: findChromium(),
      // The microphone hears a beep, and nobody is asked for it.
      args: ['--no-sandbox', '--use-fake-device-for-media-stream', '--use-fake-ui-for-media-stream'],
    },
    screenshot: 'only-on-failure',
  },
})
