// When a booking takes place, and what becomes of it when it is changed or copied.
import { expect, type Route } from '@playwright/test'
import {
  bookToAddress,
  chooseService,
  FRIDAY,
  field,
  goToReview,
  openNewBooking,
  pick,
  pickDays,
  sent,
  signIn,
} from '../booking-form'
import { journey } from '../journey'
import type { Phone } from '../phone'

// Holds for every journey in this file, whose steps and expectations name fixed days of 2027.
journey.use(FRIDAY)

/** Opens the form as other features do, where their control lies far down a list. */
const openForm = ({ page }: Phone, params: object) =>
  page.evaluate((given) => {
    type Fiber = { return: Fiber | null; memoizedProps: { navigation?: { navigate: (...route: unknown[]) => void } } }
    // React keeps its fiber on the DOM node under a key with a random ending, so the key is found
    // by its beginning. Without a tab in the document this throws, which is why callers wait for
    // the first tab before they open the form.
    const tab = document.querySelector('[role=tab]') as unknown as Record<string, Fiber>
    let fiber: Fiber | null | undefined = tab[Object.keys(tab).find((name) => name.startsWith('__reactFiber$')) ?? '']
    // Climbs from the tab through its ancestors to the nearest component that was given a
    // navigation prop. If there is none, the loop ends at the root and nothing is opened, so the
    // next step of the journey is what fails.
    while (fiber && !fiber.memoizedProps.navigation) fiber = fiber.return
    fiber?.memoizedProps.navigation?.navigate('BookingsForm', given)
  }, params)

/** Opens the form for a stored booking from its sheet. */
async function openStored(phone: Phone, id: number, action: 'Edit Booking' | 'Duplicate') {
  await phone.openTab('Bookings')
  await phone.row(id).click()
  await phone.press(action)
}

/**
 * Matches the whole label, day and times together, so a shift whose hours have changed is no
 * longer found under its old text.
 */
const shift = ({ page }: Phone, text: string) => page.getByRole('button', { name: text, exact: true })

const chooseOf = async (phone: Phone, shiftText: string, option: string) => {
  await shift(phone, shiftText).click()
  await phone.page.getByRole('menuitem', { name: option }).click()
}

/**
 * Both ends fall on the same day: at('19', '09:00') runs from 2027-05-19 09:00:00 to 2027-05-19
 * 16:00:00. Shifts past midnight need their end built separately.
 */
const at = (day: string, from = '08:00', to = '16:00') => ({
  start_date: `2027-05-${day} ${from}:00`,
  end_date: `2027-05-${day} ${to}:00`,
})

/** What the form might lose of a booking. */
const RELATIONS = [
  'address,booking_breaks,booking_group.bookings,confirmation_fill,files,notification_types,questions.answers',
  'assigned_booking_talents,external_batches,internal_batches.entries,screening_questions,timeslots',
]

/**
 * These types name only the parts that the journeys read. The parsed object still carries all
 * other fields, so comparing two results of stored covers the whole booking.
 */
type Part = { id: number; talent_id?: number }
type Stored = { timeslots: Part[]; screening_questions: Part[]; booking_group: { bookings: Part[] } }

/** A booking as the service has it, without the marks of its last saving. */
async function stored({ service }: Phone, id: number) {
  // Signs in on its own, apart from the phone, so a booking can be read before the app is opened
  // or while a form is being filled in.
  const { token } = await service.signIn('customer@brovanta.test')
  const headers = { Authorization: `Bearer ${token}`, 'x-brv-active-user-role': '2' }
  // An array in a template string is joined with commas, so the entries of RELATIONS become one
  // list.
  const answer = await fetch(`${service.address}/api/bookings/${id}?include=${RELATIONS}`, { headers })
  const text = await answer.text()
  // The reviver sees every key at any depth. Returning undefined drops the two timestamps, and
  // each break gets the id 0, so a break stored again under a new id still compares as equal. All
  // other ids are kept and must stay the same.
  const { data } = JSON.parse(text, (name, value) => {
    if (['created_at', 'updated_at'].includes(name)) return undefined
    return name === 'booking_breaks' ? value.map((pause: object) => ({ ...pause, id: 0 })) : value
  }) as { data: { booking: Stored } }
  return data.booking
}

