import { journey } from '../journey'
import type { Phone } from '../phone'

declare const brovantaPush: { open: (data: object) => void }

const PASSWORD = 'brovanta'

const tabs = async ({ page }: Phone) => {
  // The app's own tabs stand below those of a screen.
  const bar = page.getByRole('tablist').last().getByRole('tab')
  await bar.first().waitFor()
  // An icon font's glyphs and the badge stand before the words.
  const texts = await bar.allInnerTexts()
  return texts.map((text) => text.replace(/[^\p{L} ]/gu, '').trim())
}

const press = ({ page }: Phone, name: string) => page.getByRole('button', { name, exact: true }).click()
const openTab = ({ page }: Phone, name: string) => page.getByRole('tab', { name }).click()

async function fillIn({ page }: Phone, email: string, password = PASSWORD) {
  await page.getByLabel('Email address').fill(email)
  await page.getByLabel('Password', { exact: true }).fill(password)
  await page.getByRole('button', { name: 'Login', exact: true }).click()
}

function expectEqual(actual: unknown, expected: unknown) {
  const [one, other] = [JSON.stringify(actual), JSON.stringify(expected)]
  if (one !== other) throw new Error(`Expected ${other}, got ${one}`)
}

const CUSTOMER = ['Dashboard', 'Bookings', 'Notifications', 'Scheduling', 'More']
const TALENT = ['Dashboard', 'Bookings', 'Time Tracker', 'Schedule', 'Notifications', 'More']
const SUPPLIER = ['Bookings', 'Notifications', 'More']
const TALENT_IN_SWEDISH = ['Dashboard', 'Bokningar', 'Rapportering av tid', 'Schema', 'Aviseringar', 'More']

for (const [email, expected] of [
  ['customer@brovanta.test', CUSTOMER],
  ['talent@brovanta.test', TALENT],
  ['supplier@brovanta.test', SUPPLIER],
  ['everyone@brovanta.test', CUSTOMER],
] as const) {
  journey(`${email} signs in and gets the tabs of the role`, async (phone) => {
    await phone.open()
    await phone.look('sign-in')
    await fillIn(phone, email)
    expectEqual(await tabs(phone), expected)
  })
}

journey('with Swedish stored, everything speaks Swedish', async (phone) => {
  await phone.open()
  await phone.page.evaluate(() => localStorage.setItem('@BROVANTA:language', '"se"'))
  await phone.open()
  await phone.page.getByLabel('E-postadress').fill('talent@brovanta.test')
  await phone.page.getByLabel('Lösenord', { exact: true }).fill(PASSWORD)
  await press(phone, 'Logga in')
  expectEqual(await tabs(phone), TALENT_IN_SWEDISH)
})

journey('a page that could not be loaded is loaded again', async (phone) => {
  const { page } = phone
  await page.route('**/__common-*', (route) => route.abort())
  await phone.open()
  await page.getByText('Create new account').click()
  await phone.sees('This could not be loaded.')
  await page.unroute('**/__common-*')
  await press(phone, 'Reload')
  await page.getByLabel('Confirm password').waitFor()
})

journey('a wrong password is explained, and what was typed stays', async (phone) => {
  await phone.open()
  await fillIn(phone, 'customer@brovanta.test', 'not-this-one')
  await phone.sees('Wrong e-mail or password.')
  expectEqual(await phone.page.getByLabel('Email address').inputValue(), 'customer@brovanta.test')
})

journey('a restart keeps the session, signing out ends it', async (phone) => {
  await phone.open()
  await fillIn(phone, 'customer@brovanta.test')
  await tabs(phone)
  await phone.open()
  await openTab(phone, 'More')
  await phone.sees('Clara Holm')
  await phone.look('more')
  await press(phone, 'Logout')
  await press(phone, 'No')
  await press(phone, 'Logout')
  await press(phone, 'Yes')
  await phone.sees('Welcome back')
  // The way back leads to what was open before.
  await phone.page.goBack()
  await phone.sees('Welcome back')
  await phone.open()
  await phone.sees('Welcome back')
})

