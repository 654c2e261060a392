/*
 * Sends notifications through the service while the app runs, and checks how they are counted,
 * where a tap leads and when they stop asking for something. The helper news builds one about a
 * booking, journeys override its receiver, role or type, and rowOf finds it again by the booking's
 * number. Much depends on order: what happens behind the app's back, through notify, ask or
 * changeUser, is done at a chosen moment between two taps. The sample data supplies the other rows
 * and the counts expected in the badge.
 */
import { expect } from '@playwright/test'
import type { Booking } from '../../src/api/bookings'
import { journey } from '../journey'
import type { Phone } from '../phone'

const CUSTOMER = 2
const TALENT = 3
const SUPPLIER = 4

/** The news that a booking got a talent. */
const news = (booking_id: number, more: object = {}) => ({
  user_id: 101,
  role: CUSTOMER,
  type: 'booking-assigned',
  department_id: 1,
  data: { booking_id, service_name: 'Nurse', talent_name: 'Ben Dahl' },
  ...more,
})

/**
 * Tells notifications from other buttons by the age at the end of their names, such as "16h" or
 * "Now".
 */
const rows = ({ page }: Phone) => page.getByRole('button', { name: /\d(m|h|d)$|Now$/ })
/**
 * Leaving out the first letter lets it match "Booking" and "booking" alike. The spaces on both
 * sides of the number keep 42 from matching 142 or 421.
 */
const rowOf = ({ page }: Phone, booking: number) => page.getByRole('button', { name: new RegExp(`ooking ${booking} `) })
/**
 * Waits for the count and fails if it never comes, so it serves as a check as well. The exact name
 * keeps 5 from being found in 15.
 */
const badge = ({ page }: Phone, count: number) =>
  page.getByRole('tab', { name: `${count} Notifications`, exact: true }).waitFor()

async function scroll({ page }: Phone, distance: number) {
  // The wheel turns whatever lies under the pointer, so the pointer has to be over the list first.
  // Nothing here waits for the scrolling to end; callers look for a row or the loading sign
  // afterwards.
  await page.mouse.move(195, 500)
  await page.mouse.wheel(0, distance)
}

journey('what could not be counted at the start is counted at the next tab', async ({ phone }) => {
  const { service } = phone
  await service.fault({ path: '/api/notifications/count', times: 0, status: 500, body: { message: 'Not now.' } })
  await phone.signIn('talent@brovanta.test')
  await badge(phone, 5)
  await service.clearFaults()
  await phone.openTab('Schedule')
  await badge(phone, 8)
})

journey('news arrives while the list is open, and leads to where it belongs', async ({ phone }) => {
  const { page, service } = phone
  await phone.signIn('customer@brovanta.test')
  await phone.openTab('Notifications')
  await badge(phone, 5)
  await service.notify(news(901))
  await expect(rows(phone).first()).toHaveText(/Booking 901 /)
  await badge(phone, 6)

  // More arrives, and all are marked, while the next page is on its way.
  const release = await phone.holdReading('notifications')
  await scroll(phone, 5000)
  await page.getByLabel('Loading').filter({ visible: true }).waitFor()
  await phone.press('Mark all as read')
  await page.getByRole('menuitem', { name: 'Mark all as read' }).click()
  await badge(phone, 0)
  await service.notify(news(902))
  await badge(phone, 1)
  release()
  await scroll(phone, 5000)
  await phone.sees('16h')
  await scroll(phone, -10_000)
  await expect(rows(phone).first()).toHaveText(/Booking 902 /)
  await expect(rowOf(phone, 902)).toHaveCount(1)
  await expect(rowOf(phone, 901)).toHaveCount(1)
  await expect(page.getByLabel('Unread')).toHaveCount(1)

  await rowOf(phone, 101).click()
  await phone.sees('This belongs to Oak Ward. Switch to it?')
  await phone.look('switch-department')
  await phone.press('No')
  // The app isn't reloaded, so the tap itself has to bring out that Oak Ward is no longer theirs.
  // After the next change gives it back, the same row offers the switch again.
  await service.changeUser(101, { department_ids: [1], managed_department_ids: [1] })
  await rowOf(phone, 101).click()
  await phone.sees('This belongs to a department that is no longer yours.')
  await service.changeUser(101, { department_ids: [1, 2], managed_department_ids: [1, 2] })
  await rowOf(phone, 101).click()
  await phone.press('Switch')
  await phone.openTab('Active bookings')
  await phone.row(101).waitFor()
})

journey('news lead a manager below their company, and nowhere once that is taken from them', async ({ phone }) => {
  const { page, service } = phone
  const ofOakWard = news(101, { user_id: 108, department_id: 2 })
  await phone.signIn('manager@brovanta.test')
  await phone.openTab('Notifications')
  await service.notify(ofOakWard)
  await rowOf(phone, 101).click()
  await phone.sees('This belongs to Oak Ward. Switch to it?')
  await phone.press('Switch')
  await phone.row(101).waitFor()

  // Takes away the manager's role but leaves the notification in the list. After the reload a tap
  // on it must be turned down instead of leading to a department out of reach.
  await service.changeUser(108, { roles: [CUSTOMER] })
  await page.reload()
  await phone.openTab('Bookings')
  await phone.row(5).waitFor()
  await phone.openTab('Notifications')
  await rowOf(phone, 101).click()
  await phone.sees('This belongs to a department that is no longer yours.')
  await phone.look('news-of-lost-department')
})

