/*
 * Follows a talent's working time from check-in to check-out, then hours entered by hand, then the
 * settings that decide which of the two a talent gets. Many journeys hold or lose an answer, or
 * change something through the service behind the app's back, and then check that the screen stays
 * right. What was sent is read from the service's log, where refused requests count as well. The
 * clock, the bookings and the talents' ids belong together: helpers that give out shifts move the
 * service's clock back first and return it to FRIDAY's time before the phone signs in.
 */
import { expect } from '@playwright/test'
import { addDays } from '../../service/frame/time'
import type { Booking } from '../../src/api/bookings'
import { FRIDAY } from '../booking-form'
import { journey } from '../journey'
import type { Phone } from '../phone'

journey.use(FRIDAY)

/** Presses a step of the shift and agrees to the question that follows. */
async function step(phone: Phone, name: string) {
  await phone.press(name)
  await phone.press('Yes')
}

journey('a talent checks in, rests, and says why the shift ends early', async ({ phone }) => {
  const { page, service } = phone
  // The check-in sheet is a script of its own that is fetched when needed. It is held before
  // signing in, so the press on the button surely comes ahead of it.
  const loadSheet = await phone.hold('**/CheckInModal-*.js')
  await phone.signIn('tracker@brovanta.test')
  await phone.press('Start time tracker')
  // Who is faster than the sheet gets it then.
  loadSheet()
  // The only booking of the day is chosen.
  await page.getByRole('button', { name: /^Booking, .*Nurse$/ }).waitFor()
  await phone.press('Projects')
  await page.getByRole('radio', { name: 'Training' }).click()
  await page.getByRole('textbox', { name: 'Description' }).fill('Early shift')
  await phone.look('check-in')
  const answerCheckIn = await phone.hold('**/api/check-in')
  await phone.press('Check in')
  await phone.press('Close')
  await page.getByRole('dialog').waitFor({ state: 'detached' })
  // It is on its way: nobody is asked to begin once more.
  await expect(page.getByRole('button', { name: 'Start time tracker' })).toHaveCount(0)
  answerCheckIn()
  await phone.sees('Check-in successful!')
  // Matching against a list compares its length too, so a second check-in sent by closing and
  // waiting would fail here.
  expect((await service.log('POST /api/check-in')).map(({ body }) => body)).toMatchObject([
    { booking_id: 1, talent_id: 109, projects: ['Training'], tags: [], description: 'Early shift' },
  ])

  await step(phone, 'Take a break')
  await phone.sees('Break start successful!')
  await phone.look('dashboard')
  await phone.openTab('Time Tracker')
  // With the break begun, the work before it is a finished span and shows both its times.
  await phone.sees(/^\d\d:\d\d - \d\d:\d\d$/)
  await step(phone, 'Resume')
  // Checking out first asks the service whether the end is in order. The answer is kept back until
  // the talent has gone to another tab, where it must lead to a message and not to a checkout
  // sheet.
  const answerCheck = await phone.hold('**/api/validate-check-out/*')
  await phone.press('Check Out')
  await phone.openTab('Dashboard')
  answerCheck()
  await phone.sees('You are still checked in.')
  await phone.openTab('Time Tracker')
  await phone.press('Check Out')
  await page.getByRole('dialog', { name: 'Checkout' }).waitFor()
  const reason = page.getByRole('textbox', { name: 'Description' })
  // What was written at check-in is offered again at check-out and can be replaced.
  await expect(reason).toHaveValue('Early shift')
  await reason.fill('The ward is closed')
  await phone.look('check-out')

  const body = { status: 'error', message: 'Not now.' }
  await service.fault({ method: 'POST', path: '/api/check-out/*', status: 500, body })
  await step(phone, 'Checkout')
  await phone.sees('Not now.')
  // A refused check-out must leave the sheet open with the new text, since the next try sends it
  // as it stands.
  await expect(reason).toHaveValue('The ward is closed')
  await step(phone, 'Checkout')
  await phone.sees('Check-out successful!')
  // Without exact, a name matches by part and in any case, which would let other buttons through.
  await page.getByRole('button', { name: 'Check in', exact: true }).waitFor()
  await phone.look('time-tracker')

  // The same phone now signs in as the customer, to see that the reason has reached the one who
  // decides on the sheet.
  await phone.signIn('customer@brovanta.test')
  await phone.openTab('More')
  await phone.press('Timesheets')
  await page.getByRole('button', { name: /^Tor Juhl/ }).click()
  await page.getByRole('button', { name: /^Work, / }).click()
  await phone.sees('The ward is closed')
})

