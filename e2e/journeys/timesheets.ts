/*
 * Drives the time sheet screens as a customer and as a talent: deciding on a week, entering leave,
 * removing and filtering entries, seeing who is at work, and exporting. Each journey works through
 * a phone, which wraps the page, and a service that logs requests and can be told to fail. Steps
 * act on the screen and wait for a text or a count, and in several journeys the log then proves
 * what was sent. A fault is set before the press it should hit, and the same press is then
 * repeated to succeed, so the order of steps matters.
 */
import { readFile } from 'node:fs/promises'
import { expect } from '@playwright/test'
import { FRIDAY } from '../booking-form'
import { journey } from '../journey'
import type { Phone } from '../phone'

journey.use(FRIDAY)

const openTalent = async (phone: Phone, name: string) => {
  await phone.openTab('More')
  await phone.press('Timesheets')
  // The name becomes part of a pattern as it is, so it must hold no characters that mean something
  // in one. Only its start is matched, which leaves room for whatever the button says after it.
  await phone.page.getByRole('button', { name: new RegExp(`^${name}`) }).click()
}

/** Work in a calendar that nobody has decided on. */
const waiting = ({ page }: Phone) => page.getByRole('button', { name: /^Work, .*, Pending$/ })

/** How many time sheets each review was about. */
async function reviews({ service }: Phone, verdict: string) {
  const sent = await service.log(`POST /api/time-sheets/${verdict}`)
  return sent.map(({ body }) => (body as { time_sheets: number[] }).time_sheets.length)
}

journey('a customer rejects two time sheets of last week and approves the others', async ({ phone }) => {
  const { page, service } = phone
  await phone.signIn('customer@brovanta.test')
  await phone.openTab('More')
  await phone.press('Timesheets')
  await phone.sees('Anna Berg')
  await phone.look('timesheets-talents')
  await phone.press('Filters')
  await page.getByRole('radio', { name: 'Chef' }).click()
  await phone.look('timesheets-services')
  await phone.press('Close')
  // The filter works as soon as the service is chosen, without an Apply. Waiting until Ben Dahl is
  // gone proves it and lets the list settle before the next click.
  await page.getByText('Ben Dahl').waitFor({ state: 'detached' })
  await page.getByRole('button', { name: /^Anna Berg/ }).click()
  await expect(waiting(phone)).toHaveCount(3)
  await phone.look('timesheets-week')

  // Emptied here so that the log holds nothing but what going back one week asks for. The paths
  // are sorted because the two requests may arrive in either order, and a third or a repeated one
  // would fail the comparison.
  await service.clearLog()
  await phone.press('Previous')
  await phone.sees('10 hrs')
  const asked = (await service.log()).map(({ path }) => path)
  expect(asked.sort()).toEqual(['/api/holiday-requests', '/api/time-sheets'])

  await phone.press('Select timeslots')
  await waiting(phone).nth(0).click()
  // The locator is looked up anew for each click, so a chosen entry must keep its name. If it no
  // longer matched, nth(1) would hit the third entry.
  await waiting(phone).nth(1).click()
  await phone.look('timesheets-selected')
  await service.fault({ method: 'POST', path: '/api/time-sheets/reject', status: 500, body: { message: 'Not now.' } })
  await phone.press('Reject 2')
  await phone.sees('Not now.')
  phone.expectError(/No answer after/)
  // What is decided on is looked up before, alone.
  const read = await phone.hold(/\/api\/time-sheets\?.*booking\.service/)
  await phone.press('Reject 2')
  await phone.sees('2 timesheets have been rejected')
  // The readings are still held, so the fall from 3 to 1 comes from what the app knows itself and
  // not from a fresh list.
  await expect(waiting(phone)).toHaveCount(1)
  await phone.press('Approve remaining')
  await phone.sees('Timesheet has been approved')
  await expect(waiting(phone)).toHaveCount(0)
  await expect(page.getByRole('button', { name: 'Approve remaining' })).toBeDisabled()
  read()
  // The refused rejection is in the log too: two rejections of 2 sheets each, then one approval of
  // the 3 - 2 = 1 that was left.
  expect([await reviews(phone, 'reject'), await reviews(phone, 'approve')]).toEqual([[2, 2], [1]])

  await phone.press('Today')
  await expect(waiting(phone)).toHaveCount(3)
  await phone.openTab('Monthly')
  await phone.look('timesheets-month')
})

/** Sets a day, and a time where one is asked for. */
const choose = async (phone: Phone, field: string | RegExp, day: string, time?: string) => {
  const { page } = phone
  // Dialogs lie on top of one another, and the field belongs to the one opened last.
  await page.getByRole('dialog').last().getByRole('button', { name: field }).click()
  await page.getByRole('textbox', { name: 'Date' }).fill(day)
  if (time) await page.getByRole('textbox', { name: 'Time' }).fill(time)
  await phone.press('Confirm')
}

journey('leave that a customer enters shows at once, although its approval fails at first', async ({ phone }) => {
  const { page, service } = phone
  await phone.signIn('customer@brovanta.test')
  await openTalent(phone, 'Anna Berg')
  await page
    .getByRole('button', { name: /^Add, / })
    .last()
    .click()
  await phone.openTab('Leave')
  await page.getByRole('button', { name: /^Leave type/ }).click()
  await page.getByRole('radio', { name: 'Vacation' }).click()
  await choose(phone, /^Start/, '2027-05-16', '08:00')
  await choose(phone, /^End/, '2027-05-16', '15:30')
  await phone.look('timesheets-leave')
  const path = '/api/holiday-requests/*'
  // Only the approval is a PUT, so the leave itself is made and stays Pending until it is approved
  // by hand below.
  await service.fault({ method: 'PUT', path, status: 422, body: { status: 'error', message: 'Not now.' } })
  await phone.press('Apply & approve leave')
  await phone.sees('The leave is made and waits for approval.')
  await page.getByRole('button', { name: /^Vacation, .* 08:00 - 15:30, Pending$/ }).click()
  await page.getByRole('checkbox', { name: 'Select all' }).click()
  await phone.press('Approve all')
  await phone.sees(/are accepted$/)
  await phone.press('Back')
  await page.getByRole('button', { name: /^Vacation, .* 08:00 - 15:30, Approved$/ }).waitFor()
  await phone.sees('7 hrs 30 mins')
})

