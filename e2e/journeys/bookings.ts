/*
 * Tests the list of bookings and the sheets opened from it: paging, searching, filtering,
 * cancelling, and what is shown when the service refuses or is out of reach. The journeys drive
 * the app through the phone and, beside it, act on the service directly to play other people or to
 * make requests fail. Many expectations rest on the log of requests, read through asked, so they
 * prove how often the app asked as well as what it shows. What must be in place when the app
 * loads, such as the stored department, is set before the sign-in.
 */
import { expect } from '@playwright/test'
import { journey } from '../journey'
import type { Phone } from '../phone'

/** Waits until a booking that the list showed has left it. */
const isGone = (phone: Phone, id: number) => phone.row(id).waitFor({ state: 'detached' })

async function scrollTo({ page, row }: Phone, id: number) {
  // Wheel events go to whatever lies under the pointer, so it is first moved over the list.
  await page.mouse.move(200, 500)
  // Repeats scrolling and looking without a pause until the row is in view. Each look lasts 50 ms
  // at most, so a row that isn't there yet costs little before the next 400 pixels.
  await expect(async () => {
    await page.mouse.wheel(0, 400)
    // A list draws rows ahead of its edge, and may take them away again: those don't count yet.
    await expect(row(id)).toBeInViewport({ timeout: 50 })
  }).toPass({ intervals: [0] })
}

/** That parameter of every request for the list. */
async function asked({ service }: Phone, name: string) {
  const requests = await service.log('GET /api/active-bookings')
  // One entry for each request, in order, with an empty text where the parameter was not sent.
  // Comparing the whole array therefore checks number and order of the requests too.
  return requests.map(({ query }) => query[name] ?? '')
}

journey(
  'a customer scrolls through all bookings of a department, and no page is asked for in vain',
  async ({ phone }) => {
    const { page } = phone
    await phone.context.addInitScript(() => localStorage.setItem('@BROVANTA:department_id', '2'))
    await phone.signIn('customer@brovanta.test')
    await phone.openTab('Bookings')
    await phone.row(101).waitFor()
    await phone.look('bookings')
    await scrollTo(phone, 145)
    await page.mouse.wheel(0, 2000)
    // A request in vain would have left before this one.
    await phone.row(145).click()
    await expect.poll(() => phone.service.log('GET /api/bookings/145')).toHaveLength(1)
    expect(await phone.service.pagesOf('/api/active-bookings')).toEqual(['1', '2', '3'])
  },
)

journey('a refused page is asked for once, and then brings what has moved up meanwhile', async ({ phone }) => {
  const { service } = phone
  await phone.context.addInitScript(() => localStorage.setItem('@BROVANTA:department_id', '2'))
  const refused = { status: 500, body: { status: 'error', message: 'Not now.' } }
  // The first page is let through, and each later request is refused until the faults are cleared.
  await service.fault({ path: '/api/active-bookings', skip: 1, times: 0, ...refused })
  await phone.signIn('customer@brovanta.test')
  await phone.openTab('Bookings')
  await scrollTo(phone, 115)
  await phone.sees('Not now.')
  await phone.look('bookings-page-refused')

  // Two bookings leave the top of the list, so the rows after them move up two places, over the
  // edge of the page already loaded. Asking for the refused page alone would miss row 116.
  for (const id of [101, 102]) await service.ask('customer@brovanta.test', 'POST', `/api/bookings/${id}/cancel`, {})
  // Taken before the reload, which adds requests of its own. Two are right: the first page and one
  // refused try, though the list stays scrolled to its end.
  const count = (await asked(phone, 'page')).length
  await service.clearFaults()
  await phone.press('Reload')
  await phone.row(116).waitFor()
  await scrollTo(phone, 145)
  expect(count).toBe(2)
})

journey('bookings are searched with one request, and sorted', async ({ phone }) => {
  const { page } = phone
  await phone.signIn('customer@brovanta.test')
  await phone.openTab('Bookings')
  await phone.row(5).waitFor()
  const search = page.getByLabel('Search')
  await phone.type(search, 'Ben Dahl')
  await isGone(phone, 5)
  await phone.row(3).waitFor()
  // The text is typed but asked for once as a whole, not letter by letter.
  expect(await asked(phone, 'q')).toEqual(['', 'Ben Dahl'])

  // The same menu entry is chosen twice: first it sorts upwards, then it turns the order round,
  // which the minus stands for.
  for (const sort of ['start_date', '-start_date']) {
    await phone.press('Sort')
    await page.getByRole('menuitem', { name: 'Start date' }).click()
    await expect.poll(async () => (await asked(phone, 'sort')).at(-1)).toBe(sort)
  }

  // Whoever comes back can tap into the field at once.
  const place = await search.boundingBox()
  await phone.openTab('Dashboard')
  await search.waitFor({ state: 'hidden' })
  await phone.openTab('Bookings')
  await search.waitFor()
  // Taps the bare spot measured earlier, because a tap through the locator would first wait for
  // the field to be ready and so hide any delay.
  await page.touchscreen.tap(place!.x + 50, place!.y + 20)
  await expect(search).toBeFocused()
})

