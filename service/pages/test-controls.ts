// What tests may ask of the service: faults, a log, another time, mails, and a fresh start.
import type { HttpBindings } from '@hono/node-server'
import { Hono, type Context, type MiddlewareHandler } from 'hono'
import { anyRecord, anything, flag, number, optional, stamp, text, whole, type ValuesOf } from '../frame/body'
import type { Shared } from '../frame/shared'
import { notify } from '../rules/notify'
import type { Sockets } from '../sockets'
import type { Texts } from './texts'

/**
 * What a test sends to plant a fault. With neither a status nor a body, a fault can still delay
 * the request and then let it go on to its real answer.
 */
const FAULT = {
  method: text,
  path: text,
  skip: number,
  times: optional(number),
  status: optional(number),
  body: anything,
  delay_ms: number,
  no_answer: flag,
}

type Fault = ValuesOf<typeof FAULT> & { id: number; left: number }

/**
 * `authorized` tells only that a usable bearer token was sent, not that it belongs to anyone.
 * `status` stays 0 until there is an answer.
 */
type LoggedRequest = {
  method: string
  path: string
  query: { [name: string]: string }
  role: string
  authorized: boolean
  body: unknown
  status: number
}

/**
 * `sockets` is a function so that the sockets are looked up at the moment of use, not when the
 * controls are made.
 */
type Controls = {
  shared: Shared
  sockets: () => Sockets
  reset: (now?: string) => void
  setClock: (now: string) => void
  layTexts: (texts: Texts) => void
}

/**
 * Matches anywhere in a name: `password_confirmation` goes, but so does `postcode`. A field that
 * the log lacks may still have been sent.
 */
const SECRET = /password|token|signature|code/i

/** Without passwords and tokens, however deep they stand. */
function withoutSecrets(value: unknown): unknown {
  // Must come before the object case, since `Object.entries` would turn a list into an object with
  // index names.
  if (Array.isArray(value)) return value.map(withoutSecrets)
  if (typeof value !== 'object' || value === null) return value
  const open = Object.entries(value).filter(([name]) => !SECRET.test(name))
  return Object.fromEntries(open.map(([name, inner]) => [name, withoutSecrets(inner)]))
}

/**
 * Bodies that aren't JSON, or are broken, are logged as null rather than failing the request. Hono
 * keeps the text it has read, so the real handler can still read the body.
 */
async function bodyOf({ req }: Context) {
  if (!req.header('content-type')?.includes('json')) return null
  try {
    return withoutSecrets(JSON.parse(await req.text()))
  } catch {
    return null
  }
}

const matches = (fault: Fault, method: string, path: string) => {
  const pattern = fault.path.split('*').map((part) => part.replace(/[.*+?^${}()|[\]\\]/g, '\\$&'))
  const isMethod = !fault.method || fault.method.toUpperCase() === method
  return isMethod && new RegExp(`^${pattern.join('.+')}$`).test(path)
}

