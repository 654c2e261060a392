// Opens the app, presses what is named, and shows what came of it: a picture, and the screen as a screen reader tells it.
//   npm run look -- --as talent@brovanta.test More Settings
import { parseArgs } from 'node:util'
import { launch, openPhone, type Phone } from './phone'

async function press({ page }: Phone, name: string) {
  const control = page.getByRole('button', { name }).or(page.getByRole('tab', { name })).or(page.getByText(name))
  await control.filter({ visible: true }).first().click()
}

async function main() {
  const { values, positionals } = parseArgs({
    allowPositionals: true,
    options: { as: { type: 'string' }, out: { type: 'string', default: '.cache/look.png' } },
  })
  const browser = await launch()
  const phone = await openPhone(browser, { device: { deviceScaleFactor: 2 } })

  await (values.as ? phone.signIn(values.as) : phone.open())
  try {
    for (const name of positionals) await press(phone, name)
  } catch (error) {
    console.log(String(error))
  }
  await phone.page.waitForLoadState('networkidle')

  await phone.page.screenshot({ path: values.out })
  console.log(await phone.page.locator('body').ariaSnapshot())
  phone.unexpectedErrors().forEach((error) => console.log(`Error: ${error}`))
  console.log(values.out)
  await phone.close()
  await browser.close()
}

main()
