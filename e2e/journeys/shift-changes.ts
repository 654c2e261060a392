/*
 * Plays through the ways in which a shift changes hands: swap, transfer and withdrawal, from the
 * talents' side and the customer's. Journeys about the screens sign in as one person after another
 * on the same phone; where earlier steps are mere preparation, they are sent straight to the
 * service in that person's name. The state lives in the service, so the order of those calls
 * matters: a request must exist before it is accepted, and be accepted before it is approved.
 * Several journeys change a shift while it is being looked at, to see that an outdated decision
 * isn't sent.
 */
import { expect } from '@playwright/test'
import type { Booking } from '../../src/api/bookings'
import { FRIDAY } from '../booking-form'
import { journey } from '../journey'
import type { Phone } from '../phone'

// Sets the day for the whole file. The dates below are fixed texts that fit it and would have to
// move with it.
journey.use(FRIDAY)

const ANNA = 'talent@brovanta.test'
const BEN = 'talent2@brovanta.test'
const CLARA = 'customer@brovanta.test'
const POOL_02 = 'pool02@brovanta.test'

// Of next week.
const MONDAY = '17 May'
/**
 * Anna's shift, booking 2, is on this day. Most journeys below start from it.
 */
const TUESDAY = '18 May'
const WEDNESDAY = '19 May'
const THURSDAY = '20 May'

/** A shift in the schedule. */
const shift = ({ page }: Phone, day: string) =>
  page.getByRole('button', { name: new RegExp(`^Nurse, ${day}, 08:00 - 16:00`) })

/**
 * Signing in as somebody else in the midst of a journey is allowed, and several journeys do so to
 * compare two schedules.
 */
async function openNextWeek(phone: Phone, email: string) {
  await phone.signIn(email)
  await phone.openTab('Schedule')
  await phone.press('Next')
}

const choose = async (phone: Phone, day: string, action: string) => {
  await shift(phone, day).click()
  await phone.page.getByRole('menuitem', { name: action }).click()
}

/**
 * Ticks the colleagues and sends. The button's name holds the number of new ticks, so nothing else
 * may be ticked beforehand; colleagues who were already asked don't count. Trying again does no
 * harm, because check leaves a ticked box as it is.
 */
const ask = async (phone: Phone, ...names: string[]) => {
  for (const name of names) {
    // Rows that have just changed places take no press for a moment.
    await expect(() => phone.page.getByRole('checkbox', { name }).check({ timeout: 5000 })).toPass()
  }
  await phone.press(`Send request to ${names.length} talent(s)`)
}

async function openNews(phone: Phone, email: string, text: RegExp) {
  await phone.signIn(email)
  await phone.openTab('Notifications')
  // Several news items may match, and the first in the list is opened. An unread one has "Unread"
  // before its text, so a pattern tied to the start must allow for that.
  await phone.page.getByRole('button', { name: text }).first().click()
}

journey('two talents exchange their shifts, and the customer approves', async ({ phone }) => {
  const { page } = phone
  await openNextWeek(phone, ANNA)
  await shift(phone, TUESDAY).waitFor()
  await phone.look('schedule')
  await choose(phone, TUESDAY, 'Swap Booking')
  await page.getByRole('checkbox', { name: 'Ben Dahl' }).waitFor()
  await phone.look('swap-new')
  await ask(phone, 'Ben Dahl')
  await phone.sees('Swap request sent to 1 talent')
  await page.getByRole('tab', { name: 'Swap offers' }).waitFor()
  await phone.look('swap-sent')

  await openNews(phone, BEN, /asks you to swap/)
  // Who has no shift to give can refuse all the same.
  await page.getByRole('button', { name: 'Reject' }).waitFor()
  // Ben's own shift, which he gives in return for Tuesday's.
  await shift(phone, WEDNESDAY).click()
  await phone.look('swap-answer')
  await phone.press('Accept')
  await phone.sees('The counter offer has been sent')

  await openNews(phone, ANNA, /offers you a shift in return/)
  // Each offer is a radio button under the colleague's name: several may answer, but one is
  // accepted.
  await page.getByRole('radio', { name: 'Ben Dahl' }).click()
  await phone.sees('Your manager may have to approve it first')
  await phone.look('swap-offers')
  await phone.press('Accept & Swap')
  await phone.sees('Success')

  await openNews(phone, CLARA, /want to swap shifts/)
  await page.getByRole('button', { name: 'Approve' }).waitFor()
  await phone.look('swap-review')
  // The schedule opens above the review, so the customer can look and come back to the same
  // decision with Escape.
  await phone.press('View schedule, Anna Berg')
  await shift(phone, TUESDAY).waitFor()
  await phone.look('schedule-sheet')
  await page.keyboard.press('Escape')
  await phone.press('Approve')
  await phone.sees('Request approved')

  await openNextWeek(phone, ANNA)
  // The shift gained is awaited first. It shows that the week has loaded; before that, a count of
  // zero for the shift given away would prove nothing.
  await shift(phone, WEDNESDAY).waitFor()
  await expect(shift(phone, TUESDAY)).toHaveCount(0)
  await openNextWeek(phone, BEN)
  await shift(phone, TUESDAY).waitFor()
  await expect(shift(phone, WEDNESDAY)).toHaveCount(0)
})

