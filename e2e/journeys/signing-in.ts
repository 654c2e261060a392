/*
 * Follows users through signing in, signing out and what touches the session: language, restarts,
 * roles, departments, sign-up, sandbox mode and a server that fails. The row of tabs at the bottom
 * is the main witness, since it differs by role; `hasTabs` compares it and, by waiting, also marks
 * the moment when the app is ready. `phone.open` stands for a restart, as what is in storage
 * survives it, while `phone.leaveFor` stands for a time in the background. Journeys that leave the
 * app install the page's clock before it loads.
 */
import { expect } from '@playwright/test'
import { journey } from '../journey'
import type { Phone } from '../phone'

declare const brovantaPush: { open: (data: object) => void }

const PASSWORD = 'brovanta'

/**
 * A list given to `toHaveText` must match in number and order, so a surplus tab fails as well as a
 * missing one. The patterns are tied to the end only: a badge before 'Notifications' is accepted,
 * text after it isn't.
 */
async function hasTabs({ page }: Phone, names: string[]) {
  // The app's own tabs stand below those of a screen.
  const tabs = page.getByRole('tablist').last().getByRole('tab')
  // The glyphs of icons and the badge stand before the words.
  await expect(tabs).toHaveText(names.map((name) => new RegExp(`${name}$`)))
}

async function fillIn(phone: Phone, email: string, password = PASSWORD) {
  await phone.page.getByLabel('Email address').fill(email)
  await phone.page.getByLabel('Password', { exact: true }).fill(password)
  await phone.press('Login')
}

const CUSTOMER = ['Dashboard', 'Bookings', 'Notifications', 'Scheduling', 'More']
const TALENT = ['Dashboard', 'Bookings', 'Time Tracker', 'Schedule', 'Notifications', 'More']
const SUPPLIER = ['Bookings', 'Notifications', 'More']
const TALENT_IN_SWEDISH = ['Dashboard', 'Bokningar', 'Tidrapport', 'Schema', 'Aviseringar', 'More']

for (const [email, expected] of [
  ['customer@brovanta.test', CUSTOMER],
  ['talent@brovanta.test', TALENT],
  ['supplier@brovanta.test', SUPPLIER],
  ['everyone@brovanta.test', CUSTOMER],
] as const) {
  journey(`${email} signs in and gets the tabs of the role`, async ({ phone }) => {
    await phone.open()
    await phone.look('sign-in')
    await fillIn(phone, email)
    await hasTabs(phone, expected)
  })
}

journey('with Swedish stored, everything speaks Swedish', async ({ phone }) => {
  await phone.open()
  // Storage belongs to the origin, so the app has to be open before it can be written, and opened
  // again to read it. The value is JSON, hence the quotes inside the quotes.
  await phone.page.evaluate(() => localStorage.setItem('@BROVANTA:language', '"se"'))
  await phone.open()
  await phone.page.getByLabel('E-postadress').fill('talent@brovanta.test')
  await phone.page.getByLabel('Lösenord', { exact: true }).fill(PASSWORD)
  await phone.press('Logga in')
  await hasTabs(phone, TALENT_IN_SWEDISH)
})

journey('a page that could not be loaded is loaded again', async ({ phone }) => {
  const { page } = phone
  // Blocked before the app opens, so that even an early fetch of the page's code fails; the block
  // has to go before Reload, or that would fail too.
  await page.route('**/__common-*', (route) => route.abort())
  await phone.open()
  await page.getByText('Create new account').click()
  await phone.sees('This could not be loaded.')
  await page.unroute('**/__common-*')
  await phone.press('Reload')
  await page.getByLabel('Confirm password').waitFor()
})

journey('a wrong password is explained, and what was typed stays', async ({ phone }) => {
  await phone.open()
  await fillIn(phone, 'customer@brovanta.test', 'not-this-one')
  await phone.sees('Wrong e-mail or password.')
  await expect(phone.page.getByText('Wrong e-mail or password.')).toHaveCount(1)
  await expect(phone.page.getByLabel('Email address')).toHaveValue('customer@brovanta.test')
})

