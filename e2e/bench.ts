// Measures what makes the app feel fast. Machines differ, and so does how busy they are: each time is judged by how many
// times that of a yardstick it is, which is measured in turns with it. For a screen that is its copy: a blank app draws,
// changes and scrolls the same views, texts and buttons, so the rest is what our code costs. A time is that for which the
// page itself has the processor: neither other programs nor waiting for the service count.
import { execFileSync } from 'node:child_process'
import { cpSync, readFileSync, writeFileSync } from 'node:fs'
import { join } from 'node:path'
import { gzipSync } from 'node:zlib'
import type { Browser, ElementHandle, Locator, Page } from '@playwright/test'
import type { ServiceOptions } from '../service/service'
import { launch, openPhone, type Phone } from './phone'
import { startService } from './service'

const APP = process.env.APP ?? 'dist'
const BLANK = '.cache/blank'
/** Single figures differ: of several the middle one counts. Five runs on a busy machine then differ by a tenth or two. */
const TURNS = 9
/** What was done last goes on for a while. */
const REST_MS = 200
/** A list that stands still for so many has come to its end. */
const RESTING_FRAMES = 60
/** What a press hasn't shown by then won't come. */
const PATIENT_FRAMES = 300
const SCROLLED_FRAMES = 50
/** How many times its copy good code may take to change a page, where nothing else is said. */
const AT_MOST = 2.5
/** A cheap phone is about four times as slow as the computer that measures. */
const SLOWDOWN = 4

const scripts = /<script src="([^"]+)"[^>]*><\/script>/g

/** An app that shows copies, with the same libraries and files. */
function buildBlankApp() {
  cpSync(APP, BLANK, { recursive: true })
  const target = ['--bundle-output', join(BLANK, 'blank.js'), '--assets-dest', BLANK]
  const source = ['--platform', 'web', '--dev', 'false', '--entry-file', 'e2e/blank.js']
  execFileSync('expo', ['export:embed', ...source, ...target], { stdio: 'ignore', env: { ...process.env, CI: '1' } })
  const page = readFileSync(join(APP, 'index.html'), 'utf8').replace(scripts, '')
  writeFileSync(join(BLANK, 'index.html'), page.replace('</body>', '<script src="/blank.js" defer></script></body>'))
}

let browser: Browser
const phones: Phone[] = []

/** Opens the app with a service of its own, until the measure ends. */
async function open(service?: ServiceOptions) {
  const phone = await openPhone(browser, { service })
  phones.push(phone)
  return phone
}

/** What stands on the page, as data; of that list the rows in sight. */
const copyOf = (page: Page, list?: ElementHandle<Element>) =>
  page.evaluate((list) => {
    const kindOf = (element: Element) => {
      if (element.matches('[dir], span')) return 'Text'
      return element.matches('button, [role][tabindex="0"]') ? 'Pressable' : 'View'
    }
    const copy = (node: Node): unknown => {
      if (node instanceof Text) return node.data
      if (!(node instanceof HTMLElement) || node.matches('img, input, textarea'))
        return { html: (node as Element).outerHTML }
      if (node === list) {
        const rows = node.querySelector('[style*="left: 0px; top:"]')?.parentElement?.children ?? []
        return { rows: [...rows].flatMap((row) => [...row.children].map(copy)) }
      }
      const style = Object.fromEntries([...node.style].map((name) => [name, node.style.getPropertyValue(name)]))
      return { kind: kindOf(node), classes: node.className || 'bare', style, parts: [...node.childNodes].map(copy) }
    }
    const rules = [...document.styleSheets].flatMap((sheet) => [...sheet.cssRules].map((rule) => rule.cssText))
    const look = [...rules, '.bare { display: block; position: static }'].join('\n')
    return { look, screen: [...document.querySelectorAll('#root > *')].map(copy) }
  }, list)

type Copy = Awaited<ReturnType<typeof copyOf>>

