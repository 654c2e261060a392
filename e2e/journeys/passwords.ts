/*
 * Follows a password through reset by mail and through change by a signed-in user, including what
 * each does to old passwords, used links and open sessions. The reset journeys take the link from
 * the service's outbox, cut off the app's own scheme and open the rest as a path. Refusals are
 * provoked on the way, and the request log shows which of them came from the service.
 */
import { expect } from '@playwright/test'
import { journey } from '../journey'

journey('a forgotten password is reset by the mailed link, once', async ({ phone }) => {
  const { page, service } = phone
  const email = 'customer@brovanta.test'

  await phone.open()
  await page.getByRole('link', { name: 'Forgot password?' }).click()
  // Until the page is there, the only address field is the one of the page before.
  await page.getByRole('button', { name: 'Send instructions' }).waitFor()
  // The page before stays in the document with an address field of its own, so last() picks the
  // one on the newer page. The sign-in below does the same.
  await page.getByLabel('Email address').last().fill(email)
  await phone.press('Send instructions')
  await phone.sees('Request Successful!')

  const [mail] = await service.outbox()
  const link = mail?.link.replace('brv://app', '') ?? ''
  // Goes through the whole reset with the one mailed link, so that a second call tests a link
  // already used.
  const choose = async (password: string) => {
    await phone.open(link)
    await phone.press('Reset password')
    // Without exact, 'Password' would match the 'Confirm password' field as well.
    await page.getByLabel('Password', { exact: true }).fill(password)
    await page.getByLabel('Confirm password').fill(password)
    await phone.press('Submit')
  }
  await choose('brand-new')
  await phone.sees('Reset Password Successful!')

  const signIn = async (password: string) => {
    await page.getByLabel('Email address').last().fill(email)
    await page.getByLabel('Password', { exact: true }).last().fill(password)
    await phone.press('Login')
  }
  // The old password is tried first and must fail, which shows that the reset replaced it and
  // didn't just add a second one.
  await signIn('brovanta')
  await phone.sees('Wrong e-mail or password.')
  await signIn('brand-new')
  await page.getByRole('tab', { name: 'More' }).waitFor()

  await choose('another-one')
  await phone.sees('The token was invalid.')
})

journey('a reset link ends the session on its phone, also when the user is elsewhere by then', async ({ phone }) => {
  const { page, service } = phone
  const email = 'customer@brovanta.test'
  const openLink = async () => {
    // The mail is requested directly and not through the screens, so the phone stays where it is,
    // signed in.
    await page.request.post('/api/forgot-password', { data: { email } })
    const mails = await service.outbox()
    // This runs twice in the journey, so the newest mail is the one that counts.
    await phone.open(mails.at(-1)?.link.replace('brv://app', ''))
    await phone.press('Reset password')
  }
  await phone.signIn(email)
  await openLink()
  // Opening the link isn't enough to end the session: the way back leads into the app, still
  // signed in.
  await page.getByRole('link', { name: 'Back to login' }).click()
  await phone.openTab('More')
  await phone.sees('Clara Holm')

  await openLink()
  await page.getByLabel('Password', { exact: true }).fill('brand-new')
  await page.getByLabel('Confirm password').fill('brand-new')
  // Held before Submit, so the answer arrives when the user has already moved on to the More tab.
  // The session has to end there too.
  const release = await phone.hold('**/api/reset-password')
  await phone.press('Submit')
  await page.getByRole('link', { name: 'Back to login' }).click()
  await phone.openTab('More')
  release()
  await phone.sees('Please login again.')
  await page.getByRole('button', { name: 'Login' }).waitFor()
  // A fresh start must still ask for the login, so the session is gone for good and not just from
  // the screen.
  await phone.open()
  await page.getByRole('button', { name: 'Login' }).waitFor()
})

journey('a signed-in user changes the password', async ({ phone }) => {
  const { page, service } = phone
  await phone.signIn('customer@brovanta.test')
  await phone.openTab('More')
  await phone.press('Change password')
  const fill = async (current: string, next: string) => {
    await page.getByLabel('Password', { exact: true }).fill(current)
    await page.getByLabel('New password', { exact: true }).fill(next)
    await page.getByLabel('Confirm new password', { exact: true }).fill(next)
    await phone.press('Save changes')
  }
  await phone.press('Save changes')
  const reason = page.getByRole('alert').filter({ hasText: 'Password is required' })
  const { y = 0, height = 0 } = (await page.getByLabel('Password', { exact: true }).boundingBox()) ?? {}
  // The message has to sit below the field's lower edge: with y at 200 and a height of 40, beyond
  // 240. It is polled because the layout may still be moving.
  await expect.poll(async () => (await reason.boundingBox())?.y, 'The field is in sight').toBeGreaterThan(y + height)
  // Too short a password is stopped on the phone. The three calls counted at the end are the wrong
  // current password, the faulted one and the one that succeeds.
  await fill('brovanta', 'short')
  await phone.look('change-password')
  await expect(page.getByLabel('New password', { exact: true })).toHaveAttribute('aria-invalid', 'true')
  await fill('not-this-one', 'long-enough')
  await phone.sees('The current password is wrong.')
  await expect(page.getByLabel('Password', { exact: true })).toHaveAttribute('aria-invalid', 'true')
  // The error is tied to a field, and its text is what must be shown, although the answer has a
  // general message too.
  const errors = { new_password: ['It was in a leak.'] }
  await service.fault({ path: '/api/profile/password', status: 422, body: { message: 'Not saved.', errors } })
  await fill('brovanta', 'long-enough')
  await phone.sees('It was in a leak.')
  await fill('brovanta', 'long-enough')
  await phone.sees('Password changed successfully')
  await phone.press('Save changes')
  await phone.sees('Clara Holm')
  // Two were refused; what is saved isn't sent again.
  expect(await service.log('PUT /api/profile/password')).toHaveLength(3)
})