journey('a session that the server ends leads to signing in again, and says why', async (phone) => {
  await phone.signIn('customer@brovanta.test')
  await openTab(phone, 'More')
  await phone.service.fault({ path: '/api/*', times: 0, status: 401, body: { message: 'Unauthenticated.' } })
  await openTab(phone, 'Bookings')
  await phone.sees('Your session has ended. Please sign in again.')
  await phone.service.clearFaults()
  await fillIn(phone, 'talent@brovanta.test')
  expectEqual(await tabs(phone), TALENT)
})

journey('a tapped message about leave opens it above the menu', async (phone) => {
  await phone.signIn('talent@brovanta.test')
  await tabs(phone)
  await phone.page.evaluate(() => brovantaPush.open({ type: 'sick-leave-approved-to-talent' }))
  await press(phone, 'Back')
  await phone.sees('Anna Berg')
})

journey('switching the role changes the tabs and stays on More', async (phone) => {
  await phone.signIn('everyone@brovanta.test')
  await openTab(phone, 'More')
  for (const [role, expected] of [
    ['talent', TALENT],
    ['supplier', SUPPLIER],
    ['customer', CUSTOMER],
  ] as const) {
    await press(phone, `Switch to ${role}`)
    await phone.page.getByRole('button', { name: `Switch to ${role}`, exact: true }).waitFor({ state: 'detached' })
    expectEqual(await tabs(phone), expected)
    await phone.sees('Evy Hult')
  }
  await phone.open()
  expectEqual(await tabs(phone), CUSTOMER)
})

journey('a new talent signs up and gets the talent tabs', async (phone) => {
  const { page } = phone
  await phone.open()
  await page.getByRole('link', { name: 'Create new account' }).click()
  await page.getByRole('radio', { name: 'Talent' }).click()
  await page.getByLabel('Name').fill('Nils Ny')
  await page.getByLabel('Email address').last().fill('nils@brovanta.test')
  await page.getByLabel('Password', { exact: true }).last().fill('secret-1')
  await page.getByLabel('Confirm password').fill('secret-2')
  await press(phone, 'Create account')
  await phone.sees('Passwords does not match.')
  await phone.look('sign-up')
  await page.getByLabel('Confirm password').fill('secret-1')
  await press(phone, 'Create account')
  expectEqual(await tabs(phone), TALENT)
})

journey('sandbox mode shows its banner, holds after a restart and ends with the sign-out', async (phone) => {
  await phone.signIn('customer@brovanta.test')
  await openTab(phone, 'More')
  await press(phone, 'Enable Sandbox Mode')
  await phone.sees('Sendbox mode is active')
  await press(phone, 'Switch department')
  await phone.sees('Elm Ward (sandbox)')
  await phone.look('sandbox')
  await phone.open()
  await phone.sees('Sendbox mode is active')
  await openTab(phone, 'More')
  await press(phone, 'Logout')
  await press(phone, 'Yes')
  await phone.sees('Welcome back')
  await phone.page.getByText('Sendbox mode is active').waitFor({ state: 'detached' })
  await fillIn(phone, 'customer@brovanta.test')
  await openTab(phone, 'More')
  await press(phone, 'Switch department')
  await phone.page.getByText('Elm Ward', { exact: true }).waitFor()
})

journey('without a server nothing crashes and the user is told', async (phone) => {
  phone.expectError(/Request failed| Error/)
  await phone.open()
  await phone.service.fault({ path: '/api/*', times: 0, status: 500, body: 'Broken' })
  await fillIn(phone, 'customer@brovanta.test')
  await phone.sees('The server has a problem. Please try again later.')
  await phone.offline(true)
  await fillIn(phone, 'customer@brovanta.test')
  await phone.sees('The server is out of reach. Please check your connection.')
  await phone.offline(false)
  await phone.service.clearFaults()
  await fillIn(phone, 'customer@brovanta.test')
  expectEqual(await tabs(phone), CUSTOMER)
})