/** Opens the blank app, which shows the first of these copies. */
async function openCopies(copies: Copy[], path?: string) {
  const phone = await open({ app: BLANK })
  const content = { look: copies.at(-1)?.look, screens: copies.map(({ screen }) => screen) }
  await phone.context.addInitScript((content) => void Object.assign(globalThis, content), content)
  if (path) await phone.open(path)
  return phone
}

/** The milliseconds that the page works meanwhile, as a cheap phone would need them. */
async function timeOf(page: Page, act: () => Promise<unknown>) {
  const device = await page.context().newCDPSession(page)
  await device.send('Performance.enable', { timeDomain: 'threadTicks' })
  await act()
  const { metrics } = await device.send('Performance.getMetrics')
  await device.detach()
  return (metrics.find(({ name }) => name === 'TaskDuration')?.value ?? NaN) * 1000 * SLOWDOWN
}

const median = (values: number[]) => values.toSorted((a, b) => a - b)[Math.floor(values.length / 2)] ?? NaN

const tell = (holds: boolean, text: string) => console.log(`${holds ? 'holds' : 'FAILS'}  ${text}`)

type Measure = () => Promise<number>

/** Measures both side by side, since what slows one down then slows the other, too. */
async function judge(what: string, measure: Measure, yardstick: string, measureYardstick: Measure, atMost: number) {
  const turns: { time: number; other: number }[] = []
  for (let turn = 0; turn < TURNS; turn += 1) turns.push({ other: await measureYardstick(), time: await measure() })
  const times = median(turns.map(({ time, other }) => time / other))
  const [time, other] = [turns.map((turn) => turn.time), turns.map((turn) => turn.other)].map(median)
  const figures = `${time?.toFixed(0)} ms, ${times.toFixed(2)} times ${yardstick} (${other?.toFixed(0)} ms)`
  tell(times <= atMost, `${what}: ${figures}, at most ${atMost}`)
}

async function measureStart() {
  const { open: openApp, sees, page } = await open()
  await openApp()
  await sees('Login')
  const copy = await copyOf(page)
  const start = async (phone: Phone) => {
    const time = await timeOf(phone.page, async () => {
      await phone.open()
      await phone.page.locator('input').first().waitFor()
    })
    await phone.close()
    return time
  }
  const startCopy = async () => start(await openCopies([copy]))
  await judge('Start to the sign-in screen', async () => start(await open()), 'its copy', startCopy, 1.5)
}

/**
 * From a press until this is drawn: an element in that state ("[aria-checked=true]") with these words, or so named. What the
 * page does in so many milliseconds afterwards counts, too: it may draw the same again.
 */
const press =
  (control: Locator, words: string, { state = '', afterwards = 0 } = {}) =>
  async () => {
    const element = (await control.elementHandle()) as ElementHandle<HTMLElement>
    return timeOf(control.page(), () =>
      element.evaluate(
        async (element, [words, state, afterwards, patience]) => {
          const isShown = (found: Element) =>
            `${found.ariaLabel} ${found.textContent}`.includes(words) && found.checkVisibility()
          element.click()
          for (let frame = 0; ; frame += 1) {
            await new Promise(requestAnimationFrame)
            if ([...document.querySelectorAll(`:is([role], [dir])${state}`)].some(isShown)) break
            if (frame > patience) throw new Error(`A press doesn't show "${words}"`)
          }
          await new Promise(requestAnimationFrame)
          await new Promise((resolve) => setTimeout(resolve, afterwards))
        },
        [words, state, afterwards, PATIENT_FRAMES] as const,
      ),
    )
  }

