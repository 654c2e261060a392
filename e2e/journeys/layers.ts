// Sheets, menus and toasts beside the pages that they lie above.
import { expect } from '@playwright/test'
import { chooseService, goToReview, openNewBooking } from '../booking-form'
import { journey } from '../journey'
import type { Phone } from '../phone'

/**
 * This is a type for the compiler and nothing more. The object lives in the page, so the name can
 * be used inside functions given to page.evaluate, which run there.
 */
declare const brovantaPush: { open: (data: object) => void }

/** As if the user tapped the message in the phone's own list. */
const tapPush = ({ page }: Phone, type: string) => page.evaluate((type) => brovantaPush.open({ type }), type)

/**
 * Gives back a locator, which is looked up anew at each use. So the same value can later be
 * awaited as hidden, shown again or detached.
 */
async function openSheet(phone: Phone, choice: string) {
  await phone.press('Add')
  await phone.press(choice)
  return phone.page.getByRole('dialog')
}

journey('a tapped push message leads away from an open form, which waits as it was left', async ({ phone }) => {
  const { page } = phone
  await phone.signIn('customer@brovanta.test')
  await phone.openTab('More')
  await phone.press('Talents')
  const form = await openSheet(phone, 'Add talent directly')
  await form.getByLabel('Name', { exact: true }).fill('Nina Ros')
  // The button's name is its label, a comma and what is chosen, so the pattern ties down the label
  // alone.
  const services = form.getByRole('button', { name: /^Services, / })
  await services.click()
  const menu = page.getByRole('menu')
  // Waits until it rests.
  await menu.getByRole('menuitem').first().click({ trial: true })
  // Taken once the trial click has found the menu at rest. A box measured on the way would differ
  // from the one compared below, which must be equal to the pixel.
  const place = await menu.boundingBox()

  await tapPush(phone, 'booking-assigned')
  // Hidden is also met by an element that is gone. That the menu was kept shows further down, when
  // it is back without having been opened again.
  await menu.waitFor({ state: 'hidden' })
  await expect(form).toBeHidden()
  await phone.look('push-above-form')
  // This page has menus of its own, and the Escape key is for them.
  await phone.press('Mark all as read')
  // The button opens a menu whose item bears the same name, so this waits for the item and not for
  // the button.
  await page.getByRole('menuitem', { name: 'Mark all as read' }).waitFor()
  await page.keyboard.press('Escape')
  await page.getByRole('menuitem', { name: 'Mark all as read' }).waitFor({ state: 'detached' })
  // Nothing is open on this page any more. If this second Escape reached the menu that waits out
  // of sight, the menu would not be there on the return to More.
  await page.keyboard.press('Escape')

  await phone.openTab('More')
  await menu.waitFor()
  expect(await menu.boundingBox()).toEqual(place)
  // One Escape takes away the topmost layer: the menu goes, while the form below it stays with its
  // name filled in.
  await page.keyboard.press('Escape')
  await menu.waitFor({ state: 'detached' })
  await expect(form.getByLabel('Name', { exact: true })).toHaveValue('Nina Ros')

  const address = form.getByLabel('Address', { exact: true })
  // The second round has no menu open, but the focus in a field. Both must outlast the detour.
  await address.focus()
  await tapPush(phone, 'booking-assigned')
  await form.waitFor({ state: 'hidden' })
  await phone.openTab('More')
  // The two locators joined by and() match one element that is the address field and has the
  // focus, so the wait ends once the focus is back.
  await address.and(page.locator(':focus')).waitFor()
  await page.keyboard.press('Escape')
  await form.waitFor({ state: 'detached' })
})

journey('a tapped push message asks before it closes a form, once something is filled in', async ({ phone }) => {
  const { page } = phone
  // Stands for having arrived at the page that the message leads to.
  const news = page.getByRole('button', { name: 'Mark all as read' }).filter({ visible: true })
  await phone.signIn('customer@brovanta.test')
  await openNewBooking(phone)
  await page.getByRole('radio', { name: 'Nurse' }).waitFor()
  // Nothing is chosen yet, so the message leads on without a question: no answer is given before
  // the news is awaited.
  await tapPush(phone, 'booking-assigned')
  await news.waitFor()

  await openNewBooking(phone)
  await chooseService(phone, 'Nurse')
  await tapPush(phone, 'booking-assigned')
  await phone.press('No')
  await expect(page.getByRole('radio', { name: 'Nurse' })).toBeChecked()
  // The earlier No holds for that one tap. The next message has to ask again.
  await tapPush(phone, 'booking-assigned')
  await phone.press('Yes')
  await news.waitFor()

  await phone.openTab('More')
  await phone.press('Change password')
  await page.getByRole('textbox').first().fill('secret-1')
  await tapPush(phone, 'booking-assigned')
  await phone.sees('Leave this form?')
  await phone.look('push-above-password')
  await phone.press('Yes')
  await news.waitFor()
})

