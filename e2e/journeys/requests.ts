/*
 * Plays out how talents and suppliers answer booking requests, above all when the booking changes,
 * is taken or is cancelled while they look at it. A journey signs in on the phone and opens the
 * requests, then lets another party act through the service behind the app's back, and taps on
 * what the screen still shows. Held answers fix the order in which replies reach the app. What the
 * user reads is checked on the page, what was sent is checked in the log, so a step has to wait
 * for the old state to be visible before it changes the data.
 */
import { expect, type Locator } from '@playwright/test'
import type { Booking } from '../../src/api/bookings'
import { journey } from '../journey'
import type { Phone } from '../phone'

async function openRequests(phone: Phone, email: string) {
  await phone.signIn(email)
  await phone.openTab('Notifications')
  await phone.openTab('Requests')
}

/**
 * A locator is looked up anew at each use, so this finds whichever details are open at that
 * moment.
 */
const details = ({ page }: Phone) => page.getByRole('dialog', { name: 'Booking details' })

/**
 * The anchors keep a count of 5 from matching 15 or 50; the space before the number may be
 * missing.
 */
const waitForCount = ({ page }: Phone, count: number) =>
  page.getByRole('tab', { name: new RegExp(`^Requests ?${count}$`) }).waitFor()

/** What was answered to requests. */
async function replies({ service }: Phone) {
  // The path "/api/bookings/5/accept" becomes "5 accept", paired with its body. The pattern ends
  // at the action, so other requests about a booking are left out, and the order of sending is
  // kept.
  const sent = await service.log()
  return sent
    .filter(({ method, path }) => method === 'POST' && /\/bookings\/\d+\/(accept|decline|forward)$/.test(path))
    .map(({ path, body }) => [path.split('/').slice(-2).join(' '), body])
}

