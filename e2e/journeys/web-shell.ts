/*
 * Drives a shell page that shows the hosted application in an iframe, and checks that the two
 * agree on who is signed in. `page(phone)` reaches into the frame, while `phone.page` stays with
 * the shell around it, whose local storage and push registration `stored` and `registration` read.
 * What is done on one side reaches the other a little later, so the journeys mostly wait or poll
 * before they check. Opening the app anew stands for a restart: it loads the page again but keeps
 * its storage.
 */
import { expect } from '@playwright/test'
import { journey } from '../journey'
import type { Phone } from '../phone'

journey.use({ service: { shell: true } })

/**
 * Looked up at each use, so it also finds the frame that a new opening has made.
 */
const page = (phone: Phone) => phone.page.frameLocator('iframe[title="Brovanta"]')

type Push = { registration: { userId: string; emails: string; enabled: boolean }; open: (data: object) => void }
/**
 * Exists only in the shell's page. Name it nowhere but inside functions handed to `evaluate` or
 * `waitForFunction`; here in Node it is undefined.
 */
declare const brovantaPush: Push

/**
 * The key goes along as an argument, because a function run in the page can't see variables from
 * here.
 */
const stored = ({ page }: Phone, key: string) => page.evaluate((name) => localStorage.getItem(name), key)
const registration = ({ page }: Phone) => page.evaluate(() => brovantaPush.registration)

journey('the hosted application signs the app in, hears of pushes and signs it out', async ({ phone }) => {
  await phone.open()
  await page(phone).getByLabel('E-mail').fill('everyone@brovanta.test')
  await page(phone).getByLabel('Password').fill('brovanta')
  await page(phone).getByRole('button', { name: 'Log in' }).click()
  await page(phone).getByRole('heading', { name: 'Evy Hult' }).waitFor()
  await expect.poll(() => registration(phone)).toMatchObject({ enabled: true, userId: '107' })

  // After a restart the page gets the stored token, so nobody signs in twice.
  await phone.open()
  await page(phone).getByRole('heading', { name: 'Evy Hult' }).waitFor()

  await page(phone).getByRole('button', { name: 'Supplier' }).click()
  await expect.poll(() => stored(phone, '@BROVANTA:activeRole')).toBe('"supplier"')
  // Hands over the data of a push as if it had been opened; its type decides which path the frame
  // goes to.
  await phone.page.evaluate(() => brovantaPush.open({ type: 'booking-created-supplier' }))
  await page(phone).getByText('/web/supplier/requests').waitFor()

  await phone.open()
  await page(phone).getByRole('button', { name: 'Log out' }).click()
  await phone.page.waitForFunction(() => !brovantaPush.registration.enabled)
  await phone.page.waitForFunction(() => localStorage.getItem('BROVANTA.token') === null)
  // Read once, without waiting: the role must be gone by the time the token is.
  expect(await stored(phone, '@BROVANTA:activeRole')).toBe(null)
})

journey('who signs in after resetting the password is led to the hosted application', async ({ phone }) => {
  await phone.open('/reset-password?email=customer@brovanta.test&token=old')
  await phone.page.getByRole('button', { name: 'Reset password' }).click()
  await phone.page.getByRole('link', { name: 'Back to login' }).click()
  await phone.page.getByLabel('Email address').fill('customer@brovanta.test')
  // More than one field may have this label by now; the last is that of the login screen.
  await phone.page.getByLabel('Password', { exact: true }).last().fill('brovanta')
  await phone.page.getByRole('button', { name: 'Login' }).click()
  await page(phone).getByLabel('E-mail').waitFor()
})

journey(
  'a reset link ends the session of the hosted application, also when the user is there by then',
  async ({ phone }) => {
    const email = 'everyone@brovanta.test'
    await phone.open()
    await page(phone).getByLabel('E-mail').fill(email)
    await page(phone).getByLabel('Password').fill('brovanta')
    await page(phone).getByRole('button', { name: 'Log in' }).click()
    await page(phone).getByRole('heading', { name: 'Evy Hult' }).waitFor()

    // Sent beside the page, so the session in the frame stays as it is.
    await phone.page.request.post('/api/forgot-password', { data: { email } })
    const [mail] = await phone.service.outbox()
    await phone.open(mail?.link.replace('brv://app', ''))
    await phone.press('Reset password')
    await phone.page.getByLabel('Password', { exact: true }).fill('brand-new')
    await phone.page.getByLabel('Confirm password').fill('brand-new')
    // Holds the reset on its way, so that the user is back in the hosted application, still signed
    // in, before the service hears of it.
    const release = await phone.hold('**/api/reset-password')
    await phone.press('Submit')
    await phone.page.getByRole('link', { name: 'Back to login' }).click()
    await page(phone).getByRole('heading', { name: 'Evy Hult' }).waitFor()
    release()
    await phone.page.getByRole('button', { name: 'Login' }).waitFor()
    // A fresh start must ask for the e-mail again, which shows that no session was kept.
    await phone.open()
    await page(phone).getByLabel('E-mail').waitFor()
  },
)

journey('offline, the shell says so and offers to reload', async ({ phone }) => {
  await phone.open()
  await page(phone).getByLabel('E-mail').waitFor()
  await phone.offline(true)
  await phone.sees(/^No internet connection/)
  await phone.page.getByRole('button', { name: 'Reload' }).waitFor()
  await phone.offline(false)
  // Reload was not pressed: the frame comes back by itself with the connection.
  await page(phone).getByLabel('E-mail').waitFor()
})
