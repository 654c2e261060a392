/*
 * Plays the talent pool through the phone's screen: finding, adding, editing, inviting and
 * removing talents, and keeping their documents, notes and unavailable times. The helpers at the
 * top take the `phone` a journey receives and work its menus, pickers and dialogs by the names
 * shown on screen. Each journey then checks two sides: what the screen says, and what the service
 * logged, stored or sent. To test a moment in between, a journey holds a request or plants a fault
 * first, acts, looks at the screen, and then releases the answer. Steps build on one another
 * within a journey, so their order matters.
 */
import { expect } from '@playwright/test'
import { pdf, png } from '../../service/documents'
import { FRIDAY } from '../booking-form'
import { journey } from '../journey'
import type { Phone } from '../phone'

journey.use(FRIDAY)

/**
 * Signs in on each call, so a journey can call it again midway to start afresh or to change to
 * another account.
 */
async function openPool(phone: Phone, email = 'customer@brovanta.test') {
  await phone.signIn(email)
  await phone.openTab('More')
  await phone.press('Talents')
}

/** The row of a talent. */
const row = ({ page }: Phone, name: string) => page.getByRole('button', { name: new RegExp(`^${name}`) })

/**
 * `fill` replaces the whole text at once, so a new search needs no clearing of the last one.
 */
const search = ({ page }: Phone, text: string) => page.getByLabel('Search').fill(text)

/**
 * Searches first, so that the row is there to click however long the pool is. The name is matched
 * as a prefix and may fit several rows, hence `first()`.
 */
async function openTalent(phone: Phone, name: string) {
  await search(phone, name)
  await row(phone, name).first().click()
  await phone.sees('Completed jobs')
}

/**
 * Works for a menu that offers actions, where the button keeps its own name, such as "Sort" or
 * "Options, Pool 20".
 */
const option = async ({ page, press }: Phone, menu: string, name: string) => {
  await press(menu)
  await page.getByRole('menuitem', { name }).click()
}

/**
 * The button's name is the field and its present value, as in "Services, Chef", so the pattern
 * fits whatever is chosen now. The comma keeps "Service" from matching "Services, Chef". The item
 * is matched exactly, since one name may be part of another.
 */
const choose = async ({ page }: Phone, field: string, name: string) => {
  await page.getByRole('button', { name: new RegExp(`^${field}, `) }).click()
  await page.getByRole('menuitem', { name, exact: true }).click()
}

/** Chooses a moment, or a day alone, in the field's picker. */
async function pick({ page, press }: Phone, field: string, day: string, time?: string) {
  // Matched as a prefix, because the value follows the field's name. Where several buttons fit,
  // the last in the page is taken.
  await page
    .getByRole('button', { name: new RegExp(`^${field}`) })
    .last()
    .click()
  await page.getByRole('textbox', { name: 'Date', exact: true }).fill(day)
  if (time) await page.getByRole('textbox', { name: 'Time', exact: true }).fill(time)
  await press('Confirm')
}

async function attach({ page, press }: Phone, name: string, mimeType: string, content: Uint8Array) {
  // The wait starts before the press and isn't awaited yet: awaited here it would never end, and
  // started after the press it could miss the event.
  const chooser = page.waitForEvent('filechooser')
  await press('Add attachment')
  await (await chooser).setFiles({ name, mimeType, buffer: Buffer.from(content) })
}

/**
 * Keys are the labels on the form. Looking inside the dialog leaves out the page behind it, and
 * the exact match keeps "Name" from also finding "Username", or "Password" from finding "Confirm
 * password".
 */
const fill = async ({ page }: Phone, fields: Record<string, string>) => {
  for (const [label, text] of Object.entries(fields)) {
    await page.getByRole('dialog').getByLabel(label, { exact: true }).fill(text)
  }
}

