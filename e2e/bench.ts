// Measures what makes the app feel fast. Machines differ, and so does how busy they are: each time is judged by how many
// times that of a yardstick it is, which is measured in turns with it. A time is that for which the page itself has the
// processor: neither other programs nor waiting for the service count.
import { execFileSync } from 'node:child_process'
import { mkdirSync, readFileSync, writeFileSync } from 'node:fs'
import { join } from 'node:path'
import { gzipSync } from 'node:zlib'
import type { Browser, ElementHandle, Locator, Page } from '@playwright/test'
import type { ServiceOptions } from '../service/service'
import { launch, openPhone } from './phone'
import { startService } from './service'

const APP = process.env.APP ?? 'dist'
const BLANK = '.cache/blank'
/** Single figures differ: of several the middle one counts. */
const STARTS = 25
const SCROLLS = 5
/** Even, since every second press takes the one before back. */
const PRESSES = 30
const PAGES = 15
/** A list that stands still for so many has come to its end. */
const RESTING_FRAMES = 60
const SCROLLED_FRAMES = 250
const ANSWER_MS = 10_000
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

const openPhoneOf = (browser: Browser, service: ServiceOptions) => openPhone(browser, { service })

/** Counts the milliseconds that the page works from now on, as a cheap phone would need them. */
async function startMeter(page: Page) {
  const device = await page.context().newCDPSession(page)
  await device.send('Performance.enable', { timeDomain: 'threadTicks' })
  return {
    async read() {
      const { metrics } = await device.send('Performance.getMetrics')
      const seconds = metrics.find(({ name }) => name === 'TaskDuration')?.value ?? NaN
      return seconds * 1000 * SLOWDOWN
    },
    end: () => device.detach(),
  }
}

async function timeOf(page: Page, act: () => Promise<unknown>) {
  const meter = await startMeter(page)
  await act()
  const time = await meter.read()
  await meter.end()
  return time
}

/** The time of what is done with a control. Looking for it doesn't count. */
async function timeOn(control: Locator, act: (element: ElementHandle<HTMLElement>) => Promise<unknown>) {
  const element = (await control.elementHandle()) as ElementHandle<HTMLElement>
  return timeOf(control.page(), () => act(element))
}

const median = (values: number[]) => values.toSorted((a, b) => a - b)[Math.floor(values.length / 2)] ?? NaN

type Measure = () => Promise<number>
type Turn = { time: number; yardstick: number }

/** Measures both side by side, since what slows one down then slows the other, too. */
async function inTurns(rounds: number, measure: Measure, measureYardstick: Measure) {
  const turns: Turn[] = []
  for (let round = 0; round < rounds; round += 1) {
    turns.push({ yardstick: await measureYardstick(), time: await measure() })
  }
  return turns
}

const tell = (holds: boolean, text: string) => console.log(`${holds ? 'holds' : 'FAILS'}  ${text}`)

/** `atMost`: how many times the yardstick it may take. */
function judge(what: string, turns: Turn[], yardstick: string, atMost: number) {
  const times = median(turns.map((turn) => turn.time / turn.yardstick))
  const [time, other] = [turns.map((turn) => turn.time), turns.map((turn) => turn.yardstick)].map(median)
  const figures = `${time?.toFixed(0)} ms, ${times.toFixed(2)} times ${yardstick} (${other?.toFixed(0)} ms)`
  tell(times <= atMost, `${what}: ${figures}, at most ${atMost}`)
}

/** From asking for the page until it can be used. */
async function start(browser: Browser, app: string, isUsable: () => boolean) {
  const { page, close } = await openPhoneOf(browser, { app })
  const time = await timeOf(page, async () => {
    await page.goto('/', { waitUntil: 'commit' })
    await page.waitForFunction(isUsable)
  })
  await close()
  return time
}

async function measureStart({ browser }: Bench) {
  const turns = await inTurns(
    STARTS,
    () => start(browser, APP, () => Boolean(document.querySelector('input'))),
    () => start(browser, BLANK, () => Boolean(document.body?.textContent?.includes('Ready'))),
  )
  judge('Start to the sign-in screen', turns, 'a blank app', 1.1)
}

