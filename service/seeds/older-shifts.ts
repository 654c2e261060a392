// Shifts of the older schedule, and a request of each kind in each state.
import type { Database } from '../frame/database'
import { addMinutes, at } from '../frame/time'
import { CHANGE, CHANGE_TYPES } from '../records/time'
import type { Calendar } from './calendar'

const ANNA = 102
const BEN = 103
const { pending, approved, declined, customerReview, rejected, awaitingShift } = CHANGE
const { swap, transfer } = CHANGE_TYPES

/**
 * Each request gets a newly added shift of its requester in the next week, so no two requests
 * share one.
 */
export function seedOlderShifts(db: Database, { day }: Calendar) {
  const shift = (talentId: number, inDays: number) =>
    db.shiftManagers.add({
      department_id: 1,
      service_id: 1,
      assigned_talent_id: talentId,
      status_id: approved,
      shift_start: at(day('N', inDays), '08:00'),
      shift_end: at(day('N', inDays), '16:00'),
    })

  // Each row holds requester, kind, state and the colleagues asked. The first colleague matters:
  // in a taken request, that one is the taker.
  const requests = [
    [ANNA, swap, pending, [BEN, 121, 122]],
    [ANNA, swap, awaitingShift, [BEN, 121]],
    [ANNA, swap, customerReview, [BEN]],
    [ANNA, swap, approved, [121]],
    [ANNA, swap, declined, [BEN, 121, 122]],
    [ANNA, swap, rejected, [122]],
    [ANNA, transfer, pending, [BEN, 121]],
    [ANNA, transfer, customerReview, [BEN]],
    [ANNA, transfer, approved, [121]],
    [ANNA, transfer, declined, [BEN, 121]],
    [ANNA, transfer, rejected, [122]],
    [BEN, swap, pending, [ANNA]],
    [BEN, swap, customerReview, [ANNA]],
    [BEN, transfer, pending, [ANNA, 121]],
    [BEN, transfer, customerReview, [ANNA]],
    [BEN, transfer, declined, [ANNA]],
  ] as const
  requests.forEach(([requester_user_id, request_type, status_id, colleagues], index) => {
    // Taken means that a colleague has said yes, whether the customer has approved it or still has
    // to look at it.
    const isTaken = status_id === approved || status_id === customerReview
    // Index modulo 5 spreads the shifts from Monday to Friday; row six starts on Monday again.
    db.shiftChangeRequests.add({
      shift_manager_id: shift(requester_user_id, index % 5).id,
      request_type,
      status_id,
      requester_user_id,
      assigned_user_id: isTaken ? colleagues[0] : null,
      approver_user_id: null,
      users: colleagues.map((adopter_user_id) => {
        // One of them has offered a shift in return.
        const isOffering = status_id === awaitingShift && adopter_user_id === BEN
        // In a taken swap the first colleague gives a shift back; a transfer returns nothing.
        const isReturned = isTaken && request_type === swap && adopter_user_id === colleagues[0]
        // A return shift is added only where one is offered or given back, on the Saturday, so it
        // never falls on a day of the requested shifts.
        return db.part({
          adopter_user_id,
          status_id: isOffering ? awaitingShift : pending,
          swappable_shift_manager_id: isOffering || isReturned ? shift(adopter_user_id, 5).id : null,
        })
      }),
      created_at: addMinutes(db.now, -index * 60),
    })
  })
}
