// The one road to the server.
import { Platform } from 'react-native'
import { log } from '@/platform/log'
import { settings } from '@/platform/settings'
import { stored } from '@/platform/storage'
import { MODE_TYPES } from './constants/modes'

export type Meta = { current_page: number; last_page: number; per_page?: number; total?: number }

/** What nearly every endpoint answers. */
export type ApiResponse<Data = unknown> = {
  status?: 'success' | 'error' | 'fail'
  message?: string
  errors?: Record<string, string[]> | null
  data: Data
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
}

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

/** Sends a request and answers the parsed body with the HTTP status; fails only without a JSON reply. */
export async function requestWithStatus<Data = unknown>(options: RequestOptions): Promise<Reply<Data>> {
  const { url = '', mock = false, shouldAuth = false, contentType = 'json', payload } = options
  // Read anew on each call, so that signing in or switching role or server counts from the next request on.
  const [mode, userType, token] = await Promise.all([
    stored<string>('activeAppMode'),
    stored<string | number>('user_type'),
    shouldAuth ? stored<string>('accessToken') : null,
  ])
  const base = mock || mode === MODE_TYPES.SANDBOX ? settings.SANDBOX_BASE : settings.API_BASE
  const method = (options.method ?? 'get').toUpperCase()
  const headers = options.headers ?? {
    'user-agent': Platform.OS === 'android' ? 'brv-android-app' : 'brv-ios-app',
    Accept: 'application/json',
    'Content-Type': MEDIA_TYPES[contentType],
    'x-brv-active-user-role': roleHeader(userType),
    ...(shouldAuth && { Authorization: bearer(token) }),
  }

  try {
    const response = await fetch(options.fullUrl ?? `${base}/${url}`, {
      method,
      headers,
      body: encodeBody(payload, contentType),
    })
    return { body: await response.json(), httpStatus: response.status }
  } catch (error) {
    log.error('Request failed', method, (options.fullUrl ?? url).split('?')[0], messageOf(error))
    throw error
  }
}

/** The parsed body of any reply, whatever its HTTP status: the caller tests it (`./tests`). */
export async function request<Data = unknown>(options: RequestOptions): Promise<ApiResponse<Data>> {
  const { body } = await requestWithStatus<Data>(options)
  return body
}

export type GetOptions = { url?: string; shouldAuth?: boolean; otherUrl?: boolean; timeout?: number }
export type GetResult = { data?: unknown; status?: number; message?: string }

/** A plain GET that never rejects: a failure has no `data`. Asks the live server, also in sandbox mode. */
export async function axiosGetRequest({ url = '', shouldAuth = true, otherUrl = false, timeout }: GetOptions) {
  const address = otherUrl ? url : settings.API_BASE + url
  const limit = new AbortController()
  const timer = timeout ? setTimeout(() => limit.abort(), timeout) : undefined
  try {
    const [userType, token] = await Promise.all([
      stored<string | number>('user_type'),
      shouldAuth ? stored<string>('accessToken') : null,
    ])
    const headers = {
      ...(shouldAuth && { authorization: bearer(token) }),
      'x-brv-active-user-role': roleHeader(userType),
    }
    const response = await fetch(address, { headers, signal: limit.signal })
    if (!response.ok) throw new Error(`HTTP ${response.status}`)
    return { data: await response.json(), status: response.status } as GetResult
  } catch (error) {
    log.error(' Error', 'GET', address.split('?')[0], messageOf(error))
    return { message: messageOf(error) } as GetResult
  } finally {
    clearTimeout(timer)
  }
}

export const messageOf = (error: unknown) => (error as { message?: string } | null)?.message ?? String(error)