journey('a weekly repetition books its shifts, but for the one that was cancelled', async ({ phone }) => {
  const { page } = phone
  await signIn(phone)
  await openNewBooking(phone)
  await chooseService(phone, 'Nurse')
  await phone.press('Next')
  // These two weeks hold two Mondays and two Wednesdays. Once Wed is ticked, the weekly repetition
  // yields 17, 19, 24 and 26 May.
  await pickDays(phone, '17 May 2027', '28 May 2027')
  await pick(phone, 'Start time', { Time: '0800' })
  await pick(phone, 'End time', { Time: '1600' })
  await page.getByRole('checkbox', { name: 'Repeat booking' }).click()
  await phone.press('Repetition')
  await phone.press('Day')
  await page.getByRole('menuitem', { name: 'Week' }).click()
  await page.getByRole('checkbox', { name: 'Wed' }).click()
  await shift(phone, 'Wed 26 May 08:00 - 16:00').waitFor()
  await phone.look('form-repetition')

  await chooseOf(phone, 'Wed 19 May 08:00 - 16:00', 'Edit')
  await pick(phone, 'Start time', { Time: '0900' })
  await phone.look('form-shift')
  await phone.press('Save')
  await shift(phone, 'Wed 19 May 09:00 - 16:00').waitFor()
  await chooseOf(phone, 'Mon 17 May 08:00 - 16:00', 'Cancel timeslot')
  await shift(phone, 'Mon 17 May 08:00 - 16:00').waitFor({ state: 'detached' })
  await page.keyboard.press('Escape')
  await phone.look('form-schedule')
  // Both stay so whatever else is changed.
  await pick(phone, 'End time', { Time: '1500' })
  await goToReview(phone, { isNew: true })
  await phone.press('Book now')
  await phone.sees('Success!')
  // Of four shifts three are left: the 17th was cancelled, the 19th keeps its own start at 09:00,
  // and the end changed last reaches all of them.
  const bookings = [at('19', '09:00', '15:00'), at('24', '08:00', '15:00'), at('26', '08:00', '15:00')]
  expect(await sent(phone, 'POST /api/bookings')).toEqual([expect.objectContaining({ bookings })])
})

for (const [id, kind] of [
  [43, 'with every setting'],
  [8, 'on the marketplace'],
] as const) {
  journey(`a new note changes nothing else of a booking ${kind}; then another one is made`, async ({ phone }) => {
    // Read before the form is opened, so that the comparison after saving has the untouched
    // booking to go by.
    const before = await stored(phone, id)
    await signIn(phone)
    await phone.page.getByRole('tab').first().waitFor()
    await openForm(phone, { actionType: 'edit', bookingId: id, isEdit: true })
    await phone.press('Next')
    await phone.sees('1/3 Booking form')
    await phone.look(`form-edit-${id}`)
    await goToReview(phone, { note: 'Bring a badge.' })
    await phone.look(`form-review-${id}`)
    await phone.press('Update')
    await phone.sees('Your booking has been updated')
    // Compares the booking whole, with its relations: a field that the form drops or rewrites on
    // saving fails here, even if the form never shows it.
    expect(await stored(phone, id)).toEqual({ ...before, note: 'Bring a badge.' })

    await phone.press('Make another booking')
    // Matches only while Nurse is not chosen, so the new form must not have taken over the service
    // of the booking edited before.
    await phone.page.getByRole('radio', { name: 'Nurse', checked: false }).click()
    // Two for one shift are no mistake: the second is for the same day.
    for (const count of [1, 2]) {
      await phone.press('Next')
      // Only the first round picks a day. The second has to find it still in the form, and the
      // comparison of both requests below proves that it does.
      if (count === 1) await pickDays(phone, '17 May 2027', '17 May 2027')
      await goToReview(phone, { isNew: true })
      await phone.press('Book now')
      await phone.sees('Success!')
      expect(await sent(phone, 'POST /api/bookings')).toHaveLength(count)
      await phone.press('Make another booking')
    }
    const [first, second] = await sent(phone, 'POST /api/bookings')
    expect(second).toEqual(first)
    expect(first).toMatchObject({ start_date: expect.stringContaining('2027-05-17') })
    // Booking anew after an edit must create bookings and leave the edited one as it was saved.
    expect(await stored(phone, id)).toMatchObject({ note: 'Bring a badge.' })
  })
}

