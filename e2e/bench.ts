// Measures what makes the app feel fast, each figure beside a yardstick that was taken in the same run. A time is that
// for which the page itself has the processor: neither other programs nor waiting for the service count.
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
const STARTS = 15
const SCROLLS = 3
/** A list that stands still for so many has come to its end. */
const RESTING_FRAMES = 60
const TAB_CHANGES = 9
const TICKS = 11
const LEAVE_TAPS = 8
const WEEKS = 7
const PAGES = 15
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
const inMs = (values: number[]) => `${median(values).toFixed(0)} ms`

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

async function measureStart(browser: Browser) {
  const blank: number[] = []
  const ours: number[] = []
  for (let round = 0; round < STARTS; round += 1) {
    blank.push(await start(browser, BLANK, () => Boolean(document.body?.textContent?.includes('Ready'))))
    ours.push(await start(browser, APP, () => Boolean(document.querySelector('input'))))
  }
  const times = median(ours) / median(blank)
  console.log(`Start to the sign-in screen: ${inMs(ours)}`)
  console.log(`  a blank app: ${inMs(blank)}; ${times.toFixed(2)} times as long, at most 1.5 wanted`)
}

/** Scrolls the list in sight from its start to its end; answers the time of the frame that took longest. */
async function scrollThrough(page: Page, step = 100) {
  const list = await page.evaluateHandle(() => {
    const isList = (element: Element) =>
      element.scrollHeight > element.clientHeight && getComputedStyle(element).overflowY === 'auto'
    const list = [...document.querySelectorAll('div')].findLast(isList)
    if (!list) throw new Error('Nothing to scroll')
    list.scrollTop = 0
    return list
  })
  await page.waitForTimeout(500)
  const meter = await startMeter(page)
  let longest = 0
  let resting: number[] = []
  let last = await meter.read()
  while (resting.length < RESTING_FRAMES) {
    const hasMoved = await list.evaluate(async (element, step) => {
      const before = element.scrollTop
      element.scrollTop += step
      await new Promise(requestAnimationFrame)
      return element.scrollTop !== before
    }, step)
    const now = await meter.read()
    longest = Math.max(longest, now - last)
    resting = hasMoved ? [] : [...resting, now - last]
    last = now
  }
  await meter.end()
  // Where nothing moves, all that a frame takes is the measuring.
  return longest - median(resting)
}

