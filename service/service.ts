// The whole service behind one port.
import type { AddressInfo } from 'node:net'
import { serve, type ServerType } from '@hono/node-server'
import { Hono } from 'hono'
import { cors } from 'hono/cors'
import { sendError, serveEndpoints } from './frame/endpoints'
import { Shared } from './frame/shared'
import { readStamp } from './frame/time'
import { storagePages } from './pages/storage'
import { openEndpoints, signedInEndpoints } from './resources'
import { seed } from './seeds'

export type ServiceOptions = {
  host?: string
  /** 0 takes any free one. */
  port?: number
  /** Where the clock starts; without it the real time. */
  now?: string
  /** One line per request on the console. */
  log?: boolean
}

export type RunningService = { address: string; shared: Shared; close: () => Promise<void> }

const HEADERS = ['authorization', 'content-type', 'accept', 'user-agent', 'x-brv-active-user-role']

/** Starts the service; tests run it inside of their own process. */
export async function createService(options: ServiceOptions = {}): Promise<RunningService> {
  const { host = '127.0.0.1', port = 0, log = false } = options
  const shared = new Shared()
  const now = options.now && readStamp(options.now)
  if (options.now && !now) throw new Error(`"${options.now}" is not a date`)
  if (now) shared.clock.set(now)
  seed(shared)

  const app = new Hono({ strict: false })
  app.use(cors({ origin: '*', allowMethods: ['GET', 'POST', 'PUT', 'DELETE', 'OPTIONS'], allowHeaders: HEADERS }))
  if (log) {
    app.use(async (context, next) => {
      const start = performance.now()
      await next()
      const { method, path } = context.req
      // The path alone: queries may hold signatures and codes.
      console.log(`${method} ${path} ${context.res.status} ${Math.round(performance.now() - start)} ms`)
    })
  }
  const served = { open: openEndpoints, signedIn: signedInEndpoints, prepare: () => {} }
  app.route('/api', serveEndpoints(shared, 'live', served))
  app.route('/sandbox', serveEndpoints(shared, 'sandbox', served))
  app.route('/storage', storagePages(shared))
  app.onError((error, context) => sendError(context, error))

  const server = await new Promise<ServerType>((resolve, reject) => {
    const starting = serve({ fetch: app.fetch, hostname: host, port }, () => resolve(starting))
    starting.once('error', reject)
  })
  return {
    address: `http://${host}:${(server.address() as AddressInfo).port}`,
    shared,
    close: () =>
      new Promise((resolve) => {
        server.close(() => resolve())
        if ('closeAllConnections' in server) server.closeAllConnections()
      }),
  }
}