journey(
  'a stored night that ends later stays one night: alone, in a series and on the marketplace',
  async ({ phone }) => {
    const { page, service } = phone
    // night(17) runs from 17 May 22:00 to 18 May 06:00. The day after is plain addition within
    // May, so days must lie between 10 and 30.
    const night = (day: number, end = '06:00') => ({
      start_date: `2027-05-${day} 22:00:00`,
      end_date: `2027-05-${day + 1} ${end}:00`,
    })
    const book = async (days: number[], more: object = {}) => {
      const shifts = days.map((day) => night(day))
      // The booking as a whole reaches from the start of its first night to the end of its last:
      // for 18, 19 and 20 that is 18 May 22:00 to 21 May 06:00.
      const span = { start_date: shifts[0]?.start_date, end_date: shifts.at(-1)?.end_date }
      const { booking } = await service.ask<{ booking: Part }>('customer@brovanta.test', 'POST', '/api/bookings', {
        ...{ service_id: 1, department_id: 1, address: { address_1: 'Storgatan 1' }, ...span },
        ...{
          bookings: shifts,
          timeslots: shifts,
          pools_config: { order: ['internal_pool'] },
          internal_pool: {},
          ...more,
        },
      })
      return booking.id
    }
    // The awaits run one after another, so the ids keep the order in which they are taken apart
    // below. Three nights become a group of three bookings, whereas the marketplace booking holds
    // both of its nights as timeslots.
    const ids = [await book([17]), await book([18, 19, 20]), await book([24, 25], { accepts_proposals: true })]
    await signIn(phone)
    for (const id of ids) {
      await page.getByRole('tab').first().waitFor()
      await openForm(phone, { actionType: 'edit', bookingId: id, isEdit: true })
      await phone.press('Next')
      // An end at 23:30 falls on the evening of the start, and one at 07:00 on the next morning
      // again. Going through both shows that the end changes its day each time without adding one:
      // the 17th has to end on the 18th.
      await pick(phone, 'End time', { Time: '2330' })
      await pick(phone, 'End time', { Time: '0700' })
      await phone.look(`form-night-${id}`)
      await goToReview(phone)
      await phone.press('Update')
      await phone.sees('Your booking has been updated')
      await phone.press('Go to my bookings list')
    }
    const [alone, ofSeries, market] = await Promise.all(ids.map((id) => stored(phone, id)))
    expect(alone).toMatchObject({ timeslots: [night(17, '07:00')], booking_group: null })
    // Only the edited booking of the series is checked for its new end, and the group must still
    // count three.
    expect(ofSeries).toMatchObject({ timeslots: [night(18, '07:00')], booking_group: { bookings: [{}, {}, {}] } })
    expect(market).toMatchObject({ timeslots: [night(24, '07:00'), night(25, '07:00')] })
  },
)

journey('an assigned booking moves to a day on which its talent is free', async ({ phone }) => {
  await signIn(phone)
  await openStored(phone, 2, 'Edit Booking')
  await phone.press('Next')
  await pick(phone, 'Start & end date', { Date: '2027-06-01' })
  await phone.look('form-edit-assigned')
  await goToReview(phone)
  await phone.press('Update')
  // The refusal has to name the talent and the reason, since the customer can only choose another
  // day if they know what stands in the way.
  await phone.sees(/Anna Berg.*approved leave/i)
  await phone.look('form-review-refused')
  // Twice back leads from the review to the step with the dates, where the form must still be
  // usable after a refusal.
  await phone.press('Back')
  await phone.press('Back')
  await pick(phone, 'Start & end date', { Date: '2027-06-02' })
  await goToReview(phone)
  // Holds back the next reading of the list until readAgain is called. The new dates must
  // therefore show up in the list from the update itself, without waiting for a fresh answer.
  const readAgain = await phone.holdReading('active-bookings')
  await phone.press('Update')
  await phone.sees('Your booking has been updated')
  const times = { start_date: '2027-06-02 08:00:00', end_date: '2027-06-02 16:00:00' }
  // The times are stored twice, on the booking and on its timeslot, and both must move. The status
  // has to outlast the move as well.
  expect(await stored(phone, 2)).toMatchObject({ status_id: 2, ...times, timeslots: [times] })
  await phone.press('Go to my bookings list')
  await phone.sees('02 Jun, 2027 @ 08:00\n02 Jun, 2027 @ 16:00')
  readAgain()
})

