/*
 * Signs in on a phone page, has the service refuse an invitation, drags the resulting message
 * upwards by touch, and prints which events the document saw and how long the message then stayed.
 * A step that throws is printed and leaves a picture of the page; the phone and the browser are
 * closed after that.
 */
import { launch, openPhone } from './phone'
declare const brovantaPush: { open: (data: object) => void }
async function main() {
  const browser = await launch()
  const phone = await openPhone(browser, {})
  const { page, service } = phone
  const shot = async (n: string) => { await page.waitForTimeout(700); await page.screenshot({ path: `.cache/t-${n}.png` }) }
  const focus = () => page.evaluate(() => document.activeElement?.outerHTML.slice(0, 160))
  try {


    await phone.signIn('customer@brovanta.test')
    await phone.openTab('More')
    await phone.press('Talents')
    const form = page.getByRole('dialog')
    await phone.press('Add')
    await phone.press('Invite a talent')
    await form.getByLabel('Email address').fill('new@example.se')
    for (const [field, choice] of [['Service','Nurse'],['Invitation template','Short']] as const) {
      await form.getByRole('button', { name: new RegExp(`^${field}, `) }).click()
      await page.getByRole('menuitem', { name: choice, exact: true }).click()
    }
    await service.fault({ method: 'POST', path: '/api/*', status: 422, times: 0, body: { message: 'x', errors: { a: ['This person has left.'] } } })
    const toast = page.getByRole('alert').filter({ hasText: 'This person has left.' })
    // Capturing on the document also catches `scroll` events of inner elements, which don't
    // bubble.
    await page.evaluate(() => { const w = globalThis as any; w.seen = []; for (const t of ['touchstart','touchmove','touchend','touchcancel','scroll']) document.addEventListener(t, (e: any) => w.seen.push([t, e.changedTouches?.[0]?.pageY, e.target?.tagName]), true) })
    await phone.press('Send invitation')
    await toast.waitFor()
    await phone.press('Close')
    await form.waitFor({ state: 'detached' })
    const at = 151
    // A call without `y` sends an empty list of touch points, as the protocol requires for
    // `touchEnd`.
    const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', y?: number) =>
      phone.device.send('Input.dispatchTouchEvent', { type, touchPoints: y ? [{ x: 100, y }] : [] })
    await page.waitForTimeout(400)
    await touch('touchStart', at)
    // The finger goes up in three steps: from 151 to 146, 136 and 121.
    for (const m of [5, 15, 30]) await touch('touchMove', at - m)
    await touch('touchEnd')
    console.log(Date.now(), await page.evaluate(() => (globalThis as any).seen))
    // Both readings come from the page's own clock, and the first is taken after the gesture, so
    // the drag itself isn't counted.
    const t0 = await page.evaluate(() => performance.now())
    await toast.waitFor({ state: 'detached' })
    console.log('gone after', (await page.evaluate(() => performance.now())) - t0)
    console.log(await toast.count())
  } catch (e) { console.log(String(e)); await shot('err') }
  console.log(phone.unexpectedErrors())
  await phone.close(); await browser.close()
}
main()
