/*
 * Fills in the booking form in different ways and compares what the service receives with what was
 * chosen on the screen. A journey signs in, goes through the pages with the shared steps of
 * booking-form, presses Book now and then reads the bodies of the POST requests through sent. Ids
 * and orders in those bodies rest on the service's sample data, so a change there shows up here.
 * Faults and held requests have to be set before the press that should meet them. The last journey
 * books nothing and looks at the marks for saved settings instead.
 */
import { expect } from '@playwright/test'
import {
  bookToAddress,
  chooseService,
  FRIDAY,
  goToReview,
  openNewBooking,
  pick,
  pickDays,
  sent,
  signIn,
} from '../booking-form'
import { journey } from '../journey'
import type { Phone } from '../phone'

// Stands outside the journeys so that it holds for all of them in this file; it can't be called
// from within one.
journey.use(FRIDAY)

/**
 * The button's name goes on with the answer given so far, as in "Which kitchens do you know?,
 * School". A string matches part of a name, so the question alone finds it whatever is chosen. The
 * text is matched exactly, since one answer may be contained in another.
 */
async function answer(phone: Phone, question: string, text: string) {
  await phone.page.getByRole('button', { name: question }).click()
  await phone.page.getByRole('dialog').getByText(text, { exact: true }).click()
  await phone.press('Close')
}

/** Chooses from one of the two small selects beside a sentence. */
async function chooseInterval({ page }: Phone, sentence: string, shown: string, next: string) {
  // The name of the select holds its present value, so shown must be what stands there now. With
  // "0" and "2", then "min" and "hour", the interval becomes two hours, which is sent as 120
  // minutes.
  await page.getByRole('button', { name: `${sentence}, ${shown}`, exact: true }).click()
  await page.getByRole('menuitem', { name: next, exact: true }).click()
}

journey('suppliers are asked for a nurse first, and talents two hours later', async ({ phone }) => {
  const { page, service } = phone
  await signIn(phone)
  await openNewBooking(phone)
  await chooseService(phone, 'Nurse')
  await answer(phone, 'Which wards do you know?', 'Elderly care')
  const found = { path: '/api/bookings/possible-matching-talents', status: 500, body: { message: 'Try again.' } }
  // Stays until clearFaults, so that the message about matching talents can't vanish through a
  // second request that succeeds. The form is then taken on from the same page, with the days and
  // pools chosen before.
  await service.fault({ ...found, times: 0 })
  await phone.press('Next')

  await pickDays(phone, '17 May 2027', '19 May 2027')
  // The arrow key moves the focused group up one place, which puts suppliers before talents. The
  // pattern takes in the whole text, because a group around both pools would contain the word as
  // well.
  await page
    .getByRole('group')
    .filter({ hasText: /^Suppliers$/ })
    .press('ArrowUp')
  await chooseInterval(phone, 'Send request to next pool after', '0', '2')
  await chooseInterval(phone, 'Send request to next pool after', 'min', 'hour')
  await phone.look('form-pools')
  await phone.press('Next')
  await phone.sees('Failed to get matching talents.')
  await service.clearFaults()
  await goToReview(phone, { isNew: true })
  await phone.sees('You are going to book for Nurse')
  await phone.look('form-review')
  await phone.press('Book now')
  await phone.sees('Your booking is now made')
  await phone.look('form-success')
  // Not to the review: it is booked.
  await page.goBack()
  await page.getByRole('tab', { name: 'Active bookings', selected: true }).waitFor()

  const [booking] = await sent(phone, 'POST /api/bookings')
  // The days 17 to 19 May become three bookings, and the list must have just that length. Only the
  // start of each time is compared, up to the hour. The order of the pools is the one made with
  // the arrow key.
  expect(booking).toMatchObject({
    service_id: 1,
    department_id: 1,
    bookings: ['17', '18', '19'].map((day) =>
      expect.objectContaining({ start_date: expect.stringContaining(`2027-05-${day} 10:`) }),
    ),
    pools_config: { order: ['external_pool', 'internal_pool'], sending_interval_minutes: 120 },
    external_pool: { suppliers: [30, 31, 32] },
    // No talent gave that answer.
    internal_pool: { talents: [] },
  })
})

