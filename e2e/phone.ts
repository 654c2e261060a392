// A phone-sized browser with the app and a service of its own: what journeys, pictures and measurements start from.
import { mkdirSync, writeFileSync } from 'node:fs'
import { AxeBuilder } from '@axe-core/playwright'
import { chromium, expect, type Browser, type BrowserContextOptions, type Locator, type Page } from '@playwright/test'
import { toMoment } from '../service/frame/time'
import type { ServiceOptions } from '../service/service'
import { startService, type Service } from './service'

const PHONE: BrowserContextOptions = {
  viewport: { width: 390, height: 844 },
  hasTouch: true,
  isMobile: true,
  locale: 'en-GB',
  timezoneId: 'Europe/Stockholm',
  permissions: ['clipboard-read', 'clipboard-write'],
}

/** What the notch and the home bar of such a phone take. */
const SAFE_AREA = { insets: { top: 47, bottom: 34 } }

const PICTURES = '.cache/pictures'

/** The rules that count for an app on a phone: none about the regions of a web page. */
const ACCESSIBLE = ['wcag2a', 'wcag2aa', 'wcag21a', 'wcag21aa']
/** On phones a button may be selected. The colours are the brand's. */
const LEFT_OUT = ['aria-allowed-attr', 'color-contrast']

/**
 * The browser itself reports each refused request and lost connection, which are a part of journeys. And where the machine
 * is busy, newer texts come too late: the built-in ones serve.
 */
const NO_FAULT = /^(Failed to load resource|WebSocket connection to)|\/texts\/\S+ No answer after/

export const launch = () =>
  chromium.launch({ executablePath: process.env.CHROMIUM, chromiumSandbox: process.getuid?.() !== 0 })

export type Phone = Awaited<ReturnType<typeof openPhone>>

type Options = { service?: ServiceOptions; device?: BrowserContextOptions }

