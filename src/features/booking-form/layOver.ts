// Somebody else has changed the booking while it was in the form: one form with the user's changes and theirs.
import { isEqual } from '@/api/helpers/isEqual'
import { laidOver } from '@/api/helpers/laidOver'
import { combineDateAndTime, dayOf } from '@/api/helpers/time'
import { isAssigned, isCustomPool, type BookingForm, type Span } from './form'
import { daysBetween, later, timeOf } from './shifts'

const namesOf = (...records: object[]) => [...new Set(records.flatMap(Object.keys))]

/** What a record lacks is lacking in what is picked of it, too. */
const pick = <Fields extends object>(fields: Fields, names: readonly string[]) =>
  Object.fromEntries(Object.entries(fields).filter(([name]) => names.includes(name))) as Partial<Fields>

/** What the user has added to a list, or taken out of it. */
function layList<Item>(own: Item[], filled: Item[], stored: Item[], idOf: (item: Item) => unknown) {
  const isIn = (list: Item[]) => (item: Item) => list.some((other) => idOf(other) === idOf(item))
  const kept = stored.filter((item) => isIn(own)(item) || !isIn(filled)(item))
  return [...kept, ...own.filter((item) => !isIn(filled)(item) && !isIn(stored)(item))]
}

/** The first day, how many follow, the start and the end time: each changes by itself. */
function laySpan(own: Span, filled: Span, stored: Span): Span {
  const latest = <Value>(read: (span: Span) => Value) => read(read(own) === read(filled) ? stored : own)
  const day = latest(({ start_date }) => dayOf(start_date))
  const days = latest(({ start_date, end_date }) => daysBetween(start_date, end_date))
  const [start, end] = [latest((span) => timeOf(span.start_date)), latest((span) => timeOf(span.end_date))]
  return { start_date: combineDateAndTime(day, start), end_date: later(combineDateAndTime(day, end), days) }
}

/** Once a file is stored it has another id. */
const placeOf = ({ id, path }: BookingForm['booking_files'][number]) => path ?? id

const BREAK = ['is_break_flexible', 'minutes', 'booking_breaks']
const KIND = ['is_urgent', 'is_single_timeslot', 'is_repeat_timeslot', 'repeat_options', 'active_tab']
const RECIPIENTS = ['pools_config', 'internal_pool', 'external_pool', 'marketplace_pool', 'recipient_pools']
const ASSIGNMENT = ['isRemoveAssignment', 'force_assign', 'assigned_talent_id', 'forceAssignToTalent']
/** The service, and who gets it. */
const SERVICE = ['service_id', 'questions', 'recipients_for', ...RECIPIENTS, ...ASSIGNMENT]
const TERMS = [
  ['has_proposal_deadline', 'proposal_deadline'],
  ['has_budget', 'budget_from', 'budget_to', 'budget_type'],
  ['has_screening_questions', 'screening_questions'],
]
/** What can still be changed once a talent has the booking. */
const ALWAYS = [
  ...['start_date', 'end_date', 'exceptions', 'note', 'booking_files', 'notification_types', 'confirmation_fills'],
  ...BREAK,
]

/** `filled` is the form as the user got it, `stored` as it would be filled now. */
export function layOver(form: BookingForm, filled: BookingForm, stored: BookingForm): BookingForm {
  const own = isAssigned(stored) ? { ...filled, ...pick(form, ALWAYS) } : form
  const service = [...SERVICE, ...namesOf(own, filled).filter(isCustomPool)]
  const place = namesOf(own.address, stored.address).filter((name) => name !== 'other_instruction')
  const address = laidOver(stored.address, filled.address, own.address, [place])
  const { location_manager_id } = address.id === stored.address.id ? stored : own
  return {
    ...laidOver(stored, filled, own, [service, KIND, BREAK, ...TERMS]),
    ...laySpan(own, filled, stored),
    address,
    location_manager_id,
    booking_files: layList(own.booking_files, filled.booking_files, stored.booking_files, placeOf),
    notification_types: layList(
      own.notification_types,
      filled.notification_types,
      stored.notification_types,
      ({ type, recipient }) => `${type} ${recipient}`,
    ),
  }
}

/** Whether both are the same to the user. Shifts have other ids once they are stored, and pictures other addresses each time. */
export function looksLike(one: BookingForm, other: BookingForm) {
  const traitsOf = ({ forceAssignToTalent: _, booking_files, exceptions, ...form }: BookingForm) => ({
    ...form,
    files: booking_files.map(placeOf),
    exceptions: Object.values(exceptions),
  })
  return isEqual(traitsOf(one), traitsOf(other))
}
