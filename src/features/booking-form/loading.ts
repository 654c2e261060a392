// A stored booking, or a shortcut of the department, as the booking form holds it.
import type { BookingPrefill } from '@/api/bookingPrefills'
import type { BatchesSettings } from '@/api/bookingRequests'
import type { Booking } from '@/api/bookings'
import { ASSIGNED } from '@/api/constants/bookings'
import { newId } from '@/api/helpers/newIds'
import { locationIdOf } from './address/rules'
import { withPush } from './confirmation/rules'
import {
  firstTimes,
  initialForm,
  NO_TERMS,
  recipientsOf,
  type Answer,
  type BookingForm,
  type ConfirmationFills,
  type Interval,
  type IntervalUnit,
  type MarketplaceDetails,
} from './form'
import { recipientsKey } from './pools/rules'
import { followStart, readRepetition } from './repetition/rules'
import { toggleUrgent } from './schedule/rules'
import { scheduleIn } from './shifts'

/**
 * The divisor that turns stored minutes into an amount of the unit. Its keys also decide which
 * units `inUnit` accepts.
 */
export const MINUTES_IN: Record<IntervalUnit, number> = { min: 1, hour: 60, day: 1440 }

/** Counted in its unit: 90 minutes in "hour" are 1.5. */
const inUnit = <Pool extends Partial<Interval>>(pool: Pool) => {
  const { sending_interval_minutes = 0, sending_interval_unit: unit = 'min' } = pool
  // The default above covers a missing unit, this also null or an unknown one. Dividing by a unit
  // that isn't in the table would give NaN; as "min" the stored minutes stay as they are.
  const sending_interval_unit = unit in MINUTES_IN ? unit : 'min'
  const amount = sending_interval_minutes / MINUTES_IN[sending_interval_unit]
  // The pool comes first, so that the amount and the unit replace the stored ones while talents,
  // order and the rest are kept.
  return { ...pool, sending_interval_minutes: amount, sending_interval_unit }
}

/** Who is asked, as far as it was settled. Each custom pool stands under its own name. */
function poolsFrom(settings: BatchesSettings): Partial<BookingForm> {
  // Whatever is left in `others` is taken for a pool and keeps its name, so a setting that isn't a
  // pool has to be taken out before this is called.
  const { custom_pools = [], recipient_pools = [], pools_config, ...others } = settings
  const pools = Object.entries(others).map(([name, pool]) => [name, inUnit(pool)])
  // The key, such as "custom_pool_5", is also what the order lists, so the pool can be found by
  // it.
  const custom = custom_pools.map((pool) => [pool.key, inUnit(pool)])
  // Without a stored `pools_config` the field is left out, and the default order of `initialForm`
  // survives the spread in `contentOf`. With one that has no order, the order is empty, which is
  // something else: nobody is asked.
  return {
    ...Object.fromEntries([...pools, ...custom]),
    recipient_pools: recipient_pools.map(inUnit),
    ...(pools_config && { pools_config: { ...inUnit(pools_config), order: pools_config.order ?? [] } }),
  }
}

function termsFrom(booking: Booking): MarketplaceDetails {
  const { proposal_deadline, talent_proposal_deadline, budget_from, budget_to, screening_questions = [] } = booking
  // A budget is there as soon as one of its ends isn't null: from null to 200 counts, and so does
  // 0. The missing end becomes 0. The options "Yes" and "No" of question 3 get the ids 3.001 and
  // 3.002, and neither can be deleted; from the third option on they can.
  return {
    ...NO_TERMS,
    has_proposal_deadline: Boolean(proposal_deadline),
    proposal_deadline,
    talent_proposal_deadline,
    has_budget: (budget_from ?? budget_to) != null,
    budget_from: budget_from ?? 0,
    budget_to: budget_to ?? 0,
    budget_type: booking.budget_type,
    has_screening_questions: screening_questions.length > 0,
    screening_questions: screening_questions.map(({ options = [], ...question }) => ({
      ...question,
      // Fractions of the question's id: no other question or option has them.
      options: options.map((value, index) => ({
        id: question.id + (index + 1) / 1000,
        value,
        deletable: index > 1,
      })),
    })),
  }
}

