// Stands in for Google's places service: the same addresses and answers, as far as the app reads them.
import { Hono } from 'hono'
import { PLACES } from '../seeds/places'

/**
 * "Storgatan 1, " gives `storgatan` and `1`; the filter drops the empty piece after the comma.
 * Addresses and typed text both pass through here, so they compare alike.
 */
const wordsOf = (text: string) =>
  text
    .toLowerCase()
    .split(/[\s,]+/)
    .filter(Boolean)

const span = (part: string, text: string) => `<span class="${part}">${text}</span>`

/**
 * Built once, when the module loads. The place ids follow the order of `PLACES`, so moving an
 * entry there changes its id.
 */
const found = PLACES.map(({ street, postcode, town, townType, lat, lng }, index) => {
  const address = `${street}, ${[postcode, town].filter(Boolean).join(' ')}, Sweden`
  // Without a `townType` the town is missing from the components, yet it still stands in the
  // markup below as `region`.
  const components = [
    ...(townType ? [{ long_name: town, types: [townType] }] : []),
    { long_name: 'Sweden', types: ['country', 'political'] },
    ...(postcode ? [{ long_name: postcode, types: ['postal_code'] }] : []),
  ]
  const markup = [
    span('street-address', street),
    [postcode && span('postal-code', postcode), span(townType ? 'locality' : 'region', town)].filter(Boolean).join(' '),
    span('country-name', 'Sweden'),
  ]
  return {
    suggestion: { place_id: `place-${index + 1}`, description: `${street}, ${town}, Sweden` },
    words: wordsOf(address),
    details: {
      formatted_address: address,
      address_components: components,
      adr_address: markup.join(', '),
      geometry: { location: { lat, lng } },
    },
  }
})

export function placePages() {
  const app = new Hono()

  app.get('/autocomplete/json', (context) => {
    const typed = wordsOf(context.req.query('input') ?? '')
    // `every` holds for an empty list, so blank input would otherwise match all places.
    if (!typed.length) return context.json({ status: 'INVALID_REQUEST', predictions: [] })
    // The order of the words doesn't matter, and beginnings are enough: "1 stor" finds "Storgatan
    // 1".
    const isMeant = (words: string[]) => typed.every((part) => words.some((word) => word.startsWith(part)))
    const predictions = found.filter(({ words }) => isMeant(words)).map(({ suggestion }) => suggestion)
    return context.json({ status: predictions.length ? 'OK' : 'ZERO_RESULTS', predictions })
  })

  app.get('/details/json', (context) => {
    const place = found.find(({ suggestion }) => suggestion.place_id === context.req.query('place_id'))
    return context.json(place ? { status: 'OK', result: place.details } : { status: 'NOT_FOUND' })
  })
  return app
}
