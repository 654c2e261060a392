// All checks: types, rules, unit tests, and what people do, in a real browser.
import { mkdtempSync, readFileSync, rmSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { localApp, startInBrowser } from './app.mjs'
import { check, lint, types } from './checks.mjs'
import { ended, install } from './tools.mjs'

const NOT_RUN = { passed: 0, failed: 1 }

/** How many unit tests passed and failed; a file that can't run is one failure. */
async function unitTests() {
  const folder = mkdtempSync(join(tmpdir(), 'brovanta-'))
  const report = join(folder, 'report.json')
  await check({ 'unit tests': ['jest', '--silent', '--json', '--outputFile', report] })
  try {
    const { numPassedTests, numFailedTests, numRuntimeErrorTestSuites } = JSON.parse(readFileSync(report, 'utf8'))
    return { passed: numPassedTests, failed: numFailedTests + numRuntimeErrorTestSuites }
  } catch {
    return NOT_RUN
  } finally {
    rmSync(folder, { recursive: true })
  }
}

async function journeys(...args) {
  let results = NOT_RUN
  try {
    const program = await startInBrowser('e2e/run.ts', args, { stdio: ['ignore', 'inherit', 'inherit', 'ipc'] })
    program.once('message', (message) => (results = message))
    await ended(program)
  } catch (error) {
    console.log(error.message)
  }
  return results
}

await install()
const [failedChecks, unit] = await Promise.all([
  check({ ...types, ...lint }),
  unitTests(),
  // Made meanwhile for the journeys, which report what went wrong with them.
  localApp().catch(() => {}),
  localApp(true).catch(() => {}),
])
const people = await Promise.all([journeys(), journeys('--dev', 'kit:')])

const sum = (outcome) => [unit, ...people].reduce((total, results) => total + results[outcome], 0)
const passed = sum('passed')
const failed = sum('failed') + failedChecks
console.log(`${passed} passed, ${failed} failed`)
process.exit(failed ? 1 : 0)