journey('a restart keeps the session, signing out ends it', async ({ phone }) => {
  await phone.open()
  await fillIn(phone, 'customer@brovanta.test')
  await hasTabs(phone, CUSTOMER)
  await phone.open()
  await phone.openTab('More')
  await phone.sees('Clara Holm')
  await phone.look('more')
  await phone.press('Logout')
  await phone.press('No')
  await phone.press('Logout')
  await phone.press('Yes')
  await phone.sees('Welcome back')
  // The way back leads to what was open before.
  await phone.page.goBack()
  await phone.sees('Welcome back')
  await phone.open()
  await phone.sees('Welcome back')
})

journey('a session that the server ends leads to signing in again, and says why', async ({ phone }) => {
  await phone.signIn('customer@brovanta.test')
  await phone.openTab('More')
  // The fault covers all of the API, signing in included, so it is cleared before the next user
  // fills in the form. That user is a talent, so tabs left over from the customer would show.
  await phone.service.fault({ path: '/api/*', times: 0, status: 401, body: { message: 'Unauthenticated.' } })
  await phone.openTab('Bookings')
  await phone.sees('Your session has ended. Please sign in again.')
  await phone.service.clearFaults()
  await fillIn(phone, 'talent@brovanta.test')
  await hasTabs(phone, TALENT)
})

journey('a tapped message about leave opens it above the menu', async ({ phone }) => {
  await phone.signIn('talent@brovanta.test')
  await hasTabs(phone, TALENT)
  await phone.page.evaluate(() => brovantaPush.open({ type: 'sick-leave-approved-to-talent' }))
  await phone.press('Back')
  await phone.sees('Anna Berg')
})

journey('each role has its tabs, and comes back in the department that it had last', async ({ phone }) => {
  const { page } = phone
  await phone.signIn('everyone@brovanta.test')
  await phone.openTab('More')
  const active = page.getByRole('dialog').getByRole('button').filter({ hasText: 'ACTIVE' })
  const close = async () => {
    await phone.press('Close')
    // A dialog that is still closing would otherwise be taken for the next one.
    await page.getByRole('dialog').waitFor({ state: 'detached' })
  }
  await phone.press('Switch to supplier')
  await hasTabs(phone, SUPPLIER)
  await phone.press('Switch department')
  await page.getByRole('dialog').getByText('Cedar Staffing').click()
  await expect(active).toHaveText(/Cedar Staffing/)
  await close()
  // The supplier's choice of Cedar Staffing has to outlast two other roles, each with Elm Ward,
  // and a restart in each of them. The order matters: a role is entered from another one, so
  // supplier comes last.
  for (const [role, tabs, department] of [
    ['talent', TALENT, /Elm Ward/],
    ['customer', CUSTOMER, /Elm Ward/],
    ['supplier', SUPPLIER, /Cedar Staffing/],
  ] as const) {
    await phone.press(`Switch to ${role}`)
    await hasTabs(phone, tabs)
    await phone.press('Switch department')
    await expect(active).toHaveText(department)
    await close()
    await phone.open()
    await hasTabs(phone, tabs)
    await phone.openTab('More')
  }
})

journey(
  'who comes back to the app has the role and the department that they were given meanwhile',
  async ({ phone }) => {
    const { page, service } = phone
    await page.clock.install()
    await phone.signIn('talent2@brovanta.test')
    await phone.openTab('More')
    await phone.sees('Ben Dahl')
    // Both changes are made behind the app's back; it has to learn of them when the user returns
    // to it.
    await service.ask('customer@brovanta.test', 'PUT', '/api/users/103', { departments: [2] })
    await service.changeUser(103, { roles: [3, 2] })
    await phone.leaveFor('05:00')
    await phone.sees('Switch to customer')
    await phone.press('Switch department')
    await page.getByRole('dialog').getByText('Oak Ward').waitFor()
  },
)

