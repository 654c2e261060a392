import { availableParallelism, totalmem } from 'node:os'
import { defineConfig } from '@playwright/test'

/** A journey at a time takes a processor and half a GB; the other half of the machine is left to other programs. */
const AT_ONCE = Math.floor(Math.min(availableParallelism() / 2, totalmem() / 2 ** 31))

export default defineConfig({
  testDir: 'journeys',
  testMatch: '*.ts',
  fullyParallel: true,
  workers: Math.max(AT_ONCE, 1),
  // On a busy machine everything takes its time. What never comes ends a journey after 30 seconds.
  timeout: 600_000,
  expect: { timeout: 30_000 },
  retries: 1,
  reporter: 'list',
  use: {
    launchOptions: { executablePath: process.env.CHROMIUM, chromiumSandbox: process.getuid?.() !== 0 },
    screenshot: 'only-on-failure',
    trace: 'retain-on-failure',
  },
})