journey('a changed booking keeps its shifts, and each talent theirs', async ({ phone }) => {
  const { page, service } = phone
  const [ANNA, BEN, OF_SERIES] = [102, 103, 122]
  const shiftsOf = async (id: number) => (await stored(phone, id)).timeslots
  const { timeslots, screening_questions } = await stored(phone, 8)
  // The three timeslots of booking 8 in stored order: two on the first day and one on the day
  // after.
  const [morning, afternoon, next] = timeslots.map(({ id }) => id)
  // Sends an offer for the given timeslots as that talent, with an answer to each screening
  // question of the booking.
  const offer = (email: string, ...timeslot_ids: unknown[]) => {
    const answers = screening_questions.map(({ id }) => ({ screening_question_id: id, answers: 'Any' }))
    const proposal = { timeslot_ids, screening_question_answers: answers }
    return service.ask(email, 'POST', '/api/bookings/8/talent-proposals', proposal)
  }
  await offer('talent@brovanta.test', morning, next)
  await offer('talent2@brovanta.test', afternoon)
  const hire = <Data>(method: string, path = '', body?: object) =>
    service.ask<Data>('customer@brovanta.test', method, `/api/bookings/8/proposals${path}`, body)
  type Offers = { booking_proposals: (Part & { booking_timeslots: Part[] })[] }
  // Accepts each offer for just the slots it was made for, so Anna Berg gets the morning and the
  // next day, and Ben Dahl the afternoon between them.
  for (const { id, booking_timeslots } of (await hire<Offers>('GET')).booking_proposals) {
    await hire('POST', `/${id}/accept`, { timeslot_ids: booking_timeslots.map((slot) => slot.id) })
  }

  await signIn(phone)
  // Makes one change to a stored booking from opening the form to returning to the list. The last
  // parameter is a text that must be visible before the review; left out, it is the label of the
  // changed field. Inside, it hides the helper of the same name.
  const change = async (id: number, label: string, typed: { Date?: string; Time?: string }, shift = label) => {
    await page.getByRole('tab').first().waitFor()
    await openForm(phone, { actionType: 'edit', bookingId: id, isEdit: true })
    await phone.press('Next')
    await pick(phone, label, typed)
    await phone.sees(shift)
    await phone.look(`form-keeps-${id}`)
    await goToReview(phone)
    await phone.look(`form-kept-${id}`)
    await phone.press('Update')
    await phone.sees('Your booking has been updated')
    await phone.press('Go to my bookings list')
  }
  await change(8, 'End time', { Time: '1130' })
  // Nobody is moved unseen.
  await change(8, 'Start & end date', { Date: '2027-05-28' }, 'Sat 29 May, 08:00 - 11:30, Anna Berg')
  // The new end at 11:30 reaches both morning shifts but not the afternoon, which keeps 13:00 to
  // 16:30. Moving the start to 28 May takes the shift of the following day to the 29th. An array
  // must match in length too, so no shift may be added or lost.
  expect(await shiftsOf(8)).toMatchObject([
    { ...at('28', '08:00', '11:30'), talent_id: ANNA },
    { ...at('28', '13:00', '16:30'), talent_id: BEN },
    { ...at('29', '08:00', '11:30'), talent_id: ANNA },
  ])

  // One of four on Mondays.
  await change(28, 'End time', { Time: '1500' })
  await change(28, 'Start & end date', { Date: '2027-05-25' })
  expect(await shiftsOf(28)).toMatchObject([{ ...at('25', '08:00', '15:00'), talent_id: OF_SERIES }])
  // Moving one booking to a Tuesday must not take it out of its group.
  expect((await stored(phone, 28)).booking_group.bookings).toHaveLength(4)

  await openForm(phone, { actionType: 'edit', bookingId: 9, isEdit: true })
  await phone.press('Next')
  await page.getByRole('link', { name: 'View bookings' }).click()
  // A filled shift is not cancelled from the form: the message names who has it, and the shift has
  // to be there afterwards.
  await chooseOf(phone, 'Mon 31 May 08:00 - 16:00', 'Cancel timeslot')
  await phone.sees('This timeslot is filled by Ben Dahl, N/A')
  await shift(phone, 'Mon 31 May 08:00 - 16:00').waitFor()
})

