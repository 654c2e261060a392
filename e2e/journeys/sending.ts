/*
 * Drives the app in a browser against a test service and checks what is sent, and what is told,
 * when presses are doubled, answers are late or the session changes while a request is under way.
 * The journeys act through the page and then compare its texts with the service's request log.
 * Timing is set on purpose: faults add delays, and a hold keeps a request back until its release
 * is called. The tap helpers work with raw coordinates, so that a later tap meets whatever has
 * come to that place.
 */
import { expect } from '@playwright/test'
import { toStamp } from '../../service/frame/time'
import { journey } from '../journey'
import type { Phone } from '../phone'

const DAY = 24 * 60 * 60_000

/** As impatient people do. */
const pressTwice = ({ page }: Phone, name: string) => page.getByRole('button', { name, exact: true }).last().dblclick()

journey('a double press sends once, however quick the answer is', async ({ phone }) => {
  const { page, service } = phone
  await phone.open()
  await page.getByLabel('Email address').fill('customer@brovanta.test')
  await page.getByLabel('Password', { exact: true }).fill('not-this-one')
  await pressTwice(phone, 'Login')
  await phone.sees('Wrong e-mail or password.')
  // The refusal is on screen by now, so a login sent by the second click would stand in the log as
  // a second entry.
  expect(await service.log('POST /api/token')).toHaveLength(1)
  await page.getByLabel('Password', { exact: true }).fill('brovanta')
  await phone.press('Login')

  await phone.openTab('More')
  await phone.press('Settings')
  await phone.press('Booking confirmation')
  await page.getByRole('checkbox', { name: 'Reference: Required' }).click()
  await pressTwice(phone, 'Save')
  await phone.sees('Booking confirmation settings saved')
  // Counts requests of whatever method whose path begins like this, so a query string or an id
  // behind it can't hide a second one.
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
  // The half second leaves time to go to the Dashboard before the failure arrives. The fault has
  // to be in place before Save is pressed.
  await service.fault({ path: '/api/confirmation-fill-settings*', delay_ms: 500, status: 500, body: { message } })
  await phone.press('Save')
  await phone.openTab('Dashboard')
  await phone.sees(message)
  // The count would be 2 if both the screen left behind and the rest of the app told it.
  await expect(page.getByText(message)).toHaveCount(1)
  await page.getByRole('tab', { name: 'Dashboard', selected: true }).waitFor()
})

/** Where a finger would tap on a control, once it takes taps. */
async function placeOf({ page }: Phone, name: string) {
  // Playwright refuses to tap when a locator finds two elements, so hidden buttons of the same
  // name are left out.
  const control = page.getByRole('button', { name }).filter({ visible: true })
  // On trial Playwright waits until the button is visible, still and enabled, but doesn't tap. The
  // place is measured after that, when the button has stopped moving.
  await control.tap({ trial: true })
  // The browser counts the tap on trial: those that follow soon would be the second and the third.
  await page.waitForTimeout(1000)
  const { x, y, width, height } = (await control.boundingBox()) ?? { x: 0, y: 0, width: 0, height: 0 }
  // Halfway across and three quarters down: a button of 350 by 48 at x 20, y 600 is tapped at 195,
  // 636.
  return { x: x + width / 2, y: y + height * 0.75 }
}

/** Two taps of a finger at one place, whatever comes there after the first. */
async function tapTwice(phone: Phone, name: string) {
  const { x, y } = await placeOf(phone, name)
  // A tap on the touchscreen isn't tied to an element. A tap on the locator would look for the old
  // button again and so miss the case.
  const tap = () => phone.page.touchscreen.tap(x, y)
  // On a busy machine the app is still at the first when the second comes.
  const first = tap()
  await phone.page.waitForTimeout(150)
  // The second tap leaves 150 ms after the first, whether or not the first is done. Both are
  // awaited here, so that neither runs on into the next step.
  await Promise.all([first, tap()])
}

journey('the second tap of a double one does nothing to what the first has brought there', async ({ phone }) => {
  const { page } = phone
  // A talent is offered the two other roles. Had the second tap hit one of these buttons, the role
  // would have changed and the pair of names with it.
  const isTalent = () => expect(page.getByRole('button', { name: /^Switch to (customer|supplier)/ })).toHaveCount(2)
  await phone.signIn('everyone@brovanta.test')
  await phone.openTab('More')
  await tapTwice(phone, 'Switch to talent')
  await isTalent()
  await tapTwice(phone, 'Logout')
  // The question must still be open: a second tap that reached one of its buttons would have
  // closed it or logged out.
  await phone.press('No')
  await page.getByRole('alertdialog').waitFor({ state: 'detached' })
  await isTalent()
})