/** Scrolls the list in sight to its end, so that all of it is loaded, and back; answers the list. */
async function loadList(page: Page) {
  const list = await page.evaluateHandle(() => {
    const isList = (element: Element) =>
      element.scrollHeight > element.clientHeight && getComputedStyle(element).overflowY === 'auto'
    const list = [...document.querySelectorAll('div')].findLast(isList)
    if (!list) throw new Error('Nothing to scroll')
    return list
  })
  await list.evaluate(async (element, restingFrames) => {
    for (let resting = 0; resting < restingFrames; resting += 1) {
      const before = element.scrollTop
      element.scrollTop += 400
      await new Promise(requestAnimationFrame)
      if (element.scrollTop !== before) resting = 0
    }
  }, RESTING_FRAMES)
  return list
}

/** Scrolls through a list from its start; answers how long its longest frame takes. */
async function longestFrame(page: Page, list: ElementHandle<Element>) {
  await list.evaluate((element) => (element.scrollTop = 0))
  await page.waitForTimeout(500)
  const meter = await startMeter(page)
  const timesOf = async (frames: number, step: number) => {
    const times: number[] = []
    let last = await meter.read()
    for (let frame = 0; frame < frames; frame += 1) {
      await list.evaluate(async (element, step) => {
        element.scrollTop += step
        await new Promise(requestAnimationFrame)
      }, step)
      const now = await meter.read()
      times.push(now - last)
      last = now
    }
    return times
  }
  // Where nothing moves, all that a frame takes is the measuring.
  const resting = median(await timesOf(RESTING_FRAMES, 0))
  const times = await timesOf(SCROLLED_FRAMES, 100)
  await meter.end()
  return Math.max(...times) - resting
}

/** Judges the list in sight. */
async function judgeScrolling(what: string, page: Page, { plain }: Bench) {
  const list = await loadList(page)
  const turns = await inTurns(SCROLLS, () => longestFrame(page, list), plain.scroll)
  judge(`Longest frame while scrolling ${what}`, turns, 'that of 1,000 plain texts', 1.25)
}

/** The yardsticks in a blank app: to scroll through 1,000 plain texts, and to press what changes 100 of them. */
async function openPlainTexts(browser: Browser) {
  const phones = { list: await openPhoneOf(browser, { app: BLANK }), texts: await openPhoneOf(browser, { app: BLANK }) }
  await phones.list.open('/#list')
  await phones.list.sees('Row 1')
  const list = await loadList(phones.list.page)
  await phones.texts.open('/#texts')
  const button = phones.texts.page.getByRole('button')
  let turn = 0
  return {
    scroll: () => longestFrame(phones.list.page, list),
    press: () => press(button, '[dir=auto]', `Row 100, turn ${(turn += 1)}`),
    async close() {
      await phones.list.close()
      await phones.texts.close()
    },
  }
}

const rows = (page: Page) => page.getByRole('button', { name: /, ID: \d+$/ })

async function openBookings(browser: Browser, service: ServiceOptions) {
  const phone = await openPhoneOf(browser, service)
  await phone.signIn('customer@brovanta.test')
  // A mouse would go on pointing at the rows that move beneath it.
  await phone.page.getByRole('tab', { name: 'Bookings' }).tap()
  await rows(phone.page).first().waitFor()
  return phone
}

async function measureScrolling(bench: Bench) {
  const phone = await openBookings(bench.browser, { crowd: { bookings: 1000, talents: 20 } })
  await judgeScrolling('1,000 bookings', phone.page, bench)
  await phone.close()
}

async function measureConversation(bench: Bench) {
  const phone = await openBookings(bench.browser, { crowd: { messages: 1000 } })
  const { page } = phone
  await phone.row(7).click()
  await phone.press('Proposals')
  await page.getByText('Anna Berg').first().click()
  await phone.openTab('Chat')
  await phone.sees('Do you know the ward already?')
  await page.mouse.move(195, 500)
  const oldest = page.getByText('Message 1', { exact: true })
  while (!(await oldest.count())) await page.mouse.wheel(0, -5000)
  await judgeScrolling('a chat of 1,000 messages', page, bench)
  await phone.close()
}

