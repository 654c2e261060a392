/*
 * Follows leave from the talent who asks for it to the manager who decides, and on to the triggers
 * that report frequent absence. Each journey works through the pages, and turns to the service
 * directly for what a colleague does meanwhile or for reading which requests were sent. Days are
 * counted from one fixed Monday, so they fall on the leave that the service has planned. Many
 * steps depend on order: a fault or a held request is set up before the press that meets it, and
 * the log is cleared just before the request that is to be counted.
 */
import { expect } from '@playwright/test'
import { addDays } from '../../service/frame/time'
import { FRIDAY } from '../booking-form'
import { journey } from '../journey'
import type { Phone } from '../phone'

journey.use(FRIDAY)
/**
 * The Friday before the Monday from which planned counts.
 */
const today = '2027-05-14'

/** A day so long after the Monday of next week, around which the service plans leave. */
const planned = (days: number) => addDays('2027-05-17', days)

/** Chooses a moment in the field's picker, or a day alone. */
async function choose({ page, press }: Phone, field: string, day: string, time?: string) {
  // The last match is the field in the sheet on top, should the page behind have a button of that
  // name too. The name goes on with the chosen value, so only its beginning is matched.
  await page
    .getByRole('button', { name: new RegExp(`^${field}`) })
    .last()
    .click()
  await page.getByRole('textbox', { name: 'Date' }).fill(day)
  // Without a time the picker's own suggestion stands, which is what the journeys with whole days
  // rely on.
  if (time) await page.getByRole('textbox', { name: 'Time' }).fill(time)
  await press('Confirm')
}

/** As a talent who has no other leave. */
async function fillInVacation(phone: Phone, first: string, last: string) {
  await phone.signIn('pool20@brovanta.test')
  await phone.openTab('More')
  await phone.press('Leaves')
  await phone.press('Add')
  await phone.press('Leave type')
  await phone.page.getByRole('radio', { name: 'Vacation' }).click()
  await choose(phone, 'Start Date/Time', first)
  await choose(phone, 'End Date/Time', last)
}

/**
 * Turns a date round for the service and the labels: 2027-06-01 becomes 01-06-2027.
 */
const written = (day: string) => day.split('-').reverse().join('-')

journey('a talent asks for leave on a day that is taken, and then on another', async ({ phone }) => {
  const { page, service } = phone
  await phone.signIn('talent@brovanta.test')
  await phone.openTab('More')
  await phone.press('Leaves')
  for (const ring of ['Sick, 0/10', 'Vacation, 3/10', 'Study leave, 0/5']) {
    await page.getByRole('progressbar', { name: ring }).waitFor()
  }
  await phone.look('leaves')
  await page
    .getByRole('button', { name: /Vacation/ })
    .first()
    .click()
  await phone.sees('Leave details')
  await phone.look('leave-details')
  await page.keyboard.press('Escape')

  await phone.press('Add')
  await phone.press('Apply')
  // One message each for the kind of leave, the start and the end.
  await expect(page.getByText('This field is required.')).toHaveCount(3)
  await phone.press('Leave type')
  await page.getByRole('radio', { name: 'Vacation' }).click()
  // 17 May and 15 days make 1 June, a day on which this talent has leave already.
  const taken = planned(15)
  await choose(phone, 'Start Date/Time', taken, '08:00')
  // On the same day 07:00 lies before the start at 08:00, and the form objects at once, before
  // anything is sent.
  await choose(phone, 'End Date/Time', taken, '07:00')
  await phone.sees('End time should be greater than start time')
  await phone.press('OK')
  await choose(phone, 'End Date/Time', taken, '16:00')
  await phone.press('Apply')
  await phone.sees('You Already have a leave on this date')
  await phone.look('leave-refused')
  // A refusal by the service must leave the form as it was filled in, so that only the date has to
  // be changed.
  await page.getByRole('button', { name: 'Leave type, Vacation' }).waitFor()
  await page.getByRole('button', { name: `Start Date/Time, ${written(taken)} at 8:00` }).waitFor()

  // The end comes along.
  const free = addDays(taken, 1)
  await choose(phone, 'Start Date/Time', free, '08:00')
  // Only the start was moved, to 2 June. The end follows to that day and keeps its time of 16:00.
  await page.getByRole('button', { name: `End Date/Time, ${written(free)} at 16:00` }).waitFor()
  // Drops the refused request from the log, so that the list below holds the second one alone.
  await service.clearLog()
  await phone.press('Apply')
  await phone.sees('Leave request sent.')
  await page.getByRole('dialog').waitFor({ state: 'detached' })
  await phone.sees('Pending')
  // The service gets the hour without a leading zero, 8:00:00, and the day first.
  expect((await service.log('POST /api/holiday-requests')).map(({ body }) => body)).toEqual([
    {
      holiday_type_id: 404,
      request_from_date: `${written(free)} 8:00:00`,
      request_to_date: `${written(free)} 16:00:00`,
      requester_id: 102,
      department_id: 1,
    },
  ])
  await phone.openTab('Historic')
  await phone.sees('Rejected')
  await phone.look('leaves-historic')
})

