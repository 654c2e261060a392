// The request that the booking form makes: to create a booking, or to change it.
import type { BookingPayload } from '@/api/bookings'
import { spanOf, toDate } from '@/api/helpers/time'
import { type BookingForm, type ConfirmationFills, type Interval, isAssigned, isCustomPool } from './form'
import { MINUTES_IN } from './loading'
import { hasBudget } from './marketplace/rules'

/** `bookingId` is that of the stored booking, if the form was opened with one. */
type Target = { isMarketplace: boolean; bookingId?: number }

export const inMinutes = <Pool extends Interval>(pool: Pool): Pool => ({
  ...pool,
  sending_interval_minutes: Math.round(pool.sending_interval_minutes * MINUTES_IN[pool.sending_interval_unit]),
})

/** Who is asked, in which order; or the talent who gets the booking at once; or nobody. */
function recipientsIn(form: BookingForm, isMarketplace: boolean) {
  const { isRemoveAssignment: isOn, force_assign, assigned_talent_id, pools_config, recipient_pools } = form
  const choice = { force_assign: isOn && force_assign, assigned_talent_id: isOn ? assigned_talent_id : null }
  if (force_assign) return { ...choice, pools_config: {} }

  const offered = pools_config.order.filter((id) => isMarketplace || id !== 'marketplace_pool')
  const order = isOn ? offered : []
  const custom_pools = order.filter(isCustomPool).flatMap((id) => form[id] ?? [])
  const { internal_pool, external_pool, marketplace_pool } = form
  return {
    ...choice,
    pools_config: inMinutes({ ...pools_config, order }),
    recipient_pools: recipient_pools.map(inMinutes),
    ...(internal_pool && { internal_pool: inMinutes(internal_pool) }),
    ...(external_pool && { external_pool: inMinutes(external_pool) }),
    ...(isMarketplace && marketplace_pool && { marketplace_pool: inMinutes(marketplace_pool) }),
    ...(custom_pools.length > 0 && { custom_pools: custom_pools.map(inMinutes) }),
  }
}

/** What talents and suppliers must know to make proposals. What is switched off isn't sent. */
function termsIn({ marketplace_details }: BookingForm) {
  const { proposal_deadline, screening_questions, ...terms } = marketplace_details
  const has_budget = hasBudget(marketplace_details)
  const { budget_from, budget_to, budget_type } = terms
  const questions = screening_questions.map((question) => ({
    ...question,
    options: question.options.map(({ value }) => value),
  }))
  return {
    accepts_proposals: true,
    marketplace_details: {
      ...marketplace_details,
      has_budget,
      proposal_deadline: proposal_deadline && toDate(proposal_deadline).toISOString(),
    },
    ...(terms.has_proposal_deadline && { proposal_deadline }),
    ...(has_budget && { budget_from, budget_to, budget_type }),
    ...(terms.has_screening_questions && questions.length > 0 && { screening_questions: questions }),
  }
}

/** Whether the form holds a break: one without a length is none. */
export const hasBreak = ({ is_break_flexible, minutes }: BookingForm) => is_break_flexible && Number(minutes) > 0

/** A stored break keeps its times as long as its length stays. */
function breaksIn(form: BookingForm) {
  if (!hasBreak(form)) return {}
  const minutes = Number(form.minutes)
  const stored = form.booking_breaks.reduce((sum, pause) => sum + pause.minutes, 0)
  return { booking_breaks: stored === minutes ? form.booking_breaks : [{ minutes, from: '', to: '' }] }
}

function repetitionIn(form: BookingForm) {
  const { repeat_options, is_repeat_timeslot, is_single_timeslot, series_repetition } = form
  if (series_repetition) return { repeat_options: series_repetition }
  if (!repeat_options) return {}
  const hasEnd = is_repeat_timeslot && is_single_timeslot
  return { repeat_options: { ...repeat_options, repeat_until: hasEnd ? repeat_options.repeat_until : null } }
}

/** Those who are told of the booking. The form keeps addresses that are switched off. */
const toldIn = ({ notification_types, confirmation_fills }: BookingForm) =>
  notification_types.filter(({ type }) => type !== 'email' || confirmation_fills.isEmail !== false)

