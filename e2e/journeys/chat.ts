import { expect } from '@playwright/test'
import { journey } from '../journey'
import type { Phone } from '../phone'

async function openChat(phone: Phone, email: string) {
  await phone.signIn(email)
  await phone.openTab('Bookings')
  await phone.row(7).click()
  if (email.startsWith('talent')) {
    await phone.openTab('Proposal')
    await phone.page
      .getByRole('radio', { name: 'Chat' })
      .or(phone.page.getByRole('tab', { name: 'Chat' }))
      .click()
  } else {
    await phone.press('Proposals')
    await phone.page.getByRole('button', { name: /Anna Berg/ }).click()
    await phone.openTab('Chat')
  }
  await phone.sees('Do you know the ward already?')
}

const input = ({ page }: Phone) => page.getByRole('textbox', { name: 'Write Message' })

/** The times of all messages that are drawn: no two of them have the same. */
const drawnTimes = ({ page }: Phone) => page.getByText(/^\d\d:\d\d [AP]M$/).allTextContents()

for (const email of ['customer@brovanta.test', 'talent@brovanta.test']) {
  journey(`${email} reads a conversation back to its first message`, async ({ phone }) => {
    const { page } = phone
    await openChat(phone, email)
    await phone.look(`chat-${email.split('@')[0]}`)
    await page.mouse.move(195, 500)
    const seen = new Set<string>()
    await expect
      .poll(async () => {
        const times = await drawnTimes(phone)
        expect(new Set(times).size).toBe(times.length)
        times.forEach((time) => seen.add(time))
        await page.mouse.wheel(0, -300)
        return seen.size
      })
      .toBe(45)
  })
}

journey('what was written outlasts a lost connection, and stands once on both sides', async ({ phone }) => {
  const { page, service } = phone
  await openChat(phone, 'customer@brovanta.test')
  await input(phone).fill('See you on Monday')
  await service.openSockets({ chat: false })
  await expect(input(phone)).not.toBeEditable()
  await expect(page.getByRole('button', { name: 'Attachments' })).toBeDisabled()
  await expect(input(phone)).toHaveValue('See you on Monday')
  await phone.look('chat-closed')
  await service.openSockets({ chat: true })
  await expect(input(phone)).toBeEditable({ timeout: 15_000 })
  await phone.press('Send')
  await phone.sees('See you on Monday')
  await expect(input(phone)).toHaveValue('')
  await input(phone).click()
  for (const text of ['At eight', 'In the morning']) {
    await page.keyboard.type(text)
    await page.keyboard.press('Enter')
    await phone.sees(text)
  }

  const long = 'x'.repeat(5001)
  await input(phone).fill(long)
  await phone.press('Send')
  await phone.sees('This message is too long.')
  await expect(input(phone)).toHaveValue(long)

  await openChat(phone, 'talent@brovanta.test')
  await expect(page.getByText('See you on Monday')).toHaveCount(1)
})

async function attach({ page, press }: Phone, ...names: string[]) {
  const chooser = page.waitForEvent('filechooser')
  await press('Attachments')
  const files = names.map((name) => ({ name, mimeType: 'application/pdf', buffer: Buffer.from(name) }))
  await (await chooser).setFiles(files)
}

journey(
  'of three files the server refuses one, and names it; one that got lost goes with the next text',
  async ({ phone }) => {
    const { page, service } = phone
    await openChat(phone, 'customer@brovanta.test')
    await service.fault({ method: 'POST', path: '/orb/*', skip: 1, status: 413 })
    await attach(phone, 'plan.pdf', 'film.pdf', 'map.pdf')
    await phone.sees('film.pdf was not sent.')
    await page.getByRole('button', { name: 'map.pdf' }).waitFor()
    await page.getByRole('button', { name: 'plan.pdf' }).waitFor()
    await phone.look('chat-files')
    await expect(page.getByRole('button', { name: 'film.pdf' })).toHaveCount(0)

    // A browser tries by itself once more.
    await service.fault({ method: 'POST', path: '/orb/*', times: 0, no_answer: true })
    await attach(phone, 'list.pdf')
    await phone.sees('It goes with your next message.')
    await service.clearFaults()
    await input(phone).fill('Here is the list')
    await phone.press('Send')
    await page.getByRole('button', { name: 'list.pdf' }).waitFor()
    await expect(page.getByText('Here is the list')).toHaveCount(1)

    await phone.press('About me.pdf')
    await page.getByRole('dialog').getByRole('img', { name: /./ }).first().waitFor()
    await phone.look('chat-pdf')
  },
)
