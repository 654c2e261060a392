// The controls of the component kit, on the page that shows them all: by mouse, finger and keyboard.
import { expect, type Locator } from '@playwright/test'
import { journey } from '../journey'
import type { Phone } from '../phone'

// Their page is a part of the app for development alone.
journey.use({ service: { app: process.env.DEV_APP } })

/**
 * Stops at a known moment, 14 May 2027, set before the page opens, so calendars start in that
 * month on whatever day this runs. Nobody is signed in.
 */
async function openKit(phone: Phone, section: string) {
  await phone.page.clock.install({ time: '2027-05-14T08:00:00Z' })
  await phone.open(`/kit/${section}`)
  await phone.page.getByRole('heading', { name: section, exact: true }).waitFor()
}

/**
 * exact counts for strings alone: '17' won't find a button called 'Check-in 17:45', while a
 * pattern matches as it is written.
 */
const button = ({ page }: Phone, name: string | RegExp) => page.getByRole('button', { name, exact: true })
const dialog = ({ page }: Phone, name: string | RegExp) => page.getByRole('dialog', { name })

/**
 * Matches only while the control itself has the focus, and waits for that, as the focus may move a
 * little after a layer has closed.
 */
const hasFocus = ({ page }: Phone, control: Locator) => control.and(page.locator(':focus')).waitFor()

/** The height of its middle as it is now. */
async function heightNow(control: Locator) {
  const box = await control.boundingBox()
  // A box from 100 with a height of 40 gives 120. A control that isn't drawn gives NaN, which
  // equals no height and is greater than none, so a poll goes on.
  return box ? box.y + box.height / 2 : NaN
}

/** The height of its middle, once a finger could press it. That may scroll. */
async function middleOf(control: Locator) {
  // A trial tap waits until the control is visible, at rest and not covered, scrolling if need be,
  // but doesn't press it.
  await control.tap({ trial: true })
  return heightNow(control)
}

/** A finger on the screen, which moves from one height to another; it may rest first, until something is so. */
async function swipe({ page, device }: Phone, from: number, to: number, rest?: () => Promise<void>) {
  const send = (type: 'touchStart' | 'touchMove' | 'touchEnd', y?: number) =>
    device.send('Input.dispatchTouchEvent', { type, touchPoints: y === undefined ? [] : [{ x: 60, y }] })
  await send('touchStart', from)
  // A rest comes after the touch and before the first move, so that the page can take it for a
  // held finger.
  await rest?.()
  for (let step = 1; step <= 10; step += 1) {
    // Ten equal steps: from 300 to 500 they are 320, 340 and so on up to 500. One single leap
    // would not look like a finger being drawn along.
    await send('touchMove', from + ((to - from) * step) / 10)
    await page.waitForTimeout(16)
  }
  await send('touchEnd')
}

// The name of a section serves as its address, its heading and the name of its picture, so a new
// one has to agree in all three.
for (const section of ['calendars', 'controls', 'files', 'form', 'overlay', 'selects']) {
  journey(`screen readers can tell all ${section}`, async ({ phone }) => {
    await openKit(phone, section)
    await phone.look(`kit-${section}`)
  })
}

journey('the labels of all kinds of fields stand in one line', async ({ phone }) => {
  await openKit(phone, 'form')
  const labels = ['Input', 'Floating text', 'Searchable picker', 'Dropdown', 'Picker', 'Tags', 'Date', 'From date']
  const places = labels.map((label) => phone.page.getByText(label, { exact: true }).first().boundingBox())
  // A label that isn't drawn has no box and gives undefined, which fails the comparison just as a
  // wrong place does.
  expect((await Promise.all(places)).map((place) => place?.x)).toEqual(labels.map(() => 29))
})

journey('a range of days reaches into the next month; a finger pulls its panel away', async ({ phone }) => {
  await openKit(phone, 'calendars')
  await button(phone, 'Date range').tap()
  await button(phone, '28 May 2027').tap()
  // The first day, chosen in May, has to survive the turn to June.
  await button(phone, 'Next').tap()
  await button(phone, '3 June 2027').tap()
  await phone.look('kit-range')
  await button(phone, 'Apply').tap()
  await phone.sees('From 2027-05-28 to 2027-06-03')

  await button(phone, 'Date range').tap()
  const title = dialog(phone, 'Select date range').getByText('Select date range')
  // Measured through a trial tap, so the panel has come to rest before the finger touches it.
  // Pulling it down by 200 pixels closes it.
  const top = await middleOf(title)
  await swipe(phone, top, top + 200)
  await title.waitFor({ state: 'detached' })
})

