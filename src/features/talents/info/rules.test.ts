/*
 * Checks that feedbackOn matches writer, recipient and kind of recipient together.
 */
import { CUSTOMER, SUPPLIER, TALENT } from '@/api/constants/users'
import type { Feedback } from '@/api/ratings'
import { feedbackOn } from './rules'

/**
 * Each entry is marked as from a customer, even the one by a talent, so the writer is told apart
 * by number alone.
 */
const said = (comment: string, review_from_id: number, review_to_type: number, review_to_id: number): Feedback => ({
  ...{ id: 1, booking_id: 4, rating: 2, review_from_type: CUSTOMER },
  ...{ comment, review_from_id, review_to_type, review_to_id },
})

test('a talent reads what the customer said of them alone', () => {
  // The match stands last, so each entry before it must be passed over for its own reason.
  const feedbacks = [
    said('of the supplier', 101, SUPPLIER, 30),
    said('of a colleague', 101, TALENT, 103),
    said('by a talent', 103, TALENT, 30),
    said('of the talent', 101, TALENT, 30),
  ]
  expect(feedbackOn({ customer_id: 101, feedbacks }, 30)?.comment).toBe('of the talent')
  expect(feedbackOn({ customer_id: 101, feedbacks }, 102)).toBeUndefined()
})
