/*
 * Follows proposals from the customer's list to hiring, rejecting, ranking and the end of hiring,
 * and reads some of them again as the talent. The journeys act through the screen, while requests
 * sent straight to the service play a colleague who changes things meanwhile. Faults and held
 * reads set the moment at which the app learns of a change, and the service's log shows what was
 * really sent. What a journey expects therefore depends on whether a request is made before or
 * after a screen has been opened.
 */
import { expect } from '@playwright/test'
import { journey } from '../journey'
import type { Phone } from '../phone'

const NOT_NOW = { status: 'error', message: 'Not now.' }

/** The proposals for a booking, from the list of bookings. */
async function openProposals(phone: Phone, id: number) {
  await phone.openTab('Bookings')
  await phone.row(id).click()
  await phone.press('Proposals')
}

/**
 * The text is sought anywhere in a button's name, so 'Kr/h' finds all proposals that show a price.
 * Hidden buttons are left out, as another tab or a screen beneath may hold the same proposal.
 */
const proposalOf = ({ page }: Phone, talent: string) =>
  page.getByRole('button', { name: new RegExp(talent) }).filter({ visible: true })

/** Another user gives a booking to the talent. */
const giveBooking = ({ service }: Phone, id: number, talent_id: number) =>
  service.ask('customer@brovanta.test', 'POST', `/api/bookings/${id}/accept`, { talent_id, department_id: 2 })

journey('a customer hires for one timeslot, after all three were refused', async ({ phone }) => {
  const { page, service } = phone
  await phone.signIn('customer@brovanta.test')
  await openProposals(phone, 7)
  await phone.sees('0/3')
  await proposalOf(phone, 'Anna Berg').waitFor()
  await phone.look('proposals')
  await proposalOf(phone, 'Anna Berg').click()
  await phone.sees('24.00 hr(s)')
  await phone.look('proposal')

  // Done while the proposal is already open, so the dialog still offers all three timeslots and
  // the service has to refuse.
  await giveBooking(phone, 109, 102)
  await phone.press('Hire Talent')
  await phone.press('Hire')
  await phone.sees(/^Anna Berg is already booked/)
  // The second one can't be ticked any more, and says why.
  const slots = page.getByRole('dialog').getByRole('checkbox')
  // Of three timeslots two can still be ticked; the one that is taken has become a button, which
  // tells the reason when pressed.
  await expect(slots).toHaveCount(2)
  await phone.look('hire-talent')
  await page
    .getByRole('dialog')
    .getByRole('button', { name: /@ 08:00-16:00$/ })
    .click()
  await phone.sees('Talent is already hired at the same time and date in another booking')
  await slots.nth(1).click()
  // Holds back reads of the booking until release() is called, so whatever shows before that can't
  // come from a fresh read.
  const release = await phone.holdReading('bookings/7')
  await phone.press('Hire')
  await phone.sees('Anna Berg is hired successfully')
  const hires = await service.log('POST /api/bookings/7/proposals/31/accept')
  // The refused attempt named three timeslots and the second a single one. The ids differ from run
  // to run, so their number is what counts.
  expect(hires.map(({ body }) => body)).toEqual([
    { timeslot_ids: [expect.any(Number), expect.any(Number), expect.any(Number)], close_hiring: false },
    { timeslot_ids: [expect.any(Number)], close_hiring: false },
  ])

  await phone.press('Back')
  // The count has gone from 0/3 to 1/3 although the read is still held: the list must not wait for
  // it.
  await phone.sees('1/3')
  release()
  await proposalOf(phone, 'Anna Berg').getByText('Hired').waitFor()
  await phone.openTab('Hired')
  await proposalOf(phone, 'Anna Berg').waitFor()
  await expect(proposalOf(phone, 'Kr/h')).toHaveCount(1)

  // What a colleague decides meanwhile shows as soon as the list is in sight again.
  await service.ask('customer@brovanta.test', 'PUT', '/api/bookings/7/proposals/33/reject', { reject_reason_id: 3 })
  await phone.openTab('Proposals')
  await proposalOf(phone, 'Ben Dahl').getByText('Rejected').waitFor()
})