journey('each step of a shift leads to the next one before any list has been read again', async ({ phone }) => {
  const { page, service } = phone
  await phone.signIn('tracker@brovanta.test')
  await phone.openTab('Time Tracker')
  await phone.press('Check in')
  await page.getByRole('button', { name: /^Booking, .*Nurse$/ }).waitFor()
  // Held from before the check-in until the end, so every change on the screen has to follow from
  // the answers to the steps themselves.
  const read = await phone.holdReading('check-in-details', 'time-sheets', 'my-bookings')
  await phone.press('Check in')
  await step(phone, 'Start Break')
  await step(phone, 'Resume')
  await step(phone, 'Start Break')
  await step(phone, 'Resume')
  // Work, break, work, break, work make five spans. The last one is still running and has no end,
  // which is why the second time may be missing.
  await expect(page.getByText(/^\d\d:\d\d - (\d\d:\d\d)?$/)).toHaveCount(5)
  await phone.press('Check Out')
  await step(phone, 'Checkout')
  await phone.sees('Check-out successful!')
  await phone.press('Check in')
  await page.getByRole('button', { name: /^Booking, / }).waitFor()
  // What was worked isn't offered once more.
  await expect(page.getByRole('button', { name: /^Booking, .*Nurse$/ })).toHaveCount(0)
  read()
  // Split at the slashes, /api/check-in gives an empty string, api and check-in, so index 2 is the
  // step. An id that follows the step is left out by this.
  const steps = (await service.log()).filter(({ method }) => method === 'POST').map(({ path }) => path.split('/')[2])
  expect(steps).toEqual(['check-in', 'start-break', 'end-break', 'start-break', 'end-break', 'check-out'])
})

journey(
  'who went on a break resumes and checks out on another phone, whatever the rules are by then',
  async ({ phone }) => {
    const { page, service } = phone
    const body = { status: 'error', message: 'Not now.' }
    // The fault names no method, and it is set before signing in so that it meets the first
    // reading of the shift.
    await service.fault({ path: '/api/check-in-details', status: 500, body })
    await phone.signIn('pool07@brovanta.test')
    // Nobody who may be at work is asked to begin.
    await phone.sees('Not now.')
    await expect(page.getByRole('button', { name: 'Start time tracker' })).toHaveCount(0)
    await phone.press('Reload')
    await step(phone, 'Resume')
    await phone.sees('Break end successful!')
    await page.getByRole('button', { name: 'Take a break' }).waitFor()
    const rules = { functionality_active: true, can_register_working_hours: true, department_id: 1 }
    // The setting changes while the shift is running. The phone learns of it at the next sign-in,
    // and the shift must still be finished the way it was begun.
    await service.ask('customer@brovanta.test', 'POST', '/api/users/127/1/talent-time-sheet-setting', rules)
    await phone.signIn('pool07@brovanta.test')
    await phone.openTab('Time Tracker')
    // Three spans: work, the break that was ended above, and the work since then.
    await expect(page.getByText(/^\d\d:\d\d - (\d\d:\d\d)?$/)).toHaveCount(3)
    await phone.look('at-work-by-other-rules')
    await step(phone, 'Check Out')
    await phone.sees('Check-out successful!')
    // Entry by hand is offered once the shift is over, as the new setting has it.
    await page.getByRole('button', { name: 'Manual Entry' }).waitFor()
  },
)

journey(
  'who works in another ward than the app shows is asked to switch before the shift begins',
  async ({ phone }) => {
    const { page, service } = phone
    const wards = { name: 'Tor Juhl', email: 'tracker@brovanta.test', departments: [1, 2] }
    // The talent has to belong to both wards, or there would be nothing to switch between.
    await service.ask('customer@brovanta.test', 'PUT', '/api/users/109', wards)
    // The script runs at each page load ahead of the app's own code, so the app starts with ward 2
    // remembered. It must be added before signing in opens the page.
    await phone.context.addInitScript(() => localStorage.setItem('@BROVANTA:department_id', '2'))
    await phone.signIn('tracker@brovanta.test')
    await phone.press('Start time tracker')
    await phone.sees('Your shift is in Elm Ward. Switch to it?')
    await phone.press('Switch')
    await page.getByRole('button', { name: /^Booking, .*Nurse$/ }).waitFor()
    await phone.press('Check in')
    await phone.sees('Check-in successful!')
    const sent = (await service.log('POST /api/check-in')).map(({ body }) => body)
    // The ward sent is that of the booking, 1, and no longer the 2 that the app started with.
    expect(sent).toMatchObject([{ booking_id: 1, department_id: 1 }])
  },
)