async function measureTimesheets(bench: Bench) {
  const phone = await openPhoneOf(bench.browser, { crowd: { sheets: 500 } })
  await phone.signIn('talent@brovanta.test')
  await phone.page.getByRole('tab', { name: 'Time Tracker' }).tap()
  await phone.page.getByText('See all entries').tap()
  await phone.sees('Rejected')
  await judgeScrolling('500 time sheets', phone.page, bench)
  await phone.close()
}

/** From pressing a control until the frame in which the board's first shift is another one. */
const turn = (control: Locator) =>
  timeOn(control, (element) =>
    element.evaluate(async (element) => {
      const firstShift = () => document.querySelector('[role=button][aria-label*="08:00 - 16:00"]')?.ariaLabel
      const before = firstShift()
      element.click()
      do await new Promise(requestAnimationFrame)
      while (!firstShift() || firstShift() === before)
    }),
  )

async function measureBoard(bench: Bench) {
  const phone = await openPhoneOf(bench.browser, { crowd: { talents: 200, fullWeeks: 2 } })
  const { page } = phone
  await phone.signIn('customer@brovanta.test')
  await page.getByRole('tab', { name: 'Scheduling' }).tap()
  const weeks = ['Next', 'Previous'].map((name) => page.getByRole('button', { name, exact: true }))
  const shift = page.getByRole('button', { name: /08:00 - 16:00/ }).first()
  await shift.waitFor()
  // The first time they are loaded.
  for (const week of weeks) await turn(week)
  await judgeScrolling('a board of 200 talents', page, bench)
  await judgePresses(
    'Another week of that board',
    weeks.map((week) => () => turn(week)),
    bench,
    5,
  )
  await phone.close()
}

/** From pressing a control until the frame that shows these words in one of those elements. */
const press = (control: Locator, elements: string, words: string) =>
  timeOn(control, (element) =>
    element.evaluate(
      async (element, [elements = '', words = '']) => {
        const isShown = (found: Element) => found.checkVisibility() && found.textContent?.includes(words)
        element.click()
        do await new Promise(requestAnimationFrame)
        while (![...document.querySelectorAll(elements)].some(isShown))
      },
      [elements, words],
    ),
  )

/** Judges what is pressed one after the other, again and again. */
async function judgePresses(what: string, presses: Measure[], { plain }: Bench, atMost: number) {
  let count = 0
  const next = () => presses[count++ % presses.length]?.() ?? Promise.reject(new Error('Nothing to press'))
  judge(what, await inTurns(PRESSES, next, plain.press), 'changing 100 plain texts', atMost)
}

async function measureOpening(bench: Bench) {
  const { page, service, close } = await openBookings(bench.browser, {})
  await service.fault({ path: '/api/bookings/*', times: 0, delay_ms: ANSWER_MS })
  const open = async (place: number) => {
    const pressed = performance.now()
    const time = await press(rows(page).nth(place), '[role=dialog]', 'Booking ID')
    if (performance.now() - pressed > ANSWER_MS) throw new Error('A pressed booking waits for the service')
    await page.keyboard.press('Escape')
    await page.locator('[role=dialog]').waitFor({ state: 'detached' })
    return time
  }
  const bookings = [0, 1, 2, 3, 4].map((place) => () => open(place))
  await judgePresses('A pressed booking shows what is known of it', bookings, bench, 4)
  await close()
}

async function measureTicking(bench: Bench) {
  const phone = await openBookings(bench.browser, {})
  const { page, close } = phone
  await page.getByRole('button', { name: /, ID: 7$/ }).click()
  await phone.press('Proposals')
  await page.getByRole('button', { name: /Anna Berg/ }).click()
  const timeslot = page.getByRole('checkbox').first()
  await timeslot.waitFor()
  const totals = ['3200.00 Kr', '4800.00 Kr'].map((total) => () => press(timeslot, '[dir=auto]', total))
  await judgePresses('A ticked timeslot changes hours and total', totals, bench, 1.5)
  await close()
}

/** From a tick, or from typing in a search field, until the frame that shows it. */
const tick = (checkbox: Locator) =>
  timeOn(checkbox, (element) =>
    element.evaluate(async (element) => {
      const before = element.ariaChecked
      element.click()
      do await new Promise(requestAnimationFrame)
      while (element.ariaChecked === before)
    }),
  )