journey('a time is chosen by finger, and typed', async ({ phone }) => {
  const { page } = phone
  await openKit(phone, 'calendars')
  await button(phone, /^Check-in/).tap()
  await button(phone, '17').tap()
  await button(phone, '45').tap()
  await phone.look('kit-time')
  await button(phone, 'Confirm').tap()
  await button(phone, 'Check-in 17:45').waitFor()

  await button(phone, /^Check-in/).press('Enter')
  await page.getByRole('textbox', { name: 'Time' }).focus()
  // Three digits are enough: 830 is read as 08:30, and Enter confirms it without the button.
  await page.keyboard.type('830')
  await page.keyboard.press('Enter')
  await button(phone, 'Check-in 08:30').waitFor()
})

journey('several of a thousand talents are found by search and ticked, by keyboard alone', async ({ phone }) => {
  const { page } = phone
  await openKit(phone, 'selects')
  await button(phone, /^Talents, /).press('Enter')
  await phone.look('kit-talents')
  // Other search fields may be in the page but hidden; only the one on display is meant.
  const search = page.getByLabel('Search').filter({ visible: true })
  for (const name of ['Greta Holm 4', 'Hugo Dahl 9']) {
    await search.fill(name.toLowerCase())
    // Once a name that doesn't match has gone, the list is filtered. Before that, Tab could lead
    // to another talent's checkbox.
    await page.getByRole('checkbox', { name: 'Anna Ek', exact: true }).waitFor({ state: 'detached' })
    await page.keyboard.press('Tab')
    await hasFocus(phone, page.getByRole('checkbox', { name, checked: false }))
    await page.keyboard.press('Space')
    await page.getByRole('checkbox', { name, checked: true }).waitFor()
  }
  await page.keyboard.press('Escape')
  await dialog(phone, 'Talents').waitFor({ state: 'detached' })
  // Cecilia Ek and three others make four: the two ticked here were added to two chosen before.
  // The focus is back on the button that opened the list.
  await hasFocus(phone, button(phone, 'Talents, Cecilia Ek, +3 others'))
})

journey('a held finger and the arrow keys put rows in another order; a quick finger scrolls', async ({ phone }) => {
  const { page } = phone
  await openKit(phone, 'selects')
  const pools = page.getByRole('checkbox', { name: /^(Internal pool|External pool|Marketplace|Recipients|Other)$/ })
  const order = () =>
    pools.evaluateAll((elements) =>
      elements
        .map((element) => ({ name: element.textContent, top: element.getBoundingClientRect().top }))
        .sort((one, other) => one.top - other.top)
        .map(({ name }) => name),
    )
  const heightOf = (name: string) => middleOf(pools.getByText(name))

  await pools.first().scrollIntoViewIfNeeded()
  await page.getByRole('heading', { name: 'Pick lists' }).scrollIntoViewIfNeeded()
  // All of them come into sight before a finger is put on one.
  const goal = await heightOf('Marketplace')
  // Measured last, since measuring may scroll. If the page moved now, the goal would no longer be
  // right.
  const before = await heightOf('Internal pool')
  // A lifted row is drawn above its place, which stays empty.
  const isLifted = () => expect(pools.getByText('Internal pool')).toHaveCount(2)
  // The moves begin only when the row has been lifted; before that they would scroll the page.
  await swipe(phone, before, goal, isLifted)
  // Lowered to where Marketplace was, the row passes two others and becomes the third. Polled, as
  // the rows may still be moving.
  await expect.poll(order).toEqual(['External pool', 'Marketplace', 'Internal pool', 'Recipients', 'Other'])
  // The next row has moved up to exactly the height that the lifted one had, so no gap is left.
  await expect.poll(() => heightNow(pools.getByText('External pool'))).toBe(before)

  // Groups may lie within each other, and the outer ones contain the text too. The last match in
  // the document is the innermost, the row itself.
  await page.getByRole('group').filter({ hasText: 'External pool' }).last().press('ArrowDown')
  const reordered = ['Marketplace', 'External pool', 'Internal pool', 'Recipients', 'Other']
  await expect.poll(order).toEqual(reordered)

  // The page may be at its end: it has room above.
  await swipe(phone, before, before + 120)
  // Without a rest the finger scrolls: the first row slides down from its height, and the order
  // stays as it was.
  await expect.poll(() => heightNow(pools.getByText('Marketplace'))).toBeGreaterThan(before)
  expect(await order()).toEqual(reordered)
})

/**
 * One page with a single line of text. The journey below looks for that text as the name of the
 * drawn page, so both have to change together.
 */
const PDF = `%PDF-1.4
1 0 obj<</Type/Catalog/Pages 2 0 R>>endobj
2 0 obj<</Type/Pages/Kids[3 0 R]/Count 1>>endobj
3 0 obj<</Type/Page/Parent 2 0 R/MediaBox[0 0 300 400]/Contents 4 0 R/Resources<</Font<</F 5 0 R>>>>>>endobj
4 0 obj<</Length 52>>stream
BT /F 24 Tf 40 300 Td (Terms of the night shift) Tj ET
endstream endobj
5 0 obj<</Type/Font/Subtype/Type1/BaseFont/Helvetica>>endobj
trailer<</Root 1 0 R>>`

