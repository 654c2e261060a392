/*
 * Checks that screens keep up with what others change on the server, and that saving from an old
 * screen costs nobody their work. `service.ask` plays the colleague: it sends requests straight to
 * the server as a given account, while the page under test knows nothing of them. The journeys
 * then either let the app notice, with `wait` and a change of tab or with `wake`, or leave it in
 * ignorance so that the save itself must find out. Results are read from the page and, where it
 * matters what was stored, from the server again.
 */
import { expect } from '@playwright/test'
import { FRIDAY, pick, signIn } from '../booking-form'
import { journey } from '../journey'
import type { Phone } from '../phone'

journey.use(FRIDAY)

const CUSTOMER = 'customer@brovanta.test'
const TALENT = 'talent@brovanta.test'

/** Makes what was read old. The clock jumps without ringing: what is still being read doesn't count as lost. */
async function wait({ page }: Phone) {
  // The time is read from the page, so calls add up: two of them put it 122 seconds ahead.
  const time = await page.evaluate(() => Date.now())
  await page.clock.setSystemTime(time + 61_000)
}

/** The app was in the background for a while, and comes back to the front. */
async function wake(phone: Phone) {
  // Ageing comes before the event, or the app could find what it has read still fresh and leave
  // it.
  await wait(phone)
  await phone.page.evaluate(() => document.dispatchEvent(new Event('visibilitychange', { bubbles: true })))
}

async function openSettings(phone: Phone, name: string) {
  await phone.openTab('More')
  await phone.press('Settings')
  await phone.press(name)
}

journey('a shift that a talent takes shows on the board, in the list and in its details', async ({ phone }) => {
  const { page, service } = phone
  const shift = (talent: string) => page.getByRole('button', { name: `Nurse, 08:00 - 16:00, ${talent}, Fri 21` })
  // The status stands beside what `phone.row` finds, not within it, so the search goes by way of
  // the parent.
  const row = (status: string) => phone.row(6).locator('..').getByText(status, { exact: true })
  const answer = (talent: string, reply: 'accept' | 'withdraw') =>
    service.ask(reply === 'accept' ? talent : CUSTOMER, 'POST', `/api/bookings/6/${reply}`, {
      booking_id: 6,
      talent_id: 102,
    })

  await signIn(phone)
  await phone.openTab('Scheduling')
  await phone.press('Next')
  await shift('Unassigned').waitFor()
  await phone.openTab('Bookings')
  await row('Pending').waitFor()

  // A change of tab.
  await answer(TALENT, 'accept')
  await wait(phone)
  await phone.openTab('Scheduling')
  await shift('Anna Berg').waitFor()
  await expect(shift('Unassigned')).toHaveCount(0)
  await phone.openTab('Bookings')
  await row('Assigned').waitFor()

  // The list with open details, and the app in the background.
  await phone.row(6).click()
  const details = page.getByRole('dialog', { name: 'Booking details' })
  await details.getByText('Assigned', { exact: true }).waitFor()
  await answer(TALENT, 'withdraw')
  // The details and the list beneath them both show the status. After the return both must have
  // gone back to Pending, the list without being opened anew.
  await wake(phone)
  await details.getByText('Pending', { exact: true }).waitFor()
  await page.keyboard.press('Escape')
  await details.waitFor({ state: 'detached' })
  await row('Pending').waitFor()
})

