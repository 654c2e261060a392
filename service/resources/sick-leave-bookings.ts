// Bookings whose talent has reported sick: they are sent out again, or left to somebody's own care.
import { refuse } from '../frame/answers'
import type { Call } from '../frame/call'
import { endpoints } from '../frame/endpoints'
import { declineAsTalent } from '../rules/asking'
import { missedShifts } from '../rules/availability'
import { planBatches } from '../rules/batches'
import { AHEAD, managesBooking } from '../rules/booking-access'
import { takeBack } from '../rules/giving'
import { AT_ONCE } from '../rules/new-booking'
import { sendDueBatches } from '../rules/requests'

/** Each case is settled once. */
function settle(call: Call<'sick-leave-booking-handlings/:id'>) {
  const { db } = call
  const handling = db.sickLeaveHandlings.get(call.params.id)
  const booking = db.bookings.get(handling.booking_id)
  call.require(managesBooking(call, booking))
  if (handling.settled_at) throw refuse('request', 'This has already been settled.')
  handling.settled_at = db.now
  return { booking, handling }
}

export const sickLeaveBookings = endpoints({
  'PUT sick-leave-booking-handlings/:id/execute': (call) => {
    const { db, caller } = call
    const { booking, handling } = settle(call)
    const { talent_id: talentId, timeslot_ids } = handling
    const missed = missedShifts(db, booking).filter(
      ({ id, talent_id }) => talent_id === talentId && timeslot_ids.includes(id),
    )
    // Somebody else may have them by now.
    if (!AHEAD.includes(booking.status_id) || !missed.length) return
    takeBack(db, booking, missed)
    // Whoever had it was chosen without asking anybody.
    if (!booking.batches_settings.pools_config?.order.length) {
      booking.batches_settings = { pools_config: { ...AT_ONCE, order: ['internal_pool'] } }
    }
    planBatches(db, booking, caller)
    sendDueBatches(db)
    declineAsTalent(db, booking, talentId)
  },

  'DELETE sick-leave-booking-handlings/:id/cancel': (call) => void settle(call),
})