/**
 * Signs in apart from the app, asks which sheet is open and checks out of it by its id. These
 * requests don't go through the app's own code, so the screen goes on showing a running shift. The
 * talent must be checked in, as the id is read from the open sheet, which the answer gives as a
 * single object in spite of its plural name.
 */
async function endElsewhere({ page, service }: Phone, email: string) {
  const { token } = await service.signIn(email)
  const headers = { Authorization: `Bearer ${token}`, 'x-brv-active-user-role': '3' }
  const details = await page.request.get('/api/check-in-details', { headers })
  const { id } = (await details.json()).data.time_sheets
  await page.request.post(`/api/check-out/${id}`, { headers })
}

journey('a shift that ended elsewhere is over here too, once a step is refused', async ({ phone }) => {
  const { page, service } = phone
  await phone.signIn('pool06@brovanta.test')
  // The locator is looked up at each use, so it serves for both talents below.
  const rest = page.getByRole('button', { name: 'Take a break' })
  await rest.waitFor()
  await endElsewhere(phone, 'pool06@brovanta.test')
  await step(phone, 'Take a break')
  await phone.sees('You are not checked in.')
  // The refusal alone has to bring the screen back to its start: nothing is reloaded here.
  await page.getByRole('button', { name: 'Start time tracker' }).waitFor()
  await expect(rest).toHaveCount(0)

  // Where a booking tells how long the shift should be, its end is checked first.
  await service.ask('tracker@brovanta.test', 'POST', '/api/check-in', { booking_id: 1, department_id: 1 })
  await phone.signIn('tracker@brovanta.test')
  await rest.waitFor()
  await endElsewhere(phone, 'tracker@brovanta.test')
  // Pressed without the agreeing Yes of step, because the refusal comes before any question is
  // asked.
  await phone.press('Check-out')
  await phone.sees('You are not checked in.')
  await page.getByRole('button', { name: 'Start time tracker' }).waitFor()
})

/** Sets a time or a day in the picker that the field opens. */
async function pick({ page, press }: Phone, field: string, text: string) {
  // A field's button is named after the field and its value, as in "Work end, 16:30", so only the
  // start is matched. The last match is the one in the sheet on top.
  await page
    .getByRole('button', { name: new RegExp(`^${field}`) })
    .last()
    .click()
  await page.getByRole('dialog').last().getByRole('textbox').fill(text)
  // press is taken out of the phone and called alone, so it has to work without the phone as its
  // receiver.
  await press('Confirm')
}

/** So many days after Monday of last week. */
const lastWeek = (plus: number) => addDays('2027-05-03', plus)

