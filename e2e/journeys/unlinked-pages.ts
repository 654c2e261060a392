// Pages that no control opens: in development their links do.
import { expect } from '@playwright/test'
import { journey } from '../journey'

journey.use({ service: { app: process.env.DEV_APP } })

journey('a newcomer says who they are', async ({ phone }) => {
  const { page } = phone
  // Reads the raw stored text afresh at each call, so the same helper shows the value before and
  // after the choice.
  const role = () => page.evaluate(() => localStorage.getItem('@BROVANTA:user_type'))
  await phone.open('/user-type')
  await page.getByRole('radio', { name: 'Customer', checked: true }).waitFor()
  // Customer is stored as 2 before anything is tapped. This check reads once and doesn't retry, so
  // the wait for the checked radio has to come first; the same goes for Talent and 3 below.
  expect(await role()).toBe('2')
  await page.getByRole('radio', { name: 'Talent' }).click()
  await page.getByRole('radio', { name: 'Talent', checked: true }).waitFor()
  await phone.look('user-type')
  expect(await role()).toBe('3')
  await phone.press('Next')
  await phone.sees('Relevanta förfrågningar')
})

journey('waiting has a page', async ({ phone }) => {
  await phone.open('/loading')
  await phone.sees('Please wait...')
  await phone.look('loading')
})

journey('a talent reads contracts, and rates each customer once', async ({ phone }) => {
  const { page } = phone
  await phone.signIn('talent@brovanta.test', '/talent-contracts')
  await phone.openTab('Historic Bookings')
  await page.getByLabel('Search').fill('15')
  // The count is tried again until the search has narrowed the list to one booking. Only then does
  // the feedback button pressed below surely belong to that booking.
  await expect(page.getByRole('button', { name: /, ID: \d+$/ })).toHaveCount(1)
  await phone.look('talent-contracts')
  await phone.press('Give feedback to customer')
  // The sheet has the same name as the button that opens it, so the role tells them apart.
  const sheet = page.getByRole('dialog', { name: 'Give feedback to customer' })
  await sheet.getByLabel('Any other comment').fill('Thanks')
  await sheet.getByRole('button', { name: 'Submit' }).click()
  await sheet.waitFor({ state: 'detached' })
  // Once the rating is sent, its button has to go as well: that is what keeps a customer from
  // being rated twice.
  await page.getByRole('button', { name: 'Give feedback to customer' }).waitFor({ state: 'detached' })
})

journey('a supplier reads contracts', async ({ phone }) => {
  const { page } = phone
  await phone.signIn('supplier@brovanta.test', '/supplier-contracts')
  // Several contracts may carry this text, and a click on more than one match is an error, hence
  // the first.
  await page.getByText('More details').first().click()
  await page.getByRole('dialog').getByText('Booking ID').waitFor()
  await phone.look('supplier-contract')
  await phone.press('Close')
  await phone.openTab('Historic Bookings')
  await phone.look('supplier-contracts')
})

journey("talents of another department are added to a booking's pools", async ({ phone }) => {
  const { page } = phone
  await phone.signIn('customer@brovanta.test', '/talent-pools')
  await phone.press('Add Talents from other departments')
  await page.getByRole('button', { name: 'Department' }).click()
  await phone.look('other-departments')
  await page.getByText('Oak Ward', { exact: true }).click()
  await phone.press('Save')
  // The department must come back into the list already ticked, not just be listed.
  await page.getByRole('checkbox', { name: 'Oak Ward', checked: true }).waitFor()
  await phone.look('talent-pools')
  await phone.press('Delete Oak Ward')
  // Asked for without a state, so that a box which is merely unticked doesn't pass for a deleted
  // one.
  await page.getByRole('checkbox', { name: 'Oak Ward' }).waitFor({ state: 'detached' })
})

