/*
 * Arranges an interview for booking 7 from both sides: the customer suggests two times, the talent
 * accepts one, and the customer moves and finally deletes it. It is one long journey, in which
 * each part needs what the part before has left in the service. Pickers are filled through one
 * helper that waits for each to go, and the log of requests shows what was sent, or that nothing
 * was.
 */
import { expect } from '@playwright/test'
import { journey } from '../journey'
import type { Phone } from '../phone'

const WEDNESDAY = '2027-03-03'
const THURSDAY = '2027-03-04'
const FRIDAY = '2027-03-05'
const ADDRESS = 'Storgatan 12, 101 52 Norrvik, Sweden'

// The service believes it is Wednesday morning, so the Thursday and Friday suggested below are
// still to come.
journey.use({ service: { now: `${WEDNESDAY} 09:00:00` } })

/** Types into the picker, confirms, and waits until this one is gone: another may be there already. */
async function choose({ page, press }: Phone, field: 'Date' | 'Start time' | 'End time', text: string) {
  const input = page.getByRole('textbox', { name: field, exact: true })
  await input.fill(text)
  // A handle stays with this very element. A locator would search again and could find the next
  // picker, which may open at once under the same name.
  const picker = await input.elementHandle()
  await press('Confirm')
  // Without this wait, the next text could be typed into a picker that is just closing.
  await picker?.waitForElementState('hidden')
}

const openProposals = async (phone: Phone) => {
  await phone.openTab('Bookings')
  await phone.row(7).click()
  await phone.press('Proposals')
}

journey('a customer suggests times for an interview, the talent takes one, and it is moved', async ({ phone }) => {
  const { page, service } = phone
  const requests = async () => {
    const sent = await service.log('POST /api/bookings/7/interview-requests')
    return sent.map(({ body }) => body)
  }
  await phone.signIn('customer@brovanta.test')
  await openProposals(phone)
  await page.getByRole('button', { name: /Cleo Ek/ }).click()
  await phone.press('Schedule interview')
  await phone.press('Ask Supplier')
  await phone.look('suggest-nothing')
  // Nothing has been filled in, so pressing the button must not have sent a request.
  expect(await requests()).toEqual([])

  await phone.press('Date')
  await phone.look('interview-date')
  await choose(phone, 'Date', THURSDAY)
  await phone.press('Time')
  await choose(phone, 'Start time', '10:00')
  // Confirming the start opens the picker for the end by itself, which is why nothing is pressed
  // in between.
  await choose(phone, 'End time', '11:00')
  await page.getByRole('textbox', { name: 'Location' }).fill('Storg')
  await page.getByRole('option').first().waitFor()
  // It stands below the places that are found, and doesn't move away when it is pressed.
  await phone.press('+ Suggest more')
  // There are two suggestions by now, each with its own choice of kind. The first becomes a video
  // interview, which leaves one Location field, that of the second.
  await page.getByRole('radio', { name: 'Video' }).first().click()
  await page.getByRole('textbox', { name: 'Video link' }).fill('https://meet.example/ward')
  await phone.press('Date')
  await choose(phone, 'Date', FRIDAY)
  await phone.press('Time')
  await choose(phone, 'Start time', '14:00')
  await choose(phone, 'End time', '15:00')
  await page.getByRole('textbox', { name: 'Location' }).fill('Storgatan 12')
  await page.getByRole('option', { name: /^Storgatan 12/ }).click()
  await expect(page.getByRole('textbox', { name: 'Location' })).toHaveValue(ADDRESS)
  await phone.press(`Time 14:00 - 15:00`)
  await choose(phone, 'Start time', '16:00')
  await page.getByRole('textbox', { name: 'End time' }).waitFor()
  // The new start is kept although the picker for the end is cancelled, so the time now runs from
  // 16:00 to 15:00 and can't be sent.
  await phone.press('Cancel')
  await phone.sees('End-time should be greater than Start-time')
  await expect(page.getByRole('button', { name: 'Ask Supplier' })).toBeDisabled()
  await phone.look('suggest-times')
  await phone.press(`Time 16:00 - 15:00`)
  await choose(phone, 'Start time', '14:00')
  await choose(phone, 'End time', '15:00')
  await phone.press('Ask Supplier')
  await phone.sees('Interview created successfully')
  const video = { appearance: 'Video', appearance_option: 'https://meet.example/ward' }
  // One request carries both suggestions in their order; fields that aren't named here are
  // ignored.
  expect(await requests()).toMatchObject([
    {
      talent_id: 104,
      external_department_id: 30,
      schedules: [
        { start_date: `${THURSDAY} 10:00:00`, end_date: `${THURSDAY} 11:00:00`, ...video },
        { start_date: `${FRIDAY} 14:00:00`, appearance: 'In person', appearance_option: ADDRESS },
      ],
    },
  ])

  await phone.signIn('talent3@brovanta.test')
  await phone.openTab('Bookings')
  await phone.row(7).click()
  await page.getByRole('button', { name: /Clara Holm/ }).click()
  await phone.press('Submit to supplier')
  await phone.sees('Choose at least one time.')
  await phone.press('https://meet.example/ward')
  await phone.sees('Video Interview Copied to clipboard')
  expect(await page.evaluate(() => navigator.clipboard.readText())).toBe('https://meet.example/ward')
  // Accepts Thursday alone, the time that the customer then finds under Interviews.
  await page.getByRole('checkbox', { name: new RegExp(THURSDAY) }).click()
  await phone.look('interview-times')
  await phone.press('Submit to supplier')
  await phone.sees('Interview request accepted successfully')
  await page.getByRole('button', { name: /Clara Holm/ }).click()
  await phone.sees('Mark your availability')
  // Once answered, the request can be opened to read but not submitted again.
  await expect(page.getByRole('button', { name: 'Submit to supplier' })).toHaveCount(0)

  await phone.signIn('customer@brovanta.test')
  await openProposals(phone)
  await phone.openTab('Interviews')
  await page.getByRole('button', { name: 'Cleo Ek' }).waitFor()
  await phone.look('interviews')
  await phone.press('Cleo Ek')
  await phone.sees(`${THURSDAY} @ 10:00 - 11:00`)
  await phone.look('interview')
  await phone.press('https://meet.example/ward')
  await phone.sees('Video Interview Copied to clipboard')
  await service.fault({
    method: 'PUT',
    path: '/api/bookings/7/interviews/*',
    status: 500,
    body: { message: 'Not now.' },
  })
  await phone.press('Edit interview')
  await phone.press(`Date ${THURSDAY}`)
  await choose(phone, 'Date', FRIDAY)
  await phone.look('edit-interview')
  await phone.press('Save changes')
  await phone.sees('Not now.')
  // After the refusal the old time must still stand, as the change was never saved.
  await expect(page.getByText(`${THURSDAY} @ 10:00 - 11:00`)).toHaveCount(1)
  // The fault is spent, so the same press now succeeds, without the date being chosen again.
  await phone.press('Save changes')
  await phone.sees('Interview updated successfully')
  await phone.sees(`${FRIDAY} @ 10:00 - 11:00`)

  await phone.press('Delete interview')
  await phone.press('Yes')
  await phone.sees('Interview deleted successfully')
  // The row is awaited until it is gone, since the notice may come before the list is up to date.
  await page.getByRole('button', { name: 'Cleo Ek' }).waitFor({ state: 'detached' })
})