journey('a talent enters a day and a night by hand', async ({ phone }) => {
  const { page, service } = phone
  await phone.signIn('byhand@brovanta.test')
  await phone.openTab('Time Tracker')
  await phone.look('manual-entry')
  await phone.press('Manual Entry')
  // The sheet opens on today, a day without a booking for this talent.
  await page.getByRole('button', { name: 'Booking, No bookings are assigned on this date' }).waitFor()
  await pick(phone, 'Date', lastWeek(1))
  // The booking follows from the day.
  await page.getByRole('button', { name: /^Booking, .* 08:00 .*Nurse$/ }).waitFor()
  await pick(phone, 'Work start', '08:00')
  await pick(phone, 'Work end', '16:30')
  // The end is set before the start and lies 15 minutes after the shift's own end at 16:30, so the
  // entry is refused until it becomes 12:30.
  await pick(phone, 'Break End', '16:45')
  await pick(phone, 'Break Start', '12:00')
  await phone.press('Add Time Entry')
  await phone.sees('The break must lie within the shift')
  await pick(phone, 'Break End', '12:30')
  await phone.sees(/^Your registered time is different/)
  await phone.look('time-entry')
  await phone.press('Close')
  await phone.sees('What you have filled in will be lost.')
  // No keeps the sheet with everything in it, and the tries below send those same values.
  await phone.press('No')

  await service.fault({
    method: 'POST',
    path: '/api/time-sheets',
    status: 422,
    body: { status: 'error', message: 'Not now.' },
  })
  await phone.press('Add Time Entry')
  await phone.sees('Not now.')
  await page.getByRole('button', { name: 'Work end, 16:30' }).waitFor()
  await phone.press('Add Time Entry')
  await phone.sees('Time sheet recorded successfully!')

  await phone.press('Manual Entry')
  // The night is known by its times, before there is a booking.
  await pick(phone, 'Work start', '22:00')
  // An end at 06:00 that is earlier than the start at 22:00 makes this a shift into the next day.
  await pick(phone, 'Work end', '06:00')
  // Nobody has worked tonight's yet.
  await page.getByRole('button', { name: 'Date, 2027-05-13' }).waitFor()
  // On which it ended.
  await pick(phone, 'Date', lastWeek(3))
  await page.getByRole('button', { name: /^Booking, .* 22:00 - @ 06:00.*Nurse$/ }).waitFor()
  // The day entered above was sent to the same path, so it is cleared to leave the night alone in
  // the log.
  await service.clearLog()
  await phone.loseAnswer('time-sheets/')
  await phone.press('Add Time Entry')
  await phone.sees(/^No answer came/)
  // It is there by now: the second try finds it, with its booking.
  await phone.press('Add Time Entry')
  await phone.sees(/22:00 - .* 06:00/)
  await phone.look('latest-entries')
  const sent = (await service.log('POST /api/time-sheets')).map(({ body }) => body)
  // The day picked was 6 May, when the night ended. What is sent belongs to 5 May, when it began,
  // and the start carries that day too. There is one such request although the button was pressed
  // twice.
  expect(sent).toMatchObject([{ date: lastWeek(2), check_in_time: `${lastWeek(2)} 22:00`, booking_id: 50 }])
})

journey(
  'hours stay those of the shift that was worked, though the next one, and the next day, begin meanwhile',
  async ({ phone }) => {
    const { page, service } = phone
    // Books the talent for a span of one day, given as times such as 06:00, and forces the
    // assignment. It returns the pending request, so callers must wait for it before they move the
    // clock.
    const give = (day: string, from: string, to: string) =>
      service.ask('customer@brovanta.test', 'POST', '/api/bookings', {
        ...{ department_id: 1, service_id: 1, force_assign: true, assigned_talent_id: 110, pools_config: {} },
        ...{ start_date: `${day} ${from}:00`, end_date: `${day} ${to}:00` },
      })
    // At 05:00 all three shifts still lie ahead, the first by one hour. The clock returns to
    // FRIDAY's time before the phone signs in.
    await service.setClock('2027-05-14 05:00:00')
    await give('2027-05-14', '06:00', '09:30')
    await give('2027-05-14', '10:05', '14:00')
    await give('2027-05-15', '09:00', '14:00')
    await service.setClock(FRIDAY.service.now)
    await phone.signIn('byhand@brovanta.test')
    await phone.openTab('Time Tracker')
    await phone.press('Manual Entry')
    await page.getByRole('button', { name: /^Booking, .* 06:00 .*Nurse$/ }).waitFor()
    await pick(phone, 'Work start', '06:00')
    await pick(phone, 'Work end', '09:30')
    // This is a length of time: 14 hours and 10 minutes with the sheet filled in, which carries
    // the phone past midnight. The entry must still be sent for 14 May.
    await phone.leaveFor('14:10:00')
    await phone.press('Add Time Entry')
    await phone.sees('Time sheet recorded successfully!')

    // After midnight, too, nobody has worked the shift of the coming day.
    await phone.press('Manual Entry')
    await page.getByRole('button', { name: /^Booking, .* 10:05 .*Nurse$/ }).waitFor()
    await pick(phone, 'Work start', '10:05')
    await pick(phone, 'Work end', '14:00')
    await phone.press('Add Time Entry')
    // The success text was already shown for the first entry and would not tell the two apart, so
    // the log is asked until the second request is there.
    await expect.poll(() => service.log('POST /api/time-sheets')).toHaveLength(2)
    const sent = (await service.log('POST /api/time-sheets')).map(({ body }) => body)
    const entered = { date: '2027-05-14', booking_id: expect.any(Number) }
    expect(sent).toMatchObject([entered, entered])
  },
)