journey('a rejected transfer says why, and can be asked for again', async ({ phone }) => {
  const { page, service } = phone
  await openNextWeek(phone, ANNA)
  await choose(phone, TUESDAY, 'Transfer Booking')
  await ask(phone, 'Ben Dahl')
  await phone.sees('Transfer request sent to 1 talent')

  await openNews(phone, BEN, /asks you to take/)
  await phone.press('View my schedule')
  // Ben's own shift and Anna's.
  await expect(page.getByText('N/A').filter({ visible: true })).toHaveCount(2)
  await phone.look('transfer-answer')
  await phone.press('Accept')
  await phone.sees('You accepted')
  await phone.sees('It counts once your manager has approved it')
  // Until the manager decides, Ben can still take his word back, so the button stays.
  await page.getByRole('button', { name: 'Reject' }).waitFor()
  await phone.look('transfer-accepted')

  await openNews(phone, CLARA, /want to hand over a shift/)
  await phone.press('Reject')
  await page.getByRole('textbox', { name: 'Reason of rejection' }).fill('Ben is new on this ward.')
  await phone.look('reject-reason')
  // Looked up inside the dialog, because the page beneath has a Reject button of its own.
  await page.getByRole('dialog').getByRole('button', { name: 'Reject' }).click()
  await phone.sees('Request rejected')

  await openNews(phone, ANNA, /was rejected/)
  await phone.sees('Ben is new on this ward.')
  await phone.look('transfer-rejected')
  await openNextWeek(phone, ANNA)
  await choose(phone, TUESDAY, 'Transfer Booking')
  await ask(phone, 'Ben Dahl')
  await phone.sees('Transfer request sent to 1 talent')
  // Anna has asked twice, yet there is one POST: asking again after a rejection doesn't make a new
  // request. After a withdrawal it does, as a later journey shows.
  expect(await service.log('POST /api/booking-change-requests')).toHaveLength(1)
})

/** Anna asks Ben to take over Tuesday's shift. */
const transfer = async ({ service }: Phone) => {
  const colleagues = [{ adopter_user_id: 103 }]
  // Users 102 and 103 are Anna and Ben, and booking 2 is Tuesday's shift. Type 2 makes it a
  // transfer.
  const request = { booking_id: 2, requester_user_id: 102, request_type: 2, booking_change_request_users: colleagues }
  const path = '/api/booking-change-requests'
  const answer = await service.ask<{ booking_change_request: { id: number } }>(ANNA, 'POST', path, request)
  // Gives back the path of the new request, such as /api/booking-change-requests/7 for id 7.
  // Callers add /accept, /decline or /approval to it.
  return `${path}/${answer.booking_change_request.id}`
}

