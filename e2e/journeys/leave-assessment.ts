/*
 * Drives the yearly overview of leave: loading it, narrowing it to a range of dates, exporting it
 * and entering leave from it. Each journey comes in through openAssessment, signed in as the
 * customer, and then reads the totals from the names of the month headers. Those names carry the
 * numbers, so waiting for a header also checks its sums. The journeys rely on the leave that the
 * service starts with, such as the two days of vacation in June.
 */
import { readFile } from 'node:fs/promises'
import { expect } from '@playwright/test'
import { FRIDAY } from '../booking-form'
import { journey } from '../journey'
import type { Phone } from '../phone'

// Holds for each journey here, since the dates and totals below are written out.
journey.use(FRIDAY)

async function openAssessment(phone: Phone) {
  await phone.signIn('customer@brovanta.test')
  await phone.openTab('More')
  await phone.press('Timesheets')
  await phone.press('Options, Anna Berg')
  await phone.page.getByRole('menuitem', { name: 'Leave Assessment' }).click()
}

/** The header of a month, with how many days of sick leave and vacation its talents take. */
const month = ({ page }: Phone, name: string, sick: number, vacation: number) =>
  page.getByRole('button', { name: `${name} Sick ${sick} Vacation ${vacation}` })

/**
 * Matches the header of whichever month, so that the months shown can be counted.
 */
const months = ({ page }: Phone) => page.getByRole('button', { name: /Sick \d+ Vacation \d+$/ })

/**
 * Takes the last button that matches, as the page behind may have one of the same name. Without a
 * time, the field's own is left alone. The press function is taken out of the phone, so it must
 * work without it.
 */
async function chooseDate({ page, press }: Phone, field: RegExp, date: string, time?: string) {
  await page.getByRole('button', { name: field }).last().click()
  await page.getByRole('textbox', { name: 'Date' }).fill(date)
  if (time) await page.getByRole('textbox', { name: 'Time' }).fill(time)
  await press('Confirm')
}

journey('a manager sees who is away in a year and in some of its months, and takes it along', async ({ phone }) => {
  const { page, service } = phone
  // This fault has to last until clearFaults, so that the page is still in its failed state when
  // Reload is pressed.
  await service.fault({ path: '/api/talent-users', status: 500, body: { message: 'Try again.' }, times: 0 })
  await openAssessment(phone)
  await phone.sees('Try again.')
  await phone.look('leave-assessment-not-loaded')
  await service.clearFaults()
  await phone.press('Reload')
  await month(phone, 'June', 0, 2).waitFor()
  await phone.look('leave-assessment')
  await month(phone, 'June', 0, 2).click()
  await page.getByRole('button', { name: '30 June, Leaves: 1' }).click()
  await page.getByRole('dialog').getByText('Pool 10').waitFor()
  await phone.look('leave-assessment-day')
  await page.keyboard.press('Escape')

  await phone.press('Options')
  await page.getByRole('menuitem', { name: 'Select date range' }).click()
  await chooseDate(phone, /^End date/, '2027-05-20')
  // It lies after the end, which makes no difference.
  await chooseDate(phone, /^Start date/, '2027-06-03')
  await phone.look('leave-assessment-range')
  await phone.press('Save')
  await month(phone, 'June', 0, 2).waitFor()
  // From 20 May to 3 June touches two months, hence two headers. June still counts 2 days, with
  // the leave on 30 June that lies outside the range, so months are shown whole.
  await expect(months(phone)).toHaveCount(2)

  await phone.press('Options')
  // The wait starts together with the click; begun after it, it could miss the event.
  const [download] = await Promise.all([
    page.waitForEvent('download'),
    page.getByRole('menuitem', { name: 'Export' }).click(),
  ])
  expect(download.suggestedFilename()).toBe('talentsHolidayRequest.xlsx')
  // Read as latin1, each byte becomes one character, so a binary file can be searched for plain
  // text. This needs the name to stand in it uncompressed.
  expect(await readFile(await download.path(), 'latin1')).toContain('Pool 10')
})

journey('a file that comes late is neither asked for nor shown once somebody else has signed in', async ({ phone }) => {
  const { page, service } = phone
  const downloads: string[] = []
  // Listens from the start, so that a download at whatever moment is noted.
  page.on('download', (download) => downloads.push(download.suggestedFilename()))
  await openAssessment(phone)
  await month(phone, 'June', 0, 2).waitFor()
  const release = await phone.hold('**/holiday-requests/export*')
  await phone.press('Options')
  await page.getByRole('menuitem', { name: 'Export' }).click()
  await phone.press('Back')
  await phone.handTo('talent@brovanta.test')
  await page.getByRole('button', { name: 'Start time tracker' }).waitFor()

  // Set up before the release, as the answer could otherwise pass before anybody waits for it.
  const answer = page.waitForResponse('**/holiday-requests/export*')
  release()
  await answer
  await phone.openTab('More')
  await phone.sees('Anna Berg')
  // The late answer must not set off the request for the file itself, now that another user is
  // signed in.
  expect(await service.log('GET /api/file')).toEqual([])
  expect(downloads).toEqual([])
})

journey('a customer enters leave at the end of the year, which then stands there', async ({ phone }) => {
  const { page } = phone
  await openAssessment(phone)
  await phone.press('Apply leave')
  await phone.press('Talents')
  await page.getByRole('radio', { name: 'Pool 20' }).click()
  await phone.press('Leave type')
  await page.getByRole('radio', { name: 'Vacation' }).click()
  await chooseDate(phone, /^End Date/, '2027-12-31', '16:00')
  // Both ends count: 30 and 31 December give the 2 days awaited below.
  await chooseDate(phone, /^Start Date/, '2027-12-30', '08:00')
  await phone.press('Apply')
  await phone.sees('Leave request sent.')
  await page.getByRole('dialog').waitFor({ state: 'detached' })
  await month(phone, 'December', 0, 2).waitFor()

  const handle = page.getByRole('slider', { name: 'Talents' })
  // Hovering puts the mouse on the handle wherever it lies by now. The target is a place in the
  // window, not a distance, so the smaller y draws it further up.
  const draw = async (y: number) => {
    await handle.hover()
    await page.mouse.down()
    await page.mouse.move(195, y, { steps: 5 })
    await page.mouse.up()
  }
  await draw(20)
  await expect(handle).toHaveAttribute('aria-valuenow', '85')
  await phone.look('leave-assessment-talents')
  await draw(800)
  await expect(handle).toHaveAttribute('aria-valuenow', '25')
  await page.getByRole('searchbox').fill('pool 2')
  await page.getByRole('checkbox', { name: /^Pool 20/ }).click()
  // June had 2 days for everybody. With the choice narrowed to Pool 20, whose new leave is in
  // December, it has none.
  await month(phone, 'June', 0, 0).waitFor()
  await phone.openTab('Sick')
  await phone.look('leave-assessment-talent')
  await phone.press('Next')
  await phone.sees('2028')
  // On this tab the header names sick leave alone. Without exact, a header that goes on with the
  // vacation would match too.
  await page.getByRole('button', { name: 'December Sick 0', exact: true }).waitFor()
})