/** Judges what changes a page, and can be taken back, by how long its copy takes for the same change. */
async function judgeChange(page: Page, what: string, act: Measure, takeBack: () => Promise<unknown>, atMost = AT_MOST) {
  const goBack = async () => {
    await takeBack()
    await page.waitForTimeout(REST_MS)
  }
  // The first time it is loaded.
  await act()
  await goBack()
  const before = await copyOf(page)
  await act()
  const copy = await openCopies([before, await copyOf(page)], '/')
  const show = (screen: number) =>
    copy.page.evaluate(async (screen) => {
      ;(globalThis as unknown as { show: (screen: number) => void }).show(screen)
      for (let frame = 0; frame < 2; frame += 1) await new Promise(requestAnimationFrame)
    }, screen)
  const measure = async () => {
    await goBack()
    return act()
  }
  const measureCopy = async () => {
    await show(0)
    return timeOf(copy.page, () => show(1))
  }
  await judge(what, measure, 'its copy', measureCopy, atMost)
  await goBack()
}

/** The list in sight. */
const listOf = (page: Page) =>
  page.evaluateHandle(() => {
    const isList = (element: Element) =>
      element.scrollHeight > element.clientHeight && getComputedStyle(element).overflowY === 'auto'
    const list = [...document.querySelectorAll('div')].findLast(isList)
    if (!list) throw new Error('Nothing to scroll')
    return list
  })

/** Scrolls a list from its start. */
async function scroll(page: Page, list: ElementHandle<Element>) {
  await list.evaluate((element) => (element.scrollTop = 0))
  await page.waitForTimeout(REST_MS)
  return timeOf(page, () =>
    list.evaluate(async (element, frames) => {
      for (let frame = 0; frame < frames; frame += 1) {
        element.scrollTop += 100
        await new Promise(requestAnimationFrame)
      }
    }, SCROLLED_FRAMES),
  )
}

/** Judges the list in sight. */
async function judgeScrolling(page: Page, what: string) {
  const list = await listOf(page)
  // To its end, so that all of it is loaded, and back to rows of the usual kind.
  await list.evaluate(async (element, restingFrames) => {
    for (let resting = 0; resting < restingFrames; resting += 1) {
      const before = element.scrollTop
      element.scrollTop += 400
      await new Promise(requestAnimationFrame)
      if (element.scrollTop !== before) resting = 0
    }
    element.scrollTop = 5000
  }, RESTING_FRAMES)
  await page.waitForTimeout(5 * REST_MS)
  const copy = await openCopies([await copyOf(page, list)], '/')
  await copy.page.waitForTimeout(5 * REST_MS)
  const copied = await listOf(copy.page)
  await judge(
    `Scrolling ${what}`,
    () => scroll(page, list),
    'its copy',
    () => scroll(copy.page, copied),
    1.5,
  )
}

const rows = (page: Page) => page.getByRole('button', { name: /, ID: \d+$/ })

async function openBookings(service?: ServiceOptions) {
  const phone = await open(service)
  await phone.signIn('customer@brovanta.test')
  // A mouse would go on pointing at the rows that move beneath it.
  await phone.page.getByRole('tab', { name: 'Bookings' }).tap()
  await rows(phone.page).first().waitFor()
  return phone
}

async function measureBookings() {
  const { page } = await openBookings({ crowd: { bookings: 1000, talents: 20 } })
  await judgeScrolling(page, '1,000 bookings')
}

async function measureConversation() {
  const phone = await openBookings({ crowd: { messages: 1000 } })
  const { page } = phone
  await phone.row(7).click()
  await phone.press('Proposals')
  await page.getByText('Anna Berg').first().click()
  await phone.openTab('Chat')
  await phone.sees('Do you know the ward already?')
  await page.mouse.move(195, 500)
  const oldest = page.getByText('Message 1', { exact: true })
  while (!(await oldest.count())) await page.mouse.wheel(0, -5000)
  await judgeScrolling(page, 'a chat of 1,000 messages')
}

async function measureTimesheets() {
  const { page, signIn, sees } = await open({ crowd: { sheets: 500 } })
  await signIn('talent@brovanta.test')
  await page.getByRole('tab', { name: 'Time Tracker' }).tap()
  await page.getByText('See all entries').tap()
  await sees('Rejected')
  await judgeScrolling(page, '500 time sheets')
}