journey('bookings are narrowed to a service and some days, until the filters are reset', async ({ phone }) => {
  const { page } = phone
  await phone.signIn('customer@brovanta.test')
  await phone.openTab('Bookings')
  await phone.row(5).waitFor()

  await phone.press('Filters')
  await phone.press('Services, All')
  await page.getByRole('radio', { name: 'Chef' }).click()
  await phone.press('From date')
  await phone.press('Confirm')
  await phone.look('bookings-filter')
  await phone.press('Apply')
  await phone.row(44).waitFor()
  await isGone(phone, 5)
  expect(await asked(phone, 'filter[service_id]')).toEqual(['', '2'])
  // The picker is confirmed without choosing a day, so only the form is checked: a date at the
  // very start of its day.
  expect(await asked(phone, 'filter[after_date]')).toEqual(['', expect.stringMatching(/^\d{4}-\d\d-\d\d 00:00:00$/)])

  // The sheet closes by itself.
  await page.getByRole('dialog').waitFor({ state: 'detached' })
  await phone.press('Filters')
  await phone.press('Reset')
  await phone.press('Close')
  await phone.row(5).waitFor()
  // Resetting must ask anew without the service, not send the old one again.
  await expect.poll(() => asked(phone, 'filter[service_id]')).toEqual(['', '2', ''])
})

journey('a group is opened, and one of its bookings', async ({ phone }) => {
  // With booking 24 cancelled beforehand, the question below must count just the two that can
  // still be cancelled.
  await phone.service.ask('customer@brovanta.test', 'POST', '/api/bookings/24/cancel')
  await phone.signIn('customer@brovanta.test')
  await phone.openTab('Bookings')
  await phone.row(5).waitFor()
  await phone.page.getByLabel('Search').fill('25')
  await isGone(phone, 5)
  // The search is for booking 25, but the list answers with the row of its whole group, which has
  // the number 2.
  await phone.row(2).click()
  await phone.press('Cancel Booking')
  await phone.sees(/^Do you want to cancel 2 booking/)
  await phone.look('cancelling-group')
  await phone.press('No, Keep it')
  await phone.tapBeside()
  await phone.press('View bookings')
  await phone.row(26).waitFor()
  await phone.look('booking-group')
  await phone.row(25).click()
  await phone.page.getByRole('dialog', { name: 'Booking details' }).getByText('25', { exact: true }).waitFor()
  await phone.press('Matching resources')
})

journey('a series is cancelled, though a talent has it', async ({ phone }) => {
  const { service } = phone
  await service.ask('customer@brovanta.test', 'POST', '/api/bookings/24/accept', { talent_id: 121, department_id: 1 })
  await phone.signIn('customer@brovanta.test')
  await phone.openTab('Bookings')
  await phone.page.getByLabel('Search').fill('25')
  await isGone(phone, 5)
  await phone.row(2).click()
  await phone.press('Cancel Booking')
  // Nobody loses unseen the day that they have taken over.
  for (const [step, talent_id] of Object.entries({ withdraw: 121, accept: 122 })) {
    await service.ask('customer@brovanta.test', 'POST', `/api/bookings/25/${step}`, { talent_id, department_id: 1 })
  }
  await phone.press('Cancel')
  await phone.sees(/^This has changed meanwhile/)
  await phone.press('Cancel Booking')
  // Asked again, the question has to name the talent who has the day now.
  await phone.sees(/Pool 02: /)
  await phone.press('Cancel')
  await phone.sees('The booking is successfully cancelled')
})

journey('a pending booking is cancelled only when the customer says so', async ({ phone }) => {
  const { page, service } = phone
  const cancellations = () => service.log('POST /api/bookings/5/cancel')
  await phone.signIn('customer@brovanta.test')
  await phone.openTab('Bookings')
  // The second tap falls beside the sheet that the first one opens.
  await phone.row(5).dblclick()
  await phone.press('Cancel Booking')
  await phone.press('No, Keep it')
  await phone.press('Cancel Booking')
  // Opening the question twice and declining it once must not have sent anything; only the tap
  // after this does.
  expect(await cancellations()).toEqual([])
  await phone.press('Cancel')
  await isGone(phone, 5)
  expect(await cancellations()).toHaveLength(1)

  // Nobody loses unseen what they have just taken.
  await phone.row(6).click()
  await phone.press('Cancel Booking')
  // Accepted while the question is open, so the answer given next rests on an outdated booking and
  // must not cancel it.
  await service.ask('talent2@brovanta.test', 'POST', '/api/bookings/6/accept', { talent_id: 103, department_id: 1 })
  await phone.press('Cancel')
  await phone.sees(/^This has changed meanwhile/)
  const sheet = page.getByRole('dialog', { name: 'Booking details' })
  await sheet.getByText('Assigned', { exact: true }).waitFor()
  // Nor what they have taken over from a colleague.
  await phone.press('Cancel Booking')
  for (const [step, talent_id] of Object.entries({ withdraw: 103, accept: 121 })) {
    await service.ask('customer@brovanta.test', 'POST', `/api/bookings/6/${step}`, { talent_id, department_id: 1 })
  }
  await phone.press('Cancel')
  // The sheet must show the new talent by itself, without being closed and opened again.
  await sheet.getByText('Pool 01').waitFor()
  await phone.tapBeside()

  await phone.openTab('Historic Bookings')
  await page.getByLabel('Search').fill('5')
  await phone.row(5).waitFor()
})

