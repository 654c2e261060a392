import { useRef, useState } from 'react'
import { useT } from '@/i18n'
import { showToast } from '@/platform/messages'
import type { SheetReference } from '@/ui'
import { useBookingFormContext } from '../BookingFormContext'
import type { Shift } from '../form'
import type { BookingsPreviewProps } from './BookingsPreview'
import { cancelShift, changeShift, isOverMidnight } from './rules'

/** What can be done with single shifts. The form keeps them until its schedule changes. */
export function useBookingsPreview({ shifts, schedule }: BookingsPreviewProps) {
  const t = useT()
  const { bookingForm: form, onUpdateBookingFormState } = useBookingFormContext()
  const shiftSheet = useRef<SheetReference>(null)
  const [shownShift, setShownShift] = useState<Shift | null>(null)
  const [isForAll, setIsForAll] = useState(false)
  const refuse = (reason: string) => showToast({ type: 'error', text1: t('brv_label_error'), text2: t(reason) })

  const handleDeleteShift = ({ id }: Shift) => {
    const changes = cancelShift(form, shifts, id)
    if (!changes) return refuse('brv_label_atleast_one_booking_is_necessary')
    onUpdateBookingFormState(changes)
    shiftSheet.current?.close()
  }

  /** Only a single booking can go on after midnight, and only where the user wants that. */
  const handleUpdateEvent = async (edited: Shift) => {
    if (isOverMidnight(edited)) {
      if (!form.is_single_timeslot) return refuse('brv_label_please_ensure_end_time_is_greater_than_start_time')
      if (!(await schedule?.confirmNight())) return
    }
    onUpdateBookingFormState(changeShift(form, shifts, edited, isForAll))
    shiftSheet.current?.close()
  }

  const chooseOption = (option: 'edit' | 'cancel', shift: Shift) => {
    if (option === 'cancel') return handleDeleteShift(shift)
    setShownShift(shift)
    shiftSheet.current?.open()
  }

  return {
    states: { shownShift, isForAll },
    setters: { setIsForAll },
    memos: {
      options: [
        { id: 'edit' as const, title: t('brv_label_edit') },
        { id: 'cancel' as const, title: t('brv_label_cancel_timeslot') },
      ],
    },
    eventHandlers: { chooseOption, handleDeleteShift, handleUpdateEvent },
    refs: { shiftSheet },
  }
}
