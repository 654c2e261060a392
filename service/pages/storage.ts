// The file storage: uploads by signed address, downloads by path, and a picture for whoever has none.
import { Hono, type Context } from 'hono'
import { colourOf, png } from '../documents'
import type { Shared } from '../frame/shared'

/** Types in which a script could run with the rights of the app that is served here. */
const ACTIVE_TYPES = /html|svg|xml$/

/** A download that can't act as a page of ours. */
export const sendStored = (context: Context, type: string, bytes: Buffer) =>
  context.body(new Uint8Array(bytes), 200, {
    'content-type': type,
    'x-content-type-options': 'nosniff',
    ...(ACTIVE_TYPES.test(type) && { 'content-security-policy': 'sandbox' }),
  })

export function storagePages(shared: Shared) {
  const app = new Hono()

  app.put('/upload/:key', async (context) => {
    const stored = shared.storage.get(context.req.param('key'))
    const isSigned = Boolean(stored?.signature) && stored?.signature === context.req.query('signature')
    if (!stored || !isSigned || context.req.header('content-type') !== stored.type) {
      return context.json({ message: 'This upload is not allowed.' }, 403)
    }
    // The address serves once, also for two uploads at the same time.
    stored.signature = null
    stored.bytes = Buffer.from(await context.req.arrayBuffer())
    return context.json({})
  })

  app.get('/files/:key', (context) => {
    const stored = shared.storage.get(context.req.param('key'))
    if (!stored?.bytes) return context.json({ status: 'fail', message: 'Not found.' }, 404)
    return sendStored(context, stored.type, stored.bytes)
  })

  app.get('/avatars/:name', (context) =>
    context.body(new Uint8Array(png(colourOf(context.req.param('name')))), 200, {
      'content-type': 'image/png',
      'cache-control': 'max-age=86400',
    }),
  )

  return app
}
