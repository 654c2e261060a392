import { deepEqual } from 'node:assert/strict'
import { journey } from '../journey'
import type { Phone } from '../phone'

const press = ({ page }: Phone, name: string) => page.getByRole('button', { name, exact: true }).click()

const openBooking = async ({ page }: Phone, id: number) => {
  await page.getByRole('tab', { name: 'Bookings' }).first().click()
  await page.getByRole('button', { name: new RegExp(`, ID: ${id}$`) }).click()
}

const toggle = ({ page }: Phone, resource: string) =>
  page.getByRole('button', { name: new RegExp(`^${resource} Talent`) }).click()

/** Somebody gives another booking to the talent, behind the back of the screen. */
async function giveBooking({ service }: Phone, id: number, talent_id: number) {
  const { token } = await service.signIn('customer@brovanta.test')
  const answer = await fetch(`${service.address}/api/bookings/${id}/accept`, {
    method: 'POST',
    headers: { Authorization: `Bearer ${token}`, 'x-brv-active-user-role': '2', 'Content-Type': 'application/json' },
    body: JSON.stringify({ talent_id, department_id: 2 }),
  })
  if (!answer.ok) throw new Error(await answer.text())
}

journey('a customer asks a talent once more, and after a refusal gives the booking to another', async (phone) => {
  const { page, service } = phone
  await phone.signIn('customer@brovanta.test')
  await openBooking(phone, 6)
  await press(phone, 'Matching resources')

  await toggle(phone, 'Anna Berg')
  await press(phone, 'Send request again')
  await page.getByRole('menuitem', { name: 'Send normal' }).click()
  await page.getByRole('button', { name: 'Send request again', disabled: true }).waitFor()
  await page.getByRole('button', { name: 'Send request again', disabled: false }).waitFor()
  const sent = await service.log('POST /api/bookings/6/resend')
  deepEqual(
    sent.map(({ body }) => body),
    [{ id: 6, sending_intensity: 'normal', override_dnd: false, talents: [102] }],
  )

  // On the same day as booking 6.
  await giveBooking(phone, 105, 102)
  await press(phone, 'Assign Talent')
  // Hovering waits until the sheet has come.
  await page.getByRole('button', { name: 'Assign', exact: true }).hover()
  await phone.look('assign-booking')
  await press(phone, 'Assign')
  await phone.sees(/^Anna Berg is already booked/)
  await page.getByRole('dialog').waitFor({ state: 'detached' })
  await phone.look('matching-resources')
  await press(phone, 'Refresh')
  await phone.sees('List refreshed')
  await page.getByText(/^Anna Berg is already booked/).waitFor({ state: 'detached' })

  await toggle(phone, 'Ben Dahl')
  await press(phone, 'Assign Talent')
  await press(phone, 'Assign')
  await phone.sees("Ben Dahl is assigned to Elm Ward's booking for Nurse")
  await phone.sees('Assigned by Clara Holm')

  for (const email of ['customer@brovanta.test', 'talent2@brovanta.test']) {
    await phone.signIn(email)
    await openBooking(phone, 6)
    await page.getByRole('dialog', { name: 'Booking details' }).getByText('Assigned', { exact: true }).waitFor()
  }
})

journey('whatever fails on the way is told, and the list stays', async (phone) => {
  const { page, service } = phone
  const refuse = (method: string, path: string, message: string) =>
    service.fault({ method, path: `/api/bookings/6${path}`, status: 500, body: { status: 'error', message } })
  const sendToAll = async () => {
    await press(phone, 'Options')
    await page.getByRole('menuitem', { name: 'Send to all intense' }).click()
  }
  await phone.signIn('customer@brovanta.test')
  await openBooking(phone, 6)
  await press(phone, 'Matching resources')
  await toggle(phone, 'Anna Berg')

  await refuse('POST', '/resend', 'Not sent.')
  await sendToAll()
  await phone.sees('Not sent.')
  await refuse('POST', '/accept', 'Not assigned.')
  await press(phone, 'Assign Talent')
  await press(phone, 'Assign')
  await phone.sees('Not assigned.')
  await refuse('GET', '', 'Not read.')
  await press(phone, 'Refresh')
  await phone.sees('Not read.')
  await page.getByRole('button', { name: 'Assign Talent' }).waitFor()

  await sendToAll()
  await page.waitForLoadState('networkidle')
  const sent = await service.log('POST /api/bookings/6/resend')
  const everybody = { suppliers: [], talents: [], include_unavailable: true }
  deepEqual(sent.at(-1)?.body, { id: 6, sending_intensity: 'intense', override_dnd: true, ...everybody })
})