journey('in Swedish, too, the button that cancels a booking says so', async ({ phone }) => {
  await phone.signIn('customer@brovanta.test')
  // The value is stored as JSON, hence the quotes inside the quotes. It takes effect when the app
  // is opened again.
  await phone.page.evaluate(() => localStorage.setItem('@BROVANTA:language', '"se"'))
  await phone.open()
  await phone.openTab('Bokningar')
  await phone.row(5).click()
  await phone.press('Avboka bokning')
  await phone.sees('Vill du avboka den här bokningen?')
  // Avbryt is the general word for leaving a dialog, so beside a question about cancelling it
  // would not tell which of the two it does.
  await expect(phone.page.getByRole('button', { name: 'Avbryt' })).toHaveCount(0)
  await phone.press('Avboka')
  await isGone(phone, 5)
})

journey(
  'without the service a booking shows what the list knows of it, and nothing of another one',
  async ({ phone }) => {
    const { page, service } = phone
    phone.expectError(/Network Error|Request failed/)
    const sheet = page.getByRole('dialog', { name: 'Booking details' })
    await phone.signIn('customer@brovanta.test')
    await phone.openTab('Bookings')
    await phone.row(5).click()
    // Booking 5 has to be loaded fully before the service goes silent. Otherwise there would be
    // nothing of it that could turn up in the sheet of booking 3.
    await sheet.getByText('Customer').waitFor()
    await page.keyboard.press('Escape')
    await sheet.waitFor({ state: 'detached' })

    // From here no request is answered, so what the next sheet shows must come from the list
    // loaded before.
    await service.fault({ path: '/api/*', times: 0, no_answer: true })
    await phone.row(3).click()
    await sheet.getByText('3', { exact: true }).waitFor()
    await phone.look('booking-offline')
  },
)

journey('bookings that the server refuses are not taken for none, and can be loaded again', async ({ phone }) => {
  const { page, service } = phone
  const refuse = (path: string, message: string) =>
    service.fault({ path: `/api/${path}`, times: 0, status: 500, body: { status: 'error', message } })
  const reload = async () => {
    await service.clearFaults()
    await phone.press('Reload')
  }
  await phone.context.addInitScript(() => localStorage.setItem('@BROVANTA:department_id', '2'))
  await refuse('active-bookings', 'No list.')
  await phone.signIn('customer@brovanta.test')
  await phone.openTab('Bookings')
  await phone.sees('No list.')
  await phone.look('bookings-refused')
  await reload()
  await phone.row(101).waitFor()
  // One refused request and one after the tap on Reload: the app does not try again on its own.
  expect(await asked(phone, 'page')).toEqual(['1', '1'])

  await refuse('bookings/*', 'No booking.')
  await phone.row(101).click()
  await phone.sees('No booking.')
  await reload()
  await phone.press('Matching resources')
  await page.getByRole('heading', { name: 'Matching resources' }).waitFor()
})

journey('a talent finds the way to a marketplace booking', async ({ phone }) => {
  await phone.signIn('talent@brovanta.test')
  await phone.openTab('Bookings')
  await phone.page.getByText('Marketplace booking').first().click()
  await phone.page.getByRole('heading', { name: 'Marketplace booking' }).waitFor()
})

journey('a customer books from the list, and comes back to closed buttons', async ({ phone }) => {
  const { page } = phone
  const tab = page.getByRole('tab', { name: 'Historic Bookings' })
  await phone.signIn('customer@brovanta.test')
  await phone.openTab('Bookings')
  await phone.press('Add')
  await phone.press('Marketplace booking')
  // The form covers the list, so the tab must be hidden before going back, or the wait after it
  // would pass too early.
  await tab.waitFor({ state: 'hidden' })
  await page.goBack()
  await tab.waitFor()
  // Add had opened the two choices, and they must not still be open on return.
  await page.getByRole('button', { name: 'Normal booking' }).waitFor({ state: 'hidden' })
})