/** Taps a control, and goes on tapping there in the first moment after a text has come, or gone. */
async function tapOnceMore(phone: Phone, name: string, change: { text: string; isThere: boolean }) {
  const { page } = phone
  const place = await placeOf(phone, name)
  // Started before the tap and awaited after it, so that the page is already watching when the
  // text changes. The text must not yet be in the wanted state, or the clicks would begin before
  // the tap.
  const others = page.evaluate(
    ({ text, isThere, ...point }) =>
      new Promise<void>((resolve) => {
        // Clicks whatever is at the point now, once per frame until the end is reached. The target
        // is looked up anew each time, because the page changes underneath. Even if a slow frame
        // uses up the time, one click has been made.
        const tap = (end: number) => {
          const hit = document.elementFromPoint(point.x, point.y)
          hit?.dispatchEvent(new MouseEvent('click', { bubbles: true, detail: 1 }))
          if (performance.now() < end) requestAnimationFrame(() => tap(end))
          else resolve()
        }
        const look = () => {
          // Clicking goes on for 60 ms from the frame in which the change is noticed, about four
          // frames at 60 per second.
          if (document.body.innerText.includes(text) === isThere) tap(performance.now() + 60)
          else requestAnimationFrame(look)
        }
        look()
      }),
    { ...change, ...place },
  )
  await page.touchscreen.tap(place.x, place.y)
  await others
}

journey(
  'a tap too many does nothing on the page that has opened, nor to the row that has moved up',
  async ({ phone }) => {
    const { page, service } = phone
    await phone.signIn('customer@brovanta.test')
    await phone.openTab('More')
    // The extra clicks fall on the page that has just opened. That Language & region can be
    // pressed next shows that they led nowhere else.
    await tapOnceMore(phone, 'Settings', { text: 'Working Rules', isThere: true })
    await phone.press('Language & region')

    await phone.signIn('talent@brovanta.test')
    await phone.openTab('Notifications')
    await phone.openTab('Requests')
    // Once row 5 has gone, row 6 may lie under the same point. An extra click that counted would
    // decline it before the press below does.
    await tapOnceMore(phone, 'Ignore, ID: 5', { text: 'ID: 5', isThere: false })
    await phone.press('Ignore, ID: 6')
    await page.getByRole('button', { name: 'Ignore, ID: 6' }).waitFor({ state: 'detached' })
    expect(await service.log('POST /api/bookings/6/decline')).toHaveLength(1)
  },
)

journey('what is on its way is busy also where the page is opened anew, and nothing else is', async ({ phone }) => {
  const { page, service } = phone
  const open = (talent: string) => page.getByRole('button', { name: talent }).filter({ visible: true }).click()
  const hire = page.getByRole('button', { name: 'Hire Talent' }).filter({ visible: true })
  // Keeps the acceptance under way until release is called, so that its state can be looked at
  // from several pages.
  const release = await phone.hold('**/proposals/31/accept')
  await phone.signIn('customer@brovanta.test')
  await phone.openTab('Bookings')
  await phone.row(7).click()
  await phone.press('Proposals')
  await open('Anna Berg')
  await hire.click()
  await phone.press('Hire')
  await page.getByRole('dialog').getByRole('button', { name: 'Hire', disabled: true }).waitFor()
  await page.mouse.click(195, 20)
  await phone.press('Back')

  await open('Cleo Ek')
  // The busy state belongs to one proposal: Cleo's button stays free while Anna's is waiting, and
  // Anna's is still disabled when her page is opened again.
  await expect(hire).toBeEnabled()
  await phone.press('Back')
  await open('Anna Berg')
  await expect(hire).toBeDisabled()
  release()
  await phone.sees('Anna Berg is hired successfully')
  expect(await service.log('POST /api/bookings/7/proposals/31/accept')).toHaveLength(1)
})