journey('nothing is missed after an outage, and nothing comes for a former role', async ({ phone }) => {
  const { page, service } = phone
  await phone.signIn('everyone@brovanta.test')
  await phone.openTab('Notifications')
  await badge(phone, 0)
  await service.notify(news(901, { user_id: 107 }))
  await rowOf(phone, 901).waitFor()
  // With the sockets closed, 902 is stored but can't be pushed. Once they are open again it must
  // show up without a reload or a change of tab, and be counted, which makes 2.
  await service.openSockets({ notifications: false })
  await service.notify(news(902, { user_id: 107 }))
  await expect(rowOf(phone, 902)).toHaveCount(0)
  await service.openSockets({ notifications: true })
  await rowOf(phone, 902).waitFor()
  await badge(phone, 2)

  await phone.openTab('More')
  // Listens before the press, since changing the role opens a new socket at once. Waiting for the
  // frame that names the talent's role makes sure that 904 isn't sent before the app has joined.
  const joining = page
    .waitForEvent('websocket')
    .then((socket) => socket.waitForEvent('framesent', ({ payload }) => payload.includes(`roles.${TALENT}`)))
  await phone.press('Switch to talent')
  await joining
  await phone.openTab('Notifications')
  await page.getByRole('tab', { name: /^Requests/ }).waitFor()
  await service.notify(news(903, { user_id: 107 }))
  await service.notify(news(904, { user_id: 107, role: TALENT }))
  await rowOf(phone, 904).waitFor()
  // 903 was sent before 904, so by the time 904 is shown the other would have arrived too. Without
  // that wait the absence of 903 would prove little.
  for (const id of [901, 902, 903]) await expect(rowOf(phone, id)).toHaveCount(0)
})

journey('a booking of a talent on sick leave is sent to others once the server agrees', async ({ phone }) => {
  const { page, service } = phone
  const sheet = page.getByRole('dialog', { name: 'Leave request' })
  await phone.signIn('customer@brovanta.test')
  await phone.openTab('Notifications')
  await rowOf(phone, 42).click()
  await phone.look('sick-leave')
  const path = '/api/sick-leave-booking-handlings/1/execute'
  await service.fault({ method: 'PUT', path, status: 500, body: { status: 'error', message: 'Not now.' } })
  await phone.press('Send Now')
  await phone.sees('Not now.')
  await expect(sheet.getByRole('button', { name: 'Send Now' })).toBeEnabled()
  // A refused request must not mark the notification as dealt with, or its button would be gone
  // while the booking is still with the sick talent. The fault is used up by then, so the next
  // press succeeds.
  expect((await service.log()).filter((request) => request.path.endsWith('/actioned'))).toEqual([])

  await phone.press('Send Now')
  await phone.sees('The auto sending booking request was executed manually')
  await sheet.getByRole('button', { name: 'Send Now' }).waitFor({ state: 'detached' })
  await page.reload()
  await phone.openTab('Notifications')
  await expect(rowOf(phone, 42)).not.toHaveText(/Need Action/)
  await rowOf(phone, 42).click()
  await sheet.waitFor()
  // What is left is the button that closes the sheet. The page was reloaded before, so this rests
  // on what the service has stored and not on what the app remembered.
  await expect(sheet.getByRole('button')).toHaveCount(1)
  await phone.press('Close')

  const type = 'sick-manual-reassign-notification-to-customer'
  await service.notify({ ...news(6), type, is_actionable: true })
  const left = page.getByRole('button', { name: /must be re-assigned/ })
  await left.click()
  await phone.press('Open booking page to reassign talent')
  await page.getByRole('radio', { name: 'Nurse', checked: true }).waitFor()
  await phone.look('reassign-by-form')
  await phone.press('Back')
  await expect(left).not.toHaveText(/Need Action/)
})

journey('what a colleague has settled asks for nothing any more', async ({ phone }) => {
  const { page, service } = phone
  // Acts for the customer directly at the service, past the app. Called before the sign-in, it
  // settles three matters whose notifications still say that they need action.
  const ask = (method: string, path: string, body?: object) => service.ask('customer@brovanta.test', method, path, body)
  await ask('POST', '/api/bookings/4/cancel')
  await ask('PUT', '/api/holiday-requests/1/reject', { approval_type: 'range', reason: 'Too many are away.' })
  await ask('DELETE', '/api/sick-leave-booking-handlings/1/cancel')
  await phone.signIn('customer@brovanta.test')
  await phone.openTab('Notifications')
  const open = page.getByRole('button', { name: /Need Action/ })
  // The three settled ones are still among the four. Each loses its mark once it is opened, so the
  // count goes 4, 3, 2, 1, and the last one belongs to something still open. The locator is
  // evaluated anew each time, so last() later picks from the two that remain.
  await expect(open).toHaveCount(4)

  await open.filter({ hasText: 'booking 42 ' }).click()
  await phone.press('Cancel Scheduling')
  await phone.sees('This has already been settled.')
  await page.getByRole('dialog').getByRole('button', { name: 'Cancel Scheduling' }).waitFor({ state: 'detached' })
  await phone.press('Close')
  await expect(open).toHaveCount(3)

  await open.filter({ hasText: /^Ben Dahl/ }).click()
  await phone.sees('Rejected')
  await phone.press('Back')
  await expect(open).toHaveCount(2)

  await open.last().click()
  await phone.sees('Transfer Booking')
  await phone.press('Back')
  await expect(open).toHaveCount(1)
})

