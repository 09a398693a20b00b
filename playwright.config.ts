import { defineConfig, devices } from '@playwright/test'
import { findBrowser } from './scripts/prepare.mjs'

const port = 5199
/** Names a server that runs already, for instance that of `npm start`: quicker while writing a test. */
const running = process.env.TEST_URL

export default defineConfig({
  projects: [
    // the processor draws the pages, so they are not as sharp as on a phone
    { name: 'flows', testDir: 'tests/flows', use: { deviceScaleFactor: 1 } },
    // `npm run pictures` draws those of the README anew
    { name: 'pictures', testDir: 'tests/pictures' },
  ],
  outputDir: 'test-results/flows',
  // a busy machine takes its time; only what fails waits this long
  timeout: 90_000,
  expect: { timeout: 15_000 },
  // a second try is told as flaky, not as passed at once
  retries: process.env.CI ? 1 : 0,
  fullyParallel: true,
  // each has a processor of its own, see tests/support/app.ts
  workers: '90%',
  forbidOnly: !!process.env.CI,
  reporter: [['line'], ['json', { outputFile: 'test-results/flows.json' }]],
  use: {
    ...devices['Pixel 7'],
    viewport: { width: 390, height: 844 },
    baseURL: running ?? `http://localhost:${port}`,
    locale: 'zh-CN',
    timezoneId: 'Asia/Shanghai',
    // pages change at once instead of sliding
    contextOptions: { reducedMotion: 'reduce' },
    // starting a page costs more than many a test: it is emptied for the next one
    reuseContext: true,
    screenshot: 'only-on-failure',
    launchOptions: { executablePath: findBrowser() },
  },
  // the built app, with the sample gateway beside it
  webServer: running ? undefined : { command: 'npx vite preview', env: { PORT: String(port) }, port },
})
