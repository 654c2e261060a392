import { deepEqual } from 'node:assert/strict'
import { journey } from '../journey'
import type { Phone } from '../phone'

const press = ({ page }: Phone, name: string) => page.getByRole('button', { name, exact: true }).click()

async function showHistoric({ page }: Phone, id: number) {
  await page.getByRole('tab', { name: 'Bookings' }).first().click()
  await page.getByRole('tab', { name: 'Historic Bookings' }).click()
  await page.getByLabel('Search').fill(String(id))
  const row = page.getByRole('button', { name: new RegExp(`, ID: ${id}$`) })
  await row.waitFor()
  await page
    .getByRole('button', { name: /, ID: \d+$/ })
    .nth(1)
    .waitFor({ state: 'detached' })
  return row
}

async function giveFeedback(phone: Phone, { stars, phrase }: { stars: number; phrase: string }) {
  const { page } = phone
  const sheet = page.getByRole('dialog', { name: 'Give feedback to' })
  for (let star = 1; star < stars; star += 1) await sheet.getByRole('slider', { name: 'Rating' }).press('ArrowRight')
  await sheet.getByRole('button', { name: 'Suggestions' }).click()
  await page.getByRole('menuitem', { name: phrase }).click()
  await sheet.getByRole('button', { name: 'Submit' }).click()
  await sheet.getByText('Please enter at least 2 characters.').waitFor()
  await phone.look('feedback')
  await sheet.getByLabel('Any other comment').fill('Thanks')
  await sheet.getByRole('button', { name: 'Submit' }).click()
  await page.getByText('Rating successful!').waitFor()
  await sheet.waitFor({ state: 'detached' })
}

journey('customers rate talents and talents customers, each once', async (phone) => {
  const { page, service } = phone
  const isAsked = (name: string) => page.getByRole('button', { name, exact: true })
  await phone.signIn('everyone@brovanta.test')

  await showHistoric(phone, 17)
  await press(phone, 'Give feedback to talent')
  await giveFeedback(phone, { stars: 4, phrase: 'Professional' })
  await isAsked('Give feedback to talent').waitFor({ state: 'detached' })

  await page.getByRole('tab', { name: 'More' }).click()
  await press(phone, 'Switch to talent')
  await isAsked('Switch to talent').waitFor({ state: 'detached' })
  const row = await showHistoric(phone, 16)
  await row.click()
  const details = page.getByRole('dialog', { name: 'Booking details' })
  await details.getByRole('button', { name: 'Give feedback to customer' }).click()
  await giveFeedback(phone, { stars: 2, phrase: 'Was late' })
  await details.getByRole('button', { name: 'Print' }).waitFor()
  await isAsked('Give feedback to customer').waitFor({ state: 'detached' })

  const sent = (await service.log()).filter(({ path, method }) => method === 'POST' && path.endsWith('/feedback'))
  deepEqual(
    sent.map(({ body }) => body),
    [
      {
        booking_id: 17,
        rating: 4,
        comment: 'Professional - Thanks',
        review_from_type: 2,
        review_to_type: 3,
        review_to_id: 103,
      },
      {
        booking_id: 16,
        rating: 2,
        comment: 'Was late - Thanks',
        review_from_type: 3,
        review_to_type: 2,
        review_to_id: 101,
      },
    ],
  )
})