journey('leave from one day to another is as many days to the talent as to the manager', async ({ phone }) => {
  const { page, service } = phone
  // From 1 to 3 June, both included, which makes the 3 days that each side has to show.
  const [first, last] = [planned(15), planned(17)]
  await fillInVacation(phone, first, last)
  await phone.press('Apply')
  await phone.sees('3 days • Vacation')

  await phone.signIn('customer@brovanta.test')
  await phone.openTab('Notifications')
  await page
    .getByRole('button', { name: /Pool 20/ })
    .first()
    .click()
  await page.getByRole('checkbox', { name: 'Select all' }).click()
  // A shift on the last day of the leave, 3 June.
  const span = { start_date: `${last} 08:00:00`, end_date: `${last} 16:00:00` }
  const shift = { service_id: 1, department_id: 1, ...span, bookings: [span], pools_config: { order: [] } }
  const given = { ...shift, force_assign: true, assigned_talent_id: 140 }
  // Assigned behind the page's back, after the manager has opened the request. What the page shows
  // is out of date from here on.
  await service.ask('manager@brovanta.test', 'POST', '/api/bookings', given)
  // The first press finds the new shift and stops, so that the manager can see it. The second,
  // with the shift on view, goes through.
  await phone.press('Approve all')
  await phone.sees('The talent has a new shift on these days. Nothing was sent.')
  await phone.sees(/^Assigned shift: Nurse, 08:00/)
  await phone.press('Approve all')
  await expect(page.getByText('Approved', { exact: true })).toHaveCount(3)
  await phone.press('Show leaves quota')
  await page.getByRole('progressbar', { name: /^Vacation, 3\// }).waitFor()
})

journey(
  'leave that is corrected after its answer was lost is there once; of today the rest is asked for',
  async ({ phone }) => {
    const { page, service } = phone
    // Set before the page is opened, so that today and the present time are known to the form.
    await page.clock.setSystemTime(`${today}T13:20:00Z`)
    await fillInVacation(phone, planned(15), planned(17))
    // The request reaches the service, which records the leave; only the answer gets lost. The
    // talent cannot tell whether it was done.
    await phone.loseAnswer('holiday-requests')
    await phone.press('Apply')
    await phone.sees(/^No answer came\. It may be done all the same/)

    await choose(phone, 'Start Date/Time', today)
    // Leave that starts today starts now. 13:20 in UTC is 14:20 or 15:20 on the phone, for a zone
    // one or two hours ahead.
    await page.getByRole('button', { name: /^Start Date.* at 1[45]:20$/ }).waitFor()
    await choose(phone, 'End Date/Time', addDays(today, 1))
    await phone.press('Apply')
    await phone.sees('Leave request sent.')
    await phone.sees('2 days • Vacation')
    // The corrected leave takes the place of the first, so one is pending and not two.
    await expect(page.getByText('Pending', { exact: true })).toHaveCount(1)
    const asked = await service.log('POST /api/holiday-requests')
    // Both requests did arrive, which shows that the single leave is not due to the first one
    // having failed on its way.
    expect(asked).toHaveLength(2)
  },
)

/** Opens a day of leave in the talent's time sheets. */
async function openLeave(phone: Phone, talent: string, weeksAhead: number) {
  const { page } = phone
  await phone.openTab('More')
  await phone.press('Timesheets')
  await page.getByRole('button', { name: new RegExp(`^${talent}`) }).click()
  // The time sheet opens at the current week, and each press goes one week on. With 0 it stays
  // there.
  for (let week = 0; week < weeksAhead; week += 1) await phone.press('Next')
  await page
    .getByRole('button', { name: /^Vacation, / })
    .first()
    .click()
  await phone.sees(talent)
}

/** Agrees to what is asked. */
const confirm = ({ page }: Phone, answer: string) =>
  page.getByRole('alertdialog').getByRole('button', { name: answer }).click()

journey('a manager approves leave day by day, and takes it back', async ({ phone }) => {
  const { page, service } = phone
  await phone.signIn('customer@brovanta.test')
  await phone.openTab('Notifications')
  const news = page.getByRole('button', { name: /Ben Dahl/ }).first()
  // The label marks a request that still waits for a decision; the end of the journey checks that
  // it has gone.
  await news.getByText('Need action').waitFor()
  await news.click()
  const boxes = page.getByRole('checkbox')
  // Select all comes first and the three days follow, so nth(1) to nth(3) are the days.
  await expect(boxes).toHaveCount(4)
  await phone.press('Show leaves quota')
  // The ring's name gives days taken and quota, so 2/10 is two approved days out of ten.
  const ring = (taken: string) => page.getByRole('progressbar', { name: `Vacation, ${taken}` })
  await ring('0/10').waitFor()
  await phone.look('leave-review')

  await boxes.nth(1).click()
  await boxes.nth(2).click()
  phone.expectError(/Request failed PUT/)
  // The browser itself tries a second time.
  await service.fault({ method: 'PUT', path: '/api/holiday-requests/*', no_answer: true, times: 0 })
  await phone.press('Approve 2')
  await phone.sees(/^No answer came\./)
  // After a lost answer the days stay ticked, and the same press can be repeated.
  await expect(boxes.nth(2)).toBeChecked()
  await service.clearFaults()
  await phone.press('Approve 2')
  // The third day was not ticked. It counts as ignored, not as rejected, and can still be decided
  // on.
  await phone.sees('2 holiday request(s) are accepted, and 1 are ignored')
  await expect(page.getByText('Approved')).toHaveCount(2)
  await ring('2/10').waitFor()

  await boxes.nth(3).click()
  // 17 May and 9 days make 26 May, the day that is left open.
  const byColleague = { approval_type: 'custom', rejected_dates: [planned(9)], reason: 'Full' }
  await service.ask('manager@brovanta.test', 'PUT', '/api/holiday-requests/1/reject', byColleague)
  // The approvals from before are in the log as well, and would spoil the check for an empty one.
  await service.clearLog()
  await phone.press('Approve 1')
  await phone.sees('This leave has changed meanwhile. Nothing was sent.')
  await phone.sees('Rejected')
  // The page compares the leave with its present state before it sends. A decision made on an old
  // view is held back.
  expect(await service.log('PUT /api/holiday-requests/1/approve')).toEqual([])

  // A day that a colleague has rejected can still be ticked and approved.
  await boxes.nth(3).click()
  const release = await phone.hold('**/holiday-requests/1/approve')
  await phone.press('Approve 1')
  await page.getByRole('button', { name: 'Approve 1', disabled: true }).waitFor()
  // Leaves the page while the approval is on its way, then comes back to it.
  await phone.press('Back')
  await news.click()
  await boxes.nth(3).click()
  // The decision under way is remembered beyond the page. Were it not, the day could be rejected
  // before its approval is answered.
  await expect(page.getByRole('button', { name: 'Reject 1' })).toBeDisabled()
  release()
  await expect(page.getByText('Approved')).toHaveCount(3)
  // Pressed anew, as the page has been opened again since the quota was last shown.
  await phone.press('Show leaves quota')
  await ring('3/10').waitFor()

  await page.getByRole('checkbox', { name: 'Select all' }).click()
  await page.getByRole('button', { name: 'Approve all' }).waitFor()
  await phone.press('Delete leave request')
  // Declining must leave the request in place, or it could not be deleted by the next press.
  await confirm(phone, 'Not yet')
  await phone.press('Delete leave request')
  await confirm(phone, 'Delete')
  await expect(page.getByText('Cancelled')).toHaveCount(3)
  // Cancelled days are given back to the quota, so the ring falls from 3/10 to 0/10.
  await ring('0/10').waitFor()
  // Once cancelled, nothing is left to decide.
  await expect(page.getByRole('button', { name: /^(Approve|Reject)/ })).toHaveCount(0)
  await phone.look('leave-cancelled')
  await phone.press('Back')
  await news.getByText('Need action').waitFor({ state: 'detached' })
})

journey('a customer rejects leave with a reason, which the talent reads', async ({ phone }) => {
  const { page, service } = phone
  const shift = { talent_id: 129, department_id: 1 }
  // Gives the talent a shift within the leave, so that there is one to show beside it.
  await service.ask('customer@brovanta.test', 'POST', '/api/bookings/45/accept', shift)
  await service.fault({ path: '/api/user-bookings', status: 500, body: { message: 'Not now.' }, times: 0 })
  await phone.signIn('customer@brovanta.test')
  await openLeave(phone, 'Pool 09', 1)
  await phone.sees('The assigned shifts could not be loaded.')
  // The decision does not hang on the shifts: the buttons are there although the shifts failed to
  // load.
  await page.getByRole('button', { name: 'Reject' }).waitFor()
  await service.clearFaults()
  await phone.press('Reload')
  await phone.sees(/^Assigned shift: Chef, /)
  await page.getByRole('checkbox', { name: 'Select all' }).click()
  await phone.press('Reject all')
  await page.getByRole('textbox', { name: 'Reason of rejection' }).fill('The ward is full.')
  await phone.look('leave-reason')
  await phone.press('Add reason')
  // The one reason is given for all three days together.
  await expect(page.getByText('Rejected', { exact: true })).toHaveCount(3)

  await phone.signIn('pool09@brovanta.test')
  await phone.openTab('More')
  await phone.press('Leaves')
  await phone.openTab('Historic')
  // Rejected leave has moved to the historic list, and its details carry the reason.
  await page.getByRole('button', { name: /Rejected/ }).click()
  await phone.sees('The ward is full.')
  await phone.look('leave-rejected')
})

journey('who manages no department decides on leave, but cancels none', async ({ phone }) => {
  const body = { status: 'error', message: 'You are not allowed to do this.' }
  // A 403 is what a user without a department gets for the shifts. Unlike a passing failure it
  // cannot be cured by reloading, so it must not stand in the way of approving.
  await phone.service.fault({ path: '/api/user-bookings', times: 0, status: 403, body })
  await phone.signIn('everyone@brovanta.test')
  await openLeave(phone, 'Ben Dahl', 2)
  await phone.page.getByRole('button', { name: 'Approve' }).waitFor()
  // Checked after the wait for Approve, since a count of 0 would also hold on a page that has not
  // loaded yet.
  await expect(phone.page.getByRole('button', { name: 'Delete leave request' })).toHaveCount(0)
  await phone.page.getByRole('checkbox', { name: 'Select all' }).click()
  await phone.press('Approve all')
  await phone.sees(/^Holiday request\(s\) .* are accepted$/)
})

/** Who is told when Anna Berg is away often. */
async function openTriggers({ openTab, press, page, sees }: Phone) {
  await openTab('More')
  await press('Timesheets')
  await press('Options, Anna Berg')
  await page.getByRole('menuitem', { name: 'Leave Assessment' }).click()
  await press('Leave Settings, Anna Berg')
  await sees('Add Condition')
}

journey('one leave trigger is deleted while another is being changed; then all are switched off', async ({ phone }) => {
  const { page, service } = phone
  await phone.signIn('customer@brovanta.test')
  await openTriggers(phone)
  await phone.press('Add Condition')
  // Saved without an address on purpose, to see the required field refused.
  await phone.press('Save changes')
  await phone.sees('This field is required')
  await phone.press('Emails')
  await page.getByRole('dialog').getByRole('textbox').fill('boss@brovanta.test')
  // The sheet and the page each have a button of this name, hence the search within the dialog.
  await page.getByRole('dialog').getByRole('button', { name: 'Save changes' }).click()
  // The press on Save changes below has to wait for this, or it could meet the button of the
  // closing sheet.
  await page.getByRole('dialog').waitFor({ state: 'detached' })
  await phone.look('leave-triggers')
  await phone.press('Save changes')
  await phone.sees('Added Successfully')

  await phone.press('Leave Settings, Anna Berg')
  await phone.press('When leaves reached to, 0')
  // Left unsaved while another trigger is deleted. The deletion must not undo this 7. Without
  // exact, an item such as 17 would match too.
  await page.getByRole('menuitem', { name: '7', exact: true }).click()
  const vacation = page.getByRole('button', { name: 'Delete, Trigger 1' }).last()
  // Fails the first deletion; the second click on the same button then succeeds.
  await service.fault({ method: 'DELETE', path: '/api/trigger-settings/*', status: 500, body: { message: 'Not now.' } })
  await vacation.click()
  await phone.sees('Not now.')
  await vacation.click()
  await phone.sees('Successfully Deleted.')
  // There were two conditions with a first trigger, and one remains.
  await expect(page.getByRole('button', { name: 'Delete, Trigger 1' })).toHaveCount(1)
  await page.getByRole('switch', { checked: true }).click()
  await phone.press('Save changes')

  // Opened again to read what was stored: the address, the switch now off, and the 7 that was
  // chosen before the deletion.
  await phone.press('Leave Settings, Anna Berg')
  await page.getByRole('button', { name: 'Emails, boss@brovanta.test' }).waitFor()
  await page.getByRole('switch', { checked: false }).waitFor()
  await page.getByRole('button', { name: 'When leaves reached to, 7' }).waitFor()
})
