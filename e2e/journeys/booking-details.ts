/*
 * Signs in as the customer, opens one booking from the list and tests what its sheet offers:
 * cancelling timeslots and printing. Both journeys reach the sheet through openBooking, which
 * needs a phone that is signed in already.
 */
import { expect } from '@playwright/test'
import { journey } from '../journey'
import type { Phone } from '../phone'

async function openBooking(phone: Phone, id: number) {
  await phone.openTab('Bookings')
  await phone.page.getByLabel('Search').fill(String(id))
  await phone.row(id).click()
}

journey(
  'the owner of a marketplace booking sees its timeslots on a calendar and cancels an open one',
  async ({ phone }) => {
    const { page } = phone
    await phone.signIn('customer@brovanta.test')
    await openBooking(phone, 9)
    await page.getByRole('link', { name: 'View Timeslots' }).first().click()
    const timeslots = page.getByRole('dialog', { name: 'Preview' }).getByRole('button', { name: '08:00 - 16:00' })
    const choose = async (index: number, option: string) => {
      await timeslots.nth(index).click()
      await page.getByRole('menuitem', { name: option }).click()
    }
    await timeslots.nth(4).waitFor()
    await phone.look('booking-timeslots')

    await choose(0, 'Info')
    await phone.sees('This timeslot is filled by Ben Dahl, N/A')

    await choose(0, 'Cancel timeslot')
    await phone.sees('This timeslot is filled.')
    await choose(4, 'Cancel timeslot')
    await phone.sees('Booking timeslot cancelled')
    // The fifth match goes only when fewer than five are left, so the slot itself has to vanish,
    // not just the message appear.
    await timeslots.nth(4).waitFor({ state: 'detached' })
  },
)

journey('a booking is printed as a page of its own', async ({ phone }) => {
  const { page, context } = phone
  // An init script reaches only documents loaded after it was added, so it precedes the sign-in.
  await context.addInitScript(() => {
    window.print = () => console.log(`Printed: ${document.body.innerText}`)
  })
  await phone.signIn('customer@brovanta.test')
  await openBooking(phone, 10)
  // The wait starts before the tap, as messages logged earlier would be missed.
  const printed = page.waitForEvent('console', (message) => message.text().startsWith('Printed: '))
  await phone.press('Print')
  expect((await printed).text()).toMatch(/Status\s+assigned\s+Booking ID\s+10\s+Service\s+Nurse/)
})