export function testControls({ shared, sockets, reset, setClock, layTexts }: Controls) {
  let faults: Fault[] = []
  let log: LoggedRequest[] = []
  let lastId = 0

  /** The fault that this request meets, if any; counts the matches that pass first. */
  function meet(method: string, path: string) {
    // With `skip` 1 and `times` 2, the first match passes, the second and third meet the fault,
    // and the fourth passes again. `find` stops at the first fault that is met, so faults planted
    // later don't count that request.
    const met = faults.find((fault) => {
      if (!matches(fault, method, path)) return false
      if (fault.skip > 0) {
        fault.skip -= 1
        return false
      }
      return true
    })
    if (met) met.left -= 1
    faults = faults.filter(({ left }) => left > 0)
    return met
  }

  const watch: MiddlewareHandler<{ Bindings: HttpBindings }> = async (context, next) => {
    const { method, path } = context.req
    // Preflight requests of browsers are neither logged nor counted, or they would use up a fault
    // meant for the request that follows.
    if (method === 'OPTIONS') return next()
    const entry: LoggedRequest = {
      method,
      path,
      query: withoutSecrets(context.req.query()) as LoggedRequest['query'],
      role: context.req.header('x-brv-active-user-role') ?? '',
      authorized: /^Bearer (?!null$|undefined$).+/i.test(context.req.header('authorization') ?? ''),
      body: await bodyOf(context),
      status: 0,
    }
    // Logged before the answer, so a request that gets none is there too, with status 0.
    log.push(entry)
    const fault = meet(method, path)
    if (fault?.delay_ms) await new Promise((resolve) => setTimeout(resolve, fault.delay_ms))
    if (fault?.no_answer) {
      // Cuts the connection, which the client sees as a network failure. The empty body after it
      // merely gives the middleware something to return.
      context.env.incoming.socket.destroy()
      return context.body(null)
    }
    // A status without a body answers `{}`, a body without a status answers 200. Either way the
    // real handler doesn't run.
    if (fault && (fault.status || fault.body !== null)) {
      entry.status = fault.status ?? 200
      const isText = typeof fault.body === 'string'
      const headers = { 'content-type': isText ? 'text/plain; charset=utf-8' : 'application/json; charset=utf-8' }
      const body = typeof fault.body === 'string' ? fault.body : JSON.stringify(fault.body ?? {})
      return context.newResponse(body, entry.status as 200, headers)
    }
    await next()
    entry.status = context.res.status
  }

  const app = new Hono()
  // A missing or broken body counts as an empty object, so `/reset` can be called with none.
  const sent = async (context: Context): Promise<unknown> => context.req.json().catch(() => ({}))

  app.post('/reset', async (context) => {
    const { now } = whole(await sent(context), { now: optional(stamp) })
    reset(now ?? undefined)
    // Faults and log live in this closure, out of reach of `reset`, and so are emptied here.
    // `lastId` runs on, so an id isn't used twice.
    faults = []
    log = []
    sockets().open('chat', true)
    sockets().open('notifications', true)
    return context.json({})
  })

  app.post('/faults', async (context) => {
    const fault = whole(await sent(context), FAULT)
    // Without `times` the fault is met once, with 3 three times, and with 0 without end.
    // `Infinity` has no form in JSON, so `/faults` lists such a `left` as null.
    faults.push({ ...fault, id: ++lastId, left: fault.times === 0 ? Infinity : (fault.times ?? 1) })
    return context.json({ id: lastId })
  })
  app.get('/faults', (context) => context.json(faults))
  app.delete('/faults', (context) => {
    faults = []
    return context.json({})
  })

  app.get('/log', (context) => context.json(log))
  app.delete('/log', (context) => {
    log = []
    return context.json({})
  })

  app.put('/clock', async (context) => {
    setClock(whole(await sent(context), { now: stamp }).now)
    return context.json({})
  })

  app.get('/outbox', (context) => context.json(shared.outbox))

  app.put('/texts', async (context) => {
    layTexts((await sent(context)) as Texts)
    return context.json({})
  })

  app.put('/users/:id', async (context) => {
    // Writes into the live record itself. Fields that are sent replace the old ones whole, also
    // nested ones; the rest stays.
    Object.assign(shared.live.users.get(Number(context.req.param('id'))), await sent(context))
    return context.json({})
  })

  app.put('/bookings/:id', async (context) => {
    Object.assign(shared.live.bookings.get(Number(context.req.param('id'))), await sent(context))
    return context.json({})
  })

  app.post('/notify', async (context) => {
    const fields = {
      user_id: number,
      role: number,
      type: text,
      department_id: number,
      is_actionable: flag,
      data: anyRecord,
    }
    const news = whole(await sent(context), fields)
    const user = shared.live.users.get(news.user_id)
    // The same user is both sender and receiver, so a test needs to name just one person.
    notify(shared.live, {
      type: news.type,
      by: user,
      byDepartmentId: news.department_id,
      to: [user],
      role: news.role,
      departmentId: news.department_id,
      isActionable: news.is_actionable,
      data: news.data,
    })
    return context.json({})
  })

  app.put('/sockets', async (context) => {
    const wanted = (await sent(context)) as { chat?: boolean | 'silent'; notifications?: boolean }
    // 'silent' has to be caught before `open`, which takes a boolean. A channel that isn't named
    // stays as it is.
    if (wanted.chat === 'silent') sockets().silence('chat')
    else if (wanted.chat !== undefined) sockets().open('chat', wanted.chat)
    if (wanted.notifications !== undefined) sockets().open('notifications', wanted.notifications)
    return context.json({})
  })

  // Both share the faults and the log. `watch` has to be mounted ahead of the routes it is to log
  // or disturb.
  return { app, watch }
}
