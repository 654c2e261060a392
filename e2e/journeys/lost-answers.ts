// In lifts and basements: the service does what it is asked, and nobody here learns of it.
import { expect } from '@playwright/test'
import { bookToAddress, chooseService, goToReview, openNewBooking, pick, sent } from '../booking-form'
import { journey } from '../journey'
import type { Phone } from '../phone'

/**
 * Anchored at its start only, so the notice may go on after these two sentences without breaking
 * the journeys that look for it.
 */
const LOST = /^No answer came\. It may be done all the same/

journey('who has taken a shift without learning it reads so, also at a second try', async ({ phone }) => {
  const { page, service } = phone
  await phone.signIn('talent@brovanta.test')
  await phone.openTab('Notifications')
  await phone.openTab('Requests')
  await page.getByRole('button', { name: 'Accept, ID: 6' }).waitFor()
  // The list can't be read anew either: the request still stands there.
  await service.fault({ path: '/api/potential-bookings', times: 0, status: 500, body: { message: 'Not now.' } })
  // Has to be set before the press that it is meant for. The request itself still reaches the
  // service, as the log at the end of this journey shows; what the app loses is the reply.
  await phone.loseAnswer('bookings/6/accept')
  await phone.press('Accept, ID: 6')
  await phone.sees(LOST)
  await phone.sees("You are assigned to Elm Ward's booking for Nurse")
  await phone.look('lost-answer')
  await phone.tapBeside()
  await phone.press('Accept, ID: 6')
  await phone.sees(/^You are assigned to Elm Ward's booking for Nurse, /)
  // Accept was pressed twice, yet the service has one request in its log. The second press
  // therefore has to find out that the shift is already taken, and say so, without sending another
  // POST.
  expect(await service.log('POST /api/bookings/6/accept')).toHaveLength(1)
})

journey('the steps of a shift show what the service knows of them', async ({ phone }) => {
  const { page } = phone
  const sheet = page.getByRole('dialog')
  await phone.signIn('tracker@brovanta.test')
  await phone.press('Start time tracker')
  await page.getByRole('button', { name: /^Booking, .*Nurse$/ }).waitFor()
  // The pattern names the path after /api/. Here it ends without an id, while the break and the
  // check-out below need a wildcard for what follows the last slash.
  await phone.loseAnswer('check-in')
  await phone.press('Check in')
  // It stays until it is read, above a sheet that closes.
  await page.getByRole('alertdialog', { name: 'Check in' }).getByText(LOST).waitFor()
  // The notice has the role alertdialog, which a search for the role dialog doesn't match. So this
  // waits for the sheet alone, while the notice is still open and OK has yet to be pressed.
  await sheet.waitFor({ state: 'detached' })
  await phone.look('lost-check-in')
  await phone.press('OK')

  await phone.loseAnswer('start-break/*')
  await phone.press('Take a break')
  await phone.press('Yes')
  await phone.press('OK')
  // No answer said that the break began. The Resume button can appear only if the app takes the
  // state of the shift from somewhere else than the lost reply, and the next steps need it to end
  // the break.
  await page.getByRole('button', { name: 'Resume' }).waitFor()
  await phone.press('Resume')
  await phone.press('Yes')
  await phone.sees('Break end successful!')

  await phone.press('Check-out')
  await sheet.getByRole('textbox', { name: 'Description' }).fill('The ward is closed')
  await phone.loseAnswer('check-out/*')
  await phone.press('Checkout')
  await phone.press('Yes')
  await phone.press('OK')
  await page.getByRole('button', { name: 'Start time tracker' }).waitFor()
  await sheet.waitFor({ state: 'detached' })
  // What was written about that shift isn't about the next one.
  await phone.press('Start time tracker')
  await expect(sheet.getByRole('textbox', { name: 'Description' })).toHaveValue('')
})

journey('a booking that may be made already is made once more only on request', async ({ phone }) => {
  const { service } = phone
  // Reads the log anew at each call, so it can be asked before and after a step. Here it goes from
  // 1, after the lost answer and a No, to 2 after the Yes.
  const made = async () => (await service.log('POST /api/bookings')).length
  await phone.signIn('customer@brovanta.test')
  await openNewBooking(phone)
  await chooseService(phone, 'Chef')
  await phone.press('Next')
  await goToReview(phone, { isNew: true })
  await phone.loseAnswer('bookings')
  await phone.press('Book now')
  await phone.sees(LOST)
  await phone.press('Book now')
  await phone.sees('Send it once more?')
  await phone.look('book-once-more')
  await phone.press('No')
  expect(await made()).toBe(1)
  // Also once it is corrected: the first one would be there beside it.
  await phone.press('Back')
  await phone.press('Back')
  // Changes the booking before it is sent again. The Yes further down still needs a question to
  // answer, so a corrected booking must not slip through as if the first had never been sent.
  await phone.page.getByRole('checkbox', { name: 'Single booking' }).click()
  await pick(phone, 'End date & time', { Date: '2035-05-16' })
  await goToReview(phone)
  await phone.press('Book now')
  await phone.press('Yes')
  await phone.sees('Your booking is now made')
  expect(await made()).toBe(2)
})

/**
 * Needs the login form to be on the page already. The faults go first: both callers have the
 * service refuse the paths below /api with 401 for as long as the fault stands, and the new
 * session would be met by it too.
 */
async function signInAgain({ page, press, service }: Phone, email: string) {
  await service.clearFaults()
  await page.getByLabel('Email address').fill(email)
  await page.getByLabel('Password', { exact: true }).fill('brovanta')
  await press('Login')
}

journey('a session that ends while something is saved says so, once, and leaves what was typed', async ({ phone }) => {
  const { page, service } = phone
  await phone.signIn('hours@brovanta.test')
  await phone.openTab('Time Tracker')
  await phone.press('Manual Entry')
  await page.getByRole('textbox', { name: 'Hours' }).fill('7,5')
  // Set only once the hours are typed, so that the form opens normally and saving is the first
  // step to be refused. With times: 0 the refusal lasts until clearFaults.
  await service.fault({ path: '/api/*', times: 0, status: 401, body: { message: 'Unauthenticated.' } })
  await phone.press('Add Time Entry')
  await phone.sees('Your session has ended. Please sign in again.')
  await phone.sees('Welcome back')
  // However many requests were refused, there is one alert. The next check makes sure that the
  // service's own wording doesn't reach the user beside it.
  await expect(page.getByRole('alert')).toHaveCount(1)
  await expect(page.getByText('Unauthenticated.')).toHaveCount(0)

  await signInAgain(phone, 'hours@brovanta.test')
  await phone.openTab('Time Tracker')
  await phone.press('Manual Entry')
  await expect(page.getByRole('textbox', { name: 'Hours' })).toHaveValue('7,5')
  // Who closes the form gives it up.
  await phone.press('Close')
  await phone.press('Yes')
  await page.getByRole('dialog').waitFor({ state: 'detached' })
  await phone.press('Manual Entry')
  await expect(page.getByRole('textbox', { name: 'Hours' })).toHaveValue('')
})

journey(
  'a booking waits for its author when their session ends, in the department in which it was begun',
  async ({ phone }) => {
    const { page, service } = phone
    await phone.signIn('customer@brovanta.test')
    await phone.openTab('More')
    await phone.press('Switch department')
    await page.getByRole('dialog').getByText('Oak Ward').click()
    await phone.press('Close')
    await openNewBooking(phone)
    await chooseService(phone, 'Nurse')
    await phone.press('Next')
    await phone.press('Add a Break')
    await page.getByRole('textbox', { name: 'Minutes' }).fill('45')
    // The wait starts before the press and is awaited after it. Were it started later, the file
    // chooser could open unnoticed and the journey would hang until its timeout.
    const chooser = page.waitForEvent('filechooser')
    await phone.press('Add attachment')
    await (await chooser).setFiles({ name: 'Plan.pdf', mimeType: 'application/pdf', buffer: Buffer.from('%PDF-1.4') })
    await page.getByRole('button', { name: 'Remove Plan.pdf' }).waitFor()
    // Once it is stored.
    await expect(page.getByRole('button', { name: 'Next', exact: true }).last()).toBeEnabled()
    // Comes after the upload is through, so that the attachment is part of what has to outlive the
    // session. Set earlier, the fault could hit the storing of the file instead of the step to the
    // next page.
    await service.fault({ path: '/api/*', times: 0, status: 401, body: { message: 'Unauthenticated.' } })
    await phone.press('Next')
    await phone.sees('Welcome back')

    await signInAgain(phone, 'customer@brovanta.test')
    await openNewBooking(phone)
    await phone.sees('You go on with your booking for Oak Ward.')
    await expect(page.getByRole('radio', { name: 'Nurse' })).toBeChecked()
    await phone.press('Next')
    await expect(page.getByRole('textbox', { name: 'Minutes' })).toHaveValue('45')
    await phone.sees('Plan.pdf')
    await bookToAddress(phone)
    await phone.sees('Your booking is now made')
    // An array given to toMatchObject must also agree in length, so this proves that one booking
    // was sent. Department 2 is Oak Ward, chosen before the session ended.
    expect(await sent(phone, 'POST /api/bookings')).toMatchObject([
      { department_id: 2, booking_files: [{ name: 'Plan.pdf' }] },
    ])
    // The list is that department's, too, and the next one begins anew.
    await phone.press('Go to my bookings list')
    await phone.row(101).waitFor()
    await openNewBooking(phone)
    await expect(page.getByRole('radio', { name: 'Nurse' })).not.toBeChecked()
  },
)