export const answerTo = (service_question_id: number, answers: number[]): Answer => ({
  service_question_id,
  is_for_matching: true,
  is_for_sorting: false,
  answers,
})

/**
 * Question 12 with the chosen answer 121 becomes `service_question_id` 12 with `[121]`. A question
 * without answers stays in the list with an empty one.
 */
export const answersFrom = ({ questions = [] }: Pick<Booking, 'questions'>) =>
  questions.map(({ id, answers = [] }) =>
    answerTo(
      id,
      answers.map((answer) => answer.id),
    ),
  )

/**
 * A shortcut has one row for each chosen answer, the form one entry for each question. Rows 5/51,
 * 6/61 and 5/52 become question 5 with 51 and 52, and question 6 with 61. The set keeps the
 * questions in the order in which they first appear.
 */
function answersOfShortcut({ answers = [] }: BookingPrefill) {
  const questions = new Set(answers.map(({ service_question_id }) => service_question_id))
  return [...questions].map((id) =>
    answerTo(
      id,
      answers.flatMap((answer) => (answer.service_question_id === id ? answer.service_question_answer_id : [])),
    ),
  )
}

/**
 * What a booking and a shortcut have in common here, so that one function reads both.
 */
type Confirmed = Pick<Booking, 'confirmation_fill' | 'notification_types'>

/**
 * The switches aren't stored by themselves: each is on if somebody is told in that way. They
 * follow the spread, so they win over fields of the same name in the stored fill. Several push
 * recipients are joined by commas.
 */
function confirmationFrom({ confirmation_fill, notification_types }: Confirmed): Partial<ConfirmationFills> {
  const push = recipientsOf(notification_types, 'push')
  return {
    ...confirmation_fill,
    isEmail: recipientsOf(notification_types, 'email').length > 0,
    isPush: push.length > 0,
    push: push.join(),
  }
}

/** What a copy has in common with the booking. */
function contentOf(booking: Booking, now: Date): BookingForm {
  const { booking_breaks = [], batches_settings = {}, repeat_options } = booking
  const { pools_config } = batches_settings
  // An order that is empty or missing within a stored `pools_config` means that nobody is asked. A
  // booking with no `pools_config` at all isn't counted as such, and its assignment stays on.
  const isAskingNobody = pools_config && !pools_config.order?.length
  // `initialForm` gives the times and the empty answers, which `editOf` replaces and a copy does
  // without. The pools have to follow it, or its default order would win. `recipients_for` is made
  // with the booking's answers although `questions` stays empty. `confirmation_setting` is
  // undefined on purpose: the null of `initialForm` would stand for the department's default, but
  // here it is settled who is told.
  return {
    ...initialForm(now),
    service_id: booking.service_id,
    customer_id: booking.customer_id,
    department_id: booking.department_id,
    is_urgent: booking.is_urgent,
    ...(booking.selected_days && { selected_days: booking.selected_days }),
    is_repeat_timeslot: booking.is_repeat_timeslot,
    is_single_timeslot: booking.is_single_timeslot,
    repeat_options: repeat_options ? readRepetition(repeat_options) : null,
    is_break_flexible: booking_breaks.length > 0,
    minutes: booking_breaks.length ? String(booking_breaks.reduce((sum, { minutes }) => sum + minutes, 0)) : '',
    booking_breaks,
    ...poolsFrom(batches_settings),
    recipients_for: [recipientsKey({ service_id: booking.service_id, questions: answersFrom(booking) })],
    isRemoveAssignment: !isAskingNobody,
    accepts_proposals: booking.accepts_proposals,
    booking_files: booking.files ?? [],
    notification_types: booking.notification_types ?? [],
    confirmation_fills: confirmationFrom(booking),
    confirmation_setting: undefined,
    address: booking.address ?? {},
    location_manager_id: booking.location_manager_id,
    note: booking.note,
    marketplace_details: termsFrom(booking),
  }
}

