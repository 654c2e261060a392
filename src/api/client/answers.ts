// Tells a refusal from a success. A refused answer is thrown as it came, so that forms and toasts find its words.
import { t } from '@/i18n'
import { claim, withStatus } from './failures'
import { kindOf, requestWithStatus, type ApiResponse, type RequestOptions } from './gateway'
import { getParams, stringifyParams, type ParamOptions } from './params'
import { rememberSender } from './sessionSignal'

export type Test = (answer: ApiResponse, httpStatus: number) => boolean

/** An empty set of errors is none. */
const hasErrors = ({ errors }: ApiResponse) => Object.keys(errors ?? {}).length > 0

/** Each tells whether the answer is refused. */
export const refusedBy = {
  status: (answer) => answer.status !== 'success',
  statusAndErrors: (answer) => answer.status !== 'success' || hasErrors(answer),
  errors: hasErrors,
  successFlag: (answer) => answer.success !== true,
  /** Any sign of a refusal: the one to use where an endpoint has no rule of its own. */
  anySign: (answer, httpStatus) =>
    hasErrors(answer) ||
    answer.status === 'error' ||
    answer.status === 'fail' ||
    answer.success === false ||
    httpStatus >= 400,
  /** For whoever looks at the answer first. */
  nothing: () => false,
} satisfies Record<string, Test>

/** For whoever waits for an answer that is nobody's any more. */
export const UNTOLD = { status: 'error' }
claim(UNTOLD)

const NOT_FOUND = 404

/** Where a record isn't found the server says no more than that; where it broke down, not whether a change was made. */
function inPlainWords<Answer extends ApiResponse>(answer: Answer, httpStatus: number, isChange: boolean): Answer {
  if (httpStatus === NOT_FOUND) {
    return { ...answer, message: t('This is no longer there. Somebody else may have deleted it.') }
  }
  if (httpStatus < 500 || !isChange) return answer
  const problem = answer.message || t('The server has a problem. Please try again later.')
  return { ...answer, message: `${problem}\n${t('It may have arrived all the same: please look first.')}` }
}

/**
 * Sends an authorised request; a refused answer is thrown. Once its session is over, or the user has changed over to the other
 * server, nothing follows on it any more. What went wrong they still hear, unless somebody else has signed in.
 */
export async function send<Data = unknown>(
  options: RequestOptions,
  isRefused: Test = refusedBy.anySign,
): Promise<ApiResponse<Data>> {
  const { mayHear, mayGoOn } = rememberSender()
  const { body, httpStatus } = await requestWithStatus<Data>({ shouldAuth: true, ...options }).finally(() => {
    if (!mayHear()) throw UNTOLD
  })
  const isChange = kindOf(options) === 'change'
  if (isRefused(body, httpStatus)) throw withStatus(inPlainWords(body, httpStatus, isChange), httpStatus)
  if (!mayGoOn()) throw UNTOLD
  return body
}

/** What was asked for. An answer without it is a failure: there is nothing to show. */
export function needed<Found>(found: Found): NonNullable<Found> {
  if (found === null || found === undefined) throw { message: t('The server has a problem. Please try again later.') }
  return found
}

/** An authorised GET without any test. */
export const read = <Data = unknown>(url: string) => send<Data>({ url }, refusedBy.nothing)

/** All records that a list has at the moment of the call. */
export async function readList<Item>(path: string, listKey: string, queryParams: ParamOptions): Promise<Item[]> {
  const query = stringifyParams(await getParams({ showAll: true, ...queryParams }))
  const { data } = await send<Record<string, Item[] | undefined> | undefined>({ url: `${path}?${query}` })
  return data?.[listKey] ?? []
}

/** Sends a change. Unless told otherwise, whatever the server doesn't call a success is thrown. */
export const change = <Data = unknown>(
  method: 'post' | 'put' | 'delete',
  url: string,
  payload?: unknown,
  isRefused: Test = refusedBy.status,
) => send<Data>({ method, url, payload }, isRefused)

/** Deletes a record. Where somebody else was faster it is gone, as its user wants it. */
export const remove = (url: string, isRefused: Test = refusedBy.status) =>
  change('delete', url, undefined, (answer, httpStatus) => httpStatus !== NOT_FOUND && isRefused(answer, httpStatus))
