/*
 * Drives the app through giving booking 6 to a talent, once with refusals that end in success and
 * once with failing requests. The journeys press what a customer would press, while helpers ask
 * the service directly, behind the page's back, so that the page holds outdated data when it
 * sends. Each journey checks both sides: the words on the screen and the requests in the service's
 * log. Each has a phone with a service of its own, so neither finds booking 6 as the other left
 * it.
 */
import { expect } from '@playwright/test'
import type { Booking } from '../../src/api/bookings'
import { journey } from '../journey'
import type { Phone } from '../phone'

const openBooking = async (phone: Phone, id: number) => {
  await phone.openTab('Bookings')
  await phone.row(id).click()
}

const toggle = ({ page }: Phone, resource: string) =>
  page.getByRole('button', { name: new RegExp(`^${resource} Talent`) }).click()

/** The requests to talents that were sent for booking 6. */
const requests = async ({ service }: Phone) => {
  const sent = await service.log('POST /api/bookings/6/resend')
  return sent.map(({ body }) => body)
}

/** Another user gives a booking to the talent. */
const giveBooking = ({ service }: Phone, id: number, talent_id: number) =>
  service.ask('customer@brovanta.test', 'POST', `/api/bookings/${id}/accept`, { talent_id, department_id: 2 })

/** Another user has booking 6 begin at that time. */
async function moveTo({ service }: Phone, time: string) {
  const change = (method: string, body?: object) =>
    service.ask<{ booking: Booking }>('customer@brovanta.test', method, '/api/bookings/6', body)
  // All that was read goes back with the PUT, and only the start differs: with "05:00", a shift of
  // 08:00 - 16:00 becomes 05:00 - 16:00. A start without "08:00" would stay as it is.
  const { start_date, ...shift } = (await change('GET')).booking
  await change('PUT', { ...shift, start_date: start_date.replace('08:00', time) })
}

journey('a customer asks a talent once more, and after a refusal gives the booking to another', async ({ phone }) => {
  const { page } = phone
  const sheet = page.getByRole('dialog')
  await phone.signIn('customer@brovanta.test')
  await openBooking(phone, 6)
  await phone.press('Matching resources')

  await toggle(phone, 'Anna Berg')
  await phone.press('Send request again')
  // Waiting begins before the click, or a quick answer could pass unnoticed.
  const readAnew = page.waitForResponse('**/api/bookings/6?*')
  await page.getByRole('menuitem', { name: 'Send normal' }).click()
  const request = { id: 6, sending_intensity: 'normal', override_dnd: false, talents: [102] }
  await expect.poll(() => requests(phone)).toEqual([request])

  // On the same day as booking 6. The page, which has just been read anew, doesn't know of it yet.
  await readAnew
  await giveBooking(phone, 105, 102)
  await phone.press('Assign Talent')
  // Hovering waits until the sheet has come.
  await page.getByRole('button', { name: 'Assign', exact: true }).hover()
  await phone.look('assign-booking')
  await phone.press('Assign')
  await phone.sees(/^Anna Berg is already booked/)
  // The refusal closes the sheet too. Until it is gone, the next look could still catch it.
  await page.getByRole('dialog').waitFor({ state: 'detached' })
  await phone.look('matching-resources')
  await phone.press('Refresh')
  await phone.sees('List refreshed')
  await page.getByText(/^Anna Berg is already booked/).waitFor({ state: 'detached' })

  await toggle(phone, 'Ben Dahl')
  // Held from before the assignment until readAgain(), so the row in the list has to say
  // "Assigned" without a new reading.
  const readAgain = await phone.holdReading('active-bookings')
  await phone.press('Assign Talent')
  await sheet.getByText('08:00 - 16:00').waitFor()
  // Only once the sheet shows the old time, so that what is confirmed there is out of date.
  await moveTo(phone, '05:00')
  await phone.press('Assign')
  await phone.sees(/^This has changed meanwhile/)
  await phone.press('Assign Talent')
  await sheet.getByText('05:00 - 16:00').waitFor()
  await phone.press('Assign')
  await phone.sees("Ben Dahl is assigned to Elm Ward's booking for Nurse")
  await phone.sees('Assigned by Clara Holm')
  await phone.press('Back')
  // Exact, or "ID: 6" would also find "ID: 61". The step to the parent ties "Assigned" to this
  // booking's row.
  await page.getByText('ID: 6', { exact: true }).locator('..').getByText('Assigned').waitFor()
  readAgain()

  for (const email of ['customer@brovanta.test', 'talent2@brovanta.test']) {
    await phone.signIn(email)
    await openBooking(phone, 6)
    await page.getByRole('dialog', { name: 'Booking details' }).getByText('Assigned', { exact: true }).waitFor()
  }
})

journey('whatever fails on the way is told, and the list stays', async ({ phone }) => {
  const { page, service } = phone
  // An empty path means the booking itself. Each refusal has its own message, so the words on the
  // screen tell which request failed.
  const refuse = (method: string, path: string, message: string) =>
    service.fault({ method, path: `/api/bookings/6${path}`, status: 500, body: { status: 'error', message } })
  const sendToAll = async () => {
    await phone.press('Options')
    await page.getByRole('menuitem', { name: 'Send to all intense' }).click()
  }
  await phone.signIn('customer@brovanta.test')
  await openBooking(phone, 6)
  await phone.press('Matching resources')
  await toggle(phone, 'Anna Berg')

  await refuse('POST', '/resend', 'Not sent.')
  await sendToAll()
  await phone.sees('Not sent.')
  await refuse('POST', '/accept', 'Not assigned.')
  await phone.press('Assign Talent')
  await phone.press('Assign')
  await phone.sees('Not assigned.')
  await refuse('GET', '', 'Not read.')
  await phone.press('Refresh')
  await phone.sees('Not read.')
  await page.getByRole('button', { name: 'Assign Talent' }).waitFor()

  await sendToAll()
  // Although Anna Berg was toggled, the request to all names nobody.
  const everybody = { suppliers: [], talents: [], include_unavailable: true }
  const request = { id: 6, sending_intensity: 'intense', override_dnd: true, ...everybody }
  // Two, since the log also counts the request that was refused.
  await expect.poll(() => requests(phone)).toEqual([request, request])
})
