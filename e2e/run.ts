// Runs the journeys side by side: all of them, or those whose file or name holds the given words.
import { mkdirSync, readdirSync } from 'node:fs'
import { availableParallelism } from 'node:os'
import { join } from 'node:path'
import { setTimeout } from 'node:timers/promises'
import type { Browser } from 'playwright-core'
import { journeys, type Journey } from './journey'
import { IS_DEV, launch, openPhone, type Phone } from './phone'

const FOLDER = join(__dirname, 'journeys')
const FAILURES = '.cache/failures'
const LIMIT_MS = 60_000

/** The component kit has a page only in an app for development. */
const canRun = (file: string) => IS_DEV || file !== 'kit.ts'

/**
 * Importing a file fills the shared `journeys` as a side effect, so the list is emptied before
 * each one and copied after it. Modules are cached: a second call in the same process would find
 * nothing.
 */
async function collect(words: string) {
  const found: Journey[] = []
  for (const file of readdirSync(FOLDER).filter(canRun)) {
    journeys.length = 0
    await import(join(FOLDER, file))
    const place = file.replace(/\.ts$/, '')
    found.push(...journeys.map((journey) => ({ ...journey, name: `${place}: ${journey.name}` })))
  }
  // The words are joined by single spaces and must appear just so, capitals included, in "file:
  // name". Without words everything matches.
  return found.filter(({ name }) => name.includes(words))
}

async function limit(milliseconds: number) {
  // Without a ref the timer doesn't keep the process alive once the journeys are through.
  await setTimeout(milliseconds, undefined, { ref: false })
  throw new Error(`Not there after ${milliseconds / 1000} s`)
}

async function travelWith(phone: Phone, { travel }: Journey) {
  // The race doesn't stop a journey that is too slow; closing its phone does.
  await Promise.race([travel(phone), limit(LIMIT_MS)])
  if (phone.unexpectedErrors().length) throw new Error('The console told of errors:')
}

/** The error with the lines of the journey that led to it, and what helps to understand it. */
async function describe(error: unknown, phone: Phone, name: string) {
  // "web-shell: offline, the shell" becomes "web-shell-offline-the-shell".
  const file = join(FAILURES, name.replace(/\W+/g, '-'))
  mkdirSync(FAILURES, { recursive: true })
  // A page that is already gone must not hide the error being described, so failures here are
  // swallowed.
  await phone.page.screenshot({ path: `${file}.png` }).catch(() => {})
  await phone.context.tracing.stop({ path: `${file}.zip` }).catch(() => {})
  const { message, stack = '' } = error as Error
  const places = stack.split('\n').filter((line) => line.includes(FOLDER))
  return [message, ...phone.unexpectedErrors(), ...places, `${file}.png`, `npx playwright-core show-trace ${file}.zip`]
}

/** Answers whether the journey reached its end. */
async function run(browser: Browser, journey: Journey) {
  const started = Date.now()
  // Stands before the try: if no phone opens, the error goes to the lane, which counts it as a
  // failure.
  const phone = await openPhone(browser, { service: journey.service })
  await phone.context.tracing.start({ screenshots: true, snapshots: true })
  try {
    await travelWith(phone, journey)
    console.log(`✓ ${journey.name} (${((Date.now() - started) / 1000).toFixed(1)} s)`)
    return true
  } catch (error) {
    console.log([`✗ ${journey.name}`, ...(await describe(error, phone, journey.name))].join('\n  '))
    return false
  } finally {
    // Runs after `describe`, which still needs the open page and its trace.
    await phone.close()
  }
}

async function main() {
  const waiting = await collect(process.argv.slice(2).join(' '))
  const results: boolean[] = []
  async function lane() {
    const browser = await launch()
    // All lanes take from the same list. Taking is synchronous, so no journey runs twice.
    for (let next = waiting.shift(); next; next = waiting.shift()) {
      const { name } = next
      // The catch answers undefined, which the comparison below counts as failed, and the lane
      // goes on.
      const outcome = run(browser, next).catch((error: Error) => console.log(`✗ ${name}\n  ${error.stack}`))
      results.push((await outcome) === true)
    }
    await browser.close()
  }
  // With 8 processors and 3 journeys there are 3 lanes, with 10 journeys 4.
  const lanes = Math.min(waiting.length, Math.ceil(availableParallelism() / 2))
  await Promise.all(Array.from({ length: lanes }, lane))

  const passed = results.filter(Boolean).length
  const outcome = { passed, failed: results.length - passed }
  // Present only when another Node process started this one with a channel for messages.
  if (process.send) process.send(outcome)
  else console.log(`${outcome.passed} passed, ${outcome.failed} failed`)
  process.exitCode = outcome.failed ? 1 : 0
}

main()