journey('a shift is passed on twice', async ({ phone }) => {
  const { page, service } = phone
  const first = await transfer(phone)
  // With these two calls the shift is Ben's before the app is opened. The journey itself is about
  // what he can do with it next.
  await service.ask(BEN, 'PUT', `${first}/accept`, { assigned_user_id: 103 })
  await service.ask(CLARA, 'PUT', `${first}/approval`, { status_id: 2 })

  await openNextWeek(phone, BEN)
  await shift(phone, TUESDAY).click()
  // The list is compared in number and order. Anna's menu for the same shift also has Transfer
  // Booking, which is missing for Ben, who got it by a transfer.
  await expect(page.getByRole('menuitem')).toHaveText(['Details', 'Swap Booking', 'Withdraw Booking'])
  await page.getByRole('menuitem', { name: 'Swap Booking' }).click()
  await ask(phone, 'Pool 02')
  // The tab is open before the others act, because the offer and the approval have to appear
  // without any press by Ben.
  await phone.openTab('Swap offers')

  // What a colleague and the manager do meanwhile shows by itself.
  type Asked = { booking_change_requests: { id: number }[] }
  const asked = await service.ask<Asked>(POOL_02, 'GET', '/api/users/122/booking-change-requests/potential')
  // If Pool 02 hasn't been asked, the id is undefined and becomes part of the path, so the offer
  // below can't succeed.
  const second = `/api/booking-change-requests/${asked.booking_change_requests[0]?.id}`
  // Pool 02, user 122, offers booking 27, the Monday shift that Ben has at the end.
  await service.ask(POOL_02, 'POST', `${second}/offer`, { swappable_booking_id: 27, assigned_user_id: 122 })
  await page.getByRole('radio', { name: 'Pool 02' }).click()
  await phone.press('Accept & Swap')
  await phone.sees('It counts once your manager has approved it')
  await service.ask(CLARA, 'PUT', `${second}/approval`, { status_id: 2 })
  // Once approved, the swap can't be taken back.
  await expect(page.getByRole('button', { name: 'Withdraw' })).toHaveCount(0)
  await phone.sees('Approved')
  await phone.look('swap-approved')

  await openNextWeek(phone, BEN)
  await shift(phone, MONDAY).waitFor()
  await expect(shift(phone, TUESDAY)).toHaveCount(0)
})

journey('a swap takes the place of a transfer only when the talent agrees', async ({ phone }) => {
  const { page, service } = phone
  await transfer(phone)
  await openNextWeek(phone, ANNA)
  await choose(phone, TUESDAY, 'Swap Booking')
  await phone.sees('This cancels the Transfer request. Go on?')
  await phone.look('switch-kind')
  await phone.press('No')
  await choose(phone, TUESDAY, 'Swap Booking')
  // Neither No nor asking the question a second time may cancel the transfer, which would show as
  // a PUT.
  expect((await service.log()).filter(({ method }) => method === 'PUT')).toEqual([])
  await phone.press('Yes')
  // Ben was asked for the transfer, but that tick isn't carried over. Nor is there a tab for
  // offers, since the swap hasn't been sent.
  await page.getByRole('checkbox', { name: 'Ben Dahl', checked: false }).waitFor()
  await expect(page.getByRole('tab', { name: 'Swap offers' })).toHaveCount(0)
})

journey('what has changed since the news came is told', async ({ phone }) => {
  const { page, service } = phone
  const request = await transfer(phone)
  await service.ask(BEN, 'PUT', `${request}/accept`, { assigned_user_id: 103 })
  // Ben accepts and then steps back. The customer's news about the handover remains, though it no
  // longer holds.
  await service.ask(BEN, 'PUT', `${request}/decline`, {})
  await openNews(phone, CLARA, /want to hand over a shift/)
  await phone.press('Approve')
  await phone.sees('Nobody has taken this shift yet.')
  // The refusal leaves the request open, so it can be approved when somebody takes the shift
  // later.
  await page.getByRole('button', { name: 'Approve' }).waitFor()

  await openNextWeek(phone, ANNA)
  await choose(phone, TUESDAY, 'Transfer requests')
  await phone.press('Withdraw')
  // The question may have either role, and its button bears the same name as the one on the page,
  // so the search is limited to the dialog.
  await page.getByRole('alertdialog').or(page.getByRole('dialog')).getByRole('button', { name: 'Withdraw' }).click()
  await phone.sees('Cancelling the transfer: success')
  await openNews(phone, BEN, /asks you to take/)
  await phone.sees('Cancelled')
  await phone.look('cancelled-request')
  await expect(page.getByRole('button', { name: 'Accept' })).toHaveCount(0)

  // Takes the shift from Anna, user 102. Her older news still leads to the request, which must now
  // say that the shift is gone.
  await service.ask(CLARA, 'POST', '/api/bookings/2/withdraw', { talent_id: 102 })
  await openNews(phone, ANNA, /^(Unread )?Your request for booking 2 has been sent/)
  await phone.sees('You no longer have this shift')
  await phone.look('shift-gone')
})

