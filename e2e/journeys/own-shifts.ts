/*
 * Checks that the days of a booking can differ in state, time and talent, and that customer,
 * talent and supplier are each told their part of it. The first journey builds a series through
 * the API, reads it back day by day from the calendar and compares the lines with fixed texts. The
 * others start from bookings the service already has, found by number. Some change a booking
 * behind the phone's back or hold back list answers, to see what the screen shows in the meantime,
 * so the order of hold, press and release matters in them.
 */
import { expect } from '@playwright/test'
import { FRIDAY, signIn } from '../booking-form'
import { journey } from '../journey'
import type { Phone } from '../phone'

journey.use(FRIDAY)

/**
 * User ids as the API takes them, both for assigning a talent and for withdrawing or accepting
 * one.
 */
const [ANNA, BEN] = [102, 103]

/**
 * The day goes into the text unpadded, so it must have two digits: 14 gives '2027-06-14 08:00:00'.
 * Start and end share the day, so a shift past midnight can't be made with this.
 */
const inJune = (day: number, from = '08:00', to = '16:00') => ({
  start_date: `2027-06-${day} ${from}:00`,
  end_date: `2027-06-${day} ${to}:00`,
})

type Day = { id: number; booking_group_id: number }

/** Anna gets Monday to Friday. Then Monday is worked, Tuesday cancelled, Wednesday later, and Thursday becomes Ben's. */
async function makeSeries({ service }: Phone) {
  // Every call is made as the customer, and path is whatever follows /api/bookings: nothing to
  // create, a query to list, or an id with an action.
  const ask = <Data>(method: string, path: string, body?: object) =>
    service.ask<Data>('customer@brovanta.test', method, `/api/bookings${path}`, body)
  const days = [14, 15, 16, 17, 18].map((day) => inJune(day))
  const given = { service_id: 1, department_id: 1, force_assign: true, assigned_talent_id: ANNA }
  // The first day's times also stand at the top level, beside the list of all five. The answer
  // gives one booking, whose group id is then used to find the others.
  const { booking } = await ask<{ booking: Day }>('POST', '', { ...given, ...days[0], bookings: days })
  const group = booking.booking_group_id
  const filter = `?filter[booking_group_id]=${group}&show_all=true&sort=start_date`
  const { bookings } = await ask<{ bookings: Day[] }>('GET', filter)
  // The names fit the weekdays because the list is sorted by start date. Friday is left out, as
  // nothing happens to it.
  const [monday = 0, tuesday, wednesday, thursday] = bookings.map(({ id }) => id)
  // Status 4 is what the calendar later reads as Completed. It is set through the service's own
  // helper, unlike the steps after it, which go through the API as the customer.
  await service.changeBooking(monday, { status_id: 4 })
  await ask('POST', `/${tuesday}/cancel`)
  const later = inJune(16, '10:00', '18:00')
  await ask('PUT', `/${wednesday}/assigned`, { ...later, timeslots: [later] })
  const evening = inJune(17, '16:00', '23:00')
  // The first talent is withdrawn before the second is accepted, so the day passes from one to the
  // other and never has both.
  await ask('POST', `/${thursday}/withdraw`, { talent_id: ANNA })
  await ask('POST', `/${thursday}/accept`, { talent_id: BEN, department_id: 1 })
  // Handed back uncalled. The caller first compares Thursday at its old hours and moves it later,
  // while the phone is in use.
  const moveThursday = () => ask('PUT', `/${thursday}/assigned`, { ...evening, timeslots: [evening] })
  return { group, moveThursday }
}

/**
 * These lines have the exact form daysOf builds: name, status, time, talent. Thursday still has
 * its 08:00 start here because the lines are compared before moveThursday runs.
 */
const WORKED = 'Mon 14: Completed, 08:00 - 16:00, Anna Berg'
const CANCELLED = 'Tue 15: Cancelled, 08:00 - 16:00, Anna Berg'
const RETIMED = 'Wed 16: Assigned, 10:00 - 18:00, Anna Berg'
const GIVEN_AWAY = 'Thu 17: Assigned, 08:00 - 16:00, Ben Dahl'
const AS_BEFORE = 'Fri 18: Assigned, 08:00 - 16:00, Anna Berg'

/** What the calendar behind "View bookings" tells of each day. */
async function daysOf({ page }: Phone) {
  await page.getByRole('link', { name: 'View bookings' }).click()
  // A day's button is known by a name that ends in a time, such as ' - 16:00', which sets it apart
  // from the dialog's other buttons.
  const days = page.getByRole('dialog', { name: 'Preview' }).getByRole('button', { name: / - \d\d:00$/ })
  // all() doesn't wait for anything, so without this the loop could run over an empty list.
  await days.first().waitFor()
  const told: string[] = []
  for (const day of await days.all()) {
    await day.click()
    await page.getByRole('menuitem', { name: 'Info' }).click()
    const info = page.getByRole('dialog', { name: /^Shift - / })
    // The labels in the dialog's text serve as separators, and the s flag lets a match run over
    // line breaks. 'Shift - Mon 14' followed by Status gives the name 'Mon 14'. The last group
    // takes all that remains, hence the trim below. Without a match the parts are undefined, and
    // the line fails the comparison instead of throwing.
    const [, name, status, time, talent] =
      /Shift - (.+?)\s+Status\s+(.+?)\s+Time\s+(.+?)\s+Talent name\s+(.+)/s.exec(await info.innerText()) ?? []
    told.push(`${name}: ${status}, ${time}, ${talent?.trim()}`)
    await info.getByRole('button', { name: 'Close' }).click()
    // The next day's dialog matches the same pattern, so the old one has to be gone before the
    // loop goes on.
    await info.waitFor({ state: 'detached' })
  }
  return told
}

