import { journey } from '../journey'
import type { Phone } from '../phone'

const openTalent = async (phone: Phone, name: string) => {
  await phone.openTab('More')
  await phone.press('Timesheets')
  await phone.page.getByRole('button', { name: new RegExp(`^${name}`) }).click()
}

journey('a customer reviews the time of a talent', async ({ phone }) => {
  const { page } = phone
  await phone.signIn('customer@brovanta.test')
  await phone.openTab('More')
  await phone.press('Timesheets')
  await phone.sees('Anna Berg')
  await phone.look('timesheets-talents')
  await page.getByRole('button', { name: /^Anna Berg/ }).click()
  await phone.sees('Approve remaining')
  await phone.look('timesheets-week')
  await page.getByRole('button', { name: 'Previous' }).click()
  await phone.sees('10 hrs')
  await phone.look('timesheets-last-week')
  await phone.press('Select timeslots')
  await phone.look('timesheets-selecting')
  await page
    .getByRole('button', { name: /^Work.*Pending/ })
    .first()
    .click()
  await phone.look('timesheets-selected')
  await page
    .getByRole('button', { name: /^Work.*Pending/ })
    .first()
    .click()
  await phone.press('Done')
  await page
    .getByRole('button', { name: /^Work.*Pending/ })
    .first()
    .click()
  await phone.sees('Working hours')
  await phone.look('timesheets-details')
  await page.keyboard.press('Escape')
  await phone.openTab('Monthly')
  await phone.look('timesheets-month')
  await phone.press('Export')
  await phone.look('timesheets-export')
})