journey('of three files the storage refuses one; a PDF among the others can be read', async ({ phone }) => {
  const { page, service } = phone
  phone.expectError(/Upload failed The storage answered 403/)
  await phone.signIn('customer@brovanta.test', '/kit/files')
  // Lets the first upload pass and refuses the second, which is Refused.pdf; the third is taken
  // again.
  await service.fault({ method: 'PUT', path: '/storage/upload/*', skip: 1, status: 403 })
  const chooser = page.waitForEvent('filechooser')
  await button(phone, 'Add attachment').first().tap()
  const files = ['Terms.pdf', 'Refused.pdf', 'Plan.pdf']
  await (await chooser).setFiles(files.map((name) => ({ name, mimeType: 'application/pdf', buffer: Buffer.from(PDF) })))

  await phone.sees('Some error occurred when uploading')
  // Three files less the refused one: only those that were stored are counted.
  await button(phone, 'Send 2').waitFor()
  await expect(page.getByText('Refused.pdf').filter({ visible: true })).toHaveCount(1)
  await button(phone, 'Terms.pdf').tap()
  await dialog(phone, 'Terms.pdf').getByRole('img', { name: 'Terms of the night shift' }).waitFor()
  await phone.look('kit-pdf')
})

journey('Escape closes the top layer alone, and the focus goes back to where it was', async ({ phone }) => {
  const { page } = phone
  await openKit(phone, 'overlay')
  // Locators search when they are used, so these can be named before either sheet is open.
  const group = dialog(phone, 'New group')
  const inner = dialog(phone, 'Name needed')
  await button(phone, 'Sheet').press('Enter')
  await group.getByRole('button', { name: 'Another sheet' }).press('Enter')
  await inner.getByRole('button', { name: 'Menu' }).press('Enter')
  await page.getByRole('menuitem', { name: 'By rating' }).waitFor()
  await phone.look('kit-layers')
  // Three layers are open, the menu on top of two sheets. Each Escape may take one, and the focus
  // returns to the button that opened it.
  await page.keyboard.press('Escape')
  await page.getByRole('menu').waitFor({ state: 'detached' })
  await hasFocus(phone, inner.getByRole('button', { name: 'Menu' }))

  // The inner sheet wants a name before it goes.
  await page.keyboard.press('Escape')
  // The toast lies above all: if it took taps, a finger would hit it, not what lies beneath.
  await page.addStyleTag({ content: 'html [role="alert"] * { pointer-events: auto !important }' })
  // The trial fails if something else would receive the tap, which proves that the toast is on top
  // without touching it.
  await page.getByText('Enter a name first').tap({ trial: true })
  await inner.getByLabel('Name', { exact: true }).fill('Nights')
  await page.keyboard.press('Escape')
  await inner.waitFor({ state: 'detached' })
  await hasFocus(phone, group.getByRole('button', { name: 'Another sheet' }))

  await group.getByRole('button', { name: 'Question' }).press('Enter')
  const question = page.getByRole('alertdialog', { name: 'Remove this talent?' })
  await question.waitFor()
  // Escape doesn't stand for an answer: the question is still there for Cancel to be pressed, and
  // the sheet beneath stays open too.
  await page.keyboard.press('Escape')
  await question.getByRole('button', { name: 'Cancel' }).press('Enter')
  await phone.sees('Answer: cancel')
  await page.keyboard.press('Escape')
  await group.waitFor({ state: 'detached' })
  await hasFocus(phone, button(phone, 'Sheet'))
})

journey('a picked place fills in its town and postcode; its service learns nothing of the user', async ({ phone }) => {
  const { page, service } = phone
  await phone.signIn('customer@brovanta.test', '/kit/form')
  // The page has more than one field of each name; the second of each belongs to the form tried
  // here.
  const field = (name: string) => page.getByRole('textbox', { name, exact: true }).nth(1)
  await phone.type(field('Address'), 'åkerv')
  const place = page.getByRole('option', { name: 'Åkervägen 21, Södra Ålvik, Sweden' })
  await place.waitFor()
  await phone.look('kit-address')
  await place.tap()
  await page.getByRole('option').waitFor({ state: 'detached' })
  // The option showed no postcode. It is added once the details of the chosen place have been
  // fetched.
  await expect(field('Address')).toHaveValue('Åkervägen 21, 310 44 Södra Ålvik, Sweden')
  await expect(field('Postcode')).toHaveValue('310 44')
  await expect(field('Town')).toHaveValue('Södra Ålvik')

  const asked = (await service.log()).filter(({ path }) => path.startsWith('/places/'))
  // Exactly two requests, neither with a role nor an authorization. Five typed letters led to one
  // search, not five.
  expect(asked).toEqual([
    expect.objectContaining({ path: '/places/autocomplete/json', role: '', authorized: false }),
    expect.objectContaining({ path: '/places/details/json', role: '', authorized: false }),
  ])
})
