// Files and pictures of the chat, which has a web address of its own for each.
import { Hono, type Context } from 'hono'
import { bodyLimit } from 'hono/body-limit'
import { colourOf } from '../documents'
import { randomText } from '../frame/secrets'
import type { Shared } from '../frame/shared'
import { addMessage, chatIdOf, chatNameOf, mayEnter } from '../rules/chat'
import { sendStored } from './storage'

/**
 * 25 MiB, that is 26,214,400 bytes. It bounds the whole multipart body, so the largest file that
 * fits is a little smaller.
 */
const MOST_BYTES = 25 * 1024 * 1024

const refused = (context: Context, status: 401 | 403 | 413, message: string) =>
  context.json({ success: false, message }, status)

/** The user to whom both the chat id and the chat token belong. */
function userOf(shared: Shared, chatId: unknown, token: unknown) {
  const user = shared.userOf(shared.chatTokens, token)
  // A valid token sent with another user's chat id counts as not signed in, so callers need to
  // check for undefined alone.
  return user && chatIdOf(user) === chatId ? user : undefined
}

export function chatUploads(shared: Shared) {
  const app = new Hono()
  const limit = bodyLimit({
    maxSize: MOST_BYTES,
    onError: (context) => refused(context, 413, 'This file is too large.'),
  })

  // `limit` stands before the handler, because `formData()` holds the whole upload in memory.
  app.post('/index.php/chatplus/rooms/upload/:room', limit, async (context) => {
    const form = await context.req.formData()
    const room = context.req.param('room')
    const user = userOf(shared, form.get('userId'), form.get('token'))
    if (!user) return refused(context, 401, 'You are not signed in.')
    if (!mayEnter(shared, user, room)) return refused(context, 403, 'You are not allowed to do this.')
    const upload = form.get('file[]')
    // `get` gives null for a missing field and a string for a plain text field; both end here.
    if (!(upload instanceof File)) return context.json({ success: false, message: 'The file is missing.' }, 422)

    // The type is empty when the sender doesn't know it. Storing comes before the message, which
    // needs the key.
    const key = shared.store(upload.type || 'application/octet-stream', Buffer.from(await upload.arrayBuffer()))
    const msg = String(form.get('msg') ?? '')
    addMessage(shared, user, { _id: randomText(), rid: room, msg, file: { key, name: upload.name } })
    return context.json({ success: true })
  })
  return app
}

export function chatDownloads(shared: Shared) {
  const app = new Hono()

  app.get('/file-upload/:key/:name', (context) => {
    const { rc_uid, rc_token } = context.req.query()
    const user = userOf(shared, rc_uid, rc_token)
    if (!user) return refused(context, 401, 'You are not signed in.')
    const key = context.req.param('key')
    // Knowing a key is not enough: a message in a room that this user may enter must link to it.
    // The slashes make the whole key count, so `ab` doesn't match `/abc/`.
    const isTheirs = [...shared.messages].some(
      ([room, messages]) =>
        messages.some(({ attachments }) => attachments?.some(({ title_link }) => title_link.includes(`/${key}/`))) &&
        mayEnter(shared, user, room),
    )
    const stored = shared.storage.get(key)
    // The answer is the same for an unknown key, a file without bytes and a room of others, so it
    // doesn't tell which it was.
    if (!isTheirs || !stored?.bytes) return context.json({ success: false, message: 'Not found.' }, 404)
    return sendStored(context, stored.type, stored.bytes)
  })

  app.get('/avatar/:username', (context) => {
    const username = context.req.param('username')
    const user = shared.live.users.first((each) => chatNameOf(each) === username)
    // "Nina Ros" gives "NR". Without a match the result is an empty string. As `\p{L}` takes
    // letters alone, the initials can't bring markup into the picture.
    const initials =
      (user?.name ?? username)
        .match(/\b\p{L}/gu)
        ?.join('')
        .slice(0, 2)
        .toUpperCase() ?? ''
    const svg = `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 64 64"><rect width="64" height="64" fill="rgb(${colourOf(username)})"/><text x="32" y="41" font-family="sans-serif" font-size="26" text-anchor="middle" fill="#fff">${initials}</text></svg>`
    return context.body(svg, 200, { 'content-type': 'image/svg+xml' })
  })
  return app
}