/** Types that in place of what the field holds. */
async function type(field: Locator, text: string) {
  await field.focus()
  return timeOn(field, (element) =>
    element.evaluate(async (element, text) => {
      ;(element as HTMLInputElement).select()
      document.execCommand('insertText', false, text)
      // The first frame draws it, the second comes once that is done.
      for (let frame = 0; frame < 2; frame += 1) await new Promise(requestAnimationFrame)
    }, text),
  )
}

async function measurePool(bench: Bench) {
  const phone = await openBookings(bench.browser, { crowd: { talents: 300 } })
  const { page, close } = phone
  await phone.press('Add')
  await phone.press('Normal booking')
  await page.getByRole('radio', { name: 'Nurse' }).click()
  await phone.press('Next')
  await phone.press('Choose from Talents')
  const sheet = page.getByRole('dialog')
  const talent = sheet.getByRole('checkbox', { name: 'Talent 0001' })
  await talent.waitFor()
  await judgePresses('A tick among 300 talents', [() => tick(talent)], bench, 3)
  const searches = ['Talent 00', 'Talent 01'].map((text) => () => type(sheet.getByLabel('Search'), text))
  await judgePresses('A search among them', searches, bench, 6)
  await close()
}

async function measureNotifications(bench: Bench) {
  const phone = await openPhoneOf(bench.browser, { crowd: { notifications: 1000 } })
  const { page } = phone
  await phone.signIn('talent@brovanta.test')
  await page.getByRole('tab', { name: / Notifications$/ }).tap()
  await phone.sees(/^Booking 11 /)
  await judgeScrolling('1,000 notifications', page, bench)
  const openTab = (name: string) =>
    press(page.getByRole('tab', { name: new RegExp(`^${name}`) }), '[role=tab][aria-selected=true]', name)
  // The first time it is loaded.
  await openTab('Requests')
  await phone.sees(/^ID: /)
  const tabs = ['Notifications', 'Requests'].map((name) => () => openTab(name))
  await judgePresses('From notifications to requests or back', tabs, bench, 5)
  await phone.close()
}

async function measureTalents(bench: Bench) {
  const phone = await openPhoneOf(bench.browser, { crowd: { talents: 500 } })
  await phone.signIn('customer@brovanta.test')
  await phone.page.getByRole('tab', { name: 'More' }).tap()
  await phone.page.getByRole('button', { name: 'Talents' }).tap()
  await phone.sees('Talent 0001')
  const lists = await phone.service.log('GET /api/internal-pool')
  tell(lists.length <= 1, `Opening the pool asks for ${lists.length} of its lists, at most 1`)
  await judgeScrolling('500 talents', phone.page, bench)
  await phone.close()
}

async function measureTabs({ browser }: Bench) {
  const { page, close } = await openBookings(browser, {})
  const openTab = (name: string, words: string) =>
    press(page.getByRole('tab', { name, exact: true }), '[role=button]', words)
  const more = () => openTab('More', 'Logout')
  // The first time it is loaded.
  await more()
  const turns = await inTurns(PRESSES, () => openTab('Bookings', 'Nurse'), more)
  await close()
  judge('The tab "My Bookings" shows its screen', turns, 'the tab "More"', 2.5)
}

async function measureSchedule(bench: Bench) {
  const { page, signIn, close } = await openPhoneOf(bench.browser, { crowd: { shifts: 40 } })
  await signIn('talent@brovanta.test')
  await page.getByRole('tab', { name: 'Schedule' }).tap()
  const titleOf = async () => (await page.getByText(/^[A-Z][a-z]{2} \d+ - /).textContent()) ?? ''
  const [next, previous] = ['Next', 'Previous'].map((name) => page.getByRole('button', { name, exact: true }))
  if (!next || !previous) return
  const thisWeek = await titleOf()
  await next.tap()
  await page
    .getByRole('button', { name: /^Nurse, / })
    .nth(39)
    .waitFor()
  const nextWeek = await titleOf()
  const turnToFullWeek = async () => {
    await press(previous, '[dir=auto]', thisWeek)
    return press(next, '[dir=auto]', nextWeek)
  }
  await judgePresses('A week of 40 shifts shows', [turnToFullWeek], bench, 1.5)
  await close()
}

