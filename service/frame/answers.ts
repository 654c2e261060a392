// What an endpoint may answer besides its plain `data`, and how it refuses.

/** Stands for the address under which the caller reached us; put in as the answer leaves. */
const OWN_ADDRESS = 'http://own-address.invalid'
export const ownAddress = (path: string) => OWN_ADDRESS + path
export const withAddress = (json: string, origin: string) => json.replaceAll(OWN_ADDRESS, origin)

/** A whole body, for the endpoints that answer without the usual envelope or with more than it. */
export class Answer {
  constructor(
    readonly body: unknown,
    readonly status = 200,
  ) {}
}

const envelope = (data: unknown) => ({ status: 'success', message: '', data: data ?? {} })

/** `data` in its envelope, with further members at the top level of the body. */
export const answer = (data: unknown = {}, top: object = {}) => new Answer({ ...envelope(data), ...top })
/** Nothing but this value. */
export const bare = (value: unknown) => new Answer(value)

export const answerOf = (result: unknown) => (result instanceof Answer ? result : answer(result))

/** Thrown anywhere while a request is served; becomes its answer. */
export class Refusal extends Error {
  constructor(
    readonly status: number,
    readonly body: object,
  ) {
    super('Refused')
  }
}

const error = (message: string, errors: Record<string, string[]>, top: object = {}) => ({
  status: 'error',
  message,
  errors,
  ...top,
})

/** `throw refuse('email', 'This e-mail address is taken.')`; "request" when no field is to blame. */
export const refuse = (field: string, message: string, top?: { data?: unknown; success?: false }) =>
  new Refusal(422, error(message, { [field]: [message] }, top))

export const refusals = {
  forbidden: () => {
    const message = 'You are not allowed to do this.'
    return new Refusal(403, error(message, { request: [message] }))
  },
  notFound: () => new Refusal(404, { status: 'fail', message: 'Not found.' }),
  notSignedIn: () => new Refusal(401, { message: 'You are not signed in.' }),
}
