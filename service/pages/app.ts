// Serves the app itself, as it was exported for the browser.
import { readFile } from 'node:fs/promises'
import { extname, join, resolve, sep } from 'node:path'
import { promisify } from 'node:util'
import { gzip } from 'node:zlib'
import type { Context } from 'hono'
import { localService } from '../../src/platform/settings.shared'

const TYPES: { [extension: string]: string } = {
  '.html': 'text/html; charset=utf-8',
  '.js': 'text/javascript; charset=utf-8',
  '.mjs': 'text/javascript; charset=utf-8',
  '.css': 'text/css; charset=utf-8',
  '.json': 'application/json; charset=utf-8',
  '.map': 'application/json; charset=utf-8',
  '.svg': 'image/svg+xml',
  '.ttf': 'font/ttf',
  '.woff2': 'font/woff2',
  '.png': 'image/png',
  '.jpg': 'image/jpeg',
  '.ico': 'image/x-icon',
  '.wasm': 'application/wasm',
}
const PACKED = ['.html', '.js', '.mjs', '.css', '.json', '.map', '.svg', '.ttf', '.wasm']

/** The bundler writes a hash into these names, so what they hold never changes. */
const HASHED = /[.-][0-9a-f]{16,}\.\w+$/

const pack = promisify(gzip)
/** Packed once for all services of this process. */
const packed = new Map<string, Promise<Buffer>>()

type ServedFile = { path: string; bytes: Buffer }

async function find(folder: string, path: string): Promise<ServedFile | null> {
  const file = resolve(join(folder, path))
  if (!file.startsWith(resolve(folder) + sep)) return null
  return readFile(file).then(
    (bytes) => ({ path: file, bytes }),
    () => null,
  )
}

async function send(context: Context, { path, bytes }: ServedFile) {
  const extension = extname(path)
  const isHashed = HASHED.test(path)
  const headers: Record<string, string> = {
    'content-type': TYPES[extension] ?? 'application/octet-stream',
    'cache-control': isHashed ? 'public, max-age=31536000, immutable' : 'no-cache',
  }
  const isPacked = PACKED.includes(extension) && context.req.header('accept-encoding')?.includes('gzip')
  if (!isPacked) return context.body(new Uint8Array(bytes), 200, headers)

  const smaller = (isHashed && packed.get(path)) || pack(bytes)
  if (isHashed) packed.set(path, smaller)
  const packedHeaders = { ...headers, 'content-encoding': 'gzip', vary: 'accept-encoding' }
  return context.body(new Uint8Array(await smaller), 200, packedHeaders)
}

/** The app talks to the service that serves it, whatever its build was set to. */
function settingsScript(origin: string, shell: boolean) {
  const settings = { ...localService(origin), ...(shell && { WEB_APP_BASE: `${origin}/web` }) }
  return `<script>window.brovantaSettings = ${JSON.stringify(settings)}</script>`
}

/** A file of the app; any other address is one of its screens. */
export function serveApp(folder: string, { shell }: { shell: boolean }) {
  return async (context: Context) => {
    const path = decodeURIComponent(context.req.path)
    const file = path === '/' ? null : await find(folder, path)
    if (file) return send(context, file)
    // Browsers ask for it by themselves, and would report an error for each page.
    if (path === '/favicon.ico') return context.body(null, 204)
    const page = extname(path) ? null : await find(folder, 'index.html')
    if (!page) return context.text('There is no such page. `npm start` opens the app.', 404)
    const script = settingsScript(new URL(context.req.url).origin, shell)
    return send(context, { ...page, bytes: Buffer.from(String(page.bytes).replace(/<head[^>]*>/i, `$&${script}`)) })
  }
}