export async function openPhone(browser: Browser, options: Options = {}) {
  const app = options.service?.app ?? process.env.APP
  const service = await startService({ ...options.service, app })
  const context = await browser.newContext({ ...PHONE, baseURL: service.address, ...options.device })
  context.setDefaultTimeout(30_000)
  // The compiler of these files wraps named functions, also inside of those that are handed to the page.
  await context.addInitScript('globalThis.__name = (named) => named')
  // An app with the framework's warnings looks for its development server: it shall think that it found it.
  if (app?.endsWith('-dev')) await context.routeWebSocket(/\/(hot|message)$/, () => {})
  const page = await context.newPage()
  // Two clocks that run on from the same moment.
  if (options.service?.now) await page.clock.install({ time: toMoment(options.service.now) })
  const device = await context.newCDPSession(page)
  await device.send('Emulation.setSafeAreaInsetsOverride', SAFE_AREA)

  const errors: string[] = []
  const expected: RegExp[] = []
  page.on('pageerror', (error) => errors.push(error.stack ?? error.message))
  page.on('console', (message) => {
    if (message.type() === 'error' && !NO_FAULT.test(message.text())) errors.push(message.text())
  })

  /** Opens the app. */
  const open = (path = '/') => page.goto(path)
  /** Presses a button; where several have that name, the one on top. */
  const press = (name: string) =>
    page.getByRole('button', { name, exact: true }).filter({ visible: true }).last().click()
  /** Opens a tab of the app, or of the screen. */
  const openTab = (name: string) => page.getByRole('tab', { name }).first().click()

  return {
    service,
    context,
    page,
    device,
    open,

    /** Opens the app as somebody who signed in earlier. */
    async signIn(email: string, path?: string) {
      await context.setStorageState({ cookies: [], origins: [await sessionOf(service, email)] })
      await service.clearLog()
      await open(path)
    },

    /** Signs out, and somebody else in. */
    async handTo(email: string) {
      await openTab('More')
      await press('Logout')
      await press('Yes')
      await page.getByLabel('Email address').fill(email)
      await page.getByLabel('Password', { exact: true }).fill('brovanta')
      await press('Login')
    },

    press,

    /** Closes the sheet in sight by a tap beside it. The first one may still meet what has just lain above. */
    tapBeside: () =>
      expect(async () => {
        await page.mouse.click(195, 20)
        await expect(page.locator('[role=dialog]').filter({ visible: true })).toHaveCount(0, { timeout: 1000 })
      }).toPass(),

    openTab,

    /** Types letter by letter, and without a pause between them however busy the machine is. */
    async type(field: Locator, text: string) {
      await field.focus()
      const insert = (_: Element, letters: string[]) =>
        letters.forEach((letter) => document.execCommand('insertText', false, letter))
      await field.evaluate(insert, [...text])
    },

    /** The row of a booking, or of a group of them, in a list. */
    row: (id: number) => page.getByRole('button', { name: new RegExp(`, ID: ${id}$`) }),

    /** Waits until the text is in sight; where it stands several times, one of them. */
    sees: (text: string | RegExp) => page.getByText(text).filter({ visible: true }).first().waitFor(),

    /**
     * Keeps a picture of the screen at rest under that name. Fails when the screen holds something that a screen reader can't
     * tell, or when the browser has pushed the whole page up.
     */
    async look(name: string) {
      mkdirSync(PICTURES, { recursive: true })
      writeFileSync(`${PICTURES}/${name}.png`, await pictureAtRest(page))
      const shift = await page.evaluate(() => document.documentElement.scrollTop)
      if (shift) throw new Error(`The page stands ${shift} points too high`)
      const { violations } = await new AxeBuilder({ page }).withTags(ACCESSIBLE).disableRules(LEFT_OUT).analyze()
      const faults = violations.flatMap(({ help, nodes }) => nodes.map(({ html }) => `${help}: ${html}`))
      if (faults.length) throw new Error(`Not accessible:\n${faults.join('\n')}`)
    },

    /** Leaves the app for that long ("05:00"), and comes back to it. The page needs a clock that can be moved. */
    async leaveFor(time: string) {
      await show(page, 'hidden')
      await page.clock.fastForward(time)
      await show(page, 'visible')
    },

    /** Keeps requests to that address on their way, until the function is called that this answers. */
    async hold(path: string | RegExp) {
      let release = () => {}
      const isReleased = new Promise<void>((resolve) => (release = resolve))
      await page.route(path, async (route) => {
        await isReleased
        await route.continue()
      })
      return release
    },

    /** The same for what is read at those paths below "/api/". */
    async holdReading(...paths: string[]) {
      expected.push(/No answer after/)
      const releases = await Promise.all(paths.map((path) => this.hold(`**/api/${path}?**`)))
      return () => releases.forEach((release) => release())
    },

    /** The next request to that path below "/api/" is served, and its answer is lost. */
    async loseAnswer(path: string) {
      expected.push(/Request failed/)
      await page.route(
        `**/api/${path}`,
        async (route) => {
          await route.fetch()
          await route.abort()
        },
        { times: 1 },
      )
    },

    offline: (isOffline: boolean) => context.setOffline(isOffline),

    /** Errors of the page and in its console fail a journey, except those announced here. */
    expectError: (pattern: RegExp) => expected.push(pattern),
    unexpectedErrors: () => errors.filter((error) => !expected.some((pattern) => pattern.test(error))),

    async close() {
      await context.close()
      await service.close()
    },
  }
}

/** The screen once nothing moves; what never rests, like a spinner, is waited for a moment only. */
async function pictureAtRest(page: Page) {
  let picture = await page.screenshot()
  for (let turn = 0; turn < 10; turn += 1) {
    const before = picture
    picture = await page.screenshot()
    if (picture.equals(before)) break
  }
  return picture
}

const show = (page: Page, visibility: 'visible' | 'hidden') =>
  page.evaluate((visibilityState) => {
    Object.defineProperty(document, 'visibilityState', { value: visibilityState, configurable: true })
    document.dispatchEvent(new Event('visibilitychange', { bubbles: true }))
  }, visibility)

const TALENT = 3

/** What the app keeps of a signed-in user. */
async function sessionOf(service: Service, email: string) {
  const user = await service.signIn(email)
  const [role] = user.roles
  const [department] = role === TALENT ? user.talent_departments : user.departments
  const kept = {
    'BROVANTA.accessToken': user.token,
    'BROVANTA.user': JSON.stringify(user),
    '@BROVANTA:user_type': String(role),
    '@BROVANTA:department_id': department?.id ?? 1,
  }
  const localStorage = Object.entries(kept).map(([name, value]) => ({ name, value: JSON.stringify(value) }))
  return { origin: service.address, localStorage }
}