journey('each day of a series tells its own to customer and talents, and who would lose it', async ({ phone }) => {
  const { page } = phone
  const { group, moveThursday } = await makeSeries(phone)
  // Signs in anew and opens the series from the list. The expected range starts on 16 June
  // although the series starts on the 14th: Monday is worked and Tuesday cancelled by then.
  const open = async (email: string, from: string, to: string) => {
    await signIn(phone, email)
    await phone.openTab('Bookings')
    await phone.sees(`${from}\n${to}`)
    // The newest row; a booking may have the same number.
    await phone.row(group).first().click()
  }
  await open('talent@brovanta.test', '16 Jun, 2027 @ 10:00', '18 Jun, 2027 @ 16:00')
  await page.getByRole('button', { name: 'Date', exact: true }).click()
  await phone.sees('Jun 15,2027 - Jun 15,2027 (Cancelled)')
  await phone.sees('Jun 16,2027 - Jun 16,2027, 10:00 - 18:00')
  await phone.sees('08:00 - 16:00, 10:00 - 18:00')
  await phone.look('series-of-talent')
  // Thursday is missing for this talent, who was withdrawn from it. The customer's calendar
  // further down has all five days.
  expect(await daysOf(phone)).toEqual([WORKED, CANCELLED, RETIMED, AS_BEFORE])

  await signIn(phone, 'talent@brovanta.test')
  await phone.openTab('Schedule')
  // Waiting for each week's heading keeps the next press from coming before the schedule has
  // moved.
  for (const week of ['May 17 - 23', 'May 24 - 30', 'May 31 - Jun 6', 'Jun 7 - 13', 'Jun 14 - 20']) {
    await phone.press('Next')
    await phone.sees(week)
  }
  await page.getByRole('button', { name: /^Nurse, 16 Jun/ }).click()
  await page.getByRole('menuitem', { name: 'Details' }).click()
  await phone.sees('Jun 16,2027 - Jun 16,2027')

  await open('customer@brovanta.test', '16 Jun, 2027 @ 10:00', '18 Jun, 2027 @ 16:00')
  await phone.press('Cancel Booking')
  // The cancelled Tuesday is in nobody's list, while the completed Monday still is. The prompt is
  // then declined, so the series can be read unchanged afterwards.
  await phone.sees('Anna Berg: 14 Jun, 16 Jun, 18 Jun\nBen Dahl: 17 Jun')
  await phone.look('cancelling-series')
  await phone.press('No, Keep it')
  expect(await daysOf(phone)).toEqual([WORKED, CANCELLED, RETIMED, GIVEN_AWAY, AS_BEFORE])

  await open('talent2@brovanta.test', '17 Jun, 2027 @ 08:00', '17 Jun, 2027 @ 16:00')
  expect(await daysOf(phone)).toEqual([GIVEN_AWAY])
  await page.keyboard.press('Escape')
  await phone.tapBeside()
  await phone.openTab('More')
  // The shift moves while the phone is on another tab, so returning to Bookings must bring the new
  // hours without a new sign-in.
  await moveThursday()
  await phone.openTab('Bookings')
  await phone.sees('17 Jun, 2027 @ 16:00\n17 Jun, 2027 @ 23:00')
})

journey(
  'of a booking that still looks for others each has their own shift, on the board and in lists',
  async ({ phone }) => {
    const { page } = phone
    const sheet = page.getByRole('dialog', { name: 'Booking details' })
    // Booking 9: Monday to Friday, of which Ben has the first and Cleo, whom a supplier sends, the second.
    await signIn(phone)
    await phone.openTab('Scheduling')
    for (const week of ['May 17-23', 'May 24-30', 'May 31-06']) {
      await phone.press('Next')
      await page.getByRole('button', { name: week }).waitFor()
    }
    // Clicks a shift on the board and waits until the sheet shows all the given texts. A text may
    // occur more than once in it, so the first match will do.
    const opens = async (shift: string | RegExp, ...told: (string | RegExp)[]) => {
      await page.getByRole('button', { name: shift }).click()
      for (const text of told) await sheet.getByText(text).first().waitFor()
    }
    await opens(/^Nurse, 08:00 - 16:00, Ben Dahl, Mon 31$/, 'Assigned', 'Ben Dahl', '2027-05-31 at 16:00')
    await phone.look('board-hired-shift')
    await phone.press('Cancel Booking')
    // The prompt covers the whole booking, with both talents, although it was opened from one
    // talent's day.
    await phone.sees('Ben Dahl: 31 May\nCleo Ek: 01 Jun')
    await phone.press('No')
    await phone.tapBeside()

    await signIn(phone, 'supplier@brovanta.test')
    await phone.openTab('Bookings')
    // The supplier's row has the one day of its own talent, not the booking's Monday to Friday.
    await phone.sees('01 Jun, 2027 @ 08:00\n01 Jun, 2027 @ 16:00')
    await phone.row(9).click()
    for (const text of ['Assigned', 'Cleo Ek', 'Jun 01,2027 - Jun 01,2027'])
      await sheet.getByText(text).first().waitFor()
    // This comes after the waits above; on a sheet still loading, a count of zero would prove
    // nothing.
    await expect(sheet.getByText('Ben Dahl')).toHaveCount(0)
    await phone.look('shared-booking-of-supplier')
  },
)

