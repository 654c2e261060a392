// The local service with the app on the same address, and all that a journey may ask of it.
import { createService, type ServiceOptions } from '../service/service'

/** How the next matching requests are answered; `*` in the path stands for one or more characters. */
export type Fault = {
  method?: string
  path: string
  /** How many matches pass first. */
  skip?: number
  /** One, unless given; 0: all until `clearFaults`. */
  times?: number
  status?: number
  body?: unknown
  /** Alone: the request is served as usual, but later. */
  delay_ms?: number
  /** The connection is cut. */
  no_answer?: boolean
}

export type LoggedRequest = {
  method: string
  path: string
  query: Record<string, string>
  role: string
  authorized: boolean
  body: unknown
  status: number
}

type Mail = { to: string; kind: string; link: string; text: string }

type News = {
  user_id: number
  role: number
  type: string
  department_id?: number
  is_actionable?: boolean
  data?: Record<string, unknown>
}

type User = {
  id: number
  roles: number[]
  departments: { id: number }[]
  talent_departments: { id: number }[]
  token: string
}

type Answer<Data> = { data: Data }

export type Service = Awaited<ReturnType<typeof startService>>

export async function startService(options?: ServiceOptions) {
  const { address, close } = await createService({ test: true, ...options })

  async function call<Result = unknown>(method: string, path: string, body?: unknown, token = ''): Promise<Result> {
    const headers = { 'Content-Type': 'application/json', Authorization: `Bearer ${token}` }
    const response = await fetch(address + path, { method, headers, body: body ? JSON.stringify(body) : undefined })
    return response.json()
  }

  /** Signs somebody in, and answers their record with its token. */
  async function signIn(email: string) {
    const credentials = { email, password: 'brovanta', device_name: 'journey' }
    const { user } = (await call<Answer<{ user: User }>>('POST', '/api/token', credentials)).data
    const profile = await call<Answer<{ user: User }>>('GET', '/api/profile', undefined, user.token)
    return { ...user, ...profile.data.user }
  }

  async function log(request = '') {
    const all = await call<LoggedRequest[]>('GET', '/test/log')
    return all.filter(({ method, path }) => !request || request === `${method} ${path}`)
  }

  return {
    address,
    close,

    signIn,

    /** What somebody else does, behind the back of the screen: `ask('talent@brovanta.test', 'POST', '/api/..')`. */
    async ask<Data>(email: string, method: string, path: string, body?: unknown) {
      const { token } = await signIn(email)
      const answer = await call<Answer<Data> & { status: string }>(method, path, body, token)
      if (answer.status !== 'success') throw new Error(`${method} ${path}: ${JSON.stringify(answer)}`)
      return answer.data
    },

    /** What the app has sent, of one method and address (`POST /api/check-in`) or all of it. */
    log,
    /** The pages of a list that the app has read. */
    pagesOf: async (path: string) => (await log(`GET ${path}`)).map(({ query }) => query.page),
    clearLog: () => call('DELETE', '/test/log'),

    fault: (fault: Fault) => call('POST', '/test/faults', fault),
    clearFaults: () => call('DELETE', '/test/faults'),

    /** Sets the service's clock ("2027-03-01 08:00:00"), without touching its data. */
    setClock: (now: string) => call('PUT', '/test/clock', { now }),
    /** Seeds everything anew, from that day on where one is given. */
    reset: (now?: string) => call('POST', '/test/reset', { now }),

    /** What the office decides about somebody, and no endpoint changes: their roles, say. */
    changeUser: (
      id: number,
      fields: { roles?: number[]; department_ids?: number[]; managed_department_ids?: number[] },
    ) => call('PUT', `/test/users/${id}`, fields),

    /** What comes by itself, and no endpoint changes: a shift that has been worked is completed, say. */
    changeBooking: (id: number, fields: { status_id?: number; accepts_proposals?: boolean }) =>
      call('PUT', `/test/bookings/${id}`, fields),

    outbox: () => call<Mail[]>('GET', '/test/outbox'),
    /** Stores a notification and pushes it. */
    notify: (news: News) => call('POST', '/test/notify', news),
    /** Texts that the translation service now has above its others. */
    setTexts: (texts: { en?: Record<string, string>; se?: Record<string, string> }) =>
      call('PUT', '/test/texts', texts),
    /** Closes a socket's connections and refuses new ones, or opens it again. "silent": those that stand carry nothing. */
    openSockets: (sockets: { chat?: boolean | 'silent'; notifications?: boolean }) =>
      call('PUT', '/test/sockets', sockets),
  }
}
