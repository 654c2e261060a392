// All checks: types, rules, unit tests, and what people do, in a real browser.
import { mkdtempSync, readFileSync, rmSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { startJourneys } from './app.mjs'
import { check, lint, types } from './checks.mjs'
import { chromium, ended, install } from './tools.mjs'

/** Runs tests that write their report to the file they are given. Without a report, that is one failure. */
async function results(run, count) {
  const folder = mkdtempSync(join(tmpdir(), 'brovanta-'))
  const file = join(folder, 'report.json')
  try {
    await run(file)
    return count(JSON.parse(readFileSync(file, 'utf8')))
  } catch (error) {
    console.log(error.message)
    return { passed: 0, failed: 1 }
  } finally {
    rmSync(folder, { recursive: true })
  }
}

const unitTests = () =>
  results(
    (file) => check({ 'unit tests': ['jest', '--silent', '--json', '--outputFile', file] }),
    // A file that can't run is one failure.
    (report) => ({ passed: report.numPassedTests, failed: report.numFailedTests + report.numRuntimeErrorTestSuites }),
  )

const journeys = () =>
  results(
    async (file) => ended(await startJourneys(['--reporter=list,json'], { PLAYWRIGHT_JSON_OUTPUT_FILE: file })),
    // Flaky ones passed at their second try; the list names them.
    ({ stats, errors }) => ({ passed: stats.expected + stats.flaky, failed: stats.unexpected + errors.length }),
  )

// Whatever is missing is installed first, or told.
await install()
await chromium()

// Other copies may run on the same machine. Unit tests and journeys take half of the processors each.
const failedChecks = await check({ ...types, ...lint })
const [unit, people] = await Promise.all([unitTests(), journeys()])

const failed = failedChecks + unit.failed + people.failed
console.log(`${unit.passed + people.passed} passed, ${failed} failed`)
process.exit(failed ? 1 : 0)
