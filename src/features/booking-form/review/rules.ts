// The form as the cards of a booking show it.
import type { BookingRefusal } from '@/api/bookingChange'
import type { Booking } from '@/api/bookings'
import { messageOf } from '@/api/client/failures'
import { minutesWithoutBreaks } from '@/api/helpers/hours'
import { format, spanOf } from '@/api/helpers/time'
import type { Service } from '@/api/services'
import { wordsOf, type useT } from '@/i18n'
import { hasBreak } from '../body'
import { isCustomPool, type BookingForm, type Shift, type Span } from '../form'
import { hasBudget } from '../marketplace/rules'
import { NEW_POOL } from '../pools/rules'

const toTimeslot = ({ start_date, end_date }: Shift, id: number, breaks: { minutes: number }[]) => ({
  id,
  start_date,
  end_date,
  timeslot_in_minutes: minutesWithoutBreaks({ start_date, end_date }, breaks),
  talent_id: null,
  assigned_at: null,
})

/** The service's questions, with the answers that were chosen. */
const answered = ({ questions = [] }: Partial<Service>, form: BookingForm) =>
  questions.map(({ id, question, answers = [] }) => {
    const chosen = form.questions.find(({ service_question_id }) => Number(service_question_id) === id)?.answers ?? []
    return { id, question, answers: answers.filter((answer) => chosen.includes(answer.id)) }
  })

function termsOf({ marketplace_details: terms }: BookingForm) {
  return {
    proposal_deadline: terms.has_proposal_deadline ? terms.proposal_deadline : null,
    budget_enabled: hasBudget(terms),
    budget_from: Number(terms.budget_from),
    budget_to: Number(terms.budget_to),
    budget_type: terms.budget_type,
    screening_questions: (terms.has_screening_questions ? terms.screening_questions : []).map((question) => ({
      ...question,
      type: question.type ?? ('text' as const),
      required: Boolean(question.required),
      options: question.options.map(({ value }) => value),
    })),
  }
}

export function toShownBooking(form: BookingForm, isMarketplace: boolean, service: Service | undefined) {
  const shifts = form.bookings ?? []
  const breaks = hasBreak(form) ? [{ minutes: Number(form.minutes), from: '', to: '' }] : []
  return {
    accepts_proposals: isMarketplace,
    service,
    questions: answered(service ?? {}, form),
    is_urgent: form.is_urgent,
    is_single_timeslot: form.is_single_timeslot,
    is_repeat_timeslot: !isMarketplace && shifts.length > 1,
    // The form's own times are those of the first shift where that is repeated.
    ...spanOf(shifts.length ? shifts : [form]),
    timeslots: shifts.map((shift, index) => toTimeslot(shift, index, breaks)),
    booking_breaks: breaks,
    note: form.note,
    ...(isMarketplace && termsOf(form)),
  } satisfies Partial<Booking>
}

/** Who is asked, as the cards know it: the department's own pools are in a list. */
export const settingsOf = (form: BookingForm, isMarketplace: boolean) => ({
  pools_config: {
    ...form.pools_config,
    order: form.pools_config.order.filter((id) => isMarketplace || id !== 'marketplace_pool'),
  },
  recipient_pools: form.recipient_pools,
  custom_pools: form.pools_config.order.filter(isCustomPool).flatMap((key) => {
    const name = form[key]?.name
    return name ? [{ ...NEW_POOL, ...form[key], key, name }] : []
  }),
})

/** What the talent of that name would work at other times; the whole booking, where it doesn't say. */
function changedFor(name: string, form: BookingForm, stored: Booking | null): readonly Span[] {
  const own = form.bookings?.filter((shift) => {
    const slot = stored?.assigned_timeslots?.find(({ id }) => String(id) === shift.id)
    return slot?.talent?.name === name && (slot.start_date !== shift.start_date || slot.end_date !== shift.end_date)
  })
  return own?.length ? own : [form]
}

/** Why the talent can't take the changed booking, or what else the server says. */
export function refusalText(
  failure: BookingRefusal,
  form: BookingForm,
  stored: Booking | null,
  t: ReturnType<typeof useT>,
) {
  const { talent_name, reason } = failure.data ?? {}
  if (!talent_name) return messageOf(failure)
  const times = changedFor(talent_name, form, stored).map(
    ({ start_date, end_date }) => `${format(start_date, 'YYYY-MM-DD @ HH:mm:ss')} - ${format(end_date, 'HH:mm:ss')}`,
  )
  const note = t('brv_label_unable_edit_assigned_booking_note', { talent_name })
  return [note, reason && wordsOf(t, `brv_label_${reason}`), t('brv_label_on'), times.join(', ')]
    .filter(Boolean)
    .join(' ')
}