journey('who lost the role in use goes on in the next one, on a page that it has', async ({ phone }) => {
  const { page, service } = phone
  await page.clock.install()
  await phone.signIn('everyone@brovanta.test')
  await phone.openTab('More')
  await phone.press('Talents')
  await page.getByRole('heading', { name: 'Talents' }).waitFor()
  // The page 'Talents' was opened in the role that is taken away here, so the app must leave it as
  // well as change its tabs.
  await service.changeUser(107, { roles: [4, 3], department_ids: [31] })
  await phone.leaveFor('05:00')
  await hasTabs(phone, SUPPLIER)
  await expect(page.getByRole('heading', { name: 'Talents' })).toHaveCount(0)
  await phone.openTab('More')
  await phone.press('Switch department')
  await page
    .getByRole('dialog')
    .getByRole('button', { name: /ID: 31 ACTIVE$/ })
    .waitFor()
  await phone.open()
  await hasTabs(phone, SUPPLIER)
})

/** What the phone keeps of the session can't be read until it is unlocked, or written anew. */
function lock() {
  // The script runs inside the page on each load, so it can use nothing from outside its body, and
  // every opening locks the keys again. The real methods are kept first, because the replacements
  // call them with the storage as `this`.
  const { getItem, setItem } = Storage.prototype
  const locked = new Set(['BROVANTA.user', 'BROVANTA.accessToken'])
  Object.assign(globalThis, { unlock: () => locked.clear() })
  Storage.prototype.getItem = function (key) {
    if (locked.has(key)) throw new Error('Locked')
    return getItem.call(this, key)
  }
  Storage.prototype.setItem = function (key, value) {
    // A new value can be read at once: signing in lifts the lock from the keys that it writes.
    locked.delete(key)
    setItem.call(this, key, value)
  }
}

declare const unlock: () => void

journey('whoever was signed in still is when the app had started on a locked phone', async ({ phone }) => {
  const { page } = phone
  await page.clock.install()
  await page.addInitScript(lock)
  await phone.signIn('talent@brovanta.test')
  await phone.sees('Welcome back')
  // Coming back while the keys are still locked changes nothing; after `unlock` the same return
  // brings the session back without a password.
  await phone.leaveFor('00:05')
  await phone.sees('Welcome back')
  await page.evaluate(() => unlock())
  await phone.leaveFor('00:05')
  await hasTabs(phone, TALENT)

  // Opening locks the talent's session again. The supplier who signs in writes over it, and a
  // later return must not bring the talent back.
  await phone.open()
  await fillIn(phone, 'supplier@brovanta.test')
  await hasTabs(phone, SUPPLIER)
  await phone.leaveFor('05:00')
  await phone.openTab('More')
  await phone.sees('Sam Falk')
})

/**
 * `open` is taken off the phone and called by itself, so it has to work without `this`.
 */
async function fillInAccount({ page, open }: Phone, confirmed: string) {
  await open()
  await page.getByRole('link', { name: 'Create new account' }).click()
  await page.getByRole('radio', { name: 'Talent' }).click()
  await page.getByLabel('Name').fill('Nils Ny')
  // The sign-in form has fields with these labels too, so the last match is taken.
  await page.getByLabel('Email address').last().fill('nils@brovanta.test')
  await page.getByLabel('Password', { exact: true }).last().fill('secret-1')
  await page.getByLabel('Confirm password').fill(confirmed)
}

journey('a new talent signs up and gets the talent tabs', async ({ phone }) => {
  const { page } = phone
  await fillInAccount(phone, 'secret-2')
  await phone.press('Create account')
  await phone.sees('Passwords does not match.')
  await phone.look('sign-up')
  await page.getByLabel('Confirm password').fill('secret-1')
  await expect(page.getByText('Passwords does not match.')).toHaveCount(0)
  await phone.press('Create account')
  await hasTabs(phone, TALENT)
})

journey('whoever signs up again since no answer came has their account', async ({ phone }) => {
  await fillInAccount(phone, 'secret-1')
  // The same account is sent twice. The first try ends without an answer, and the second has to
  // lead to the tabs instead of stopping at an address already in use.
  await phone.loseAnswer('register')
  await phone.press('Create account')
  await phone.sees(/^No answer came/)
  await phone.press('Create account')
  await hasTabs(phone, TALENT)
})