journey('an entry shows, changes, goes and comes back before any list has been read again', async ({ phone }) => {
  const { page, service } = phone
  // Used twice with the same day and hours. It waits for the booking before setting the times,
  // since the booking follows from the day.
  const fillIn = async () => {
    await phone.press('Manual Entry')
    await pick(phone, 'Date', lastWeek(1))
    await page.getByRole('button', { name: /^Booking, .* 08:00 .*Nurse$/ }).waitFor()
    await pick(phone, 'Work start', '08:00')
    await pick(phone, 'Work end', '16:00')
  }
  await phone.signIn('byhand@brovanta.test')
  await phone.openTab('Time Tracker')
  await fillIn()
  phone.expectError(/No answer after/)
  // All lists; some days alone are looked up before hours are sent.
  const read = await phone.hold(/\/api\/time-sheets\?(?!.*range)/)
  await phone.press('Add Time Entry')
  // The name depends on the end, which the edits below change, so the locator is made for each
  // end.
  const entry = (end: string) => page.getByRole('button', { name: new RegExp(`08:00 - ${end}`) })
  await entry('16:00').click()
  // The end goes to 15:00 and back to 16:00. The second edit has to start from the result of the
  // first, as no list has been read in between.
  for (const end of ['15:00', '16:00']) {
    await phone.press('Options')
    await page.getByRole('menuitem', { name: 'Edit' }).click()
    await pick(phone, 'Work end', end)
    await phone.press('Save changes')
    await page.getByRole('dialog', { name: 'Timesheet' }).getByText(`08:00 - ${end}`, { exact: true }).waitFor()
  }
  await phone.press('Options')
  await page.getByRole('menuitem', { name: 'Remove Timesheet' }).click()
  await phone.sees('Timesheet has been removed')
  await expect(entry('16:00')).toHaveCount(0)
  // The same day and hours are entered again, so the removed entry must neither return nor stand
  // in the way.
  await fillIn()
  await phone.press('Add Time Entry')
  await entry('16:00').waitFor()
  read()
  // Keeps the method of each request that isn't a reading, in the order of the log. Two edits make
  // two PUTs, and the second entry is a POST of its own.
  const changes = (await service.log()).flatMap(({ method }) => (method === 'GET' ? [] : method))
  expect(changes).toEqual(['POST', 'PUT', 'PUT', 'DELETE', 'POST'])
})

journey('a talent records hours and changes what they were for', async ({ phone }) => {
  const { page, service } = phone
  await phone.signIn('hours@brovanta.test')
  await phone.openTab('Time Tracker')
  await phone.press('Manual Entry')
  await pick(phone, 'Date', lastWeek(1))
  const hours = page.getByRole('textbox', { name: 'Hours' })
  // One more than the 24 hours that a day can have.
  await hours.fill('25')
  await phone.press('Add Time Entry')
  await phone.sees('Enter more than 0 and at most 24 hours')
  // The comma counts as a decimal point: 7,5 is shown, and sent, as 7.5.
  await hours.fill('7,5')
  await phone.press('Add Time Entry')
  await page.getByRole('button', { name: /7\.5/ }).click()
  await phone.press('Options')
  await page.getByRole('menuitem', { name: 'Edit' }).click()
  await page.getByRole('textbox', { name: 'Description' }).fill('Inventory')
  await phone.look('edit-entry')
  await phone.press('Save changes')
  await phone.sees('Time sheet recorded successfully!')
  // Looks under the path with and without its final slash. The last of the joined list is checked,
  // so a request with the slash wins where there is one.
  const sent = [...(await service.log('POST /api/time-sheets')), ...(await service.log('POST /api/time-sheets/'))]
  expect(sent.at(-1)?.body).toMatchObject({ date: lastWeek(1), hours: 7.5, booking_id: 20 })
  await phone.sees('7.5 hours')
})

/** Gives the talent two shifts today, and answers their ids. */
async function giveTwoShifts({ service }: Phone, talent_id: number, ...spans: [string, string][]) {
  // Set to 04:00 so that even a shift from 05:00 is still to come when it is booked.
  await service.setClock('2027-05-14 04:00:00')
  const shift = { department_id: 1, service_id: 1, force_assign: true, assigned_talent_id: talent_id, pools_config: {} }
  const ids: number[] = []
  // The shifts are booked one after another and not all at once, because callers take the ids by
  // position and rely on the order of the spans.
  for (const [from, to] of spans) {
    const given = { ...shift, start_date: `2027-05-14 ${from}:00:00`, end_date: `2027-05-14 ${to}:00:00` }
    const answer = await service.ask<{ booking: Booking }>('customer@brovanta.test', 'POST', '/api/bookings', given)
    ids.push(answer.booking.id)
  }
  await service.setClock(FRIDAY.service.now)
  return ids
}

