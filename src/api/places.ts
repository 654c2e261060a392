// Addresses that Google finds while somebody types one. Without its key the local service answers in its place.
import { keepPreviousData, useMutation, useQuery } from '@tanstack/react-query'
import { log } from '@/platform/log'
import { settings } from '@/platform/settings'
import { request } from './client/gateway'
import { stringifyParams, type QueryParams } from './client/params'

const GOOGLE = 'https://maps.googleapis.com/maps/api/place'

export type PlaceSuggestion = { place_id: string; description: string }

export type Place = {
  formatted_address: string
  address_components: { long_name: string; types: string[] }[]
  /** The address as markup, in which each part has a class. */
  adr_address?: string
  geometry: { location: { lat: number; lng: number } }
}

/** What is read of a place; Google bills whatever else it sends. */
const FIELDS = 'formatted_address,address_component,adr_address,geometry'

const newSession = () => Math.random().toString(36).slice(2)

/** Google bills all requests up to a pick as one, if they share this token. */
let session = newSession()

const serviceAddress = () => (settings.GMAP_API_KEY ? GOOGLE : settings.PLACES_BASE)

type Answer = { status: string; error_message?: string; predictions?: PlaceSuggestion[]; result?: Place }

async function ask(path: string, params: QueryParams) {
  const query = stringifyParams({ ...params, language: 'en', sessiontoken: session, key: settings.GMAP_API_KEY })
  // Headers of its own: neither the user's token nor the role goes to Google.
  const headers = { Accept: 'application/json' }
  const answer: unknown = await request({ fullUrl: `${serviceAddress()}/${path}/json?${query}`, headers })
  const { status, error_message, ...found } = answer as Answer
  if (status === 'OK' || status === 'ZERO_RESULTS') return found
  log.error('Places were refused', path, status, error_message)
  throw answer
}

/** The places that a typed text may mean. There are none where the build has no service for them. */
export const useFetchPlaces = (typed: string) =>
  useQuery({
    queryKey: ['places', typed],
    queryFn: async () => (await ask('autocomplete', { input: typed })).predictions ?? [],
    enabled: Boolean(typed && serviceAddress()),
    // The form below the list doesn't jump with each letter.
    placeholderData: typed ? keepPreviousData : undefined,
  })

/** All about a suggested place. */
export const useFetchPlace = () =>
  useMutation({
    async mutationFn({ place_id }: PlaceSuggestion) {
      const { result } = await ask('details', { place_id, fields: FIELDS })
      session = newSession()
      if (!result) throw new Error('The place has no details')
      return result
    },
    meta: { isSilent: true },
  })

/** The fields that a place fills in a form. */
export function addressOf({ formatted_address, address_components = [], adr_address = '', geometry }: Place) {
  const partOf = (type: string) => address_components.find(({ types = [] }) => types.includes(type))?.long_name
  const [, region] = /class="region">([^<]+)/.exec(adr_address) ?? []
  // "Storgatan 5, 101 50 Norrvik, Sweden"
  const wordBeforeCountry = formatted_address.split(' ').at(-2)?.replaceAll(',', '')
  const { lat, lng } = geometry?.location ?? {}
  return {
    address: formatted_address,
    postcode: partOf('postal_code') ?? '',
    // Swedish addresses name a "postal_town" in place of the locality.
    town: partOf('locality') ?? partOf('postal_town') ?? region ?? wordBeforeCountry ?? '',
    coordinates: lat === undefined ? '' : `${lat},${lng}`,
  }
}