journey('a talent takes a moved booking, reads why another is refused, and ignores a group', async ({ phone }) => {
  const { page, service } = phone
  await openRequests(phone, 'talent@brovanta.test')
  await phone.look('requests')
  // The count goes from 5 to 4 with booking 6 and to 3 with the group, which counts as one
  // request. The refused booking 5 stays in it.
  await waitForCount(phone, 5)
  await phone.press('Accept, ID: 5')
  await details(phone)
    .getByText(/^Anna Berg is already booked/)
    .waitFor()
  await phone.look('request-refused')
  await phone.tapBeside()

  await phone.press('Details, ID: 6')
  const accept = details(phone).getByRole('button', { name: 'Accept' })
  // The details must show the old time before the booking is moved; opened later, they would load
  // the new one and there would be no change to report.
  await accept.waitFor()
  const change = (method: string, body?: object) =>
    service.ask<{ booking: Booking }>('customer@brovanta.test', method, '/api/bookings/6', body)
  // The booking is sent back whole with only its start altered, from 08:00 to 05:00. The end
  // stays, which is why the details then read 05:00 - 16:00.
  const { start_date, ...shift } = (await change('GET')).booking
  await change('PUT', { ...shift, start_date: start_date.replace('08:00', '05:00') })
  // This tap finds the booking changed and sends no acceptance: the replies checked below hold "6
  // accept" just once. The second tap, made with the new time on the screen, is the one that
  // counts.
  await accept.click()
  await phone.sees(/^This has changed meanwhile/)
  await details(phone).getByText('05:00 - 16:00').waitFor()
  await accept.click()
  await phone.sees(/^You are assigned to Elm Ward's booking for Nurse, .* @ 05:00$/)
  await details(phone).waitFor({ state: 'detached' })
  await page.getByRole('button', { name: 'Accept, ID: 6' }).waitFor({ state: 'detached' })
  await waitForCount(phone, 4)

  // Cancelling first shows that the question can be left without an answer being sent; a decline
  // from this round would turn up as an additional entry in the replies.
  await phone.press('Ignore all, Group ID: 2')
  await phone.press('Cancel')
  await phone.press('Ignore all, Group ID: 2')
  await phone.sees('All bookings in this group will be ignored.')
  await phone.press('Ignore all')
  await phone.sees('Booking 24 is declined')
  await page.getByRole('button', { name: 'Details, Group ID: 2' }).waitFor({ state: 'detached' })
  await waitForCount(phone, 3)
  expect(await replies(phone)).toEqual([
    ['5 accept', { booking_id: 5, talent_id: 102, department_id: 1 }],
    ['6 accept', { booking_id: 6, talent_id: 102, department_id: 1 }],
    ['24 decline', { booking_id: 24, talent_id: 102, department_id: 1 }],
  ])

  await phone.openTab('Bookings')
  await phone.row(6).waitFor()
})

/** As people do who see nothing happen. */
const tapForASecond = (control: Locator) =>
  control.evaluate(async (element) => {
    // The place is measured once and then kept, like a finger that does not move. A normal
    // Playwright click would wait for the button to be ready and so never hit what has taken its
    // place.
    const { x, y, width, height } = element.getBoundingClientRect()
    for (const end = performance.now() + 1000; performance.now() < end;) {
      // Looked up in each round, since a dialog or the next request may have come to lie under the
      // point. Outside the viewport there is no element, hence the optional call.
      const hit = document.elementFromPoint(x + width / 2, y + height / 2)
      // The point may lie on a child of the button, so the event has to bubble to reach the
      // handler.
      hit?.dispatchEvent(new MouseEvent('click', { bubbles: true, detail: 1 }))
      // The pause lets the page render between taps; with 50 ms each, a second holds about 20 of
      // them.
      await new Promise((resolve) => setTimeout(resolve, 50))
    }
  })

journey('new requests are counted, and who taps "Accept" too often gets one booking', async ({ phone }) => {
  const { page, service } = phone
  const accept = page.getByRole('button', { name: /^Accept, ID/ })
  await phone.signIn('pool06@brovanta.test')
  // Zero is awaited before anything is forwarded, so the 3 seen later must have reached the app
  // while it was running.
  await page.getByRole('tab', { name: '0 Notifications' }).waitFor()
  for (const id of [6, 44, 45]) {
    const request = { talent_ids: [126], department_id: 1 }
    await service.ask('customer@brovanta.test', 'POST', `/api/bookings/${id}/forward`, request)
  }
  await phone.openTab('Bookings')
  await page.getByRole('tab', { name: '3 Notifications' }).waitFor()
  await phone.openTab('Notifications')
  await phone.openTab('Requests')
  await waitForCount(phone, 3)
  await tapForASecond(accept.first())
  await phone.sees(/^You are assigned to Elm Ward's booking for .*, \d\d \w{3} \d{4} @ \d\d:\d\d$/)
  await waitForCount(phone, 2)
  await expect(accept).toHaveCount(2)
  // About twenty taps have led to one acceptance, and the two other requests are still open,
  // although one of them may have moved under the finger.
  expect((await service.log()).filter(({ path }) => path.endsWith('/accept'))).toHaveLength(1)
})

journey(
  'a supplier asks its talents and gives a booking to one; another booking is gone meanwhile',
  async ({ phone }) => {
    const { page, service } = phone
    await openRequests(phone, 'supplier@brovanta.test')
    await phone.press('Ignore, ID: 7')
    await phone.sees('What your talents have proposed for this booking will be withdrawn.')
    await phone.look('ignoring-proposals')
    await phone.press('Cancel')
    // The warning alone must not answer the request: after Cancel nothing has been sent.
    expect(await replies(phone)).toEqual([])
    await phone.press('Make proposal, ID: 7')
    await page.getByRole('button', { name: 'Send request now, Dan Oker' }).waitFor()
    await page.getByRole('button', { name: 'Request sent, Cleo Ek' }).waitFor()
    // Booking 7 lets the supplier ask its talents but not assign them. The two buttons awaited
    // above show that the list has loaded, without which a count of zero would mean nothing.
    await expect(page.getByRole('button', { name: /^Assign, / })).toHaveCount(0)
    await phone.press('Close')
    await phone.press('Details, ID: 12')
    await details(phone).getByRole('button', { name: 'Assign' }).click()
    const talents = page.getByRole('dialog', { name: 'Assign Talent' })
    // The list has to be on the screen before the colleague assigns talent 114; the tap that
    // follows then works on outdated data and is refused.
    await talents
      .getByRole('button', { name: /^Assign, / })
      .first()
      .waitFor()
    const byColleague = { talent_id: 114, department_id: 30 }
    await service.ask('supplier@brovanta.test', 'POST', '/api/bookings/12/accept', byColleague)
    await talents
      .getByRole('button', { name: /^Assign, / })
      .first()
      .click()
    await phone.sees('This booking is already assigned.')
    await talents.waitFor({ state: 'detached' })
    // The refusal is followed by who has the booking now, the colleague's choice and not
    // necessarily the talent just tapped.
    await phone.sees("Dan Oker is assigned to Elm Ward's booking for Nurse")
    await phone.look('assigning-refused')
    await phone.tapBeside()
    await page.getByRole('button', { name: 'Details, ID: 12' }).waitFor({ state: 'detached' })

    await phone.press('Assign Talent, ID: 13')
    await phone.press('Send request to all talents')
    await phone.sees('Booking request is sent to all 3 talents')
    await phone.look('assigning-request')
    await talents.getByRole('button', { name: 'Assign, Cleo Ek' }).click()
    await phone.sees("Cleo Ek is assigned to Elm Ward's booking for Nurse")
    await phone.row(13).waitFor()
    // Earlier answers concern booking 12; the last two are the request to all three talents and
    // the assignment of Cleo Ek, who is 104.
    const sent = (await replies(phone)).slice(-2)
    expect(sent).toEqual([
      ['13 forward', { booking_id: 13, talent_ids: [104, 114, 115], same_talent: true, department_id: 30 }],
      ['13 accept', { booking_id: 13, talent_id: 104, same_talent: true, department_id: 30 }],
    ])
  },
)

journey('a talent applies for a marketplace booking, and its customer finds the proposal', async ({ phone }) => {
  const { page, service } = phone
  const sent = () => service.log('POST /api/bookings/8/talent-proposals')
  await openRequests(phone, 'talent@brovanta.test')
  await phone.press('Make proposal, ID: 8')
  await page.getByLabel('Write cover letter').fill('I know the ward.')
  await page.getByLabel('Budget (kr/h)').fill('250')
  await phone.sees('You must enter a budget within the requirements of the booking')
  // The listener has to exist before the button is pressed, because the chooser opens at once.
  const chooser = page.waitForEvent('filechooser')
  await phone.press('Add attachment')
  await (await chooser).setFiles({ name: 'Diploma.pdf', mimeType: 'application/pdf', buffer: Buffer.from('%PDF-1.4') })
  await phone.sees('Diploma.pdf')
  await phone.press('Submit proposal')
  expect(await sent()).toEqual([])
  // The question without an answer stands far above the button.
  await expect(page.getByRole('textbox', { name: 'Your answer' })).toBeInViewport()

  // Leaving for the chat and coming back must not lose the draft.
  await phone.openTab('Chat')
  await phone.openTab('Proposal')
  await expect(page.getByLabel('Write cover letter')).toHaveValue('I know the ward.')
  await page.getByRole('textbox', { name: 'Your answer' }).fill('Kind people')
  await phone.look('making-proposal')
  // Held before the proposal is submitted, so that the list of requests cannot be refreshed from
  // the service and the app has to drop booking 8 by itself.
  const release = await phone.holdReading('potential-bookings')
  // Whether the shifts have been moved is read first; what comes after that takes long.
  const check = page.waitForResponse(/talent-proposals\?/)
  await phone.press('Submit proposal')
  await check
  // The check before sending reads proposals as well, so this hold may begin only after its
  // response; set earlier, it would stop the submission itself.
  const releaseProposals = await phone.holdReading('bookings/8/talent-proposals')
  // Both readings are still held here, so the form turns into a read-only proposal without waiting
  // for them.
  await expect(page.getByRole('textbox')).toHaveCount(0)
  await phone.sees('Diploma.pdf')
  await phone.press('Back')
  await phone.openTab('Notifications')
  await phone.openTab('Requests')
  // Booking 5 proves that the list is shown; on an empty page the absence of booking 8 would say
  // nothing.
  await page.getByRole('button', { name: 'Details, ID: 5' }).waitFor()
  await expect(page.getByRole('button', { name: 'Details, ID: 8' })).toHaveCount(0)
  release()
  releaseProposals()

  await phone.openTab('Bookings')
  await phone.row(8).click()
  await phone.openTab('Proposal')
  await page.getByRole('button', { name: 'Download Diploma' }).waitFor()
  await expect(page.getByRole('textbox')).toHaveCount(0)
  await expect(page.getByRole('checkbox', { disabled: false })).toHaveCount(0)
  await page.getByText('View answers').click()
  await phone.sees('Kind people')

  await phone.signIn('customer@brovanta.test')
  await phone.openTab('Bookings')
  await phone.row(8).click()
  await phone.press('Proposals')
  await page
    .getByRole('button', { name: /Anna Berg/ })
    .getByText('Pending')
    .waitFor()

  const change = (method: string, body?: object) =>
    service.ask<{ booking: Booking }>('customer@brovanta.test', method, '/api/bookings/8', body)
  // The inner GET runs first, and the booking goes back unchanged but for a deadline that has
  // passed.
  await change('PUT', { ...(await change('GET')).booking, proposal_deadline: '2026-01-01 12:00:00' })
  await openRequests(phone, 'talent2@brovanta.test')
  await phone.press('Make proposal, ID: 8')
  await phone.sees('This booking takes no more proposals.')
  await phone.look('proposal-past-deadline')
  await expect(page.getByRole('button', { name: 'Submit proposal' })).toHaveCount(0)
})

journey('of two answers that are refused one after the other, each says which one it was', async ({ phone }) => {
  const { page, service } = phone
  await openRequests(phone, 'talent@brovanta.test')
  await service.ask('customer@brovanta.test', 'POST', '/api/bookings/6/accept', { talent_id: 103, department_id: 1 })
  // Both answers are held before either button is pressed, so the journey decides which refusal
  // comes first.
  const [answerFirst, answerSecond] = [
    await phone.hold('**/bookings/6/accept'),
    await phone.hold('**/bookings/5/accept'),
  ]
  await phone.press('Accept, ID: 6')
  await phone.press('Accept, ID: 5')
  answerFirst()
  await details(phone).getByText('This booking is already assigned.').waitFor()
  // The details of booking 6 are open by now, so the second refusal appears in a toast, which
  // names service and time to tell the bookings apart.
  answerSecond()
  const toast = page.getByRole('alert')
  await toast.getByText(/^Anna Berg is already booked/).waitFor()
  await toast.getByText(/^Nurse, .* @ \d\d:\d\d$/).waitFor()
  await phone.look('request-refused-beside-another')
})

journey(
  'who is in another department by the time of a refusal reads it there, without the request',
  async ({ phone }) => {
    const { page } = phone
    await openRequests(phone, 'talent@brovanta.test')
    const answer = await phone.hold('**/bookings/5/accept')
    await phone.press('Accept, ID: 5')
    await phone.openTab('More')
    await phone.press('Switch department')
    await page.getByRole('dialog').getByText('Oak Ward').click()
    await phone.press('Close')
    // The refusal is let through only after the department has changed. Its text still appears,
    // but the request belongs to the department left behind and its details must not open.
    answer()
    await phone.sees(/^Anna Berg is already booked/)
    await phone.openTab('Notifications')
    await phone.sees('No booking request found')
    await expect(details(phone)).toHaveCount(0)
  },
)

journey('whoever answers too late reads that nobody is sought any more', async ({ phone }) => {
  const { page, service } = phone
  const isOver = () => phone.sees('Nobody is sought for this booking any more.')
  const act = (method: string, path: string, body?: object) =>
    service.ask<{ booking: Booking }>('customer@brovanta.test', method, `/api/bookings/${path}`, body)
  await openRequests(phone, 'talent@brovanta.test')
  const cancelled = page.getByRole('button', { name: 'Details, ID: 5' })
  // The request must be listed before it is cancelled, otherwise it would never appear and could
  // not be tapped.
  await cancelled.waitFor()
  await act('POST', '5/cancel')
  await cancelled.click()
  await isOver()
  await phone.tapBeside()
  await cancelled.waitFor({ state: 'detached' })

  await phone.press('Details, ID: 6')
  const accept = details(phone).getByRole('button', { name: 'Accept' })
  await accept.waitFor()
  await act('POST', '6/accept', { talent_id: 103, department_id: 1 })
  await accept.click()
  await phone.sees('This booking is already assigned.')
  await isOver()
  await phone.look('request-too-late')
  await phone.tapBeside()

  await phone.press('Details, Group ID: 2')
  const acceptAll = details(phone).getByRole('button', { name: 'Accept All' })
  await acceptAll.waitFor()
  // One booking of the group being taken is enough to have the acceptance of the whole group
  // refused.
  await act('POST', '24/accept', { talent_id: 103, department_id: 1 })
  await acceptAll.click()
  await phone.press('Accept All')
  await phone.sees('This booking is already assigned.')
  await isOver()
  await phone.tapBeside()

  await phone.press('Make proposal, ID: 8')
  await page.getByLabel('Write cover letter').fill('I know the ward.')
  await page.getByLabel('Budget (kr/h)').fill('180')
  await page.getByRole('textbox', { name: 'Your answer' }).fill('Kind people')
  // The screening questions are asked for because the booking is sent back whole in the next step.
  const { booking } = await act('GET', '8?include=screening_questions')
  // A budget of 180 fitted before; with the upper limit at 170 the submission reports both the
  // change and the budget. The next try uses 170, the limit itself.
  await act('PUT', '8', { ...booking, budget_to: 170 })
  await phone.press('Submit proposal')
  await phone.sees(/^This has changed meanwhile/)
  await phone.sees('You must enter a budget within the requirements of the booking')
  await page.getByLabel('Budget (kr/h)').fill('170')
  await act('PUT', '8/close-hiring', {})
  await phone.press('Submit proposal')
  await isOver()
  await phone.look('proposal-too-late')

  // Two days ahead by UTC, so the interview lies in the future at whatever hour this runs: started
  // at 23:59, it is still some 34 hours to 10:00.
  const [date] = new Date(Date.now() + 2 * 24 * 60 * 60 * 1000).toISOString().split('T')
  const phoneCall = { appearance: 'Phone', appearance_option: '08-123' }
  const schedules = [{ start_date: `${date} 10:00:00`, end_date: `${date} 11:00:00`, ...phoneCall }]
  await act('POST', '7/interview-requests', { talent_id: 104, external_department_id: 30, schedules })
  await phone.signIn('talent3@brovanta.test')
  await phone.openTab('Bookings')
  await phone.row(7).click()
  await page.getByRole('button', { name: /Clara Holm/ }).click()
  await page.getByRole('checkbox').click()
  // Hiring is closed only after a time has been ticked, so the form is complete and the refusal
  // can come from nothing else.
  await act('PUT', '7/close-hiring', {})
  await phone.press('Submit to supplier')
  await isOver()
  await phone.look('interview-too-late')

  await openRequests(phone, 'supplier@brovanta.test')
  await phone.press('Details, ID: 13')
  await details(phone).getByRole('button', { name: 'Assign' }).waitFor()
  // Cancelled while the details are open, so "Ignore" answers a request that no longer exists.
  await act('POST', '13/cancel')
  await details(phone).getByRole('button', { name: 'Ignore' }).click()
  await phone.sees('There is no open request.')
  await phone.sees('You are no longer asked')
  await phone.look('request-taken-back')
})

journey(
  'an agency goes on while it assigns a talent, and stays at a request that was taken back',
  async ({ phone }) => {
    const { page, service } = phone
    const assign = (talent: string) => page.getByRole('button', { name: `Assign, ${talent}` })
    await openRequests(phone, 'supplier@brovanta.test')
    // While this answer is held, the assignment of Cleo Ek stays undecided: the other talents are
    // locked, yet the dialog can be closed and other requests opened.
    const answer = await phone.hold('**/bookings/12/accept')
    await phone.press('Assign Talent, ID: 12')
    await assign('Cleo Ek').click()
    await expect(assign('Dan Oker')).toBeDisabled()
    await phone.press('Close')
    await service.ask('customer@brovanta.test', 'POST', '/api/bookings/13/cancel')
    await phone.press('Assign Talent, ID: 13')
    await phone.sees('You are no longer asked')
    // The success for booking 12 arrives while the dialog of booking 13 is open; it has to be
    // announced without closing that dialog, which is closed by hand below.
    answer()
    await phone.sees("Cleo Ek is assigned to Elm Ward's booking for Nurse")
    await phone.look('assigning-taken-back')
    await phone.press('Close')
    // Booking 7 shows that the list is there before 12 and 13 are checked to be missing.
    await page.getByRole('button', { name: 'Details, ID: 7' }).waitFor()
    await expect(page.getByRole('button', { name: /^Details, ID: 1[23]$/ })).toHaveCount(0)
  },
)
