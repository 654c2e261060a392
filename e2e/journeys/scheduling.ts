/*
 * Tests the scheduling board and the pages reached from it on a fixed date in May 2027. Each
 * journey signs in and opens the board at the week of May 10-16, and the names of buttons carry
 * time, person and day, so finding one also proves where a shift stands. Changes are checked both
 * on the page and in the requests the service has logged, and faults set in the service show how
 * the app copes with failures. The last journey covers pages whose content is fixed and never
 * saved.
 */
import { expect } from '@playwright/test'
import { chooseService, field, FRIDAY, openNewBooking, sent, signIn } from '../booking-form'
import { journey } from '../journey'
import type { Phone } from '../phone'

// Applies to all journeys here. The weeks and dates below depend on it: Thu 13 is already past,
// and an export starts on 2027-05-14.
journey.use(FRIDAY)

async function openScheduling(phone: Phone, week = 'May 10-16') {
  await signIn(phone)
  await phone.openTab('Scheduling')
  await phone.page.getByRole('button', { name: week }).waitFor()
}

/**
 * The day is part of the name, so this matches only while the week of May 17-23 is shown.
 */
const BEN = 'Nurse, 08:00 - 16:00, Ben Dahl, Wed 19'

/**
 * Exact matching applies to strings only; Playwright ignores it for a regular expression, which
 * needs its own anchors.
 */
const button = ({ page }: Phone, name: string | RegExp) => page.getByRole('button', { name, exact: true })

journey('the board turns from week to week with its header', async ({ phone }) => {
  const { page, service } = phone
  await openScheduling(phone)
  await expect(page.getByRole('img', { name: /^Vacation, .*, Pool 05/ })).toHaveCount(5)
  await phone.look('board')

  // Emptied so that the log holds only what turning the page causes.
  await service.clearLog()
  await phone.press('Next')
  await button(phone, 'May 17-23').waitFor()
  await button(phone, BEN).waitFor()
  // The dates are searched in the whole query as text, whichever parameter carries them. The paths
  // are sorted because the two requests may go out in either order; a repeated one would make the
  // list too long.
  const week = (await service.log()).filter(({ query }) => JSON.stringify(query).includes('2027-05-17,2027-05-23'))
  expect(week.map(({ path }) => path).sort()).toEqual(['/api/bookings', '/api/holiday-requests'])
  await phone.look('board-next-week')
  // The wheel scrolls what lies under the pointer, so the pointer has to be over the board first.
  await page.mouse.move(195, 500)
  await page.mouse.wheel(0, 900)
  // One long shift, from Tuesday 08:00 to Thursday 17:00, is cut at midnight into 16, 24 and 17
  // hours, with a button on each day.
  for (const part of ['08:00 - 24:00, Pool 12, Tue', '00:00 - 24:00, Pool 12, Wed', '00:00 - 17:00, Pool 12, Thu']) {
    await page.getByRole('button', { name: `Nurse, ${part}` }).waitFor()
  }

  await button(phone, 'May 17-23').click()
  await page.getByRole('menuitem', { name: 'Monthly' }).click()
  // The step is still one week after "Monthly" has been chosen: from May 17-23 back to May 10-16.
  await phone.press('Previous')
  await button(phone, 'May 10-16').waitFor()
})

journey('each shift stands on its day, beside whoever has it', async ({ phone }) => {
  const { page } = phone
  await openScheduling(phone)
  await phone.press('Next')
  await phone.press('Next')
  await button(phone, 'May 24-30').waitFor()
  // With the bookings of the week from Mon 31 held back, the board does not know yet whether Ben
  // Dahl is free, so adding a shift stays disabled until they arrive.
  const release = await phone.hold('**/api/bookings?*')
  await phone.press('Next')
  await expect(button(phone, 'Add, Ben Dahl, Mon 31')).toBeDisabled()
  release()
  // Exact counts also catch a shift that is drawn twice or left over from the week before.
  await expect(page.getByRole('button', { name: /^Nurse, .*, Ben Dahl/ })).toHaveCount(1)
  await expect(page.getByRole('button', { name: /^Nurse, .*, Unassigned/ })).toHaveCount(3)
  await button(phone, 'Add, Ben Dahl, Mon 31').waitFor()
  await page.mouse.move(195, 500)
  await page.mouse.wheel(0, 5000)
  // A supplier sends her.
  await button(phone, 'Nurse, 08:00 - 16:00, Cleo Ek, Tue 01').click()
  await phone.sees('talent3@brovanta.test')
  // Of the booking's five days one is hers.
  await phone.sees('8 hr(s)')
  await phone.look('board-shift')
})

