// For "nothing" a server may say null, in any place. In each round every list and record of one depth is null, in all
// answers: `data` itself, then `data.bookings`, then a booking's `service`, and so on. In the last one it knows states, kinds
// and units of which this app has never heard. The main screens must stay usable.
import { expect, type Page } from '@playwright/test'
import { journey } from '../journey'
import type { Phone } from '../phone'

/** Tabs, with a row that opens a sheet where there is one, and pages of the tab "More". */
const SCREENS: Record<string, { tabs: [name: string, row?: RegExp][]; pages: string[] }> = {
  customer: {
    tabs: [['Dashboard'], ['Bookings', /ID: 5$/], ['Historic Bookings', /ID: 14$/], ['Notifications'], ['Scheduling']],
    pages: ['Talents', 'Timesheets', 'Settings', 'Shortcuts', 'Profile', 'Edit profile'],
  },
  talent: {
    tabs: [
      ['Dashboard'],
      ['Bookings', /ID: 2$/],
      ['Time Tracker'],
      ['Schedule'],
      ['Notifications'],
      ['Requests', /^Details, ID: 6$/],
    ],
    pages: ['Leaves', 'Settings', 'Profile', 'Edit profile'],
  },
  supplier: {
    tabs: [['Bookings', /ID: \d+$/], ['Notifications'], ['Requests', /^Details, ID: 12$/]],
    pages: ['Talents', 'Timesheets', 'Settings', 'Shortcuts', 'Profile', 'Edit profile'],
  },
}

/** Below these little is shown. */
const DEPTHS = [1, 2, 3, 4, 5]

/** Entries of lists stay. */
function withNulls(value: unknown, depth: number): unknown {
  if (Array.isArray(value)) return value.map((entry) => withNulls(entry, depth))
  if (!value || typeof value !== 'object') return value
  const members = Object.entries(value).map(([name, held]) => {
    const isNulled = depth === 1 && held && typeof held === 'object'
    return [name, isNulled ? null : withNulls(held, depth - 1)]
  })
  return Object.fromEntries(members)
}

/** The members by which a server names states, kinds and units. */
const NAMES = /^(\w+_)?(status|state|type|kind|key|unit|appearance|frequency|mode|via)(_id)?$/

function withNewNames(value: unknown): unknown {
  if (Array.isArray(value)) return value.map(withNewNames)
  if (!value || typeof value !== 'object') return value
  const members = Object.entries(value).map(([name, held]) => {
    const isNew = NAMES.test(name) && (typeof held === 'string' || typeof held === 'number')
    return [name, isNew ? (typeof held === 'number' ? 99 : 'newer') : withNewNames(held)]
  })
  return Object.fromEntries(members)
}

/** Nothing is being loaded any more, and nobody reads what only developers understand. */
async function isAtRest(page: Page) {
  await expect(page.locator('[role=progressbar]:not([aria-valuenow])').filter({ visible: true })).toHaveCount(0)
  await expect(page.getByText(/undefined|\bNaN\b|\[object|brv_/).filter({ visible: true })).toHaveCount(0)
}

/** Opens all of them. */
async function visit({ page, press, openTab }: Phone, who: string, hasRows: boolean) {
  const { tabs = [], pages = [] } = SCREENS[who] ?? {}
  for (const [tab, name] of tabs) {
    await openTab(tab)
    await isAtRest(page)
    if (!name || !hasRows) continue
    // Without its service a booking is a row without a title.
    const row = page.getByRole('button', { name }).or(page.getByText(name))
    await row.filter({ visible: true }).first().click()
    await page.getByRole('dialog').waitFor()
    await isAtRest(page)
    await page.keyboard.press('Escape')
    await page.getByRole('dialog').waitFor({ state: 'detached' })
  }
  await openTab('More')
  for (const name of pages) {
    await press(name)
    await page.getByRole('button', { name: 'Change password' }).waitFor({ state: 'hidden' })
    await isAtRest(page)
    await page.goBack()
  }
}

/** Opens the screens while all answers are changed. */
async function visitWith(phone: Phone, who: string, change: (answer: unknown) => unknown, hasRows = true) {
  await phone.context.route(`${phone.service.address}/api/**`, async (route) => {
    const response = await route.fetch()
    await route.fulfill({ response, json: change(await response.json()) })
  })
  await phone.signIn(`${who}@brovanta.test`)
  await visit(phone, who, hasRows)
  await phone.context.unrouteAll({ behavior: 'ignoreErrors' })
}

for (const who of Object.keys(SCREENS)) {
  for (const depth of DEPTHS) {
    // Lists themselves stand at depth 2.
    journey(`null at depth ${depth} leaves the screens of a ${who} usable`, ({ phone }) =>
      visitWith(phone, who, (answer) => withNulls(answer, depth), depth > 2),
    )
  }
  journey(`states that the app doesn't know leave the screens of a ${who} usable`, ({ phone }) =>
    visitWith(phone, who, (answer) => {
      // What the answer itself is called stays.
      const { data, ...rest } = answer as { data: unknown }
      return { ...rest, data: withNewNames(data) }
    }),
  )
}
