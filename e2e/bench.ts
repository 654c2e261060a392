// Measures what makes the app feel fast, each figure beside a yardstick that was taken in the same run.
import { execFileSync } from 'node:child_process'
import { mkdirSync, readFileSync, writeFileSync } from 'node:fs'
import { join } from 'node:path'
import { gzipSync } from 'node:zlib'
import type { Browser, Page } from 'playwright-core'
import type { ServiceOptions } from '../service/service'
import { launch, openPhone } from './phone'

const APP = process.env.APP ?? 'dist'
const BLANK = '.cache/blank'
const ROUNDS = 9
/** A cheap phone is about four times as slow as the computer that measures. */
const SLOWDOWN = 4

const scripts = /<script src="([^"]+)"[^>]*><\/script>/g

/** An app of one screen with the same libraries for navigation and server data. */
function buildBlankApp() {
  mkdirSync(BLANK, { recursive: true })
  const target = ['--bundle-output', join(BLANK, 'blank.js'), '--assets-dest', BLANK]
  const source = ['--platform', 'web', '--dev', 'false', '--entry-file', 'e2e/blank.js']
  execFileSync('expo', ['export:embed', ...source, ...target], { stdio: 'ignore', env: { ...process.env, CI: '1' } })
  const page = readFileSync(join(APP, 'index.html'), 'utf8').replace(scripts, '')
  writeFileSync(join(BLANK, 'index.html'), page.replace('</body>', '<script src="/blank.js" defer></script></body>'))
}

async function openSlowPhone(browser: Browser, service: ServiceOptions) {
  const phone = await openPhone(browser, { service })
  const processor = await phone.context.newCDPSession(phone.page)
  await processor.send('Emulation.setCPUThrottlingRate', { rate: SLOWDOWN })
  return phone
}

/** Milliseconds from asking for the page until it can be used. */
async function start(browser: Browser, app: string, isUsable: (page: Page) => Promise<void>) {
  const phone = await openSlowPhone(browser, { app })
  await phone.page.goto('/', { waitUntil: 'commit' })
  await isUsable(phone.page)
  const time = await phone.page.evaluate(() => performance.now())
  await phone.close()
  return time
}

const median = (values: number[]) => values.toSorted((a, b) => a - b)[Math.floor(values.length / 2)] ?? NaN

async function measureStart(browser: Browser) {
  const blank: number[] = []
  const ours: number[] = []
  for (let round = 0; round < ROUNDS; round += 1) {
    blank.push(await start(browser, BLANK, (page) => page.getByText('Ready').waitFor()))
    ours.push(await start(browser, APP, (page) => page.getByRole('textbox').first().waitFor()))
  }
  const times = median(ours) / median(blank)
  console.log(`Start to the sign-in screen: ${median(ours).toFixed(0)} ms`)
  console.log(`  a blank app: ${median(blank).toFixed(0)} ms; ${times.toFixed(2)} times as long, at most 1.5 wanted`)
}

/** Scrolls the list in sight to its end; answers the longest time between two frames, in milliseconds. */
const scrollThrough = (page: Page) =>
  page.evaluate(async () => {
    const isList = (element: Element) =>
      element.scrollHeight > element.clientHeight && getComputedStyle(element).overflowY === 'auto'
    const list = [...document.querySelectorAll('div')].findLast(isList)
    if (!list) throw new Error('Nothing to scroll')
    let longest = 0
    let last = performance.now()
    for (let restingFrames = 0; restingFrames < 60;) {
      await new Promise(requestAnimationFrame)
      const now = performance.now()
      longest = Math.max(longest, now - last)
      last = now
      const before = list.scrollTop
      list.scrollTop += 100
      restingFrames = list.scrollTop === before ? restingFrames + 1 : 0
    }
    return longest
  })

async function measureScrolling(browser: Browser) {
  const blank = await openSlowPhone(browser, { app: BLANK })
  await blank.open('/#list')
  await blank.sees('Row 1')
  const plain = await scrollThrough(blank.page)
  await blank.close()

  const phone = await openSlowPhone(browser, { crowd: { bookings: 1000, talents: 20 } })
  await phone.signIn('customer@brovanta.test')
  await phone.page.getByRole('tab', { name: 'Bookings' }).click()
  await phone.sees('ID: 1')
  const bookings = await scrollThrough(phone.page)
  await phone.close()

  console.log(`Longest frame while scrolling 1,000 bookings: ${bookings.toFixed(0)} ms`)
  console.log(`  1,000 plain texts in a blank app: ${plain.toFixed(0)} ms`)
}

/** What the page loads before anything shows, as sent over the network. */
function startBundle(app: string) {
  const page = readFileSync(join(app, 'index.html'), 'utf8')
  const files = [...page.matchAll(scripts)].map(([, path = '']) => readFileSync(join(app, path)))
  return gzipSync(Buffer.concat(files)).length / 1024
}

function measureSize() {
  console.log(`Start bundle, compressed: ${startBundle(APP).toFixed(0)} KB`)
  console.log(`  a blank app: ${startBundle(BLANK).toFixed(0)} KB`)
}

async function main() {
  buildBlankApp()
  const browser = await launch()
  await measureStart(browser)
  await measureScrolling(browser)
  measureSize()
  await browser.close()
}

main()