journey('whoever goes back from a page is asked first, once something is filled in', async ({ phone }) => {
  const { page } = phone
  // With checked in the locator, one wait proves both that the form is there and that the choice
  // is still in it.
  const nurse = page.getByRole('radio', { name: 'Nurse', checked: true })
  await phone.signIn('customer@brovanta.test')
  await openNewBooking(phone)
  await chooseService(phone, 'Nurse')
  // The steps share one form.
  await phone.press('Next')
  // Goes from the second step to the first, which must raise no question, as nothing is left
  // behind.
  await phone.press('Back')
  // The browser's own way back and the button on the page must both ask. Each is answered with No,
  // so the second begins where the first did.
  for (const leave of [() => page.goBack(), () => phone.press('Back')]) {
    await leave()
    await phone.sees('Leave this form?')
    await phone.press('No')
    await nurse.waitFor()
  }
  await phone.press('Back')
  await phone.press('Yes')
  await nurse.waitFor({ state: 'detached' })

  await phone.openTab('More')
  await phone.press('Settings')
  await phone.press('Booking confirmation')
  await page.getByRole('checkbox', { name: 'Reference: Required' }).click()
  await phone.press('Back')
  await phone.press('No')
  // Once it is saved, the page closes by itself.
  await phone.press('Save')
  await phone.sees('Booking confirmation settings saved')
  await phone.press('Language & region')
})

journey('whoever goes back while it is being booked is asked nothing', async ({ phone }) => {
  await phone.signIn('customer@brovanta.test')
  await openNewBooking(phone)
  await chooseService(phone, 'Nurse')
  await phone.press('Next')
  await goToReview(phone, { isNew: true })
  // Must be in place before the booking is sent. The request then hangs until release is called,
  // which leaves time to walk back through the pages.
  const release = await phone.hold('**/api/bookings')
  await phone.press('Book now')
  // Each page is seen before the next press; otherwise two quick presses could fall on the same
  // page. No question is answered on the way.
  for (const step of ['2/3 Confirmation fills', '1/3 Booking form', 'Nurse', 'Active bookings']) {
    await phone.press('Back')
    await phone.sees(step)
  }
  // The answer comes when the form has long been left, and the user must still hear of the
  // booking.
  release()
  await phone.sees('Your booking is now made')
})

journey('a sheet on its way in or out never pushes the page up', async ({ phone }) => {
  const { page } = phone
  await phone.signIn('customer@brovanta.test')
  await phone.openTab('More')
  /** As browsers do with what gets the focus: in each frame, until the sheet has come or gone. */
  const followSheet = page.evaluate(async () => {
    const sheet = () => document.querySelector('[role="dialog"]')
    const places = new Set<number>()
    // Runs while no sheet has come yet, and after that for as long as one is there. Three frames
    // without a sheet keep it going, as hasCome is still false; the first empty frame after the
    // sheet ends it.
    for (let hasCome = false; !hasCome || sheet(); hasCome ||= Boolean(sheet())) {
      await new Promise(requestAnimationFrame)
      sheet()?.lastElementChild?.scrollIntoView({ block: 'end' })
      // A set keeps each position once, so a page that stays put in every frame gives [0], and one
      // frame of scrolling adds a second number.
      places.add(document.documentElement.scrollTop)
    }
    return [...places]
  })
  await phone.press('Switch department')
  await page.getByRole('dialog').waitFor()
  // Closing the sheet is also what ends the loop in the page. Without it the promise awaited next
  // would not settle.
  await page.keyboard.press('Escape')
  expect(await followSheet).toEqual([0])
})

journey('a refusal says why, in a toast that is in nobody’s way', async ({ phone }) => {
  const { page, service, device } = phone
  // Installed before the page loads, so that the timers of the app are the ones that pauseAt and
  // runFor govern.
  await page.clock.install()
  await phone.signIn('customer@brovanta.test')
  await phone.openTab('More')
  await phone.press('Talents')
  const form = await openSheet(phone, 'Invite a talent')
  await form.getByLabel('Email address').fill('new@example.se')
  for (const [field, choice] of [
    ['Service', 'Nurse'],
    ['Invitation template', 'Short'],
  ] as const) {
    await form.getByRole('button', { name: new RegExp(`^${field}, `) }).click()
    await page.getByRole('menuitem', { name: choice, exact: true }).click()
  }
  // The toast has to show this text for the field, not the general message beside it.
  const errors = { email: ['This person has left.'] }
  const body = { message: 'The given data was invalid.', errors }
  await service.fault({ method: 'POST', path: '/api/*', status: 422, body })
  await phone.press('Send invitation')
  const toast = page.getByRole('alert').filter({ hasText: 'This person has left.' })
  await toast.waitFor()
  // It stays for five seconds only. Where the moment has passed already, the clock stands for the second try.
  await expect(async () => page.clock.pauseAt((await page.evaluate(() => Date.now())) + 100)).toPass()

  await phone.press('Close')
  // Time stands still now, so the form can finish closing only when the clock is moved by hand.
  // The two runs add 2000 ms, too little by themselves to use up the five seconds.
  await page.clock.runFor(1000)
  await form.waitFor({ state: 'detached' })
  const search = page.getByLabel('Search')
  const { x = 0, y = 0, width = 0, height = 0 } = (await toast.boundingBox()) ?? {}
  // The tap lands in the middle of the toast, yet the search field behind it must get the focus.
  await page.touchscreen.tap(x + width / 2, y + height / 2)
  await search.and(page.locator(':focus')).waitFor()

  // A touch that ends has no points left, so touchEnd is sent without a position and gives an
  // empty list.
  const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', at?: number) =>
    device.send('Input.dispatchTouchEvent', { type, touchPoints: at ? [{ x: 100, y: at }] : [] })
  await touch('touchStart', y + height / 2)
  // These are distances from the start, not steps: the finger ends 30 pixels higher, and that
  // swipe sends the toast away.
  for (const moved of [5, 15, 30]) await touch('touchMove', y + height / 2 - moved)
  await touch('touchEnd')
  await page.clock.runFor(1000)
  await toast.waitFor({ state: 'detached' })
})