journey('who has no talents of their own books a nurse from suppliers, and one of them takes it', async ({ phone }) => {
  const { page } = phone
  await signIn(phone, 'customer2@brovanta.test')
  await openNewBooking(phone)
  await chooseService(phone, 'Nurse')
  await phone.press('Next')
  await pickDays(phone, '17 May 2027', '17 May 2027')
  await bookToAddress(phone)
  await phone.sees('Your booking is now made')

  await phone.signIn('supplier@brovanta.test')
  await phone.openTab('Notifications')
  await phone.openTab('Requests')
  const request = page.getByRole('button', { name: /^Assign Talent, ID: / }).first()
  // Read before the click, while the button is sure to be there. From a name such as "Assign
  // Talent, ID: 57" the split at ": " leaves "57" as its second part, and that number finds the
  // row in the end.
  const name = await request.getAttribute('aria-label')
  await request.click()
  await phone.press('Assign, Cleo Ek')
  await phone.sees("Cleo Ek is assigned to North School's booking for Nurse")
  await phone.row(Number(name?.split(': ')[1])).waitFor()
})

journey('a marketplace booking has a deadline, a budget and questions', async ({ phone }) => {
  const { page } = phone
  await signIn(phone)
  await openNewBooking(phone, 'Marketplace booking')
  await chooseService(phone, 'Nurse')
  await phone.press('Next')
  await pickDays(phone, '17 May 2027', '18 May 2027')
  await phone.press('Add a Break')
  // Sixty minutes off each of two shifts of four hours leave 2 × (4 − 1) = 6 hours, the sum that
  // the review has to show.
  await page.getByRole('textbox', { name: 'Minutes' }).fill('60')

  const next = page.getByRole('button', { name: 'Next', exact: true }).last()
  await page.getByRole('switch', { name: 'Proposal deadline' }).click()
  // A deadline that is switched on but has no date holds the form back. The locator is looked up
  // anew at each check, so the same constant sees the button enabled once the date is picked.
  await expect(next).toBeDisabled()
  await pick(phone, 'Date', { Date: '2027-05-15' })
  await expect(next).toBeEnabled()

  await page.getByRole('switch', { name: 'Budget' }).click()
  await page.getByRole('button', { name: /^From/ }).click()
  const budget = page.getByRole('dialog', { name: 'Budget' })
  await budget.getByLabel('From').fill('300')
  // 250 is less than the 300 above it, so the message must appear. Lowering the first value to 200
  // mends the range without touching the second, and both are sent as strings.
  await budget.getByLabel('To').fill('250')
  await phone.sees('Budget to must be greater than budget from')
  await phone.look('form-budget')
  await budget.getByLabel('From').fill('200')
  await budget.getByRole('tab', { name: 'Kr/h' }).click()
  await phone.press('Save')

  await page.getByRole('switch', { name: 'Screening questions' }).click()
  await page.getByRole('button', { name: /^Question/ }).click()
  await phone.press('Add more question')
  // Nothing is filled in yet, so this Save has to leave the sheet open: the steps after it write
  // into the same fields.
  await phone.press('Save')
  await page.getByLabel('Question 1', { exact: true }).fill('Do you have a car?')
  await page.getByRole('button', { name: /^Answer type/ }).click()
  await page.getByRole('menuitem', { name: 'Radio' }).click()
  await page.getByLabel('Option 1').fill('No')
  await page.getByLabel('Option 2').fill('Yes')
  // Found by the field it contains, since hasText doesn't see what is typed into an input. Moving
  // the second option up turns No, Yes into Yes, No, the order expected in the request.
  await page
    .getByRole('group')
    .filter({ has: page.getByLabel('Option 2') })
    .press('ArrowUp')
  await phone.look('form-questions')
  await phone.press('Save')
  await phone.look('form-marketplace')
  await goToReview(phone, { isNew: true })
  await phone.sees('Marketplace details')
  // Two shifts of four hours, each with its break.
  await phone.sees('6 hr(s)')
  await phone.look('form-market-review')
  await phone.press('Book now')
  await phone.sees('Your booking is now made')
  const [booking] = await sent(phone, 'POST /api/bookings')
  expect(booking).toMatchObject({
    accepts_proposals: true,
    proposal_deadline: expect.stringContaining('2027-05-15 10:'),
    budget_from: '200',
    budget_to: '250',
    budget_type: 'amount_per_hour',
    screening_questions: [{ question: 'Do you have a car?', type: 'radio', options: ['Yes', 'No'] }],
  })
})