journey('a filter on all proposals leaves those hired alone; hiring stops for good', async ({ phone }) => {
  const { page, service } = phone
  await phone.signIn('customer@brovanta.test')
  await openProposals(phone, 9)
  await expect(proposalOf(phone, 'Kr/h')).toHaveCount(2)
  // Fails the first read of the suppliers alone, so that Reload finds them.
  await service.fault({ path: '/api/bookings/9/proposal-departments', status: 500, body: { message: 'Not now.' } })
  await phone.press('Filters')
  await phone.press('Suppliers')
  await phone.press('Reload')
  await page.getByRole('radio', { name: 'Birch Staffing' }).waitFor()
  // Back to All, which leaves the status as the one filter that narrows the list.
  await page.getByRole('radio', { name: 'All' }).click()
  await phone.press('Status')
  await page.getByRole('menuitem', { name: 'Pending' }).click()
  await phone.look('proposals-filter')
  await phone.press('Save')
  // Neither of the two proposals is pending, so this tab is empty, while the Hired tab must go on
  // showing both.
  await expect(proposalOf(phone, 'Kr/h')).toHaveCount(0)
  await phone.openTab('Hired')
  await expect(proposalOf(phone, 'Kr/h')).toHaveCount(2)

  await phone.press('Options')
  await page.getByRole('menuitem', { name: 'Stop hiring' }).click()
  await phone.sees(/^2 of 5 timeslots/)
  await phone.look('stop-hiring')
  await phone.press('Stop hiring')
  await phone.sees(/is stopped \(booking 9\)$/)
  // Leaves and opens the booking again, to see that the end of hiring was kept and isn't just a
  // state of the open screen.
  await phone.press('Back')
  await openProposals(phone, 9)
  await phone.press('Options')
  await page.getByRole('menuitem', { name: 'Hiring successful' }).waitFor()
})

journey('new stars keep the comment', async ({ phone }) => {
  const { page, service } = phone
  await phone.signIn('customer@brovanta.test')
  await openProposals(phone, 7)
  await proposalOf(phone, 'Cleo Ek').click()
  await phone.openTab('Ranking')
  await phone.look('ranking')
  await phone.press('Edit my ranking')
  // One step to the right makes the rating 4; the comment isn't touched at all.
  await page.getByRole('slider', { name: 'Rating' }).press('ArrowRight')
  await phone.look('edit-ranking')
  await phone.press('Save')
  await phone.sees('Ranking has been saved successfully!')
  const ratings = await service.log('POST /api/bookings/7/proposals/32/ratings')
  // The whole body is compared: a request with the rating alone would fail here, even though the
  // screen reports success.
  expect(ratings.map(({ body }) => body)).toEqual([{ rating: 4, comment: 'Good references.' }])
})

journey('however slow the line is, a proposal shows at once what was decided on it', async ({ phone }) => {
  const { page, service } = phone
  phone.expectError(/No answer after/)
  await phone.signIn('customer@brovanta.test')
  await openProposals(phone, 7)
  await proposalOf(phone, 'Cleo Ek').click()
  await phone.openTab('Ranking')
  await phone.press('Edit my ranking')
  // From here on nothing is read.
  await service.fault({ method: 'GET', path: '/api/*', times: 0, delay_ms: 600_000 })
  await page.getByRole('slider', { name: 'Rating' }).press('ArrowRight')
  await phone.press('Save')
  await phone.sees('Ranking has been saved successfully!')
  await page.getByRole('dialog').waitFor({ state: 'detached' })
  await page.getByRole('img', { name: 'Rating, 4 / 5' }).first().waitFor()

  await phone.openTab('Proposal')
  await phone.press('Reject Talent')
  await page.getByText("I'm not satisfied").click()
  await phone.press('Reject')
  await phone.sees('Cleo Ek Proposal rejected')
  await page.getByRole('dialog').waitFor({ state: 'detached' })
  // The rejection has to take the button away without a read, and further down it has to show in
  // the list as well.
  await expect(page.getByRole('button', { name: 'Hire Talent' })).toHaveCount(0)
  await phone.look('proposal-rejected-slowly')
  await phone.press('Back')
  await proposalOf(phone, 'Cleo Ek').getByText('Rejected').waitFor()
})