journey(
  'whoever changes a booking that a colleague moves meanwhile sees what comes of both before it is saved',
  async ({ phone }) => {
    await signIn(phone)
    await openStored(phone, 2, 'Edit Booking')
    await phone.press('Next')
    await pick(phone, 'End time', { Time: '1500' })
    await goToReview(phone, { note: 'Bring a badge.' })
    const moved = { ...at('21'), timeslots: [at('21')] }
    // Goes straight to the service while the form is open, so the form still holds the booking as
    // it was before the move.
    await phone.service.ask('customer@brovanta.test', 'PUT', '/api/bookings/2/assigned', moved)
    await phone.press('Update')
    // The dot does not match a line break and the pattern is anchored at both ends, so the message
    // must be the notice followed by exactly one line on the assignment.
    await phone.sees(/^Somebody else has changed this booking.*\nAnna Berg is assigned to booking 2$/)
    await phone.sees('2027-05-21 15:00:00')
    await phone.look('form-review-changed')
    // The first tap saved nothing and only showed the merged booking. It takes this second one to
    // store it.
    await phone.press('Update')
    await phone.sees('Your booking has been updated')
    // The day comes from the colleague and the end from this form: 21 May, 08:00 to 15:00.
    const times = at('21', '08:00', '15:00')
    expect(await stored(phone, 2)).toMatchObject({ note: 'Bring a badge.', ...times, timeslots: [times] })

    await phone.press('Go to my bookings list')
    await openStored(phone, 2, 'Edit Booking')
    await phone.press('Next')
    await goToReview(phone, { note: 'Bring two badges.' })
    // A cancellation in between can't be merged, so here the form has to refuse instead of
    // offering a second try.
    await phone.service.ask('customer@brovanta.test', 'POST', '/api/bookings/2/cancel')
    await phone.press('Update')
    await phone.sees('This booking can no longer be changed (Cancelled).')
    await phone.look('form-review-cancelled')
  },
)

journey('who has taken a booking in the second in which it is changed is told at once', async ({ phone }) => {
  const { page, service } = phone
  await signIn(phone)
  await openStored(phone, 6, 'Edit Booking')
  await phone.press('Next')
  await goToReview(phone, { note: 'Bring a badge.' })
  // Holds the request of the form until the talent has accepted, and then lets it go on. The
  // acceptance thus always comes after the form was sent and before the service sees it.
  const takeFirst = async (change: Route) => {
    await service.ask('talent@brovanta.test', 'POST', '/api/bookings/6/accept', { talent_id: 102 })
    await change.continue()
  }
  // Just one request is caught; the second tap on Update reaches the service directly.
  await page.route('**/api/bookings/6', takeFirst, { times: 1 })
  await phone.press('Update')
  await phone.sees(/^Somebody else has changed this booking.*\nAnna Berg is assigned to booking 6$/)
  await phone.press('Update')
  await phone.sees('Your booking has been updated')
  // The service's own words for the refusal must not be shown next to the notice above.
  await expect(page.getByText('Only a pending booking can be changed.')).toHaveCount(0)
})

