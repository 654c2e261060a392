import { expect } from '@playwright/test'
import { journey } from '../journey'
import type { Phone } from '../phone'

/** As impatient people do. */
const pressTwice = ({ page }: Phone, name: string) => page.getByRole('button', { name, exact: true }).last().dblclick()

journey('a double press sends once, however quick the answer is', async ({ phone }) => {
  const { page, service } = phone
  await phone.open()
  await page.getByLabel('Email address').fill('customer@brovanta.test')
  await page.getByLabel('Password', { exact: true }).fill('not-this-one')
  await pressTwice(phone, 'Login')
  await phone.sees('Wrong e-mail or password.')
  expect(await service.log('POST /api/token')).toHaveLength(1)
  await page.getByLabel('Password', { exact: true }).fill('brovanta')
  await phone.press('Login')

  await phone.openTab('More')
  await phone.press('Settings')
  await phone.press('Booking confirmation')
  await page.getByRole('checkbox', { name: 'Reference: Required' }).click()
  await pressTwice(phone, 'Save')
  await phone.sees('Booking confirmation settings saved')
  expect((await service.log()).filter(({ path }) => path.startsWith('/api/confirmation-fill-settings'))).toHaveLength(1)
})

journey('what fails after its screen was left is told, once', async ({ phone }) => {
  const { page, service } = phone
  await phone.signIn('customer@brovanta.test')
  await phone.openTab('More')
  await phone.press('Settings')
  await phone.press('Booking confirmation')
  await page.getByRole('checkbox', { name: 'Reference: Required' }).click()
  const message = 'The ward is locked.'
  await service.fault({ path: '/api/confirmation-fill-settings*', delay_ms: 500, status: 500, body: { message } })
  await phone.press('Save')
  await phone.openTab('Dashboard')
  await phone.sees(message)
  await expect(page.getByText(message)).toHaveCount(1)
  await page.getByRole('tab', { name: 'Dashboard', selected: true }).waitFor()
})

/** Two taps of a finger at one place, whatever comes there after the first. */
async function tapTwice({ page }: Phone, name: string) {
  const control = page.getByRole('button', { name })
  await control.tap({ trial: true })
  const { x, y, width, height } = (await control.boundingBox()) ?? { x: 0, y: 0, width: 0, height: 0 }
  for (const pause of [150, 0]) {
    await page.touchscreen.tap(x + width / 2, y + height / 2)
    await page.waitForTimeout(pause)
  }
}

journey('the second tap of a double one does nothing to what the first has brought there', async ({ phone }) => {
  const { page } = phone
  const isTalent = () => expect(page.getByRole('button', { name: /^Switch to (customer|supplier)/ })).toHaveCount(2)
  await phone.signIn('everyone@brovanta.test')
  await phone.openTab('More')
  await tapTwice(phone, 'Switch to talent')
  await isTalent()
  await tapTwice(phone, 'Logout')
  await phone.press('No')
  await page.getByRole('alertdialog').waitFor({ state: 'detached' })
  await isTalent()
})
