// Many more talents, bookings and messages, to see how the app and the service fare with them.
import type { Database } from '../frame/database'
import { addDays, addMinutes, at, mondayOf, type Day } from '../frame/time'
import { REVIEW } from '../records/time'
import { newUser } from '../resources/account'
import { assignTalent } from '../rules/assignments'
import { messageFrom } from '../rules/chat'
import { leaveDates } from '../rules/leave'
import { newBooking } from '../rules/new-booking'
import { CONVERSATION } from './news'

export type Crowd = {
  bookings?: number
  talents?: number
  /** Requests of each new talent, of five days each, spread over this year. */
  leaves?: number
  /** In how many weeks, from this one on, each new talent works every day. */
  fullWeeks?: number
  /** Of two hours each, which talent 102 has in the next week. */
  shifts?: number
  messages?: number
  sheets?: number
  /** Of talent 102, older than the others. */
  notifications?: number
}

/** Numbers far above those of all other records. */
const FIRST = 10_001

const [SICK, VACATION] = [402, 404]

function seedLeave(db: Database, requester_id: number, count: number) {
  const newYear = `${db.today.slice(0, 4)}-01-01`
  for (let index = 0; index < count; index += 1) {
    // Not everybody is away at once.
    const first = addDays(newYear, Math.floor((index * 340) / count) + (requester_id % 20))
    const [request_from_date, request_to_date] = [at(first, '08:00'), at(addDays(first, 4), '16:00')]
    const dates = leaveDates(request_from_date, request_to_date)
    db.holidayRequests.add({
      requester_id,
      department_id: 1,
      holiday_type_id: index % 2 ? SICK : VACATION,
      request_from_date,
      request_to_date,
      reason: '',
      days: dates.map((start_date) => db.part({ start_date, status: REVIEW.approved, reason: '' })),
      projects: [],
      tags: [],
    })
  }
}

/**
 * All in department 1: a few bookings a day from today on, every second one with one of the new talents. The messages
 * stand before those of the long conversation, the time sheets of talent 102 on the days before their others.
 */
export function seedCrowd(db: Database, crowd: Crowd) {
  const { bookings = 0, talents = 0, leaves = 0, fullWeeks = 0, shifts = 0 } = crowd
  const { messages = 0, sheets = 0, notifications = 0 } = crowd
  const { password } = db.users.get(101)
  for (let index = 0; index < talents; index += 1) {
    const name = `Talent ${String(index + 1).padStart(4, '0')}`
    const email = `crowd${index + 1}@brovanta.test`
    db.users.add({
      ...newUser(db, { name, email, password, roles: [3] }),
      id: FIRST + index,
      talent_department_ids: [1],
      services: [{ service_id: 1, answer_ids: [111] }],
      rating: 3,
    })
    seedLeave(db, FIRST + index, leaves)
  }
  const addShift = (id: number, day: Day, talentId?: number, [from, to] = [8, 16]) => {
    const [start_date, end_date] = [addMinutes(at(day, '00:00'), from * 60), addMinutes(at(day, '00:00'), to * 60)]
    const shift = newBooking(db, { service_id: 1, department_id: 1, customer_id: 101, start_date, end_date })
    const booking = db.bookings.add({ ...shift, id })
    if (talentId === undefined) return
    booking.status_id = 2
    assignTalent(db, booking, talentId, { byId: 101 })
  }
  for (let index = 0; index < bookings; index += 1) {
    const talent = talents && index % 2 === 0 ? FIRST + ((index / 2) % talents) : undefined
    addShift(FIRST + index, addDays(db.today, Math.floor(index / 20)), talent)
  }
  for (let index = 0; index < fullWeeks * 7 * talents; index += 1) {
    const day = addDays(mondayOf(db.today), Math.floor(index / talents))
    addShift(FIRST + bookings + index, day, FIRST + (index % talents))
  }
  for (let index = 0; index < shifts; index += 1) {
    const from = 6 + 2 * Math.floor(index / 7)
    addShift(2 * FIRST + index, addDays(mondayOf(db.today), 7 + (index % 7)), 102, [from, from + 2])
  }

  const known = db.timeSheets.first(({ talent_id }) => talent_id === 102)
  for (let index = 0; known && index < sheets; index += 1) {
    const date = addDays(db.today, -30 - index)
    const times = { check_in_time: at(date, '08:00'), check_out_time: at(date, '16:00') }
    db.timeSheets.add({ ...known, ...times, id: FIRST + index, date })
  }

  const news = db.notifications.where(({ user_id }) => user_id === 102)
  for (let index = 0; index < notifications; index += 1) {
    const repeated = news[index % news.length]
    const created_at = addMinutes(db.now, -24 * 60 - index * 30)
    if (repeated) db.notifications.add({ ...repeated, id: FIRST + index, created_at, read_at: created_at })
  }

  const conversation = db.shared.messages.get(CONVERSATION) ?? []
  const first = conversation[0]?.ts.$date ?? db.shared.clock.moment
  const older = Array.from({ length: messages }, (_, index) =>
    messageFrom(db.users.get(index % 2 ? 102 : 101), {
      _id: `crowd-${index + 1}`,
      rid: CONVERSATION,
      msg: `Message ${index + 1}${' and more of it'.repeat(index % 7)}`,
      when: first - (messages - index) * 60 * 60_000,
    }),
  )
  db.shared.messages.set(CONVERSATION, [...older, ...conversation])
}