journey('copies are new bookings, free to change, that ask whom the first ones asked', async ({ phone }) => {
  const { page } = phone
  const before = await stored(phone, 10)
  await signIn(phone)
  await openStored(phone, 10, 'Duplicate')
  await page.getByRole('radio', { name: 'Nurse', checked: true }).waitFor()
  await phone.press('Next')
  await pickDays(phone, '17 May 2027', '19 May 2027')
  await pick(phone, 'Start time', { Time: '2200' })
  await pick(phone, 'End time', { Time: '0600' })
  await phone.press('Yes')
  // Takes the suppliers out, which leaves the internal pool alone in the order expected below.
  await page.getByRole('checkbox', { name: 'Suppliers', exact: true }).click()
  await goToReview(phone, { isNew: true })
  // The last of the nights starts on 19 May at 22:00 and so ends on the 20th.
  await phone.sees('2027-05-20 06:00:00')
  // On 18 May the first night, that of the 17th, has passed. Setting the clock back then shows
  // that the refused form can still be sent.
  await page.clock.setSystemTime('2027-05-18T08:00:00Z')
  await phone.press('Book now')
  await phone.sees("Days that have passed can't be booked.")
  await page.clock.setSystemTime('2027-05-14T08:00:00Z')
  await phone.press('Book now')
  await phone.sees('Success!')
  expect(await stored(phone, 10)).toEqual(before)
  const [body] = await sent(phone, 'POST /api/bookings')
  const bookings = ['17', '18', '19'].map((day) => ({
    start_date: `2027-05-${day} 22:00:00`,
    end_date: `2027-05-${Number(day) + 1} 06:00:00`,
  }))
  // The copy must not be forced on a talent, whoever has the booking that it was made from.
  expect(body).toMatchObject({ bookings, force_assign: false, pools_config: { order: ['internal_pool'] } })

  await phone.press('Go to my bookings list')
  // Nothing is changed in this copy, so the talents, suppliers and intervals in its request can
  // only come from booking 43.
  await openForm(phone, { actionType: 'duplicate', bookingId: 43 })
  await phone.press('Next')
  await goToReview(phone)
  await phone.press('Book now')
  await phone.sees('Success!')
  const [, second] = await sent(phone, 'POST /api/bookings')
  expect(second).toMatchObject({
    internal_pool: { talents: [102, 103], sending_interval_minutes: 120 },
    external_pool: { suppliers: [30, 31], sending_interval_minutes: 120 },
  })
})

journey('what a supplier copies stays for the customer for whom it was booked', async ({ phone }) => {
  await signIn(phone, 'supplier@brovanta.test')
  await openStored(phone, 40, 'Duplicate')
  await phone.page.getByRole('radio', { name: 'Nurse', checked: true }).waitFor()
  await phone.press('Next')
  await bookToAddress(phone)
  await phone.sees('Success!')
  // A supplier's booking goes to an address of its own, and the body has to name the customer,
  // whom the supplier never picks here.
  const [body] = await sent(phone, 'POST /api/bookings/as-middleman')
  expect(body).toMatchObject({ customer_id: 112, department_id: 4, external_department_id: 30 })
})

journey('going back and forth through the steps loses nothing', async ({ phone }) => {
  const { page } = phone
  await signIn(phone)
  await openNewBooking(phone)
  await chooseService(phone, 'Nurse')
  await phone.press('Next')
  await pickDays(phone, '17 May 2027', '19 May 2027')
  await pick(phone, 'End time', { Time: '1500' })
  await phone.press('Add a Break')
  await page.getByRole('textbox', { name: 'Minutes' }).fill('30')
  await goToReview(phone, { isNew: true, note: 'Ring the bell.' })
  // Three steps back lead from the review to the choice of the service.
  await phone.press('Back')
  await phone.press('Back')
  await phone.press('Back')
  await page.getByRole('radio', { name: 'Nurse', checked: true }).waitFor()
  await phone.press('Next')
  // Both locators must match the same element: the end field has to show 15:00 itself, not some
  // other button.
  await field(phone, 'End time')
    .and(page.getByRole('button', { name: /15:00/ }))
    .waitFor()
  await goToReview(phone)
  await phone.press('Book now')
  await phone.sees('Success!')
  // The start was never picked, so just its hour is checked. The empty start passed to the helper
  // is overwritten right after the spread.
  expect(await sent(phone, 'POST /api/bookings')).toEqual([
    expect.objectContaining({
      note: 'Ring the bell.',
      booking_breaks: [{ minutes: 30, from: '', to: '' }],
      bookings: ['17', '18', '19'].map((day) => ({
        ...at(day, '', '15:00'),
        start_date: expect.stringContaining(`2027-05-${day} 10:`),
      })),
    }),
  ])
  // A further calculation, such as one set off by merely stepping back and forth, would break this
  // count.
  expect(await phone.service.log('POST /api/bookings/calculate-timeslots')).toHaveLength(3)
  // What the form covers loads no further pages.
  expect((await phone.service.log('GET /api/active-bookings')).map(({ query }) => query.page)).toEqual(['1'])
})

