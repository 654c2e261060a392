// Notifications that have arrived already, and a conversation.
import type { Database } from '../frame/database'
import type { Shared } from '../frame/shared'
import { addMinutes } from '../frame/time'
import { ROLES } from '../records/people'
import { messageFrom } from '../rules/chat'
import { aboutBooking, aboutChange, aboutLeave, aboutReplacing, notify, type News } from '../rules/notify'
import { FILES } from './files'

/**
 * Who caused the news and in which department; both have defaults in deliver.
 */
type Seed = Pick<News, 'type' | 'data' | 'isActionable'> & { by?: number; departmentId?: number }

/** Newest first; all but the first few have been read. */
function deliver(db: Database, userId: number, role: number, ownDepartmentId: number, unread: number, seeds: Seed[]) {
  // News comes from customer 101 and the recipient's own department unless the seed says
  // otherwise.
  seeds.forEach(({ by = 101, departmentId = ownDepartmentId, ...news }, index) => {
    // The first is 15 minutes old, the second 60, the third 105, so the order of the seeds is the
    // order in time.
    const created_at = addMinutes(db.now, -15 - index * 45)
    const sender = { by: db.users.get(by), byDepartmentId: departmentId }
    // Reading follows ten minutes after arrival. As the newest arrived 15 minutes ago, no read
    // time lies in the future.
    const read_at = index < unread ? null : addMinutes(created_at, 10)
    notify(db, { ...news, ...sender, departmentId, to: [db.users.get(userId)], role }, { created_at, read_at })
  })
}

/** The same kinds of news over and over, until there are enough. */
const repeat = (count: number, seeds: Seed[]) =>
  Array.from({ length: count }, (_, index) => seeds[index % seeds.length]).flatMap((seed) => seed ?? [])

/**
 * Has to run after leave, bookings and change requests are seeded, since the texts are built from
 * those records, looked up by id.
 */
export function seedNotifications(db: Database) {
  const booking = (id: number) => aboutBooking(db, db.bookings.get(id))
  const leave = (id: number) => aboutLeave(db, db.holidayRequests.get(id))

  // Booking 101 is not added in the sandbox, where booking 2 takes its place.
  const ofOakWard = db.bookings.find(101) ?? db.bookings.get(2)
  // The five single entries are exactly the five unread ones. The fifteen repeated ones go through
  // the four kinds three times and then take the first three again.
  deliver(db, 101, ROLES.customer, 1, 5, [
    { type: 'leave-request-to-customer', by: 103, isActionable: true, data: leave(1) },
    { type: 'leave-request-to-customer', by: 129, isActionable: true, data: leave(6) },
    {
      type: 'sick-auto-reassign-notification-to-customer',
      by: 124,
      isActionable: true,
      data: aboutReplacing(db, db.sickLeaveHandlings.get(1)),
    },
    {
      type: 'transfer-request',
      by: 122,
      isActionable: true,
      data: aboutChange(db, db.bookingChangeRequests.get(1)),
    },
    {
      type: 'booking-assigned',
      by: 102,
      departmentId: 2,
      data: { ...aboutBooking(db, ofOakWard), talent_name: 'Anna Berg' },
    },
    ...repeat(15, [
      { type: 'booking-assigned', by: 102, data: booking(2) },
      { type: 'booking-assigned', by: 103, data: booking(3) },
      { type: 'booking-assigned', by: 121, data: booking(4) },
      { type: 'booking-rejected', by: 102, data: { ...booking(12), talent_name: 'Anna Berg' } },
    ]),
  ])
  // Seventeen out of five kinds: three full rounds and two more, with the newest three unread.
  deliver(
    db,
    102,
    ROLES.talent,
    1,
    3,
    repeat(17, [
      { type: 'booking-force-assigned-to-talent', data: booking(11) },
      { type: 'booking-force-assigned-to-talent', data: booking(10) },
      { type: 'leave-approved-to-talent', data: leave(3) },
      { type: 'booking-accepted-to-talent', data: booking(2) },
      { type: 'leave-rejected-to-talent', data: leave(4) },
    ]),
  )
  deliver(db, 105, ROLES.supplier, 30, 1, [
    { type: 'supplier-assigned-booking-to-supplier', by: 105, data: booking(18) },
    { type: 'booking-cancelled-by-customer', data: booking(31) },
  ])
}

/**
 * Even positions are spoken by the customer, odd ones by the talent. Keep the number of lines
 * even, or the speakers swap lines on the second round.
 */
const LINES = [
  'Hello! Thank you for your proposal.',
  'Hello, I am glad that you like it.',
  'Do you know the ward already?',
  'Yes, I worked there last spring.',
  'Would you take the early shifts too?',
  'Gladly, mornings suit me best.',
]

/**
 * Room id of the conversation; seedCrowd uses it too, to put older messages in front.
 */
export const CONVERSATION = 'r7-102'

/** A long conversation between the customer and the talent who sent the first proposal. */
export function seedConversation(shared: Shared) {
  // Only the live side supplies the senders; the messages themselves are kept in the shared store.
  const { live: db } = shared
  // Oldest first, seven minutes apart: the first is 315 minutes before the clock's moment, the
  // last 7.
  const messages = Array.from({ length: 45 }, (_, index) => {
    const sender = db.users.get(index % 2 ? 102 : 101)
    const when = shared.clock.moment - (45 - index) * 7 * 60_000
    // Position 39 is odd, so the file comes from talent 102, whose proposal carries the same one.
    const file = index === 39 ? { key: FILES.proposal, name: 'About me.pdf' } : undefined
    return messageFrom(sender, {
      _id: `seed-${index + 1}`,
      rid: CONVERSATION,
      msg: LINES[index % LINES.length] ?? '',
      when,
      file,
    })
  })
  // Replaces whatever the room held, so it must run before seedCrowd extends it.
  shared.messages.set(CONVERSATION, messages)
}
