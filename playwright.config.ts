import { defineConfig } from '@playwright/test'
import { findBrowser } from './scripts/browser.mjs'

// the back-end writes times without a zone: it must run in the browser's zone
process.env.TZ = 'Asia/Shanghai'

export default defineConfig({
  testDir: 'tests',
  globalSetup: './tests/build.ts',
  fullyParallel: true,
  forbidOnly: !!process.env.CI,
  reporter: process.env.CI ? 'line' : 'list',
  // the last net for a busy machine: a test that passes only the second time is named as flaky
  retries: 1,
  timeout: 60_000,
  expect: { timeout: 10_000 },
  use: {
    browserName: 'chromium',
    launchOptions: { executablePath: findBrowser() },
    viewport: { width: 390, height: 844 },
    hasTouch: true,
    isMobile: true,
    locale: 'zh-CN',
    timezoneId: process.env.TZ,
    actionTimeout: 10_000,
    // tests/worker.spec.ts runs with the worker
    serviceWorkers: 'block',
  },
})
