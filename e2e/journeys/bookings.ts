import { deepEqual, equal, match } from 'node:assert/strict'
import { journey } from '../journey'
import type { Phone } from '../phone'

const press = ({ page }: Phone, name: string) =>
  page.getByRole('button', { name, exact: true }).filter({ visible: true }).click()

const openTab = ({ page }: Phone, name: string) => page.getByRole('tab', { name }).first().click()

/** The row of a booking, or of a group. */
const row = ({ page }: Phone, id: number) => page.getByRole('button', { name: new RegExp(`, ID: ${id}$`) })

const isGone = (phone: Phone, id: number) => row(phone, id).waitFor({ state: 'detached' })

/** A list draws rows ahead of its edge, and may take them away again: those don't count yet. */
async function isInSight(phone: Phone, id: number) {
  if (!(await row(phone, id).isVisible())) return false
  const box = await row(phone, id)
    .boundingBox({ timeout: 500 })
    .catch(() => null)
  return box !== null && box.y < 700
}

async function scrollTo(phone: Phone, id: number) {
  await phone.page.mouse.move(200, 500)
  for (let turn = 0; turn < 200; turn += 1) {
    if (await isInSight(phone, id)) return
    await phone.page.mouse.wheel(0, 400)
    await phone.page.waitForTimeout(50)
  }
  throw new Error(`Booking ${id} isn't in the list`)
}

/** Those parameters of every request for the list, once nothing is on its way any more. */
async function asked({ page, service }: Phone, ...names: string[]) {
  await page.waitForLoadState('networkidle')
  const requests = await service.log('GET /api/active-bookings')
  return requests.map(({ query }) => names.map((name) => query[name] ?? '').join(' '))
}

journey('a customer scrolls through all bookings of a department, and no page is asked for in vain', async (phone) => {
  const { page } = phone
  await phone.signIn('customer@brovanta.test')
  await page.evaluate(() => localStorage.setItem('@BROVANTA:department_id', '2'))
  await phone.open()
  await openTab(phone, 'Bookings')
  await row(phone, 101).waitFor()
  await phone.look('bookings')
  await scrollTo(phone, 145)
  await page.mouse.wheel(0, 2000)
  deepEqual(await asked(phone, 'page'), ['1', '2', '3'])
})

journey('bookings are searched with one request, and sorted', async (phone) => {
  const { page } = phone
  await phone.signIn('customer@brovanta.test')
  await openTab(phone, 'Bookings')
  await row(phone, 5).waitFor()
  await page.getByLabel('Search').pressSequentially('Ben Dahl', { delay: 60 })
  await isGone(phone, 5)
  await row(phone, 3).waitFor()
  deepEqual(await asked(phone, 'q'), ['', 'Ben Dahl'])

  for (const times of [1, 2]) {
    await press(phone, 'Sort')
    await page.getByRole('menuitem', { name: 'Start date' }).click()
    deepEqual((await asked(phone, 'sort')).at(-1), times === 1 ? 'start_date' : '-start_date')
  }
})

journey('bookings are narrowed to a service and some days, until the filters are reset', async (phone) => {
  const { page } = phone
  const narrowed = async () => (await asked(phone, 'filter[service_id]', 'filter[after_date]')).at(-1)?.trim()
  await phone.signIn('customer@brovanta.test')
  await openTab(phone, 'Bookings')
  await row(phone, 5).waitFor()

  await press(phone, 'Filters')
  await press(phone, 'Services, All')
  await page.getByRole('radio', { name: 'Chef' }).click()
  await press(phone, 'From date')
  await press(phone, 'Confirm')
  await phone.look('bookings-filter')
  await press(phone, 'Apply')
  await row(phone, 44).waitFor()
  await isGone(phone, 5)
  match((await narrowed()) ?? '', /^2 \d{4}-\d\d-\d\d 00:00:00$/)

  // The sheet closes by itself.
  await page.getByRole('dialog').waitFor({ state: 'detached' })
  await press(phone, 'Filters')
  await press(phone, 'Reset')
  await press(phone, 'Close')
  await row(phone, 5).waitFor()
  equal(await narrowed(), '')
})

