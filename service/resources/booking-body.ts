// What the booking form sends, and how it is stored.
import { refuse } from '../frame/answers'
import {
  anyRecord,
  changes,
  flag,
  listOf,
  number,
  oneOf,
  optional,
  record,
  stamp,
  text,
  whole,
  type Field,
} from '../frame/body'
import type { Database } from '../frame/database'
import type { Span } from '../frame/time'
import type { BatchesSettings, Booking, CustomPool, PoolSettings, RecipientPool } from '../records/bookings'
import { AT_ONCE } from '../rules/new-booking'

/** A number, or a record with it as its id. */
const idOf: Field<number> = {
  ...number,
  parse: (value, name) => number.parse(typeof value === 'object' && value && 'id' in value ? value.id : value, name),
}

const SENT_ANSWERS = listOf(record({ id: number, service_question_id: number, answers: listOf(idOf) }))

/** The answers chosen in the form; a booking that was loaded into it sends them back as it had them. */
export const ANSWERS: Field<Booking['answers']> = {
  ...SENT_ANSWERS,
  parse: (value, name) =>
    SENT_ANSWERS.parse(value, name).map(({ id, service_question_id, answers }) => ({
      service_question_id: service_question_id || id,
      answer_ids: answers,
    })),
  empty: [],
}

/** Numbers are kept as numbers, also when they come as texts. */
const numberOrText: Field<number | string> = {
  parse: (value, name) => (/^\d+$/.test(String(value)) ? Number(value) : text.parse(value, name)),
  empty: '',
}

const INTERVAL = { sending_interval_minutes: number, sending_interval_unit: oneOf('min', 'hour', 'day') }
const POOL = { ...INTERVAL, count_per_group: number, talents: listOf(number), suppliers: listOf(number) }

/** Without a list everybody in the pool is asked; with an empty one nobody. */
const pool: Field<PoolSettings> = {
  parse: (value, name) => ({ ...AT_ONCE, ...changes(value, POOL, `${name}.`) }),
  empty: AT_ONCE,
}

const RECIPIENTS = { id: number, key: text, company_id: number, department_id: number, department_name: text }

const recipients: Field<RecipientPool> = {
  parse: (value, name) => ({ ...pool.parse(value, name), ...whole(value, RECIPIENTS, `${name}.`) }),
  empty: { ...AT_ONCE, ...whole({}, RECIPIENTS) },
}

const SETTINGS = {
  pools_config: record({ ...INTERVAL, order: listOf(numberOrText) }),
  internal_pool: pool,
  external_pool: pool,
  marketplace_pool: pool,
  recipient_pools: listOf(recipients),
  custom_pools: listOf(anyRecord),
}

const CUSTOM_POOL = 'custom_pool_'

/** The form names a custom pool by its row, as it was stored, or only by its place in the order. */
function customPool(db: Database, sent: Record<string, unknown>, place: string): CustomPool {
  const id = Number(String(sent.key ?? sent.id ?? place).replace(CUSTOM_POOL, ''))
  const suppliers = sent.suppliers ?? sent.marketplace ?? sent.recipients
  const name = db.customResourcePools.find(id)?.name ?? ''
  return { ...pool.parse({ ...sent, suppliers }, 'custom_pools'), id, key: CUSTOM_POOL + id, name }
}

/** Who is asked, and in which order; undefined when the form says nothing of it. */
export function batchesFrom(db: Database, body: unknown): BatchesSettings | undefined {
  const { custom_pools = [], recipient_pools = [], ...settings } = changes(body, SETTINGS)
  if (!settings.pools_config) return undefined
  const places = settings.pools_config.order.map(String).filter((name) => name.startsWith(CUSTOM_POOL))
  // An empty list is none: the same pools as before must not be asked again.
  return {
    ...settings,
    ...(recipient_pools.length > 0 && { recipient_pools }),
    ...(custom_pools.length > 0 && {
      custom_pools: custom_pools.map((sent, index) => customPool(db, sent, places[index] ?? '')),
    }),
  }
}

export const FORM = {
  service_id: number,
  department_id: number,
  /** Null: whoever books. */
  customer_id: number,
  start_date: stamp,
  end_date: stamp,
  accepts_proposals: flag,
  is_urgent: flag,
  urgency_minutes: optional(number),
  is_single_timeslot: flag,
  is_repeat_timeslot: flag,
  repeat_options: anyRecord,
  selected_days: anyRecord,
  note: text,
  notification_types: listOf(record({ type: oneOf('email', 'push'), recipient: text })),
}

export const RENAMED = {
  questions: ANSWERS,
  address: record({
    id: optional(numberOrText),
    address_1: text,
    address_2: text,
    postcode: text,
    town: text,
    other_instruction: text,
  }),
  confirmation_fills: record({
    booker_name: text,
    staff_name: text,
    reference: text,
    additional_field: text,
    phone: listOf(text),
  }),
}

const BREAKS = { booking_breaks: listOf(record({ minutes: number, from: text, to: text })) }

/** Terms of the marketplace, each of which can be switched off. */
const TERMS = {
  proposal_deadline: optional(stamp),
  budget_from: optional(number),
  budget_to: optional(number),
  budget_type: oneOf('amount_per_hour', 'amount'),
  screening_questions: listOf(
    record({
      id: number,
      question: text,
      type: oneOf('text', 'dropdown', 'radio', 'checkbox'),
      options: listOf(text),
      required: flag,
    }),
  ),
}

/** What the form says of the booking itself, as it is stored. What is switched off in the form is not sent. */
export function fieldsFrom(db: Database, body: unknown) {
  const sent = changes(body, FORM)
  const { questions, address, confirmation_fills } = changes(body, RENAMED)
  const { screening_questions, ...terms } = sent.accepts_proposals ? whole(body, TERMS) : changes(body, TERMS)
  return {
    ...sent,
    ...terms,
    ...(questions && { answers: questions }),
    ...(address && { address, location_manager_id: typeof address.id === 'number' ? address.id : null }),
    ...(confirmation_fills && { confirmation_fill: confirmation_fills }),
    booking_breaks: whole(body, BREAKS).booking_breaks.map((pause) => db.part(pause)),
    // Answers refer to known questions by their numbers.
    ...(screening_questions && {
      screening_questions: screening_questions.map(({ id, ...question }) =>
        db.part(id ? { id, ...question } : question),
      ),
    }),
  }
}

const SPANS = listOf(record({ start_date: optional(stamp), end_date: optional(stamp) }))

/** The shifts named one by one; those without a start are no shifts. */
export function shiftsFrom(body: unknown, list: 'bookings' | 'timeslots'): Span[] | undefined {
  const sent = changes(body, { [list]: SPANS })[list]
  if (sent?.length === 0) throw refuse(list, 'Add at least one shift.')
  return sent?.flatMap(({ start_date, end_date }) => (start_date ? [{ start_date, end_date: end_date ?? '' }] : []))
}
