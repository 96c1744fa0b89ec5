import { availableParallelism } from 'node:os';
import { defineConfig } from '@playwright/test';
import { findChromium } from './tools/chromium.ts';

const port = Number(process.env['E2E_PORT'] ?? 4390);

export default defineConfig({
  testDir: 'e2e',
  fullyParallel: true,
  // More than there are processors: most of the time a test waits for an animation. A percentage would count all of the
  // host's, though a container may use two of them; and all tests have one local platform between them.
  workers: Math.min(12, Math.ceil(1.25 * availableParallelism())),
  forbidOnly: !!process.env['CI'],
  // A second try leaves a trace, and the run names the test as flaky: it has found something.
  retries: process.env['CI'] ? 1 : 0,
  // Generous: a busy machine is slow, and a test that passes doesn't wait.
  timeout: 60_000,
  expect: { timeout: 20_000 },
  reporter: [['list']],
  use: {
    baseURL: `http://localhost:${port}`,
    viewport: { width: 390, height: 844 },
    deviceScaleFactor: 1,
    hasTouch: true,
    isMobile: true,
    locale: 'ru-RU',
    timezoneId: 'Europe/Moscow',
    screenshot: 'only-on-failure',
    trace: 'on-first-retry',
    launchOptions: {
      executablePath: findChromium(),
      args: [
        '--disable-background-networking',
        '--disable-component-update',
        '--disable-sync',
        '--disable-quic',
      ],
    },
  },
  webServer: {
    command: `node local-platform/main.ts --port ${port}`,
    port,
    reuseExistingServer: !process.env['CI'],
  },
});