journey('a customer finds talents in the pool, and removes one', async ({ phone }) => {
  const { page, service } = phone
  // Reads the log anew on each call, which is why it can be polled below.
  const lists = async () => (await service.log('GET /api/internal-pool')).map(({ query }) => query)
  await openPool(phone)
  await row(phone, 'Anna Berg').waitFor()
  expect(await lists()).toHaveLength(1)
  await phone.look('pool')

  await service.clearLog()
  // Holds the answer so that the time of loading lasts long enough to be looked at: the old rows
  // must stay visible beside the progress bar until `release()`.
  const release = await phone.hold('**/api/internal-pool?*')
  await phone.type(page.getByLabel('Search'), 'pool')
  await page.getByRole('progressbar', { name: 'Loading' }).waitFor()
  await expect(row(phone, 'Anna Berg')).toBeVisible()
  release()
  await row(phone, 'Anna Berg').waitFor({ state: 'detached' })
  await row(phone, 'Pool 01').first().waitFor()
  // Matching an array also compares its length, so the four letters typed must lead to one
  // request, for "pool", and none for "p", "po" or "poo".
  expect(await lists()).toMatchObject([{ q: 'pool', sort: '-created_at', page: '1' }])
  await service.clearLog()
  await option(phone, 'Sort', 'Rating')
  // Polled, since the request may leave after the click has returned. A new order keeps the search
  // and starts at page 1 again.
  await expect.poll(lists).toMatchObject([{ q: 'pool', sort: '-all_feedback', page: '1' }])

  await search(phone, 'Pool 20')
  await row(phone, 'Pool 01').first().waitFor({ state: 'detached' })
  const sent = () => service.log('POST /api/internal-pool/remove-talent')
  const path = '/api/internal-pool/remove-talent'
  // Planted before the first question is answered with No. That sends nothing, so the fault is
  // still waiting when Yes is pressed, and the second Yes gets through.
  await service.fault({ path, status: 500, body: { status: 'error', message: 'Not removed.' } })
  await option(phone, 'Options, Pool 20', 'Delete')
  await phone.press('No')
  // Who leaves the pool keeps their shifts, and nobody can review their hours any more.
  await search(phone, 'Anna Berg')
  // With the bookings held back, the question must appear without waiting for them; the warning
  // about shifts and hours joins it after the release.
  const readBookings = await phone.hold('**/api/user-bookings?*')
  await option(phone, 'Options, Anna Berg', 'Delete')
  const question = page.getByRole('alertdialog', { name: 'Remove talent' })
  await expect(question).toContainText('Anna BergAre you sure you want to remove this talent?')
  readBookings()
  // The `s` flag lets `.*` run over line breaks between the two parts of the warning.
  await phone.sees(/still has \d shifts ahead in this department.*timesheets wait for approval/s)
  await phone.look('remove-talent')
  await phone.press('No')
  await search(phone, 'Pool 20')
  // Two questions have been answered with No by now, and neither may have sent a removal.
  expect(await sent()).toEqual([])
  await option(phone, 'Options, Pool 20', 'Delete')
  await phone.press('Yes')
  await phone.sees('Not removed.')
  await option(phone, 'Options, Pool 20', 'Delete')
  // The list can't be read again until `readAgain()`, so the row has to vanish on the strength of
  // the removal's own answer. Afterwards the fresh list must agree.
  const readAgain = await phone.hold('**/api/internal-pool?*')
  await phone.press('Yes')
  await phone.sees('The talent has been removed.')
  await expect(row(phone, 'Pool 20')).toHaveCount(0)
  readAgain()
  await phone.sees('No results found')
  // The refused attempt and the accepted one each sent the same talent.
  expect((await sent()).map(({ body }) => body)).toEqual([{ talent_id: 140 }, { talent_id: 140 }])
})

/**
 * The keys are form labels, ready for `fill`. The e-mail address is left out because each use
 * brings its own.
 */
const NINA = {
  Name: 'Nina Ros',
  Username: 'nina',
  Password: 'secret12',
  'Confirm password': 'secret12',
}

