import { expect } from '@playwright/test'
import { journey } from '../journey'

journey('an admin grants nurses a new kind of leave, although the second half of a save fails', async ({ phone }) => {
  const { page, service } = phone
  await phone.signIn('customer@brovanta.test')
  await phone.openTab('More')
  await phone.press('Settings')
  await phone.press('Working Rules')
  await phone.sees('Choose a service first')
  await phone.press('Services')
  await page.getByRole('radio', { name: 'Nurse' }).click()
  await phone.press('Close')
  const titles = page.getByRole('textbox', { name: 'Title' })
  await expect(titles).toHaveCount(3)
  await expect(page.getByRole('textbox', { name: 'Default Quota' }).nth(1)).toHaveValue('10')

  await phone.press('+ Add holiday type')
  await titles.last().fill('Parental')
  await phone.press('Save')
  await phone.sees('Please fill all required fields')
  await expect(page.getByRole('textbox', { name: 'Default Quota' }).last()).toBeInViewport()
  await phone.look('working-rules-incomplete')
  await page.getByRole('textbox', { name: 'Default Quota' }).last().fill('10')

  phone.expectError(/Request failed POST/)
  await service.fault({ method: 'POST', path: '/api/*/working-rule', status: 500, body: { message: 'Try again.' } })
  await phone.press('Save')
  await phone.sees('Try again.')
  await expect(titles.last()).toHaveValue('Parental')
  await phone.press('Save')
  await phone.sees('Holidays saved successfully')
  await expect(titles).toHaveCount(4)
  await expect(titles.last()).toHaveValue('Parental')
  await phone.look('working-rules')

  await phone.signIn('talent@brovanta.test')
  await phone.openTab('More')
  await phone.press('Leaves')
  await page.getByRole('progressbar', { name: 'Parental, 0/10' }).waitFor()
})