journey('a shift is created from the board, for coming days alone', async ({ phone }) => {
  const { service } = phone
  await openScheduling(phone)
  // Yesterday is refused before a form opens; Sun 23, in the following week, is accepted.
  await phone.press('Add, Ben Dahl, Thu 13')
  await phone.sees('cannot add booking in prev time')
  await phone.press('OK')
  await phone.press('Next')
  await phone.press('Add, Ben Dahl, Sun 23')
  await chooseService(phone, 'Nurse')
  await phone.press('Next')
  await phone.sees('23 May 2027')
  await phone.look('board-form')
  await phone.press('Create shift')
  await phone.sees('Your booking is now made')
  await button(phone, /^Nurse, .*, Unassigned, Sun 23$/).waitFor()
  // Only date and hour are compared, so "2027-05-23 10:" matches whatever the minutes are.
  const on = (hour: string) => expect.stringContaining(`2027-05-23 ${hour}:`)
  const times = { start_date: on('10'), end_date: on('14') }
  const bodies = await sent(phone, 'POST /api/bookings')
  // The same start and end must appear twice, on the booking itself and in its list of single
  // bookings, which has one entry for one day.
  expect(bodies).toEqual([expect.objectContaining({ service_id: 1, department_id: 1, ...times, bookings: [times] })])
  expect(await service.log('POST /api/bookings/calculate-timeslots')).toHaveLength(1)
})

journey('a booking is cancelled from the board', async ({ phone }) => {
  const { page, service } = phone
  const requests = () => sent(phone, 'POST /api/bookings/3/cancel')
  const cancel = async (answer: 'Yes' | 'No') => {
    await phone.press('Cancel Booking')
    await phone.press(answer)
  }
  await openScheduling(phone)
  await phone.press('Next')
  await button(phone, BEN).click()
  await phone.sees('Talent Details')
  await phone.look('board-booking')
  await cancel('No')
  expect(await requests()).toEqual([])

  // Without a count the fault strikes once: the first "Yes" gets the error and the dialog stays
  // open, the second goes through.
  await service.fault({ method: 'POST', path: '/api/bookings/3/cancel', status: 500, body: { message: 'Not now.' } })
  await cancel('Yes')
  await phone.sees('Not now.')
  await cancel('Yes')
  await page.getByRole('dialog').waitFor({ state: 'detached' })
  await button(phone, BEN).waitFor({ state: 'detached' })
  // One refused and one successful request; the "No" before them added none.
  expect(await requests()).toHaveLength(2)
})

journey('a customer rates a talent once, from the board', async ({ phone }) => {
  const { page } = phone
  await openScheduling(phone)
  await phone.press('Previous')
  // This shift passes midnight too, but it is shown once and not cut in two like the one that
  // lasts for days.
  await expect(page.getByRole('button', { name: /^Nurse, 22:00 - 06:00, Hanna Kull/ })).toHaveCount(1)
  const rate = async (reason: string) => {
    await button(phone, 'Nurse, 08:00 - 16:00, Hanna Kull, Tue 04').click()
    await phone.press('Give feedback to talent')
    const sheet = page.getByRole('dialog', { name: 'Give rating to talent' })
    await sheet.getByRole('radio', { name: reason }).click()
    await sheet.getByLabel('Any other comment').fill('Thanks')
    await phone.look('board-rating')
    await sheet.getByRole('button', { name: 'Submit' }).click()
  }
  await rate('Unresponsible')
  await phone.sees('Rating successful!')
  await page.getByRole('dialog').waitFor({ state: 'detached' })
  await rate('Misbehaviour')
  await phone.sees('Feedback has already been given.')
  // Only the first request is compared. No star is touched in the sheet, so the rating is 1, and
  // reason and comment are joined by a dash.
  const [first] = await sent(phone, 'POST /api/bookings/19/feedback')
  expect(first).toMatchObject({ review_to_id: 110, rating: 1, comment: 'Unresponsible - Thanks' })
})