journey('a new talent whose address is taken is refused, and added with another one', async ({ phone }) => {
  const { page, service } = phone
  await openPool(phone)
  await phone.press('Add')
  await phone.look('pool-choices')
  await phone.press('Add talent directly')
  await phone.press('Save')
  await phone.sees('Please select a service.')
  await phone.look('new-talent')
  await fill(phone, { ...NINA, Email: 'talent2@brovanta.test' })
  await pick(phone, 'DOB', '1990-05-01')
  await attach(phone, 'nina.png', 'image/png', png([88, 134, 180], 160))
  await choose(phone, 'Department', 'Elm Ward')
  await choose(phone, 'Services', 'Chef')
  // Leaves the dialog without saving. What was entered must survive that: the picture and the
  // service are looked for after opening it again.
  await phone.tapBeside()
  await phone.press('Add')
  await phone.press('Add talent directly')
  await page.getByRole('button', { name: 'Remove nina.png' }).waitFor()
  // Scrolls down to the services, away from the e-mail field, so that the refusal has to bring its
  // message back into view.
  await page.getByRole('button', { name: 'Services, Chef' }).scrollIntoViewIfNeeded()
  await phone.press('Save')
  // The field had been scrolled out of sight.
  await expect(page.getByRole('dialog').getByText('This e-mail address is taken.')).toBeInViewport()
  await expect(page.getByLabel('Name', { exact: true })).toHaveValue('Nina Ros')
  await phone.look('new-talent-refused')

  await fill(phone, { Email: 'nina@brovanta.test' })
  // Cleared after the refusal, so the log below holds the accepted attempt alone and the one
  // reading of the list that follows it.
  await service.clearLog()
  await phone.press('Save')
  await page.getByRole('dialog').waitFor({ state: 'detached' })
  await row(phone, 'Nina Ros').first().waitFor()
  expect(await service.log('GET /api/internal-pool')).toHaveLength(1)
  const [sent] = await service.log('POST /api/users')
  expect(sent?.body).toMatchObject({ dob: '1990-05-01', avatar_file: { name: 'nina.png' } })
  // A portrait is none of the documents.
  expect(await service.log('POST /api/file')).toEqual([])
  await phone.press('Add')
  await phone.press('Add talent directly')
  // A saved talent leaves no draft behind, unlike a dialog that was merely left.
  await expect(page.getByLabel('Name', { exact: true })).toHaveValue('')
})

type Account = Record<string, unknown>

