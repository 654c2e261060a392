/*
 * Walks through the screen for shift settings as a customer and checks both what it shows and what
 * reaches the service. A journey gets a `phone`: its `page` finds the switches, its `service`
 * plants faults and keeps a log of requests. A fault has to be planted before the press that
 * should meet it, and the log is read after the screen has reported back. The policy of department
 * 1 and that of talent 103 are saved under different paths, so the log tells whose policy a press
 * of Save has written.
 */
import { expect } from '@playwright/test'
import { journey } from '../journey'
import type { Phone } from '../phone'

const POLICY = '/api/departments/1/shift-setting'

const openPolicy = async (phone: Phone, email = 'customer@brovanta.test') => {
  await phone.signIn(email)
  await phone.openTab('More')
  await phone.press('Settings')
  await phone.press('Shifts')
}

/** Opens the choice of whose policy is shown, and adds one talent to it. */
async function chooseBen(phone: Phone) {
  await phone.press('All talents')
  await phone.press('Add settings for talent(s)')
  const dialog = phone.page.getByRole('dialog')
  // The dialog stays open after the click, so callers have to press Close before they use the form
  // behind it.
  await dialog.getByRole('button', { name: /^Ben Dahl/ }).click()
}

journey('a customer stops transfers and has all swaps approved', async ({ phone }) => {
  const { page, service } = phone
  await openPolicy(phone)
  const transfers = page.getByRole('switch', { name: 'Shift transferring, Activate settings' })
  // Clicking only flips the switch, so the journey first makes sure that it stands on; the saved
  // `false` below depends on that start.
  await expect(transfers).toBeChecked()
  await phone.look('shift-policy')
  await transfers.click()
  await page.getByRole('radio', { name: /^Automatically approve all swap/ }).click()
  await page.getByRole('checkbox', { name: 'Notify of all changes' }).click()
  await phone.look('shift-policy-swaps')
  await phone.press('Talent can cancel assigned shift before, hours')
  await page.getByRole('menuitem', { name: 'minutes' }).click()

  await service.fault({ method: 'POST', path: POLICY, status: 500, body: { status: 'error', message: 'Not now.' } })
  await phone.press('Save')
  await phone.sees('Not now.')
  // A refused save keeps the edits in the form, so the second press sends them again without
  // another click.
  await expect(transfers).not.toBeChecked()
  await phone.press('Save')
  await phone.sees('Shift settings saved successfully')
  const saved = (await service.log(`POST ${POLICY}`)).map(({ body }) => body)
  expect(saved.at(-1)).toMatchObject({
    activate_transfer: false,
    approve_all_swap_requests: true,
    supervisor_swap_approval_required: false,
    notify_swap_only: true,
    cancel_shift_unit: 'minutes',
  })

  await phone.signIn('talent@brovanta.test')
  await phone.openTab('Schedule')
  await phone.press('Next')
  await page
    .getByRole('button', { name: /^Nurse, .*08:00 - 16:00/ })
    .first()
    .click()
  // Waiting for this item proves that the menu is open; without it, the next check would pass
  // merely because nothing is shown yet.
  await page.getByRole('menuitem', { name: 'Swap Booking' }).waitFor()
  await expect(page.getByRole('menuitem', { name: 'Transfer Booking' })).toBeHidden()
})

journey('a policy that could not be loaded is not saved over', async ({ phone }) => {
  const { page, service } = phone
  await phone.signIn('customer@brovanta.test')
  // One failure wouldn't do: the first load and the press of Reload both have to fail, so the
  // fault is set for up to nine requests and lifted by hand. It is planted after signing in but
  // before the screen opens, which is why `openPolicy` isn't used.
  await service.fault({ method: 'GET', path: POLICY, status: 500, times: 9 })
  await phone.openTab('More')
  await phone.press('Settings')
  await phone.press('Shifts')
  await phone.press('Reload')
  await expect(page.getByRole('button', { name: 'Save' })).toBeDisabled()
  await service.clearFaults()
  await phone.press('Reload')
  await expect(page.getByRole('button', { name: 'Save' })).toBeEnabled()
})

