// The one road to the server.
import { onlineManager } from '@tanstack/react-query'
import { Platform } from 'react-native'
import { t } from '@/i18n'
import { withoutNulls } from '@/platform/json'
import { log } from '@/platform/log'
import { settings } from '@/platform/settings'
import { stored } from '@/platform/storage'
import { MODE_TYPES } from '../constants/modes'
import { endExpiredSession } from './endSession'
import { claim, LostAnswer, messageOf } from './failures'
import { fetchInTime } from './fetchInTime'

export type Meta = { current_page: number; last_page: number; per_page?: number; total?: number }

/** What nearly every endpoint answers. */
export type ApiResponse<Data = unknown> = {
  status?: 'success' | 'error' | 'fail'
  message?: string
  errors?: Record<string, string[]> | null
  data?: Data
  meta?: Meta
  success?: boolean
}

export type RequestOptions = {
  /** Path below the server's base address, without a leading "/". */
  url?: string
  /** A complete address in place of base and path. */
  fullUrl?: string
  /** Ask the sandbox, whatever mode the app is in. */
  mock?: boolean
  /** Sent in place of all the headers below. */
  headers?: Record<string, string>
  payload?: unknown
  method?: string
  shouldAuth?: boolean
  contentType?: 'json' | 'urlencoded'
  /** GET reads and the others change something, unless told otherwise. An export changes nothing, but takes its time. */
  kind?: Kind
}

type Kind = 'reading' | 'change' | 'export'

export const kindOf = ({ kind, method = 'get' }: RequestOptions): Kind =>
  kind ?? (method.toLowerCase() === 'get' ? 'reading' : 'change')

export type Reply<Data = unknown> = { body: ApiResponse<Data>; httpStatus: number }

const MEDIA_TYPES = { json: 'application/json', urlencoded: 'application/x-www-form-urlencoded' }

const roleHeader = (userType: string | number | null) => String(userType || 0)
const bearer = (token: string | null) => `Bearer ${token ?? ''}`.trim()

function encodeBody(payload: unknown, contentType: 'json' | 'urlencoded') {
  if (payload === undefined || payload === null) return undefined
  if (contentType === 'json') return JSON.stringify(payload)
  const fields = Object.entries(payload).map(([name, value]) => [name, String(value)])
  return new URLSearchParams(fields).toString()
}

/** Read anew on each call, so that signing in or switching role or server counts from the next request on. */
async function readSession(shouldAuth: boolean) {
  const [mode, userType, token] = await Promise.all([
    stored<string>('activeAppMode'),
    stored<string | number>('user_type'),
    shouldAuth ? stored<string>('accessToken') : null,
  ])
  return { isSandbox: mode === MODE_TYPES.SANDBOX, userType, token }
}

/** What the user reads when no answer came, or none that can be read; the cause is for the log. */
function noAnswer(httpStatus: number, isChange: boolean, cause: unknown) {
  const isRefused = httpStatus >= 400 && httpStatus < 500
  if (isChange && !isRefused) {
    return new LostAnswer(t('No answer came. It may be done all the same: please look before you try again.'), {
      cause,
    })
  }
  const text =
    httpStatus >= 400
      ? t('The server has a problem. Please try again later.')
      : t('The server is out of reach. Please check your connection.')
  return new Error(text, { cause })
}

/** The server knows the session no longer. The user is told of that alone, whatever was asked for. */
function refusedForGood(token: string) {
  void endExpiredSession(token)
  const refusal = { status: 'error', message: t('Your session has ended. Please sign in again.'), data: undefined }
  claim(refusal)
  return refusal
}

/** A reading that hangs is soon asked again. The whole may take longer: there are long lists and slow connections. */
const READING_BEGINS = 20_000

/** Sends a request and answers the parsed body with the HTTP status; fails only without a JSON reply. */
export async function requestWithStatus<Data = unknown>(options: RequestOptions): Promise<Reply<Data>> {
  const { url = '', mock = false, shouldAuth = false, contentType = 'json', payload } = options
  const { userType, token, ...session } = await readSession(shouldAuth)
  const isSandbox = mock || session.isSandbox
  const address = options.fullUrl ?? `${isSandbox ? settings.SANDBOX_BASE : settings.API_BASE}/${url}`
  const method = (options.method ?? 'get').toUpperCase()
  const kind = kindOf(options)
  const headers = options.headers ?? {
    'user-agent': Platform.OS === 'android' ? 'brv-android-app' : 'brv-ios-app',
    Accept: 'application/json',
    'Content-Type': MEDIA_TYPES[contentType],
    'x-brv-active-user-role': roleHeader(userType),
    ...(shouldAuth && { Authorization: bearer(token) }),
  }

  let httpStatus = 0
  // Without a network nothing leaves the phone, and nothing can have changed.
  const isChange = kind === 'change' && onlineManager.isOnline()
  const limits = { isReading: kind !== 'change', ...(kind === 'reading' && { beginning: READING_BEGINS }) }
  const body = encodeBody(payload, contentType)
  try {
    return await fetchInTime(address, { method, headers, body }, limits, async (response) => {
      httpStatus = response.status
      // The sandbox may not know a session that lives on.
      if (httpStatus === 401 && token && !isSandbox) {
        return { body: refusedForGood(token) as ApiResponse<Data>, httpStatus }
      }
      const answer = await response.json()
      if (answer === null) throw new Error('The reply is empty')
      return { body: withoutNulls(answer), httpStatus }
    })
  } catch (error) {
    log.error('Request failed', method, (options.fullUrl ?? url).split('?')[0], httpStatus, messageOf(error))
    throw noAnswer(httpStatus, isChange, error)
  }
}

/** The parsed body of any reply, whatever its HTTP status: the caller tests it (`refusedBy` in `./answers`). */
export async function request<Data = unknown>(options: RequestOptions): Promise<ApiResponse<Data>> {
  const { body } = await requestWithStatus<Data>(options)
  return body
}

export type GetOptions = { url?: string; shouldAuth?: boolean; otherUrl?: boolean; timeout?: number }
export type GetResult = { data?: unknown; status?: number; message?: string }

/** A plain GET that never rejects: a failure has no `data`. Asks the live server, also in sandbox mode. */
export async function axiosGetRequest({ url = '', shouldAuth = true, otherUrl = false, timeout }: GetOptions) {
  const address = otherUrl ? url : settings.API_BASE + url
  try {
    const [userType, token] = await Promise.all([
      stored<string | number>('user_type'),
      shouldAuth ? stored<string>('accessToken') : null,
    ])
    const headers = {
      ...(shouldAuth && { authorization: bearer(token) }),
      'x-brv-active-user-role': roleHeader(userType),
    }
    return await fetchInTime(address, { headers }, { whole: timeout, isReading: true }, async (response) => {
      if (!response.ok) throw new Error(`HTTP ${response.status}`)
      return { data: await response.json(), status: response.status } as GetResult
    })
  } catch (error) {
    log.error(' Error', 'GET', address.split('?')[0], messageOf(error))
    return { message: messageOf(error) } as GetResult
  }
}
