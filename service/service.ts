// The whole service behind one port.
import type { Server } from 'node:http'
import type { AddressInfo } from 'node:net'
import { join } from 'node:path'
import { serve } from '@hono/node-server'
import { Hono, type Context, type Next } from 'hono'
import { cors } from 'hono/cors'
import { refusals } from './frame/answers'
import { sendError, serveEndpoints } from './frame/endpoints'
import { Shared } from './frame/shared'
import { readStamp } from './frame/time'
import { serveApp } from './pages/app'
import { chatDownloads, chatUploads } from './pages/chat-files'
import { hostedApp } from './pages/hosted-app'
import { placePages } from './pages/places'
import { storagePages } from './pages/storage'
import { testControls } from './pages/test-controls'
import { layOver, servedTexts, textPages, type Texts } from './pages/texts'
import { openEndpoints, signedInEndpoints } from './resources'
import { sendDueBatches } from './rules/requests'
import { seed } from './seeds'
import type { Crowd } from './seeds/crowd'
import { openSockets, type Sockets } from './sockets'

export type ServiceOptions = {
  host?: string
  /** 0, unless given: any free one. */
  port?: number
  /** Where the clock starts; without it the real time. */
  now?: string
  /** What the translation service answers; the app's own texts unless given. */
  texts?: Texts
  /** The folder of the app as exported for the browser. */
  app?: string
  /** The served app opens as the shell of the hosted web application. */
  shell?: boolean
  /** Turns the controls below /test on. */
  test?: boolean
  /** One line per request on the console. */
  log?: boolean
  /** More bookings and talents than anybody could read, to measure with. */
  crowd?: Crowd
}

const HEADERS = ['authorization', 'content-type', 'accept', 'user-agent', 'x-brv-active-user-role']
/** First parts of a path that are never a screen of the app. */
const PREFIXES = ['api', 'sandbox', 'storage', 'texts', 'chat', 'orb', 'places', 'web']

const listen = (app: Hono, hostname: string, port: number) =>
  new Promise<Server>((resolve, reject) => {
    // Connections never run out: on a busy machine the next request could meet one that is just being closed.
    const serverOptions = { keepAliveTimeout: 0 }
    const server = serve({ fetch: app.fetch, hostname, port, serverOptions }, () => resolve(server as Server))
    server.once('error', reject)
  })

async function logRequests(context: Context, next: Next) {
  const start = performance.now()
  await next()
  const { method, path } = context.req
  // The path alone: queries may hold signatures and codes.
  console.log(`${method} ${path} ${context.res.status} ${Math.round(performance.now() - start)} ms`)
}

/** Everything that the service serves on its own; the app's pages come after it. */
function addRoutes(app: Hono, shared: Shared, texts: () => Texts) {
  const served = { open: openEndpoints, signedIn: signedInEndpoints, prepare: sendDueBatches }
  app.route('/api', serveEndpoints(shared, 'live', served))
  app.route('/sandbox', serveEndpoints(shared, 'sandbox', served))
  app.route('/storage', storagePages(shared))
  app.route('/texts', textPages(texts))
  app.route('/chat', chatDownloads(shared))
  app.route('/orb', chatUploads(shared))
  app.route('/places', placePages())
  app.route('/web', hostedApp(shared))
  for (const prefix of [...PREFIXES, 'test']) {
    app.all(`/${prefix}/*`, () => {
      throw refusals.notFound()
    })
  }
}

/** Starts the service; tests run it inside of their own process. */
export async function createService(options: ServiceOptions = {}) {
  const { host = '127.0.0.1', port = 0, app: folder = join(__dirname, '..', 'dist'), shell = false } = options
  const shared = new Shared()
  let texts = servedTexts(options.texts)

  function setClock(now: string) {
    const stamp = readStamp(now)
    if (!stamp) throw new Error(`"${now}" is not a date.`)
    shared.clock.set(stamp)
  }

  function reset(now = options.now) {
    shared.clock.reset()
    if (now) setClock(now)
    texts = servedTexts(options.texts)
    seed(shared, options.crowd)
  }
  reset()

  const app = new Hono({ strict: false })
  const allowMethods = ['GET', 'POST', 'PUT', 'DELETE', 'OPTIONS']
  app.use(cors({ origin: '*', allowMethods, allowHeaders: HEADERS, maxAge: 600 }))
  if (options.log) app.use(logRequests)
  if (options.test) {
    const layTexts = (above: Texts) => (texts = layOver(texts, above))
    const controls = testControls({ shared, sockets: () => sockets, reset, setClock, layTexts })
    PREFIXES.forEach((prefix) => app.use(`/${prefix}/*`, controls.watch))
    app.route('/test', controls.app)
  }
  addRoutes(app, shared, () => texts)
  app.get('*', serveApp(folder, { shell }))
  app.onError((error, context) => sendError(context, error))

  const server = await listen(app, host, port)
  const sockets: Sockets = openSockets(server, shared)

  return {
    address: `http://${host}:${(server.address() as AddressInfo).port}`,
    shared,
    close: () =>
      new Promise<void>((resolve) => {
        sockets.close()
        server.close(() => resolve())
        server.closeAllConnections()
      }),
  }
}
