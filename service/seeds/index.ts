// The data with which the service starts. All dates move with the day of the start.
import type { Database } from '../frame/database'
import type { Shared } from '../frame/shared'
import { addFile } from '../resources/files'
import { seedBookings } from './bookings'
import { calendarOf } from './calendar'
import { seedCrowd, type Crowd } from './crowd'
import { FILES, seedStorage } from './files'
import { seedMarketplace } from './marketplace'
import { seedConversation, seedNotifications } from './news'
import { seedOlderShifts } from './older-shifts'
import { seedOrganisation } from './organisation'
import { seedPeople } from './people'
import { seedTime } from './time'

function seedSide(db: Database) {
  const calendar = calendarOf(db)
  seedOrganisation(db)
  seedPeople(db)
  addFile(db, FILES.cv, { name: 'CV.docx', entity_type: 'users', entity_id: 103 })
  addFile(db, FILES.cv2, { name: 'CV.docx', entity_type: 'users', entity_id: 121 })
  seedTime(db, calendar)
  seedBookings(db, calendar)
  seedMarketplace(db, calendar)
  seedNotifications(db)
  seedOlderShifts(db, calendar)
}

/** Empties everything and fills both sides. The tokens of seeded users stay valid. */
export function seed(shared: Shared, crowd?: Crowd) {
  shared.clear()
  seedStorage(shared)
  shared.sides.forEach(seedSide)
  seedConversation(shared)
  if (crowd) seedCrowd(shared.live, crowd)
  shared.forgetStrangers()
}
