// Opens the app, presses what is named, and shows what came of it: a picture, and the screen as a screen reader tells it.
//   npm run look -- --as talent@brovanta.test More Settings
import { parseArgs } from 'node:util'
import { launch, openPhone, type Phone } from './phone'

async function press({ page }: Phone, name: string) {
  const control = page.getByRole('button', { name }).or(page.getByRole('tab', { name })).or(page.getByText(name))
  await control.filter({ visible: true }).first().click()
}

/** What a screen reader tells, once the service has answered everything and nothing changes any more. */
async function tell({ page, service }: Phone) {
  const told: string[] = []
  while (told.length < 20) {
    told.push(await page.locator('body').ariaSnapshot())
    const isWaiting = (await service.log()).some(({ status }) => !status)
    if (!isWaiting && told.at(-1) === told.at(-2)) break
    await page.waitForTimeout(500)
  }
  return told.at(-1)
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
  const told = await tell(phone)

  await phone.page.screenshot({ path: values.out })
  console.log(told)
  phone.unexpectedErrors().forEach((error) => console.log(`Error: ${error}`))
  console.log(values.out)
  await phone.close()
  await browser.close()
}

main()