journey('a form follows what colleagues save, and saving it undoes nothing of that', async ({ phone }) => {
  const { page, service } = phone
  const path = '/api/departments/1/shift-setting'
  const rule = (name: string) => page.getByRole('switch', { name: `Shift ${name}, Activate settings` })
  async function colleagueSaves(changes: object) {
    // The colleague reads the record right before saving it, so that only the given fields differ
    // from what the server holds.
    const { shift_setting } = await service.ask<{ shift_setting: object }>(CUSTOMER, 'GET', path)
    await service.ask(CUSTOMER, 'POST', path, { ...shift_setting, ...changes })
  }
  await signIn(phone)
  await openSettings(phone, 'Shifts')
  await expect(rule('transferring')).toBeChecked()
  await colleagueSaves({ activate_transfer: false })
  await wake(phone)
  await expect(rule('transferring')).not.toBeChecked()

  // The page stays in sight: nothing reads the record before it is saved.
  await rule('swapping').click()
  // From here the form is out of date: it shows transfers off while the server has them on. Saving
  // must carry over the swaps that were switched off here without undoing the colleague's change,
  // so the server ends with swaps off and transfers on.
  await colleagueSaves({ activate_transfer: true })
  await phone.press('Save')
  await phone.sees('Shift settings saved successfully')
  await expect(rule('swapping')).not.toBeChecked()
  await expect(rule('transferring')).toBeChecked()
  const { shift_setting } = await service.ask<{ shift_setting: object }>(CUSTOMER, 'GET', path)
  expect(shift_setting).toMatchObject({ activate_swap: false, activate_transfer: true })
})