journey('a supplier gives such a booking to another talent', async ({ phone }) => {
  const { page, service } = phone
  const left = (booking_id: number) => ({
    user_id: 105,
    role: SUPPLIER,
    type: 'sick-manual-reassign-notification-to-supplier',
    department_id: 30,
    is_actionable: true,
    data: { booking_id, service_id: 1, service_name: 'Nurse', talent_name: 'Tom Ek', created_by_id: 101 },
  })
  const talents = page.getByRole('dialog', { name: 'Assign Talent' })
  const choose = async (booking: number) => {
    await rowOf(phone, booking).click()
    await phone.press('Reassign talent to this booking')
    await talents
      .getByRole('button', { name: /^Assign, / })
      .first()
      .waitFor()
  }
  await phone.signIn('supplier@brovanta.test')
  await phone.openTab('Notifications')
  await rowOf(phone, 18).waitFor()
  await service.notify(left(12))
  await service.notify(left(13))

  await choose(12)
  await phone.look('reassign')
  // The booking is taken while the supplier still has the list of talents open. The choice made
  // there comes too late, and the app has to say why it was refused.
  await service.ask('customer@brovanta.test', 'POST', '/api/bookings/12/accept', { talent_id: 103, department_id: 1 })
  await talents
    .getByRole('button', { name: /^Assign, / })
    .first()
    .click()
  await phone.sees('Reason')
  await phone.sees('You are no longer asked')
  await phone.look('reassign-refused')
  await phone.press('Close')

  await choose(13)
  const change = (method: string, body?: object) =>
    service.ask<{ booking: Booking }>('customer@brovanta.test', method, '/api/bookings/13', body)
  // The whole booking is sent back with only its start moved from 08:00 to 05:00. The supplier's
  // open list still belongs to the old time, so the first choice must lead back to the
  // notification, now with the new time, and only the second one assigns.
  const { start_date, ...shift } = (await change('GET')).booking
  await change('PUT', { ...shift, start_date: start_date.replace('08:00', '05:00') })
  await talents
    .getByRole('button', { name: /^Assign, / })
    .first()
    .click()
  await phone.sees(/^The booking 13 for .* @ 05:00 must be re-assigned/)
  await phone.press('Reassign talent to this booking')
  await talents
    .getByRole('button', { name: /^Assign, / })
    .first()
    .click()
  await phone.sees(/is assigned to booking 13$/)
  const reported = page.getByRole('button', { name: /^The booking/ })
  // A list of patterns fixes the number of rows and their order: the later notification, about 13,
  // stands first. The age may read 1m, because a minute can pass during the journey.
  await expect(reported).toHaveText([/^The booking 13.*sick leave(Now|1m)$/, /^The booking 12.*sick leave(Now|1m)$/])
})

journey('a talent is led to requests and leaves, and back', async ({ phone }) => {
  const { page, service } = phone
  // Anchored at the start, so that "Notifications" doesn't find a tab whose name begins with its
  // count, such as "8 Notifications". What follows the name is left open.
  const tab = (name: string) => page.getByRole('tab', { name: new RegExp(`^${name}`) })
  const tell = (type: string, data: Record<string, unknown>) =>
    service.notify({ ...news(0), user_id: 102, role: TALENT, type, data })
  await phone.signIn('talent@brovanta.test')
  await phone.openTab('Notifications')
  await rowOf(phone, 10).first().waitFor()
  await tell('booking-rejected', { booking_id: 901 })
  await tell('leave-request-to-talent', { leave_type: 'Vacation' })

  // Taps the same notification twice. It has to lead to the requests also when it has been read
  // already and the tab has been open before.
  for (let turn = 0; turn < 2; turn += 1) {
    await rowOf(phone, 901).click()
    await expect(tab('Requests')).toHaveAttribute('aria-selected', 'true')
    await expect(page.getByRole('button', { name: 'Filters' })).toHaveCount(0)
    await tab('Notifications').click()
  }

  await page.getByRole('button', { name: /You have requested/ }).click()
  await page.getByRole('progressbar', { name: /^Vacation/ }).waitFor()
  await phone.look('leaves-from-notification')
  await phone.press('Back')
  await page
    .getByRole('button', { name: /^Your requested leave .* is approved/ })
    .first()
    .click()
  await page.getByRole('heading', { name: 'Leave Requests' }).waitFor()
  await phone.look('leave-from-notification')
  await phone.press('Back')
  await tab('Requests').waitFor()
})
