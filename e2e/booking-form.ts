// How journeys fill in the booking form.
import type { Phone } from './phone'

/** For all journeys of a file: a Friday at ten, so a new booking begins at some minute of that hour. */
export const FRIDAY = { service: { now: '2027-05-14 10:00:00' } }

export const signIn = (phone: Phone, email = 'customer@brovanta.test') => phone.signIn(email)

type Kind = 'Normal booking' | 'Marketplace booking'

export async function openNewBooking(phone: Phone, kind: Kind = 'Normal booking') {
  await phone.openTab('Bookings')
  await phone.press('Add')
  await phone.press(kind)
}

export const chooseService = ({ page }: Phone, name: string) => page.getByRole('radio', { name }).click()

export const field = ({ page }: Phone, label: string) =>
  page.getByRole('button', { name: new RegExp(`^${label}(, |$)`) }).last()

/** Types into a field that asks for a date, a time or both. */
export async function pick(phone: Phone, label: string, typed: { Date?: string; Time?: string }) {
  await field(phone, label).click()
  for (const [part, text] of Object.entries(typed)) await phone.page.getByRole('textbox', { name: part }).fill(text)
  await phone.press('Confirm')
}

export async function pickDays(phone: Phone, first: string, last: string) {
  await field(phone, 'Start & end date').click()
  await phone.press(first)
  await phone.press(last)
  await phone.press('Apply')
}

async function chooseAddress(phone: Phone) {
  await field(phone, 'Location').click()
  await phone.page.getByRole('radio', { name: /^Department Address/ }).click()
  await phone.press('Close')
  await phone.page.getByRole('dialog').waitFor({ state: 'detached' })
}

/** From the schedule to the review. A new booking has no place yet. */
export async function goToReview(phone: Phone, { isNew = false, note = '' } = {}) {
  await phone.press('Next')
  await phone.sees('2/3 Confirmation fills')
  if (isNew) {
    await phone.page.getByRole('textbox', { name: "Booker's name" }).fill('Clara Holm')
    await chooseAddress(phone)
  }
  if (note) await phone.page.getByRole('textbox', { name: 'Booking Notes' }).fill(note)
  await phone.press('Next')
  await phone.sees('3/3 Review')
}

/** From the schedule on, where only an address is missing. */
export async function bookToAddress(phone: Phone) {
  await phone.press('Next')
  await phone.sees('2/3 Confirmation fills')
  await chooseAddress(phone)
  await phone.press('Next')
  await phone.press('Book now')
}

/** What the app has sent with requests of that kind. */
export const sent = async ({ service }: Phone, request: string) => (await service.log(request)).map(({ body }) => body)
