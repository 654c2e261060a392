import { useState } from 'react'
import { useT } from '@/i18n'
import { showToast } from '@/platform/messages'
import { useSheet } from '@/ui'
import { useBookingFormContext } from '../BookingFormContext'
import type { Shift } from '../form'
import { hasPlainNights } from '../shifts'
import type { BookingsPreviewProps } from './BookingsPreview'
import { cancelShift, changeShift, isOverMidnight } from './exceptions'

/** What can be done with single shifts. The form keeps them until its schedule changes. */
export function useBookingsPreview({ shifts, schedule }: BookingsPreviewProps) {
  const t = useT()
  const { bookingForm: form, changed, onUpdateBookingFormState } = useBookingFormContext()
  const edited = useSheet<Shift>()
  const [isForAll, setIsForAll] = useState(false)
  const refuse = (reason: string, values?: Parameters<typeof t>[1]) =>
    showToast({ type: 'error', text1: t('brv_label_error'), text2: t(reason, values) })

  /** Answers whether it is cancelled. Nobody takes a shift from whoever has it by leaving it out. */
  const handleDeleteShift = ({ id }: Shift) => {
    const filled = changed?.assigned_timeslots?.find((slot) => String(slot.id) === id)
    if (filled) {
      const { talent, external_department } = filled
      const supplier = external_department?.name || 'N/A'
      refuse('brv_label_this_timeslot_is_filled_by', { talent: talent?.name, supplier })
      return false
    }
    const changes = cancelShift(form, shifts, id)
    if (changes) onUpdateBookingFormState(changes)
    else refuse('brv_label_atleast_one_booking_is_necessary')
    return Boolean(changes)
  }

  const isRefused = async (shift: Shift) => {
    if (!isOverMidnight(shift) || hasPlainNights(changed)) return false
    if (form.is_single_timeslot) return !(await schedule?.confirmNight())
    refuse('brv_label_please_ensure_end_time_is_greater_than_start_time')
    return true
  }

  /** Only a single booking can go on after midnight, and only where the user wants that. Answers whether it is changed. */
  const handleUpdateEvent = async (shift: Shift) => {
    if (await isRefused(shift)) return false
    onUpdateBookingFormState(changeShift(form, shifts, shift, isForAll))
    return true
  }

  return {
    states: { isForAll },
    setters: { setIsForAll },
    memos: {
      options: [
        { id: 'edit' as const, title: t('brv_label_edit') },
        { id: 'cancel' as const, title: t('brv_label_cancel_timeslot') },
      ],
    },
    eventHandlers: {
      chooseOption: (option: 'edit' | 'cancel', shift: Shift) =>
        option === 'cancel' ? handleDeleteShift(shift) : edited.open(shift),
      handleDeleteShift,
      handleUpdateEvent,
    },
    refs: { edited },
  }
}