/** The customer lets a shift begin earlier: Tuesday's, unless another is named. */
async function moveShift({ service }: Phone, to: string, id = 2) {
  // One way for both calls: read the booking with its timeslots, then write it back whole with new
  // beginnings. The ends and the other fields go back as they came.
  const change = (method: string, path: string, body?: object) =>
    service.ask<{ booking: Booking }>(CLARA, method, `/api/bookings/${id}${path}`, body)
  const { booking } = await change('GET', '?include=timeslots')
  // The first 11 characters are the date and the separator. With to as 07:00, "2027-05-18
  // 08:00:00" becomes "2027-05-18 07:00:00".
  const earlier = ({ start_date }: { start_date: string }) => `${start_date.slice(0, 11)}${to}:00`
  // The slots move with the booking, so that the two don't disagree. Without slots in the answer
  // this stays undefined.
  const timeslots = booking.timeslots?.map((slot) => ({ ...slot, start_date: earlier(slot) }))
  await change('PUT', '/assigned', { ...booking, start_date: earlier(booking), timeslots })
}

journey('a shift that was moved is taken, and the transfer approved, once that has been seen', async ({ phone }) => {
  const { service } = phone
  const request = await transfer(phone)
  await openNews(phone, BEN, /asks you to take/)
  await phone.sees('08:00 - 16:00')
  // Ben still has 08:00 on his screen. His first Accept brings the new time instead of counting,
  // and the second agrees to what he now sees.
  await moveShift(phone, '07:00')
  await phone.press('Accept')
  await phone.sees(/^This has changed meanwhile/)
  await phone.sees('07:00 - 16:00')
  await phone.press('Accept')
  await phone.sees('It counts once your manager has approved it')

  await openNews(phone, CLARA, /want to hand over a shift/)
  await phone.sees('07:00 - 16:00')
  await moveShift(phone, '06:00')
  await phone.press('Approve')
  await phone.sees('06:00 - 16:00')
  // The first Approve was given for 07:00 and must not have reached the service.
  expect(await service.log(`PUT ${request}/approval`)).toEqual([])
  await phone.press('Approve')
  await phone.sees('Request approved')
  // The time in the news is that of the last move, not the one Ben accepted.
  await openNews(phone, BEN, /You now have the shift on 2027-05-18 @ 06:00/)
})

journey('a request that gets no answer keeps its ticks', async ({ phone }) => {
  const { page, service } = phone
  await openNextWeek(phone, ANNA)
  await choose(phone, TUESDAY, 'Swap Booking')
  const path = '/api/booking-change-requests'
  // Browsers try once more by themselves where a connection was cut.
  await service.fault({ method: 'POST', path, no_answer: true, times: 0 })
  phone.expectError(/Request failed POST booking-change-requests/)
  const colleagues = page.getByRole('checkbox')
  await colleagues.nth(0).click()
  await colleagues.nth(1).click()
  await phone.press('Send request to 2 talent(s)')
  await phone.sees(/^No answer came\./)
  // Without an answer nobody knows whether the request arrived. The ticks stay, so that it can be
  // sent again as it was.
  await expect(page.getByRole('checkbox', { checked: true })).toHaveCount(2)
  await service.clearFaults()
  // How often the cut request was tried is up to the browser. Emptying the log leaves just the
  // sending that follows to be counted.
  await service.clearLog()
  await phone.press('Send request to 2 talent(s)')
  await phone.sees('Swap request sent to 2 talents')
  expect(await service.log(`POST ${path}`)).toHaveLength(1)
})

journey('a request is sent, taken back and sent again before any list was read anew', async ({ phone }) => {
  const { page, service } = phone
  // Each colleague who was asked and hasn't answered shows one visible Pending.
  const areAsked = (count: number) => expect(page.getByText('Pending').filter({ visible: true })).toHaveCount(count)
  await openNextWeek(phone, ANNA)
  await choose(phone, TUESDAY, 'Transfer Booking')
  // The list of colleagues has to be there first, because nothing more can be read after the next
  // step.
  await page.getByRole('checkbox', { name: 'Ben Dahl' }).waitFor()
  // For a GET the handler does nothing, and a route that is neither continued nor answered keeps
  // the request waiting. Writes go through. So the counts below come from the answers to the
  // writes alone.
  await page.route('**/api/**', (route) => (route.request().method() === 'GET' ? undefined : route.continue()))
  phone.expectError(/No answer after/)
  await ask(phone, 'Ben Dahl')
  await phone.sees('Transfer request sent to 1 talent')
  await areAsked(1)
  await ask(phone, 'Evy Hult')
  await phone.sees('Talent(s) added')
  await areAsked(2)
  await phone.look('transfer-before-reading')
  // A click on somebody already asked takes the request to him back, which brings the count from 2
  // to 1.
  await page.getByRole('checkbox', { name: 'Ben Dahl' }).click()
  await phone.sees('Talent removed')
  await areAsked(1)

  await phone.press('Withdraw')
  await page.getByRole('alertdialog').or(page.getByRole('dialog')).getByRole('button', { name: 'Withdraw' }).click()
  await phone.sees('Cancelling the transfer: success')
  await choose(phone, TUESDAY, 'Transfer Booking')
  await ask(phone, 'Ben Dahl')
  await areAsked(1)
  // Three askings and two POSTs: Evy was added to the request that was there, while the one after
  // the withdrawal had to be made anew.
  expect(await service.log('POST /api/booking-change-requests')).toHaveLength(2)
})

