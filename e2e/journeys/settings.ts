/*
 * Checks the settings pages for booking confirmation, language and notifications: what is saved,
 * for which department, and what happens when loading or saving fails. Most of the proof is taken
 * past the page: a journey reads a department from the service with its own token before and
 * after, and compares. A fault without a number of times is used up by one request, so the same
 * button pressed again succeeds; with times at 0 it stays until the faults are cleared.
 */
import { expect } from '@playwright/test'
import { journey } from '../journey'
import type { Phone } from '../phone'

async function openSettings(phone: Phone, page: string) {
  await phone.openTab('More')
  await phone.press('Settings')
  await phone.press(page)
}

/**
 * Covers just the part of the answer that is read here. The types are a claim about the JSON and
 * nothing checks them at run time.
 */
type Stored = { data: { department: { confirmation_fill_setting: Record<string, unknown> } } }
type Choice = { data: { department_behalf_suppliers: { supplier_department_id: number }[] } }

/** What the service holds for a department. */
async function departmentOf({ service }: Phone, token: string, id: number) {
  // Goes to the service directly, with the token given, so the result doesn't depend on what the
  // app shows or keeps.
  const read = async <Answer>(path: string): Promise<Answer> =>
    (await fetch(`${service.address}/api/${path}`, { headers: { Authorization: `Bearer ${token}` } })).json()
  const { data } = await read<Stored>(`departments/${id}?include=confirmationFillSetting`)
  const choice = await read<Choice>(`department-behalf-suppliers?filter[department_id]=${id}`)
  // Two reads are put into one value that can be compared whole. A department without a setting
  // gives undefined for the first two fields. The ids are sorted so that the order of rows doesn't
  // matter; the sort goes by text, 10 before 9, which is enough for comparing.
  return {
    needsReference: data.department.confirmation_fill_setting?.reference_name_required,
    allowsSuppliers: data.department.confirmation_fill_setting?.allow_booking_on_behalf,
    suppliers: choice.data.department_behalf_suppliers.map((entry) => entry.supplier_department_id).sort(),
  }
}

journey('an admin changes one department, and only that one', async ({ phone }) => {
  const { page, service } = phone
  // This token serves the checks alone. The app signs in for itself below.
  const { token } = await service.signIn('customer@brovanta.test')
  const before = await departmentOf(phone, token, 1)

  await phone.signIn('customer@brovanta.test')
  await phone.openTab('More')
  await phone.press('Settings')
  // The reader moves from Elm Ward, department 1, to Oak Ward, department 2, before changing
  // anything.
  await page.getByText('Elm Ward', { exact: true }).click()
  await page.getByRole('dialog').getByText('Oak Ward').click()
  await phone.press('Close')
  await phone.look('settings')
  await phone.press('Booking confirmation')
  await page.getByRole('checkbox', { name: 'Reference: Required' }).click()
  await phone.look('booking-confirmation')

  // Spent by the first Save. The tick must outlast the failure, since the second Save is pressed
  // without filling in the form again.
  await service.fault({ path: '/api/confirmation-fill-setting*', status: 500, body: { message: 'Try again.' } })
  await phone.press('Save')
  await phone.sees('Try again.')
  await expect(page.getByRole('checkbox', { name: 'Reference: Required' })).toBeChecked()
  await phone.press('Save')
  await phone.sees('Configurations reflects')

  // Department 1 is compared whole, so a change to its suppliers or its permission would show as
  // well.
  expect(await departmentOf(phone, token, 1)).toEqual(before)
  expect((await departmentOf(phone, token, 2)).needsReference).toBe(true)
})

journey('settings close when their reader goes to another department, unless they are filled in', async ({ phone }) => {
  const { page, service } = phone
  const { token } = await service.signIn('customer@brovanta.test')
  const before = await departmentOf(phone, token, 1)
  const reference = page.getByRole('checkbox', { name: 'Reference: Required' })
  // Changes the department by way of a notification about one of its bookings, then returns to the
  // More tab, where the settings were left. The space after the number in the patterns keeps
  // booking 2 from matching 27.
  const goTo = async (news: RegExp) => {
    await phone.openTab('Notifications')
    await page.getByRole('button', { name: news }).first().click()
    await phone.press('Switch')
    await page.getByRole('tab', { name: 'Active bookings' }).waitFor()
    await phone.openTab('More')
  }
  await phone.signIn('customer@brovanta.test')
  await openSettings(phone, 'Booking confirmation')
  await reference.waitFor()
  await goTo(/Booking 101 /)
  await page.getByText('Oak Ward', { exact: true }).waitFor()
  // Nothing was filled in, so the page has closed and must be opened again, now for Oak Ward.
  await phone.press('Booking confirmation')
  await reference.click()
  await goTo(/Booking 2 /)
  // This time there is an unsaved tick and the page has stayed. It still belongs to department 2,
  // though the reader is back in department 1, and Save must write to 2.
  await expect(reference).toBeChecked()
  await phone.press('Save')
  await phone.sees('Booking confirmation settings saved')
  expect(await departmentOf(phone, token, 1)).toEqual(before)
  expect((await departmentOf(phone, token, 2)).needsReference).toBe(true)
})