journey('a talent finds what was proposed, to read', async ({ phone }) => {
  const { page } = phone
  await phone.signIn('talent@brovanta.test')
  await phone.openTab('Bookings')
  await phone.row(7).click()
  await phone.look('interview-requests')
  await phone.openTab('Proposal')
  await phone.sees('I know the ward and would like to help.')
  await phone.look('sent-proposal')
  // The timeslots may be shown as checkboxes, but none that the talent could change.
  await expect(page.getByRole('checkbox', { disabled: false })).toHaveCount(0)
})

journey('a proposal is rejected with a reason, which its talent reads', async ({ phone }) => {
  const { page, service } = phone
  await phone.signIn('customer@brovanta.test')
  await openProposals(phone, 7)
  await proposalOf(phone, 'Ben Dahl').click()
  await phone.press('Reject Talent')
  await page.getByRole('textbox', { name: 'Other' }).fill('We need somebody for all three days.')
  await phone.look('reject-talent')
  // Only the first attempt fails. The dialog stays open with its notice, so another reason can be
  // chosen and sent.
  await service.fault({ method: 'PUT', path: '/api/bookings/7/proposals/33/reject', status: 500, body: NOT_NOW })
  await phone.press('Reject')
  await phone.sees('Not now.')
  // Choosing a given reason takes the place of the text typed under Other; the talent later reads
  // the first and must not find the second.
  await page.getByText("I'm not satisfied").click()
  await phone.press('Reject')
  await phone.sees('Ben Dahl Proposal rejected')

  await phone.signIn('talent2@brovanta.test')
  await phone.openTab('Bookings')
  await phone.row(7).click()
  await phone.openTab('Proposal')
  await phone.sees('Rejected by customer')
  await phone.sees("I'm not satisfied")
  await expect(page.getByText('We need somebody for all three days.')).toHaveCount(0)
  await phone.look('rejected-proposal')
})

journey('nobody is hired or invited for a booking that a colleague has cancelled', async ({ phone }) => {
  const { page, service } = phone
  await phone.signIn('customer@brovanta.test')
  await openProposals(phone, 7)
  await proposalOf(phone, 'Cleo Ek').click()
  // Seen before the booking is cancelled, so that its absence later is due to the cancellation.
  await page.getByRole('button', { name: 'Schedule interview' }).waitFor()
  await phone.press('Hire Talent')
  await service.ask('customer@brovanta.test', 'POST', '/api/bookings/7/cancel')
  await phone.press('Hire')
  await phone.sees('This booking is cancelled.')
  await phone.press('Close')
  // A single disabled button now carries the explanation as its name.
  await page.getByRole('button', { name: 'Nobody is sought for this booking any more.', disabled: true }).waitFor()
  await phone.look('proposal-for-cancelled')
})

journey('from one proposal to another of its supplier, and back the whole way', async ({ phone }) => {
  const { page } = phone
  await phone.signIn('customer@brovanta.test')
  await phone.openTab('Bookings')
  await page.getByPlaceholder('Search').fill('36')
  await phone.row(36).click()
  await phone.press('Proposals')
  await proposalOf(phone, 'Dan Oker').click()
  await phone.sees('Supplier accepted')
  await page.getByRole('link', { name: /^See all proposals/ }).click()
  await proposalOf(phone, 'Cleo Ek').click()
  await phone.sees("Waiting for supplier's response")
  // Each step back undoes one step forward: from Cleo Ek to the supplier's proposals, then to Dan
  // Oker, and with two more to the row where it began.
  await phone.press('Back')
  await proposalOf(phone, 'Cleo Ek').waitFor()
  await phone.press('Back')
  await phone.sees('Supplier accepted')
  await phone.press('Back')
  await phone.press('Back')
  await phone.row(36).waitFor()
})