/**
 * Takes a shift from a talent in the customer's name, without the phone knowing. The id may be
 * undefined only because it is read from a list by position; callers must have given that shift
 * first.
 */
const withdraw = ({ service }: Phone, id: number | undefined, talent_id: number) =>
  service.ask('customer@brovanta.test', 'POST', `/api/bookings/${id}/withdraw`, { talent_id })

journey('whoever chose a shift that is theirs no longer checks in without one only on request', async ({ phone }) => {
  const { page, service } = phone
  // Booking 1 is this talent's shift for today. Without it, the two shifts given next are the only
  // choice.
  await withdraw(phone, 1, 109)
  const [, second] = await giveTwoShifts(phone, 109, ['08', '11'], ['11', '14'])
  await phone.signIn('tracker@brovanta.test')
  await phone.press('Start time tracker')
  await page.getByRole('button', { name: /^Booking, / }).click()
  // The shifts touch at 11:00, so the end at 14:00 is what tells the second from the first.
  await page.getByRole('radio', { name: /@ 14:00/ }).click()
  await withdraw(phone, second, 109)
  await phone.press('Check in')
  await phone.sees('You are not allowed to do this.')
  // After the refusal the field is empty again. The shift that remains must not be taken silently
  // in place of the one that was chosen.
  await page.getByRole('button', { name: 'Booking, Please select the booking' }).waitFor()
  await phone.press('Check in')
  await phone.sees('Do you want to go on without a booking?')
  await phone.press('No')
  // The one request is the refused one. Answering No to the question sends nothing.
  expect(await service.log('POST /api/check-in')).toHaveLength(1)
})

journey('hours that may be those of either shift get none only on request', async ({ phone }) => {
  const { page, service } = phone
  // Both shifts last two hours, so the 2 entered below fits either and none is chosen beforehand.
  const ids = await giveTwoShifts(phone, 111, ['05', '07'], ['08', '10'])
  await phone.signIn('hours@brovanta.test')
  await phone.openTab('Time Tracker')
  await phone.press('Manual Entry')
  await page.getByRole('textbox', { name: 'Hours' }).fill('2')
  const booking = page.getByRole('button', { name: 'Booking, Please select the booking' })
  await booking.waitFor()
  await phone.press('Add Time Entry')
  await phone.sees('Do you want to go on without a booking?')
  await phone.press('No')
  await booking.click()
  await page.getByRole('radio', { name: /05:00/ }).click()
  // Withdrawn after it was chosen, so the sheet still offers a shift that the service will refuse.
  await withdraw(phone, ids[0], 111)
  await phone.press('Add Time Entry')
  await phone.sees('This booking belongs to another talent.')
  await booking.click()
  await page.getByRole('radio', { name: /08:00/ }).click()
  await phone.press('Add Time Entry')
  await phone.sees('Time sheet recorded successfully!')
  const sent = (await service.log('POST /api/time-sheets')).map(({ body }) => body)
  // Both tries are logged in the order of the ids: the refused one with the first shift, the
  // accepted one with the second.
  expect(sent).toMatchObject(ids.map((booking_id) => ({ date: '2027-05-14', hours: 2, booking_id })))
})

const openSettings = async (phone: Phone, email: string) => {
  await phone.signIn(email)
  await phone.openTab('More')
  await phone.press('Settings')
}

