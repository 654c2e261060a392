/*
 * Checks what a found place puts into a form, above all where its town comes from: row by row the
 * closer sources fall away and the next one has to answer.
 */
import { addressOf } from './places'

/**
 * Its town differs from the region in the markup, so the result shows which of the two was used.
 */
const HOUSE = 'Storgatan 5, 101 50 Norrvik, Sweden'
const AREA = '<span class="street-address">Storgatan 5</span>, <span class="region">Norrland</span>'

test.each([
  [
    'the locality',
    { locality: 'Norra Vik', postal_town: 'Norrvik', postal_code: '101 50' },
    AREA,
    'Norra Vik',
    '101 50',
  ],
  ['the postal town of two words', { postal_town: 'Norra Vik', postal_code: '101 50' }, AREA, 'Norra Vik', '101 50'],
  ['the region', { country: 'Sweden' }, AREA, 'Norrland', ''],
  ['the word before the country', { country: 'Sweden' }, undefined, 'Norrvik', ''],
])('%s is the town of a place that has nothing closer', (_, parts, adr_address, town, postcode) => {
  const place = {
    formatted_address: HOUSE,
    address_components: Object.entries(parts).map(([type, long_name]) => ({ long_name, types: ['political', type] })),
    adr_address,
    geometry: { location: { lat: 59.3012, lng: -0.5 } },
  }
  expect(addressOf(place)).toEqual({ address: HOUSE, town, postcode, coordinates: '59.3012,-0.5' })
})
