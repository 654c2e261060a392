/*
 * Damages single answers of the service and checks that an error stays within the screen, sheet or
 * row that draws them. A journey spoils an address before the app reads it, meets the failure
 * notice, and tries what lies around it. Recovery takes two steps in this order: the routes are
 * removed, then Reload fetches the answer anew.
 */
import { expect } from '@playwright/test'
import { journey } from '../journey'
import type { Phone } from '../phone'

const FAILED = 'This could not be loaded.'

/** In that address's answers the named member holds what no screen can draw, until `page.unrouteAll()`. */
function spoil({ page, expectError }: Phone, path: string, member: string) {
  expectError(/is not a function|Minified React error #31|not valid as a React child/)
  return page.route(`**/api/${path}?*`, async (route) => {
    const response = await route.fetch()
    const body = await response.text()
    // The first match alone is changed: "questions":[1] becomes "questions":{},"meant":[1], which
    // is still valid JSON, but with an object where a list was.
    await route.fulfill({ response, body: body.replace(member, member.replace(':', ':{},"meant":')) })
  })
}

journey('an error in a screen leaves the others usable, and there is a way out of it', async ({ phone }) => {
  const { page } = phone
  // Set before the sign-in, because the dashboard reads this address as soon as it opens.
  await spoil(phone, 'working-talents', '"time_sheets":')
  await phone.signIn('customer@brovanta.test')
  await phone.sees(FAILED)
  await phone.openTab('Bookings')
  await phone.row(10).click()
  await phone.sees('Booking ID')

  // The form covers the tabs, and its header went with it.
  await spoil(phone, 'bookings/10', '"questions":')
  await phone.press('Edit Booking')
  await phone.sees(FAILED)
  await phone.press('Back')

  await phone.openTab('Dashboard')
  await page.unrouteAll()
  await phone.press('Reload')
  await phone.sees(/people are currently working/)
})

journey('a sheet closes after an error in it, and can be loaded anew', async ({ phone }) => {
  const { page } = phone
  await phone.signIn('customer@brovanta.test')
  await phone.openTab('Bookings')
  await spoil(phone, 'bookings/10', '"timeslots":')
  await phone.row(10).click()
  await phone.sees(FAILED)
  await phone.look('failed-sheet')
  await phone.press('Close')
  await page.getByRole('dialog').waitFor({ state: 'detached' })

  // The route still stands, so the reopened sheet fails again; this time it is mended from within.
  await phone.row(10).click()
  await phone.sees(FAILED)
  await page.unrouteAll()
  await phone.press('Reload')
  await phone.sees('Booking ID')
})

journey('an error in a row leaves the others usable', async ({ phone }) => {
  const { page } = phone
  await phone.signIn('customer@brovanta.test')
  // With the value in the pattern, only the name of Ben Dahl turns into an object, and the other
  // rows keep theirs.
  await spoil(phone, 'internal-pool', '"name":"Ben Dahl"')
  await phone.openTab('More')
  await phone.press('Talents')
  await phone.sees(FAILED)
  await phone.look('failed-row')
  await page.getByRole('button', { name: /^Anna Berg/ }).click()
  await phone.press('Back')

  await page.unrouteAll()
  await phone.press('Reload')
  await phone.sees('Ben Dahl')
  await expect(page.getByText(FAILED)).toHaveCount(0)
})