async function measureLeave(bench: Bench) {
  const phone = await openPhoneOf(bench.browser, { crowd: { talents: 200, leaves: 10 } })
  const { page, close } = phone
  await phone.signIn('customer@brovanta.test')
  await phone.openTab('More')
  await phone.press('Timesheets')
  await page
    .getByRole('button', { name: /^Options, / })
    .first()
    .click()
  await page.getByRole('menuitem').click()
  const months = page.getByRole('button', { name: /Sick \d+ Vacation \d+$/ })
  await months.first().waitFor()
  const talent = page.getByRole('checkbox').first()
  const name = (await talent.textContent()) ?? ''
  // Every second tap takes the one before back.
  const talents = [true, false].map((isOn) => () => press(talent, `[role=checkbox][aria-checked=${isOn}]`, name))
  const kinds = ['Sick', 'Both'].map(
    (kind) => () => press(page.getByRole('tab', { name: kind }), '[role=tab][aria-selected=true]', kind),
  )
  const folds = [true, false].map(
    (isOn) => () => press(months.nth(1), `[role=button][aria-expanded=${isOn}]`, 'February'),
  )
  await judgePresses('Among 10,000 days of leave a tap on a talent', talents, bench, 2)
  await judgePresses('The same on a kind', kinds, bench, 4)
  await judgePresses('The same on a month', folds, bench, 4)
  await close()
}

/** Asks a service for pages of bookings, and answers the milliseconds that each takes. */
async function openService(department: number, options?: ServiceOptions) {
  const { address, signIn, close } = await startService(options)
  const { token } = await signIn('customer@brovanta.test')
  const page = `${address}/api/active-bookings?filter[department_id]=${department}&sort=-created_at&page=2`
  return {
    async askForPage() {
      const asked = performance.now()
      const answer = await fetch(page, { headers: { Authorization: `Bearer ${token}` } })
      await answer.json()
      return performance.now() - asked
    },
    close,
  }
}

async function measureService() {
  const few = await openService(2)
  const many = await openService(1, { crowd: { bookings: 5000, talents: 500 } })
  const turns = await inTurns(PAGES, many.askForPage, few.askForPage)
  await few.close()
  await many.close()
  judge('The service answers with a page from among 5,000 bookings', turns, 'one from among 45', 10)
}

/** What the page loads before anything shows, as sent over the network. */
function startBundle(app: string) {
  const page = readFileSync(join(app, 'index.html'), 'utf8')
  const files = [...page.matchAll(scripts)].map(([, path = '']) => readFileSync(join(app, path)))
  return gzipSync(Buffer.concat(files)).length / 1024
}

function measureSize() {
  const [size, blank] = [startBundle(APP), startBundle(BLANK)]
  const figures = `${size.toFixed(0)} KB, ${(size / blank).toFixed(2)} times that of a blank app (${blank.toFixed(0)} KB)`
  tell(size <= 1.4 * blank, `Start bundle, compressed: ${figures}, at most 1.4`)
}

type Bench = { browser: Browser; plain: Awaited<ReturnType<typeof openPlainTexts>> }

const MEASURES: Record<string, (bench: Bench) => unknown> = {
  start: measureStart,
  opening: measureOpening,
  tabs: measureTabs,
  ticking: measureTicking,
  pool: measurePool,
  bookings: measureScrolling,
  chat: measureConversation,
  timesheets: measureTimesheets,
  board: measureBoard,
  notifications: measureNotifications,
  talents: measureTalents,
  leave: measureLeave,
  schedule: measureSchedule,
  service: measureService,
  size: measureSize,
}

/** Takes the measures with the given names, or all. */
async function main(names: string[]) {
  buildBlankApp()
  const browser = await launch()
  const plain = await openPlainTexts(browser)
  for (const [name, measure] of Object.entries(MEASURES)) {
    if (!names.length || names.includes(name)) await measure({ browser, plain })
  }
  await plain.close()
  await browser.close()
}

main(process.argv.slice(2))