journey('whatever is changed of a talent’s account, all else stays', async ({ phone }) => {
  const { page, service } = phone
  // Talks to the service directly, past the screen, so the comparison rests on the stored record
  // and not on what the form shows.
  const ask = async (method: string, body?: object) => {
    const { user } = await service.ask<{ user: Account }>('customer@brovanta.test', method, '/api/users/103', body)
    return user
  }
  const answers = [{ question_id: 11, answer_ids: [112] }]
  // Gives the talent two services, the first with an answered question, so that there is something
  // to lose when the services change below. The answer is the first record to compare with.
  let known = await ask('PUT', { services: [1, 2].map((id) => ({ id, questions: id === 1 ? answers : [] })) })
  const [address] = known.user_addresses as object[]

  /** Each saves one change; then the record differs in these fields alone. */
  const save = async (change: () => Promise<unknown>, changed: Account) => {
    await page.getByRole('button', { name: /^Edit, Ben/ }).click()
    // The dialog may still be loading the account; the name field shows that the form is ready to
    // change.
    await page.getByRole('dialog').getByLabel('Name', { exact: true }).waitFor()
    await change()
    await phone.press('Save')
    await page.getByRole('dialog').waitFor({ state: 'detached' })
    const user = await ask('GET')
    // Compares the whole record, so a field that changed without being named in `changed` fails
    // the journey. The result becomes the base for the next change, which is why the saves can't
    // be reordered freely.
    expect(user).toEqual({ ...known, ...changed })
    known = user
  }
  await openPool(phone)
  await openTalent(phone, 'Ben Dahl')
  await phone.look('talent')

  await save(() => fill(phone, { Name: 'Ben Ros' }), { name: 'Ben Ros' })
  await save(() => fill(phone, { Email: 'ben@brovanta.test' }), {
    email: 'ben@brovanta.test',
    rocketchat_username: 'ben',
  })
  await save(() => fill(phone, { Username: 'ros' }), { username: 'ros' })
  await save(() => pick(phone, 'DOB', '1990-05-01'), { dob: '1990-05-01' })
  // The other fields of the address, kept from the first record, must come back untouched.
  await save(() => fill(phone, { Address: 'Lundgatan 103 B' }), {
    user_addresses: [{ ...address, address: 'Lundgatan 103 B' }],
  })
  await save(() => choose(phone, 'Gender', 'Other'), { gender: 'other' })
  // Service 2 is what remains. The answers belonged to service 1 and go with it.
  await save(() => choose(phone, 'Services', 'Chef'), {
    services: [expect.objectContaining({ id: 2 })],
    department_talent_services: [expect.objectContaining({ service_id: 2 })],
    department_talent_answers: [],
  })
  // The new ward joins the old one instead of replacing it. `arrayContaining` leaves the order
  // open.
  await save(() => choose(phone, 'Department', 'Oak Ward'), {
    talent_departments: expect.arrayContaining([
      expect.objectContaining({ id: 1 }),
      expect.objectContaining({ id: 2 }),
    ]),
    department_talent_services: expect.anything(),
  })
  // These values aren't known beforehand; `anything()` accepts whatever isn't null or undefined.
  const ofPicture = { avatar_file: expect.anything(), avatar_url: expect.anything(), avatar_path: expect.anything() }
  await save(async () => {
    await page.getByRole('button', { name: 'Department, Elm Ward, Oak Ward' }).waitFor()
    await attach(phone, 'ben.png', 'image/png', png([88, 134, 180], 160))
    await page.getByRole('button', { name: 'Remove ben.png' }).waitFor()
    await phone.look('edit-talent')
  }, ofPicture)

  // What was read for the last opening doesn't pass for what is saved by now.
  const name = page.getByRole('dialog').getByLabel('Name', { exact: true })
  const edit = () => page.getByRole('button', { name: /^Edit, Ben/ }).click()
  await edit()
  await name.fill('Ben Ek')
  // The pattern asks for a query, which holds the reading of the account and lets the save pass.
  // The dialog opened next must show progress, not the name it had read earlier.
  const release = await phone.hold('**/api/users/103?*')
  await phone.press('Save')
  await page.getByRole('dialog').waitFor({ state: 'detached' })
  await edit()
  await page.getByRole('dialog').getByRole('progressbar').waitFor()
  release()
  await expect(name).toHaveValue('Ben Ek')

  // Nor does what is read before the answer to the last save.
  const answer = await phone.hold('**/api/users/103')
  await name.fill('Ben Holm')
  const sending = page.waitForRequest((request) => request.method() === 'PUT')
  await phone.press('Save')
  // The save must have left before the dialog is closed, or there would be no pending answer to
  // test against.
  await sending
  await phone.press('Close')
  await edit()
  await page.getByRole('dialog').getByRole('progressbar').waitFor()
  answer()
  await expect(name).toHaveValue('Ben Holm')
})

journey('an invitation goes out once', async ({ phone }) => {
  const { page, service } = phone
  // Planted before the dialog opens. It fails the first loading of the templates, and pressing the
  // field loads them again.
  await service.fault({ path: '/api/invitation-templates', status: 500, body: { message: 'Not now.' } })
  await openPool(phone)
  await phone.press('Add')
  await phone.press('Invite a talent')
  await phone.sees('The list could not be loaded. Press the field to try again.')
  await phone.look('invitation-without-templates')
  await page.getByRole('button', { name: /^Invitation template/ }).click()
  await page.getByText('The list could not be loaded.').waitFor({ state: 'detached' })
  await phone.press('Cancel')
  await page.getByRole('dialog').waitFor({ state: 'detached' })
  // The same address is invited twice: the first round succeeds and the second is refused. Each
  // round starts by sending without a template, so the form must be empty again after a success.
  for (const answer of ['Talent invited successfully', 'This person has already been invited.']) {
    await phone.press('Add')
    await phone.press('Invite a talent')
    await phone.press('Send invitation')
    await phone.sees('Please select a template.')
    await fill(phone, { 'Email address': 'new@example.se' })
    await choose(phone, 'Service', 'Nurse')
    await choose(phone, 'Invitation template', 'Short')
    await page.getByText('Please select a template.').waitFor({ state: 'detached' })
    await phone.press('Send invitation')
    await phone.sees(answer)
  }
  await phone.look('invitation')

  // The next address is typed before the first one has its answer.
  const invite = async (address: string) => {
    await fill(phone, { 'Email address': address })
    await phone.press('Send invitation')
  }
  // The refused invitation left its dialog open with service and template chosen, so `invite`
  // changes the address alone. The late answer to the first address must not wipe the second one
  // from the reopened form.
  const release = await phone.hold('**/api/invite-talents')
  await invite('first@example.se')
  await phone.tapBeside()
  await phone.press('Add')
  await phone.press('Invite a talent')
  await fill(phone, { 'Email address': 'second@example.se' })
  release()
  await phone.sees('Talent invited successfully')
  await expect(page.getByLabel('Email address')).toHaveValue('second@example.se')
  await phone.press('Cancel')
  await page.getByRole('dialog').waitFor({ state: 'detached' })
  // Two mails for all the attempts: the repeated invitation sent none, and the second address was
  // cancelled.
  expect((await service.outbox()).map(({ to }) => to)).toEqual(['new@example.se', 'first@example.se'])
})