/** The form with which a stored booking is changed: what the user doesn't touch goes back as it came. */
export function editOf(booking: Booking, now: Date): BookingForm {
  // The form holds one talent, so the first one assigned is taken; with none, the id below is
  // null.
  const { id, assigned_booking_talents: [assigned] = [], booking_group_id, repeat_options } = booking
  // The schedule must come after the content, whose times are those of a new booking. `status_id`
  // is set for an assigned booking and otherwise left out, which is enough for `isAssigned`. In a
  // series the repetition is also kept as it was stored, since `repeat_options` holds it as it was
  // read for the form.
  return {
    ...contentOf(booking, now),
    isEdit: true,
    ...scheduleIn(booking),
    questions: answersFrom(booking),
    force_assign: booking.force_assign,
    assigned_talent_id: assigned?.talent_id ?? null,
    forceAssignToTalent: assigned?.talent ?? {},
    confirmation_fills: { ...confirmationFrom(booking), booking_id: id },
    booking_group_id,
    ...(booking_group_id && { series_repetition: repeat_options }),
    cancelled_at: booking.cancelled_at,
    cancelled_via: booking.cancelled_via,
    ...(booking.status_id === ASSIGNED && { status_id: ASSIGNED }),
  }
}

/** The same once more, from now on. */
export function startAnew(form: BookingForm, now: Date): BookingForm {
  const { is_urgent, repeat_options } = form
  // An urgent booking gets its times from `toggleUrgent`, another one the usual first four hours.
  // Exceptions belong to the ids of the old shifts and would mean nothing in the new schedule. The
  // old end of the repetition could lie before the new start, so it is dropped. A missing
  // repetition stays null.
  return {
    ...form,
    ...(is_urgent ? toggleUrgent(form, is_urgent, now) : firstTimes(now)),
    exceptions: {},
    repeat_options: repeat_options && { ...followStart(repeat_options, now), repeat_until: null },
  }
}

/** A new booking like the stored one. Its answers are given anew. `user` is the address of whoever makes it. */
export function copyOf(booking: Booking, now: Date, user: string): BookingForm {
  // The content has no answers yet, so `recipientsKey(content)` below stands for the service
  // alone: "1:" beside "1:121" for service 1 with answer 121.
  const content = contentOf(booking, now)
  const { marketplace_details: terms, recipients_for = [] } = content
  // The later entries replace what `startAnew` carries over from the content, so they have to stay
  // below it. The user's address is handed to `withPush` if the booking had a push recipient:
  // whoever copies is told, not whoever was told then.
  return {
    ...startAnew(content, now),
    // Whoever makes it books it. Who did then may have left the department.
    customer_id: null,
    ...withPush(content, content.confirmation_fills.isPush ? user : ''),
    // Who was asked is asked again, also before the answers are given.
    recipients_for: [...recipients_for, recipientsKey(content)],
    // Breaks and questions are records of one booking.
    booking_breaks: content.booking_breaks.map(({ minutes, from, to }) => ({ minutes, from, to })),
    marketplace_details: {
      ...terms,
      screening_questions: terms.screening_questions.map((question) => ({ ...question, id: newId() })),
    },
  }
}

/** What a service's shortcut settles. */
export function shortcutOf(prefill: BookingPrefill): Partial<BookingForm> {
  // The confirmation setting lies among the pools in the shortcut. It is taken out first, because
  // `poolsFrom` would take it for a pool.
  const { confirmation_setting, ...settings } = prefill.pools_config ?? {}
  const address = prefill.address ?? {}
  // Part of a form, to be laid over a whole one. `recipients_for` is named although it is
  // undefined: in a spread that replaces an earlier value, while a missing key would leave it. The
  // location manager is worked out from the address and not read from the shortcut, so the two
  // belong together.
  return {
    has_service_shortcut: true,
    ...poolsFrom(settings),
    recipients_for: undefined,
    confirmation_setting,
    questions: answersOfShortcut(prefill),
    booking_files: prefill.files ?? [],
    notification_types: prefill.notification_types ?? [],
    confirmation_fills: confirmationFrom(prefill),
    address,
    location_manager_id: locationIdOf(address),
  }
}