/** All that can be confirmed is sent, also what was left empty. */
const NO_FILLS: ConfirmationFills = {
  isEmail: false,
  isPush: false,
  booker_name: '',
  staff_name: '',
  reference: '',
  additional_field: '',
  phone: [],
  push: '',
}

const addressIn = ({ address, confirmation_fills: { booking_id } }: BookingForm) => ({
  ...Object.fromEntries(Object.entries(address).filter(([, value]) => value !== '')),
  ...(booking_id && { booking_id }),
})

const filesIn = ({ booking_files, isEdit }: BookingForm) =>
  booking_files.map((file) => {
    const { key = '', path = '' } = { key: undefined, ...file }
    return { ...file, is_temporary: false, key: isEdit ? path || key : key || path }
  })

/** The record without what has a form of its own in the request. */
function plainFieldsOf(form: BookingForm) {
  const {
    bookings: _shifts,
    exceptions: _exceptions,
    series_repetition: _ofSeries,
    repeat_options: _repetition,
    booking_breaks: _breaks,
    pools_config: _order,
    internal_pool: _talents,
    external_pool: _suppliers,
    marketplace_pool: _market,
    recipient_pools: _recipients,
    marketplace_details: _terms,
    // For the form alone: when it has to choose the recipients anew, and who is told unless the user says otherwise.
    recipients_for: _chosenFor,
    confirmation_setting: _defaults,
    ...fields
  } = form
  return Object.fromEntries(Object.entries(fields).filter(([name]) => !isCustomPool(name)))
}

const without = (names: readonly string[], body: BookingPayload) =>
  Object.fromEntries(Object.entries(body).filter(([name]) => !names.includes(name))) as BookingPayload

const ONLY_WHEN_CHANGED = ['minutes', 'forceAssignToTalent', 'isRemoveAssignment']

/** What an assigned booking can't have changed, or never had. */
const NOT_WHEN_ASSIGNED = [
  'bookings',
  'status_id',
  'pools_config',
  'repeat_options',
  'selected_days',
  'forceAssignToTalent',
  'recreate_bookings',
  'is_supplier',
  'active_tab',
  'isRemoveAssignment',
  'isEdit',
  'cancelled_at',
  'cancelled_via',
  'booking_group_id',
]

export function bodyOf(form: BookingForm, { isMarketplace, bookingId }: Target): BookingPayload {
  const { service_id, is_urgent, is_single_timeslot, is_repeat_timeslot } = form
  const shifts = (form.bookings ?? []).map(({ id: _, ...shift }) => shift)
  // A stored booking begins and ends with its shifts; what a new one has is still up to its schedule.
  const { start_date, end_date } = spanOf(form.isEdit && shifts.length ? shifts : [form])
  const isSeries = !is_urgent && !is_single_timeslot && !isMarketplace && shifts.length > 1
  const body: BookingPayload = {
    ...plainFieldsOf(form),
    service_id,
    start_date,
    end_date,
    is_repeat_timeslot: is_repeat_timeslot || isSeries,
    ...repetitionIn(form),
    ...breaksIn(form),
    ...recipientsIn(form, isMarketplace),
    ...(isMarketplace && termsIn(form)),
    booking_files: filesIn(form),
    notification_types: toldIn(form),
    confirmation_fills: { ...NO_FILLS, ...form.confirmation_fills },
    address: addressIn(form),
    ...(is_urgent
      ? { urgency_minutes: 60 }
      : { [isMarketplace ? 'timeslots' : 'bookings']: shifts, same_talent: true }),
    // The server expects these with every booking; the form has no use for them.
    recreate_bookings: true,
    talent_details: {},
    recipient_pools_count: Math.max(1, form.recipient_pools.length),
  }
  if (!form.isEdit) return without(ONLY_WHEN_CHANGED, body)
  if (!isAssigned(form)) return body
  return without(NOT_WHEN_ASSIGNED, {
    ...body,
    id: bookingId,
    ...(!is_urgent && { timeslots: shifts }),
    external_department_id: null,
    same_talent: false,
    parallel_timeslots_count: 1,
  })
}
