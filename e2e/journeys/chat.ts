/*
 * Takes the customer, the supplier and talents of booking 7 through their chats in a browser. One
 * helper leads from sign-in to an open chat and another adds the wait for a message known to stand
 * in it; the rest write or attach in whichever chat is open, so they need one of these first. To
 * look from the other side, a journey signs in anew as somebody else on the same phone.
 */
import { expect } from '@playwright/test'
import { journey } from '../journey'
import type { Phone } from '../phone'

/** Opens the chat about that talent's proposal for booking 7. */
async function openChat(phone: Phone, email: string, talent: string) {
  await phone.signIn(email)
  if (email.startsWith('supplier')) {
    await phone.openTab('Notifications')
    await phone.openTab('Requests')
    await phone.press('Chat, ID: 7')
  } else {
    await phone.openTab('Bookings')
    await phone.row(7).click()
  }
  // The two conditions are separate: a customer passes Proposals and then the talent's button, a
  // supplier goes straight to that button, and for a talent, whose address may also be talent3@,
  // the name goes unused.
  if (email.startsWith('customer')) await phone.press('Proposals')
  if (email.startsWith('talent')) await phone.openTab('Proposal')
  else await phone.page.getByRole('button', { name: new RegExp(talent) }).click()
  await phone.openTab('Chat')
}

/** One that has gone on for a while. */
async function openConversation(phone: Phone, email: string) {
  await openChat(phone, email, 'Anna Berg')
  await phone.sees('Do you know the ward already?')
}

const input = ({ page }: Phone) => page.getByRole('textbox', { name: 'Write Message' })

/** The times of all messages that are drawn: no two of them have the same. */
const drawnTimes = ({ page }: Phone) => page.getByText(/^\d\d:\d\d [AP]M$/).allTextContents()

for (const email of ['customer@brovanta.test', 'talent@brovanta.test']) {
  journey(`${email} reads a conversation back to its first message`, async ({ phone }) => {
    const { page } = phone
    await openConversation(phone, email)
    await phone.look(`chat-${email.split('@')[0]}`)
    // The wheel turns whatever lies under the mouse, so the mouse has to rest on the messages
    // first.
    await page.mouse.move(195, 500)
    const seen = new Set<string>()
    await expect
      .poll(async () => {
        // Each round notes the times drawn now and then scrolls 300 pixels up. The set gathers
        // them over the rounds, since messages may leave the page as others come in.
        const times = await drawnTimes(phone)
        expect(new Set(times).size).toBe(times.length)
        times.forEach((time) => seen.add(time))
        await page.mouse.wheel(0, -300)
        return seen.size
      })
      .toBe(45)
    // From there it is answered, which brings the end into sight.
    await input(phone).fill('I have read it all')
    await phone.press('Send')
    await expect(page.getByText('I have read it all')).toBeInViewport()
  })
}

/**
 * Returns once nothing is marked as being sent, so that the next sign-in can't cut a message off.
 */
async function say(phone: Phone, text: string) {
  await input(phone).fill(text)
  await phone.press('Send')
  await phone.sees(text)
  await expect(phone.page.getByText('Sending...')).toHaveCount(0)
}

journey('before anybody is hired, the customer talks with a supplier and with its talent', async ({ phone }) => {
  await openChat(phone, 'customer@brovanta.test', 'Cleo Ek')
  await phone.sees('Nobody has written here yet.')
  await say(phone, 'Can she come earlier?')
  // The talent's tab holds a conversation of its own, so it is still empty after the message to
  // the supplier.
  await phone.openTab('Cleo Ek')
  await phone.sees('Nobody has written here yet.')
  await say(phone, 'Do you have a car?')
  await phone.look('chat-partners')

  await openChat(phone, 'supplier@brovanta.test', 'Cleo Ek')
  await phone.sees('Can she come earlier?')
  await say(phone, 'From seven on')

  await openChat(phone, 'talent3@brovanta.test', 'Cleo Ek')
  await phone.sees('Do you have a car?')
  await say(phone, 'Only a bicycle')

  await openChat(phone, 'customer@brovanta.test', 'Cleo Ek')
  await phone.sees('From seven on')
  await phone.openTab('Cleo Ek')
  await phone.sees('Only a bicycle')
})