journey('two who edit the same record each keep what the other changes', async ({ phone }) => {
  const { page, service } = phone
  const form = page.getByRole('dialog')
  const ask = <Answer>(method: string, path: string, body?: object) =>
    service.ask<Answer>(CUSTOMER, method, `/api/${path}`, body)
  /** Opens a record, which a colleague changes then, and saves another text. */
  async function edit(open: () => Promise<void>, colleagueSaves: () => Promise<unknown>, field: string, save: string) {
    await open()
    const text = form.getByLabel(field, { exact: true })
    // The field must be there before the colleague saves: only then does the form hold the older
    // record. The form closes once its save went through, so its disappearance is the sign to read
    // the server.
    await text.waitFor()
    await colleagueSaves()
    await text.fill('Mine')
    await phone.press(save)
    await text.waitFor({ state: 'detached' })
  }

  await signIn(phone)
  await phone.openTab('Scheduling')
  await phone.openTab('Locations')
  type Places = { location_managers: { id: number; location: string }[] }
  const places = 'location-managers?filter[department_id]=1'
  const [place] = (await ask<Places>('GET', places)).location_managers
  await edit(
    () =>
      page
        .getByText(place?.location ?? '')
        .first()
        .click(),
    () => ask('PUT', `location-managers/${place?.id}`, { additional_info: 'Ring twice' }),
    'Location name',
    'Save changes',
  )
  // Both changes have to be in the one record: the new name from the form and the colleague's
  // remark.
  expect((await ask<Places>('GET', places)).location_managers).toContainEqual(
    expect.objectContaining({ id: place?.id, location: 'Mine', additional_info: 'Ring twice' }),
  )

  await phone.openTab('More')
  await phone.press('Timesheets')
  await page.getByRole('button', { name: /^Anna Berg/ }).click()
  const corrected = { check_in_time: '2027-05-10 10:00:00', check_out_time: '2027-05-10 11:00:00' }
  await edit(
    async () => {
      await page.getByRole('button', { name: /^Work, 10 May, 10:00 - 12:00/ }).click()
      await phone.press('Options')
      await page.getByRole('menuitem', { name: 'Edit Timesheet' }).click()
    },
    () => ask('PUT', 'time-sheets/7', { date: '2027-05-10', ...corrected }),
    'Description',
    'Save changes',
  )
  expect((await ask<{ time_sheets: object[] }>('GET', 'time-sheets?all=true')).time_sheets).toContainEqual(
    expect.objectContaining({ id: 7, description: 'Mine', ...corrected }),
  )

  // Both change the time: the second one decides whose counts.
  const colleagueEndsAt = (end: string) =>
    ask('PUT', 'time-sheets/7', { date: '2027-05-10', ...corrected, check_out_time: `2027-05-10 ${end}` })
  // Ends with the press and doesn't wait for an outcome, as that differs: a question after a
  // conflict, or a plain save.
  const endAt = async (end: string) => {
    await page.getByRole('button', { name: /^(Work end|Check Out), / }).click()
    await page.getByRole('textbox', { name: 'Time' }).fill(end)
    await phone.press('Confirm')
    await phone.press('Save changes')
  }
  await phone.press('Options')
  await page.getByRole('menuitem', { name: 'Edit Timesheet' }).click()
  // The form was opened with 11:00, the colleague stores 11:30 and 11:45 is entered here. Both
  // differ from 11:00, so the app asks. Keeping theirs puts 11:30 into the form, which stays open
  // for the second round, where 11:45 wins over 11:40.
  await colleagueEndsAt('11:30')
  await endAt('11:45')
  await phone.sees(/10 May, 10:00 - 11:30/)
  await phone.look('contested-time')
  await phone.press('Keep theirs')
  await page.getByRole('button', { name: /^(Work end|Check Out), 11:30$/ }).waitFor()
  await colleagueEndsAt('11:40')
  await endAt('11:45')
  await phone.press('Save mine')
  await form.getByText('10:00 - 11:45', { exact: true }).waitFor()

  // Their own next edit waits for the answer to the last one.
  const answer = await phone.hold('**/api/time-sheets/7')
  await phone.press('Options')
  await page.getByRole('menuitem', { name: 'Edit Timesheet' }).click()
  // The wait starts before the press, and Escape comes only once the request is on its way. Until
  // its answer is released, the entry offers no options, so no edit can start from the older
  // record.
  const sending = page.waitForRequest((request) => request.method() === 'PUT')
  await endAt('11:50')
  await sending
  await page.keyboard.press('Escape')
  await expect(page.getByRole('button', { name: 'Options', exact: true })).toBeHidden()
  answer()
  await page.getByRole('button', { name: 'Options', exact: true }).waitFor()
  await form.getByText('10:00 - 11:50', { exact: true }).waitFor()

  // What a colleague has changed goes once it was seen.
  await phone.press('Options')
  await page.getByRole('menuitem', { name: 'Edit Timesheet' }).click()
  // The first Delete is aimed at an entry ending at 11:50 and is refused. The form then shows
  // 11:55, and the second Delete removes what was seen.
  await colleagueEndsAt('11:55')
  await phone.press('Delete')
  await phone.sees(/^This has changed meanwhile/)
  await page.getByRole('button', { name: /^(Work end|Check Out), 11:55$/ }).waitFor()
  await phone.press('Delete')
  await phone.sees('Timesheet has been removed')
  await phone.press('Back')

  await phone.openTab('More')
  await phone.press('Talents')
  await page.getByRole('button', { name: /^Anna Berg/ }).click()
  await edit(
    () => phone.press('Edit, Anna Berg'),
    () => ask('PUT', 'users/102', { username: 'theirs' }),
    'Name',
    'Save',
  )
  expect((await ask<{ user: object }>('GET', 'users/102')).user).toMatchObject({ name: 'Mine', username: 'theirs' })

  await phone.openTab('Notes')
  type Notes = { user_comments: { id: number; comment: string }[] }
  const notes = 'user-comments?filter[talent_id]=102'
  const [note] = (await ask<Notes>('GET', notes)).user_comments
  await edit(
    () => page.getByText(note?.comment ?? '').click(),
    () => ask('PUT', `user-comments/${note?.id}`, { is_viewable: false }),
    'Any other comment',
    'Save',
  )
  expect((await ask<Notes>('GET', notes)).user_comments[0]).toMatchObject({ comment: 'Mine', is_viewable: false })
})