journey('kinds of leave are added, changed and dropped, and saved at once', async ({ phone }) => {
  const { page, service } = phone
  await phone.signIn('customer@brovanta.test', '/leave-quotas')
  // Serves both a new kind and a changed one, as the dialog has the same two fields. Save is
  // looked for inside the dialog because the screen behind has a Save of its own.
  const fill = async (name: string, amount: string) => {
    await page.getByRole('textbox', { name: 'Name' }).fill(name)
    await page.getByRole('textbox', { name: 'Amount' }).fill(amount)
    await page.getByRole('alertdialog').getByRole('button', { name: 'Save' }).click()
  }
  for (const [name, amount] of [
    ['Parental', '10'],
    ['Moving', '1'],
    ['Military', '7'],
  ] as const) {
    await phone.press('Add another leave quota')
    await fill(name, amount)
  }
  await phone.look('leave-quotas')
  await phone.press('Name Moving, Amount 1')
  await phone.look('leave-quota')
  await fill('Moving house', '2')
  await phone.press('Delete, Military')
  await page.getByRole('alertdialog').getByRole('button', { name: 'Yes' }).click()
  // A fault without `times` meets one request. The first Save therefore gets the 500 and its
  // message, and the second, with nothing entered again, must succeed: a failed save may not lose
  // the edits.
  await service.fault({ method: 'POST', path: '/api/holiday-types', status: 500, body: { message: 'Not now.' } })
  await phone.press('Save')
  await phone.sees('Not now.')
  await phone.press('Save')
  await phone.sees('Successfully updated holidays')
  // Three kinds with ids, plus three added, less the dropped Military, make five.
  await expect(page.getByRole('button', { name: /^Name / })).toHaveCount(5)
  const [sent] = await service.log('POST /api/holiday-types')
  // Objects may hold more fields than are named here, but the list must match in length and order.
  // A Military left in it would make six entries and fail.
  expect(sent?.body).toMatchObject({
    agency_id: 105,
    holiday_types: [{ id: 402 }, { id: 404 }, { id: 405 }, { name: 'Parental' }, { name: 'Moving house' }],
  })
})

journey('a talent asks an agency for leave', async ({ phone }) => {
  const { page } = phone
  await phone.signIn('talent@brovanta.test', '/leaves')
  await phone.press('Leaves assigned by: Sam Falk')
  await page.getByRole('menuitem', { name: 'Evy Hult' }).click()
  // The button's name carries the chosen person, so this waits until the choice has taken effect
  // before the picture.
  await page.getByRole('button', { name: 'Leaves assigned by: Evy Hult' }).waitFor()
  await phone.look('agency-leaves')
  await phone.press('Leave Status')
  await phone.sees('24/48')
  await phone.look('agency-leave-status')
  await page.keyboard.press('Escape')
  await phone.press('Add')
  // Pressed with no leave type chosen, to see the form refuse and say why; the second Apply goes
  // through.
  await phone.press('Apply')
  await phone.sees('Choose a leave type.')
  await page.getByRole('button', { name: /^Leave type/ }).click()
  await page.getByRole('menuitem', { name: 'Vacation' }).click()
  await phone.look('agency-apply')
  await phone.press('Apply')
  await phone.sees('Leave request sent.')
  // Counts what is in sight only, since a screen that is covered can stay in the page with the
  // same text.
  await expect(page.getByText(/• Vacation/).filter({ visible: true })).toHaveCount(2)
  await phone.openTab('Historic')
  await expect(page.getByRole('button', { name: 'Add' })).toHaveCount(0)
})

journey('a talent answers requests from a list or from their details', async ({ phone }) => {
  const { page, service } = phone
  // The query alone opens the details of booking 6; nothing is pressed for it.
  await phone.signIn('talent@brovanta.test', '/talent-requests?new_potential_booking_id=6')
  const details = page.getByRole('dialog', { name: 'Booking details' })
  await details.getByText('No attachments').waitFor()
  await phone.look('talent-request')
  await details.getByRole('button', { name: 'Accept' }).click()
  await details.waitFor({ state: 'detached' })
  await page.getByRole('button', { name: 'Details, ID: 6' }).waitFor({ state: 'detached' })
  await phone.press('Accept, ID: 5')
  // Accepting 5 is turned down with this message, so the request is still in the list for Ignore
  // to remove.
  await phone.sees(/^Anna Berg is already booked/)
  await phone.press('Ignore, ID: 5')
  await page.getByRole('button', { name: 'Details, ID: 5' }).waitFor({ state: 'detached' })
  await phone.look('talent-requests')
  const [accepted] = await service.log('POST /api/bookings/6/accept')
  // An exact comparison: a further field in the body would fail it, too.
  expect(accepted?.body).toEqual({ booking_id: 6, talent_id: 102 })
})