journey('what was written outlasts a lost connection, and stands once on both sides', async ({ phone }) => {
  const { page, service } = phone
  // The clock has to be replaced before the app sets its timers, or runFor couldn't move them
  // later.
  await page.clock.install()
  await openConversation(phone, 'customer@brovanta.test')
  await input(phone).fill('See you on Monday')
  await service.openSockets({ chat: false })
  await phone.sees('The chat is out of reach.')
  await expect(input(phone)).not.toBeEditable()
  await expect(page.getByRole('button', { name: 'Attachments' })).toBeDisabled()
  await expect(input(phone)).toHaveValue('See you on Monday')
  await phone.look('chat-closed')
  await service.openSockets({ chat: true })
  await expect(input(phone)).toBeEditable()

  // In a lift the connection stands, and carries nothing.
  await service.openSockets({ chat: 'silent' })
  await phone.press('Send')
  await phone.sees('Sending...')
  await phone.sees('See you on Monday')
  // Half a minute passes at once. Without an answer by then, the text has to be back in the input,
  // free to be sent again.
  await page.clock.runFor('00:31')
  await expect(input(phone)).toHaveValue('See you on Monday')
  await expect(input(phone)).toBeEditable()
  await phone.press('Send')
  await expect(input(phone)).toHaveValue('')
  await phone.sees('See you on Monday')
  // One click serves both messages: the second is typed without another, so sending must leave the
  // focus in the input.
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

  await openConversation(phone, 'talent@brovanta.test')
  // It was sent twice, once into the silent connection, and must still reach the talent as one
  // message.
  await expect(page.getByText('See you on Monday')).toHaveCount(1)
})

async function attach({ page, press }: Phone, ...names: string[]) {
  // Waiting starts before the press, as the event could otherwise pass unheard.
  const chooser = page.waitForEvent('filechooser')
  await press('Attachments')
  const files = names.map((name) => ({ name, mimeType: 'application/pdf', buffer: Buffer.from(name) }))
  await (await chooser).setFiles(files)
}

journey(
  'of three files the server refuses one, and names it; one that got lost waits above the input',
  async ({ phone }) => {
    const { page, service } = phone
    await openConversation(phone, 'customer@brovanta.test')
    // The first upload gets through and the second, film.pdf, is refused; map.pdf is accepted
    // again.
    await service.fault({ method: 'POST', path: '/orb/*', skip: 1, status: 413 })
    await attach(phone, 'plan.pdf', 'film.pdf', 'map.pdf')
    await phone.sees('Not sent: film.pdf')
    await page.getByRole('button', { name: 'map.pdf' }).waitFor()
    await page.getByRole('button', { name: 'plan.pdf' }).waitFor()
    await phone.look('chat-files')
    await expect(page.getByRole('button', { name: 'film.pdf' })).toHaveCount(0)

    // A browser tries by itself once more.
    await service.fault({ method: 'POST', path: '/orb/*', times: 0, no_answer: true })
    await attach(phone, 'list.pdf', 'old list.pdf')
    await phone.sees('Not sent: list.pdf, old list.pdf')
    await phone.press('Remove old list.pdf')
    await phone.look('chat-files-waiting')
    await phone.press('Send')
    // Anchored at both ends, so the earlier notice that also named old list.pdf can't match.
    await phone.sees(/^Not sent: list.pdf$/)
    await service.clearFaults()
    await input(phone).fill('Here is the list')
    await phone.press('Send')
    // Without exact, a button for old list.pdf would match too.
    await page.getByRole('button', { name: 'list.pdf', exact: true }).waitFor()
    await expect(page.getByText('Here is the list')).toHaveCount(1)
    await expect(page.getByText('old list.pdf')).toHaveCount(0)

    await phone.press('About me.pdf')
    await page.getByRole('dialog').getByRole('img', { name: /./ }).first().waitFor()
    await phone.look('chat-pdf')
  },
)