journey('a customer lets one talent record hours alone', async ({ phone }) => {
  const { page, service } = phone
  await openSettings(phone, 'customer@brovanta.test')
  await phone.press('Time Tracker')
  await phone.look('tracker-settings')
  await phone.press('All talents')
  await phone.look('settings-for')
  await phone.press('Add settings for talent(s)')
  // The talent is searched for inside the dialog, as the page behind it may show names too.
  await page
    .getByRole('dialog')
    .getByRole('button', { name: /^Ben Dahl/ })
    .click()
  await page.getByRole('radio', { name: 'Ben Dahl' }).click()

  await page.getByRole('switch', { name: 'Activate settings' }).click()
  await phone.openTab('Hour registration')
  await page.getByRole('checkbox', { name: 'Mandatory for talents' }).last().click()
  await phone.press('Manage projects')
  // The names are separated by commas with and without a space, and must arrive as three names
  // without spaces around them.
  await page.getByRole('textbox', { name: 'Projects' }).fill('Inventory, Night watch,Training')
  await phone.look('manage-projects')
  await phone.press('Save changes')
  await phone.look('tracker-settings-of-one')

  // One path serves both the fault and the log, so what is made to fail is also what is counted.
  const path = '/api/users/103/1/talent-time-sheet-setting'
  await service.fault({ method: 'POST', path, status: 500, body: { status: 'error', message: 'Not now.' } })
  await phone.press('Save')
  await phone.sees('Not now.')
  await phone.press('Save')
  await phone.sees('You have successfully updated setting.')
  const saved = (await service.log(`POST ${path}`)).map(({ body }) => body)
  const rules = { can_register_working_hours: true, projects: ['Inventory', 'Night watch', 'Training'] }
  // The refused try and the one that succeeds carry the same rules, so nothing chosen was lost in
  // between.
  expect(saved).toMatchObject([rules, rules])

  await phone.signIn('talent2@brovanta.test')
  await phone.openTab('Time Tracker')
  await phone.press('Manual Entry')
  const hours = page.getByRole('textbox', { name: 'Hours' })
  const description = page.getByRole('textbox', { name: 'Description' })
  await hours.fill('7')
  await phone.press('Add Time Entry')
  // The description was made mandatory above, and this talent is held to it although the hours are
  // filled in.
  await phone.sees('This field is required')
  await phone.look('description-required')
  await description.fill('Inventory')
  await phone.press('Add Time Entry')
  await phone.sees('Time sheet recorded successfully!')

  // Whose hours count is asked once nothing is missing.
  await page.getByRole('button', { name: /7 hours/ }).click()
  await phone.press('Options')
  await page.getByRole('menuitem', { name: 'Edit' }).click()
  await hours.fill('8')
  await description.fill('')
  const sheets = await service.ask<{ time_sheets: { id: number; hours: number }[] }>(
    'talent2@brovanta.test',
    'GET',
    '/api/time-sheets?all=true',
  )
  // The 8 typed into the sheet hasn't been sent, so the service still knows the entry by its 7
  // hours.
  const sheet = sheets.time_sheets.find((each) => each.hours === 7)
  // The customer changes the same entry to 6 while the talent is editing it. Saving then has two
  // versions to choose from, 6 and the talent's 8.
  await service.ask('customer@brovanta.test', 'PUT', `/api/time-sheets/${sheet?.id}`, { hours: 6 })
  await phone.press('Save changes')
  await phone.sees('This field is required')
  await description.fill('Stocktaking')
  await phone.press('Save changes')
  // The description is there now, so the question about the two versions comes up, and the
  // talent's own is kept.
  await phone.press('Save mine')
  await page.getByRole('dialog', { name: 'Timesheet' }).getByText('Stocktaking').waitFor()
})

journey("a company's rules show whether the company itself follows those above it", async ({ phone }) => {
  const { page } = phone
  const follows = page.getByRole('switch', { name: 'Use parent settings' })
  await phone.signIn('manager@brovanta.test')
  await phone.openTab('More')
  await phone.press('Switch department')
  await page.getByRole('dialog').getByText('North School').click()
  await phone.press('Close')
  await phone.press('Settings')
  await phone.press('Time Tracker')
  // North School follows the rules above it, which is the opposite of what the company shows
  // below.
  await expect(follows).toBeChecked()

  await phone.press('Back')
  await page.getByRole('button', { name: /^Select company/ }).click()
  await page.getByRole('dialog').getByText('Norrvik Care').click()
  await phone.press('Close')
  await phone.press('Time Tracker')
  await phone.sees('All talents (Norrvik Care)')
  // The switch has to be that of the company now, not what was left from the department seen
  // before.
  await expect(follows).not.toBeChecked()
  const mandatory = page.getByRole('checkbox', { name: 'Mandatory for talents' }).first()
  await expect(mandatory).toBeEnabled()
  // Rules that are taken from above can't be changed here, so turning this on must lock the
  // checkbox that was open a moment ago.
  await follows.click()
  await expect(mandatory).toBeDisabled()
})
