import { useState } from 'react'
import { mutations } from '@/api'
import type { Booking } from '@/api/bookings'
import { messageOf } from '@/api/client/failures'
import { useUnderway } from '@/api/client/sent'
import { submit } from '@/api/helpers/response'
import { getBookingStatus, isBookingCancellable } from '@/features/bookings'
import { useT, type t } from '@/i18n'
import { showToast } from '@/platform/messages'
import { navigate, rememberPage } from '@/platform/navigation'
import { bodyOf } from '../body'
import { useBookingFormContext } from '../BookingFormContext'
import { leadOn } from '../leadOn'
import { isAssigned, type BookingForm } from '../form'
import { refusalText } from './rules'

const CHANGED =
  'Somebody else has changed this booking. Nothing is saved yet: please look through it again, then press "Update".'

/** The same, with who has it by now. */
function newsOf({ id: booking_id, assigned_booking_talents = [] }: Booking, translate: typeof t) {
  const assigned = assigned_booking_talents.flatMap(({ talent }) =>
    talent ? translate('brv_label_talent_name_assigned_to_booking_id', { talent_name: talent.name, booking_id }) : [],
  )
  return [...new Set([translate(CHANGED), ...assigned])].join('\n')
}

/** Saves the changes to a stored booking, with those that others have made meanwhile once the user has seen them. */
export function useBookingUpdate() {
  const t = useT()
  const { isMarketplace, bookingId = 0, changed, catchUp } = useBookingFormContext()
  const update = mutations.bookings.useUpdateBookingReq()
  const updateAssigned = mutations.bookings.useUpdateAssignedBookingReq()
  const status = changed && !isBookingCancellable(changed) ? getBookingStatus(changed) : undefined
  const isThis = (sent: { bookingId: number }) => sent.bookingId === bookingId
  /** Another one after each refusal, also where it says the same. */
  const [warning, setWarning] = useState<readonly string[]>()

  const refuse = (text1: string) => showToast({ type: 'error', text1 })

  /** Whether the user has seen what the booking will be. */
  const isCurrent = async () => {
    const isStillInFront = rememberPage()
    try {
      const latest = await catchUp()
      if (!latest) return true
      const news = newsOf(latest, t)
      if (isStillInFront()) setWarning([news])
      else refuse(news)
    } catch (error) {
      refuse(messageOf(error))
    }
    return false
  }

  return {
    /** Why it can't be changed any more, if so. */
    end: status && t('This booking can no longer be changed ({status}).', { status: t(`brv_label_${status}`) }),
    warning: status ? undefined : warning,
    isSending: useUnderway(update, 'answered').some(isThis),
    async save(form: BookingForm) {
      const goOn = () => navigate('BookingFormSuccess', { isEdit: true })
      const leading = leadOn(goOn, 'brv_label_your_booking_now_updated')
      if (!(await isCurrent())) return
      const change = { payload: bodyOf(form, { isMarketplace, bookingId }), bookingId }
      const onError = (failure: Parameters<typeof refusalText>[0]) =>
        setWarning([refusalText(failure, form, changed, t)])
      const isSaved = isAssigned(form)
        ? await submit(updateAssigned, change, { ...leading, onError })
        : await submit(update, change, leading)
      // Somebody may have been faster by a moment.
      if (!isSaved) await isCurrent()
    },
  }
}