journey('a talent withdraws from a shift, unless it begins too soon', async ({ phone }) => {
  const { page, service } = phone
  // A Wednesday morning: what begins soon is today's.
  await service.reset('2027-05-12 09:00:00')
  // The same moment as in the service: 07:00 UTC is 09:00 by its clock. Installed before signing
  // in, so that the app starts with this time. If the two differed, app and service would disagree
  // on what is too soon.
  await page.clock.install({ time: '2027-05-12T07:00:00Z' })
  await phone.signIn(ANNA)
  await phone.openTab('Schedule')
  // Begins 90 minutes from now, within the two hours in which withdrawing is refused.
  const soon = page.getByRole('button', { name: /^Nurse, 12 May, 10:30/ })
  await soon.click()
  await page.getByRole('menuitem', { name: 'Withdraw Booking' }).click()
  await phone.sees('You can withdraw until 2 hours before the shift')
  // Matches a beginning at 07:00 or 08:00, so the same locator still finds the shift after it was
  // moved.
  const tomorrow = page.getByRole('button', { name: /^Nurse, 13 May, 0[78]:00 - 16:00/ })
  await tomorrow.click()
  await page.getByRole('menuitem', { name: 'Withdraw Booking' }).click()
  await phone.sees('Thu 13 May 08:00 - 16:00')
  await phone.look('withdrawal')
  // Booking 10 is tomorrow's shift. The sheet still shows 08:00, so the withdrawal is stopped and
  // has to be started again from the schedule.
  await moveShift(phone, '07:00', 10)
  await phone.press('Withdraw')
  await phone.sees(/^This has changed meanwhile/)
  await tomorrow.click()
  await page.getByRole('menuitem', { name: 'Withdraw Booking' }).click()
  await phone.sees('Thu 13 May 07:00 - 16:00')
  // Keeps the withdrawal under way, so that the shift can be looked at while it is busy.
  const release = await phone.hold('**/withdraw')
  await phone.press('Withdraw')
  // Nobody else is asked for it meanwhile.
  await expect(tomorrow).toHaveAttribute('aria-busy', 'true')
  await tomorrow.click()
  // Swap, transfer and a second withdrawal are gone for as long as the first is unanswered.
  await expect(page.getByRole('menuitem')).toHaveText(['Details'])
  await phone.look('withdrawing')
  await page.keyboard.press('Escape')
  release()
  await phone.sees('You are withdrawn from the booking')
  await expect(tomorrow).toHaveCount(0)
})

journey('a week in which a talent works at night alone shows that night', async ({ phone }) => {
  // From 22:00 on 18 May to 06:00 on the 19th. It is looked for below under the day on which it
  // ends.
  const night = { start_date: '2027-05-18 22:00:00', end_date: '2027-05-19 06:00:00', pools_config: {} }
  const booking = { department_id: 1, service_id: 1, force_assign: true, assigned_talent_id: 140, ...night }
  await phone.service.ask(CLARA, 'POST', '/api/bookings', booking)
  await openNextWeek(phone, 'pool20@brovanta.test')
  // Being on the page isn't enough: with nothing else in the week, the schedule must have moved to
  // where the night can be seen.
  await expect(phone.page.getByRole('button', { name: /^Nurse, 19 May/ })).toBeInViewport()
})