journey(
  'what is ticked while the form still loads stays, and who goes back meanwhile is not led on',
  async ({ phone }) => {
    const { page, service } = phone
    const REQUEST = 'POST /api/bookings/calculate-timeslots'
    await signIn(phone)
    await openNewBooking(phone)
    await chooseService(phone, 'Nurse')
    // Both answers come late, so the tap on Suppliers below falls in a time when the form is still
    // loading, and the calculation outlasts the steps forward and back.
    await service.fault({ path: '/api/supplier-departments', delay_ms: 3000 })
    await service.fault({ path: '/api/bookings/calculate-timeslots', delay_ms: 4000 })
    await phone.press('Next')
    await page.getByRole('checkbox', { name: 'Suppliers', exact: true }).click()
    await phone.press('Next')
    await phone.press('Back')
    // Waits until the slow calculation has been answered. Only then does the check for the first
    // step mean something, as a late answer could have led the form on until here.
    await expect.poll(async () => (await service.log(REQUEST)).map(({ status }) => status)).toEqual([200])
    await page.getByRole('radio', { name: 'Nurse', checked: true }).waitFor()
    await phone.press('Next')
    // The tap had taken the tick away, and the late list of suppliers must not put it back.
    await page.getByRole('checkbox', { name: 'Suppliers', exact: true, checked: false }).waitFor()
    await goToReview(phone, { isNew: true })
    await phone.press('Book now')
    await phone.sees('Success!')
    const [booking] = await sent(phone, 'POST /api/bookings')
    expect(booking).toMatchObject({ pools_config: { order: ['internal_pool'] } })
  },
)

journey('a talent gets a night shift at once; what fails on the way can be tried again', async ({ phone }) => {
  const { page, service } = phone
  // The text becomes part of a pattern, so '14:..' accepts any minutes. The name has to begin with
  // the field's label and end with the time.
  const end = (text: string) => page.getByRole('button', { name: new RegExp(`^End .*${text}$`) })
  await signIn(phone)
  await openNewBooking(phone)
  await chooseService(phone, 'Nurse')
  await phone.press('Next')
  await pick(phone, 'Start time', { Time: '2200' })
  await pick(phone, 'End time', { Time: '0600' })
  await phone.look('form-past-midnight')
  // An end at 06:00 lies before the start at 22:00, so the form asks whether the next day is
  // meant. No drops the typed end; Yes, further down, sets it to 15 May.
  await phone.press('No')
  await end('14:..').waitFor()
  await pick(phone, 'End time', { Time: '0600' })
  await phone.press('Yes')
  await end('15 May 2027 - 06:00').waitFor()

  await page.getByRole('checkbox', { name: 'Force Assign To Talent' }).click()
  // Going on without a talent must not leave this step, where the talent is picked next.
  await phone.press('Next')
  await phone.look('form-no-talent')
  await phone.press('Select a Talent')
  await page.getByRole('radio', { name: /^Ben Dahl/ }).click()
  await phone.look('form-talents')
  await phone.press('Close')
  await page.getByRole('button', { name: 'Ben Dahl' }).waitFor()

  const refusal = { status: 'error', message: 'Not reckoned.' }
  // The first tap on the checkbox meets this refusal. The second has to work without leaving the
  // form, or the single date and time field would not be there to fill in.
  await service.fault({ path: '/api/bookings/calculate-timeslots', status: 422, body: refusal })
  await page.getByRole('checkbox', { name: 'Single booking' }).click()
  await phone.sees('Not reckoned.')
  await page.getByRole('checkbox', { name: 'Single booking' }).click()
  await pick(phone, 'End date & time', { Date: '2027-05-15', Time: '0700' })
  await goToReview(phone, { isNew: true })
  await phone.press('Book now')
  await phone.sees('Success!')
  // As a single booking the night is one span, from 14 May 22:00 to 15 May 07:00, and the same
  // times make up its only shift.
  const times = { start_date: '2027-05-14 22:00:00', end_date: '2027-05-15 07:00:00' }
  expect(await sent(phone, 'POST /api/bookings')).toEqual([
    expect.objectContaining({ ...times, bookings: [times], force_assign: true, assigned_talent_id: 103 }),
  ])
})
