import { stored } from '@/platform/storage'

type Value = string | number | boolean | null | undefined | (string | number)[]
export type QueryParams = Record<string, Value>

export type ParamOptions = {
  inclusions?: string[]
  append?: string
  filter?: QueryParams
  fields?: QueryParams
  /** A field name, "-" before it for descending. */
  sortBy?: string
  showAll?: boolean
  limit?: number
  /** Set for single records, which have no pages. */
  itemOnly?: boolean
  search?: string
  includeUserType?: boolean
  grouped?: boolean
  isAvatars?: boolean
  extraParams?: QueryParams
}

/** The records of a page, unless a list says otherwise. */
export const PAGE_SIZE = 15

const bracketed = (family: string, values: QueryParams = {}) =>
  Object.fromEntries(Object.entries(values).map(([name, value]) => [`${family}[${name}]`, value]))

/** Turns the lists' options into the server's query keys. */
export async function getParams(options: ParamOptions = {}): Promise<QueryParams> {
  const {
    inclusions = [],
    append,
    sortBy,
    showAll,
    limit = PAGE_SIZE,
    itemOnly,
    search,
    includeUserType = true,
  } = options
  return {
    ...(inclusions.length > 0 && { include: inclusions.join(',') }),
    ...(append && { append }),
    ...bracketed('filter', options.filter),
    ...bracketed('fields', options.fields),
    ...(sortBy && { sort: sortBy }),
    ...(showAll && { show_all: 'true', all: 'true' }),
    ...(!showAll && !itemOnly && { per_page: limit }),
    ...(search && { q: search }),
    ...(includeUserType && { user_type: (await stored<string | number>('user_type')) ?? '' }),
    ...(options.grouped && { grouped: 'true' }),
    ...(options.isAvatars && { isAvatars: 'true' }),
    ...options.extraParams,
  }
}

/** Writes the query string. What has no value yet is left out, so that the server never reads "undefined". */
export const stringifyParams = (params: QueryParams) =>
  Object.entries(params)
    .filter(([, value]) => value !== undefined)
    .map(([key, value]) => `${encodeURIComponent(key)}=${encodeURIComponent(String(value))}`)
    .join('&')
