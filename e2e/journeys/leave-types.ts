/*
 * Adds a kind of leave to one service's working rules and follows it to a talent who can then take
 * it. On the way the form is saved three times: incomplete, with a failing service, and at last
 * with success. What was typed must survive both setbacks.
 */
import { expect } from '@playwright/test'
import { journey } from '../journey'

const CUSTOMER = 'customer@brovanta.test'

journey('an admin grants nurses a new kind of leave, although the second half of a save fails', async ({ phone }) => {
  const { page, service } = phone
  await phone.signIn(CUSTOMER)
  await phone.openTab('More')
  await phone.press('Settings')
  await phone.press('Working Rules')
  await phone.sees('Choose a service first')
  await phone.press('Services')
  await page.getByRole('radio', { name: 'Nurse' }).click()
  await phone.press('Close')
  const titles = page.getByRole('textbox', { name: 'Title' })
  await expect(titles).toHaveCount(3)
  const quotas = page.getByRole('textbox', { name: 'Default Quota' })
  // Waits for the loaded value, so that the new quota is not typed into a form still being filled.
  await expect(quotas.nth(1)).toHaveValue('10')

  await quotas.first().fill('12')
  await phone.sees('Once saved, this is the default for everybody in the department.')

  await phone.press('+ Add holiday type')
  await titles.last().fill('Parental')
  await phone.press('Save')
  await phone.sees('Please fill all required fields')
  // The new row has a title but no quota. The refusal must bring that empty field into view.
  await expect(quotas.last()).toBeInViewport()
  await phone.look('working-rules-incomplete')
  await quotas.last().fill('10')

  phone.expectError(/Request failed POST/)
  // Hits the request for the working rule alone, so whatever the same save sends elsewhere still
  // goes through.
  await service.fault({ method: 'POST', path: '/api/*/working-rule', status: 500, body: { message: 'Try again.' } })
  await phone.press('Save')
  await phone.sees('Try again.')
  await expect(titles.last()).toHaveValue('Parental')
  await expect(quotas.first()).toHaveValue('12')
  await phone.press('Save')
  await phone.sees('Holidays saved successfully')
  // Three kinds and one new one: saving again must not add Parental twice.
  await expect(titles).toHaveCount(4)
  await expect(titles.last()).toHaveValue('Parental')
  await phone.look('working-rules')
  // Chefs have the nurses' new quota, and their own vacation still.
  type Types = { holiday_types: { name: string; default_quota: number }[] }
  // Asks the service directly, as the form shows nurses only.
  const { holiday_types } = await service.ask<Types>(CUSTOMER, 'GET', '/api/departments/1/holiday-type')
  expect(holiday_types.map(({ name, default_quota }) => [name, default_quota])).toEqual([
    ['Sick', 12],
    ['Vacation', 25],
    ['Study leave', 5],
    ['Parental', 10],
  ])

  await phone.signIn('talent@brovanta.test')
  await phone.openTab('More')
  await phone.press('Leaves')
  await page.getByRole('progressbar', { name: 'Parental, 0/10' }).waitFor()
})