journey('the board says when it misses something, and follows the department', async ({ phone }) => {
  const { page, service } = phone
  // Zero times means until the faults are cleared, so repeated attempts by the app fail as well.
  // It is set before the board opens, to hit the very first reading.
  await service.fault({ path: '/api/holiday-requests', status: 500, times: 0, body: { message: 'Try again.' } })
  await openScheduling(phone)
  await phone.sees('This could not be loaded.')
  await phone.look('board-missing')
  await service.clearFaults()
  await phone.press('Reload')
  await page
    .getByRole('img', { name: /^Vacation, .*, Pool 05/ })
    .first()
    .waitFor()

  await phone.openTab('More')
  await phone.press('Switch department')
  await page.getByRole('dialog').getByText('Oak Ward').click()
  await phone.press('Close')
  await phone.openTab('Scheduling')
  await phone.press('Next')
  // This shift shows that the other department has loaded. The count after it does not wait, so on
  // a board still empty it would pass too early.
  await button(phone, 'Nurse, 08:00 - 16:00, Unassigned, Mon 17').waitFor()
  expect(await page.getByText('Pool 05').count()).toBe(0)
})

journey('a new location is offered by the booking form', async ({ phone }) => {
  const { page, service } = phone
  await openScheduling(phone)
  await phone.openTab('Locations')
  await phone.sees('Manage Locations')
  await phone.sees('Parkgatan 1')
  await phone.look('locations')
  await phone.press('Add')
  const save = () => phone.press('Add Location')
  await page.getByLabel('Address 1').fill('Kvarnbacken 9')
  // The town is missing, so the form marks the field instead of saving.
  await save()
  await expect(page.getByLabel('Town')).toHaveAttribute('aria-invalid', 'true')
  await phone.look('location')
  await page.getByLabel('Town').fill('Norrvik')
  phone.expectError(/POST location-managers/)
  // No answer comes to any attempt until the faults are cleared; the filled-in form has to survive
  // that, since the next save types nothing anew.
  await service.fault({ method: 'POST', path: '/api/location-managers', times: 0, no_answer: true })
  await save()
  await phone.sees(/^No answer came/)
  await service.clearFaults()
  await save()
  await phone.sees('Location added successfully')
  await phone.sees('Kvarnbacken 9')

  // The booking form must offer the new location without a new sign-in.
  await openNewBooking(phone)
  await chooseService(phone, 'Nurse')
  await phone.press('Next')
  await phone.press('Next')
  await field(phone, 'Location').click()
  await page.getByRole('radio', { name: 'Kvarnbacken 9' }).waitFor()
})

journey('a location is changed and deleted', async ({ phone }) => {
  const { page } = phone
  await openScheduling(phone)
  await phone.openTab('Locations')
  await page.getByLabel('Search').fill('Depot 3')
  const row = page.getByRole('button', { name: /Depot 3/ })
  await row.click()
  await page.getByLabel('Town').fill('Osthamn')
  await phone.press('Save changes')
  await phone.sees('Location updated successfully')
  // Opened again from the list to see that the new town was kept and not just announced.
  await row.click()
  await expect(page.getByLabel('Town')).toHaveValue('Osthamn')
  await phone.press('Delete')
  await phone.press('Yes')
  await phone.sees('Location deleted successfully')
  await row.waitFor({ state: 'detached' })
})

