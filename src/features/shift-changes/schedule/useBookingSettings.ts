import { queries } from '@/api'
import type { Booking } from '@/api/bookings'
import { READ_OFTEN } from '@/api/client/factory'
import { useT } from '@/i18n'
import { showToast } from '@/platform/messages'
import type { ChangeType } from '../rules'
import { confirmationOf } from './confirmation'
import type { EventSchema } from './events'
import { cancelLead, changeLead, isBeforeChangeRestrictedPeriod, whyNoChange, whyNoWithdrawal } from './rules'

type Shift = Pick<Booking, 'start_date'> | Pick<EventSchema, 'startDate'>

/** Of the first that the talent has in the booking, also where the event is a later one. */
const startOf = (shift: Shift) => ('start_date' in shift ? shift.start_date : shift.startDate)

/** The policy for the talent's shifts in the active department, and the gates that it makes. Without it all is shut. */
export function useBookingSettings({ getShiftSettings = true } = {}) {
  const t = useT()
  const query = queries.shiftsChangeService.useGetShiftSettings({}, { enabled: getShiftSettings, ...READ_OFTEN })
  const confirmation = queries.bookings.useFetchBookingConfirmationFills({ enabled: false })
  const bookingSettings = query.data ?? {}
  const toChange = changeLead(bookingSettings)
  const toCancel = cancelLead(bookingSettings)

  /** The user learns why not. */
  const isOpen = (refusal: string | null) => {
    if (refusal) showToast({ type: 'error', text1: t('brv_label_warning'), text2: refusal })
    return !refusal
  }

  return {
    query,
    bookingSettings,
    fetchBookingSettings: query.refetch,
    canSwapBookings: bookingSettings.activate_swap,
    canTransferBookings: bookingSettings.activate_transfer,
    canCancelBookings: bookingSettings.can_cancel_shift,
    getChangeRequestValue: toChange.value,
    getChangeRequestUnit: toChange.unit,
    getChangeRequestValueInMins: toChange.minutes,
    getCancelValue: toCancel.value,
    getCancelUnit: toCancel.unit,
    getCancelValueInMins: toCancel.minutes,
    isBeforeChangeRestrictedPeriod: (shift: Shift) => isBeforeChangeRestrictedPeriod(startOf(shift), bookingSettings),
    checkIfChangeTimeValid: (shift: Shift, type: ChangeType = 'swap') =>
      isOpen(whyNoChange(t, startOf(shift), type, bookingSettings)),
    checkIfCancelTimeValid: (shift: Shift) => isOpen(whyNoWithdrawal(t, startOf(shift), bookingSettings)),

    /** Reads how bookings are confirmed; until then nothing of that is on. */
    getConfirmationSettings: confirmation.refetch,
    ...confirmationOf(confirmation.data),
  }
}