journey('switching to Swedish changes every text at once and holds', async ({ phone }) => {
  const { page, service } = phone
  await phone.signIn('talent@brovanta.test')
  await openSettings(phone, 'Language & region')
  // The service refuses the language once. The texts change all the same, as the Swedish name of
  // the Close button shows.
  await service.fault({ path: '/api/users/*/locale', status: 500, body: { message: 'Broken' } })
  await page.getByRole('button', { name: 'Language' }).click()
  await page.getByRole('dialog').getByText('Swedish (coming soon)').click()
  await phone.sees('Broken')
  await phone.press('Stäng')
  await phone.sees('Språk')
  await page.getByRole('tab', { name: 'Bokningar' }).waitFor()
  // Opens the app anew: the language has to come from what was kept, not from memory.
  await phone.open()
  await page.getByRole('tab', { name: 'Bokningar' }).waitFor()
  // The server writes its mails in the chosen language as soon as it can, and isn't told again.
  const told = async () => (await service.log('PUT /api/users/102/locale')).map(({ body, status }) => [body, status])
  const swedish = { locale: 'se' }
  // The refused attempt and the one that was accepted, in this order. A third entry after the next
  // opening would mean that the app goes on telling it.
  const once = [
    [swedish, 500],
    [swedish, 200],
  ]
  await expect.poll(told).toEqual(once)
  await phone.open()
  await page.getByRole('tab', { name: 'Bokningar' }).waitFor()
  // Checked once the tabs are there again, and without polling: the earlier poll has already
  // waited for both entries.
  expect(await told()).toEqual(once)
})

journey('of two languages chosen in a row the last one counts, on the server too', async ({ phone }) => {
  const { page, service } = phone
  await phone.signIn('talent@brovanta.test')
  await openSettings(phone, 'Language & region')
  const told: unknown[] = []
  // Noted when they leave the page, since the order of sending counts here while an answer is
  // still held.
  page.on('request', (request) => request.url().endsWith('/locale') && told.push(request.postDataJSON().locale))
  const release = await phone.hold('**/api/users/102/locale')
  await page.getByRole('button', { name: 'Language' }).click()
  await page.getByRole('dialog').getByText('Swedish (coming soon)').click()
  await page.getByRole('dialog').getByText('English').click()
  // The English name shows that the second choice is already in force on screen, with the first
  // still unanswered.
  await page.getByRole('button', { name: 'Close' }).waitFor()
  // The next one waits for the answer to the first.
  expect(told).toEqual(['se'])
  release()
  const answered = async () => (await service.log('PUT /api/users/102/locale')).map(({ status }) => status)
  await expect.poll(answered).toEqual([200, 200])
  // Had both been sent at once, the server could have ended with Swedish, depending on which it
  // handled last.
  expect(told).toEqual(['se', 'en'])
  await phone.press('Close')
  await page.getByRole('tab', { name: 'Bookings' }).waitFor()
})

journey('who may book for a department is chosen from its suppliers, and confirmed', async ({ phone }) => {
  const { page, service } = phone
  await phone.signIn('customer@brovanta.test')
  await service.fault({ path: '/api/supplier-departments', status: 500, body: { message: 'Broken' } })
  await openSettings(phone, 'Booking confirmation')
  await phone.sees('This could not be loaded.')
  await phone.look('suppliers-not-loaded')
  await phone.press('Reload')

  const sheet = page.getByRole('dialog', { name: 'Suppliers' })
  await phone.press('2 Suppliers')
  await sheet.getByLabel('Search').fill('nobody')
  await sheet.getByText('No results found').waitFor()
  await phone.press('Close')
  // The closing sheet has to be gone, or the next steps could find its search field, with the old
  // text, instead of the new one.
  await sheet.waitFor({ state: 'detached' })
  await phone.press('2 Suppliers')
  await expect(sheet.getByLabel('Search')).toHaveValue('')
  await phone.look('suppliers')
  const everyone = sheet.getByRole('checkbox', { name: 'Suppliers' })
  await everyone.click()
  // The first click chooses the whole list, the second clears it. Saving then leaves nobody
  // chosen.
  await everyone.click()
  await sheet.getByRole('button', { name: 'Save' }).click()
  await sheet.waitFor({ state: 'detached' })
  // Without anybody chosen the server would let all of them book.
  const allowed = page.getByRole('checkbox', { name: 'Allow connected suppliers to create bookings' })
  await expect(allowed).not.toBeChecked()
  // Allowing it again brings back the two suppliers. They are cleared once more below, so that the
  // final Save has a removal to send.
  await allowed.click()
  await phone.sees('2 Suppliers')
  await phone.press('2 Suppliers')
  await everyone.click()
  await everyone.click()
  await sheet.getByRole('button', { name: 'Save' }).click()
  await sheet.waitFor({ state: 'detached' })
  const { token } = await service.signIn('customer@brovanta.test')
  // Read after the sheet was saved and before the form is, as the state that a refused save must
  // leave alone.
  const before = await departmentOf(phone, token, 1)
  phone.expectError(/Request failed/)
  await service.fault({ path: '/api/confirmation-fill-setting*', status: 500, body: { message: 'Not now.' } })
  await phone.press('Save')
  await phone.sees('Not now.')
  // Includes the suppliers: with the settings refused, their removal must not have gone through by
  // itself.
  expect(await departmentOf(phone, token, 1)).toEqual(before)
  await phone.press('Save')
  await phone.sees('Booking confirmation settings saved')
  await phone.sees('All departments removed')
  await phone.look('suppliers-saved')
  // Matches these two fields and leaves the reference setting out, which this journey doesn't
  // touch.
  expect(await departmentOf(phone, token, 1)).toMatchObject({ allowsSuppliers: false, suppliers: [] })
})

