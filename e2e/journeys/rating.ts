/*
 * Drives the app in a browser and checks how feedback on past bookings is given. One helper
 * narrows the historic bookings to a single row, another fills in the feedback sheet, and the log
 * of the service then shows what was really sent. The second journey fills in the form by itself,
 * because there the talent has to be chosen and the first answer gets lost.
 */
import { expect } from '@playwright/test'
import { journey } from '../journey'
import type { Phone } from '../phone'

/** Searches the historic bookings until the list shows that one alone, or its group. */
async function findHistoric(phone: Phone, id: number, row = id) {
  await phone.openTab('Bookings')
  await phone.openTab('Historic Bookings')
  await phone.page.getByLabel('Search').fill(String(id))
  await phone.row(row).waitFor()
  // The row may stand in the unfiltered list already, so seeing it does not prove that the search
  // is done; a count of one does.
  await expect(phone.page.getByRole('button', { name: /, ID: \d+$/ })).toHaveCount(1)
}

async function giveFeedback(phone: Phone, { stars, phrase }: { stars: number; phrase: string }) {
  const { page } = phone
  const sheet = page.getByRole('dialog', { name: 'Give feedback to' })
  // The slider starts at 1, so 4 stars take three presses and 1 star takes none.
  for (let star = 1; star < stars; star += 1) await sheet.getByRole('slider', { name: 'Rating' }).press('ArrowRight')
  await sheet.getByRole('button', { name: 'Suggestions' }).click()
  await page.getByRole('menuitem', { name: phrase }).click()
  // With the phrase alone this Submit is refused in the sheet and sends nothing; only the one
  // after the comment does.
  await sheet.getByRole('button', { name: 'Submit' }).click()
  await sheet.getByText('Please enter at least 2 characters.').waitFor()
  await phone.look('feedback')
  await sheet.getByLabel('Any other comment').fill('Thanks')
  await sheet.getByRole('button', { name: 'Submit' }).click()
  await page.getByText('Rating successful!').waitFor()
  await sheet.waitFor({ state: 'detached' })
}

journey('customers rate talents and talents customers, each once', async ({ phone }) => {
  const { page, service } = phone
  const isGone = (name: string) => page.getByRole('button', { name, exact: true }).waitFor({ state: 'detached' })
  await phone.signIn('everyone@brovanta.test')

  await findHistoric(phone, 17)
  await phone.press('Give feedback to talent')
  await giveFeedback(phone, { stars: 4, phrase: 'Professional' })
  await isGone('Give feedback to talent')

  await phone.openTab('More')
  await phone.press('Switch to talent')
  await isGone('Switch to talent')
  await findHistoric(phone, 16)
  await phone.row(16).click()
  const details = page.getByRole('dialog', { name: 'Booking details' })
  await details.getByRole('button', { name: 'Give feedback to customer' }).click()
  await giveFeedback(phone, { stars: 2, phrase: 'Was late' })
  await details.getByRole('button', { name: 'Print' }).waitFor()
  await isGone('Give feedback to customer')

  const sent = (await service.log()).filter(({ path, method }) => method === 'POST' && path.endsWith('/feedback'))
  const [CUSTOMER, TALENT] = [2, 3]
  const ofTalent = { review_from_type: CUSTOMER, review_to_type: TALENT, review_to_id: 103 }
  const ofCustomer = { review_from_type: TALENT, review_to_type: CUSTOMER, review_to_id: 101 }
  // The whole list is compared in order, so a refused Submit that went out all the same, or one
  // sent twice, would fail here.
  expect(sent.map(({ body }) => body)).toEqual([
    { booking_id: 17, rating: 4, comment: 'Professional - Thanks', ...ofTalent },
    { booking_id: 16, rating: 2, comment: 'Was late - Thanks', ...ofCustomer },
  ])
})

journey(
  'words for one talent of a series go to nobody else, though nobody knows whether they arrived',
  async ({ phone }) => {
    const { page, service } = phone
    const [ELSEWHERE, STAND_IN] = [131, 132]
    // Object.entries keeps the written order: talent 131 is withdrawn before 132 accepts booking
    // 47.
    for (const [step, talent_id] of Object.entries({ withdraw: ELSEWHERE, accept: STAND_IN })) {
      await service.ask('customer@brovanta.test', 'POST', `/api/bookings/47/${step}`, { talent_id, department_id: 1 })
    }
    for (const id of [41, 46, 47, 48, 49]) await service.changeBooking(id, { status_id: 4 })
    await phone.signIn('customer@brovanta.test')
    await findHistoric(phone, 47, 4)
    await phone.press('Give feedback to talent')
    await page.getByRole('button', { name: 'Talent, Pool 11' }).click()
    await page.getByRole('menuitem', { name: 'Pool 12' }).click()
    await page.getByLabel('Any other comment').fill('Thanks')
    // Waiting starts before Submit, or a quick response could be missed.
    const readAgain = page.waitForResponse('**/api/historic-bookings?*')
    await phone.loseAnswer('bookings/47/feedback')
    await phone.press('Submit')
    await readAgain
    // The second try is told that feedback exists, so the first one had arrived although its
    // answer was lost.
    await phone.press('Submit')
    await phone.sees('Feedback has already been given.')
    await page.getByRole('button', { name: 'Talent, Pool 12' }).waitFor()
    const sent = (await service.log()).filter(({ path, method }) => method === 'POST' && path.endsWith('/feedback'))
    // A set ignores how often the words were sent and checks only that no try went to another
    // booking.
    expect(new Set(sent.map(({ path }) => path))).toEqual(new Set(['/api/bookings/47/feedback']))
  },
)