journey('panels open above the board, and the filter keeps its choices', async ({ phone }) => {
  const { page } = phone
  const panel = (name: string) => page.getByRole('dialog', { name })
  await openScheduling(phone)
  await phone.press('Options')
  await phone.press('Reuse Plan')
  await phone.look('reuse-plan')
  await panel('Re-use planning').getByText('This date range is last week Mon - Sun plan').click()
  await phone.press('Close')
  await phone.look('board-menu')
  await phone.press('Export Schedule')
  await button(phone, /^End date/).click()
  await phone.press('20 May 2027')
  // Moving the end leaves the start alone: May 14 to 20, seven days with both ends.
  await button(phone, 'Start date, 2027-05-14').waitFor()
  await button(phone, 'End date, 2027-05-20').waitFor()
  await phone.look('export-schedule')
  await phone.press('Close')
  // The export panel has to be gone before Escape is pressed, so that the key closes the menu
  // beneath it.
  await panel('Export Schedule').waitFor({ state: 'detached' })
  await page.keyboard.press('Escape')
  await page.getByRole('dialog').waitFor({ state: 'detached' })

  await phone.press('Filters')
  await page.getByRole('radio', { name: 'Week' }).click()
  await page.getByRole('radio', { name: 'Sun' }).click()
  await page.getByRole('switch').click()
  await phone.look('board-filter')
  await phone.press('Close')
  await phone.openTab('Talents')
  await phone.press('Filters')
  // The choice made on the board is still set under "Talents", so both pages share one filter, and
  // a reset there clears it.
  await page.getByRole('radio', { name: 'Week', checked: true }).waitFor()
  await phone.press('Reset')
  await page.getByRole('radio', { name: 'Week', checked: false }).waitFor()
})

journey('the pages with fixed content can be looked at and tried', async ({ phone }) => {
  const { page } = phone
  const back = () => page.goBack()
  const refused = async (control: 'Save' | 'Add') => {
    await phone.press(control)
    await page.getByRole('alertdialog', { name: 'Only an example: nothing here is saved.' }).waitFor()
    await phone.press('OK')
  }
  await openScheduling(phone)
  await phone.openTab('Talents')
  await phone.look('demo-talents')
  await page.getByRole('button', { name: /^Maja Lind/ }).click()
  await page.getByRole('checkbox', { name: 'Ignore Automation' }).click()
  await phone.look('demo-talent-settings')
  await refused('Save')

  await phone.press('Shift settings')
  await page.getByRole('switch', { name: 'Evening' }).click()
  await button(phone, /^Start time, \d\d:\d\d am$/).waitFor()
  // The button is held down for 800 ms, a long press instead of a tap; "Delete, Morning" is used
  // right after it.
  await page.getByText('Night', { exact: true }).click({ delay: 800 })
  await phone.look('demo-shift-settings')
  await phone.press('Delete, Morning')
  await page.getByText('Morning', { exact: true }).waitFor({ state: 'detached' })
  // Removing one shift must not disturb the settings of the others.
  await page.getByRole('switch', { name: 'Evening', checked: true }).waitFor()
  // Twice, once for the shift settings and once for the talent.
  await back()
  await back()

  await phone.openTab('Shifts')
  await phone.look('demo-shifts')
  await phone.press('Add')
  await page.getByRole('checkbox', { name: 'Flexible break' }).click()
  await phone.press('Duration, 2 hours')
  await phone.look('demo-durations')
  await phone.press('5 hours')
  await button(phone, 'Duration, 5 hours').waitFor()
  await phone.look('demo-new-shift')
  await refused('Add')
  await back()

  await phone.openTab('Positions')
  await phone.look('demo-positions')
  await page.getByRole('button', { name: /^Manager/ }).click()
  await phone.sees('Manager Settings')
  // Unlike a usual radio button, the chosen colour can be tapped again to clear it.
  await page.getByRole('radio', { name: '#F4B3B3', checked: true }).click()
  await page.getByRole('radio', { name: '#F4B3B3', checked: false }).waitFor()
  await phone.look('demo-position-settings')
  await back()
  await phone.press('Add')
  await phone.openTab('Custom Color')
  await phone.look('demo-new-position')
})
