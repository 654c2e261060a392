// Endpoints are plain tables: { 'GET departments/:id': (call) => data }. Names after ":" are numbers in `call.params`.
import { Hono, type Context } from 'hono'
import { answerOf, refusals, Refusal, refuse, withAddress, type Answer } from './answers'
import { Call } from './call'
import type { Database } from './database'
import { askedBy, withRelations } from './relations'
import type { Shared } from './shared'

/**
 * Turns tables of endpoint names and handlers into a Hono app for one side of the data. A matched
 * request becomes a `Call` built from its token, query, body and path; after the check for a
 * signed-in user and `prepare`, the handler runs and its result leaves as JSON through `send`.
 * Code on this path refuses by throwing, and `sendError` turns whatever was thrown into a
 * response.
 */
type Method = 'GET' | 'POST' | 'PUT' | 'DELETE'
type Handler<Path extends string> = (call: Call<Path>) => unknown
export type Endpoints = { [endpoint: string]: Handler<string> }

/** Gives each handler the `params` of its own path. */
export const endpoints = <Path extends `${Method} ${string}`>(table: { [Each in Path]: Handler<Each> }) =>
  table as Endpoints

/** Puts tables together; two endpoints of one name are a mistake. */
export function gather(tables: Endpoints[]): Endpoints {
  const names = tables.flatMap((table) => Object.keys(table))
  // Must run before the merge, where a later handler would silently replace an earlier one. In A,
  // B, A the last name is at index 2 but first found at 0, so it is reported.
  const twice = names.find((name, index) => names.indexOf(name) !== index)
  if (twice) throw new Error(`Two endpoints are called "${twice}"`)
  return Object.assign({}, ...tables)
}

export const originOf = (context: Context) => `http://${context.req.header('host') ?? 'localhost'}`

async function bodyOf(context: Context): Promise<unknown> {
  // Read as text first, because an empty body is allowed and counts as `{}`, which a JSON parser
  // would reject.
  const text = await context.req.text()
  if (!text) return {}
  try {
    return JSON.parse(text)
  } catch {
    throw refuse('request', 'The body is not valid JSON.')
  }
}

function callerOf(context: Context, db: Database) {
  const token = /^Bearer (.+)$/i.exec(context.req.header('authorization') ?? '')?.[1]
  // Undefined when the token leads to no user of this side; the callers decide whether that
  // matters.
  return db.users.find(db.shared.tokens.get(token ?? ''))
}

async function callFrom(context: Context, db: Database) {
  const numbers = Object.entries(context.req.param()).map(([name, value]) => [name, Number(value)])
  const query = new URL(context.req.url).searchParams
  // Only a GET chooses its relations by query. A missing role header becomes NaN, which matches no
  // role, so `Call.role` falls back to the first one held.
  return new Call(db, callerOf(context, db), {
    query,
    body: await bodyOf(context),
    asked: context.req.method === 'GET' ? askedBy(query) : 'all',
    origin: originOf(context),
    appOrigin: context.req.header('origin') ?? originOf(context),
    params: Object.fromEntries(numbers),
    role: Number(context.req.header('x-brv-active-user-role')),
  })
}

/**
 * The address is put into the finished JSON text, so it is replaced at any depth of the body. The
 * cast to 200 only satisfies the type; the real status is sent.
 */
const send = (context: Context, { body, status }: Pick<Answer, 'body' | 'status'>) =>
  context.newResponse(withAddress(JSON.stringify(body), originOf(context)), status as 200, {
    'content-type': 'application/json; charset=utf-8',
  })

/** What a thrown error answers; anything but a refusal is a fault of ours, and shown as one. */
export function sendError(context: Context, error: unknown) {
  if (error instanceof Refusal) return send(context, error)
  // The details go to the log alone; the caller gets a fixed message.
  console.error(error)
  const message = 'Something went wrong in the service.'
  return send(context, { status: 500, body: { status: 'error', message, errors: { request: [message] } } })
}

type Served = {
  /** Served without a token. */
  open: Endpoints
  /** Everything else. */
  signedIn: Endpoints
  /** Runs before each call: what has become due since the last one. */
  prepare: (db: Database) => void
}

/** All endpoints of one side. */
export function serveEndpoints(shared: Shared, side: 'live' | 'sandbox', { open, signedIn, prepare }: Served) {
  const app = new Hono({ strict: false })
  const register = (table: Endpoints, needsToken: boolean) => {
    for (const [endpoint, handler] of Object.entries(table)) {
      const [method = '', path = ''] = endpoint.split(' ')
      // `departments/:id` becomes `/departments/:id{[0-9]+}`, so `departments/abc` doesn't match
      // it and `Number` in `callFrom` gets digits only.
      app.on(method, `/${path.replace(/:\w+/g, '$&{[0-9]+}')}`, async (context) => {
        // The database is looked up for each request, not once at registration.
        const call = await callFrom(context, shared[side])
        if (needsToken && !call.isSignedIn) throw refusals.notSignedIn()
        prepare(call.db)
        const { body, status } = answerOf(await handler(call))
        return send(context, { body: withRelations(body, call.asked), status })
      })
    }
  }
  register(open, false)
  register(signedIn, true)
  // Has to be registered last, since Hono tries routes in order. An unknown path answers 404 to a
  // signed-in user and 401 to others.
  app.all('*', (context) => {
    throw callerOf(context, shared[side]) ? refusals.notFound() : refusals.notSignedIn()
  })
  app.onError((error, context) => sendError(context, error))
  return app
}
