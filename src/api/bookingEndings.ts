// Taking a booking, or some of its shifts, from whoever has them. Nothing goes out where these aren't as its sender has seen
// them: somebody who has just got one, or has it on another day by now, would lose it unseen.
import { useBookingChange } from './bookingChange'
import { readBooking, timesOfTalent } from './bookingRequests'
import type { Booking, Timeslot } from './bookings'
import { change, readList } from './client/answers'
import { getActiveDepartment } from './client/currentUser'
import { unlessChanged } from './client/overLatest'
import { OPEN_STATUSES } from './constants/bookings'
import { showCancelled, showWithoutTalent, showWithoutTimeslot } from './shownBookings'

const readLatest = (booking_id: number) =>
  readBooking({ booking_id, department_id: getActiveDepartment() }, 'timeslots')

/** The days of a group with their shifts, which its own record doesn't tell: they are in both tabs of the lists. */
async function readDays(booking_group_id: number) {
  const filter = { department_id: getActiveDepartment(), booking_group_id }
  const lists = ['active-bookings', 'historic-bookings'].map((path) =>
    readList<Booking>(path, 'bookings', { inclusions: ['timeslots'], filter }),
  )
  return (await Promise.all(lists)).flat()
}

/** When a shift is, and whose. */
const stakeIn = ({ start_date, end_date, talent_id }: Timeslot) => [start_date, end_date, talent_id]

/** Where somebody has a booking, its shifts needn't say so. */
const stakesIn = ({ status_id, timeslots = [] }: Booking) => [
  OPEN_STATUSES.includes(status_id),
  ...timeslots.map(stakeIn),
]

type Cancellation = {
  /** The booking's, or its group's. */
  bookingId: number
  /** Isn't sent: what goes, as the user has seen it. */
  shown: readonly Booking[]
}

const cancelIn =
  (path: string, read: (id: number) => Promise<readonly Booking[]>) =>
  async ({ bookingId, shown }: Cancellation) => {
    const isShown = ({ id }: Booking) => shown.some((booking) => booking.id === id)
    const latest = read(bookingId).then((bookings) => bookings.filter(isShown).map(stakesIn))
    await unlessChanged(shown.map(stakesIn), latest)
    return change('post', `${path}/${bookingId}/cancel`)
  }

export const useCancelBookingReq = () =>
  useBookingChange('cancel booking', {
    mutationFn: cancelIn('bookings', async (id) => [await readLatest(id)]),
    errorTitle: 'brv_label_error',
    show: ({ bookingId }) => showCancelled([bookingId]),
  })

export const useCancelGroupBookingReq = () =>
  useBookingChange('cancel bookings', {
    mutationFn: cancelIn('booking-groups', readDays),
    errorTitle: 'brv_label_error',
    show: ({ shown }) => showCancelled(shown.map(({ id }) => id)),
  })

type TimeslotCancellation = {
  booking_id: number
  timeslot_id: number
  /** Isn't sent: the booking, as the user has seen it. */
  shown: Pick<Booking, 'timeslots'>
}

export const useCancelBookingTimeslot = () =>
  useBookingChange('cancel timeslot', {
    async mutationFn({ booking_id, timeslot_id, shown }: TimeslotCancellation) {
      const stakeOf = ({ timeslots = [] }: typeof shown) =>
        timeslots.filter(({ id }) => id === timeslot_id).map(stakeIn)
      await unlessChanged(stakeOf(shown), readLatest(booking_id).then(stakeOf))
      return change('put', `bookings/${booking_id}/timeslots/${timeslot_id}/cancel`)
    },
    show: ({ booking_id, timeslot_id }) => showWithoutTimeslot(booking_id, timeslot_id),
  })

type Withdrawal = {
  booking_id: number
  talent_id: number
  /** Isn't sent: the booking, as the user has seen it. */
  shown: Booking
}

/** Takes an assigned talent off. */
export const useWithdraw = () =>
  useBookingChange('withdraw talent', {
    async mutationFn({ booking_id, talent_id, shown }: Withdrawal) {
      const times = (booking: Booking) => timesOfTalent(booking, talent_id)
      await unlessChanged(times(shown), readLatest(booking_id).then(times))
      return change('post', `bookings/${booking_id}/withdraw`, { talent_id })
    },
    show: ({ booking_id, talent_id }) => showWithoutTalent(booking_id, talent_id),
  })