/** Judges how the next week shows. That locator finds what is named otherwise in each week. */
async function judgeWeek(page: Page, what: string, sign: Locator) {
  const turnTo = async (name: string) => {
    const button = page.getByRole('button', { name, exact: true })
    await button.tap()
    // The first time it is loaded.
    await page.waitForTimeout(10 * REST_MS)
    const words = await sign.evaluate((element) => element.ariaLabel ?? element.textContent ?? '')
    return press(button, words, { afterwards: 5 * REST_MS })
  }
  const next = await turnTo('Next')
  // Drawn once more for each answer, a week of shifts takes more than that.
  await judgeChange(page, what, next, await turnTo('Previous'), 3.3)
}

async function measureBoard() {
  const { page, signIn } = await open({ crowd: { talents: 200, fullWeeks: 2 } })
  await signIn('customer@brovanta.test')
  await page.getByRole('tab', { name: 'Scheduling' }).tap()
  const shifts = page.getByRole('button', { name: /08:00 - 16:00/ })
  await shifts.first().waitFor()
  await judgeWeek(page, 'Another week of a board of 200 talents', page.getByRole('button', { name: /^Add, Una.*Mon/ }))
  await judgeScrolling(page, 'that board')
}

async function measureSchedule() {
  const { page, signIn } = await open({ crowd: { shifts: 40 } })
  await signIn('talent@brovanta.test')
  await page.getByRole('tab', { name: 'Schedule' }).tap()
  await judgeWeek(page, 'A week of 40 shifts shows', page.getByRole('button', { name: /^Nurse, / }).first())
}

async function measureOpening() {
  const { page, service } = await openBookings()
  // What is known of it shows before the answer.
  await service.fault({ path: '/api/bookings/*', times: 0, delay_ms: 60_000 })
  const close = async () => {
    await page.keyboard.press('Escape')
    await page.locator('[role=dialog]').waitFor({ state: 'detached' })
  }
  // The copy comes at once, the sheet in steps: it follows its veil.
  await judgeChange(page, 'A pressed booking shows', press(rows(page).first(), 'Booking ID'), close, 4)
}

async function measureTicking() {
  const phone = await openBookings()
  await phone.row(7).click()
  await phone.press('Proposals')
  await phone.page.getByRole('button', { name: /Anna Berg/ }).click()
  const slot = phone.page.getByRole('checkbox').first()
  const what = 'A ticked timeslot changes hours and total'
  await judgeChange(phone.page, what, press(slot, '3200.00 Kr'), press(slot, '4800.00 Kr'))
}

/** Types that in place of what the field holds. */
const type = (field: Locator, text: string) => async () => {
  await field.focus()
  return timeOf(field.page(), () =>
    field.evaluate(async (element: HTMLInputElement, text) => {
      element.select()
      document.execCommand('insertText', false, text)
      for (let frame = 0; frame < 2; frame += 1) await new Promise(requestAnimationFrame)
    }, text),
  )
}

async function measurePool() {
  const { page, press: pressButton } = await openBookings({ crowd: { talents: 300 } })
  await pressButton('Add')
  await pressButton('Normal booking')
  await page.getByRole('radio', { name: 'Nurse' }).click()
  await pressButton('Next')
  await pressButton('Choose from Talents')
  const name = 'Talent 0001'
  const talent = page.getByRole('checkbox', { name })
  const tickTo = (isOn: boolean) => press(talent, name, { state: `[aria-checked=${isOn}]` })
  await judgeChange(page, 'A tick among 300 talents', tickTo(false), tickTo(true))
  const field = page.getByRole('dialog').getByLabel('Search')
  await judgeChange(page, 'A search among them', type(field, 'Talent 01'), type(field, 'Talent 00'))
}