journey('a new kind of leave that is being written costs no colleague theirs', async ({ phone }) => {
  const { page, service } = phone
  const path = '/api/departments/1/holiday-type'
  const titles = page.getByRole('textbox', { name: 'Title' })
  await signIn(phone)
  await openSettings(phone, 'Working Rules')
  await phone.press('Services')
  await page.getByRole('radio', { name: 'Nurse' }).click()
  await phone.press('Close')
  await expect(titles).toHaveCount(3)
  await phone.press('+ Add holiday type')
  await titles.last().fill('Parental')
  await page.getByRole('textbox', { name: 'Default Quota' }).last().fill('10')

  const { holiday_types } = await service.ask<{ holiday_types: object[] }>(CUSTOMER, 'GET', path)
  const theirs = { ...holiday_types[0], id: null, name: 'Moving house' }
  await service.ask(CUSTOMER, 'POST', path, { holiday_types: [...holiday_types, theirs] })
  // Its author goes on writing while it is being saved.
  const release = await phone.hold('**/api/departments/1/holiday-type')
  await phone.press('Save')
  await titles.last().fill('Parental leave')
  release()
  await phone.sees('Holidays saved successfully')
  // Three kinds were there, the colleague adds one and the form another, which makes five. The
  // field keeps the text typed during the save, while the server holds the one that was sent,
  // 'Parental'.
  await expect(titles).toHaveCount(5)
  await expect(titles.last()).toHaveValue('Parental leave')
  const saved = await service.ask<{ holiday_types: { name: string }[] }>(CUSTOMER, 'GET', path)
  expect(saved.holiday_types.map(({ name }) => name).slice(-2)).toEqual(['Moving house', 'Parental'])
})

journey('nobody decides on hours that their talent has changed or removed unseen', async ({ phone }) => {
  const { page, service } = phone
  const waiting = page.getByRole('button', { name: /^Work, .*, Pending$/ })
  await signIn(phone)
  await phone.openTab('More')
  await phone.press('Timesheets')
  await page.getByRole('button', { name: /^Anna Berg/ }).click()
  await phone.press('Select timeslots')
  for (const index of [0, 1, 2]) await waiting.nth(index).click()
  await service.clearLog()
  await phone.press('Next')
  // The week that was left is read beside the new one.
  const read = async () => (await service.log('GET /api/time-sheets')).filter(({ status }) => status).length
  await expect.poll(read).toBe(2)
  const { time_sheets } = await service.ask<{ time_sheets: { id: number; check_in_time: string }[] }>(
    TALENT,
    'GET',
    '/api/time-sheets?filter[range]=date,2027-05-10,2027-05-10&all=true',
  )
  // Looks in the list fetched before the changes, so a path stays valid however the end of an
  // entry moves.
  const pathOf = (start: string) =>
    `/api/time-sheets/${time_sheets.find(({ check_in_time }) => check_in_time.includes(start))?.id}`
  const lengthen = (start: string, end: string) =>
    service.ask(TALENT, 'PUT', pathOf(start), { date: '2027-05-10', check_out_time: `2027-05-10 ${end}` })
  await service.ask(TALENT, 'DELETE', pathOf('10:00'))
  await lengthen('14:00', '20:00')

  // Nobody knows of it yet: the refusal brings it to light.
  await phone.press('Reject 3')
  await phone.sees(/^This has changed meanwhile/)
  await phone.press('Reject 1')
  await phone.sees('Timesheet has been rejected')
  await phone.press('Previous')
  await page.getByRole('button', { name: /14:00 - 20:00, Pending$/ }).waitFor()
  await expect(waiting).toHaveCount(1)

  await lengthen('14:00', '22:00')
  await phone.press('Approve remaining')
  await page.getByRole('button', { name: /14:00 - 22:00, Pending$/ }).click()
  await phone.press('Options')
  // Changed while its menu is open: Remove is refused as well, and the details show the new end.
  await lengthen('14:00', '21:00')
  await page.getByRole('menuitem', { name: 'Remove Timesheet' }).click()
  await page.getByRole('dialog', { name: 'Timesheet' }).getByText('14:00 - 21:00', { exact: true }).waitFor()
  await page.keyboard.press('Escape')
  // Nor does anybody while they can't be looked up.
  await service.fault({ method: 'GET', path: '/api/time-sheets', status: 500, body: { message: 'Not now.' } })
  await phone.press('Approve remaining')
  await phone.sees('Not now.')
  // The log was cleared near the start, so this also shows that the first 'Approve remaining', met
  // by a changed entry, sent no approval.
  expect(await service.log('POST /api/time-sheets/approve')).toEqual([])
  await phone.press('Approve remaining')
  await phone.sees('Timesheet has been approved')
})

