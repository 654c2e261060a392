// What the two sides of a completed booking have said of each other, and what is still to be said.
import { CUSTOMER, SUPPLIER, TALENT } from '@/api/constants/users'
import { uniqueById } from '@/api/helpers/uniqueById'
import type { Feedback } from '@/api/ratings'
import { daysOf } from './facts'
import { assignmentsOf, type GivenBooking } from './record'
import { isBookingCompleted } from './states'

const given =
  (from: number, to: number) =>
  (booking: GivenBooking): Feedback | undefined =>
    booking?.feedbacks?.find(
      ({ review_from_type, review_to_type }) => review_from_type === from && review_to_type === to,
    )

export const hasGivenFeedbackToCustomer = given(TALENT, CUSTOMER)
export const hasGivenFeedbackToTalent = given(CUSTOMER, TALENT)
export const hasGivenFeedbackToSupplier = given(CUSTOMER, SUPPLIER)

export const isFeedbackToCustomerAllowed = (booking: GivenBooking) =>
  isBookingCompleted(booking) && !hasGivenFeedbackToCustomer(booking)

export const isFeedbackToTalentAllowed = (booking: GivenBooking) =>
  isBookingCompleted(booking) && !hasGivenFeedbackToTalent(booking)

export function isFeedbackToSupplierAllowed(booking: GivenBooking) {
  // The same supplier: `department` comes unasked, if at all.
  const hasSupplier = assignmentsOf(booking).some(({ department, external_department }) =>
    Boolean(department ?? external_department),
  )
  return isBookingCompleted(booking) && hasSupplier && !hasGivenFeedbackToSupplier(booking)
}

/** One of a supplier's colleagues is enough. */
const hasSupplierRated = (booking: GivenBooking) =>
  Boolean(booking?.feedbacks?.some(({ review_from_type }) => review_from_type === SUPPLIER))

/** Whether a user in that role is still to be asked: talents and customers once, for each other. */
export function isFeedbackDue(booking: GivenBooking, role: number) {
  if (role === TALENT) return isFeedbackToCustomerAllowed(booking)
  if (role === CUSTOMER) return isFeedbackToTalentAllowed(booking)
  if (role === SUPPLIER && hasSupplierRated(booking)) return false
  return [isFeedbackToCustomerAllowed, isFeedbackToTalentAllowed, isFeedbackToSupplierAllowed].some((isAllowed) =>
    isAllowed(booking),
  )
}

/** Whom a user in that role rates. Suppliers name nobody. */
export const feedbackReceiver = (role: number) => ({ [CUSTOMER]: TALENT, [TALENT]: CUSTOMER })[role]

const CRITICAL = [
  'Was late',
  'Was unprepared',
  'Lack of competence',
  'Lack of communication',
  'Did not take any initiative',
  'Rude to people',
  'Poor attitude',
]
const FRIENDLY = [
  'Perfectly prepared',
  'A high level of service',
  'Sense of initiative',
  'Solution-oriented',
  'Professional',
]

const isFriendly = (stars: number) => stars > 2

/** Ready-made phrases for so many stars; in English, whatever the user's language. */
export const phrasesFor = (stars: number) => (isFriendly(stars) ? FRIENDLY : CRITICAL)

/** "Was late" doesn't go with five stars. */
export const isPhraseFitting = (phrase: string, stars: number) =>
  !(isFriendly(stars) ? CRITICAL : FRIENDLY).includes(phrase)

/** A user who can be rated, and for which day of a series. */
export type Rated = { id?: number; name?: string; booking_id?: number }

type Viewer = { isSupplier: boolean; isTalent: boolean; isBookingAuthor: boolean }

/** Whom the button below names: talents rate the customer, suppliers the author, all others one of the talents. */
export function ratedUsers(booking: GivenBooking, { isSupplier, isTalent, isBookingAuthor }: Viewer): Rated[] {
  if (isTalent) return [{ id: booking?.customer_id }]
  if (isSupplier && !isBookingAuthor) return [{ id: booking?.created_by_id }]
  const days = daysOf(booking).filter((day) => isFeedbackToTalentAllowed(day) && assignmentsOf(day).length)
  return uniqueById(
    (days.length ? days : [booking]).flatMap((day) =>
      assignmentsOf(day).map(({ talent_id, talent }) => ({ id: talent_id, name: talent?.name, booking_id: day?.id })),
    ),
  )
}

/** Keys of the button that asks for feedback and of the heading above it. Some name the author: `department_name`. */
export function feedbackLabels({ isSupplier, isTalent, isBookingAuthor }: Viewer) {
  if (isSupplier) {
    return isBookingAuthor
      ? { button: 'brv_label_give_feedback', heading: 'brv_label_feedback' }
      : { button: 'brv_label_give_feedback_name', heading: 'brv_label_feedback_by_name' }
  }
  return isTalent
    ? { button: 'brv_label_give_feedback_customer', heading: 'brv_label_feedback_by_customer' }
    : { button: 'brv_label_give_feedback_to_talent', heading: 'brv_label_feedback_by_talent' }
}
