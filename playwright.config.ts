import { defineConfig } from '@playwright/test'
import { findChromium } from './scripts/chromium'

// The simulated back end runs in the workers. Its sample data starts from today, which must be the same day in the browser.
const timezoneId = 'Asia/Shanghai'
process.env.TZ = timezoneId

export default defineConfig({
  testDir: 'tests',
  globalSetup: './tests/builds.ts',
  fullyParallel: true,
  workers: '50%',
  timeout: 60_000,
  expect: { timeout: 10_000 },
  use: {
    launchOptions: { executablePath: findChromium() },
    viewport: { width: 375, height: 812 },
    hasTouch: true,
    isMobile: true,
    locale: 'zh-CN',
    timezoneId,
    screenshot: 'only-on-failure'
  }
})