journey('a chef is booked through the shortcut, once, though the first try fails', async ({ phone }) => {
  const { page, service } = phone
  await signIn(phone)
  await phone.openTab('Bookings')
  await phone.openTab('Historic Bookings')
  // Leaves the list on past bookings and filtered by another service. At the end the new Chef
  // booking must be visible there all the same, so neither the tab nor the search may still hide
  // it.
  await page.getByLabel('Search').fill('nurse')
  await phone.press('Add')
  await phone.press('Normal booking')
  await chooseService(phone, 'Chef')
  await page.getByRole('button', { name: 'Which kitchens do you know?, School' }).waitFor()
  await phone.press('Next')
  await pickDays(phone, '17 May 2027', '17 May 2027')
  await phone.press('Choose from Talents')
  await expect(page.getByRole('dialog').getByRole('checkbox', { checked: true })).toHaveCount(3)
  await phone.look('form-talents')
  await phone.press('Save')
  // Without times a fault is used up by one request, as with Book now further down. The page
  // therefore fails to load at first, and Reload gets through.
  for (const path of ['/api/confirmation-fills', '/api/departments/*']) await service.fault({ path, status: 500 })
  await phone.press('Next')
  await phone.press('Reload')

  await page.getByRole('switch', { name: 'Email notifications', checked: true }).waitFor()
  const booker = page.getByRole('textbox', { name: "Booker's name" })
  // The low window makes sure that the name is out of sight once the page is scrolled down, which
  // the next check confirms. Only then does it mean something that Next brings the empty field
  // back into view and marks it as invalid.
  await page.setViewportSize({ width: 390, height: 600 })
  await page.getByRole('switch', { name: 'Mobile notification' }).scrollIntoViewIfNeeded()
  await expect(booker).not.toBeInViewport()
  await phone.press('Next')
  await expect(booker).toBeInViewport()
  await expect(booker).toHaveAttribute('aria-invalid', 'true')
  await page.setViewportSize({ width: 390, height: 844 })
  await phone.look('form-refused')
  await booker.fill('Clara')
  await booker.press('Enter')
  await page.getByRole('button', { name: 'Location, Parkgatan 4' }).click()
  await page.getByRole('radio', { name: 'Parkgatan 1', exact: true }).click()
  await phone.press('Close')
  await expect(page.getByLabel('Other instruction')).toBeFocused()
  await phone.press('Next')

  // Limited to POST, so that reading bookings from the same path isn't affected.
  await service.fault({ method: 'POST', path: '/api/bookings', status: 500, body: { message: 'Try again.' } })
  await phone.press('Book now')
  await phone.sees('Try again.')
  // Keeps the second try on its way while the user leaves the review and returns. Book now must
  // still be disabled then, or a third request could go out; the empty rest of the list below
  // confirms that none did.
  const release = await phone.hold('**/api/bookings')
  await phone.press('Book now')
  // A server that breaks down may have made it before.
  await phone.press('Yes')
  await phone.press('Back')
  await phone.press('Next')
  await expect(page.getByRole('button', { name: 'Book now' }).filter({ visible: true })).toBeDisabled()
  release()
  await phone.sees('Your booking is now made')
  const [first, second, ...more] = await sent(phone, 'POST /api/bookings')
  expect(more).toEqual([])
  // The refused request is in the log too, so the first two entries can be compared. Trying again
  // must send the very same booking, with nothing dropped or filled in anew.
  expect(second).toEqual(first)
  expect(second).toMatchObject({
    questions: [{ service_question_id: 21, answers: [211] }],
    pools_config: { order: ['internal_pool'] },
    internal_pool: { talents: [102, 131, 133] },
    address: { address_1: 'Parkgatan 1', other_instruction: 'Ring the bell' },
    notification_types: [{ type: 'email', recipient: 'elm.ward@brovanta.test' }],
  })
  await phone.press('Go to my bookings list')
  await page.getByRole('button', { name: /^Chef, ID/ }).waitFor()
})

journey('talents are asked in the order that was made, however the list is looked at', async ({ phone }) => {
  const { page } = phone
  const sheet = page.getByRole('dialog', { name: 'Talents' })
  const talent = (name: string) => sheet.getByRole('checkbox', { name, exact: true })
  await signIn(phone)
  await openNewBooking(phone)
  await chooseService(phone, 'Nurse')
  await phone.press('Next')
  await phone.press('Choose from Talents')
  // This tick stands for everybody, so one click clears the whole list and Save leaves the pool
  // without talents.
  await talent('Talents').click()
  await phone.press('Save')
  // Nobody in it is asked. With a tick it has to have somebody.
  await page.getByRole('checkbox', { name: 'Talents', exact: true, checked: false }).click()
  for (const name of ['Anna Berg', 'Ben Dahl', 'Evy Hult']) await talent(name).click()
  // Ticked in turn, the three stand as 102, 103, 107. Two moves up bring Evy Hult from third to
  // first: 107, 102, 103. Pool 01, ticked later, comes last as 121.
  await sheet.getByRole('group').filter({ hasText: 'Evy Hult' }).press('ArrowUp')
  await sheet.getByRole('group').filter({ hasText: 'Evy Hult' }).press('ArrowUp')
  // Everybody would be asked.
  await phone.press('Close')
  await phone.press('No')
  await phone.press('Save')

  // Nothing is lost where all ticks are as they were.
  await phone.press('Choose from Talents')
  // The first click takes the tick away and the second puts it back. Closing must then ask
  // nothing: a question would keep the sheet open, and the wait for it to go would fail.
  for (const checked of [false, true]) {
    await talent('Anna Berg').click()
    await expect(talent('Anna Berg')).toBeChecked({ checked })
  }
  await phone.press('Close')
  await sheet.waitFor({ state: 'detached' })

  await phone.press('Choose from Talents')
  await phone.press('Sort')
  await page.getByRole('menuitem', { name: 'Years of Experience' }).click()
  // Sorting and searching change what is shown, not what is chosen. The talents that the search
  // hides must keep their ticks and their places when Save is pressed.
  await sheet.getByLabel('Search').fill('pool 01')
  await talent('Pool 01').click()
  await phone.look('form-talent-search')
  await phone.press('Save')
  await goToReview(phone, { isNew: true })
  await phone.press('Book now')
  await phone.sees('Your booking is now made')
  const [booking] = await sent(phone, 'POST /api/bookings')
  expect(booking).toMatchObject({ internal_pool: { talents: [107, 102, 103, 121] } })
})