journey('sandbox mode shows its banner, holds after a restart and ends with the sign-out', async ({ phone }) => {
  await phone.signIn('customer@brovanta.test')
  await phone.openTab('More')
  await phone.press('Enable Sandbox Mode')
  await phone.sees('Sendbox mode is active')
  await phone.press('Switch department')
  await phone.sees('Elm Ward (sandbox)')
  await phone.look('sandbox')
  await phone.open()
  await phone.sees('Sendbox mode is active')
  await phone.openTab('More')
  await phone.press('Logout')
  await phone.press('Yes')
  await phone.sees('Welcome back')
  await phone.page.getByText('Sendbox mode is active').waitFor({ state: 'detached' })
  await fillIn(phone, 'customer@brovanta.test')
  await phone.openTab('More')
  await phone.press('Switch department')
  // Without `exact`, 'Elm Ward (sandbox)' would match too and prove nothing.
  await phone.page.getByText('Elm Ward', { exact: true }).waitFor()
})

journey('each server has its own pages, news and answers', async ({ phone }) => {
  const { page, service } = phone
  await phone.signIn('customer@brovanta.test')
  await phone.openTab('More')
  await phone.press('Enable Sandbox Mode')
  await phone.press('Switch department')
  await phone.sees('Elm Ward (sandbox)')
  await phone.press('Close')

  await phone.openTab('Notifications')
  const rows = page.getByRole('button', { name: /\d(m|h|d)$|Now$/ })
  await rows.first().waitFor()
  // The wait is set up before the news is sent, so that the answer can't slip by; only after that
  // reading does the absence of booking 901 mean something.
  const read = page.waitForResponse(/sandbox\/notifications\?/)
  const type = 'booking-assigned'
  await service.notify({ user_id: 101, role: 2, type, department_id: 1, data: { booking_id: 901 } })
  await read
  await expect(rows.filter({ hasText: 'Booking 901' })).toHaveCount(0)

  await phone.openTab('More')
  await phone.press('Settings')
  await phone.press('Booking confirmation')
  await page.getByRole('checkbox', { name: 'Reference: Required' }).click()
  const settings = '**/sandbox/confirmation-fill-settings**'
  // Two answers are held back to fix the order: the sandbox's answer to Save arrives after the
  // change to live mode, and the live profile after the dialog has opened. Neither an old
  // department nor an old success message may appear in between.
  const releaseAnswer = await phone.hold(settings)
  const releaseProfile = await phone.hold('**/api/profile/**')
  await phone.press('Save')
  await phone.press('Enable Live Mode')
  await phone.sees('Leave this form?')
  await phone.press('Yes')
  await phone.press('Switch department')
  await page.getByRole('dialog').waitFor()
  await expect(page.getByText(/\(sandbox\)/)).toHaveCount(0)
  releaseProfile()
  await page.getByText('Elm Ward', { exact: true }).waitFor()

  const answer = page.waitForResponse(settings)
  releaseAnswer()
  await answer
  await phone.press('Close')
  await phone.sees('Enable Sandbox Mode')
  await expect(page.getByText('Booking confirmation settings saved')).toHaveCount(0)
})

journey('without a server nothing crashes and the user is told', async ({ phone }) => {
  phone.expectError(/Request failed| Error/)
  await phone.open()
  // The body is plain text without a message, so the app has to find its own words. Offline comes
  // next with the fault still in force, and has words of its own.
  await phone.service.fault({ path: '/api/*', times: 0, status: 500, body: 'Broken' })
  await fillIn(phone, 'customer@brovanta.test')
  await phone.sees('The server has a problem. Please try again later.')
  await phone.offline(true)
  await fillIn(phone, 'customer@brovanta.test')
  await phone.sees('The server is out of reach. Please check your connection.')
  await phone.offline(false)
  await phone.service.clearFaults()
  await fillIn(phone, 'customer@brovanta.test')
  await hasTabs(phone, CUSTOMER)
})
