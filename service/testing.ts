// For tests of the service: one in this very process, asked as one of its seeded users.
import { createService, type ServiceOptions } from './service'

type Answer = { status: number; body: Awaited<ReturnType<Response['json']>> }

/** A Wednesday, so that this week has days before and after today. */
export const NOW = '2025-03-12 09:00:00'

export async function startForTests(options: ServiceOptions = {}) {
  // Tests of the app have a fetch in its place that needs a phone.
  const { originalfetch = fetch } = globalThis as { originalfetch?: typeof fetch }
  Object.assign(globalThis, { fetch: originalfetch })
  const service = await createService({ now: NOW, test: true, ...options })

  async function ask(
    method: string,
    path: string,
    body?: unknown,
    headers: Record<string, string> = {},
  ): Promise<Answer> {
    const response = await fetch(`${service.address}/${path}`, {
      method,
      headers: { 'content-type': 'application/json', ...headers },
      body: body === undefined ? undefined : JSON.stringify(body),
    })
    const text = await response.text()
    return { status: response.status, body: text.startsWith('{') || text.startsWith('[') ? JSON.parse(text) : text }
  }

  /** Signs in by the part of the address before "@": `const clara = await as('customer')`. */
  async function as(mailbox: string, role = 0) {
    const account = { email: `${mailbox}@brovanta.test`, password: 'brovanta', device_name: 'test' }
    const { token } = (await ask('POST', 'api/token', account)).body.data.user
    const headers = { authorization: `Bearer ${token}`, 'x-brv-active-user-role': String(role) }
    const asked = (method: string) => (path: string, body?: unknown) =>
      ask(method, /^(api|sandbox)\//.test(path) ? path : `api/${path}`, body, headers)
    return { token, get: asked('GET'), post: asked('POST'), put: asked('PUT'), delete: asked('DELETE') }
  }

  return { ...service, ask, as, reset: () => ask('POST', 'test/reset', {}) }
}

export type TestService = Awaited<ReturnType<typeof startForTests>>