/** The longest frame of several ways through the list, which is loaded to its end before. */
async function longestFrames(page: Page) {
  await scrollThrough(page, 400)
  const longest: number[] = []
  for (let pass = 0; pass < SCROLLS; pass += 1) longest.push(await scrollThrough(page))
  return longest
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

async function measureScrolling(browser: Browser) {
  const blank = await openPhoneOf(browser, { app: BLANK })
  await blank.open('/#list')
  await blank.sees('Row 1')
  const plain = await longestFrames(blank.page)
  await blank.close()

  const phone = await openBookings(browser, { crowd: { bookings: 1000, talents: 20 } })
  const bookings = await longestFrames(phone.page)
  await phone.close()

  console.log(`Longest frame while scrolling 1,000 bookings: ${inMs(bookings)}, at most 50 wanted`)
  console.log(`  1,000 plain texts in a blank app: ${inMs(plain)}`)
}

async function measureConversation(browser: Browser) {
  const phone = await openBookings(browser, { crowd: { messages: 1000 } })
  const { page } = phone
  await phone.row(7).click()
  await phone.press('Proposals')
  await page.getByText('Anna Berg').first().click()
  await phone.openTab('Chat')
  await phone.sees('Do you know the ward already?')
  await page.mouse.move(195, 500)
  const oldest = page.getByText('Message 1', { exact: true })
  while (!(await oldest.count())) await page.mouse.wheel(0, -5000)
  const messages = await longestFrames(phone.page)
  await phone.close()
  console.log(`Longest frame while scrolling a chat of 1,000 messages: ${inMs(messages)}, at most 50 wanted`)
}

async function measureTimesheets(browser: Browser) {
  const phone = await openPhoneOf(browser, { crowd: { sheets: 500 } })
  await phone.signIn('talent@brovanta.test')
  await phone.page.getByRole('tab', { name: 'Time Tracker' }).tap()
  await phone.page.getByText('See all entries').tap()
  await phone.sees('Rejected')
  const entries = await longestFrames(phone.page)
  await phone.close()
  console.log(`Longest frame while scrolling 500 time sheets: ${inMs(entries)}, at most 50 wanted`)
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

async function measureBoard(browser: Browser) {
  const phone = await openPhoneOf(browser, { crowd: { talents: 200, fullWeeks: 2 } })
  const { page } = phone
  await phone.signIn('customer@brovanta.test')
  await page.getByRole('tab', { name: 'Scheduling' }).tap()
  const [next, previous] = ['Next', 'Previous'].map((name) => page.getByRole('button', { name, exact: true }))
  if (!next || !previous) return
  const shift = page.getByRole('button', { name: /08:00 - 16:00/ }).first()
  await shift.waitFor()
  await turn(next)
  await turn(previous)
  const rows = await longestFrames(phone.page)
  const turns: number[] = []
  for (let round = 0; round < TAB_CHANGES; round += 1) turns.push(await turn(round % 2 ? previous : next))
  await phone.close()
  console.log(`Longest frame while scrolling a board of 200 talents: ${inMs(rows)}, at most 50 wanted`)
  console.log(`  another week of it shows: ${inMs(turns)}, at most 300 wanted`)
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

async function measureOpening(browser: Browser) {
  const { page, service, close } = await openBookings(browser, {})
  await service.fault({ path: '/api/bookings/*', times: 0, delay_ms: ANSWER_MS })
  const times: number[] = []
  for (let place = 0; place < 5; place += 1) {
    const pressed = performance.now()
    times.push(await press(rows(page).nth(place), '[role=dialog]', 'Booking ID'))
    if (performance.now() - pressed > ANSWER_MS) throw new Error('A pressed booking waits for the service')
    await page.keyboard.press('Escape')
    await page.locator('[role=dialog]').waitFor({ state: 'detached' })
  }
  await close()
  console.log(`A pressed booking shows what is known of it: ${inMs(times)}`)
}

async function measureTicking(browser: Browser) {
  const phone = await openBookings(browser, {})
  const { page, close } = phone
  await page.getByRole('button', { name: /, ID: 7$/ }).click()
  await phone.press('Proposals')
  await page.getByRole('button', { name: /Anna Berg/ }).click()
  const timeslot = page.getByRole('checkbox').first()
  await timeslot.waitFor()
  const times: number[] = []
  for (let round = 0; round < TICKS; round += 1) {
    times.push(await press(timeslot, '[dir=auto]', round % 2 ? '4800.00 Kr' : '3200.00 Kr'))
  }
  await close()
  console.log(`A ticked timeslot changes hours and total: ${inMs(times)}, at most 33 wanted`)
}

/** From a tick, or from a letter in a search field, until the frame that shows it. */
const tick = (checkbox: Locator) =>
  timeOn(checkbox, (element) =>
    element.evaluate(async (element) => {
      const before = element.ariaChecked
      element.click()
      do await new Promise(requestAnimationFrame)
      while (element.ariaChecked === before)
    }),
  )

async function type(field: Locator, letter: string) {
  await field.focus()
  return timeOn(field, (element) =>
    element.evaluate(async (_, letter) => {
      document.execCommand('insertText', false, letter)
      // The first frame draws it, the second comes once that is done.
      for (let frame = 0; frame < 2; frame += 1) await new Promise(requestAnimationFrame)
    }, letter),
  )
}

async function measurePool(browser: Browser) {
  const phone = await openBookings(browser, { crowd: { talents: 300 } })
  const { page, close } = phone
  await phone.press('Add')
  await phone.press('Normal booking')
  await page.getByRole('radio', { name: 'Nurse' }).click()
  await phone.press('Next')
  await phone.press('Choose from Talents')
  const sheet = page.getByRole('dialog')
  const talent = sheet.getByRole('checkbox', { name: 'Talent 0001' })
  await talent.waitFor()
  const ticks: number[] = []
  for (let round = 0; round < TICKS; round += 1) ticks.push(await tick(talent))
  const letters: number[] = []
  for (const letter of 'Talent 00') letters.push(await type(sheet.getByLabel('Search'), letter))
  await close()
  console.log(`Among 300 talents a tick shows: ${inMs(ticks)}, a letter: ${inMs(letters)}; at most 100 wanted`)
}

async function measureNotifications(browser: Browser) {
  const phone = await openPhoneOf(browser, { crowd: { notifications: 1000 } })
  const { page } = phone
  await phone.signIn('talent@brovanta.test')
  await page.getByRole('tab', { name: / Notifications$/ }).tap()
  await phone.sees(/^Booking 11 /)
  const rows = await longestFrames(phone.page)
  const openTab = (name: string) =>
    press(page.getByRole('tab', { name: new RegExp(`^${name}`) }), '[role=tab][aria-selected=true]', `${name}`)
  // The first time it is loaded.
  await openTab('Requests')
  await phone.sees(/^ID: /)
  const changes: number[] = []
  for (let round = 0; round < TAB_CHANGES; round += 1) {
    changes.push(await openTab('Notifications'), await openTab('Requests'))
  }
  await phone.close()
  console.log(`Longest frame while scrolling 1,000 notifications: ${inMs(rows)}, at most 50 wanted`)
  console.log(`  between them and the requests: ${inMs(changes)}, at most 100 wanted`)
}

async function measureTalents(browser: Browser) {
  const phone = await openPhoneOf(browser, { crowd: { talents: 500 } })
  await phone.signIn('customer@brovanta.test')
  await phone.page.getByRole('tab', { name: 'More' }).tap()
  await phone.page.getByRole('button', { name: 'Talents' }).tap()
  await phone.sees('Talent 0001')
  const lists = await phone.service.log('GET /api/internal-pool')
  const talents = await longestFrames(phone.page)
  await phone.close()
  console.log(`Longest frame while scrolling 500 talents: ${inMs(talents)}, at most 50 wanted`)
  console.log(`  opening the pool asked for ${lists.length} of its lists, 1 wanted`)
}

async function measureTabs(browser: Browser) {
  const { page, close } = await openBookings(browser, {})
  const openTab = (name: string, words: string) =>
    press(page.getByRole('tab', { name, exact: true }), '[role=button]', words)
  await openTab('More', 'Logout')
  const bookings: number[] = []
  const more: number[] = []
  for (let round = 0; round < TAB_CHANGES; round += 1) {
    bookings.push(await openTab('Bookings', 'Nurse'))
    more.push(await openTab('More', 'Logout'))
  }
  await close()
  console.log(`A pressed tab shows its screen: My Bookings ${inMs(bookings)}, More ${inMs(more)}; at most 100 wanted`)
}

async function measureSchedule(browser: Browser) {
  const { page, signIn, close } = await openPhoneOf(browser, { crowd: { shifts: 40 } })
  await signIn('talent@brovanta.test')
  await page.getByRole('tab', { name: 'Schedule' }).tap()
  const titleOf = async () => (await page.getByText(/^[A-Z][a-z]{2} \d+ - /).textContent()) ?? ''
  const [next, previous] = ['Next', 'Previous'].map((name) => page.getByRole('button', { name, exact: true }))
  const thisWeek = await titleOf()
  await next?.tap()
  await page
    .getByRole('button', { name: /^Nurse, / })
    .nth(39)
    .waitFor()
  const nextWeek = await titleOf()
  const times: number[] = []
  for (let round = 0; next && previous && round < WEEKS; round += 1) {
    await press(previous, '[dir=auto]', thisWeek)
    times.push(await press(next, '[dir=auto]', nextWeek))
  }
  await close()
  console.log(`Turning to a week of 40 shifts shows: ${inMs(times)}, at most 100 wanted`)
}

async function measureLeave(browser: Browser) {
  const phone = await openPhoneOf(browser, { crowd: { talents: 200, leaves: 10 } })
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
  const times = { kind: [] as number[], talent: [] as number[], month: [] as number[] }
  for (let round = 0; round < LEAVE_TAPS; round += 1) {
    // Every second tap takes the one before back.
    const isOn = round % 2 === 0
    const talent = page.getByRole('checkbox').first()
    const name = (await talent.textContent()) ?? ''
    times.talent.push(await press(talent, `[role=checkbox][aria-checked=${isOn}]`, name))
    for (const kind of ['Sick', 'Both']) {
      times.kind.push(await press(page.getByRole('tab', { name: kind }), '[role=tab][aria-selected=true]', kind))
    }
    times.month.push(await press(months.nth(1), `[role=button][aria-expanded=${isOn}]`, 'February'))
  }
  await close()
  const { kind, talent, month } = times
  console.log('With 10,000 days of leave a tap answers, at most 100 wanted:')
  console.log(`  on a kind ${inMs(kind)}, a talent ${inMs(talent)}, a month ${inMs(month)}`)
}

/** Milliseconds that the service takes for each of several pages of bookings. */
async function askForPages(department: number, options?: ServiceOptions) {
  const { address, signIn, close } = await startService(options)
  const { token } = await signIn('customer@brovanta.test')
  const page = `${address}/api/active-bookings?filter[department_id]=${department}&sort=-created_at&page=2`
  const times: number[] = []
  for (let round = 0; round < PAGES; round += 1) {
    const asked = performance.now()
    const answer = await fetch(page, { headers: { Authorization: `Bearer ${token}` } })
    await answer.json()
    times.push(performance.now() - asked)
  }
  await close()
  return times
}

async function measureService() {
  const few = await askForPages(2)
  const many = await askForPages(1, { crowd: { bookings: 5000, talents: 500 } })
  const times = median(many) / median(few)
  console.log(`A page from among 5,000 bookings, of the service: ${inMs(many)}`)
  console.log(`  from among 45: ${inMs(few)}; ${times.toFixed(1)} times as long, at most 10 wanted`)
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

const MEASURES: Record<string, (browser: Browser) => unknown> = {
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
  for (const [name, measure] of Object.entries(MEASURES)) {
    if (!names.length || names.includes(name)) await measure(browser)
  }
  await browser.close()
}

main(process.argv.slice(2))
