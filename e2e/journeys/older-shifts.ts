// Changes to shifts of the older schedule.
import { expect } from '@playwright/test'
import { FRIDAY } from '../booking-form'
import { journey } from '../journey'
import type { Phone } from '../phone'

// The order inside the spread matters: app stands after FRIDAY.service, so it replaces an app
// given there, even with undefined when DEV_APP is unset.
journey.use({ service: { ...FRIDAY.service, app: process.env.DEV_APP } })

/**
 * Signs in straight onto the leave requests page and ends on its Shifts tab. The journeys that
 * answer a request start with this, so their button lookups rely on that tab being open.
 */
const openRequests = async (phone: Phone, email: string) => {
  await phone.signIn(email, '/talents-leave-requests')
  await phone.openTab('Shifts')
}

/** What was done to requests, in its order. */
const steps = async ({ service }: Phone) => {
  // Reads are dropped, so what remains are the calls that change something under a shift-change
  // path, refused ones included.
  const changes = (await service.log()).filter(({ method, path }) => method !== 'GET' && /shift-change/.test(path))
  // Keeps the last part of the path as the name of the step: a path ending in /accept becomes
  // 'accept'. Ids further up the path are lost, so a check on these pairs can't tell which request
  // was meant.
  return changes.map(({ path, body }) => [path.split('/').at(-1), body])
}

journey('a talent asks colleagues to swap a shift; a refusal keeps whom they chose', async ({ phone }) => {
  const { page, service } = phone
  const path = '/api/shift-change-requests'
  await phone.signIn('talent@brovanta.test', '/swap-shift/swap')
  const ben = page.getByRole('checkbox', { name: 'Ben Dahl' })
  // The delay holds the button down for 700 ms before letting go, which makes this a long press
  // instead of a tap.
  await ben.click({ delay: 700 })
  await expect(ben).toBeChecked()
  await phone.look('swap-shift')
  // The fault answers the first POST and is then used up, so the same press succeeds the second
  // time.
  await service.fault({ method: 'POST', path, status: 422, body: { status: 'error', message: 'Not now.' } })
  await phone.press('Send request to 1 talent')
  await phone.sees('Not now.')
  // Nobody is ticked again before this press. The count of 1 in the button's name and the equal
  // body below show that the choice outlived the refusal.
  await phone.press('Send request to 1 talent')
  await phone.sees('Successfully sent swap request.')
  const request = { request_type: 1, requester_user_id: 102, shift_change_request_users: [{ adopter_user_id: 103 }] }
  // Both tries are logged, so the same body is expected twice. Extra fields in a body are allowed,
  // but a third change would fail the check.
  expect((await steps(phone)).map(([, body]) => body)).toMatchObject([request, request])
})

journey('a colleague can be looked at', async ({ phone }) => {
  const { page } = phone
  await phone.signIn('talent@brovanta.test', '/swap-shift')
  await page.getByRole('searchbox', { name: 'Search talent' }).fill('dahl')
  await phone.press('More actions, Ben Dahl')
  await phone.look('colleague-options')
  await phone.press('View Profile')
  await phone.sees('Designation')
  await phone.look('colleague-profile')
})

journey('a talent offers the chosen shift in return', async ({ phone }) => {
  const { page } = phone
  await openRequests(phone, 'talent@brovanta.test')
  await page
    .getByRole('button', { name: /Ben Dahl offers shift swap\.$/ })
    .first()
    .click()
  // Pressed before a shift is chosen, this brings up the message and sends nothing: the exact list
  // at the end has no entry for it.
  await phone.press('Send Offer')
  await phone.sees('Please select a shift.')
  await page.getByRole('radio').first().click()
  await phone.look('send-swap-offer')
  await phone.press('Send Offer')
  await phone.sees('The offer has been sent')
  const offered = { swappable_shift_manager_id: expect.any(Number) }
  // The order counts: the request is accepted in the talent's own name (102) first, and the offer
  // follows. The shift's id may be any number, because the journey takes whichever radio button
  // comes first.
  expect(await steps(phone)).toEqual([
    ['accept', { ...offered, assigned_user_id: 102 }],
    ['offer', offered],
  ])
})

journey('the requester takes an offered shift, and a manager approves', async ({ phone }) => {
  const { page } = phone
  await openRequests(phone, 'talent@brovanta.test')
  await page
    .getByRole('button', { name: /offers shift swap against your swap request/ })
    .first()
    .click()
  await phone.press('Accept & Swap')
  await phone.sees('Please select a shift.')
  await page.getByRole('radio', { name: 'Ben Dahl' }).click()
  await phone.look('accept-shift-offer')
  await phone.press('Accept & Swap')
  await phone.sees('Successfully Swapped shift request.')
  // Once the offer is taken there must be nothing left to choose. This is checked before the
  // manager signs in and the page changes.
  await expect(page.getByRole('radio')).toHaveCount(0)

  await phone.signIn('customer@brovanta.test', '/swap-shift-offers')
  await page.getByRole('radio').first().click()
  await phone.look('approve-shift-offer')
  await phone.press('Accept & Swap')
  await phone.sees('Successfully Swapped shift request.')
  // The comparison is exact, so one more logged change under a shift-change path would fail it.
  expect(await steps(phone)).toEqual([['approval', { status_id: 2 }]])
})

journey('a talent declines to take over a shift', async ({ phone }) => {
  const { page } = phone
  await openRequests(phone, 'talent@brovanta.test')
  await page
    .getByRole('button', { name: /Ben Dahl offers shift transfer\.$/ })
    .first()
    .click()
  await phone.press('Reject')
  await phone.sees('Please select a transfer request.')
  await page.getByRole('radio', { name: 'Ben Dahl' }).click()
  await phone.look('transfer-offer')
  await phone.press('Reject')
  await phone.sees('Successfully rejected offer.')
})