journey('a supplier books for a customer, at an address that no search finds', async ({ phone }) => {
  const { page } = phone
  await phone.service.fault({ path: '/api/department-behalf-suppliers', status: 500 })
  await signIn(phone, 'supplier@brovanta.test')
  await openNewBooking(phone)
  await chooseService(phone, 'Nurse')
  // The service alone isn't enough here: without a department and a customer the supplier can't go
  // on, and the departments failed to load until Reload is pressed.
  await expect(page.getByRole('button', { name: 'Next' })).toBeDisabled()
  await phone.press('Reload')
  await page.getByRole('button', { name: /^Department/ }).click()
  await phone.press('Municipality')
  await page.getByText('Norrvik', { exact: true }).last().click()
  await page.getByText('Elm Ward', { exact: true }).click()
  await page.getByRole('button', { name: /^Customer/ }).click()
  await page.getByRole('dialog').getByText('Clara Holm').click()
  await phone.press('Next')
  await pickDays(phone, '17 May 2027', '17 May 2027')
  await phone.press('Next')

  await page.getByRole('button', { name: /^Location/ }).click()
  await page.getByRole('radio', { name: 'Department Address, Storgatan 1' }).waitFor()
  await phone.press('Add new address')
  await page.getByLabel('Location name').fill('The mill')
  // Typed key by key, as a person would, so that suggestions come up. The one chosen fills in the
  // town, and it has to stay when the street is replaced by an address that isn't among them.
  await page.getByLabel('Address 1').pressSequentially('Granv')
  await page.getByRole('option', { name: /^Granvägen 4/ }).click()
  await expect(page.getByLabel('Town')).toHaveValue('Norrvik')
  await page.getByLabel('Address 1').fill('Kvarnbacken 9')
  await page.getByRole('checkbox', { name: /Manage locations/ }).click()
  await phone.press('Add Location')
  await phone.sees('Location added successfully')
  await page.getByRole('radio', { name: 'Kvarnbacken 9', checked: true }).waitFor()
  await phone.look('form-addresses')
  await phone.press('Close')
  await phone.press('Next')
  await phone.sees('Booking on behalf of')
  await phone.press('Book now')
  await phone.sees('Your booking is now made')
  const [booking] = await sent(phone, 'POST /api/bookings/as-middleman')
  // Two departments are sent: 1 is the customer's, for which the booking is made, and 30 is the
  // supplier's own. The address has a number as its id, so it was stored before the booking went
  // out.
  expect(booking).toMatchObject({
    customer_id: 101,
    department_id: 1,
    external_department_id: 30,
    address: { id: expect.any(Number), address_1: 'Kvarnbacken 9', address_2: 'The mill', town: 'Norrvik' },
  })
})

journey('the shortcuts tell for which services something is saved', async ({ phone }) => {
  const { page } = phone
  // Finds a service only while it carries the mark, because the mark is part of the name. So
  // waiting for Chef to be detached on the marketplace tab means that its mark is gone there, not
  // the service.
  const marked = (name: string) => page.getByRole('radio', { name: `${name}, Settings are saved for this service` })
  await phone.signIn('customer@brovanta.test')
  await phone.openTab('More')
  await phone.press('Shortcuts')
  await marked('Chef').click()
  await phone.sees('* Settings are saved for this service')
  await phone.look('shortcuts')
  await page.getByRole('tab', { name: 'Marketplace booking' }).click()
  await marked('Nurse').waitFor()
  await marked('Chef').waitFor({ state: 'detached' })
})
