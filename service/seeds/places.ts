// Addresses that the address search finds, all of them invented.

type SeededPlace = {
  street: string
  postcode: string | null
  town: string
  /** What the places service calls the town; null where only the address names it. */
  townType: 'locality' | 'postal_town' | null
  lat: number
  lng: number
}

export const PLACES: SeededPlace[] = [
  { street: 'Storgatan 5', postcode: '101 50', town: 'Norrvik', townType: 'postal_town', lat: 59.3012, lng: 18.0041 },
  { street: 'Storgatan 12', postcode: '101 52', town: 'Norrvik', townType: 'locality', lat: 59.3019, lng: 18.0063 },
  { street: 'Storgatan 3', postcode: '204 10', town: 'Osthamn', townType: 'locality', lat: 58.7204, lng: 17.1127 },
  { street: 'Hamnvägen 8', postcode: '204 31', town: 'Osthamn', townType: 'locality', lat: 58.7188, lng: 17.1203 },
  { street: 'Åkervägen 21', postcode: '310 44', town: 'Södra Ålvik', townType: 'postal_town', lat: 57.95, lng: 16.402 },
  { street: 'Granvägen 4', postcode: '310 50', town: 'Norrvik', townType: null, lat: 59.3101, lng: 17.9804 },
  { street: 'Björkstigen', postcode: null, town: 'Norrvik', townType: 'locality', lat: 59.2987, lng: 17.9912 },
]