async function measureNotifications() {
  const { page, signIn, sees } = await open({ crowd: { notifications: 1000 } })
  await signIn('talent@brovanta.test')
  await page.getByRole('tab', { name: / Notifications$/ }).tap()
  await sees(/^Booking 11 /)
  await judgeScrolling(page, '1,000 notifications')
  const openTab = (name: string) =>
    press(page.getByRole('tab', { name: new RegExp(`^${name}`) }), name, { state: '[aria-selected=true]' })
  await judgeChange(page, 'From notifications to requests', openTab('Requests'), openTab('Notifications'), 3.3)
}

async function measureTalents() {
  const { page, service, signIn, sees } = await open({ crowd: { talents: 500 } })
  await signIn('customer@brovanta.test')
  await page.getByRole('tab', { name: 'More' }).tap()
  await page.getByRole('button', { name: 'Talents' }).tap()
  await sees('Talent 0001')
  const lists = await service.log('GET /api/internal-pool')
  tell(lists.length <= 1, `Opening the pool asks for ${lists.length} of its lists, at most 1`)
  await judgeScrolling(page, '500 talents')
}

async function measureTabs() {
  const { page } = await openBookings()
  const openTab = (name: string, words: string) => press(page.getByRole('tab', { name, exact: true }), words)
  const more = openTab('More', 'Logout')
  await more()
  await judgeChange(page, 'The tab "My Bookings" shows its screen', openTab('Bookings', 'Nurse'), more, 3.5)
}

async function measureLeave() {
  const phone = await open({ crowd: { talents: 200, leaves: 10 } })
  const { page } = phone
  await phone.signIn('customer@brovanta.test')
  await phone.openTab('More')
  await phone.press('Timesheets')
  const options = page.getByRole('button', { name: /^Options, / })
  await options.first().click()
  await page.getByRole('menuitem').click()
  const month = page.getByRole('button', { name: /February.* Sick \d+ Vacation \d+$/ })
  await month.waitFor()
  const talent = page.getByRole('checkbox').first()
  const name = (await talent.textContent()) ?? ''
  const tick = (isOn: boolean) => press(talent, name, { state: `[aria-checked=${isOn}]` })
  const show = (kind: string) => press(page.getByRole('tab', { name: kind }), kind, { state: '[aria-selected=true]' })
  const fold = (isOpen: boolean) => press(month, 'February', { state: `[aria-expanded=${isOpen}]` })
  await judgeChange(page, 'Among 10,000 days of leave a tap on a talent', tick(true), tick(false))
  await judgeChange(page, 'The same on a kind', show('Sick'), show('Both'))
  await judgeChange(page, 'The same on a month', fold(true), fold(false))
}

/** How long a service takes for a page of a department's bookings. */
async function openService(department: number, options?: ServiceOptions) {
  const { address, signIn, close } = await startService(options)
  const { token } = await signIn('customer@brovanta.test')
  const page = `${address}/api/active-bookings?filter[department_id]=${department}&sort=-created_at&page=2`
  const ask = async () => {
    const asked = performance.now()
    const answer = await fetch(page, { headers: { Authorization: `Bearer ${token}` } })
    await answer.json()
    return performance.now() - asked
  }
  return { ask, close }
}

async function measureService() {
  const few = await openService(2)
  const many = await openService(1, { crowd: { bookings: 5000, talents: 500 } })
  await judge('The service answers with a page from among 5,000 bookings', many.ask, 'one from among 45', few.ask, 10)
  await few.close()
  await many.close()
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
  tell(size <= 1.25 * blank, `Start bundle, compressed: ${figures}, at most 1.25`)
}

const MEASURES: Record<string, () => unknown> = {
  start: measureStart,
  opening: measureOpening,
  tabs: measureTabs,
  ticking: measureTicking,
  pool: measurePool,
  bookings: measureBookings,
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
  browser = await launch()
  for (const [name, measure] of Object.entries(MEASURES)) {
    if (!names.length || names.includes(name)) await measure()
    for (const phone of phones.splice(0)) await phone.close()
  }
  await browser.close()
}

main(process.argv.slice(2))
