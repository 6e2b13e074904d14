import { defineConfig } from '@playwright/test'
import { findChromium } from './scripts/setup.js'

export default defineConfig<{ build: 'h5' | 'app' }>({
  testDir: 'tests',
  globalSetup: './tests/fresh-build.ts',
  // Journeys run on both builds, each of which has tests of its own besides.
  projects: [
    {
      name: 'phone',
      testMatch: ['phone/**/*.test.ts', 'e2e/**/*.test.ts'],
      metadata: { builds: ['app'] },
      timeout: 60000,
      use: { build: 'app', actionTimeout: 20000 },
    },
    {
      name: 'browser',
      testMatch: ['browser/**/*.test.ts', 'e2e/**/*.test.ts'],
      metadata: { builds: ['h5', 'samples'] },
      use: { build: 'h5' },
    },
  ],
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
      args: [
        '--no-sandbox',
        // The microphone hears a beep, and nobody is asked for it.
        '--use-fake-device-for-media-stream',
        '--use-fake-ui-for-media-stream',
        // The app's files lie on the phone, and its screens see each other's.
        '--allow-file-access-from-files',
      ],
    },
    screenshot: 'only-on-failure',
  },
})