journey('a shift that a manager has just entered is not entered again, nor for another one', async ({ phone }) => {
  const { page, service } = phone
  const at = (time: string) => `2027-05-14 ${time}`
  const book = (from: string, to: string) => {
    const span = { start_date: `${at(from)}:00`, end_date: `${at(to)}:00` }
    const shift = { service_id: 1, department_id: 1, ...span, bookings: [span], pools_config: { order: [] } }
    const given = { ...shift, force_assign: true, assigned_talent_id: 110 }
    return service.ask<{ booking: { id: number } }>(CUSTOMER, 'POST', '/api/bookings', given)
  }
  // Two shifts on one day: the entry is for the first, and the form mustn't slide to the second
  // when the first turns out to be taken.
  const { booking } = await book('11:00', '13:00')
  await book('14:00', '18:00')
  await signIn(phone, 'byhand@brovanta.test')
  await phone.openTab('Time Tracker')
  await phone.press('Manual Entry')
  await pick(phone, 'Work start', { Time: '11:00' })
  await pick(phone, 'Work end', { Time: '12:50' })
  const chosen = page.getByRole('button', { name: /^Booking, .* 11:00 .*Nurse$/ })
  await chosen.waitFor()
  // Nothing of a first try has arrived.
  await service.fault({ method: 'POST', path: '/api/time-sheets', status: 500, body: { message: 'Broken.' } })
  await phone.press('Add Time Entry')
  await phone.sees(/^Broken\./)
  await pick(phone, 'Work end', { Time: '13:00' })
  // The colleague enters the same booking until 13:30, the form until 13:00: the booking makes it
  // the same shift, not equal times.
  const theirs = { check_in_time: at('11:00'), check_out_time: at('13:30') }
  const entry = { ...theirs, date: '2027-05-14', talent_id: 110, department_id: 1, booking_id: booking.id }
  await service.ask(CUSTOMER, 'POST', '/api/time-sheets', entry)
  // Cleared after the colleague's own entry, so that the empty list of POSTs at the end speaks of
  // the form alone.
  await service.clearLog()
  const path = '/api/time-sheets'
  // If the entries can't be looked up, nothing is saved. The next lookup is slow, and the press
  // after it must get the same refusal.
  await service.fault({ method: 'GET', path, status: 500, body: { message: 'Not now.' } })
  await phone.press('Add Time Entry')
  await phone.sees('Not now.')
  await service.fault({ method: 'GET', path, delay_ms: 3000 })
  for (let press = 1; press <= 2; press += 1) {
    await phone.press('Add Time Entry')
    await phone.sees('Somebody else has just entered this shift.')
    await phone.press('OK')
    await chosen.waitFor()
  }
  // Nor without its booking.
  await chosen.click()
  // Clicking the chosen booking again takes the choice back. The entry then has no booking to
  // compare, but its 11:00 - 13:00 lies within the recorded 11:00 - 13:30, so the app asks before
  // saving.
  await page.getByRole('radio', { checked: true }).click()
  await phone.press('Add Time Entry')
  await phone.sees('This time is recorded already. Save it once more?')
  await phone.press('No')
  expect((await service.log()).filter(({ method }) => method === 'POST')).toEqual([])
})

journey('a choice that could not be loaded says so, and can be asked for again', async ({ phone }) => {
  const { page, service } = phone
  await signIn(phone, TALENT)
  await phone.openTab('More')
  await phone.press('Leaves')
  // Planted before the form opens, in case the kinds of leave are read with it; Reload comes after
  // the fault has been used up.
  await service.fault({ path: '/api/departments/*/holiday-type', status: 500, body: { message: 'Not now.' } })
  await phone.press('Add')
  await phone.press('Leave type')
  await phone.sees('Not now.')
  await phone.press('Reload')
  await page.getByRole('radio', { name: 'Vacation' }).waitFor()
})
