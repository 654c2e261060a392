import { journey } from '../journey'
import type { Phone } from '../phone'

async function openSettings(phone: Phone, page: string) {
  await phone.page.getByRole('tab', { name: 'More' }).click()
  await phone.page.getByRole('button', { name: 'Settings', exact: true }).click()
  await phone.page.getByRole('button', { name: page, exact: true }).click()
}

const press = ({ page }: Phone, name: string) => page.getByRole('button', { name, exact: true }).last().click()

type Stored = { data: { department: { confirmation_fill_setting: Record<string, unknown> } } }
type Choice = { data: { department_behalf_suppliers: { supplier_department_id: number }[] } }

/** What the service holds for a department. */
async function departmentOf({ service }: Phone, token: string, id: number) {
  const read = async <Answer>(path: string): Promise<Answer> =>
    (await fetch(`${service.address}/api/${path}`, { headers: { Authorization: `Bearer ${token}` } })).json()
  const { data } = await read<Stored>(`departments/${id}?include=confirmationFillSetting`)
  const choice = await read<Choice>(`department-behalf-suppliers?filter[department_id]=${id}`)
  return {
    needsReference: data.department.confirmation_fill_setting?.reference_name_required,
    suppliers: choice.data.department_behalf_suppliers.map((entry) => entry.supplier_department_id).sort(),
  }
}

function expectEqual(actual: unknown, expected: unknown) {
  const [one, other] = [JSON.stringify(actual), JSON.stringify(expected)]
  if (one !== other) throw new Error(`Expected ${other}, got ${one}`)
}

journey('an admin changes one department, and only that one', async (phone) => {
  const { page, service } = phone
  const { token } = await service.signIn('customer@brovanta.test')
  const before = await departmentOf(phone, token, 1)

  await phone.signIn('customer@brovanta.test')
  await page.getByRole('tab', { name: 'More' }).click()
  await press(phone, 'Settings')
  await page.getByText('Elm Ward', { exact: true }).click()
  await page.getByRole('dialog').getByText('Oak Ward').click()
  await page.getByRole('button', { name: 'Close' }).click()
  await phone.look('settings')
  await press(phone, 'Booking confirmation')
  await page.getByRole('checkbox', { name: 'Reference: Required' }).click()
  await phone.look('booking-confirmation')

  await service.fault({ path: '/api/confirmation-fill-settings*', status: 500, body: { message: 'Try again.' } })
  await press(phone, 'Save')
  await phone.sees('Try again.')
  expectEqual(await page.getByRole('checkbox', { name: 'Reference: Required' }).isChecked(), true)
  await press(phone, 'Save')
  await phone.sees('Configurations reflects')

  expectEqual(await departmentOf(phone, token, 1), before)
  expectEqual((await departmentOf(phone, token, 2)).needsReference, true)
})

journey('switching to Swedish changes every text at once and holds', async (phone) => {
  const { page } = phone
  await phone.signIn('talent@brovanta.test')
  await openSettings(phone, 'Language & region')
  await page.getByRole('button', { name: 'Language' }).click()
  await page.getByRole('dialog').getByText('Swedish (coming soon)').click()
  await page.getByRole('button', { name: 'Stäng' }).click()
  await phone.sees('Språk')
  await page.getByRole('tab', { name: 'Bokningar' }).waitFor()
  await phone.open()
  await page.getByRole('tab', { name: 'Bokningar' }).waitFor()
})

journey('a supplier has no suppliers to choose from', async (phone) => {
  const { page, service } = phone
  await phone.signIn('supplier@brovanta.test')
  await openSettings(phone, 'Booking confirmation')
  await phone.sees('Field settings')
  expectEqual(await page.getByText('Allow connected suppliers to create bookings').count(), 0)
  expectEqual((await service.log()).filter(({ path }) => path.includes('behalf')).length, 0)
})

journey(
  'settings that could not be loaded are loaded again; who leaves while they are saved is left alone',
  async (phone) => {
    const { page, service } = phone
    await phone.signIn('customer@brovanta.test')
    await service.fault({ path: '/api/departments/*', times: 0, status: 500, body: { message: 'Broken' } })
    await openSettings(phone, 'Booking confirmation')
    await phone.sees('This could not be loaded.')
    await service.clearFaults()
    await press(phone, 'Reload')

    await page.getByText('Default email', { exact: true }).click()
    await page.getByRole('dialog').getByRole('textbox').fill('nobody')
    await press(phone, 'Save changes')
    await phone.sees('Please enter a valid email address.')
    await page.getByRole('dialog').getByRole('textbox').fill('anna+work@mail.example.photography')
    await press(phone, 'Save changes')

    await service.fault({ path: '/api/confirmation-fill-settings*', delay_ms: 500 })
    await press(phone, 'Save')
    await page.getByRole('tab', { name: 'Dashboard' }).click()
    await phone.sees('Booking confirmation settings saved')
    expectEqual(await page.getByRole('tab', { name: 'Dashboard' }).getAttribute('aria-selected'), 'true')
  },
)

journey('a supplier that runs a department chooses notifications and addresses', async (phone) => {
  const { page, service } = phone
  await phone.signIn('supplier@brovanta.test')
  await page.evaluate(() => localStorage.setItem('@BROVANTA:user_roles', '[4,5]'))
  await phone.open()
  await openSettings(phone, 'Notifications')
  await page.getByRole('checkbox', { name: 'Leave' }).first().click()
  await press(phone, 'Add more contact')
  await page.getByRole('dialog').getByRole('textbox').fill('night@brovanta.test')
  await page.getByRole('dialog').getByRole('button', { name: 'Save' }).click()
  await phone.look('notification-settings')
  await press(phone, 'Delete supplier@brovanta.test')
  await press(phone, 'Save')
  await phone.sees('Settings saved')
  await phone.open()
  await openSettings(phone, 'Notifications')
  await phone.sees('night@brovanta.test')
  expectEqual(await page.getByText('supplier@brovanta.test').count(), 0)
  const push = page.getByRole('checkbox', { name: 'Leave' })
  expectEqual([await push.first().isChecked(), await push.last().isChecked()], [false, true])
  expectEqual((await service.log('POST /api/user-notification-preferences')).length, 1)
})