journey('one talent gets a policy and loses it again', async ({ phone }) => {
  const { page, service } = phone
  await openPolicy(phone)
  await chooseBen(phone)
  await expect(page.getByRole('radio', { name: 'Ben Dahl' })).toBeChecked()
  await phone.look('shift-policy-owners')
  await phone.press('Close')
  await expect(page.getByRole('switch', { name: 'Use parent settings' })).toBeDisabled()

  // Names match by substring unless `exact` is set, and 'Shift transferring, Activate settings'
  // contains this one too.
  const active = page.getByRole('switch', { name: 'Activate settings', exact: true })
  await expect(active).not.toBeChecked()
  await expect(page.getByRole('button', { name: 'Save' })).toBeDisabled()
  await active.click()
  await phone.press('Save')
  await phone.sees('Shift settings saved successfully')
  expect(await service.log('POST /api/users/103/1/shift-setting')).toHaveLength(1)

  await active.click()
  await phone.press('No')
  await expect(active).toBeChecked()
  await active.click()
  await phone.press('Yes')
  await expect(active).not.toBeChecked()
  await phone.press('Settings for')
  await expect(page.getByRole('radio', { name: 'All talents' })).not.toBeChecked()
  await expect(page.getByRole('radio', { name: 'Ben Dahl' })).toBeHidden()
})

journey('a department follows its company, once all of that is saved', async ({ phone }) => {
  const { page, service } = phone
  await openPolicy(phone)
  const follows = page.getByRole('switch', { name: 'Use parent settings' })
  await follows.click()
  await expect(page.getByRole('switch', { name: 'Activate settings', exact: true })).toBeDisabled()
  const path = '/api/departments/1'
  await service.fault({ method: 'PUT', path, status: 500, body: { status: 'error', message: 'Not now.' } })
  // Save sends the policy with POST and the inheritance with PUT. The first press gets the POST
  // through but not the PUT, the second repeats both, and the third has no inheritance left to
  // send: three POSTs, two PUTs.
  await phone.press('Save')
  await phone.sees('Not now.')
  await expect(page.getByText('Shift settings saved successfully')).toBeHidden()
  await expect(follows).toBeChecked()
  await phone.press('Save')
  await phone.sees('Shift settings saved successfully')
  await phone.press('Save')
  await expect.poll(async () => (await service.log(`POST ${POLICY}`)).length).toBe(3)
  const inheritance = { shift_setting: 'inherit' }
  expect((await service.log(`PUT ${path}`)).map(({ body }) => body)).toEqual([inheritance, inheritance])
})

journey("a late answer about one talent's policy leaves everybody's alone", async ({ phone }) => {
  const { page, service } = phone
  const active = page.getByRole('switch', { name: 'Activate settings', exact: true })
  await openPolicy(phone)
  await chooseBen(phone)
  await phone.press('Close')
  await active.click()
  // The four seconds let the journey go back to all talents before the answer about Ben arrives.
  await service.fault({ method: 'POST', path: '/api/users/103/1/shift-setting', delay_ms: 4000 })
  await phone.press('Save')
  await phone.press('Ben Dahl')
  await page.getByRole('radio', { name: 'All talents' }).click()
  await expect(active).toBeChecked()
  await phone.sees('Shift settings saved successfully')
  await active.click()
  await phone.press('Yes')
  await expect(active).not.toBeChecked()
  // Had the late answer replaced the department's policy in the form, this DELETE would name Ben's
  // record in place of 1.
  const deleted = (await service.log()).filter(({ method }) => method === 'DELETE').map(({ path }) => path)
  expect(deleted).toEqual(['/api/shift-setting/1'])

  // Without a policy of its own the department can still follow its company.
  await page.getByRole('switch', { name: 'Use parent settings' }).click()
  await phone.press('Save')
  await expect.poll(() => service.log('PUT /api/departments/1')).toHaveLength(1)
  expect(await service.log(`POST ${POLICY}`)).toEqual([])
})
