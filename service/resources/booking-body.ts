// What the booking form sends.
import { listOf, number, record, type Field } from '../frame/body'
import type { Booking } from '../records/bookings'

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
