// The data with which the service starts. All dates move with the day of the start.
import type { Database } from '../frame/database'
import type { Shared } from '../frame/shared'
import { seedOrganisation } from './organisation'
import { seedPeople } from './people'

function seedSide(db: Database) {
  seedOrganisation(db)
  seedPeople(db)
}

/** Empties everything and fills both sides. The tokens of seeded users stay valid. */
export function seed(shared: Shared) {
  shared.clear()
  shared.sides.forEach(seedSide)
  shared.forgetStrangers()
}
