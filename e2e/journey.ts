import type { ServiceOptions } from '../service/service'
import type { Phone } from './phone'

export type Journey = { name: string; travel: (phone: Phone) => Promise<void>; service?: ServiceOptions }

export const journeys: Journey[] = []

/** Something that people do with the app, from opening it to what they see in the end. */
export function journey(name: string, travel: Journey['travel'], service?: ServiceOptions) {
  journeys.push({ name, travel, service })
}