journey('a group is opened, and one of its bookings', async (phone) => {
  await phone.signIn('customer@brovanta.test')
  await openTab(phone, 'Bookings')
  await phone.page.getByLabel('Search').fill('25')
  await isGone(phone, 5)
  await press(phone, 'View bookings')
  await row(phone, 26).waitFor()
  await phone.look('booking-group')
  await row(phone, 25).click()
  await phone.page.getByRole('dialog', { name: 'Booking details' }).getByText('25', { exact: true }).waitFor()
  await press(phone, 'Matching resources')
})

journey('a pending booking is cancelled only when the customer says so', async (phone) => {
  const { page, service } = phone
  const cancellations = () => service.log('POST /api/bookings/5/cancel')
  await phone.signIn('customer@brovanta.test')
  await openTab(phone, 'Bookings')
  // The second tap falls beside the sheet that the first one opens.
  await row(phone, 5).dblclick()
  await press(phone, 'Cancel Booking')
  await press(phone, 'No, Keep it')
  await press(phone, 'Cancel Booking')
  equal((await cancellations()).length, 0)
  await press(phone, 'Cancel')
  await isGone(phone, 5)
  equal((await cancellations()).length, 1)

  await openTab(phone, 'Historic Bookings')
  await page.getByLabel('Search').fill('5')
  await row(phone, 5).waitFor()
})

journey('without the service a booking shows what the list knows of it, and nothing of another one', async (phone) => {
  const { page, service } = phone
  phone.expectError(/Network Error|Request failed/)
  const sheet = page.getByRole('dialog', { name: 'Booking details' })
  await phone.signIn('customer@brovanta.test')
  await openTab(phone, 'Bookings')
  await row(phone, 5).click()
  await sheet.getByText('Customer').waitFor()
  await page.keyboard.press('Escape')
  await sheet.waitFor({ state: 'detached' })

  await service.fault({ path: '/api/*', times: 0, no_answer: true })
  await row(phone, 3).click()
  await sheet.getByText('3', { exact: true }).waitFor()
  await phone.look('booking-offline')
})

journey('bookings that the server refuses are not taken for none, and can be loaded again', async (phone) => {
  const { page, service } = phone
  const refuse = (path: string, message: string) =>
    service.fault({ path: `/api/${path}`, times: 0, status: 500, body: { status: 'error', message } })
  const reload = async () => {
    await service.clearFaults()
    await press(phone, 'Reload')
  }
  await phone.signIn('customer@brovanta.test')
  await page.evaluate(() => localStorage.setItem('@BROVANTA:department_id', '2'))
  await refuse('active-bookings', 'No list.')
  await phone.open()
  await openTab(phone, 'Bookings')
  await phone.sees('No list.')
  await phone.look('bookings-refused')
  deepEqual(await asked(phone, 'page'), ['1'])
  await reload()

  await refuse('bookings/*', 'No booking.')
  await row(phone, 101).click()
  await phone.sees('No booking.')
  await reload()
  await press(phone, 'Matching resources')
  await page.getByRole('heading', { name: 'Matching resources' }).waitFor()
})

journey('a talent finds the way to a marketplace booking', async (phone) => {
  await phone.signIn('talent@brovanta.test')
  await openTab(phone, 'Bookings')
  await phone.page.getByText('Marketplace booking').first().click()
  await phone.page.getByRole('heading', { name: 'Marketplace booking' }).waitFor()
})

journey('a customer books from the list, and comes back to closed buttons', async (phone) => {
  const { page } = phone
  const tab = page.getByRole('tab', { name: 'Historic Bookings' })
  await phone.signIn('customer@brovanta.test')
  await openTab(phone, 'Bookings')
  await press(phone, 'Add')
  await press(phone, 'Marketplace booking')
  await tab.waitFor({ state: 'hidden' })
  await page.goBack()
  await tab.waitFor()
  await page.getByRole('button', { name: 'Normal booking' }).waitFor({ state: 'hidden' })
})
