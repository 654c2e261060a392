/*
 * Checks that saving the profile form changes what was edited and leaves the rest as it was. The
 * journeys work through the screens, while stored data is read straight from the service before
 * and after, or the sent body is taken from its log. Faults make lists late, fail or go
 * unanswered, to see that the form keeps its content and can be tried again. The last journey is
 * different: it walks through example pages where nothing is saved.
 */
import { expect } from '@playwright/test'
import { journey } from '../journey'
import type { Phone } from '../phone'

/**
 * Names just the fields used here. The answer may have more, and a comparison of whole profiles
 * covers those too. The address is a tuple of one, so the first can be taken without a check for
 * undefined.
 */
type Profile = {
  name: string
  roles: number[]
  user_addresses: [{ address_2: string; town: string; postcode: string }]
  department_talent_services: { service_id: number }[]
  department_talent_answers: object[]
}

/**
 * Asks the service directly, so it gives what is stored and not what the phone shows.
 */
const read = async ({ service }: Phone, email: string) =>
  (await service.ask<{ user: Profile }>(email, 'GET', '/api/profile')).user

const TALENT = 'talent@brovanta.test'

/**
 * A service can be listed more than once, so repeats are dropped: 1, 1, 2 becomes 1, 2. The order
 * of first appearance stays, and the comparison after saving relies on it.
 */
const servicesOf = ({ department_talent_services }: Profile) => [
  ...new Set(department_talent_services.map(({ service_id }) => service_id)),
]

async function openForm(phone: Phone) {
  await phone.openTab('More')
  await phone.press('Edit profile')
  await phone.page.getByLabel('Name', { exact: true }).waitFor()
}

journey('a talent reads their own profile, and a new name costs them no service', async ({ phone }) => {
  const { page, service } = phone
  const before = await read(phone, TALENT)
  await phone.signIn(TALENT)
  await phone.openTab('More')
  await phone.press('Profile')
  await phone.sees(/^Nurse/)
  await phone.openTab('Documents')
  await phone.look('own-profile')
  // The services come 20 seconds late, so the form is filled in and saved without them. That must
  // not be sent as having none.
  await service.fault({ path: '/api/services', times: 0, delay_ms: 20_000 })
  await phone.press('Edit profile')
  // Blanks alone count as no name. The name entered next has blanks around it, and the stored one
  // is expected without them.
  await page.getByLabel('Name', { exact: true }).fill('  ')
  await phone.press('Save changes')
  await phone.sees('The name field is required.')
  await phone.look('edit-profile')
  await page.getByLabel('Name', { exact: true }).fill(' Anna Ros ')
  await phone.press('Save changes')
  await phone.sees('Profile updated successfully')
  // The name may also be on a page that is in the document but hidden, hence the filter.
  await page.getByText('Anna Ros').filter({ visible: true }).first().waitFor()
  await phone.sees(/^Nurse/)
  const [{ address_2, town, postcode }] = before.user_addresses
  // Three fields of the address are compared and its others may differ after saving. Everything
  // else in the profile except the name must equal what was read before.
  const user_addresses = [expect.objectContaining({ address_2, town, postcode })]
  expect(await read(phone, TALENT)).toEqual({ ...before, name: 'Anna Ros', user_addresses })
})

journey('a talent offers another service, with an answer to what is asked about it', async ({ phone }) => {
  const { page, service } = phone
  const before = await read(phone, TALENT)
  await phone.signIn(TALENT)
  await openForm(phone)
  const sheet = page.getByRole('dialog', { name: 'Services' })
  await page.getByRole('button', { name: /^Services/ }).click()
  await sheet.getByRole('checkbox', { name: 'Cleaner' }).waitFor()
  // Set after the services are listed and before the tick, because ticking is what asks for the
  // questions.
  await service.fault({ path: '/api/service-questions', status: 500, body: { message: 'Not now.' } })
  await sheet.getByRole('checkbox', { name: 'Cleaner' }).click()
  await sheet.getByText('Not now.').waitFor()
  // The sheet doesn't close while the questions are missing. It offers Reload instead, which works
  // because the fault was used up.
  await phone.press('Close')
  await phone.sees('This could not be loaded.')
  await sheet.getByRole('button', { name: 'Reload' }).click()
  const question = sheet.getByRole('button', { name: /^Do you have a driving licence/ })
  await question.waitFor()
  // With the question loaded but unanswered, closing is refused again, now for another reason.
  await phone.press('Close')
  await phone.sees('Please answer all required questions')
  await phone.look('services')
  await question.click()
  await page.getByRole('dialog', { name: 'Select Answer' }).getByRole('checkbox', { name: 'Yes' }).click()
  await phone.look('service-answer')
  await phone.press('Close')
  // The answer dialog must be gone before the next press, since both dialogs are closed by a
  // button of the same name.
  await page.getByRole('dialog', { name: 'Select Answer' }).waitFor({ state: 'detached' })
  await phone.press('Close')
  await sheet.waitFor({ state: 'detached' })

  // Announced before the save, because the unanswered PUT counts as an error the journey expects.
  phone.expectError(/PUT profile 0/)
  // With times at 0 the fault isn't used up by one call. It lasts until clearFaults, and the
  // second save can succeed only after that.
  await service.fault({ method: 'PUT', path: '/api/profile', times: 0, no_answer: true })
  await phone.press('Save changes')
  await phone.sees(/^No answer came/)
  await service.clearFaults()
  await phone.press('Save changes')
  await phone.sees('Profile updated successfully')
  const after = await read(phone, TALENT)
  // The new service, 3, comes after the ones the talent had. Old answers must all still be there,
  // with room for the new one.
  expect(servicesOf(after)).toEqual([...servicesOf(before), 3])
  expect(after.department_talent_answers).toEqual(expect.arrayContaining(before.department_talent_answers))
})