journey("an agency's talent who was taken off a shift reads so, and has it in no list", async ({ phone }) => {
  const { service } = phone
  const given = { talent_id: 104, department_id: 30 }
  await service.ask('supplier@brovanta.test', 'POST', '/api/bookings/12/accept', given)
  await phone.signIn('talent3@brovanta.test')
  await phone.openTab('Bookings')
  await phone.row(12).waitFor()
  // The talent is taken off while the list is already on screen, so the row is out of date and can
  // still be tapped. Opening it has to tell the news, and the row goes afterwards.
  await service.ask('customer@brovanta.test', 'POST', '/api/bookings/12/withdraw', { talent_id: 104 })
  await phone.row(12).click()
  await phone.sees('You no longer have this shift')
  await phone.look('shift-taken-away')
  await phone.tapBeside()
  await phone.row(12).waitFor({ state: 'detached' })
})

journey('what was cancelled shows at once, however long the lists take', async ({ phone }) => {
  const { page } = phone
  await phone.signIn('customer@brovanta.test')
  await phone.openTab('Bookings')
  await phone.row(5).click()
  await page.getByRole('button', { name: 'Cancel Booking' }).waitFor()
  // The holds are set once the sheet has its button, so they catch the reloads after cancelling
  // and not the first load. Until the release, whatever shows as cancelled can't come from these
  // answers.
  const releases = [
    await phone.hold('**/api/active-bookings?*'),
    await phone.hold('**/api/bookings/5?include=service*'),
  ]
  await phone.press('Cancel Booking')
  await phone.press('Cancel')
  await phone.sees('The booking is successfully cancelled')
  await page.getByRole('dialog').waitFor({ state: 'detached' })
  // The exact text keeps 'ID: 5' from matching a longer number, and '..' steps up to the element
  // around it, where the status is looked for.
  const row = page.getByText('ID: 5', { exact: true }).locator('..')
  await row.getByText('Cancelled').waitFor()
  await phone.row(5).click()
  const sheet = page.getByRole('dialog', { name: 'Booking details' })
  await sheet.getByText('Cancelled').waitFor()
  await phone.look('cancelled-at-once')
  await expect(sheet.getByRole('button', { name: 'Cancel Booking' })).toHaveCount(0)
  releases.forEach((release) => release())
  // Once the held answers are let go, the check is repeated, so a late answer can't bring the
  // cancel button back unnoticed.
  await sheet.getByRole('button', { name: 'Print' }).waitFor()
  await expect(sheet.getByRole('button', { name: 'Cancel Booking' })).toHaveCount(0)
})

journey('one of several talents is rated, which shows at once', async ({ phone }) => {
  const { page, service } = phone
  const sheet = page.getByRole('dialog', { name: 'Give feedback to talent' })
  // Completing the booking before the sign-in is what puts it under Historic Bookings.
  await service.changeBooking(9, { status_id: 4 })
  await signIn(phone)
  await phone.openTab('Bookings')
  await phone.openTab('Historic Bookings')
  await phone.row(9).waitFor()
  const release = await phone.hold('**/api/historic-bookings?*')
  // A locator is looked up anew at each use, so the same one can be clicked here and later be
  // waited on until it is gone.
  const ask = phone.row(9).locator('../..').getByRole('button', { name: 'Give feedback to talent' })
  await ask.click()
  await sheet.getByRole('button', { name: /^Talent/ }).click()
  await page.getByRole('menuitem', { name: 'Cleo Ek' }).click()
  await sheet.getByLabel('Any other comment').fill('Thanks')
  await phone.look('rating-one-of-several')
  await sheet.getByRole('button', { name: 'Submit' }).click()
  await phone.sees('Rating successful!')
  // The list's reload is still held at this point, so the button must vanish because of the rating
  // itself.
  await ask.waitFor({ state: 'detached' })
  const [sent] = await service.log('POST /api/bookings/9/feedback')
  expect(sent?.body).toMatchObject({ review_to_id: 104 })
  release()
})
