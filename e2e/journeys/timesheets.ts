import { readFile } from 'node:fs/promises'
import { expect } from '@playwright/test'
import { mondayOf, toStamp } from '../../service/frame/time'
import { journey } from '../journey'
import type { Phone } from '../phone'

const openTalent = async (phone: Phone, name: string) => {
  await phone.openTab('More')
  await phone.press('Timesheets')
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
  await page.getByRole('button', { name: /^Anna Berg/ }).click()
  await expect(waiting(phone)).toHaveCount(3)
  await phone.look('timesheets-week')

  await service.clearLog()
  await phone.press('Previous')
  await phone.sees('10 hrs')
  const asked = (await service.log()).map(({ path }) => path)
  expect(asked.sort()).toEqual(['/api/holiday-requests', '/api/time-sheets'])

  await phone.press('Select timeslots')
  await waiting(phone).nth(0).click()
  await waiting(phone).nth(1).click()
  await phone.look('timesheets-selected')
  await service.fault({ method: 'POST', path: '/api/time-sheets/reject', status: 500, body: { message: 'Not now.' } })
  await phone.press('Reject 2')
  await phone.sees('Not now.')
  await phone.press('Reject 2')
  await phone.sees('Shifts Rejected!')
  await expect(waiting(phone)).toHaveCount(1)
  await phone.press('Approve remaining')
  await phone.sees('Shifts Approved!')
  await expect(waiting(phone)).toHaveCount(0)
  expect([await reviews(phone, 'reject'), await reviews(phone, 'approve')]).toEqual([[2, 2], [2]])

  await phone.press('Today')
  await expect(waiting(phone)).toHaveCount(3)
  await phone.openTab('Monthly')
  await phone.look('timesheets-month')
})

const choose = async (phone: Phone, field: string, day: string, time: string) => {
  const { page } = phone
  await phone.press(field)
  await page.getByRole('textbox', { name: 'Date' }).fill(day)
  await page.getByRole('textbox', { name: 'Time' }).fill(time)
  await phone.press('Confirm')
}

journey('time becomes a spreadsheet, once it is forced past what waits for approval', async ({ phone }) => {
  const { page, service } = phone
  await phone.signIn('customer@brovanta.test')
  await openTalent(phone, 'Anna Berg')
  await phone.press('Export')
  const button = page.getByRole('dialog').getByRole('button', { name: 'Export', exact: true })
  await button.click()
  await expect(page.getByText('This field is required')).toHaveCount(2)

  const today = toStamp(Date.now()).slice(0, 10)
  await choose(phone, 'Start Date/Time', mondayOf(today), '00:00')
  await choose(phone, 'End Date/Time', today, '23:59')
  await button.click()
  await phone.sees('There are unapproved timesheets')
  await phone.look('timesheets-refused')

  await page.getByRole('checkbox', { name: 'Allow force export' }).click()
  await page.getByText('There are unapproved timesheets').waitFor({ state: 'detached' })
  await service.fault({ path: '/api/file', status: 500, body: { status: 'error', message: 'The file is lost.' } })
  await button.click()
  await phone.sees('The file is lost.')

  const [download] = await Promise.all([page.waitForEvent('download'), button.click()])
  const file = await readFile(await download.path(), 'latin1')
  expect(download.suggestedFilename()).toBe('timesheets.xlsx')
  expect(file.startsWith('PK')).toBe(true)
  expect(file.match(/Anna Berg/g)).toHaveLength(4)
  await page.getByRole('dialog').waitFor({ state: 'detached' })
})