journey('a talent’s documents are kept, read, renamed and deleted', async ({ phone }) => {
  const { page, service } = phone
  await openPool(phone)
  await openTalent(phone, 'Ben Dahl')
  await phone.openTab('Documents')
  await phone.look('documents')
  await phone.press('Add')
  await fill(phone, { Title: 'Diploma' })
  await attach(phone, 'diploma.pdf', 'application/pdf', pdf(['A diploma', 'for Ben.']))
  await page.getByRole('checkbox', { name: 'Never expires' }).click()
  await pick(phone, 'Expiry date', '2027-05-17', '23:59')
  await phone.press('Save changes')
  await page.getByRole('tab', { name: 'Documents (2)' }).waitFor()
  // 17 May 2027 is a Monday, three days after a Friday, so this text depends on the day set at the
  // top.
  await phone.sees('3 days left')
  await phone.look('documents-2')

  await page.getByText('Diploma').click()
  // The shown page is an image named after its text, which proves that the right file was drawn.
  await page.getByRole('img', { name: /for Ben/ }).waitFor()
  await phone.press('Close')
  await option(phone, 'Options, Diploma', 'Edit')
  await phone.sees(/^Posted date: /)
  await phone.look('edit-document')
  await fill(phone, { Title: 'Old diploma' })
  await phone.press('Save changes')
  await page.getByRole('dialog').waitFor({ state: 'detached' })

  phone.expectError(/The PDF can’t be shown|Error FileViewer/)
  // The fault has to last beyond one request: both CV and the renamed diploma must fail to open
  // under it.
  await service.fault({ path: '/storage/files/*', status: 404, times: 0 })
  await page.getByText('CV').click()
  await phone.sees('This file could not be opened.')
  // The diploma has been shown before, so the journey signs in and opens the talent anew before
  // expecting it to fail.
  await openPool(phone)
  await openTalent(phone, 'Ben Dahl')
  await phone.openTab('Documents')
  await page.getByText('Old diploma').click()
  await phone.sees('This could not be loaded.')
  await phone.look('document-missing')
  await phone.press('Close')
  await option(phone, 'Options, Old diploma', 'Delete')
  await phone.press('Yes')
  await page.getByRole('tab', { name: 'Documents (1)' }).waitFor()
})