journey('on a bad line a change is told, and shows, long before its list is read again', async ({ phone }) => {
  const { page, service } = phone
  const comment = page.getByLabel('Any other comment')
  await phone.signIn('customer@brovanta.test')
  await phone.openTab('More')
  await phone.press('Talents')
  await page.getByRole('button', { name: /^Ben Dahl/ }).click()
  await phone.openTab('Documents')
  await phone.sees('CV')
  await phone.openTab('Notes')
  await phone.sees('No results found')
  // Reading is slowed to a minute while writing keeps its speed. What shows from here on must
  // therefore come from the app's own knowledge of the change, not from a list read again.
  await service.fault({ method: 'GET', path: '/api/*', times: 0, delay_ms: 60_000 })

  await phone.press('Add')
  await comment.fill('Knows the ward.')
  await phone.press('Save')
  await phone.sees('Successfully added new note.')
  await page.getByRole('button', { name: /^Knows the ward[.]/ }).click()
  await comment.fill('Knows the ward well.')
  await phone.press('Save')
  // The names tell the two versions apart: the earlier pattern wants a full stop right after
  // "ward", which the new text doesn't have.
  await page.getByRole('button', { name: /^Knows the ward well/ }).click()
  await expect(comment).toHaveValue('Knows the ward well.')
  await phone.tapBeside()

  await phone.openTab('Documents')
  await phone.press('Options, CV')
  await page.getByRole('menuitem', { name: 'Delete' }).click()
  await phone.press('Yes')
  await page.getByRole('button', { name: 'Options, CV' }).waitFor({ state: 'detached' })
})

journey('who signs in next neither waits for what somebody else has sent, nor hears of it', async ({ phone }) => {
  const { page } = phone
  await phone.signIn('tracker@brovanta.test')
  await phone.press('Start time tracker')
  await page.getByRole('button', { name: /^Booking, .*Nurse$/ }).waitFor()
  const release = await phone.hold('**/api/check-in')
  await phone.press('Check in')
  await phone.tapBeside()
  await phone.handTo('talent@brovanta.test')
  await page.getByRole('button', { name: 'Start time tracker' }).waitFor()

  // The wait is set up before the release, or a quick answer could pass unnoticed.
  const answer = page.waitForResponse('**/api/check-in')
  release()
  await answer
  await phone.openTab('More')
  await phone.sees('Logout')
  // Read once, without a retry: an expectation that waits for zero would also pass after an alert
  // had come and gone.
  expect(await page.getByRole('alert').count()).toBe(0)
})

journey('what takes two requests ends with the session, though the next one has only begun', async ({ phone }) => {
  const { page, service } = phone
  const sheet = page.getByRole('dialog')
  await phone.signIn('customer@brovanta.test')
  await phone.openTab('More')
  await phone.press('Timesheets')
  await page.getByRole('button', { name: /^Anna Berg/ }).click()
  await page
    .getByRole('button', { name: /^Add, / })
    .last()
    .click()
  await phone.openTab('Leave')
  await sheet.getByRole('button', { name: /^Leave type/ }).click()
  await page.getByRole('radio', { name: 'Vacation' }).click()
  await sheet.last().getByRole('button', { name: /^End/ }).click()
  // Nine days are 777,600,000 ms. The first ten characters of the stamp fill the date field.
  await page.getByRole('textbox', { name: 'Date' }).fill(toStamp(Date.now() + 9 * DAY).slice(0, 10))
  await phone.press('Confirm')
  const releaseLeave = await phone.hold('**/api/holiday-requests')
  await phone.press('Apply & approve leave')
  await phone.tapBeside()
  await phone.press('Back')

  // Holds the next user's session at its start. The leave is answered in between, when the old
  // session is over and the new one isn't complete.
  const releaseProfile = await phone.hold('**/api/profile/**')
  const profile = page.waitForRequest('**/api/profile/**')
  await phone.handTo('everyone@brovanta.test')
  await profile
  const made = page.waitForResponse('**/api/holiday-requests')
  releaseLeave()
  await made
  releaseProfile()
  await phone.sees('Dashboard')
  await phone.openTab('More')
  await phone.sees('Logout')
  // The approval would be the second request, a PUT. An empty list shows that the first answer no
  // longer set it off.
  expect((await service.log()).filter(({ method }) => method === 'PUT')).toEqual([])
})

journey('the Tab key stays in the tab that is selected', async ({ phone }) => {
  const { page } = phone
  await phone.signIn('talent@brovanta.test')
  await phone.openTab('Notifications')
  await page.getByRole('tab', { name: 'Requests' }).waitFor()
  await phone.openTab('Dashboard')
  await page.getByRole('button', { name: 'Start time tracker' }).waitFor()
  // Runs inside the page. Without a hidden ancestor closest gives null and the result is false;
  // without an active element the left side is undefined, which counts as hidden too.
  const isHidden = () => document.activeElement?.closest('[aria-hidden="true"]') !== null
  for (let turn = 0; turn < 20; turn += 1) {
    await page.keyboard.press('Tab')
    expect(await page.evaluate(isHidden)).toBe(false)
  }
})
