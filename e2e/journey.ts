import type { Phone } from './phone'

export type Journey = { name: string; travel: (phone: Phone) => Promise<void> }

export const journeys: Journey[] = []

/** Something that people do with the app, from opening it to what they see in the end. */
export function journey(name: string, travel: Journey['travel']) {
  journeys.push({ name, travel })
}