journey('times when a talent can’t work, and notes, are theirs alone', async ({ phone }) => {
  const { page, service } = phone
  await openPool(phone)
  await openTalent(phone, 'Anna Berg')
  await phone.openTab('Notes')
  await phone.sees('Note 40: on time, as always.')
  await phone.look('notes')
  // The wheel scrolls what lies under the pointer, so the pointer is put over the list first.
  await page.mouse.move(195, 600)
  // The colon keeps Note 10 to Note 19 from matching.
  const oldest = page.getByText(/^Note 1:/)
  while (!(await oldest.count())) await page.mouse.wheel(0, 1500)
  // Scrolling to the end reads each page once and in order.
  expect(await service.pagesOf('/api/user-comments')).toEqual(['1', '2', '3'])
  await oldest.click()
  await phone.look('note')
  await fill(phone, { 'Any other comment': 'x' })
  await phone.press('Save')
  await phone.sees('Please enter at least 2 characters.')
  await fill(phone, { 'Any other comment': 'Knows the ward well.' })
  await phone.press('Save')
  await page.getByRole('dialog').waitFor({ state: 'detached' })
  await phone.sees('Knows the ward well.')

  await phone.openTab('Unavailability')
  await phone.press('Add')
  await fill(phone, { Description: 'Course', 'Unavailable for': 'Shifts' })
  await choose(phone, 'Department', 'Elm Ward (ID: 1)')
  const day = '2027-05-17'
  // The end is set first and the start after it, 14:30 against 16:00. The form must refuse this
  // and leave both the end and the description as entered, so that correcting the end to 17:30 is
  // enough.
  await pick(phone, 'End date & time', day, '14:30')
  await pick(phone, 'Start date & time', day, '16:00')
  await phone.press('Save changes')
  await phone.sees('The end must lie after the start.')
  await phone.look('unavailable-time')
  await page.getByRole('button', { name: `End date & time, ${day} at 14:30` }).waitFor()
  await expect(page.getByLabel('Description')).toHaveValue('Course')
  await pick(phone, 'End date & time', day, '17:30')
  await phone.press('Save changes')
  await page.getByRole('dialog').waitFor({ state: 'detached' })
  await page.getByRole('button', { name: /^From/ }).first().waitFor()
  await phone.look('unavailable-times')
  const time = page.getByRole('button', { name: /^From/ })
  // `count()` doesn't wait, so it relies on the first row having appeared above.
  const count = await time.count()
  await time.first().click()
  // Makes sure that the row opened is the time just added before it is deleted.
  await page.getByRole('button', { name: `Start date & time, ${day} at 16:00` }).waitFor()
  await phone.press('Delete')
  await expect(time).toHaveCount(count - 1)
  await phone.openTab('Leaves')
  await phone.sees('Vacation leave settings')
  await phone.look('talent-leaves')

  await phone.press('Back')
  await openTalent(phone, 'Ben Dahl')
  // Anna's note and times must not show up under another talent opened in the same session.
  for (const tab of ['Notes', 'Unavailability']) {
    await phone.openTab(tab)
    await phone.sees('No results found')
  }
})

journey('suppliers and admins add talents too', async ({ phone }) => {
  const { page, service } = phone
  await openPool(phone, 'supplier@brovanta.test')
  await row(phone, 'Cleo Ek').first().waitFor()
  await option(phone, 'Options, Cleo Ek', 'Edit')
  await fill(phone, { Name: 'Cleo Ros' })
  await phone.press('Save')
  await row(phone, 'Cleo Ros').first().waitFor()

  // Holds the steps that both accounts share; `fields` fills in what differs between their forms.
  // Returns the body of a logged request to create a talent.
  const add = async (fields: () => Promise<void>) => {
    await phone.press('Add')
    await phone.press('Add talent directly')
    await pick(phone, 'DOB', '1990-05-01')
    await choose(phone, 'Services', 'Chef')
    await fields()
    await phone.press('Save')
    await page.getByRole('dialog').waitFor({ state: 'detached' })
    await row(phone, 'Nina Ros').first().waitFor()
    return (await service.log('POST /api/users'))[0]?.body
  }
  await add(async () => {
    await fill(phone, { ...NINA, Email: 'nina@brovanta.test' })
    await choose(phone, 'Department', 'Birch Staffing')
  })

  await openPool(phone, 'owner@brovanta.test')
  const sent = await add(async () => {
    // The later keys win over those of `NINA`. The supplier's talent already has the first
    // username and address.
    await fill(phone, { ...NINA, Username: 'nina2', Email: 'nina2@brovanta.test' })
    await choose(phone, 'Company', 'Norrvik Care')
    // The municipality is never chosen by hand: it follows from the company, and must still be
    // sent as `municipality_id`.
    await page.getByRole('button', { name: 'Municipality, Norrvik' }).waitFor()
    await choose(phone, 'Department', 'Oak Ward')
  })
  expect(sent).toMatchObject({ municipality_id: 1, company_id: 10, departments: [2] })
})