journey('a supplier gives a booking to one of its talents', async ({ phone }) => {
  const { page, service } = phone
  await phone.signIn('supplier@brovanta.test', '/supplier-requests')
  await phone.press('Details, ID: 12')
  // A locator is looked up at each use, so this one still serves after the dialog for assigning
  // has come and gone.
  const details = page.getByRole('dialog', { name: 'Booking details' })
  await details.getByRole('button', { name: 'Assign Talent' }).click()
  // Hovering waits for the button and scrolls it into view without assigning anybody, so the
  // picture shows the list before the choice.
  await page.getByRole('button', { name: 'Assign, Cleo Ek' }).hover()
  await phone.look('supplier-talents')
  await phone.press('Assign, Cleo Ek')
  await page.getByRole('dialog', { name: 'Assign Talent' }).waitFor({ state: 'detached' })
  // Assigning closes only its own dialog. The details stay open beneath and have to be closed by
  // hand.
  await details.getByRole('button', { name: 'Close' }).click()
  await page.getByRole('button', { name: 'Details, ID: 12' }).waitFor({ state: 'detached' })
  await phone.press('Ignore, ID: 13')
  await page.getByRole('button', { name: 'Details, ID: 13' }).waitFor({ state: 'detached' })
  await phone.look('supplier-requests')
  const [declined] = await service.log('POST /api/bookings/13/decline')
  // A supplier declines in its own name: the body holds supplier_id, where a talent's answer holds
  // talent_id.
  expect(declined?.body).toEqual({ booking_id: 13, supplier_id: 105 })
})

journey('the earlier scheduling view shows the days of a range', async ({ phone }) => {
  const { page } = phone
  // Installed before the app opens, so that its first look at the date already gives Friday, 14
  // May 2027. The week offered below, May 10 - 16, follows from that.
  await phone.page.clock.install({ time: '2027-05-14T08:00:00Z' })
  await phone.signIn('customer@brovanta.test', '/earlier-scheduling')
  await phone.press('May 10 - 16')
  await phone.press('28 May 2027')
  await phone.press('Next')
  await phone.press('2 June 2027')
  await phone.look('earlier-scheduling-range')
  await phone.press('Cancel')
  // The label names the month of the first day only: 28 May to 2 June reads May 28 - 02.
  await page.getByRole('button', { name: 'May 28 - 02' }).waitFor()
  await page.getByRole('dialog').waitFor({ state: 'detached' })
  await phone.press('Service 1')
  // The range runs from a Friday to a Wednesday, so it holds a single Wed, 2 June, and the text is
  // unambiguous.
  await page.getByText('Wed', { exact: true }).click()
  await phone.look('earlier-scheduling')
  await phone.openTab('Talents')
  await phone.openTab('Board')
  // Coming back from another tab, the board shows the current week again, not the range chosen
  // before.
  await page.getByRole('button', { name: 'May 10 - 16' }).waitFor()
})

journey('messages have a page', async ({ phone }) => {
  await phone.signIn('customer@brovanta.test', '/messages')
  await phone.sees('Messages')
  await phone.look('messages')
})

journey('a talent reads who wants to swap or hand over shifts of the older schedule', async ({ phone }) => {
  const { service } = phone
  const path = '/api/users/102/shift-change-requests/potential'
  // Set before the app opens, as the requests are read from then on. With `times` 0 the fault
  // stays, so a repeated attempt by the app fails as well and the message is sure to show.
  await service.fault({ path, times: 0, status: 500, body: { status: 'error', message: 'Not now.' } })
  await phone.signIn('talent@brovanta.test', '/talents-leave-requests')
  await phone.openTab('Shifts')
  await phone.sees('Not now.')
  // Has to come before Reload, which would otherwise get the same 500.
  await service.clearFaults()
  await phone.press('Reload')
  await phone.sees('Ben Dahl offers shift swap against your swap request.')
  await phone.sees('Ben Dahl offers shift transfer.')
  await phone.look('older-shift-requests')
  await phone.openTab('Handled')
  await phone.sees("Anna Berg declined Ben Dahl's transfer request")
  await phone.look('older-shift-requests-handled')
})
