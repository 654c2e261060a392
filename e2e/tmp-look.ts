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
    // menus in all places: compare with the control
    const check = async (name: string | RegExp, n: string) => {
      const control = page.getByRole('button', { name }).filter({ visible: true }).last()
      const box = await control.boundingBox()
      await control.click()
      const menu = page.getByRole('menu')
      await menu.waitFor()
      await shot(n)
      console.log(n, box, await menu.boundingBox())
      await page.keyboard.press('Escape')
      await menu.waitFor({ state: 'detached' })
    }
    await page.getByText('Pool 03').scrollIntoViewIfNeeded()
    await check(/^Options/, 'm1')
    await page.mouse.move(195, 400); await page.mouse.wheel(0, 900); await page.waitForTimeout(800)
    await check(/^Options/, 'm2')
    await page.setViewportSize({ width: 320, height: 568 })
    await page.waitForTimeout(800)
    await check(/^Options/, 'm3')
    await page.setViewportSize({ width: 390, height: 844 })
    // push while a menu in a header is open
    await phone.openTab('Notifications')
    await page.getByRole('button', { name: 'Mark all as read' }).click()
    await page.getByRole('menu').waitFor()
    await page.evaluate(() => brovantaPush.open({ type: 'sick-leave-approved-to-talent' }))
    await shot('header')
    console.log('menus in sight', await page.getByRole('menu').filter({ visible: true }).count())
    await page.keyboard.press('Escape')
    await phone.openTab('Notifications')
    console.log('menus in sight', await page.getByRole('menu').filter({ visible: true }).count())
    await phone.press('Mark all as read')
  } catch (e) { console.log(String(e)); await shot('err') }
  console.log(phone.unexpectedErrors())
  await phone.close(); await browser.close()
}
main()