journey('a supplier has no suppliers to choose from', async ({ phone }) => {
  const { page, service } = phone
  await phone.signIn('supplier@brovanta.test')
  await openSettings(phone, 'Booking confirmation')
  await phone.sees('Field settings')
  await expect(page.getByText('Allow connected suppliers to create bookings')).toHaveCount(0)
  // The list isn't just hidden: no request for it was made either.
  expect((await service.log()).filter(({ path }) => path.includes('behalf'))).toEqual([])
})

journey(
  'settings that could not be loaded are loaded again; who leaves while they are saved is left alone',
  async ({ phone }) => {
    const { page, service } = phone
    await phone.signIn('customer@brovanta.test')
    await service.fault({ path: '/api/departments/*', times: 0, status: 500, body: { message: 'Broken' } })
    await openSettings(phone, 'Booking confirmation')
    await phone.sees('This could not be loaded.')
    await service.clearFaults()
    await phone.press('Reload')

    await page.getByText('Default email', { exact: true }).click()
    const address = page.getByRole('dialog').getByRole('textbox')
    // A comma ends an address. This one is refused, while the next becomes an entry with a button
    // to remove it.
    await address.fill('nobody,')
    await phone.sees('Please enter a valid email address')
    await phone.look('default-emails')
    await address.fill('ana@mail.example.photography,')
    await phone.press('Remove ana@mail.example.photography')
    // Removing an entry puts its text back into the field, so a slip can be mended without typing
    // it again.
    await expect(address).toHaveValue('ana@mail.example.photography')
    // No comma this time: Save changes must also take what still stands in the field, which the
    // "+1 other" then counts.
    await address.fill('anna+work@mail.example.photography')
    await phone.press('Save changes')
    await phone.sees('+1 other')

    // A delay without a status: the save succeeds, but half a second late, when the reader is
    // already on the Dashboard.
    await service.fault({ path: '/api/confirmation-fill-setting*', delay_ms: 500 })
    await phone.press('Save')
    await phone.openTab('Dashboard')
    await phone.sees('Booking confirmation settings saved')
    await page.getByRole('tab', { name: 'Dashboard', selected: true }).waitFor()
  },
)

journey('a supplier that runs a department chooses notifications and addresses', async ({ phone }) => {
  const { page, service } = phone
  // Done before signing in, so that the app starts with both roles.
  await service.changeUser(105, { roles: [4, 5] })
  await phone.signIn('supplier@brovanta.test')
  await openSettings(phone, 'Notifications')
  await page.getByRole('checkbox', { name: 'Leave' }).first().click()
  await phone.press('Add more contact')
  await page.getByRole('dialog').getByRole('textbox').fill('night@brovanta.test')
  await page.getByRole('dialog').getByRole('button', { name: 'Save' }).click()
  await phone.look('notification-settings')
  await phone.press('Delete supplier@brovanta.test')
  await phone.press('Save')
  await phone.sees('Settings saved')
  await phone.open()
  await openSettings(phone, 'Notifications')
  // Waiting for the new address first makes sure that the list is there. The count of zero that
  // follows would pass on an empty page too.
  await phone.sees('night@brovanta.test')
  await expect(page.getByText('supplier@brovanta.test')).toHaveCount(0)
  const push = page.getByRole('checkbox', { name: 'Leave' })
  // Two boxes bear this name. The first was switched off and the last must not have followed it.
  await expect(push.first()).not.toBeChecked()
  await expect(push.last()).toBeChecked()
  // The boxes and the addresses went together in one request.
  expect(await service.log('POST /api/user-notification-preferences')).toHaveLength(1)
})
