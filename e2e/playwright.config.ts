import { availableParallelism, totalmem } from 'node:os'
import { defineConfig } from '@playwright/test'

export default defineConfig({
  testDir: 'journeys',
  testMatch: '*.ts',
  fullyParallel: true,
  workers: Math.max(1, Math.floor(Math.min(availableParallelism() / 2, totalmem() / 2 ** 32))),
  timeout: 180_000,
  expect: { timeout: 30_000 },
  retries: 1,
  reporter: 'list',
  use: {
    launchOptions: { executablePath: process.env.CHROMIUM, chromiumSandbox: process.getuid?.() !== 0 },
    screenshot: 'only-on-failure',
    trace: 'retain-on-failure',
  },
})
