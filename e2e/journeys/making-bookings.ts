import { expect } from '@playwright/test'
import { journey } from '../journey'
import type { Phone } from '../phone'

const DAY = 24 * 60 * 60 * 1000

/** A day of next week as calendars name it, "4 January 2027", and as the service does. */
function nextWeek(day: 'Monday' | 'Tuesday' | 'Wednesday') {
  const now = Date.now()
  const weekday = (time: number) => new Date(time).toLocaleDateString('en-GB', { weekday: 'long' })
  const days = Array.from({ length: 7 }, (_, index) => now + (index + 1) * DAY)
  const monday = days.find((time) => weekday(time) === 'Monday') ?? now
  const date = new Date(monday + ['Monday', 'Tuesday', 'Wednesday'].indexOf(day) * DAY)
  return {
    name: date.toLocaleDateString('en-GB', { day: 'numeric', month: 'long', year: 'numeric' }),
    day: date.toLocaleDateString('sv-SE'),
  }
}

async function openForm(
  phone: Phone,
  kind: 'Normal booking' | 'Marketplace booking',
  email = 'customer@brovanta.test',
) {
  await phone.signIn(email)
  await phone.openTab('Bookings')
  await phone.press('Add')
  await phone.press(kind)
}

const chooseService = async ({ page }: Phone, name: string) => page.getByRole('radio', { name }).click()

async function answer(phone: Phone, question: string, text: string) {
  await phone.page.getByRole('button', { name: question }).click()
  await phone.page.getByRole('dialog').getByText(text, { exact: true }).click()
  await phone.press('Close')
}

async function chooseDays({ page, press }: Phone, first: string, last: string) {
  await page.getByRole('button', { name: /^Start & end date/ }).click()
  const calendar = page.getByRole('dialog')
  for (const day of [first, last]) {
    const button = calendar.getByRole('button', { name: day, exact: true })
    if (!(await button.isVisible())) await press('Next')
    await button.click()
  }
  await press('Apply')
}

/** Chooses from one of the two small selects beside a sentence. */
async function chooseInterval({ page }: Phone, sentence: string, shown: string, next: string) {
  await page.getByRole('button', { name: `${sentence}, ${shown}`, exact: true }).click()
  await page.getByRole('menuitem', { name: next, exact: true }).click()
}

async function fillConfirmation({ page, press }: Phone, address = 'Parkgatan 1') {
  const booker = page.getByRole('textbox', { name: "Booker's name" })
  await booker.fill('Clara')
  await booker.press('Enter')
  await page.getByRole('button', { name: /^Location/ }).click()
  await page.getByRole('radio', { name: address, exact: true }).click()
  await press('Close')
  await press('Next')
}

/** What was sent to make bookings, the last first. */
async function booked({ service }: Phone, path = 'bookings') {
  const sent = await service.log(`POST /api/${path}`)
  return sent.reverse().map(({ body }) => body as Record<string, unknown>)
}

journey('suppliers are asked for a nurse first, and talents two hours later', async ({ phone }) => {
  const { page } = phone
  const [monday, tuesday, wednesday] = [nextWeek('Monday'), nextWeek('Tuesday'), nextWeek('Wednesday')]
  await openForm(phone, 'Normal booking')
  await chooseService(phone, 'Nurse')
  await answer(phone, 'Which wards do you know?', 'Elderly care')
  await phone.press('Next')

  await chooseDays(phone, monday.name, wednesday.name)
  await page
    .getByRole('group')
    .filter({ hasText: /^Suppliers$/ })
    .press('ArrowUp')
  await chooseInterval(phone, 'Send request to next pool after', '0', '2')
  await chooseInterval(phone, 'Send request to next pool after', 'min', 'hour')
  await phone.look('form-pools')
  await phone.press('Next')

  await fillConfirmation(phone)
  await phone.sees('You are going to book for Nurse')
  await phone.look('form-review')
  await phone.press('Book now')
  await phone.sees('Your booking is now made')
  await phone.look('form-success')

  const [booking] = await booked(phone)
  expect(booking).toMatchObject({
    service_id: 1,
    department_id: 1,
    pools_config: { order: ['external_pool', 'internal_pool'], sending_interval_minutes: 120 },
    external_pool: { suppliers: [30, 31, 32] },
    // No talent gave that answer.
    internal_pool: { talents: [] },
  })
  const days = (booking?.bookings as { start_date: string }[]).map(({ start_date }) => start_date.slice(0, 10))
  expect(days).toEqual([monday.day, tuesday.day, wednesday.day])
})