journey('a customer has another picture, gender and address', async ({ phone }) => {
  const { page, service } = phone
  const email = 'customer@brovanta.test'
  await phone.signIn(email)
  await phone.openTab('More')
  await phone.press('Profile')
  await phone.look('customer-profile')
  await phone.press('Edit profile')
  // The wait starts before the press and is awaited after it. Started later it could miss the
  // event; awaited here it would block the press that causes it.
  const choosing = page.waitForEvent('filechooser')
  await phone.press('Upload')
  await (await choosing).setFiles('src/assets/images/no-photo.png')
  await page.getByRole('button', { name: /^Gender/ }).click()
  await page.getByRole('radio', { name: 'Other' }).click()
  await phone.look('gender')
  await phone.press('Close')
  await page.getByLabel('Address', { exact: true }).fill('Åkerv')
  // Typing part of a street fills in nothing else. The town, and the postcode checked at the end,
  // come from the chosen suggestion.
  await expect(page.getByLabel('Town')).toHaveValue('')
  await page.getByText('Åkervägen 21, Södra Ålvik, Sweden').click()
  await expect(page.getByLabel('Town')).toHaveValue('Södra Ålvik')
  await phone.look('edit-customer')
  await phone.press('Save changes')
  await phone.sees('Profile updated successfully')
  const [sent] = await service.log('PUT /api/profile')
  expect(sent?.body).toMatchObject({ gender: 'other', avatar_file: { name: 'no-photo.png' } })
  // A customer's save must not mention services at all.
  expect(sent?.body).not.toHaveProperty('services')
  expect((await read(phone, email)).user_addresses[0]).toMatchObject({ town: 'Södra Ålvik', postcode: '310 44' })
})

journey('who switched to talent still is one after a change of the profile', async ({ phone }) => {
  const { page, service } = phone
  await phone.signIn('everyone@brovanta.test')
  await phone.openTab('More')
  await phone.press('Switch to talent')
  // The first load of the form fails and Reload gets it, so the role has to survive both the
  // failed load and the save.
  await service.fault({ path: '/api/profile', status: 500, body: { message: 'Not now.' } })
  await phone.press('Edit profile')
  await phone.sees('Not now.')
  await phone.press('Reload')
  await page.getByLabel('Name', { exact: true }).fill('Eva Ros')
  await phone.press('Save changes')
  await page.getByText('Eva Ros').filter({ visible: true }).first().waitFor()
  // Waiting for this button first gives the count of zero below its meaning; a page not yet drawn
  // has neither button.
  await page.getByRole('button', { name: 'Switch to customer' }).waitFor()
  await expect(page.getByRole('button', { name: 'Switch to talent' })).toHaveCount(0)
})

journey('groups and statistics show examples', async ({ phone }) => {
  const { page } = phone
  await phone.signIn('customer@brovanta.test')
  await phone.openTab('More')
  await phone.press('Talents')
  await phone.press('Options')
  await page.getByRole('menuitem', { name: 'Manage groups' }).click()
  await phone.look('groups')
  await page.getByRole('button', { name: /^Math Teacher\s*3 members . 1 supervisor$/ }).click()
  await phone.look('group')
  await page.getByRole('button', { name: '0 supervisors' }).click()
  await phone.look('supervisors')
  await phone.press('Close')
  await page.getByRole('button', { name: '4 supervisors' }).waitFor()
  await phone.press('Close')
  await phone.press('Add')
  await phone.look('new-group')
  await phone.press('Next')
  await phone.look('new-group-title')
  // The first round looks at the steps and is left with Escape. The second goes straight to
  // Create, which ends in the notice that nothing is saved.
  await page.keyboard.press('Escape')
  await phone.press('Add')
  await phone.press('Create')
  await page.getByRole('alertdialog', { name: 'Only an example: nothing here is saved.' }).waitFor()
  await phone.press('OK')
  await page.goBack()

  await phone.press('Statistics')
  await phone.look('statistics')
  await phone.press('Filter by')
  await phone.look('statistics-filter')
  await page.getByRole('menuitem', { name: 'Due date' }).click()
  await phone.press('160 Internal talents')
  await phone.look('internal-talents')
  // Back to the statistics, where the next button to press is.
  await page.goBack()
  await phone.press('400 External talents')
  await phone.press('Talents, Norrvik Hospital')
  await phone.look('external-talents')
})