journey('a talent of two wards sees the shifts of both, and passes on those of the active one', async ({ phone }) => {
  const { page, service } = phone
  const times = { start_date: '2027-05-20 08:00:00', end_date: '2027-05-20 16:00:00' }
  const assigned = { force_assign: true, assigned_talent_id: 102, pools_config: {} }
  // A Thursday shift for Anna in department 2, while she is active in department 1.
  const oakWard = { department_id: 2, service_id: 1, customer_id: null, ...times, ...assigned }
  await service.ask(CLARA, 'POST', '/api/bookings', oakWard)
  // Keeps failing until the faults are cleared, so trying again by itself can't help the app
  // before Reload is pressed.
  await service.fault({ path: '/api/users/*/shift-setting', status: 500, times: 0 })
  await openNextWeek(phone, ANNA)
  await phone.sees('This could not be loaded.')
  await service.clearFaults()
  await phone.press('Reload')

  const actionsOf = async (day: string) => {
    const items = page.getByRole('menuitem')
    await shift(phone, day).click()
    await items.first().waitFor()
    const actions = await items.allTextContents()
    await page.keyboard.press('Escape')
    // The menu has to be gone before the next call, which would otherwise read the entries of the
    // old one.
    await items.first().waitFor({ state: 'detached' })
    return actions
  }
  // Opens the menu again until the entries are complete, since what they depend on may arrive
  // after the shifts.
  await expect
    .poll(() => actionsOf(TUESDAY))
    .toEqual(['Details', 'Swap Booking', 'Transfer Booking', 'Withdraw Booking'])
  await phone.sees('Oak Ward')
  await phone.look('schedule-two-wards')
  // The Oak Ward shift is shown, but offers nothing that would pass it on.
  expect(await actionsOf(THURSDAY)).toEqual(['Details'])
})

/** The lists that the app has read since, by the ends of their paths. */
const asked = async ({ service }: Phone) => (await service.log()).map(({ path }) => path.replace(/.*\//, '')).sort()

journey('the filter leads to a week, also again after the talent has turned away from it', async ({ phone }) => {
  const { page } = phone
  await openNextWeek(phone, ANNA)
  await shift(phone, TUESDAY).waitFor()
  await phone.press('Filters')
  await page.getByRole('button', { name: /^Select Date/ }).click()
  await phone.look('schedule-date')
  await page.getByRole('button', { name: new RegExp(`^${TUESDAY}`) }).click()
  await phone.press('Save')
  await phone.look('schedule-filter')
  await phone.press('Apply')
  await shift(phone, TUESDAY).waitFor()
  // Leaves in the log just what the step to the next week reads.
  await phone.service.clearLog()
  await phone.press('Next')
  await expect(shift(phone, TUESDAY)).toHaveCount(0)
  // A list of bookings for each department.
  const lists = ['interview-requests', 'my-bookings', 'my-bookings', 'my-holiday-requests']
  await expect.poll(() => asked(phone)).toEqual(lists)
  // The filter still holds Tuesday's date and isn't changed. Applying it must lead back to that
  // week all the same.
  await phone.press('Filters')
  await phone.press('Apply')
  await shift(phone, TUESDAY).waitFor()

  await phone.press('Filters')
  await page.getByRole('button', { name: /^Type, / }).click()
  await phone.look('schedule-types')
  await page.getByRole('checkbox', { name: 'Bookings' }).click()
  await page.keyboard.press('Escape')
  await phone.press('Apply')
  // The week is the right one, as the step before has shown, so the shift is missing because of
  // its type.
  await expect(shift(phone, TUESDAY)).toHaveCount(0)
})

journey.describe('without a control that leads there', () => {
  // Holds for this group alone. The option is replaced as a whole, so the file's service settings
  // are spread in again to keep its day, and the app is named by the environment.
  journey.use({ service: { ...FRIDAY.service, app: process.env.DEV_APP } })

  journey('a request can be read alone', async ({ phone }) => {
    const { page, service } = phone
    const request = await transfer(phone)
    await service.ask(BEN, 'PUT', `${request}/accept`, { assigned_user_id: 103 })
    // The id is cut from the end of the path: /api/booking-change-requests/7 gives 7. It is made a
    // number before it goes into the JSON.
    const props = { request_type: 2, booking_id: 2, booking_change_request_id: Number(request.split('/').pop()) }
    // The second argument is the page to open, with its props in the address, since no control
    // leads there.
    await phone.signIn(CLARA, `/change-request/shift_request_view_sheet?props=${JSON.stringify(props)}`)
    await phone.sees('wants to transfer shift to')
    await phone.look('request-view')
    await phone.press('View schedule, Ben Dahl')
    await phone.sees('The highlighted shift will appear in this schedule')
    await shift(phone, TUESDAY).waitFor()
    // This view is for reading: even with an accepted request and the customer signed in, it
    // offers no approval.
    await expect(page.getByRole('button', { name: 'Approve' })).toHaveCount(0)
  })
})