journey('a talent removes a time sheet, and narrows the list until they reset it', async ({ phone }) => {
  const { page, service } = phone
  await phone.signIn('talent@brovanta.test')
  await phone.openTab('Time Tracker')
  await page.getByText('See all entries').click()
  const rejected = page.getByRole('button', { name: /Rejected$/ })
  await expect(rejected).toHaveCount(2)
  await phone.look('timesheets-list')

  const tenHours = page.getByRole('button', { name: /10 hours/ })
  await tenHours.click()
  const remove = async () => {
    await phone.press('Options')
    await page.getByRole('menuitem', { name: 'Remove Timesheet' }).click()
  }
  await service.fault({ method: 'DELETE', path: '/api/time-sheets/*', status: 500, body: { message: 'Not now.' } })
  await remove()
  await phone.sees('Not now.')
  // Set only after the refused try, so that the second removal hangs and the sheet can be looked
  // at while it is under way.
  const release = await phone.hold('**/time-sheets/*')
  await remove()
  // Nobody edits it meanwhile.
  await page.getByRole('button', { name: 'Options' }).waitFor({ state: 'detached' })
  release()
  await phone.sees('Timesheet has been removed')
  await tenHours.waitFor({ state: 'detached' })
  await page.getByRole('dialog').waitFor({ state: 'detached' })

  await phone.press('Filters')
  // The range ends on 3 May and starts on 9 May, so it runs backwards, and the list must still
  // narrow to one rejected entry.
  await choose(phone, /^To date/, '2027-05-03')
  await choose(phone, /^From date/, '2027-05-09')
  await phone.look('timesheets-filter')
  await phone.press('Apply')
  await expect(rejected).toHaveCount(1)
  await phone.openTab('Weekly')
  await expect(waiting(phone)).toHaveCount(3)
  await phone.openTab('List view')
  // Still 1 after a visit to the week: 2 would mean that changing tabs had dropped the filter.
  await expect(rejected).toHaveCount(1)

  await phone.press('Filters')
  await phone.press('Reset')
  await phone.press('Close')
  await expect(rejected).toHaveCount(2)

  await phone.press('Filters')
  await page.getByRole('dialog').getByRole('tab', { name: 'Work' }).click()
  await phone.press('Apply')
  // The other one is leave.
  await expect(rejected).toHaveCount(1)
})

journey('a customer sees who works today', async ({ phone }) => {
  const { page } = phone
  await phone.signIn('customer@brovanta.test')
  await page.getByText('View all').click()
  await phone.sees('On break')
  await phone.look('currently-working')
  // Typed in capitals although the name is written Pool 07, so the search has to ignore case.
  await page.getByRole('searchbox', { name: 'Search' }).fill('POOL 07')
  await page.getByText('Checked in').waitFor({ state: 'detached' })
  await phone.sees('Pool 07')
})

journey('time becomes a spreadsheet, once it is forced past what waits for approval', async ({ phone }) => {
  const { page, service } = phone
  await phone.signIn('customer@brovanta.test')
  await openTalent(phone, 'Anna Berg')
  await phone.press('Export')
  const button = page.getByRole('dialog').getByRole('button', { name: 'Export', exact: true })
  const anna = page.getByRole('dialog').getByRole('checkbox', { name: 'Anna Berg' })
  // Anna is ticked already, as the export was opened from her page. This click takes her out,
  // which leaves two empty dates and no talent to complain about.
  await anna.click()
  await button.click()
  await expect(page.getByText('This field is required')).toHaveCount(2)
  await phone.sees('Select a Talent')
  await anna.click()

  // Days alone are meant whole.
  await choose(phone, 'Start Date/Time', '2027-05-10')
  await choose(phone, 'End Date/Time', '2027-05-14')
  await button.click()
  await phone.sees('There are unapproved timesheets')
  const [refused] = await service.log('POST /api/time-sheets/export')
  expect(refused?.body).toMatchObject({ from: '2027-05-10 00:00', to: '2027-05-14 23:59' })
  await phone.look('timesheets-refused')

  await page.getByRole('checkbox', { name: 'Allow force export' }).click()
  await page.getByText('There are unapproved timesheets').waitFor({ state: 'detached' })
  // The export is accepted by now, and it is the fetching of the finished file that fails.
  await service.fault({ path: '/api/file', status: 500, body: { status: 'error', message: 'The file is lost.' } })
  await button.click()
  await phone.sees('The file is lost.')

  // The wait has to begin before the click, or a quick download would be missed.
  const [download] = await Promise.all([page.waitForEvent('download'), button.click()])
  // Read as latin1, each byte becomes one character, so binary content can be searched as text. PK
  // is how a zip file, and so a spreadsheet of this kind, begins.
  const file = await readFile(await download.path(), 'latin1')
  expect(download.suggestedFilename()).toBe('timesheets.xlsx')
  expect(file.startsWith('PK')).toBe(true)
  expect(file.match(/Anna Berg/g)).toHaveLength(4)
  await page.getByRole('dialog').waitFor({ state: 'detached' })
})
